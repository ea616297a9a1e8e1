#pragma once

#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/input/cursors/Cursor.h"

namespace sod {

/// Moves the page groups about the screen for the interface editor. A group stays on the screen, stops at the others,
/// and belongs to the side on which it stands.
class PageGroupPlacement {
public:
    using Group = GUIPageIconGrouping;

    PageGroupPlacement();

    /// The upper group of a side comes first, and on equal height the inventory's.
    static bool IsAbove(const std::shared_ptr<Group>& one, const std::shared_ptr<Group>& other);

    /// One frame of dragging by finger, mouse or stick.
    void UpdateInterfaceMovement();
    void DrawInterfaceBacking() const;
    void TryMovingGroup(Vector2 position);
    void CancelDrag() { draggingInterface = false; }

    /// Null until one has been chosen.
    std::shared_ptr<Group> selectedGrouping;
    /// Called when another group has been chosen.
    std::function<void()> OnSelected;
    /// Whether a press there is meant for the editor's own window.
    std::function<bool(Vector2)> IsOverMenu;

private:
    void UpdateCursor(Cursor& cursor);
    Cursor* GetCursor() const;
    void CycleGroups();
    void Select(const std::shared_ptr<Group>& group);
    void KeepFirstGroupClear(const InterfaceProfile_Layout& profile);
    void ResolveCollisions(Rectangle before, Group& other, bool otherIsFirst);
    void ChangeSides(InterfaceProfile_Layout& profile);

    CursorInputLayer _inputLayer;
    bool draggingInterface = false;
    Vector2 dragCursorStartInterface;
    Vector2 dragControlStartInterface;
};

} // namespace sod
