#pragma once

namespace sod {

class GUIAccessoryInfo {
public:
    void Draw();
};

} // namespace sod
