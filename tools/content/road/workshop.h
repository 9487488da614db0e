#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "tools/content/road/table.h"

namespace content {

/// Makes the files of a folder: all at once on all cores, and only those whose recipe changed since the last
/// time. What is no longer ordered is removed.
class Workshop {
  public:
    explicit Workshop(std::filesystem::path folder) : folder_(std::move(folder)) {}

    /// Orders the file at a path below the folder. `recipe` names all that its content depends on (a changed
    /// program makes everything again by itself); `make` returns the bytes and may run on any thread. What it
    /// throws is reported with the place that asked for the file. Two orders for one path are a mistake.
    void order(const Place& place, const std::string& path, const std::string& recipe,
               std::function<std::string()> make);

    /// Makes what is due and prints every mistake to standard error. True when there was none.
    bool finish();

  private:
    struct Order {
        Place place;
        std::string mark;
        std::function<std::string()> make;
    };

    using Orders = std::map<std::string, Order>;       // by path
    using Marks = std::map<std::string, std::string>;  // what the files were made from, by path

    /// Makes the orders' files and adds their marks. Returns the mistakes in the order of the sources.
    std::vector<Mistake> make(const std::vector<Orders::const_iterator>& due, Marks& marks) const;
    Marks read_marks() const;
    void write_marks(const Marks& marks) const;

    std::filesystem::path folder_;
    Orders orders_;
};

/// Runs a tool's main part: prints what it throws to standard error and returns the program's exit code.
int run_tool(const std::function<bool()>& tool);

}  // namespace content
