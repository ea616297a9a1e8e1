/*
 * Declares a drawable settings view whose public Show flag starts off.
 */
#pragma once

namespace sod {

class GUILowMemorySetttings {
public:
    void Draw();
    bool Show = false;
};

} // namespace sod
