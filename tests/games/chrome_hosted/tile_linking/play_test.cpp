// Plays tile linking through the program's own input, with the game's own eyes for what can be linked.
#include "engine/scene/random.h"
#include "games/chrome_hosted/tile_linking/board.h"
#include "tests/app/script.h"

namespace vt::tile_linking {
namespace {

using testing::ElementsAre;

// Keeps a copy of the game's board in board_, read from the screen, so that the tests can work out
// links with the same rules the game uses.
class LainLianKanPlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
        std::string tile;
        // Relies on a tile being listed before its picture: the tile's name is remembered until
        // the picture that belongs to it comes by.
        for (const Seen& part : game_.look()) {
            if (part.path.find("/Board/") == part.path.npos) continue;
            // Only direct children of the board are tiles; their name is the cell's index.
            if (part.path.ends_with("/Board/" + part.name)) tile = part.name;
            // The picture's number follows the seven letters of its name; a part without a number
            // is passed over.
            if (part.name.starts_with("Picture") && part.name.size() > 7)
                board_.put(board_.cells().cell(std::stoul(tile)), std::stoi(part.name.substr(7)));
        }
    }
    void tap(Cell cell) {
        game_.click("Board/" + std::to_string(board_.cells().index(cell)));
        game_.seconds(0.1);
    }

    Script game_{{"LainLianKan", "--size", "320x240", "--seed", "5"}};  // can be left stuck
    Board board_ = Board(6, 4, 1);
};

TEST_F(LainLianKanPlay, LinkingAllPairsWins) {
    // 6 by 4 tiles make 12 pairs.
    for (int pairs = 0; pairs < 12; ++pairs) {
        const std::vector<Cell> link = board_.find_link();
        ASSERT_EQ(link.size(), 2u);
        for (const Cell cell : link) {
            tap(cell);
            // The copy must follow the game, or find_link would offer the same pair again.
            board_.put(cell, empty);
        }
    }
    game_.seconds(3);
    EXPECT_TRUE(game_.shows("PanelResult"));
    // 100 to begin with and 10 for each of the 12 pairs.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("220"));
}

/// All pairs that can be linked.
std::vector<std::pair<Cell, Cell>> links_of(const Board& board) {
    std::vector<std::pair<Cell, Cell>> links;
    // Starting k after i gives each pair once. Empty cells must not count as linked, or the loop
    // in careless_links would never end.
    for (std::size_t i = 0; i < board.cells().count(); ++i)
        for (std::size_t k = i + 1; k < board.cells().count(); ++k)
            if (const Cell a = board.cells().cell(i), b = board.cells().cell(k); !board.link(a, b).empty())
                links.emplace_back(a, b);
    return links;
}

/// Links in an order after which tiles are left that can't be linked.
std::vector<std::pair<Cell, Cell>> careless_links(const Board& dealt) {
    for (int tries = 0; tries < 300; ++tries) {
        Board board = dealt;
        std::vector<std::pair<Cell, Cell>> order;
        // Looked up anew after each pair, since the gap it leaves can open further ways.
        for (auto links = links_of(board); !links.empty(); links = links_of(board)) {
            order.push_back(Random::pick(links));
            board.put(order.back().first, empty);
            board.put(order.back().second, empty);
        }
        // Fewer than 12 pairs means that tiles were left over.
        if (order.size() < 12) return order;
    }
    // No such order turned up; the caller has to check for this.
    return {};
}

TEST_F(LainLianKanPlay, EndsWhenNothingCanBeLinked) {
    const auto order = careless_links(board_);
    ASSERT_FALSE(order.empty());
    for (const auto& [a, b] : order) {
        tap(a);
        tap(b);
    }
    game_.seconds(4);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(std::to_string(100 + 10 * order.size())));
}

TEST_F(LainLianKanPlay, TenRefusedLinksLose) {
    // The corner tile is there for certain, as a fresh deal leaves no gaps; the loop looks for the
    // first tile with another picture.
    std::vector<Cell> different{{1, 1}};
    for (std::size_t i = 0; i < board_.cells().count() && different.size() < 2; ++i)
        if (const Cell cell = board_.cells().cell(i);
            board_.at(cell) != empty && board_.at(cell) != board_.at(different[0]))
            different.push_back(cell);
    ASSERT_EQ(different.size(), 2u);
    tap(different[0]);
    // A refused tile stays chosen, so going back and forth makes every tap a refusal: eleven taps,
    // ten refusals.
    for (int refused = 1; refused <= 10; ++refused) tap(different[refused % 2]);
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt::tile_linking
