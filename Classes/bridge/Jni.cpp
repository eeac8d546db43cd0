/*
 * Carries calls from C++ to static Java methods and texts both ways. setVm must run first: it
 * keeps the VM and the app's class loader, through which later calls find their classes from any
 * thread. environment() supplies the JNIEnv of the current thread, and detail::call looks up class
 * and method, picks the JNI function by result type and collects the answer. Each step that can
 * throw is followed by failed(), which logs and clears the exception.
 */
#include "bridge/Jni.h"

#include "engine/Log.h"
#include "engine/Utf8.h"

using engine::log;

namespace jni {
namespace {

constexpr char16_t replacement = 0xFFFD;

JavaVM* machine = nullptr;
jobject classLoader = nullptr;  // a thread that the library started sees no classes of the app by itself
jmethodID loadClass = nullptr;

// Detaches a thread that environment() has attached, at the thread's end.
struct Attachment {
  // Set only by environment(). A thread that Java itself started stays false and must not be
  // detached here.
  bool active = false;
  ~Attachment() {
    if (active && machine) machine->DetachCurrentThread();
  }
};
thread_local Attachment attachment;

// Tells whether the last JNI call threw. The exception has to be cleared before going on, since
// most JNI functions must not be called while one is pending.
bool failed(JNIEnv* env, const char* what, const char* name) {
  if (!env->ExceptionCheck()) return false;
  env->ExceptionDescribe();
  env->ExceptionClear();
  log("jni: %s %s", what, name);
  return true;
}

jclass find(JNIEnv* env, const char* name) {
  if (!classLoader) return nullptr;
  std::string dotted = name;
  // loadClass wants "com.taldrune.pay.tqPay", where JNI's own FindClass takes slashes.
  for (char& c : dotted)
    if (c == '/') c = '.';
  auto* found = static_cast<jclass>(env->CallObjectMethod(classLoader, loadClass, newString(env, dotted)));
  return failed(env, "no class", name) ? nullptr : found;
}

}  // namespace

void setVm(JavaVM* vm, const char* anyClass) {
  machine = vm;
  JNIEnv* env = environment();
  jclass known = env->FindClass(anyClass);
  if (failed(env, "no class", anyClass)) return;
  const jmethodID getLoader =
      env->GetMethodID(env->FindClass("java/lang/Class"), "getClassLoader", "()Ljava/lang/ClassLoader;");
  jobject loader = env->CallObjectMethod(known, getLoader);
  if (failed(env, "no class loader of", anyClass)) return;
  loadClass =
      env->GetMethodID(env->FindClass("java/lang/ClassLoader"), "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
  // A local reference would end with the load hook, so a global one is kept. It is set last:
  // find() tests only classLoader, and by then loadClass is there too.
  classLoader = env->NewGlobalRef(loader);
}

JNIEnv* environment() {
  if (!machine) return nullptr;
  void* env = nullptr;
  if (machine->GetEnv(&env, JNI_VERSION_1_4) == JNI_EDETACHED) {
    if (machine->AttachCurrentThread(&env, nullptr) != JNI_OK) return nullptr;
    attachment.active = true;
  }
  return static_cast<JNIEnv*>(env);
}

std::string text(JNIEnv* env, jstring string) {
  std::string utf8;
  if (!string) return utf8;
  std::u16string units(env->GetStringLength(string), 0);
  // Copies the units out, so there is nothing to release afterwards.
  env->GetStringRegion(string, 0, static_cast<jsize>(units.size()), reinterpret_cast<jchar*>(units.data()));
  for (size_t i = 0; i < units.size(); ++i) {
    char32_t code = units[i];
    const bool high = code >= 0xD800 && code < 0xDC00;
    // A high and a low half become one character: D83D DE00 gives 0x10000 + (0x3D << 10) + 0x200 =
    // 0x1F600, and ++i skips the second half. A half without its partner becomes the replacement.
    if (high && i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000)
      code = 0x10000 + ((code - 0xD800) << 10) + (units[++i] - 0xDC00);
    else if (code >= 0xD800 && code < 0xE000)
      code = replacement;
    engine::utf8::append(utf8, code);
  }
  return utf8;
}

jstring newString(JNIEnv* env, const std::string& text) {
  std::u16string units;
  for (size_t at = 0; at < text.size();) {
    const char32_t code = engine::utf8::next(text, at);
    if (code == engine::utf8::damaged)
      units += replacement;
    else if (code < 0x10000)
      units += static_cast<char16_t>(code);
    else {
      // The way back: 0x1F600 less 0x10000 is 0xF600, whose upper bits 0x3D give D83D and whose
      // lower ten, 0x200, give DE00.
      units += static_cast<char16_t>(0xD800 + ((code - 0x10000) >> 10));
      units += static_cast<char16_t>(0xDC00 + ((code - 0x10000) & 0x3FF));
    }
  }
  return env->NewString(reinterpret_cast<const jchar*>(units.data()), static_cast<jsize>(units.size()));
}

namespace detail {

jvalue value(JNIEnv*, int number) { return {.i = number}; }
jvalue value(JNIEnv* env, const std::string& text) { return {.l = newString(env, text)}; }

Answer call(JNIEnv* env, const char* className, const char* method, const std::string& signature,
            const jvalue* arguments) {
  // The local references made from here on are freed by the frame that jni::call pushes and pops
  // around this.
  jclass owner = find(env, className);
  if (!owner) return {};
  const jmethodID id = env->GetStaticMethodID(owner, method, signature.c_str());
  if (failed(env, "no method", method)) return {};

  Answer answer;
  jobject string = nullptr;
  // The last character of the signature is the result type: V, I, or the semicolon that closes the
  // String class.
  switch (signature.back()) {
    case 'V':
      env->CallStaticVoidMethodA(owner, id, arguments);
      break;
    case 'I':
      answer.number = env->CallStaticIntMethodA(owner, id, arguments);
      break;
    default:
      string = env->CallStaticObjectMethodA(owner, id, arguments);
  }
  // Tested before the result is used, as a call that threw has no valid one. Without a string,
  // text() below yields "".
  if (failed(env, "exception in", method)) return {};
  answer.called = true;
  answer.text = text(env, static_cast<jstring>(string));
  return answer;
}

}  // namespace detail
}  // namespace jni
