#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/scene/callbacks.h"
#include "engine/ui/label.h"
#include "games/level_packs/framework/saves.h"

namespace vt::level_packs {

/// The player's balances, and the labels that show them.
class ShuntboxCurrencyManager : public ShuntboxSaveableManager<ShuntboxCurrencyManager> {
  public:
    struct Settings {
        bool autoUpdateCurrencyText = true;
        Ref<Label> currencyText;
    };
    struct CurrencyInfo {
        std::string id;
        int startingAmount = 0;
        Settings settings;
    };

    std::vector<CurrencyInfo> currencyInfos;
    Callbacks<const std::string&> OnCurrencyChanged;

    int GetAmount(const std::string& currencyId) const;
    /// False, and nothing happens, where there is too little.
    bool TrySpend(const std::string& currencyId, int amount);
    void Give(const std::string& currencyId, int amount);
    /// "id;amount".
    void Give(const std::string& data);
    /// Shows that number in the currency's label; a negative one: the balance.
    void UpdateCurrencyText(const std::string& currencyId, int specificAmount);

    std::string SaveId() const override { return "currency_manager"; }
    Json Save() override;
    void LoadSaveData(bool exists, const Json& saveData) override;

    void on_created() override;

  private:
    const CurrencyInfo* find(const std::string& currencyId) const;
    bool CheckCurrencyExists(const std::string& currencyId) const;
    void change(const std::string& currencyId, int amount, bool show);

    std::map<std::string, int> currencyAmounts;
};

}  // namespace vt::level_packs
