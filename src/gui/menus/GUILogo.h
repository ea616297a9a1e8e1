#pragma once

namespace sod {

class GUILogo {
public:
    void Draw();
};

} // namespace sod
