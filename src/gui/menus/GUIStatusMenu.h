#pragma once

namespace sod {

class GUIStatusMenu {
public:
    void Draw();
};

} // namespace sod
