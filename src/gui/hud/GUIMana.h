/*
 * Draws the mana display and reports the rectangle it takes up.
 */
#pragma once

namespace sod {

class GUIMana {
public:
    Rectangle GetManaRegion();
    void Draw();
};

} // namespace sod
