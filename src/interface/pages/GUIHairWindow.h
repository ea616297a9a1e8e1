#pragma once

namespace sod {

class GUIHairWindow {
public:
    bool DrawSliders = false;

    void Draw();
};

} // namespace sod
