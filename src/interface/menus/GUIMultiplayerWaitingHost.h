#pragma once

namespace sod {

class GUIMultiplayerWaitingHost {
public:
    void Draw();
};

} // namespace sod
