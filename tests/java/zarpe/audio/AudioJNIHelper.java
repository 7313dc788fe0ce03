package zarpe.audio;

import java.io.IOException;
import java.io.UncheckedIOException;
import java.nio.charset.StandardCharsets;
import java.nio.file.Files;
import java.nio.file.Path;
import java.security.MessageDigest;
import java.util.HexFormat;
import zarpe.utils.ChannelJNIHelpr;

/** The app's recorder and player: every play ends at once, and every recording reaches the time limit. */
public class AudioJNIHelper {
    private static String folder;

    // Called by the game.

    static void initAudioOperator() throws Exception {
        ChannelJNIHelpr.answer(() -> folder = getAudioFolderPath());
    }

    static void excuteAudioCommand(int command, String argument) throws Exception {
        if (command == 0) ChannelJNIHelpr.answer(() -> onPlayEnd(argument));
        if (command == 2) ChannelJNIHelpr.answer(() -> record("spoken" + argument));
        if (command == 3) ChannelJNIHelpr.answer(() -> onRecordEnd(0));
    }

    static String parseStrToMd5L32(String text) throws Exception {
        return HexFormat.of().formatHex(MessageDigest.getInstance("MD5").digest(text.getBytes(StandardCharsets.UTF_8)));
    }

    private static void record(String sound) {
        try {
            Files.writeString(Path.of(folder + "ogg_speex_test.spx"), sound);
        } catch (IOException error) {
            throw new UncheckedIOException(error);
        }
        onRecordTimeout();
        onRecordEnd(60);
    }

    // Functions of the game.

    static native void onRecordEnd(int seconds);
    static native void onPlayEnd(String filePath);
    static native void onRecordTimeout();
    static native String getAudioFolderPath();
}
