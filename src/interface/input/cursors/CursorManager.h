#pragma once

#include "base/core/DateTime.h"
#include "engine/input/Input.h"
#include "interface/input/cursors/Cursor.h"

namespace sod {

class SpriteBatch;

/// One local user's fingers and pointer. The mouse can stand in for a finger, and a finger for the mouse.
class CursorManager {
public:
    /// The current user's.
    static inline CursorManager* Instance = nullptr;

    /// The new manager becomes `Instance`.
    static std::unique_ptr<CursorManager> Create();
    ~CursorManager();

    /// Once a frame: refreshes the cursors and offers them to the input layers.
    void UpdateCursors();

    int GetNumCursors() const { return _cursors.Count(); }
    /// Oldest first. A cursor lasts until the frame after its release.
    Cursor* GetCursor(int index) const { return _cursors[index].get(); }
    /// Fingers on the screen, without any that the mouse stands in for.
    int GetRealTouchCount() const;
    /// A finger, or in keyboard-and-mouse play a button or the wheel, is in use.
    bool IsCursorActive() const;

    /// Whether a finger is standing in for the mouse; the rest is that mouse.
    bool EmuMouseModeActive() const { return emuMouseModeActive && !updatingEMUMouseTouches; }
    bool GetEMUMouseButton(int button) const { return button == 0 && _emuMouseHeld; }
    bool GetEMUMouseButtonDown(int button) const { return button == 0 && _emuMouseHeld && !_emuMouseWasHeld; }
    bool GetEMUMouseButtonUp(int button) const { return button == 0 && !_emuMouseHeld && _emuMouseWasHeld; }

    // Between screen pixels and those in which cursors are told: as if the current user's view filled the screen. The
    // two only differ on a split screen.
    static Vector2 ToOwnView(Vector2 position);
    static Vector2 FromOwnView(Vector2 position);

    /// A debugging aid: marks where the touches of the last two seconds began.
    void DrawCursorOverlay(SpriteBatch& batch) const;

    /// Keyboard-and-mouse play: the pointer is the only cursor.
    bool ActivateMouseMode = false;
    Vector2 EmuMousePosition;
    Cursors _cursors;
    List<CursorInputLayer*> Layers;

private:
    struct CursorFirstContact {
        Vector2 position;
        TimeSpan time;
    };

    /// A finger, or the mouse in the guise of one.
    struct TouchInput {
        int TouchId = 0;
        Vector2 TouchPosition;
        bool began = false;
        bool ignored = false;
        /// A pointer that presses nothing.
        bool scrollOnly = false;
        Vector2 scroll{};
    };

    void UpdateCursorList();
    void UpdateMouseEMUTouches();
    void ReadTouches();
    void ReadMouseAsTouch();
    void Follow(Cursor& cursor, bool rightHeld) const;
    void Adopt(const TouchInput& touch);
    void Dispatch(Cursor& cursor) const;

    bool emuMouseModeActive = false;
    bool updatingEMUMouseTouches = false;
    bool _emuMouseHeld = false;
    bool _emuMouseWasHeld = false;
    Vector3 emuMouseLastHWMousePosition{-1, -1, 0};
    List<TouchInput> _touches;
    List<CursorFirstContact> _cursorsInpacts;
};

} // namespace sod
