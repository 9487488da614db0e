/*
 * Brings a folder in line with what was ordered for it. The method order only notes a path with
 * its mark, a hash of the running program and the recipe. Then finish compares these marks with
 * those saved by the last run, removes files whose path is no longer ordered, makes the due ones
 * in parallel and saves the marks anew. So the orders must be complete before finish is called. A
 * file that fails gets no mark and is due again next time.
 */
#include "tools/content/road/workshop.h"

#include <algorithm>
#include <atomic>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <mutex>
#include <optional>
#include <thread>
#include <vector>

namespace content {
namespace {

constexpr const char* marks_file = ".made";

/// 64-bit FNV-1a, in hexadecimal digits.
std::string mark_of(const std::string& text) {
    std::uint64_t hash = 0xcbf29ce484222325;
    // A char may be signed; without the cast a byte above 127 would flip the upper bits of the
    // hash as well.
    for (const char c : text) hash = (hash ^ static_cast<std::uint8_t>(c)) * 0x100000001b3;
    char digits[17];
    std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(hash));
    return digits;
}

/// Tells builds of the running program apart.
const std::string& program_mark() {
    // On Linux this path leads to the running executable. It is read once, at the first call.
    static const std::string mark = mark_of(read_file("/proc/self/exe"));
    return mark;
}

/// Writes aside and renames, so that readers never see half a file. Equal content keeps the file and its
/// time.
void write_file(const std::filesystem::path& path, const std::string& bytes) {
    // Comparing the sizes first saves reading a file that must differ anyway.
    if (std::filesystem::exists(path) && std::filesystem::file_size(path) == bytes.size() &&
        read_file(path) == bytes)
        return;
    std::filesystem::create_directories(path.parent_path());
    const std::filesystem::path aside = path.string() + ".new";
    std::ofstream stream(aside, std::ios::binary);
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    stream.close();
    // Closing flushes, so this one test covers opening, writing and flushing. It comes before the
    // renaming, so that a failure leaves the old file in place.
    if (!stream) throw std::runtime_error("can't write " + path.string());
    std::filesystem::rename(aside, path);
}

/// Calls `work` with 0 to count - 1, on all cores.
void for_each_in_parallel(std::size_t count, const std::function<void(std::size_t)>& work) {
    std::atomic<std::size_t> next = 0;
    const auto run = [&] {
        // Taking the next number is atomic, so no two threads get the same one, and a slow piece
        // holds up just its own thread. An exception must not leave work: in a thread it would end
        // the program.
        for (std::size_t i = next++; i < count; i = next++) work(i);
    };
    // Declared after next and run, which its threads use: it is destroyed first, and a jthread
    // joins when destroyed.
    std::vector<std::jthread> threads;
    const std::size_t cores = std::max(1U, std::thread::hardware_concurrency());
    // Counts from 1 because the calling thread takes its share too; for one piece of work no
    // thread is started.
    for (std::size_t i = 1; i < std::min(cores, count); ++i) threads.emplace_back(run);
    run();
}

}  // namespace

void Workshop::order(const Place& place, const std::string& path, const std::string& recipe,
                     std::function<std::string()> make) {
    const std::filesystem::path below(path);
    // Only the normal spelling is taken, so a/../b can't slip past the test for double orders as
    // another name for b. A path like ../b is normal and needs the test of its first part.
    if (below.is_absolute() || below != below.lexically_normal() || *below.begin() == "..")
        throw Mistake(place, "\"" + path + "\" is no path below a folder");
    // When the path is known, try_emplace changes nothing, so the message below can name the place
    // of the first order.
    const auto [order, added] =
        orders_.try_emplace(path, Order{place, mark_of(program_mark() + recipe), std::move(make)});
    if (!added) throw Mistake(place, path + " is already made at " + order->second.place.text());
}

bool Workshop::finish() {
    const Marks old_marks = read_marks();
    Marks marks;
    std::vector<Orders::const_iterator> due;
    for (auto order = orders_.cbegin(); order != orders_.cend(); ++order) {
        const auto old = old_marks.find(order->first);
        const bool made = old != old_marks.end() && old->second == order->second.mark;
        // The mark alone isn't enough, as the file may have been deleted since.
        if (made && std::filesystem::exists(folder_ / order->first))
            marks.insert(*old);
        else
            due.push_back(order);
    }
    // Looks only at paths with an old mark, so files that came into the folder by other means
    // stay.
    for (const auto& [path, mark] : old_marks)
        if (!orders_.contains(path)) std::filesystem::remove(folder_ / path);
    // After a mere removal nothing is due, but the marks differ and still have to be written.
    if (marks == old_marks && due.empty()) return true;

    write_marks(marks);  // If this run is broken off, what it has changed is made again.
    const std::vector<Mistake> mistakes = make(due, marks);
    write_marks(marks);
    for (const Mistake& mistake : mistakes) std::fprintf(stderr, "%s\n", mistake.what());
    return mistakes.empty();
}

std::vector<Mistake> Workshop::make(const std::vector<Orders::const_iterator>& due, Marks& marks) const {
    std::mutex lock;
    std::vector<Mistake> mistakes;
    for_each_in_parallel(due.size(), [&](std::size_t i) {
        const auto& [path, order] = *due[i];
        std::optional<Mistake> mistake;
        try {
            write_file(folder_ / path, order.make());
        } catch (const Mistake& error) {
            mistake = error;
        } catch (const std::exception& error) {
            mistake.emplace(order.place, error.what());
        }
        // Taken after the file is made: the lock guards the shared list and map, while the slow
        // work runs side by side.
        const std::lock_guard guard(lock);
        if (mistake)
            mistakes.push_back(*mistake);
        else
            marks[path] = order.mark;
    });
    // The threads finish in a changing order; sorting makes the report the same each time.
    std::sort(mistakes.begin(), mistakes.end(),
              [](const Mistake& a, const Mistake& b) { return a.place() < b.place(); });
    return mistakes;
}

Workshop::Marks Workshop::read_marks() const {
    Marks marks;
    std::ifstream stream(folder_ / marks_file);
    // A row is the mark, one blank and the path. The blank is taken by get and the rest by
    // getline, so a path may hold blanks itself. Without a marks file the map stays empty and
    // everything is due.
    std::string mark, path;
    while (stream >> mark && stream.get() && std::getline(stream, path)) marks[path] = mark;
    return marks;
}

void Workshop::write_marks(const Marks& marks) const {
    std::string text;
    for (const auto& [path, mark] : marks) text += mark + " " + path + "\n";
    write_file(folder_ / marks_file, text);
}

int run_tool(const std::function<bool()>& tool) {
    try {
        return tool() ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

}  // namespace content
