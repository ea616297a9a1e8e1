#pragma once

namespace sod {

class GUIControllerDisconnected {
public:
    void Draw();
};

} // namespace sod
