#pragma once

namespace sod {

class GUIMainMenu {
public:
    void Draw();
};

} // namespace sod
