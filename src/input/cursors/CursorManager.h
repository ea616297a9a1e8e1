#pragma once

namespace sod {

/// One local user's fingers and pointer.
class CursorManager {
public:
    static inline CursorManager* Instance = nullptr;

    /// Once a frame: refreshes the cursors and offers them to the input layers.
    void UpdateCursors();
    int GetNumCursors() const;
    /// Fingers on the screen, without any that the mouse stands in for.
    int GetRealTouchCount() const;

    /// Whether a finger is standing in for the mouse; the rest is that mouse.
    bool EmuMouseModeActive() const;
    bool GetEMUMouseButton(int button) const;
    bool GetEMUMouseButtonDown(int button) const;
    bool GetEMUMouseButtonUp(int button) const;

    Vector2 EmuMousePosition;
};

} // namespace sod
