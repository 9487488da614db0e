import java.io.BufferedReader;
import java.io.InputStreamReader;
import java.nio.charset.StandardCharsets;
import java.util.stream.Collectors;
import java.util.stream.Stream;
import visiontraining.VisionTraining;

/**
 * An app without a display that speaks the desktop program's language: it reads messages and commands from standard
 * input and prints the system's calls. Only time is real here: ":frames 60" waits for a second.
 */
public final class Host {
    public static class Good {
        public void gantryCallAndroid(String text) {
            print("gantryCallAndroid", text);
        }

        public void gantryUploadAndroid(String path, String method, String body) {
            print("gantryUploadAndroid", path, method, body);
        }
    }

    public static class Lacking {}

    public static class Throwing {
        public void gantryCallAndroid(String text) {
            throw new IllegalStateException("坏了 🎮");
        }
    }

    public static class Ending extends Good {
        @Override
        public void gantryCallAndroid(String text) {
            super.gantryCallAndroid(text);
            VisionTraining.stop();
        }
    }

    private static String content;
    private static String data;

    /** CONTENT --data DATA */
    public static void main(String[] arguments) throws Exception {
        content = arguments[0];
        data = arguments[2];
        VisionTraining.currentActivity = new Good();
        VisionTraining.start(content, data, false);
        BufferedReader lines = new BufferedReader(new InputStreamReader(System.in, StandardCharsets.UTF_8));
        for (String line = lines.readLine(); line != null; line = lines.readLine()) {
            String[] words = line.split(" ", 2);
            String rest = words.length > 1 ? words[1] : "";
            if (line.startsWith(":")) {
                run(words[0], rest);
                print(":ok");
            } else {
                VisionTraining.message(words[0], rest);
            }
        }
    }

    private static void run(String command, String argument) throws Exception {
        switch (command) {
            case ":frames":
                Thread.sleep(Long.parseLong(argument) * 1000 / 60);
                break;
            case ":activity":
                VisionTraining.currentActivity = argument.equals("none")
                        ? null
                        : Class.forName("Host$" + argument).getConstructor().newInstance();
                break;
            case ":start":
                VisionTraining.start(content, data, false);
                break;
            case ":pause":
                VisionTraining.pause();
                break;
            case ":resume":
                VisionTraining.resume();
                break;
            case ":size":
                VisionTraining.size(Integer.parseInt(argument), Integer.parseInt(argument));
                break;
            case ":stop":
                VisionTraining.stop();
                break;
            case ":crowd":
                crowd(Integer.parseInt(argument));
                break;
            default:
                throw new IllegalArgumentException(command);
        }
    }

    /** Several threads send numbered messages at once. */
    private static void crowd(int messages) throws InterruptedException {
        Thread[] threads = new Thread[4];
        for (int i = 0; i < threads.length; ++i) {
            String name = "thread " + i + " sends ";
            threads[i] = new Thread(() -> {
                for (int j = 0; j < messages; ++j) VisionTraining.message("GameStopOrPlay", name + j);
            });
            threads[i].start();
        }
        for (Thread thread : threads) thread.join();
    }

    private static void print(String method, String... texts) {
        String list = Stream.of(texts)
                .map(text -> '"' + text.replace("\\", "\\\\").replace("\"", "\\\"") + '"')
                .collect(Collectors.joining(","));
        byte[] line = (method + (texts.length > 0 ? " [" + list + "]" : "") + "\n").getBytes(StandardCharsets.UTF_8);
        synchronized (System.out) {
            System.out.write(line, 0, line.length);
            System.out.flush();
        }
    }
}
