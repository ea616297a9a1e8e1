#pragma once

namespace sod {

class GUIWorldGenerateMenu {
public:
    void Draw();
};

} // namespace sod
