/*
 * Builds a map from item id to the number of copies that research needs, out of a tab-separated
 * table, and answers lookups from it. Initialize empties the map before Read fills it; Read alone
 * adds to what is there, and a later line replaces an earlier one for the same item. A lookup
 * first swaps the item for the one it is researched as.
 */
#include "game/creative/CreativeItemSacrificesCatalog.h"

#include "base/utils/Strings.h"
#include "content/ids/IdNames.h"
#include "engine/Resources.h"
#include "game/items/samples/ItemNames.h"

namespace sod {
namespace {

/// The amounts by the table's letters, from "a" on. With 0 the item is not researched.
constexpr Array kAmounts{50, 25, 5, 1, 0, 2, 3, 10, 15, 30, 99, 100, 200, 20, 400};

// An empty code counts as "a", which is 50. Otherwise the single letter is an index: "d" is index
// 3 and gives 1, "o" is the last and gives 400. Longer codes and other characters throw.
int ReadAmount(std::string_view item, const std::string& code) {
    if (code.empty()) {
        return kAmounts[0];
    }
    const int letter = code[0] - 'a';
    if (code.size() != 1 || !kAmounts.IndexInRange(letter)) {
        throw InvalidOperationException(
            fmt::format("There is no category for this item: {}, category: {}", item, code));
    }
    return kAmounts[letter];
}

} // namespace

CreativeItemSacrificesCatalog& CreativeItemSacrificesCatalog::Instance() {
    static CreativeItemSacrificesCatalog only;
    return only;
}

void CreativeItemSacrificesCatalog::Initialize() {
    _sacrificeCountNeededByItemId.clear();
    Read(engine::Resources::LoadText("Content/Sacrifices").value_or(""));
}

void CreativeItemSacrificesCatalog::Read(std::string_view table) {
    for (const std::string& line : Utils::Split(Utils::ReplaceAll(table, "\r", "\n"), '\n')) {
        const List<std::string> fields = Utils::Split(line, '\t');
        if (line.starts_with("//") || fields.Count() < 3) {
            continue;
        }
        int itemId = 0;
        if (!ItemID::Search().TryGetId(fields[0], itemId)) {
            continue;
        }
        // The code is lowered first, so "D" equals "d". An amount of 0, from "e", leaves the map
        // untouched.
        if (const int amount = ReadAmount(fields[0], Utils::ToLowerAscii(fields[1])); amount > 0) {
            _sacrificeCountNeededByItemId[itemId] = amount;
        }
    }
}

bool CreativeItemSacrificesCatalog::TryGetSacrificeCountCapToUnlockInfiniteItems(int itemId, int& amountNeeded) const {
    const auto entry = _sacrificeCountNeededByItemId.find(GetResearchedItem(itemId));
    const bool found = entry != _sacrificeCountNeededByItemId.end();
    amountNeeded = found ? entry->second : 0;
    return found;
}

int GetResearchedItem(int itemId) {
    const auto& overrides = ContentSamples::CreativeResearchItemPersistentIdOverride;
    const auto entry = overrides.find(itemId);
    return entry != overrides.end() ? entry->second : itemId;
}

} // namespace sod
