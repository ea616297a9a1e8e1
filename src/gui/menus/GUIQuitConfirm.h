#pragma once

namespace sod {

class GUIQuitConfirm {
public:
    void Draw();
};

} // namespace sod
