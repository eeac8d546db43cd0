package com.taldrune.pay;

/** The role and the server that the player is on; payments go to them. */
public final class ChanelConfig {
    private static String roleId = "", roleName = "", serverId = "", serverName = "", serverUrl = "";
    private static String payRequestUrl = "", payNotifyUrl = "";
    private static int roleLevel;

    private ChanelConfig() {}

    static void setRolerId(String id) {
        roleId = id;
    }

    static void setRolerName(String name) {
        roleName = name;
    }

    static void setRolerLevel(int level) {
        roleLevel = level;
    }

    static void setServerID(String id) {
        serverId = id;
    }

    static void setServerName(String name) {
        serverName = name;
    }

    static void setServerUrl(String url) {
        serverUrl = url;
    }

    static void setPayRequestUrl(String url) {
        payRequestUrl = url;
    }

    static void setPayNotifyUrl(String url) {
        payNotifyUrl = url;
    }

    static String describe() {
        return "role " + roleId + " " + roleName + " level " + roleLevel + " on server " + serverId + " " + serverName + " "
                + serverUrl + ", request " + payRequestUrl + ", notice " + payNotifyUrl;
    }
}
