package com.kelm.rondel;

/** What the player does with the screen and the keypad. May be called on any thread. */
public final class GameView {
    private GameView() {}

    /** phase: 0 began, 1 moved, 2 ended, 3 cancelled; in pixels from the bottom left. */
    public static void onTouch(int phase, int finger, float x, float y) {
        GameRenderer.queue(() -> nativeTouch(phase, finger, x, y));
    }

    public static void onText(String text) {
        GameRenderer.queue(() -> nativeInsertText(text));
    }

    public static void onDeleteBack() {
        GameRenderer.queue(GameView::nativeDeleteBack);
    }

    /** The game wants the keypad, or no more. A desktop's keyboard takes no room on the screen. */
    public static void showKeypad(int show) {
        if (show != 0) GameRenderer.queue(() -> nativeKeypadShown(0, 0));
        else GameRenderer.queue(() -> nativeKeypadHidden(0, 0));
    }

    private static native void nativeTouch(int phase, int finger, float x, float y);

    private static native void nativeInsertText(String text);

    private static native void nativeDeleteBack();

    private static native void nativeKeypadShown(int height, double duration);

    private static native void nativeKeypadHidden(int height, double duration);
}
