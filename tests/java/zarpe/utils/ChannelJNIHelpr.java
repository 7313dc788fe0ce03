package zarpe.utils;

import java.util.List;

/** The app's side of the game: it answers from threads of its own, with letters of every length. */
public class ChannelJNIHelpr {
    public static void start(String library) throws Exception {
        if (library.startsWith("/")) {
            System.load(library);
            tellEverything();
        } else {
            System.loadLibrary(library);
        }
    }

    static void tellEverything() throws Exception {
        answer(ChannelJNIHelpr::callEverything);
    }

    // Called by the game.

    /** The game has just begun; it is ended at once. */
    static void receiveJNICallGoToScene(String scene) throws Exception {
        tellEverything();
        answer(ChannelJNIHelpr::shutDownApp);
    }

    /** Some answers come before the call has returned. */
    static void receiveJNICallCheckNetwork() {
        networkStatus(101);
    }

    static void receiveJNICallCheckDeviceInfo() throws Exception {
        answer(() -> {
            networkStatus(103);
            deviceInfo("Điện thoại \uD83D\uDE00 \uD83D");
        });
    }

    static void receiveJNICallLogin() throws Exception {
        answer(() -> loginResualt(50, "Lan \uD83D\uDE00", "Mật khẩu", List.of("Yv", "kind", "lost", "", "odd")));
    }

    static int returnArrayCount(Object list) {
        return ((List<?>) list).size();
    }

    static String returnStringFromArray(Object list, int index) {
        return (String) ((List<?>) list).get(index);
    }

    static String join(int number, float fraction, String text) {
        return number + " " + fraction + " " + text + " " + text.length();
    }

    static int count(String text) {
        return text == null ? -1 : text.length();
    }

    static String fail() {
        throw new IllegalStateException("on purpose");
    }

    // Its end comes before the game goes on, so that a test knows when everything has been said.
    public static void answer(Runnable call) throws Exception {
        var thread = new Thread(call);
        var failure = new Throwable[1];
        thread.setUncaughtExceptionHandler((ended, error) -> failure[0] = error);
        thread.start();
        thread.join();
        if (failure[0] != null) throw new Exception(failure[0]);
    }

    private static void callEverything() {
        loginResualt(50, "user", "password", List.of());
        logoutResualt(true);
        logoInitResualt(true);
        isLoginResualt(1);
        networkStatus(101);
        deviceInfo(null);
        receiveNotification(1);
        purchaseFilish(true, "info");
        onReciveShouldBack();
        onEnterBackground();
        onEnterForeground();
        initGame();
        socialStateResponse(1);
        javaToVorasInfo(101, "ids");
        sdkInviteResult("friend");
    }

    // Functions of the game.

    static native void loginResualt(int type, String user, String password, Object extra);
    static native void logoutResualt(boolean success);
    static native void logoInitResualt(boolean success);
    static native void isLoginResualt(int status);
    static native void networkStatus(int state);
    static native void deviceInfo(String info);
    static native void receiveNotification(int value);
    static native void purchaseFilish(boolean success, String info);
    static native void onReciveShouldBack();
    static native void onEnterBackground();
    static native void onEnterForeground();
    static native void initGame();
    static native void socialStateResponse(int state);
    static native void javaToVorasInfo(int type, String text);
    static native void sdkInviteResult(String result);
    static native void shutDownApp();
}
