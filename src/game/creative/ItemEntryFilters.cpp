/*
 * Builds the filterer for lists of items from a table that pairs each predicate of ItemFilters
 * with a text key and a picture. The search is handed over apart from these, as a filter whose
 * predicate is replaced whenever the term changes.
 */
#include "game/creative/ItemEntryFilters.h"

#include "game/creative/ItemFilters.h"
#include "game/entities/Item.h"

namespace sod {
namespace {

// SetSearch has to come before FitsFilter, because calling an empty `std::function` throws.
class ItemSearch final : public ItemEntryFilter {
public:
    void SetSearch(const std::string& text) {
        // The text is captured by copy, since the predicate outlives the caller's string.
        _admits = [text](const Item& item) { return ItemFilters::BySearch(item, text); };
    }
};

} // namespace

ItemFilterer MakeItemFilterer() {
    // The filters are added in this order. The frame is independent of it, and tools and materials
    // share frame 6.
    const struct {
        bool (*admits)(const Item&);
        const char* nameKey;
        int iconFrame;
    } kinds[] = {
        {ItemFilters::Weapon, "CreativePowers.TabWeapons", 0},
        {ItemFilters::Armor, "CreativePowers.TabArmor", 2},
        {ItemFilters::Vanity, "CreativePowers.TabVanity", 8},
        {ItemFilters::BuildingBlock, "CreativePowers.TabBlocks", 4},
        {ItemFilters::Furniture, "CreativePowers.TabFurniture", 7},
        {ItemFilters::Accessories, "CreativePowers.TabAccessories", 1},
        {ItemFilters::MiscAccessories, "CreativePowers.TabAccessoriesMisc", 9},
        {ItemFilters::Consumables, "CreativePowers.TabConsumables", 3},
        {ItemFilters::Tools, "CreativePowers.TabTools", 6},
        {ItemFilters::Materials, "CreativePowers.TabMaterials", 6},
        {ItemFilters::MiscFallback, "CreativePowers.TabMisc", 5},
    };
    ItemFilterer filterer;
    for (const auto& [admits, nameKey, iconFrame] : kinds) {
        filterer.AvailableFilters.Add(std::make_shared<ItemEntryFilter>(admits, nameKey, iconFrame));
    }
    filterer.SetSearchFilterObject(std::make_shared<ItemSearch>());
    return filterer;
}

} // namespace sod
