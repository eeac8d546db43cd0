package com.taldrune.pay;

/** The device. */
public final class GetClientInfo {
    private static final int WIRED = 1;

    private GetClientInfo() {}

    static String getIMEIinfo() {
        return "desktop";
    }

    static int getNetworkInfoType() {
        return WIRED;
    }

    static String getAPKver() {
        return tqPay.getInnerClientVer();
    }

    static String getOSver() {
        return System.getProperty("os.name") + " " + System.getProperty("os.version");
    }
}
