package sample;

import android.content.Context;
import android.content.Intent;
import android.media.AudioFocusRequest;
import android.media.AudioManager;
import android.os.Build;
import android.os.Bundle;
import android.util.Log;
import android.view.DisplayCutout;
import android.view.MotionEvent;
import android.view.RoundedCorner;
import android.view.WindowInsets;
import android.view.WindowManager;
import java.io.File;
import java.io.IOException;
import org.libsdl.app.SDLActivity;
import visiontraining.VisionTraining;

/**
 * The training screen of an app: a sample to start from. Written against SDL 2.26 and Android 8 to 14.
 *
 * <p>It was compiled against stand-ins for Android's classes and never ran on a device. Try there first: that the pattern reaches under the cutout and the bars
 * stay away; the pause when a call comes and when the app is put away, also with the screen switched off; the refresh
 * rate on displays of 90 and 120 Hz; the record after the app was ended in the background.
 */
public class TrainingActivity extends SDLActivity {
    /** The game configuration, given with the intent. */
    public static final String CONFIGURATION = "configuration";

    private static final String TAG = "training";
    private static final float WANTED_REFRESH_RATE = 60;
    /** How far a square reaches into a round corner, as a share of the radius that it must keep off both edges. */
    private static final double CORNER_SHARE = 1 - Math.sqrt(0.5);

    /** Another app took the sound for good: a tap takes it back. */
    private boolean lostSound;

    /** Lets go of the sound while a call or another app has it. */
    private final AudioFocusRequest soundRequest = new AudioFocusRequest.Builder(AudioManager.AUDIOFOCUS_GAIN)
            .setAcceptsDelayedFocusGain(true)
            .setOnAudioFocusChangeListener(change -> {
                lostSound = change == AudioManager.AUDIOFOCUS_LOSS;
                if (lostSound || change == AudioManager.AUDIOFOCUS_LOSS_TRANSIENT) hold(true);
                if (change == AudioManager.AUDIOFOCUS_GAIN) hold(false);
            })
            .build();

    @Override
    protected String[] getLibraries() {
        return new String[] {"SDL2", "vision-training"};
    }

    @Override
    protected void onCreate(Bundle state) {
        try {
            VisionTraining.currentActivity = this;
            String content = Content.folder(this).getPath();
            VisionTraining.start(content, new File(getFilesDir(), "training").getPath(), true);
        } catch (IOException failure) {
            Log.e(TAG, "there is no room for the content", failure);
            super.onCreate(state);
            finish();
            return;
        }
        super.onCreate(state);
        prepareWindow();
        VisionTraining.message("ReceiveGameConfigMessage", getIntent().getStringExtra(CONFIGURATION));
    }

    /** The app starts another game while this screen is there. */
    @Override
    protected void onNewIntent(Intent intent) {
        super.onNewIntent(intent);
        setIntent(intent);
        VisionTraining.message("ReceiveGameConfigMessage", intent.getStringExtra(CONFIGURATION));
    }

    /** All of the screen, at an even beat, and nothing to press below cutouts. */
    private void prepareWindow() {
        WindowManager.LayoutParams window = getWindow().getAttributes();
        window.preferredRefreshRate = WANTED_REFRESH_RATE;
        if (Build.VERSION.SDK_INT >= 28)
            window.layoutInDisplayCutoutMode = WindowManager.LayoutParams.LAYOUT_IN_DISPLAY_CUTOUT_MODE_SHORT_EDGES;
        getWindow().setAttributes(window);
        getWindow().addFlags(WindowManager.LayoutParams.FLAG_KEEP_SCREEN_ON);
        getWindow().getDecorView().setOnApplyWindowInsetsListener((view, insets) -> {
            if (Build.VERSION.SDK_INT >= 28) tellInsets(insets);
            return view.onApplyWindowInsets(insets);
        });
    }

    private static void tellInsets(WindowInsets insets) {
        int corner = 0;
        if (Build.VERSION.SDK_INT >= 31)
            for (int position = RoundedCorner.POSITION_TOP_LEFT;
                    position <= RoundedCorner.POSITION_BOTTOM_LEFT;
                    ++position) {
                RoundedCorner round = insets.getRoundedCorner(position);
                if (round != null) corner = Math.max(corner, (int) Math.ceil(round.getRadius() * CORNER_SHARE));
            }
        DisplayCutout cutout = insets.getDisplayCutout();
        VisionTraining.insets(
                Math.max(corner, cutout == null ? 0 : cutout.getSafeInsetLeft()),
                Math.max(corner, cutout == null ? 0 : cutout.getSafeInsetBottom()),
                Math.max(corner, cutout == null ? 0 : cutout.getSafeInsetRight()),
                Math.max(corner, cutout == null ? 0 : cutout.getSafeInsetTop()));
    }

    @Override
    protected void onResume() {
        super.onResume();
        takeSound();
    }

    /** During a call the sound comes later: the game is held until then. */
    private void takeSound() {
        lostSound = false;
        hold(sound().requestAudioFocus(soundRequest) == AudioManager.AUDIOFOCUS_REQUEST_DELAYED);
    }

    @Override
    public boolean dispatchTouchEvent(MotionEvent event) {
        if (lostSound && event.getActionMasked() == MotionEvent.ACTION_DOWN) takeSound();
        return super.dispatchTouchEvent(event);
    }

    /** The app may be ended from here on: it has the record before that. */
    @Override
    protected void onPause() {
        hold(true);
        VisionTraining.message("AndroidCommon", "");
        sound().abandonAudioFocusRequest(soundRequest);
        super.onPause();
    }

    @Override
    protected void onDestroy() {
        VisionTraining.stop();
        super.onDestroy();
        if (VisionTraining.currentActivity == this) VisionTraining.currentActivity = null;
    }

    private AudioManager sound() {
        return (AudioManager) getSystemService(Context.AUDIO_SERVICE);
    }

    /** A game that is held stands still and makes no sound. */
    private static void hold(boolean held) {
        VisionTraining.message("GameStopOrPlay", held ? "0" : "1");
    }

    /** The system calls this in its own thread: "-1" when a game is ready, else the record of the run. */
    public void gantryCallAndroid(String text) {
        if (text.equals("-1")) return;
        Log.i(TAG, "record: " + text);
    }

    /** The results of the acuity test, to be sent to the app's server. */
    public void gantryUploadAndroid(String path, String method, String body) {
        Log.i(TAG, method + " " + path + ": " + body);
    }
}
