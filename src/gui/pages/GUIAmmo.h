/*
 * Declares the ammo page part, which draws itself and reports its region.
 */
#pragma once

namespace sod {

class GUIAmmo {
public:
    void Draw();
    Rectangle GetRegion();
};

} // namespace sod
