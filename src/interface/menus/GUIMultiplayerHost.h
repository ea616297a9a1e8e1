#pragma once

namespace sod {

class GUIMultiplayerHost {
public:
    void Draw();
};

} // namespace sod
