#include "engine/Object.h"

#include <vector>

namespace engine {

// Outlives its object for as long as somebody holds a weak handle to it.
class WeakCell {
 public:
  explicit WeakCell(int references) : references_(references) {}
  static WeakCell* of(const Object* object) {
    auto& slot = const_cast<Object*>(object)->cell_;
    if (!slot.load()) slot = new WeakCell(1);
    return slot;
  }
  void retain() { ++references_; }
  void release() {
    if (--references_ == 0) delete this;
  }
  std::atomic<bool> alive = true;

 private:
  std::atomic<int> references_;
};

namespace {
std::vector<Object*>& pool() {
  static auto* objects = new std::vector<Object*>;
  return *objects;
}
}  // namespace

Object::~Object() {
  if (WeakCell* cell = cell_.exchange(nullptr)) {
    cell->alive = false;
    cell->release();
  }
}

void Object::release() {
  if (--references_ != 0) return;
  if (WeakCell* cell = cell_) cell->alive = false;  // nobody is to call what is half destroyed
  references_ = 1;                                  // nor may a destructor that holds it for a moment delete it again
  delete this;
}

void Object::autorelease() { pool().push_back(this); }

void drainPool() {
  // Destructors may autorelease more.
  for (std::vector<Object*> due; !pool().empty(); due.clear()) {
    due.swap(pool());
    for (Object* object : due) object->release();
  }
}

WeakBase::WeakBase(const Object* object) : cell_(object ? WeakCell::of(object) : nullptr) {
  if (cell_) cell_->retain();
}

WeakBase::WeakBase(const WeakBase& other) : cell_(other.cell_) {
  if (cell_) cell_->retain();
}

WeakBase::~WeakBase() {
  if (cell_) cell_->release();
}

bool WeakBase::alive() const { return cell_ && cell_->alive; }

}  // namespace engine
