#pragma once

namespace sod {

class GUIErrorScreen {
public:
    void Draw();
};

} // namespace sod
