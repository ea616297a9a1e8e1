#pragma once

namespace sod {

class GUIDeletePlayer {
public:
    void Draw();
};

} // namespace sod
