// The Java machine of this process, and calls of static Java methods.
#pragma once

#include <jni.h>

#include <string>

class Jvm {
 public:
  // Throws std::runtime_error when it can't be had. There is one a process, which stays until the end.
  static Jvm& start(const std::string& classPath);

  JNIEnv* env() const { return env_; }  // of the thread that has started it

  // signature as in "(ILjava/lang/String;)V". A Java exception becomes a std::runtime_error.
  void call(const char* className, const char* method, const char* signature, ...) const;
  bool ask(const char* className, const char* method) const;             // "()Z"
  int askNumber(const char* className, const char* method) const;        // "()I"
  std::string askText(const char* className, const char* method) const;  // "()Ljava/lang/String;"
  jstring text(const std::string& utf8) const;                           // an argument of the next call

 private:
  explicit Jvm(const std::string& classPath);
  void finish(const char* method) const;
  JNIEnv* env_ = nullptr;
};
