#pragma once

namespace sod {

class GUICredits {
public:
    void Draw();
};

} // namespace sod
