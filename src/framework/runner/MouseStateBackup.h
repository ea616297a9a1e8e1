#pragma once

namespace sod {

/// A saved copy of the game's mouse fields, which mean world pixels while the world draws and interface pixels while
/// the interface does. A release flag says that the button was up in the sample before.
struct MouseStateBackup {
    /// Copies the current user's fields here.
    void Capture();
    /// Copies them back. An inactive game never sees the left button held.
    void Restore() const;
    /// Takes a new sample from the device; the world mouse is left alone.
    void UpdateState();

    int _mouseX = 0;
    int _mouseY = 0;
    int _lastMouseX = 0;
    int _lastMouseY = 0;
    int _worldMouseX = 0;
    int _worldMouseY = 0;
    bool _mouseLeft = false;
    bool _mouseRight = false;
    bool _mouseLeftRelease = false;
    bool _mouseRightRelease = false;
};

} // namespace sod
