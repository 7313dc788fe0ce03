import java.io.File;
import java.net.URL;
import java.net.URLClassLoader;

/** Starts the app's Java part as a device does: its classes have a loader of their own. */
class Host {
    static Class<?> start(String classes, String library) throws Exception {
        var loader = new URLClassLoader(new URL[] {new File(classes).toURI().toURL()});
        var part = loader.loadClass("zarpe.utils.ChannelJNIHelpr");
        part.getMethod("start", String.class).invoke(null, library);
        return part;
    }
}
