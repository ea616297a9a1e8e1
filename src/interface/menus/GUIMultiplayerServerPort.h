#pragma once

namespace sod {

class GUIMultiplayerServerPort {
public:
    void Draw();
};

} // namespace sod
