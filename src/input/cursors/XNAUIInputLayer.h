#pragma once

namespace sod {

class Cursor;

/// Decides which of a user's cursors points at the interface and which at the world.
class XNAUIInputLayer {
public:
    static float UITextAlphaCustom(float timeForFullUIMouse, float timeForUIMouseFade);
    void CaptureUICrusorDrag(int dragFromAxis);
    void ResetTimeWithoutCursor();

    bool UICrusorDragging = false;

    static inline XNAUIInputLayer* Instance = nullptr;

    void Update(float elapsedTime);
    /// Null when there is none. Asking for the world's claims a free cursor.
    Cursor* GetUICursor();
    Cursor* GetWorldCursor();
};

} // namespace sod
