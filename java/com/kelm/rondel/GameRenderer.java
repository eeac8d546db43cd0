package com.kelm.rondel;

import java.util.concurrent.ConcurrentLinkedQueue;

/** Draws the game into a surface. All native methods run on the thread that draws; others queue their work. */
public final class GameRenderer {
    private static final ConcurrentLinkedQueue<Runnable> work = new ConcurrentLinkedQueue<>();

    private GameRenderer() {}

    public static void onSurfaceCreated(int width, int height) {
        nativeInit(width, height);
    }

    public static void onDrawFrame() {
        runQueued();
        nativeRender();
    }

    /** Also on the thread that draws, and at once: no frame may follow before the device ends the program. */
    public static void onPause() {
        runQueued();
        nativePause();
    }

    public static void onResume() {
        queue(GameRenderer::nativeResume);
    }

    /** Runs something on the thread that draws, before the next frame. */
    static void queue(Runnable call) {
        work.add(call);
    }

    private static void runQueued() {
        for (Runnable next; (next = work.poll()) != null; ) next.run();
    }

    static native void nativeSetFolders(String packageFolder, String writableFolder);

    private static native void nativeInit(int width, int height);

    private static native void nativeRender();

    private static native void nativePause();

    private static native void nativeResume();

    static native void nativeExit();
}
