package com.kelm.rondel;

import com.taldrune.channel.Channel;

/** The app. It loads the game's library and says where its files are; GameRenderer and GameView do the rest. */
public final class taldrune {
    private taldrune() {}

    public static void launch(String library, String packageFolder, String writableFolder) {
        System.load(library);
        GameRenderer.nativeSetFolders(packageFolder, writableFolder);
    }

    /** The process ends. */
    public static void exit() {
        GameRenderer.nativeExit();
        Channel.close();
    }

    /** Saves the whole window as a JPEG when the next frame is due. */
    public static void saveScreen(String file) {
        GameRenderer.queue(() -> nativeScreenShot(file, 0, 0, 0, 0));
    }

    /** A width or height of 0 means all of it. Only on the thread that draws. */
    static native boolean nativeScreenShot(String file, int x, int y, int width, int height);
}
