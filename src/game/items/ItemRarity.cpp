/*
 * Maps rarity numbers to colours through one table with two different fallbacks. Levels missing
 * from the table, such as White0, take the fallback unless GetNameColor treats them itself.
 */
#include "game/items/ItemRarity.h"

#include "game/state/Colors.h"
#include "game/state/Pulses.h"

namespace sod::ItemRarity {
namespace {

constexpr std::pair<int, Color> _rarities[] = {
    {ItemRarityColor::AmberMinus11, Colors::RarityAmber}, {ItemRarityColor::TrashMinus1, Colors::RarityTrash},
    {ItemRarityColor::Blue1, Colors::RarityBlue},         {ItemRarityColor::Green2, Colors::RarityGreen},
    {ItemRarityColor::Orange3, Colors::RarityOrange},     {ItemRarityColor::LightRed4, Colors::RarityRed},
    {ItemRarityColor::Pink5, Colors::RarityPink},         {ItemRarityColor::LightPurple6, Colors::RarityPurple},
    {ItemRarityColor::Lime7, Colors::RarityLime},         {ItemRarityColor::Yellow8, Colors::RarityYellow},
    {ItemRarityColor::Cyan9, Colors::RarityCyan},
};

Color Find(int rarity, Color otherwise) {
    const auto entry = std::ranges::find(_rarities, rarity, &std::pair<int, Color>::first);
    return entry != std::end(_rarities) ? entry->second : otherwise;
}

} // namespace

Color GetColor(int rarity) {
    const int level = Main::mouseTextColor;
    // The fallback uses the current text brightness for all four channels, alpha included: a level
    // of 200 gives {200, 200, 200, 200}.
    return Find(rarity, {level, level, level, level});
}

Color GetNameColor(int rarity) {
    if (rarity == ItemRarityColor::Master) {
        // Green follows masterColor, so 0.5 gives 100.
        return {255, ToInt(200 * Main::masterColor), 0};
    }
    // Covers every rarity from 11 upwards, not just 11.
    if (rarity >= ItemRarityColor::Purple11) {
        return {180, 40, 255};
    }
    return rarity == ItemRarityColor::StrongRed10 ? Color(255, 40, 100) : Find(rarity, Color::White);
}

} // namespace sod::ItemRarity
