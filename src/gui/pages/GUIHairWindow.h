/*
 * Holds one flag for drawing sliders, which starts off.
 */
#pragma once

namespace sod {

class GUIHairWindow {
public:
    bool DrawSliders = false;
};

} // namespace sod
