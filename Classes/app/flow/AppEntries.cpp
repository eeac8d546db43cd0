// What the Java part's renderer and view tell the library. Everything but the load hook comes on the thread that draws.
#include <memory>

#include "app/flow/GameApp.h"
#include "bridge/Jni.h"
#include "engine/engine.h"

using namespace engine;

namespace {

std::unique_ptr<GameApp> app;

// The keypad is the Java part's; it reports when it is there.
void askForKeypad(bool open) { jni::call("com/kelm/rondel/GameView", "showKeypad", open ? 1 : 0); }

}  // namespace

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
  jni::setVm(vm, "com/kelm/rondel/taldrune");
  return JNI_VERSION_1_4;
}

extern "C" JNIEXPORT jboolean JNICALL Java_com_kelm_rondel_taldrune_nativeScreenShot(JNIEnv* env, jclass, jstring file,
                                                                                     jint x, jint y, jint width,
                                                                                     jint height) {
  return screenShot(jni::text(env, file), x, y, width, height);
}

#define RENDERER_ENTRY(name) extern "C" JNIEXPORT void JNICALL Java_com_kelm_rondel_GameRenderer_##name

RENDERER_ENTRY(nativeSetFolders)(JNIEnv* env, jclass, jstring package, jstring writable) {
  files::setPackagePath(jni::text(env, package));
  files::setWritablePath(jni::text(env, writable));
}
// Comes again only with a new GL context: the Java part keeps the old one over a pause, where the device lets it.
RENDERER_ENTRY(nativeInit)(JNIEnv*, jclass, jint width, jint height) {
  log("surface %d x %d", width, height);
  if (app) return textures::contextChanged();
  keyboard::onRequest(askForKeypad);
  app = std::make_unique<GameApp>(Size{static_cast<float>(width), static_cast<float>(height)});
}
RENDERER_ENTRY(nativeRender)(JNIEnv*, jclass) { Director::get().frame(); }
RENDERER_ENTRY(nativePause)(JNIEnv*, jclass) {
  if (app) app->enterBackground();
}
RENDERER_ENTRY(nativeResume)(JNIEnv*, jclass) {
  if (app) app->enterForeground();
}
RENDERER_ENTRY(nativeExit)(JNIEnv*, jclass) {
  app.reset();
  Director::get().shutdown();
}

#define VIEW_ENTRY(name) extern "C" JNIEXPORT void JNICALL Java_com_kelm_rondel_GameView_##name

VIEW_ENTRY(nativeTouch)(JNIEnv*, jclass, jint phase, jint finger, jfloat x, jfloat y) {
  TouchDispatcher& touches = Director::get().touches();
  switch (phase) {
    case 0:
      return touches.began(finger, {x, y});
    case 1:
      return touches.moved(finger, {x, y});
    case 2:
      return touches.ended(finger, {x, y});
    default:
      touches.cancelled(finger);
  }
}
VIEW_ENTRY(nativeInsertText)(JNIEnv* env, jclass, jstring text) { keyboard::insert(jni::text(env, text)); }
VIEW_ENTRY(nativeDeleteBack)(JNIEnv*, jclass) { keyboard::deleteBack(); }
VIEW_ENTRY(nativeKeypadShown)(JNIEnv*, jclass, jint height, jdouble duration) {
  keyboard::shown(static_cast<float>(height), static_cast<float>(duration));
}
VIEW_ENTRY(nativeKeypadHidden)(JNIEnv*, jclass, jint, jdouble duration) {
  keyboard::hidden(static_cast<float>(duration));
}
