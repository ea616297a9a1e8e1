#pragma once

namespace sod {

namespace ItemRarityColor {
enum : int {
    Master = -13,
    Expert = -12,
    AmberMinus11 = -11,
    Mint = -10,
    TrashMinus1 = -1,
    White0,
    Blue1,
    Green2,
    Orange3,
    LightRed4,
    Pink5,
    LightPurple6,
    Lime7,
    Yellow8,
    Cyan9,
    StrongRed10,
    Purple11
};
} // namespace ItemRarityColor

namespace ItemRarity {

/// The colour of an item's name in chat, where the two highest rarities have none.
Color GetColor(int rarity);

/// The colour of an item's name in tooltips and pickup texts. The expert rainbow is the caller's to apply.
Color GetNameColor(int rarity);

} // namespace ItemRarity
} // namespace sod
