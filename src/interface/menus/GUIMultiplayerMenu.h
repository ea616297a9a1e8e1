#pragma once

namespace sod {

class GUIMultiplayerMenu {
public:
    void Draw();
};

} // namespace sod
