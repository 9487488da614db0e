#pragma once

#include <string>
#include <vector>

namespace vt {

/// Something to buy once. Its name is its key in the one store of all games, so no two games may sell goods
/// of the same name.
struct Good {
    std::string name;
    int price = 0;  // 0: owned from the start
};

/// What a game sells for coins, and what the player has of it, under the game's own keys. It stands once, at
/// file level; shop and run read the same table:
///
///     const Shop planes{{.coins = "coin", .chosen = "planeNum", .goods = {{"plane0"}, {"plane1", 100}}}};
///     if (planes.buy(1)) planes.choose(1);
///
/// Nothing is held in memory: whoever writes the balance or a good by its key agrees with it. The store
/// writes a frame's changes together, so a killed process has paid and owns, or neither.
class Shop {
  public:
    struct Table {
        std::string coins;   // the key of the balance
        std::string chosen;  // the key of the chosen good's number
        std::vector<Good> goods;
        int first_coins = 0;  // the balance of who never had one
    };

    explicit Shop(Table table);
    virtual ~Shop();
    Shop(const Shop&) = delete;
    Shop& operator=(const Shop&) = delete;

    int coins() const;
    /// Stored at once: coins that were picked up are safe whatever happens next.
    void earn(int coins) const;

    int count() const { return static_cast<int>(table_.goods.size()); }
    int price(int good) const { return at(good).price; }
    bool is_free(int good) const { return price(good) == 0; }
    bool owns(int good) const { return is_free(good) || marked(good); }
    bool can_pay(int good) const { return coins() >= price(good); }
    /// Pays and marks it as owned. True when it is owned afterwards; with too few coins nothing changes.
    bool buy(int good) const;

    /// The nearest one that there is, whatever the store says.
    int chosen() const;
    void choose(int good) const;

    const Table& table() const { return table_; }
    /// Those of all games.
    static const std::vector<const Shop*>& all();

  protected:
    /// How it is kept what is owned: a 1 under the good's name, unless a game keeps a list.
    virtual bool marked(int good) const;
    virtual void mark(int good) const;

    const Good& at(int good) const { return table_.goods.at(static_cast<std::size_t>(good)); }

  private:
    const Table table_;
};

}  // namespace vt
