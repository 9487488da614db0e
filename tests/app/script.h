#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/types.h>

#include <cstdio>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "hub/play_record.h"
#include "tests/new_folder.h"

namespace vt {

/// An active object, as a player sees it.
struct Seen {
    std::string path;  // "Board/Tile3"
    std::string name;  // "Tile3"
    std::vector<std::string> components;
    std::string text;
    bool placed = false;  // whether a camera or a canvas shows where it is
    /// The middle and the size on the screen, in pixels from the top left.
    double x = 0, y = 0, width = 0, height = 0;
};

/// What the frames since the last look cost, what there is, and how loud it was.
struct Stats {
    int frames = 0;
    double cpu_ms_p50 = 0, cpu_ms_p99 = 0, cpu_ms_max = 0;
    int draw_calls = 0;
    int objects = 0;
    double rss_mb = 0;
    double sound_db = 0;  // below full
};

/// The desktop program without a display, played by a test. Its data folder is new and goes with it.
///
///     Script game({"ClickHappy", "--size", "400x300"});
///     game.seconds(2);
///     game.click("startGame");
///     game.seconds(60);
///     EXPECT_TRUE(game.shows("PanelResult"));
///     EXPECT_THAT(game.record().ScoresList, ElementsAre("0"));
///
/// Objects are named as in ":click": "PanelResult", or "PanelResult/Ground/continueGame".
class Script {
  public:
    explicit Script(const std::vector<std::string>& arguments = {});
    /// Another program that speaks the same language.
    Script(std::vector<std::string> program, const std::vector<std::string>& arguments);
    ~Script();
    Script(const Script&) = delete;
    Script& operator=(const Script&) = delete;

    /// Lets time pass; what was pressed before is done by then.
    void frames(int count);
    void seconds(double count);

    /// Taps the middle of an object, which has to be there.
    void click(const std::string& object);
    /// Fingers, in pixels from the top left.
    void tap(double x, double y, int finger = 0);
    void press(double x, double y, int finger = 0);
    void move(double x, double y, int finger = 0);
    void release(int finger = 0);

    /// All active objects, parents before their children; or those of that name, and all below them.
    std::vector<Seen> look(const std::string& object = "");
    /// The active children of the first object of that name.
    std::vector<Seen> children(const std::string& object);
    std::optional<Seen> find(const std::string& object);
    bool shows(const std::string& object) { return find(object).has_value(); }
    /// The text that an object shows; empty when it isn't there.
    std::string text(const std::string& object);

    /// The next frame, as the bytes of a PNG file.
    std::string picture();

    /// The record of the run, as the host gets it now.
    GamesSaveDataConfig record();
    /// How many runs were reported to the host as loaded.
    int loaded() const;
    Stats stats();

    /// Sends a line: a command, or a message of the host. A command's answer is returned, with the calls to
    /// the host that came before it.
    std::vector<std::string> say(const std::string& line);
    /// The last line of a command's answer.
    std::string last(const std::string& line);
    /// All calls to the host so far.
    const std::vector<std::string>& host_calls() const { return host_calls_; }
    /// Standard error so far.
    std::string log() const;
    const std::filesystem::path& data() const { return data_.path; }

    /// Ends the input and gives the exit code; -1 when the program was killed.
    int end();

  private:
    void start(const std::vector<std::string>& arguments);
    std::vector<std::string> answer();
    void touch(const std::string& command, double x, double y, int finger);
    void expect_ok(const std::string& line);

    NewFolder data_;
    std::vector<std::string> host_calls_;
    pid_t child_ = 0;
    std::FILE* to_ = nullptr;
    std::FILE* from_ = nullptr;
    int frame_rate_ = 60;
    int code_ = -1;
};

/// How many bytes of two pictures clearly differ; a few do by where the pictures in them lie in memory.
int changed_bytes(const std::string& one, const std::string& other);

}  // namespace vt
