package com.brolk.zarpe.zeq;

import zarpe.utils.ChannelJNIHelpr;

public class ZeqPlatformJNIHelper {
    static void tellEverything(String items) throws Exception {
        ChannelJNIHelpr.answer(() -> {
            bingAccoutEnd();
            accountLoginCompleted(1);
            onSendItemsInfo(items);
        });
    }

    static native void bingAccoutEnd();
    static native void accountLoginCompleted(int result);
    static native void onSendItemsInfo(String items);
}
