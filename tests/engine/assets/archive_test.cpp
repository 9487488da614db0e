/*
 * Checks reading and listing through Archive against real files in a new folder. The fixture
 * writes the files before each test, which then opens the folder, looks assets up by path and
 * kind, and tries several archives on the same folder.
 */
#include "engine/assets/archive.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "tests/new_folder.h"

namespace vt {
namespace {

using testing::ElementsAre;

class ArchiveTest : public testing::Test {
  protected:
    ArchiveTest() {
        write("Config/b.json", "{}");
        write("Config/a.yaml", "a: 1");
        write("Config/a.png", "picture");
        // Lands beside the assets folder but within the new one. The file exists, so failing to
        // read it proves that the archive doesn't leave its folder.
        write("../secret.txt", "secret");
    }
    void write(const std::string& name, const std::string& text) {
        const auto path = folder_ / name;
        std::filesystem::create_directories(path.parent_path());
        // The temporary stream closes at the end of the statement, so the text is written out
        // before an archive opens.
        std::ofstream(path) << text;
    }
    NewFolder around_;
    // Built from around_, which must stay declared above it.
    const std::filesystem::path folder_ = around_.path / "assets";
};

TEST_F(ArchiveTest, FindsAssetsByPathWithoutExtensionAndKind) {
    const auto archive = Archive::open(folder_);
    ASSERT_TRUE(archive);
    EXPECT_EQ(archive->read("Config/a", AssetKind::text), "a: 1");
    EXPECT_EQ(archive->read("Config/a", AssetKind::picture), "picture");
    // Only b.json exists, so the path matches but the kind doesn't.
    EXPECT_EQ(archive->read("Config/b", AssetKind::picture), std::nullopt);
    EXPECT_EQ(archive->read("../secret", AssetKind::text), std::nullopt);
    // The list is in order although b was written first, and a appears once because its picture is
    // of another kind.
    EXPECT_THAT(archive->list(AssetKind::text, "Config"), ElementsAre("Config/a", "Config/b"));
}

TEST_F(ArchiveTest, TheSameFolderCanBeOpenTwiceAndOpenedAgain) {
    auto first = Archive::open(folder_);
    auto second = Archive::open(folder_);
    // Closing the first archive must not disturb the second.
    first.reset();
    EXPECT_EQ(second->read("Config/b", AssetKind::text), "{}");
    second.reset();
    EXPECT_TRUE(Archive::open(folder_)->read("Config/b", AssetKind::text));
    EXPECT_FALSE(Archive::open(folder_ / "missing"));
}

}  // namespace
}  // namespace vt
