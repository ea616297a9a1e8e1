#pragma once

namespace sod {

class GUINetPlayStatusMenu {
public:
    void Draw();
};

} // namespace sod
