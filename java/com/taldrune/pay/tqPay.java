package com.taldrune.pay;

import com.taldrune.channel.Channel;
import com.taldrune.channel.InputBox;

/** What the game asks of its channel. The game's library looks these methods up by name and signature. */
public final class tqPay {
    private static final int OK = 0;
    private static final int CANCELLED = 1;
    private static final int ALL_ENTRIES = 0xff;
    private static final int VERSION_COLOUR = 0;
    private static final int WHITE = 0xffffff;

    private tqPay() {}

    // The account

    static String getOpenId() {
        return Channel.openId();
    }

    static String getChanelId() {
        return Channel.openId().isEmpty() ? "" : Channel.ID;
    }

    static String getSubChanelId() {
        return Channel.openId().isEmpty() ? "" : Channel.SUB_ID;
    }

    static void taldruneShowLogin(int a, int b, int c) {
        Channel.logIn(done -> notifyLoginResult(done ? OK : CANCELLED, getOpenId(), getChanelId(), getSubChanelId()));
    }

    static void taldrunelogoff(int kind) {
        Channel.logOut(() -> notifyLogOutGame(OK));
    }

    static void taldruneAccountManger() {
        Channel.show("account of " + getOpenId());
    }

    static void startPay(int playerId, int fee, int gold) {
        Channel.show("player " + playerId + " pays " + fee + " for " + gold + " gold, " + ChanelConfig.describe());
        Channel.report(() -> notifyPayresult(OK));
    }

    /** The player turns to another account in the channel's own menu. */
    public static void switchAccount(String id) {
        Channel.setPlayer(id);
        if (!getOpenId().isEmpty()) taldrunelogoff(0);
    }

    // Dialogs

    static void taldruneShowInput(int kind, int b, int c, int mostCharacters, int e, String text) {
        String question = mostCharacters > 0 ? "请输入（最多" + mostCharacters + "个字）" : "请输入";
        InputBox.ask(question, text, mostCharacters, answer -> notifyInputResult(kind, cut(answer, mostCharacters)));
    }

    /** 0 is no limit. */
    private static String cut(String text, int mostCharacters) {
        if (mostCharacters <= 0 || text.codePointCount(0, text.length()) <= mostCharacters) return text;
        return text.substring(0, text.offsetByCodePoints(0, mostCharacters));
    }

    static void taldruneInputBug() {
        InputBox.ask("请描述您遇到的问题", "", 0, tqPay::notifyBugInfo);
    }

    // Configuration

    static int taldruneGetSettingSwitch() {
        return ALL_ENTRIES;
    }

    static int taldruneGetParamsById(int id) {
        return id == VERSION_COLOUR ? WHITE : 0;
    }

    static void savePushSetData(int warmWine, int threeDays) {
        Channel.show("reminders " + warmWine + ", " + threeDays);
    }

    static void taldruneSetLight() {
        Channel.show("the screen stays on");
    }

    static void taldruneSetUnLight() {
        Channel.show("the screen may go off");
    }

    // Notices

    static void taldruneExtraEntryById(int event, int a, int b) {
        Channel.show("event " + event + " " + a + " " + b);
    }

    static void taldruneEntryGameModeNotifyById(int mode) {
        Channel.show("game mode " + mode + " begins");
    }

    static void taldruneExitGameModeNotifyById(int mode) {
        Channel.show("game mode " + mode + " ends");
    }

    static void callAppointUrl(String url) {
        Channel.show("link " + url);
    }

    // What the game wants to know

    static native void notifyLoginResult(int result, String openId, String channelId, String subChannelId);

    static native void notifyLogOutGame(int result);

    static native void notifyPayresult(int result);

    static native void notifyInputResult(int code, String text);

    static native void notifyBugInfo(String text);

    static native String getInnerClientVer();
}
