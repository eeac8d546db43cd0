package com.taldrune.channel;

import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;
import java.util.concurrent.atomic.AtomicInteger;
import java.util.function.Consumer;

/**
 * The local channel: it logs a player in without asking and shows on the terminal what a phone would show on its screen.
 * Like any channel it reports from a thread of its own.
 */
public final class Channel {
    public static final String ID = "local";
    public static final String SUB_ID = "desktop";

    private static final AtomicInteger underWay = new AtomicInteger();
    private static final ExecutorService thread = Executors.newSingleThreadExecutor(run -> {
        Thread made = new Thread(run, "channel");
        made.setDaemon(true);
        return made;
    });

    private static volatile String next = "player-1";
    private static volatile String player = "";

    private Channel() {}

    /** The player's id, or "" before his login and after his logout. */
    public static String openId() {
        return player;
    }

    /** Whom the next login finds; "" for one who gives it up. */
    public static void setPlayer(String id) {
        next = id;
    }

    public static void logIn(Consumer<Boolean> done) {
        report(() -> {
            player = next;
            done.accept(!player.isEmpty());
        });
    }

    public static void logOut(Runnable done) {
        player = "";
        InputBox.cancel();
        report(done);
    }

    /** The app ends; what comes next is a new start. */
    public static void close() {
        player = "";
        InputBox.cancel();
    }

    /** Tells the game something from the channel's thread. */
    public static void report(Runnable news) {
        underWay.incrementAndGet();
        thread.execute(() -> {
            try {
                news.run();
            } finally {
                underWay.decrementAndGet();
            }
        });
    }

    /** Something will be reported without the player doing anything. */
    public static boolean isBusy() {
        return underWay.get() > 0;
    }

    public static void show(String line) {
        System.out.println("[channel] " + line);
    }
}
