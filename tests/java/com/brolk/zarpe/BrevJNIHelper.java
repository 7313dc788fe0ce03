package com.brolk.zarpe;

import zarpe.utils.ChannelJNIHelpr;

public class BrevJNIHelper {
    static void tellEverything() throws Exception {
        ChannelJNIHelpr.answer(() -> {
            socialStateResponse(21);
            sdkInviteResult("friend");
        });
    }

    static native void sdkInviteResult(String result);
    static native void socialStateResponse(int state);
}
