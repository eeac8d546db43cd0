package com.taldrune.channel;

import java.io.BufferedReader;
import java.io.IOException;
import java.io.InputStreamReader;
import java.nio.charset.Charset;
import java.util.ArrayDeque;
import java.util.function.Consumer;

/** A box in which the player types outside the game's screen: a line of the terminal, or what a play script answers. */
public final class InputBox {
    private static final ArrayDeque<String> answers = new ArrayDeque<>();
    private static Consumer<String> open;
    private static Thread terminal;

    private InputBox() {}

    /** Replaces a box that is still open. */
    public static synchronized void ask(String question, String text, Consumer<String> answered) {
        Channel.show(question + (text.isEmpty() ? "" : " [" + text + "]") + ":");
        open = answered;
        settle();
        if (open == null || terminal != null) return;
        terminal = new Thread(InputBox::readTerminal, "terminal");
        terminal.setDaemon(true);
        terminal.start();
    }

    /** An answer for the box that is open, or for the next one. */
    public static synchronized void answer(String text) {
        answers.add(text);
        settle();
    }

    static synchronized void close() {
        open = null;
        answers.clear();
    }

    private static void settle() {
        if (open == null || answers.isEmpty()) return;
        String text = answers.remove();
        Consumer<String> answered = open;
        open = null;
        Channel.report(() -> answered.accept(text));
    }

    private static void readTerminal() {
        var lines = new BufferedReader(new InputStreamReader(System.in, Charset.defaultCharset()));
        try {
            for (String line; (line = lines.readLine()) != null; ) {
                synchronized (InputBox.class) {
                    if (open != null) answer(line);
                }
            }
        } catch (IOException e) {
            Channel.show("no terminal: " + e.getMessage());
        }
    }
}
