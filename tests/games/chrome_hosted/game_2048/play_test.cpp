// Plays 2048 through the program's own input: without a thought, and well.
#include "games/chrome_hosted/game_2048/board.h"
#include "tests/app/script.h"

namespace vt::game_2048 {
namespace {

/// Keeps the large tiles along a snake from one corner, and looks ahead.
class Player {
  public:
    static Way choose(const Board& board) { return best(board, 2).first; }

  private:
    static constexpr int samples = 3;  // of where a new tile may come

    static double worth(const Board& board) {
        double worth = 0, weight = 1;
        for (int row = 0; row < cells.rows; ++row)
            for (int i = 0; i < cells.columns; ++i, weight *= 0.5)
                if (const auto& tile = board.at({row % 2 ? cells.columns - 1 - i : i, row}))
                    worth += weight * value_of(tile->level);
        return worth;
    }

    static std::pair<Way, double> best(const Board& board, int ahead) {
        std::pair<Way, double> best{Way::left, -1};
        for (const Way way : all_ways) {
            double sum = 0;
            for (int i = 0; i < samples && sum >= 0; ++i) {
                Board next = board;
                if (next.move(way).empty())
                    sum = -1;  // a full board, which this doesn't change
                else if (next.state() == Board::State::won)
                    return {way, 1e9};
                else if (next.state() == Board::State::playing)
                    sum += ahead == 0 ? worth(next) : std::max(0.0, Player::best(next, ahead - 1).second);
            }
            if (sum / samples > best.second) best = {way, sum / samples};
        }
        return best;
    }
};

class Game2048Play : public testing::Test {
  protected:
    void SetUp() override { start(); }

    void start() {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
        const Seen ground = *game_.find("SqureBG");
        middle_ = {ground.x, ground.y};
        side_ = ground.width / 4;
    }
    void swipe(Way way) {
        game_.press(160, 120);
        game_.frames(1);
        game_.move(160 + 50 * step(way).x, 120 + 50 * step(way).y);
        game_.frames(1);
        game_.release();
    }
    bool over() { return game_.shows("PanelResult"); }

    /// Looks once, and puts the tiles on the board that are still, or those that have just come.
    void read(Board& board, bool come) {
        won_ = over_ = false;
        for (const Seen& seen : game_.look()) {
            if (seen.name == "PanelResult") over_ = true;
            const bool on_board = seen.path.ends_with("SqureBG/" + seen.name);
            if (!on_board || !std::isdigit(seen.name[0])) continue;  // a cell
            const int level = std::stoi(seen.name);
            if (level == top_level) won_ = true;
            if ((seen.width < 1) == come)
                board.put({static_cast<int>((seen.x - middle_.first) / side_ + 2),
                           static_cast<int>((seen.y - middle_.second) / side_ + 2)},
                          level);
        }
    }
    /// What lies there after a swipe, while the tiles still slide.
    Board after(Board board, Way way) {
        const std::vector<Change> changes = board.move(way);
        Board next;
        for (std::size_t i = 0; i < cells.count(); ++i) {
            const Cell cell = cells.cell(i);
            const auto& tile = board.at(cell);
            const bool guessed =
                !changes.empty() && changes.back().kind == Change::Kind::added && changes.back().cell == cell;
            if (tile && !guessed) next.put(cell, tile->level);
        }
        read(next, true);
        return next;
    }

    Script game_{{"2048", "--size", "320x240"}};
    std::pair<double, double> middle_;
    double side_ = 0;                  // of a cell
    bool won_ = false, over_ = false;  // at the last look
};

TEST_F(Game2048Play, SwipesWithoutAThoughtLose) {
    for (int swipes = 0; swipes < 2000 && !(swipes % 20 == 0 && over()); ++swipes) {
        swipe(all_ways[swipes % 4]);
        game_.frames(1);
    }
    ASSERT_TRUE(over());
    ASSERT_EQ(game_.record().ScoresList.size(), 1u);
    EXPECT_GT(std::stoi(game_.record().ScoresList[0]), 0);
    EXPECT_EQ(game_.text("bureauScore"), game_.record().ScoresList[0]);
}

TEST_F(Game2048Play, AGoodPlayerReaches4096) {
    bool won = false;
    for (std::size_t runs = 1; runs <= 4 && !won; ++runs) {  // wins four of five
        if (runs > 1) {
            game_.click("continueGame");
            start();
        }
        Board board;
        read(board, false);
        while (!won_ && !over_) {
            const Way way = Player::choose(board);
            swipe(way);
            board = after(board, way);
            game_.frames(3);  // the new tile begins to grow
        }
        won = won_;
        game_.seconds(2);
        ASSERT_TRUE(over());
        ASSERT_EQ(game_.record().ScoresList.size(), runs);
    }
    ASSERT_TRUE(won);
    EXPECT_GT(std::stoi(game_.record().ScoresList.back()), 40000);
}

}  // namespace
}  // namespace vt::game_2048
