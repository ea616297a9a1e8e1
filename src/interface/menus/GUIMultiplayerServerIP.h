#pragma once

namespace sod {

class GUIMultiplayerServerIP {
public:
    void Draw();
};

} // namespace sod
