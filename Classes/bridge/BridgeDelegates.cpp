// The channel's results, as the Java part's native methods bring them on threads of its own.
#include "bridge/BridgeDelegates.h"

#include "app/Session.h"
#include "bridge/Jni.h"
#include "engine/Director.h"

namespace {

// One slot for each listener type, told apart by the type alone. The pointer is weak, so a
// listener that has been destroyed reads as null.
template <class Listener>
engine::Weak<Listener> registered;

// Looks the listener up only when the main thread gets there: the one of now may be gone by then.
template <class Listener, class... Parameters, class... Values>
void deliver(void (Listener::*report)(Parameters...), Values... values) {
  // The values are captured by copy, since the native method has usually returned before the main
  // thread runs this.
  engine::postToMain([=] {
    if (Listener* listener = registered<Listener>) (listener->*report)(values...);
  });
}

}  // namespace

// The reset takes no listener: it empties the slot whoever is in it at that moment.
#define REGISTRATION(Listener, set, reset)                          \
  void set(Listener* listener) { registered<Listener> = listener; } \
  void reset() { registered<Listener> = nullptr; }

REGISTRATION(ProrocalLoginResultNotify, regLoginResultNotify, resetLoginResultNotify)
REGISTRATION(ProrocalLoginOutNotify, regLoginOutNotify, resetLoginOutNotify)
REGISTRATION(ProrocalPayResultNotify, regPayResultNotify, resetPayResultNotify)
REGISTRATION(ProrocalInputInfoNotify, regInputNotify, resetInputNotify)
REGISTRATION(ProrocalBufInfoResultNotify, regBugInfoResultNotify, resetBugInfoResultNotify)
REGISTRATION(ProrocalPlayInfoNotify, regPlayNotify, resetPlayNotify)

#define PAY_ENTRY(result, name) extern "C" JNIEXPORT result JNICALL Java_com_taldrune_pay_tqPay_##name

PAY_ENTRY(void, notifyLoginResult)(JNIEnv* env, jclass, jint result, jstring a, jstring b, jstring c) {
  // Java's strings are converted here, on the calling thread, because env and the references hold
  // only for this thread and this call. What travels on are plain C++ strings.
  deliver(&ProrocalLoginResultNotify::loginResultNotify, result, jni::text(env, a), jni::text(env, b),
          jni::text(env, c));
}
PAY_ENTRY(void, notifyLogOutGame)(JNIEnv*, jclass, jint result) {
  deliver(&ProrocalLoginOutNotify::loginOutNotify, result);
}
PAY_ENTRY(void, notifyPayresult)(JNIEnv*, jclass, jint result) {
  deliver(&ProrocalPayResultNotify::payResultNotify, result);
}
PAY_ENTRY(void, notifyInputResult)(JNIEnv* env, jclass, jint kind, jstring text) {
  deliver(&ProrocalInputInfoNotify::notifyInputRst, kind, jni::text(env, text));
}
PAY_ENTRY(void, notifyBugInfo)(JNIEnv* env, jclass, jstring text) {
  deliver(&ProrocalBufInfoResultNotify::bugInfoNotify, jni::text(env, text));
}
// The one entry that answers its caller: it runs wholly on Java's thread and doesn't pass through
// the main thread.
PAY_ENTRY(jstring, getInnerClientVer)(JNIEnv* env, jclass) { return jni::newString(env, taldruneGetClientVersion()); }

extern "C" JNIEXPORT void JNICALL Java_com_taldrune_play_playvideoInterface_playend(JNIEnv*, jclass) {
  // Java gives no result here, so an ended video reports 0; playVideoManager reports 1 for one
  // that didn't start.
  deliver(&ProrocalPlayInfoNotify::notifyPlayRst, 0);
}
