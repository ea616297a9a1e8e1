#pragma once

namespace sod {

class GUIReforgePopup {
public:
    void Draw();
    bool PopupDisplayed = false;
    void ClosePopup();
};

} // namespace sod
