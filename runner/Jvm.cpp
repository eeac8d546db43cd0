/*
 * Runs a Java machine inside the process and calls static Java methods by name. Each call looks up
 * the class and the method, then ends in `finish`, which turns a Java exception into a C++ one and
 * frees the local references. The `jstring` that `text` returns is such a reference too: it has to
 * be made for the very next call and is dead after it. JNI ties `env_` to the thread that started
 * the machine, so all calls must come from there.
 */
#include "runner/Jvm.h"

#include <cstdarg>
#include <stdexcept>

namespace {
// Room for the references of one call, its arguments included.
constexpr int localObjects = 32;
}

// The machine finds its own null pointers by way of SIGSEGV, which the sanitizer must leave to it.
extern "C" const char* __asan_default_options() { return "handle_segv=0:detect_leaks=0"; }

// One machine for the whole run, never deleted. Only the first call's class path counts.
Jvm& Jvm::start(const std::string& classPath) {
  static auto* machine = new Jvm(classPath);
  return *machine;
}

Jvm::Jvm(const std::string& classPath) {
  std::string path = "-Djava.class.path=" + classPath;
  // -Xrs leaves Ctrl-C to us; the others make it start fast and small.
  const char* texts[] = {path.c_str(), "-Dfile.encoding=UTF-8", "-Dsun.stdout.encoding=UTF-8",
                         "-Xrs",       "-XX:+UseSerialGC",      "-XX:TieredStopAtLevel=1",
                         "-Xmx64m"};
  JavaVMOption options[std::size(texts)] = {};
  for (size_t i = 0; i < std::size(texts); ++i) options[i].optionString = const_cast<char*>(texts[i]);
  // `JNI_FALSE` makes an option that the machine doesn't know an error instead of skipping it.
  JavaVMInitArgs arguments{JNI_VERSION_10, std::size(texts), options, JNI_FALSE};
  JavaVM* machine = nullptr;
  if (JNI_CreateJavaVM(&machine, reinterpret_cast<void**>(&env_), &arguments) != JNI_OK)
    throw std::runtime_error("no Java machine");
  // Opens the first frame, since `finish` always closes one before it opens the next.
  env_->PushLocalFrame(localObjects);
}

// Forgets what the call and its arguments have made: no Java method returns here that would do it.
void Jvm::finish(const char* method) const {
  // Asked first: while an exception is pending, JNI allows few other calls. The C++ exception
  // comes last, when the new frame is open, so a caller that catches it can go on using the
  // machine.
  const bool failed = env_->ExceptionCheck();
  if (failed) env_->ExceptionDescribe();
  env_->ExceptionClear();
  env_->PopLocalFrame(nullptr);
  env_->PushLocalFrame(localObjects);
  if (failed) throw std::runtime_error(std::string("Java: ") + method);
}

void Jvm::call(const char* className, const char* method, const char* signature, ...) const {
  jclass owner = env_->FindClass(className);
  // A missing class or method leaves a Java exception pending, so it needs no message here:
  // `finish` throws for it. The arguments must match `signature`, since nothing checks them.
  if (const jmethodID id = owner ? env_->GetStaticMethodID(owner, method, signature) : nullptr) {
    va_list arguments;
    va_start(arguments, signature);
    env_->CallStaticVoidMethodV(owner, id, arguments);
    va_end(arguments);
  }
  finish(method);
}

bool Jvm::ask(const char* className, const char* method) const {
  jclass owner = env_->FindClass(className);
  const jmethodID id = owner ? env_->GetStaticMethodID(owner, method, "()Z") : nullptr;
  // The false for a missing method never reaches the caller, because `finish` throws first.
  // `askNumber` does the same with its 0.
  const bool answer = id && env_->CallStaticBooleanMethod(owner, id);
  finish(method);
  return answer;
}

int Jvm::askNumber(const char* className, const char* method) const {
  jclass owner = env_->FindClass(className);
  const jmethodID id = owner ? env_->GetStaticMethodID(owner, method, "()I") : nullptr;
  const int answer = id ? env_->CallStaticIntMethod(owner, id) : 0;
  finish(method);
  return answer;
}

std::string Jvm::askText(const char* className, const char* method) const {
  jclass owner = env_->FindClass(className);
  const jmethodID id = owner ? env_->GetStaticMethodID(owner, method, "()Ljava/lang/String;") : nullptr;
  std::string utf8;
  // A null from Java becomes an empty text.
  if (jobject answer = id ? env_->CallStaticObjectMethod(owner, id) : nullptr) {
    // Java encodes the text itself, because JNI's own UTF functions use a modified form: a
    // character above U+FFFF takes six bytes there and four here.
    const jmethodID encode = env_->GetMethodID(env_->GetObjectClass(answer), "getBytes", "(Ljava/lang/String;)[B");
    auto bytes = static_cast<jbyteArray>(env_->CallObjectMethod(answer, encode, env_->NewStringUTF("UTF-8")));
    utf8.resize(env_->GetArrayLength(bytes));
    // Copied out before `finish`, which frees the array.
    env_->GetByteArrayRegion(bytes, 0, static_cast<jsize>(utf8.size()), reinterpret_cast<jbyte*>(utf8.data()));
  }
  finish(method);
  return utf8;
}

// By way of the bytes: NewStringUTF takes Java's own kind of UTF-8 only.
jstring Jvm::text(const std::string& utf8) const {
  const auto size = static_cast<jsize>(utf8.size());
  jbyteArray bytes = env_->NewByteArray(size);
  env_->SetByteArrayRegion(bytes, 0, size, reinterpret_cast<const jbyte*>(utf8.data()));
  jclass string = env_->FindClass("java/lang/String");
  const jmethodID construct = env_->GetMethodID(string, "<init>", "([BLjava/lang/String;)V");
  return static_cast<jstring>(env_->NewObject(string, construct, bytes, env_->NewStringUTF("UTF-8")));
}
