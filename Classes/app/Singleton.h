// The one instance of a controller, logic, reader or model: created on first use, deleted by the reset.
#pragma once

template <class T>
class Singleton {
 public:
  static T* getInstance() {
    if (!instance()) instance() = new T;
    return instance();
  }
  // Null when there is none. For destructors and late calls, which must not bring back what the reset has deleted.
  static T* peekInstance() { return instance(); }
  static void deleteInstance() {
    T* old = instance();
    instance() = nullptr;
    delete old;
  }

 private:
  static T*& instance() {
    static T* pointer = nullptr;
    return pointer;
  }
};
