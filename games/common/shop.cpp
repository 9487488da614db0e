/*
 * Keeps a game's coins and goods in Preferences and reads them anew on each call, so nothing here
 * can go stale. Buying checks ownership and balance first, then marks the good and books its price
 * as negative earnings. Shops list themselves on construction and leave the list on destruction.
 */
#include "games/common/shop.h"

#include <algorithm>

#include "engine/storage/preferences.h"
#include "games/common/capped_sum.h"

namespace vt {
namespace {

// A static inside the function exists by the first call, so shops at file level can register
// whatever order files are initialised in.
std::vector<const Shop*>& shops() {
    static std::vector<const Shop*> all;
    return all;
}

}  // namespace

Shop::Shop(Table table) : table_(std::move(table)) {
    shops().push_back(this);
}

Shop::~Shop() {
    std::erase(shops(), this);
}

const std::vector<const Shop*>& Shop::all() {
    return shops();
}

int Shop::coins() const {
    return Preferences::integer(table_.coins, table_.first_coins);
}

void Shop::earn(int coins) const {
    Preferences::set(table_.coins, capped_sum(this->coins(), coins));
}

bool Shop::buy(int good) const {
    if (owns(good)) return true;
    if (!can_pay(good)) return false;
    mark(good);
    earn(-price(good));
    return true;
}

int Shop::chosen() const {
    // Without goods the upper bound would be -1, below the lower one, which std::clamp forbids;
    // max makes it 0. With five goods a stored 7 gives 4.
    return std::clamp(Preferences::integer(table_.chosen), 0, std::max(count() - 1, 0));
}

void Shop::choose(int good) const {
    Preferences::set(table_.chosen, good);
}

bool Shop::marked(int good) const {
    return Preferences::integer(at(good).name) == 1;
}

void Shop::mark(int good) const {
    Preferences::set(at(good).name, 1);
}

}  // namespace vt
