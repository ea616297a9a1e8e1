#pragma once

#include "interface/core/CachedGridLayoutSettings.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

class Texture2D;

/// What the hearts and the mana stars have in common: a grid of cells with a title and a value that fade.
class ResourceMeter {
public:
    /// Seconds since the value changed or the grid was tapped.
    float TimeSinceChange = 100;
    int LastValue = -1;

protected:
    void DrawTexts(const String_Layout& titleLayout, const String_Layout& valueLayout, std::string_view title,
                   int value, int maximum);
    /// A tap brings the texts back.
    void CellOver();
    /// The grid must have been shifted for the return-to-touch button already.
    Rectangle MeasureRegion(const ItemGrid_Layout& grid, float scale, int cells, const Texture2D* cellTexture);

private:
    int lastCount = 0;
    CachedGridLayoutSettings LayoutCache;
    Vector2 lastAnchorPoint;
    Rectangle _region;
};

} // namespace sod
