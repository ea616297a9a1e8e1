#pragma once

#include "interface/hud/ResourceMeter.h"

namespace sod {

class GUIHearts : public ResourceMeter {
public:
    /// The art of both life and mana.
    enum class ResourceSet { Default, New, HorizontalBars };

    void Draw();
    Rectangle GetHeartsRegion();
    ItemGrid_Layout& HeartsGrid() const;

    ResourceSet ActiveSet = ResourceSet::New;
    /// The life that one heart stands for.
    float heartLife = 20;
    int heartCount = 0;
    /// The golden hearts still to be drawn this frame.
    int fruitHearts = 0;

private:
    void CountHearts(int baseMaximum, int maximum);
    void HeartDraw(const ItemGrid_Layout& grid, int index, Vector2 position, float scale);
};

} // namespace sod
