package com.taldrune.channel;

import java.util.ArrayDeque;
import java.util.function.Consumer;

/** A box in which the player types outside the game's screen. The runner shows it; a play script may answer for him. */
public final class InputBox {
    private static final ArrayDeque<String> answers = new ArrayDeque<>();
    private static Consumer<String> open;
    private static String question = "";
    private static String text = "";
    private static int mostCharacters;

    private InputBox() {}

    /** Replaces a box that is still open. A limit of 0 is none. */
    public static synchronized void ask(String newQuestion, String firstText, int limit, Consumer<String> answered) {
        Channel.show(newQuestion + " [" + firstText + "]");
        question = newQuestion;
        text = firstText;
        mostCharacters = limit;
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

    public static synchronized int mostCharacters() {
        return mostCharacters;
    }

    /** An answer for the box that is open, or for the next one: scripts may speak first. */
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
