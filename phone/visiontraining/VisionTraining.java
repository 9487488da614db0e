package visiontraining;

/**
 * The training system inside a Java app. All calls may come from any thread; the system's own thread does what they ask
 * for between two frames, in the order in which they came.
 */
public final class VisionTraining {
    /**
     * The app's current activity, or null. The system calls its methods gantryCallAndroid(String) and
     * gantryUploadAndroid(String path, String method, String body), on the system's own thread.
     */
    public static volatile Object currentActivity;

    private static final long STACK_BYTES = 8 << 20;
    private static final long END_MILLISECONDS = 5000;

    private static Thread thread;

    static {
        System.loadLibrary("vision-training");
        Runtime.getRuntime().addShutdownHook(new Thread(VisionTraining::stop));
    }

    private VisionTraining() {}

    /**
     * Starts the system, which then waits for messages. With a display it appears in the window of SDL's activity, once
     * that is there; without one it runs in a thread of its own.
     *
     * @param content the folder of the built content
     * @param data the folder where scores and choices are kept
     */
    public static synchronized void start(String content, String data, boolean display) {
        if (thread != null && thread.isAlive()) throw new IllegalStateException("the system runs already");
        prepare(content, data);
        if (display) return;
        thread = new Thread(null, VisionTraining::run, "vision-training", STACK_BYTES);
        thread.setDaemon(true);
        thread.start();
    }

    /** Sends a message, such as "ReceiveGameConfigMessage" with a game configuration. */
    public static native void message(String name, String text);

    /** The app goes to the background: time stands still and all is stored. Messages are still answered. */
    public static native void pause();

    /** The app is back. */
    public static native void resume();

    /** The surface has another size, in pixels. Only needed without a display: a window says so itself. */
    public static native void size(int width, int height);

    /**
     * What cutouts and round corners take of the surface, in pixels from its edges: nothing that is pressed or read
     * lies there.
     */
    public static native void insets(int left, int bottom, int right, int top);

    /** Ends the system after what was sent before, and waits for it if it has a thread of its own. */
    public static void stop() {
        end();
        Thread running = running();
        // The host may well ask for the end while the system calls it.
        if (running == null || running == Thread.currentThread()) return;
        try {
            running.join(END_MILLISECONDS);
        } catch (InterruptedException interruption) {
            Thread.currentThread().interrupt();
        }
    }

    private static synchronized Thread running() {
        return thread;
    }

    private static native void prepare(String content, String data);

    private static native void run();

    private static native void end();
}
