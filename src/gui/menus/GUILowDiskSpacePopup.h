/*
 * Declares a popup and a disk space check that takes a continuation.
 */
#pragma once

namespace sod {

class GUILowDiskSpacePopup {
public:
    void Draw();
    void CheckDiskSpace(std::function<void()> proceed);
    bool Show = false;
};

} // namespace sod
