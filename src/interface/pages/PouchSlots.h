#pragma once

#include "interface/pages/SlotTouch.h"

namespace sod {

namespace engine {
struct Curve;
}

class GUIControllerItem;
struct ItemGrid_Layout;
struct String_Layout;

/// Four slots of the inventory that take one kind of item, and stand in a grid of their own beside the others.
class PouchSlots : public SlotTouch {
public:
    virtual ~PouchSlots() = default;

    void Draw();
    Rectangle GetRegion() const;
    virtual bool CanBeStored(const Item& item) const = 0;

protected:
    /// The layout as it applies in this frame.
    struct Look {
        const String_Layout& title;
        const ItemGrid_Layout& grid;
        float scale;
        float highlightScale;
        const engine::Curve& pulse;
    };

    PouchSlots(int firstSlot, int context, const char* titleKey)
        : _firstSlot(firstSlot), _context(context), _titleKey(titleKey) {}

    template <class Layout>
    static Look LookOf(const Layout& layout, const ItemGrid_Layout& grid, bool collapsed) {
        return {layout.Title, grid, collapsed ? layout.ItemScale_Collapsed : layout.ItemScale,
                collapsed ? layout.ItemHighlightScale_Collapsed : layout.ItemHighlightScale, layout.ItemDragPulseScale};
    }

    virtual Look CurrentLook() const = 0;
    /// The gamepad's navigator, moved to that cell.
    virtual GUIControllerItem* NavigatorAt(int index) const = 0;

private:
    SlotRef At(int slot) const;
    void ItemOver(int index);
    void ItemDraw(int index, Vector2 position, float scale);

    int _firstSlot;
    int _context;
    const char* _titleKey;
};

} // namespace sod
