#pragma once

#include "interface/pages/SlotTouch.h"

namespace sod {

struct ItemGrid_Layout;

/// What the player wears: armour, accessories and quick slots, with their vanity and dyes.
class GUIEquipment : public SlotTouch {
public:
    enum class EquipmentItemType {
        Armour,
        ArmourDye,
        ArmourVanity,
        Accessory,
        AccessoryDye,
        AccessoryVanity,
        QuickSlot,
        QuickSlotDye
    };

    static bool CanBeEquiped(const Item& item);
    /// It can be equipped, or is a dye.
    static bool CanBeStored(const Item& item);
    static bool CanBeStored(int context, const Item& item, int slot);
    /// The slot of `armor` that an accessory would go to, or -1.
    static int CanBeEquipedAccessory(const Item& item);
    /// Whether the equip button would do anything with it.
    static bool HasRoomFor(const Item& item);

    void Draw();
    void DrawUnequipButton();
    void DrawHideShowButton();
    void LoadPageRegion();
    /// Without its vanity and dyes.
    bool collapsed() const;
    bool HasFocus() const;
    Item& GetSelectedItem() const;

    // The selected slot.
    EquipmentItemType itemType = EquipmentItemType::Armour;
    int itemPieceSelected = 0;

private:
    void DrawColumn(EquipmentItemType kind);
    void DrawGrid(EquipmentItemType kind, ItemGrid_Layout& grid, Vector2 collapsePosition, bool extra);
    void DrawDefence();
    void ItemOver(EquipmentItemType kind, SlotRef at);
    void ItemDraw(EquipmentItemType kind, SlotRef at, Vector2 position, float scale) const;
    bool DrawOptionButton(const char* labelKey, const Item* item);

    /// The kind of slot that `itemDragStart` is in.
    EquipmentItemType _dragKind = EquipmentItemType::Armour;
    float UnequipButtonScale = 1;
    float HideShowButtonScale = 1;
};

} // namespace sod
