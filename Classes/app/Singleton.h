// The one instance of a controller, logic, reader or model: created on first use, deleted by the reset.
#pragma once

template <class T>
class Singleton {
 public:
  static T* getInstance() {
    if (!instance) {
      destroy = [](T* object) { delete object; };
      instance = new T;
    }
    return instance;
  }
  // Null when there is none. For destructors and late calls, which must not bring back what the reset has deleted.
  static T* peekInstance() { return instance; }
  static void deleteInstance() {  // needs no more than T's forward declaration
    T* old = instance;
    instance = nullptr;
    if (old) destroy(old);
  }

 private:
  static inline T* instance = nullptr;
  static inline void (*destroy)(T*) = nullptr;
};
