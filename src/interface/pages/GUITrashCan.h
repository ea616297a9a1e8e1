#pragma once

namespace sod {

/// The bin. It destroys what it holds when something else is dropped on it; until then that can be dragged out again.
class GUITrashCan {
public:
    void Draw();

private:
    void ItemOver();
    void ItemDraw(Vector2 position, float scale) const;

    bool itemDragStart = false;
    /// It is the target of a drag, or where one starts.
    bool overTrashCan = false;
    bool cursorOverTrashCan = false;
};

} // namespace sod
