/*
 * Keeps a balance for each configured currency, saves and restores it, and shows it in labels.
 * LoadSaveData fills currencyAmounts, which the other methods read. Spending and giving first pass
 * CheckCurrencyExists and then meet in change, which updates the balance, then the label, then
 * tells the listeners of OnCurrencyChanged.
 */
#include "games/level_packs/framework/currencies.h"

#include <algorithm>

#include "games/level_packs/framework/level_text.h"

namespace vt::level_packs {

void ShuntboxCurrencyManager::on_created() {
    InitSave();
    for (const CurrencyInfo& info : currencyInfos) UpdateCurrencyText(info.id, currencyAmounts[info.id]);
}

Json ShuntboxCurrencyManager::Save() {
    Json amounts = Json::object();
    for (const CurrencyInfo& info : currencyInfos) amounts[info.id] = currencyAmounts[info.id];
    return {{"amounts", amounts}};
}

void ShuntboxCurrencyManager::LoadSaveData(bool exists, const Json& saveData) {
    const Json amounts = exists ? saveData.value("amounts", Json()) : Json();
    // Clearing first drops amounts whose id is no longer in currencyInfos. As Save writes just the
    // listed ids, they are missing from the next save too.
    currencyAmounts.clear();
    for (const CurrencyInfo& info : currencyInfos)
        currencyAmounts[info.id] = saved(amounts, info.id.c_str(), info.startingAmount);
}

const ShuntboxCurrencyManager::CurrencyInfo* ShuntboxCurrencyManager::find(
    const std::string& currencyId) const {
    const auto found = std::find_if(currencyInfos.begin(), currencyInfos.end(),
                                    [&](const CurrencyInfo& info) { return info.id == currencyId; });
    return found == currencyInfos.end() ? nullptr : &*found;
}

// After a true result, currencyAmounts.at can't throw and find isn't null, which the callers rely
// on. An unknown id is logged, and they then return 0 or false or do nothing.
bool ShuntboxCurrencyManager::CheckCurrencyExists(const std::string& currencyId) const {
    if (find(currencyId) && currencyAmounts.contains(currencyId)) return true;
    log_error("[CurrencyManager] CheckCurrencyExists : The given currencyId \"" + currencyId +
              "\" does not exist");
    return false;
}

int ShuntboxCurrencyManager::GetAmount(const std::string& currencyId) const {
    return CheckCurrencyExists(currencyId) ? currencyAmounts.at(currencyId) : 0;
}

bool ShuntboxCurrencyManager::TrySpend(const std::string& currencyId, int amount) {
    // The whole balance may be spent: with 30, spending 30 leaves 0, while 31 returns false.
    if (!CheckCurrencyExists(currencyId) || currencyAmounts.at(currencyId) < amount) return false;
    change(currencyId, -amount, true);
    return true;
}

void ShuntboxCurrencyManager::Give(const std::string& currencyId, int amount) {
    if (CheckCurrencyExists(currencyId)) change(currencyId, amount, false);
}

// Blanks around the whole text are dropped, and the one separator gives exactly two fields.
// "coins;25" gives 25 coins, but in "coins ;25" the id keeps its blank and counts as another
// currency.
void ShuntboxCurrencyManager::Give(const std::string& data) {
    const auto fault = [&data](const char* what, const char* given) {
        log_error("[CurrencyManager] Give(string data) : " + std::string(what) + data + given);
    };
    constexpr const char* blanks = " \t\r\n\v\f";
    const auto first = data.find_first_not_of(blanks);
    const std::string trimmed =
        first == std::string::npos ? "" : data.substr(first, data.find_last_not_of(blanks) - first + 1);
    if (std::count(trimmed.begin(), trimmed.end(), ';') != 1)
        return fault("Data format incorrect: \"", "\", should be \"id;amount\"");
    LevelFields fields("", trimmed);
    const std::string currencyId = fields.text("id");
    int amount = 0;
    try {
        amount = fields.number("amount");
    } catch (const LevelTextError&) {
        // An empty amount, letters after the digits and a number too large for int end here,
        // before a balance has changed.
        return fault("Amount must be an integer, given data: \"", "\"");
    }
    if (CheckCurrencyExists(currencyId)) change(currencyId, amount, true);
}

void ShuntboxCurrencyManager::change(const std::string& currencyId, int amount, bool show) {
    currencyAmounts[currencyId] += amount;
    // TrySpend and the text form of Give pass show as true and refresh the label whatever
    // autoUpdateCurrencyText says. The -1 asks for the new balance.
    if (show || find(currencyId)->settings.autoUpdateCurrencyText) UpdateCurrencyText(currencyId, -1);
    OnCurrencyChanged(currencyId);
}

void ShuntboxCurrencyManager::UpdateCurrencyText(const std::string& currencyId, int specificAmount) {
    const CurrencyInfo* info = find(currencyId);
    if (!info || !info->settings.currencyText) return;
    const int shown = specificAmount >= 0 ? specificAmount : currencyAmounts[currencyId];
    info->settings.currencyText->set_text(std::to_string(shown));
}

}  // namespace vt::level_packs
