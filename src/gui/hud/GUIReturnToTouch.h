#pragma once

namespace sod {

class GUIReturnToTouch {
public:
    bool Visible() const;
    void Draw();

    bool displayPopup = false;
};

} // namespace sod
