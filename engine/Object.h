// Lifetime. Objects count their references and start with one, that of whoever said `new`. `make<T>()` hands that one
// to the pool, which drains at the end of the frame: keep such an object by adding it to the tree or in a Ref.
//
//   auto* label = make<Label>("确定", "", 24);   // lives at least until the end of this frame
//   parent->addChild(label);                     // and as long as its parent keeps it
//   Weak<Label> later = label;                   // null once the label is gone
//
// Some objects are never counted but deleted (singletons, packets, values on the stack). Everything that the engine
// calls later therefore points at its target weakly.
#pragma once

#include <atomic>
#include <concepts>
#include <utility>

namespace engine {

class Object {
 public:
  Object() = default;
  Object(const Object&) : Object() {}  // a copy is an object of its own: one reference, no weak handles
  Object& operator=(const Object&) { return *this; }
  virtual ~Object();

  void retain() { ++references_; }
  void release();      // deletes at zero; weak handles are null before the first destructor runs
  void autorelease();  // releases at the end of the frame
  int references() const { return references_; }

 private:
  friend class WeakBase;
  friend class WeakCell;
  int references_ = 1;
  std::atomic<class WeakCell*> cell_ = nullptr;
};

// Releases what was autoreleased; the director calls it at the end of each frame.
void drainPool();

template <class T, class... Args>
T* make(Args&&... args) {
  T* object = new T(std::forward<Args>(args)...);
  object->autorelease();
  return object;
}

// Owns one reference.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(T* object) : object_(object) {
    if (object_) object_->retain();
  }
  Ref(const Ref& other) : Ref(other.object_) {}
  Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
  Ref& operator=(Ref other) noexcept {
    std::swap(object_, other.object_);
    return *this;
  }
  ~Ref() {
    if (object_) object_->release();
  }
  T* get() const { return object_; }
  T* operator->() const { return object_; }
  T& operator*() const { return *object_; }
  operator T*() const { return object_; }

 private:
  T* object_ = nullptr;
};

// The part of a weak handle that doesn't know its type. May be copied and destroyed on any thread; made from an object
// and looked through on the main thread only.
class WeakBase {
 public:
  WeakBase() = default;
  explicit WeakBase(const Object* object);
  WeakBase(const WeakBase& other);
  WeakBase(WeakBase&& other) noexcept : cell_(std::exchange(other.cell_, nullptr)) {}
  WeakBase& operator=(WeakBase other) noexcept {
    std::swap(cell_, other.cell_);
    return *this;
  }
  ~WeakBase();
  bool alive() const;

 private:
  WeakCell* cell_ = nullptr;
};

// A pointer that becomes null when its object is destroyed. T may be any class whose objects are engine objects, an
// interface included: Weak<Listener>(screen) with a screen that is both.
template <class T>
class Weak {
 public:
  Weak() = default;
  Weak(std::nullptr_t) {}
  template <class U>
  requires std::convertible_to<U*, T*> Weak(U* object)
      : base_(object ? WeakBase(asObject(object)) : WeakBase()), object_(object) {}
  template <class U>
  requires std::convertible_to<U*, T*> Weak(const Ref<U>& object) : Weak(object.get()) {}
  T* get() const { return base_.alive() ? object_ : nullptr; }
  T* operator->() const { return get(); }
  T& operator*() const { return *get(); }
  operator T*() const { return get(); }
  const WeakBase& base() const { return base_; }

 private:
  template <class U>
  static const Object* asObject(U* object) {
    if constexpr (std::is_convertible_v<U*, const Object*>)
      return object;
    else
      return dynamic_cast<const Object*>(object);
  }
  WeakBase base_;
  T* object_ = nullptr;
};

// Keeps an object alive for a scope, also one that is deleted rather than released inside it.
class KeepAlive {
 public:
  explicit KeepAlive(Object* object) : object_(object) {
    if (object) object->retain();
  }
  ~KeepAlive() {
    if (Object* object = object_.get()) object->release();
  }
  KeepAlive(const KeepAlive&) = delete;

 private:
  Weak<Object> object_;
};

}  // namespace engine
