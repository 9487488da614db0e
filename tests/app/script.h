#pragma once

#include <fcntl.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>
#include <vector>

namespace vt {

/// The desktop program without a display, and a test that speaks to it in lines. Its data folder is new and
/// goes with it.
class Script {
  public:
    explicit Script(const std::vector<std::string>& arguments = {})
        : Script({VT_PROGRAM, "--headless", "--seed", "7"}, arguments) {}
    /// Another program that speaks the same language.
    Script(std::vector<std::string> program, const std::vector<std::string>& arguments) {
        char folder[] = "/tmp/vision-training-test-XXXXXX";
        data_ = mkdtemp(folder);
        program.insert(program.end(), {"--data", data_.string()});
        program.insert(program.end(), arguments.begin(), arguments.end());
        start(program);
    }
    ~Script() {
        end();
        std::filesystem::remove_all(data_);
    }
    Script(const Script&) = delete;
    Script& operator=(const Script&) = delete;

    /// Sends a line. A command's answer is returned, with the calls to the host that came before it.
    std::vector<std::string> say(const std::string& line) {
        std::fputs((line + "\n").c_str(), to_);
        std::fflush(to_);
        return line.starts_with(":") ? answer() : std::vector<std::string>();
    }
    /// The last line of a command's answer.
    std::string last(const std::string& line) {
        const auto lines = say(line);
        return lines.empty() ? "" : lines.back();
    }
    void frames(int count) { say(":frames " + std::to_string(count)); }
    void seconds(double count) { frames(static_cast<int>(count * 60 + 0.5)); }

    /// All calls to the host so far.
    const std::vector<std::string>& host_calls() const { return host_calls_; }

    /// The line of ":tree" for an object, or an empty one.
    std::string object(const std::string& path) {
        for (const std::string& line : say(":tree"))
            if (line.starts_with(":" + path + "\t")) return line;
        return {};
    }

    /// Standard error so far.
    std::string log() const {
        std::ostringstream text;
        text << std::ifstream(data_ / "log").rdbuf();
        return text.str();
    }

    const std::filesystem::path& data() const { return data_; }

    /// Ends the input and gives the exit code; -1 when the program was killed.
    int end() {
        if (child_ == 0) return code_;
        std::fclose(to_);
        for (char rest[4096]; std::fgets(rest, sizeof rest, from_);) {
        }
        std::fclose(from_);
        int status = 0;
        waitpid(child_, &status, 0);
        child_ = 0;
        return code_ = WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }

  private:
    void start(const std::vector<std::string>& arguments) {
        std::array<int, 2> in{}, out{};
        if (pipe2(in.data(), O_CLOEXEC) != 0 || pipe2(out.data(), O_CLOEXEC) != 0)
            throw std::runtime_error("no pipe");
        child_ = fork();
        if (child_ == 0) {
            dup2(in[0], STDIN_FILENO);
            dup2(out[1], STDOUT_FILENO);
            dup2(open((data_ / "log").c_str(), O_CREAT | O_WRONLY, 0600), STDERR_FILENO);
            // What the graphics driver leaves behind is no fault of the program.
            setenv("ASAN_OPTIONS", "detect_leaks=0", 1);
            std::vector<char*> words;
            for (const std::string& argument : arguments)
                words.push_back(const_cast<char*>(argument.c_str()));
            words.push_back(nullptr);
            execvp(words[0], words.data());
            _exit(127);
        }
        close(in[0]);
        close(out[1]);
        to_ = fdopen(in[1], "w");
        from_ = fdopen(out[0], "r");
    }

    std::vector<std::string> answer() {
        std::vector<std::string> lines;
        char* text = nullptr;
        std::size_t room = 0;
        while (getline(&text, &room, from_) > 0) {
            std::string line(text);
            if (line.ends_with("\n")) line.pop_back();
            lines.push_back(line);
            if (!line.starts_with(":")) host_calls_.push_back(line);
            if (line == ":ok" || line.starts_with(":error")) break;
        }
        std::free(text);
        return lines;
    }

    std::filesystem::path data_;
    std::vector<std::string> host_calls_;
    pid_t child_ = 0;
    std::FILE* to_ = nullptr;
    std::FILE* from_ = nullptr;
    int code_ = -1;
};

}  // namespace vt
