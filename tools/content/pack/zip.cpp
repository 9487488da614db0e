/*
 * Packs named texts into one uncompressed zip in memory, and takes such a zip apart again. zip()
 * goes through the entries once and builds two strings side by side: the file itself and the
 * directory, which is put at the end because it tells where each entry starts. unzip() reads the
 * entries' own headers from the front and leaves the directory alone.
 */
#include "tools/content/pack/zip.h"

#include <zlib.h>

#include <stdexcept>

namespace content {
namespace {

/// Appends numbers with the lowest byte first.
class Fields {
  public:
    explicit Fields(std::string& bytes) : bytes_(bytes) {}
    Fields& two(std::uint32_t value) { return append(value, 2); }
    Fields& four(std::uint32_t value) { return append(value, 4); }

  private:
    Fields& append(std::uint32_t value, int size) {
        for (int i = 0; i < size; ++i) bytes_ += static_cast<char>(value >> (8 * i));
        return *this;
    }

    std::string& bytes_;
};

/// What the entry's own header and its line in the directory have in common.
void describe(Fields fields, const std::string& name, const std::string& content, std::uint32_t checksum) {
    constexpr std::uint32_t first_of_january_1980 = 0x21;
    constexpr std::uint32_t names_in_utf8 = 0x800;
    const auto size = static_cast<std::uint32_t>(content.size());
    // Time and date are fixed: taken from a clock, they would give equal entries different bytes.
    fields.two(20).two(names_in_utf8).two(0).two(0).two(first_of_january_1980);
    // Stored content is as long packed as unpacked, so its size stands here twice.
    fields.four(checksum).four(size).four(size).two(static_cast<std::uint32_t>(name.size())).two(0);
}

std::size_t number_at(const std::string& bytes, std::size_t at, int size) {
    std::size_t value = 0;
    // From the last byte to the first, so 50 4b 03 04 becomes 0x04034b50. at() throws when the
    // file ends too early.
    for (int i = size - 1; i >= 0; --i)
        value = value << 8 | static_cast<std::uint8_t>(bytes.at(at + static_cast<std::size_t>(i)));
    return value;
}

}  // namespace

std::string zip(const std::map<std::string, std::string>& entries) {
    std::string file, directory;
    for (const auto& [name, content] : entries) {
        const auto checksum = static_cast<std::uint32_t>(
            crc32_z(0, reinterpret_cast<const Bytef*>(content.data()), content.size()));
        const auto start = static_cast<std::uint32_t>(file.size());
        describe(Fields(file).four(0x04034b50), name, content, checksum);
        file += name;
        file += content;
        describe(Fields(directory).four(0x02014b50).two(20), name, content, checksum);
        Fields(directory).two(0).two(0).two(0).four(0).four(start);
        directory += name;
        // Checked after each entry, so that the next start, and that of the directory, fit into
        // four bytes.
        if (file.size() > 0x7fffffff) throw std::runtime_error("a bundle may hold 2 GB at most");
    }
    const auto start = static_cast<std::uint32_t>(file.size());
    const auto count = static_cast<std::uint32_t>(entries.size());
    file += directory;
    Fields(file).four(0x06054b50).two(0).two(0).two(count).two(count);
    Fields(file).four(static_cast<std::uint32_t>(directory.size())).four(start).two(0);
    return file;
}

std::map<std::string, std::string> unzip(const std::string& file) {
    std::map<std::string, std::string> entries;
    constexpr std::size_t header = 30;
    // Ends at the first signature that isn't an entry's: that of the directory, or of the end
    // record when there are no entries.
    for (std::size_t at = 0; number_at(file, at, 4) == 0x04034b50;) {
        const std::size_t size = number_at(file, at + 18, 4), name = number_at(file, at + 26, 2);
        entries[file.substr(at + header, name)] = file.substr(at + header + name, size);
        at += header + name + size;
    }
    return entries;
}

}  // namespace content
