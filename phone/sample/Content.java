package sample;

import android.content.Context;
import android.content.pm.PackageManager;
import android.content.res.AssetManager;
import java.io.File;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;

/**
 * The built content, which the app carries in its assets as "content/resources" and "content/streaming". The system
 * opens ordinary files: they are unpacked once for each version of the app.
 */
final class Content {
    private static final String FOLDER = "content";

    private Content() {}

    /**
     * The folder with this version's content. Takes some seconds after an installation or update: call it in a thread of
     * the app's first screen, then it is there when the training begins.
     */
    static synchronized File folder(Context context) throws IOException {
        File all = new File(context.getFilesDir(), FOLDER);
        File current = new File(all, String.valueOf(version(context)));
        if (current.isDirectory()) return current;
        delete(all);
        // Under its own name only when it is whole: an interrupted start begins again.
        File unfinished = new File(all, "unfinished");
        copy(context.getAssets(), FOLDER, unfinished);
        if (!unfinished.renameTo(current)) throw new IOException("can't rename " + unfinished);
        return current;
    }

    /** Changes with every installation, also of the same version number. */
    private static long version(Context context) throws IOException {
        try {
            return context.getPackageManager().getPackageInfo(context.getPackageName(), 0).lastUpdateTime;
        } catch (PackageManager.NameNotFoundException impossible) {
            throw new IOException(impossible);
        }
    }

    private static void copy(AssetManager assets, String from, File to) throws IOException {
        String[] names = assets.list(from);
        if (names == null || names.length == 0) {
            copyFile(assets, from, to);
            return;
        }
        if (!to.mkdirs()) throw new IOException("can't make " + to);
        for (String name : names) copy(assets, from + "/" + name, new File(to, name));
    }

    private static void copyFile(AssetManager assets, String from, File to) throws IOException {
        byte[] bytes = new byte[1 << 16];
        try (InputStream in = assets.open(from);
                OutputStream out = new FileOutputStream(to)) {
            for (int count = in.read(bytes); count >= 0; count = in.read(bytes)) out.write(bytes, 0, count);
        }
    }

    private static void delete(File file) {
        File[] inside = file.listFiles();
        if (inside != null) for (File each : inside) delete(each);
        file.delete();
    }
}
