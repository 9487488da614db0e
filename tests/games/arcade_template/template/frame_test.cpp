// The frame around an endless game that does nothing by itself.
#include "games/arcade_template/template/frame.h"
#include "engine/input/pointer_event.h"
#include "engine/physics/body3.h"
#include "engine/physics/collider3.h"
#include "games/arcade_template/template/animals.h"
#include "games/arcade_template/template/host_result.h"
#include "games/arcade_template/template/packed_time.h"
#include "hub/play_record.h"
#include "tests/engine/engine_fixture.h"

namespace vt::arcade_template {
namespace {

// The settings of a made-up game. The tests read and write Preferences under these very names, and
// balls tagged with `coin_taker` are the ones that may collect.
constexpr Variant variant{
    .scene = "Trailkin",
    .high_score = "HIGHSCORE",
    .coins = "TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "TOVRIC_CURRENT_CHARACTER",
    .coin_taker = "Follower",
    .gift_countdown = "奖励在 {}",
};

class StillGame : public OwnGameManager<StillGame, variant> {};

class StillScreens : public UIManager<variant> {
  public:
    // Kept within reach so that a test can open the host's result itself.
    HostResult result;

  protected:
    void add_own_parts() override {
        result.add([] {});
    }
};

constexpr std::int64_t hour = 3'600'000;
// In milliseconds. The fixture makes this the program's clock, and a test moves time by adding to
// it; it isn't set back between tests.
std::int64_t wall_clock = 1'767'225'600'000;  // 2026-01-01 00:00 UTC

// Builds the frame's scene with empty objects for the characters. Calling start() again loads the
// scene anew while Preferences stay, which shows what is really stored. host_begins_run() is kept
// apart, because a reload with the host's message and one without it mean different things to a
// restart.
class Frame : public EngineTest {
  protected:
    Frame() {
        // The stored values have to go before the scene loads, since its managers read them; the
        // clock has to be in place by then too.
        Preferences::remove_all();
        PlayerDatManager::GetInstance().InitGameDate();
        Time::set_wall_clock([] { return wall_clock; });
        host_begins_run();
        start();
    }
    // The clock is shared by the whole process, so it is handed back for the tests that follow.
    ~Frame() override { Time::set_wall_clock(nullptr); }

    /// What the host does but for the scene.
    static void host_begins_run() {
        ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(R"({"SceneName": "Trailkin"})");
    }
    void start() {
        load([] {
            const auto animal = []() -> Object& { return Object::make("Animal"); };
            Contents<variant> contents{.shop = animals, .music = "BGM_04"};
            // The shop, the characters and the row share one index, so each animal needs an entry
            // in both lists.
            for (int i = 0; i < animals.count(); ++i) {
                contents.characters.emplace_back(animal);
                contents.row.emplace_back(animal);
            }
            add_frame<StillScreens>(contents);
            Object::make("GameManager").add<StillGame>();
        });
        frames(2);
    }
    static StillScreens& screens() { return *first_of<StillScreens>(); }
    static RunState state() { return StillGame::Instance->GameState(); }
    static int coins() { return CoinManager<variant>::Instance->Coins(); }
};

TEST_F(Frame, ARunEndsAndTheNextStartsWithoutTheTitle) {
    EXPECT_TRUE(screens().title->active());
    screens().StartGame();
    EXPECT_EQ(state(), RunState::Playing);
    EXPECT_FALSE(screens().title->active());

    const int before = StillGame::GameCount();
    int ends = 0;
    StillGame::GameStateChanged.tell(*StillGame::Instance,
                                     [&](RunState now, RunState) { ends += now == RunState::GameOver; });
    StillGame::Instance->GameOver();
    // The second call raises GameCount once more, hence before + 2, but the state is GameOver
    // already and listeners hear of a single change.
    StillGame::Instance->GameOver();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(StillGame::GameCount(), before + 2);
    EXPECT_FALSE(screens().restartBtn->active());
    pass_seconds(1.1);
    EXPECT_TRUE(screens().restartBtn->active());

    // Tells later whether the scene was replaced: the Ref is gone once its manager is destroyed.
    const Ref<StillGame> old = StillGame::Instance;
    const Ref<Object> buttons[] = {screens().restartBtn, screens().dailyRewardBtn};
    // The press keeps the moment at which the finger went down, and the click half a second later
    // carries the same one. So neither button may act, although both could be clicked by then.
    const PointerEvent press{.came = Time::real_now()};
    for (const Ref<Object>& button : buttons) button->need<Button>().on_pointer_down(press);
    pass_seconds(0.5);
    for (const Ref<Object>& button : buttons) button->need<Button>().on_click(press);
    pass_seconds(0.3);
    EXPECT_FALSE(old.gone() || screens().rewardUI->object().active()) << "these fingers still played";
    screens().RestartGame();
    pass_seconds(0.3);
    EXPECT_TRUE(old.gone());
    EXPECT_EQ(state(), RunState::Playing);
    EXPECT_FALSE(screens().title->active());
}

TEST_F(Frame, ARestartIsForgottenWhenTheHostBeginsAnotherRun) {
    screens().StartGame();
    StillGame::Instance->GameOver();
    // The wish to restart outlasts the loading, so that the next scene can skip the title. A new
    // message from the host has to cancel it, or the player would land in the middle of a run.
    screens().RestartGame();
    frames(3);
    host_begins_run();
    start();
    EXPECT_EQ(state(), RunState::Prepare);
    EXPECT_TRUE(screens().title->active());
}

TEST_F(Frame, TheBestScoreIsKeptAndToldOfTheLastPointsOnly) {
    ScoreManager<variant>& scores = *ScoreManager<variant>::Instance;
    scores.AddScore(3);
    EXPECT_TRUE(scores.HasNewHighScore());
    // No points added, so 3 is no longer above the best score of 3: the flag speaks of the last
    // call, not of the whole run.
    scores.AddScore(0);
    EXPECT_FALSE(scores.HasNewHighScore());
    start();
    EXPECT_EQ(ScoreManager<variant>::Instance->Score(), 0);
    EXPECT_EQ(ScoreManager<variant>::Instance->HighScore(), 3);
    ScoreManager<variant>::Instance->AddScore(2);
    EXPECT_FALSE(ScoreManager<variant>::Instance->HasNewHighScore());
    EXPECT_EQ(Preferences::integer("HIGHSCORE"), 3);
}

TEST_F(Frame, ThereIsAGiftEverySixHoursWhateverTheClockDoes) {
    const DailyRewardController<variant>& gift = *DailyRewardController<variant>::Instance;
    const auto stored = [](std::string_view text) { Preferences::set(variant.next_gift, text); };
    EXPECT_TRUE(gift.CanRewardNow()) << "the first one";
    stored("soon");
    EXPECT_TRUE(gift.CanRewardNow()) << "what can't be read counts as missing";
    // Digits only, but too many for 64 bits: overflow has to count as unreadable too.
    stored("99999999999999999999999");
    EXPECT_TRUE(gift.CanRewardNow());

    // This is 639028224000000000 - 2^63: ticks of 100 ns since the year 1 with the top bit set, as
    // .NET stores a local time. It fits only the clock's first value, so it has to be checked
    // before any test moves the clock.
    EXPECT_EQ(packed_time(wall_clock), "-8584343812854775808");
    stored(packed_time(wall_clock + 2 * hour));
    EXPECT_EQ(gift.TimeUntilReward(), 2 * 3600);
    screens().dailyRewardBtn->set_active(true);
    frames(1);
    EXPECT_EQ(screens().dailyRewardBtnText->text, "奖励在 02:00:00");

    stored(packed_time(wall_clock + 100 * hour));  // by a clock that was wrong
    // The correction happens during a frame: 100 hours are more than an interval can be, so the
    // wait is cut to six. Five hours later one is left, 3600 seconds.
    frames(1);
    wall_clock += 5 * hour;
    EXPECT_EQ(gift.TimeUntilReward(), 3600) << "one interval after it was put right";

    stored(packed_time(wall_clock));
    screens().GrabDailyReward();
    EXPECT_EQ(gift.TimeUntilReward(), 6 * 3600);
    // This grab comes six hours too early and must not pay. What remains is one gift, a multiple
    // of 5 from 20 to 50.
    screens().GrabDailyReward();
    pass_seconds(10);
    EXPECT_GE(coins(), 20);
    EXPECT_LE(coins(), 50);
    EXPECT_EQ(coins() % 5, 0);
}

TEST_F(Frame, AGiftIsPaidOnceBeforeItIsUnwrapped) {
    screens().ShowRewardUI(35);
    // The coins are in the purse before the unwrapping is shown, so leaving halfway loses nothing.
    EXPECT_EQ(coins(), 35);
    pass_seconds(2.5);
    screens().rewardUI->Close();
    EXPECT_TRUE(screens().rewardUI->object().active()) << "it is still being unwrapped";
    // Reloads in the middle of the unwrapping: the gift must be neither lost nor paid again.
    start();
    EXPECT_EQ(coins(), 35);

    screens().ShowRewardUI(20);
    pass_seconds(8);
    EXPECT_EQ(coins(), 55);
    screens().rewardUI->Close();
    EXPECT_FALSE(screens().rewardUI->object().active());
    // Loaded once more, to catch a second payment after a gift that was unwrapped to the end: 35 +
    // 20 stays 55.
    start();
    EXPECT_EQ(coins(), 55);
}

TEST_F(Frame, ACharacterIsBoughtChosenAndStaysChosen) {
    // There are four animals, so an index of 17 falls back to the last one, 3.
    Preferences::set(variant.character, 17);
    EXPECT_EQ(CharacterManager<variant>::Instance->CurrentCharacterIndex(), 3)
        << "the nearest one that there is";
    Preferences::set(variant.character, 0);

    int chosen = -1;
    Carousel<variant>::ChangeCharacter.tell(screens(), [&](int character) { chosen = character; });
    CoinManager<variant>::Instance->AddCoins(60);
    screens().ShowCharacterSelectionScene();
    frames(2);
    Carousel<variant>& row = *first_of<Carousel<variant>>();
    // Stands in for a swipe to the second animal. It costs 50, which leaves 10 of the 60 coins.
    row.currentCharacter = row.listCharacter[1];
    row.UnlockCharacter();
    EXPECT_EQ(coins(), 10);
    row.SelectCharacter();
    EXPECT_EQ(chosen, 1);
    screens().CloseCharacterSelectionScene();
    EXPECT_TRUE(screens().title->active());
    // Both the purchase and the choice have to come back from what is stored.
    start();
    EXPECT_EQ(CharacterManager<variant>::Instance->CurrentCharacterIndex(), 1);
    EXPECT_TRUE(animals.owns(1));
}

TEST_F(Frame, TheCharactersButtonsFollowThePurse) {
    screens().ShowCharacterSelectionScene();
    frames(2);
    Carousel<variant>& row = *first_of<Carousel<variant>>();
    // As after a small swipe that snapped back.
    row.currentCharacter = row.lastCurrentCharacter = row.listCharacter[1];
    // Current and last character are the same, so the row sees no change; the buttons still have
    // to be right. With an empty purse the lock shows, and with 60 coins for a price of 50 the
    // offer to buy.
    frames(1);
    EXPECT_TRUE(row.lockButton->object().active());
    screens().CloseCharacterSelectionScene();
    CoinManager<variant>::Instance->AddCoins(60);
    screens().ShowCharacterSelectionScene();
    frames(1);
    EXPECT_FALSE(row.lockButton->object().active());
    EXPECT_TRUE(row.unlockButton->object().active());
}

TEST_F(Frame, OneSoundOverlapsSevenTimesAtMost) {
    SoundManager<variant>& sounds = *SoundManager<variant>::Instance;
    // Nine are asked for at once and the last two are dropped. The count has to fall back to 0
    // when they have faded, or the sound would stay blocked.
    for (int i = 0; i < 9; ++i) sounds.PlaySound(sounds.coin);
    EXPECT_EQ(sounds.coin.playing, 7);
    pass_seconds(5);
    EXPECT_EQ(sounds.coin.playing, 0);
}

TEST_F(Frame, MusicThatIsSwitchedOffPauses) {
    SoundManager<variant>& sounds = *SoundManager<variant>::Instance;
    sounds.ToggleMusic();
    // Before a run there is nothing to pause, so switching off leaves the music stopped. During a
    // run it pauses and goes on from there.
    EXPECT_EQ(sounds.musicState(), SoundManager<variant>::PlayingState::Stopped);
    sounds.ToggleMusic();
    screens().StartGame();
    EXPECT_EQ(sounds.musicState(), SoundManager<variant>::PlayingState::Playing);
    sounds.ToggleMusic();
    EXPECT_EQ(sounds.musicState(), SoundManager<variant>::PlayingState::Paused);
    EXPECT_TRUE(sounds.IsMusicOff());
    sounds.ToggleMusic();
    EXPECT_EQ(sounds.musicState(), SoundManager<variant>::PlayingState::Playing);
}

TEST_F(Frame, EachOpeningOfTheHostsResultRecordsTheScore) {
    ScoreManager<variant>::Instance->AddScore(4);
    // The same score twice gives two entries: each opening is recorded, and equal ones aren't
    // merged.
    for (int i = 0; i < 2; ++i) screens().result.open(ScoreManager<variant>::Instance->Score(), "");
    EXPECT_THAT(PlayerDatManager::GetInstance().ReadGameDate(),
                testing::HasSubstr(R"("ScoresList":["4","4"])"));
}

TEST_F(Frame, OnlyTheYoungCollectACoinAndOnce) {
    const auto add_ball = [](const char* name, float x) -> Object& {
        Object& ball = Object::make(name);
        ball.transform().set_local_position({x, 0, 0});
        // Without gravity the balls stay where they are put, and as triggers they overlap without
        // pushing each other away.
        ball.add<Body3>([](Body3& body) { body.gravity_scale = 0; });
        ball.add<SphereCollider3>([](SphereCollider3& collider) { collider.trigger = true; });
        return ball;
    };
    Object& coin = add_ball("Coin", 0);
    coin.add<CoinController<variant>>();
    // Touches the coin without the tag, so nothing may be collected.
    add_ball("Mother", 0);
    frames(5);
    EXPECT_EQ(coins(), 0);
    add_ball("First", 0).set_tag("Follower");
    // Two with the tag touch the coin at the same time, and only one coin may be counted.
    add_ball("Second", 0.1f).set_tag("Follower");
    frames(5);
    EXPECT_EQ(coins(), 1);
    EXPECT_GT(coin.transform().position().y, 0.5f) << "it flies up";
    pass_seconds(0.6);
    EXPECT_FALSE(coin.active());

    // Wakes the coin far from the balls and only then moves it among them, so that the touch
    // begins anew. Waking has to clear what was collected before.
    coin.transform().set_position({20, 0, 0});
    coin.set_active(true);
    frames(5);
    coin.transform().set_position({0, 0, 0});
    frames(5);
    EXPECT_EQ(coins(), 2) << "used again, it is a new one";
}

}  // namespace
}  // namespace vt::arcade_template
