package com.taldrune.channel;

import java.util.ArrayDeque;
import java.util.function.Consumer;

/** A box in which the player types outside the game's screen. The runner shows it; a play script may answer for him. */
public final class InputBox {
    private static final ArrayDeque<String> answers = new ArrayDeque<>();
    private static Consumer<String> open;
    private static String question = "";
    private static String text = "";

    private InputBox() {}

    /** Replaces a box that is still open. */
    public static synchronized void ask(String newQuestion, String firstText, Consumer<String> answered) {
        Channel.show(newQuestion + " [" + firstText + "]");
        question = newQuestion;
        text = firstText;
        open = answered;
        settle();
    }

    public static synchronized boolean isOpen() {
        return open != null;
    }

    public static synchronized String question() {
        return question;
    }

    /** What the box holds when it opens. */
    public static synchronized String text() {
        return text;
    }

    /** An answer for the box that is open, or for the next one. */
    public static synchronized void answer(String typed) {
        answers.add(typed);
        settle();
    }

    /** The game hears nothing of it. */
    public static synchronized void cancel() {
        open = null;
        answers.clear();
    }

    private static void settle() {
        if (open == null || answers.isEmpty()) return;
        String typed = answers.remove();
        Consumer<String> answered = open;
        open = null;
        Channel.report(() -> answered.accept(typed));
    }
}
