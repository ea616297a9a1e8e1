#pragma once

namespace sod {

class GUIResetSettings {
public:
    void Draw();
};

} // namespace sod
