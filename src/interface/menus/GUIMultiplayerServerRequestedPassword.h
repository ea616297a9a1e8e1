#pragma once

namespace sod {

class GUIMultiplayerServerRequestedPassword {
public:
    void Draw();
};

} // namespace sod
