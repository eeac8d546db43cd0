// Calls static methods of the app's Java part. The signature follows from the arguments and the expected result, the
// method is looked up at each call:
//
//   jni::call<int>("com/taldrune/pay/GetClientInfo", "getNetworkInfoType");   // "()I"
//
// A missing method, an exception or a missing VM gives no result and a line in the log; nothing is left pending.
#pragma once

#include <jni.h>

#include <string>
#include <type_traits>

namespace jni {

void setVm(JavaVM* vm, const char* anyClass);  // in the library's load hook, where all classes can be seen
JNIEnv* environment();                         // of this thread, attached when it isn't yet; null without a VM

// Texts cross as UTF-16: Java's own "modified UTF-8" breaks on characters of 4 bytes and on damaged ones, which become
// U+FFFD here. A null string is an empty text.
std::string text(JNIEnv* env, jstring string);
jstring newString(JNIEnv* env, const std::string& text);

namespace detail {

jvalue value(JNIEnv* env, int number);
jvalue value(JNIEnv* env, const std::string& text);
inline jvalue value(JNIEnv* env, const char* text) { return value(env, std::string(text)); }

template <class T>
constexpr const char* code = "Ljava/lang/String;";
template <>
inline constexpr const char* code<int> = "I";
template <>
inline constexpr const char* code<void> = "V";

struct Answer {
  bool called = false;
  int number = 0;
  std::string text;
};
Answer call(JNIEnv* env, const char* className, const char* method, const std::string& signature,
            const jvalue* arguments);

}  // namespace detail

// The method's result, or 0 and "" without one. Of a void method: whether it was called and came back.
template <class T = void, class... Arguments>
auto call(const char* className, const char* method, const Arguments&... arguments) {
  using namespace detail;
  Answer answer;
  if (JNIEnv* env = environment(); env && env->PushLocalFrame(16) == 0) {
    const jvalue values[] = {value(env, arguments)..., {}};
    answer = detail::call(env, className, method, "(" + (std::string() + ... + code<Arguments>)+")" + code<T>, values);
    env->PopLocalFrame(nullptr);
  }
  if constexpr (std::is_void_v<T>)
    return answer.called;
  else if constexpr (std::is_same_v<T, int>)
    return answer.number;
  else
    return answer.text;
}

}  // namespace jni
