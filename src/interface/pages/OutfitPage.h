#pragma once

#include "interface/pages/SlotTouch.h"

namespace sod {

class GUIControllerOutfit;
class OutfitStand;
struct ItemGrid_Layout;
struct String_Layout;
struct TransactionButton_Layout;
enum class PageCategory;

/// The page on which the furniture that the player stands at is dressed: columns of items beside those of their dyes.
class OutfitPage : public SlotTouch {
public:
    virtual ~OutfitPage() = default;

    void LoadPageRegion();
    void Draw();
    /// Gives the selected slot's item back to the player.
    void DrawUnequipButton();
    bool HasFocus() const;
    /// Whether the slot takes the item, in a context of `ItemSlot`.
    virtual bool CanBeStored(int context, const Item& item, int slot) const = 0;

    /// The selected slot's column, from the page's icons inward.
    int itemType = 0;
    /// Its index among the furniture's items or dyes.
    int itemPieceSelected = 0;

protected:
    struct Column {
        ItemGrid_Layout& grid;
        int context;
        bool dyes;
        int firstSlot;
        float scale;
        float highlightScale;
        /// The picture that the remove button shows for the first of the empty slots, and the step to the next.
        int emptyFrame;
        int emptyFrameStep;
    };
    struct Kind {
        PageCategory category;
        int tile;
        int syncMessage;
        String_Layout& title;
        TransactionButton_Layout& removeButton;
    };

    virtual Kind Traits() const = 0;
    virtual List<Column> Columns() const = 0;
    virtual GUIControllerOutfit* Navigator() const = 0;
    /// Whether it is of this page's kind.
    virtual bool Shows(const OutfitStand& stand) const = 0;

    /// What the player interacts with, or null.
    OutfitStand* FindStand() const;

private:
    void DrawColumn(OutfitStand& stand, int type, const Column& column);
    void ItemOver(int type, const Column& column, SlotRef at);
    void ItemDraw(int type, const Column& column, SlotRef at, Vector2 position);
    void BringNavigatorTo(int type, int row) const;

    /// The column that `itemDragStart` is in.
    int _dragColumn = 0;
    float UnequipButtonScale = 1;
};

} // namespace sod
