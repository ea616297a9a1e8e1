#pragma once

namespace sod {

class GUIMultiplayerJoin {
public:
    void Draw();
};

} // namespace sod
