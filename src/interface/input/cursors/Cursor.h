#pragma once

#include <any>

namespace sod {

class CursorManager;
class CursorInputLayer;

/// A finger on the screen, or the mouse's pointer.
class Cursor {
public:
    /// In screen pixels from the bottom-left corner.
    Vector2 Position;
    Vector2 OldPosition;
    /// The finger's id; 0 for the mouse.
    int Id = 0;
    bool Down = false;
    bool WasDown = false;
    /// For how many more frames it may turn out to be the first of two fingers that pinch. Until then it only points.
    int PinchWait = 0;
    /// For how many more frames it means what it touched in the world, though the view moves on with the player.
    int ViewWait = 0;
    /// The world's corner on the screen when it came down.
    Vector2 View;
    /// This frame's turn of the wheel.
    Vector2 CursorScroll;
    /// A new touch has taken over the id.
    bool Dead = false;
    /// It began at the screen's edge, where the hand that holds the device rests.
    bool IgnoreForWorld = false;
    /// It began there and no layer wanted it.
    bool Ignore = false;
    /// The layer that has claimed it, and whatever that layer keeps about it.
    CursorInputLayer* InputLayer = nullptr;
    std::any InputLayerData;
};

using Cursors = List<std::unique_ptr<Cursor>>;

/// A claimant of cursors. It registers with the current user's manager for as long as it lives.
class CursorInputLayer {
public:
    using CursorUpdater = std::function<void(Cursor&)>;
    using CursorPostUpdate = std::function<void(const Cursors&)>;

    /// The layers have to be sorted again.
    static inline bool Dirty = true;

    explicit CursorInputLayer(int priority = 0, CursorUpdater callback = {});
    CursorInputLayer(const CursorInputLayer&) = delete;
    CursorInputLayer& operator=(const CursorInputLayer&) = delete;
    ~CursorInputLayer();

    /// Puts the current manager's layers in order, the highest priority first.
    static void Resort();

    int Priority() const { return _priority; }
    void SetPriority(int priority);
    void UpdateCursor(Cursor& cursor) const;
    void Postupdate(const Cursors& cursors) const;

    /// Gets every free cursor and those of its own, once a frame. It claims one by setting its `InputLayer`.
    CursorUpdater UpdateCallback;
    CursorPostUpdate PostUpdateCallback;

private:
    friend class CursorManager;

    int _priority;
    CursorManager* _manager;
};

} // namespace sod
