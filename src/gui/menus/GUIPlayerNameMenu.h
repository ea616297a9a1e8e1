#pragma once

namespace sod {

class GUIPlayerNameMenu {
public:
    void Draw();
};

} // namespace sod
