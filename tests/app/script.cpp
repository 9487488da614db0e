/*
 * Runs the program as a child process, with pipes for its input and output and a log file for its
 * standard error. The public calls become lines that say() writes; for a command, answer() then
 * reads up to ":ok" or ":error" and keeps the calls to the host that it meets on the way. Since
 * each answer is read whole before the next command goes out, questions and answers stay in step.
 * end() closes the input, reads what is left and collects the exit code.
 */
#include "tests/app/script.h"

#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <sstream>
#include <stdexcept>

#include "engine/draw/picture.h"
#include "engine/storage/json.h"
#include "tests/paths.h"

namespace vt {

// Code that goes by these descriptions doesn't see a member left out of them, so a new field has
// to be added here as well.
BOOST_DESCRIBE_STRUCT(GamesSaveDataConfig, (),
                      (StartGameTimeList, EndGameTimeList, RetryGameList, ScoresList, LevelNameList,
                       SkinNameList, DifficultyList))
BOOST_DESCRIBE_STRUCT(Stats, (),
                      (frames, cpu_ms_p50, cpu_ms_p99, cpu_ms_max, draw_calls, objects, rss_mb, sound_db))

namespace {

/// What stands before the next separator, which goes with it.
std::string_view next_part(std::string_view& text, char separator) {
    // Without a separator the rest of the text is the part, and nothing remains: "a,b" gives "a",
    // then "b", then empty parts.
    const std::size_t end = std::min(text.find(separator), text.size());
    const std::string_view part = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return part;
}

/// A line of ":tree"; none for an inactive object, and for a line that describes none.
std::optional<Seen> seen_in(std::string_view line) {
    const std::string_view path = next_part(line, '\t');
    // Lines such as ":ok" have no tab, so their second part is empty and they end here too.
    if (next_part(line, '\t') != "active") return std::nullopt;
    Seen seen;
    seen.path = path.substr(1);
    // An object at the top has no slash; npos + 1 is 0, which makes the whole path its name.
    seen.name = std::string_view(seen.path).substr(seen.path.rfind('/') + 1);
    for (std::string_view names = next_part(line, '\t'); !names.empty();)
        seen.components.emplace_back(next_part(names, ','));
    // The text comes as a JSON string, in which tabs and line breaks are escaped, so it can't
    // break up the line.
    if (const std::string_view text = next_part(line, '\t'); !text.empty())
        read_json(parse_json(std::string(text)).value(), seen.text);
    // `line` is the tail of a std::string, so sscanf finds a closing zero. "200 150 80x40" sets
    // all four numbers; fewer leave the object unplaced.
    seen.placed = !line.empty() && std::sscanf(line.data(), "%lf %lf %lfx%lf", &seen.x, &seen.y, &seen.width,
                                               &seen.height) == 4;
    return seen;
}

std::string last_lines(const std::string& text) {
    constexpr std::size_t enough = 6000;
    // Starts after the first line break in the last 6000 characters, to show no half line. If
    // there is none, npos + 1 is 0 and the whole text is returned.
    return text.size() <= enough ? text : text.substr(text.find('\n', text.size() - enough) + 1);
}

std::string on_the_finger(int finger) {
    return finger == 0 ? "" : " " + std::to_string(finger);
}

}  // namespace

Script::Script(const std::vector<std::string>& arguments)
    : Script({paths::program, "--headless", "--draw-every", "5", "--seed", "7"}, arguments) {}

Script::Script(std::vector<std::string> program, const std::vector<std::string>& arguments) {
    program.insert(program.end(), {"--data", data().string()});
    // The test's arguments come last, behind the defaults and the data folder.
    program.insert(program.end(), arguments.begin(), arguments.end());
    // seconds() has to count with the rate that the program was given; 60 stands when the option
    // is absent.
    if (const auto option = std::find(program.begin(), program.end(), "--frame-rate");
        option != program.end())
        frame_rate_ = std::stoi(option[1]);
    start(program);
}

Script::~Script() {
    // Ending first completes the log, which must be read before the data folder goes with its
    // member.
    end();
    if (testing::Test::HasFailure()) std::cout << "The program's last words:\n" << last_lines(log());
}

void Script::frames(int count) {
    say(":frames " + std::to_string(count));
}

void Script::seconds(double count) {
    // Rounds to whole frames: half a second at 60 frames is 30.
    frames(static_cast<int>(std::lround(count * frame_rate_)));
}

void Script::click(const std::string& object) {
    expect_ok(":click " + object);
}

void Script::tap(double x, double y, int finger) {
    touch(":tap", x, y, finger);
}

void Script::press(double x, double y, int finger) {
    touch(":press", x, y, finger);
}

void Script::move(double x, double y, int finger) {
    touch(":move", x, y, finger);
}

void Script::release(int finger) {
    expect_ok(":release" + on_the_finger(finger));
}

void Script::touch(const std::string& command, double x, double y, int finger) {
    expect_ok(command + " " + std::to_string(x) + " " + std::to_string(y) + on_the_finger(finger));
}

void Script::expect_ok(const std::string& line) {
    EXPECT_EQ(last(line), ":ok") << line;
}

std::vector<Seen> Script::look(const std::string& object) {
    std::vector<Seen> all;
    for (const std::string& line : say(object.empty() ? ":tree" : ":tree " + object))
        if (auto seen = seen_in(line)) all.push_back(std::move(*seen));
    return all;
}

std::vector<Seen> Script::children(const std::string& object) {
    std::vector<Seen> all = look(object);
    if (all.empty()) return {};
    // A copy, because erase_if moves the elements about while the path is still being compared.
    const std::string path = all[0].path;
    // For "Board" this keeps "Board/Tile3" and drops "Board/Tile3/Text", which isn't "Board/Text".
    // The object itself drops out as well.
    std::erase_if(all, [&](const Seen& seen) { return seen.path != path + "/" + seen.name; });
    return all;
}

std::optional<Seen> Script::find(const std::string& object) {
    for (const std::string& line : say(":tree " + object))
        if (auto seen = seen_in(line)) return seen;
    return std::nullopt;
}

std::string Script::text(const std::string& object) {
    const auto seen = find(object);
    return seen ? seen->text : "";
}

std::string Script::picture() {
    const std::filesystem::path file = data() / "picture.png";
    expect_ok(":shot " + file.string());
    std::ostringstream bytes;
    bytes << std::ifstream(file).rdbuf();
    return bytes.str();
}

GamesSaveDataConfig Script::record() {
    say("AndroidCommon record");
    // The message has no answer of its own. This command lets no time pass, and its answer brings
    // the host call that is read as the newest one below.
    frames(0);
    GamesSaveDataConfig record;
    const std::string& call = host_calls_.back();
    // Behind the name stands a JSON array whose first element is a string that holds JSON again,
    // hence the two parses.
    const auto arguments = parse_json(call.substr(call.find(' ') + 1));
    if (!arguments || !read_json(parse_json(arguments->at(0).get<std::string>()).value(), record))
        throw std::runtime_error("the host got no record: " + call);
    return record;
}

int Script::loaded() const {
    return static_cast<int>(
        std::count(host_calls_.begin(), host_calls_.end(), R"(gantryCallAndroid ["-1"])"));
}

Stats Script::stats() {
    Stats stats;
    // The closing ":ok" is no JSON without its colon and is passed over.
    for (const std::string& line : say(":stats"))
        if (const auto json = parse_json(line.substr(1))) read_json(*json, stats);
    return stats;
}

std::vector<std::string> Script::say(const std::string& line) {
    std::fputs((line + "\n").c_str(), to_);
    std::fflush(to_);
    // Calls that a message causes stay in the pipe until the next command reads them.
    return line.starts_with(":") ? answer() : std::vector<std::string>();
}

std::string Script::last(const std::string& line) {
    const auto lines = say(line);
    return lines.empty() ? "" : lines.back();
}

std::string Script::log() const {
    std::ostringstream text;
    text << std::ifstream(data() / "log").rdbuf();
    return text.str();
}

int Script::end() {
    // A test may have ended the program already; the destructor then gets the same code again.
    if (child_ == 0) return code_;
    std::fclose(to_);
    // A program that still writes would block on a full pipe, and waitpid would never return.
    for (char rest[4096]; std::fgets(rest, sizeof rest, from_);) {
    }
    std::fclose(from_);
    int status = 0;
    waitpid(child_, &status, 0);
    child_ = 0;
    return code_ = WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

void Script::start(const std::vector<std::string>& arguments) {
    std::array<int, 2> in{}, out{};
    // With O_CLOEXEC the child keeps just the copies that dup2 makes. A stray copy of the writing
    // end would keep its input from ever ending.
    if (pipe2(in.data(), O_CLOEXEC) != 0 || pipe2(out.data(), O_CLOEXEC) != 0)
        throw std::runtime_error("no pipe");
    std::signal(SIGPIPE, SIG_IGN);  // a program that died is a failed test, not the end of all
    // What the graphics driver leaves behind is no fault of the program. A short memory for what was freed is
    // quick, and shows growth.
    char env[] = "env";
    char options[] = "ASAN_OPTIONS=detect_leaks=0:quarantine_size_mb=8:thread_local_quarantine_size_kb=64";
    char drawing[] = "LP_NUM_THREADS=0";  // the other cores belong to other tests
    std::vector<char*> words{env, options, drawing};
    // The words point into `arguments`, which outlives the fork; execvp doesn't write to them.
    for (const std::string& argument : arguments) words.push_back(const_cast<char*>(argument.c_str()));
    words.push_back(nullptr);
    const std::string log_file = data() / "log";
    // The child takes no memory: another thread may have held its lock, which then never opens.
    child_ = fork();
    if (child_ == 0) {
        // An ignored signal stays ignored across exec, so the child gets the default back.
        std::signal(SIGPIPE, SIG_DFL);
        dup2(in[0], STDIN_FILENO);
        dup2(out[1], STDOUT_FILENO);
        dup2(open(log_file.c_str(), O_CREAT | O_WRONLY, 0600), STDERR_FILENO);
        execvp(words[0], words.data());
        // Reached when exec failed. _exit leaves the buffers and exit handlers copied from the
        // test alone.
        _exit(127);
    }
    // If the test kept the child's end of the output open, reading would never see the end of it.
    close(in[0]);
    close(out[1]);
    to_ = fdopen(in[1], "w");
    from_ = fdopen(out[0], "r");
}

std::vector<std::string> Script::answer() {
    std::vector<std::string> lines;
    char* text = nullptr;
    std::size_t room = 0;
    for (ssize_t length; (length = getline(&text, &room, from_)) > 0;) {
        const std::string& line = lines.emplace_back(text, length - (text[length - 1] == '\n'));
        // Lines without a colon are calls to the host; they are kept here and also returned with
        // the answer.
        if (text[0] != ':') host_calls_.push_back(line);
        if (line == ":ok" || line.starts_with(":error")) break;
    }
    std::free(text);
    return lines;
}

int changed_bytes(const std::string& one, const std::string& other) {
    const Pixels a = Pixels::decode(one), b = Pixels::decode(other);
    int count = 0;
    // Compares the length that both share. A byte counts from a difference of 41: 200 against 150
    // does, 200 against 165 doesn't.
    for (std::size_t i = 0; i < std::min(a.bytes.size(), b.bytes.size()); ++i)
        count += std::abs(a.bytes[i] - b.bytes[i]) > 40;
    return count;
}

}  // namespace vt
