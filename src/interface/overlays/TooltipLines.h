#pragma once

// An item's tooltip, as lines of text and on the screen.

namespace sod {

class Item;

struct TooltipLine {
    enum class Kind { Plain, GoodPrefix, BadPrefix, SetBonus, Research, YoyoLogo, Materials };

    /// The logo and the grid of materials stand in a line of one space.
    std::string text;
    Kind kind = Kind::Plain;
};

namespace Main {

/// The name comes first. `oldKB` is the item's knockback without the wielder's bonuses, to compare its prefix by.
List<TooltipLine> MouseText_DrawItemTooltip_GetLinesInfo(const Item& item, float oldKB);

/// Draws the tooltip of `HoverItem` beside the cursor, with its price in a shop.
void MouseText_DrawItemTooltip(std::uint8_t diff);

} // namespace Main
} // namespace sod
