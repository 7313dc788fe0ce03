package com.brolk.zarpe.pelodin.jni;

import zarpe.utils.ChannelJNIHelpr;

public class PelodinJNIHelper {
    /** The share's state is the server's id, so that a test sees both. */
    static void tellEverything() throws Exception {
        ChannelJNIHelpr.answer(() -> {
            handleDiffAccount();
            onShareResult(getCurServerID());
            onTokenIsInvalid();
        });
    }

    static native void onTokenIsInvalid();
    static native void handleDiffAccount();
    static native void onShareResult(int state);
    static native int getCurServerID();
}
