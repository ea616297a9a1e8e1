#pragma once

namespace sod {

class GUIWorldNameMenu {
public:
    void Draw();
};

} // namespace sod
