#pragma once

namespace sod {

class GUIClothesWindow {
public:
    void Draw();
};

} // namespace sod
