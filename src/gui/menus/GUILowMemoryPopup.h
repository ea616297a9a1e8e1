/*
 * Declares a popup with a public Show flag that starts off.
 */
#pragma once

namespace sod {

class GUILowMemoryPopup {
public:
    void Draw();
    bool Show = false;
};

} // namespace sod
