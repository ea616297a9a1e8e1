/*
 * Declares the mana meter, which shares its ResourceMeter base with the hearts and shows mana as a
 * grid of stars with a title and a value.
 */
#pragma once

#include "interface/hud/ResourceMeter.h"

namespace sod {

class GUIMana : public ResourceMeter {
public:
    /// The mana that one star stands for.
    static constexpr int starMana = 20;

    void Draw();
    Rectangle GetManaRegion();
    static ItemGrid_Layout& ManaGrid();
    static const String_Layout& ManaTitle();
    static const String_Layout& ManaValue();

    int starCount = 0;

private:
    void StarDraw(const ItemGrid_Layout& grid, int index, Vector2 position, float scale) const;
};

} // namespace sod
