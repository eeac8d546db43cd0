package com.taldrune.play;

import com.taldrune.channel.Channel;

/** Plays a video over the game. Here it only says which one, and that it has ended. */
public final class playvideoInterface {
    private playvideoInterface() {}

    static void playVideo(String file) {
        Channel.show("video " + file);
        Channel.report(playvideoInterface::playend);
    }

    private static native void playend();
}
