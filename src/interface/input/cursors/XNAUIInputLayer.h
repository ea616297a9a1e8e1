#pragma once

#include "base/core/DateTime.h"
#include "interface/input/cursors/Cursor.h"

namespace sod {

class GUIControllerItem;

/// Decides which of a user's cursors points at the interface and which at the world.
class XNAUIInputLayer {
public:
    /// The current user's.
    static inline XNAUIInputLayer* Instance = nullptr;

    // Seconds without the pointer before the text bound to it starts to fade, and seconds that the fade takes.
    static constexpr float TimeForFullUIMouse = 1;
    static constexpr float TimeForUIMouseFade = 1;

    XNAUIInputLayer();

    /// The opacity of text that is bound to the pointer.
    static float UITextAlpha() { return UITextAlphaCustom(TimeForFullUIMouse, TimeForUIMouseFade); }
    static float UITextAlphaCustom(float timeForFullUIMouse, float timeForUIMouseFade);

    void Update(float elapsedTime);

    /// Null when there is none. With a pad in charge it is the cursor that sits on the focus.
    Cursor* GetUICursor();
    /// Null when there is none. Asking claims the oldest free cursor.
    Cursor* GetWorldCursor();
    bool IsUICursor(const Cursor& cursor) const { return cursor.InputLayer == &_inputLayer; }
    bool IsWorldCursor(const Cursor& cursor) const { return cursor.InputLayer == &_worldInputLayer; }
    void CaptureWorldCursor() { GetWorldCursor(); }

    /// A widget has begun a drag: -1 with a finger or the mouse, 0 or 1 with the stick's horizontal or vertical axis.
    void CaptureUICrusorDrag(int dragFromAxis);
    void CancelUICrusorDrag() { UICrusorDragging = false; }
    /// Lets the tooltips go at once.
    void ForgetCursor() { _timeWithoutUICursor = 100; }
    void ResetTimeWithoutCursor() { _timeWithoutUICursor = 0; }
    /// To be asked once about each press, as it begins, with its place in interface pixels. True for the second one of
    /// a double click if the first has brought up what lies there, for which it is not meant.
    bool IsSecondPress(Vector2 place);

    int UICrusorDraggingFromAxis = -1;
    bool UICrusorDragging = true;
    bool HadUICursor = false;

private:
    struct Press {
        Vector2 place;
        TimeSpan time;
        bool onInterface = false;
        // These tell the pages of the front end apart, which have their buttons at the same places.
        int menu = 0;
        const GUIControllerItem* focus = nullptr;
    };

    void UpdateCursor(Cursor& cursor);
    void UpdateCursorSecondary(Cursor& cursor);
    void ClaimForUI(Cursor& cursor);
    void IgnoreSecondPress(Cursor& cursor);
    void KeepShortTap(const Cursor& cursor);
    Cursor* FindCursor(const CursorInputLayer& owner);
    bool DragHasEnded(const Cursor& pointer) const;

    CursorInputLayer _inputLayer;
    /// Takes near misses, on behalf of the layer above.
    CursorInputLayer _inputLayer2;
    CursorInputLayer _worldInputLayer;
    /// A finger that lifted before it could press anything does so until this frame.
    Cursor _shortTap;
    int _shortTapEnd = 0;
    Press _lastPress;
    float _timeWithoutUICursor = 0;
};

} // namespace sod
