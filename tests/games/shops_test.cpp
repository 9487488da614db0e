// Looks at all games together.
#include <gtest/gtest.h>

#include <set>

#include "games/common/shop.h"

namespace vt {
namespace {

TEST(Shops, NoNameInTheCommonStoreIsUsedTwice) {
    std::set<std::string> names;
    // insert() reports false for a name that is already there.
    const auto is_new = [&](const std::string& name) { return names.insert(name).second; };
    for (const Shop* shop : Shop::all())
        for (const Good& good : shop->table().goods)
            EXPECT_TRUE(is_new(good.name)) << good.name << " would be owned in two games at once";
    // Runs after all goods are in, so a clash with a later shop's good is found too. The keys
    // aren't added, so shops may share one.
    for (const Shop* shop : Shop::all())
        for (const std::string& key : {shop->table().coins, shop->table().chosen})
            EXPECT_FALSE(names.count(key)) << key << " is a good, too";
    EXPECT_FALSE(names.empty());
}

}  // namespace
}  // namespace vt
