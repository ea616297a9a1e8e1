/*
 * Draws the magnifier, and has a switch for it that starts on.
 */
#pragma once

namespace sod {

class GUIMagnify {
public:
    void Draw();
    bool EnableMagnify = true;
};

} // namespace sod
