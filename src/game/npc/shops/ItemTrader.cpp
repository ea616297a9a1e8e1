/*
 * Builds a table of one-way trades and looks up the one that a stack can pay for. The other
 * `AddOption` methods break their pattern down into calls of `AddOption_OneWay`, so the lookup
 * knows a single kind of entry and scans them in the order they were added.
 */
#include "game/npc/shops/ItemTrader.h"

#include "content/ids/ItemID.h"
#include "game/entities/Item.h"

namespace sod {
namespace {

// No item type is taken by two of these options, so their order does not affect which trade is
// found. A new option for a type already taken here would make the order matter.
ItemTrader MakeChlorophyteExtractinator() {
    using namespace ItemID;
    constexpr std::pair<int, int> kOres[] = {
        {CopperOre, TinOre},         {IronOre, LeadOre},           {SilverOre, TungstenOre},
        {GoldOre, PlatinumOre},      {DemoniteOre, CrimtaneOre},   {CobaltOre, PalladiumOre},
        {MythrilOre, OrichalcumOre}, {AdamantiteOre, TitaniumOre},
    };
    constexpr std::pair<int, int> kBars[] = {
        {CopperBar, TinBar},         {IronBar, LeadBar},           {SilverBar, TungstenBar},
        {GoldBar, PlatinumBar},      {DemoniteBar, CrimtaneBar},   {CobaltBar, PalladiumBar},
        {MythrilBar, OrichalcumBar}, {AdamantiteBar, TitaniumBar},
    };
    ItemTrader trader;
    for (const auto& [one, other] : kOres) {
        trader.AddOption_Interchangable(one, other);
    }
    // Blue gives green, green gives pink, and pink gives blue again.
    trader.AddOption_CyclicLoop({BlueBrick, GreenBrick, PinkBrick});
    for (const auto& [one, other] : kBars) {
        trader.AddOption_Interchangable(one, other);
    }
    trader.AddOption_Interchangable(ShadowScale, TissueSample);
    // Blocks are cured of whatever biome has taken hold of them.
    trader.AddOption_FromAny(StoneBlock, {EbonstoneBlock, CrimstoneBlock, PearlstoneBlock});
    trader.AddOption_FromAny(SandBlock, {EbonsandBlock, CrimsandBlock, PearlsandBlock});
    trader.AddOption_FromAny(IceBlock, {PurpleIceBlock, RedIceBlock, PinkIceBlock});
    trader.AddOption_FromAny(Sandstone, {CorruptSandstone, CrimsonSandstone, HallowSandstone});
    trader.AddOption_FromAny(HardenedSand, {CorruptHardenedSand, CrimsonHardenedSand, HallowHardenedSand});
    return trader;
}

} // namespace

ItemTrader& ItemTrader::ChlorophyteExtractinator() {
    // Built on the first call and shared by all later ones, so an option added through the
    // returned reference stays for every caller.
    static ItemTrader trader = MakeChlorophyteExtractinator();
    return trader;
}

void ItemTrader::AddOption_OneWay(int takingItemType, int takingItemStack, int givingItemType, int givingItemStack) {
    _options.Add({takingItemType, takingItemStack, givingItemType, givingItemStack});
}

void ItemTrader::AddOption_Interchangable(int itemType1, int itemType2) {
    AddOption_OneWay(itemType1, 1, itemType2, 1);
    AddOption_OneWay(itemType2, 1, itemType1, 1);
}

void ItemTrader::AddOption_CyclicLoop(std::initializer_list<int> typesInOrder) {
    const List<int> types(typesInOrder);
    for (int i = 0; i < types.Count(); i++) {
        // The remainder closes the loop: with three types, the last index 2 leads to (2 + 1) % 3 =
        // 0, the first type.
        AddOption_OneWay(types[i], 1, types[(i + 1) % types.Count()], 1);
    }
}

// Works in one direction only: nothing is added that takes the given item and returns one of the
// others.
void ItemTrader::AddOption_FromAny(int givingItemType, std::initializer_list<int> takingItemTypes) {
    for (const int takingItemType : takingItemTypes) {
        AddOption_OneWay(takingItemType, 1, givingItemType, 1);
    }
}

bool ItemTrader::TryGetTradeOption(const Item& item, TradeOption& option) const {
    // Type and stack size are tested together, so an option that asks for more than the stack has
    // is skipped and a later one for the same type can still match.
    const int found =
        _options.FindIndex([&item](const TradeOption& offered) { return offered.WillTradeFor(item.type, item.stack); });
    if (found < 0) {
        return false;
    }
    // The caller gets a copy, and `option` is left untouched when no trade is found.
    option = _options[found];
    return true;
}

} // namespace sod
