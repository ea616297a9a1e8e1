/*
 * Draws the equipment page and handles the pointer over its slots. Draw walks kColumns in order;
 * DrawColumn draws a column's basic grid and its extra one if it has one, and DrawGrid gives the
 * grid widget two callbacks that turn a cell into a slot, then pass it through At to ItemOver or
 * ItemDraw. ItemOver records the hover, the selection and the start of a drag, which ItemDraw,
 * DrawColumn and GetSelectedItem read back. A selection or drag is a kind together with a slot
 * number, because the numbers repeat between columns.
 */
#include "interface/pages/GUIEquipment.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/navigation/pages/GUIControllerEquipment.h"
#include "interface/pages/EquipmentSlots.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {
namespace {

using namespace Page;
using namespace EquipmentSlots;
using Layout = Equipment_Layout;
namespace Context = ItemSlot::Context;

constexpr int kDefenceSheet = 58;
constexpr int kCartBoostOnSheet = 255;
constexpr int kCartBoostOffSheet = 256;
// One past the navigator columns 0 to 7 in the table below; while the pad is there, ItemDraw
// leaves the selected slot unlit.
constexpr int kButtonColumn = 8;

struct Column {
    ItemGrid_Layout Layout::* grid;
    /// The two accessory slots that must be earned.
    ItemGrid_Layout Layout::* extraGrid;
    /// Null for a column that the collapsed page does not show.
    Vector2 Layout::* collapsePosition;
    int firstSlot;
    int navigatorColumn;
};

// ColumnOf indexes this by the numeric value of the kind, so the rows must stay in the order of
// EquipmentItemType. Navigator columns follow another order: worn 3, vanity 4 and dye 5 for
// accessories, whereas the enum puts dye before vanity.
constexpr Column kColumns[] = {
    {&Layout::Armor, nullptr, &Layout::ArmorCollapsePosition, 0, 0},
    {&Layout::ArmourDye, nullptr, nullptr, 0, 2},
    {&Layout::ArmourVanity, nullptr, nullptr, kFirstVanity, 1},
    {&Layout::Accessory, &Layout::AccessoryExtra, &Layout::AccessoryCollapsePosition, kFirstAccessory, 3},
    {&Layout::AccessoryDye, &Layout::AccessoryDyeExtra, nullptr, kFirstAccessory, 5},
    {&Layout::AccessoryVanity, &Layout::AccessoryVanityExtra, nullptr, kFirstVanity + kFirstAccessory, 4},
    {&Layout::QuickSlot, nullptr, &Layout::QuickSlotCollapsePosition, 0, 6},
    {&Layout::QuickSlotDye, nullptr, nullptr, 0, 7},
};

const Column& ColumnOf(Kind kind) {
    return kColumns[static_cast<int>(kind)];
}

/// At rest and highlighted.
std::pair<float, float> ScalesOf(Kind kind) {
    const Layout& layout = Layout::Instance();
    // Depends on the enum's order: both quick kinds come last, and the three accessory kinds just
    // before them.
    if (kind >= Kind::QuickSlot) {
        return {layout.QuickSlotScale, layout.QuickHighlightScale};
    }
    return kind >= Kind::Accessory ? std::pair(layout.AccessoryScale, layout.AccessoryHighlightScale)
                                   : std::pair(layout.AmourScale, layout.ArmourHighlightScale);
}

/// Of the extra slots, that which is on show comes first.
int SlotOfCell(Kind kind, int cell, bool extra) {
    if (!extra) {
        return ColumnOf(kind).firstSlot + cell;
    }
    const Player& player = Main::LocalPlayer();
    // Cell 0 gets the first extra slot unless the master mode accessory alone can be shown; then
    // the two swap, and cell 0 maps to offset 1 and cell 1 to offset 0. With neither on show the
    // order stays unswapped.
    const bool heartFirst = player.CanDemonHeartAccessoryBeShown() || !player.CanMasterModeAccessoryBeShown();
    return ColumnOf(kind).firstSlot + kBasicAccessories + ((cell == 0) == heartFirst ? 0 : 1);
}

bool IsOnShow(int cell, bool extra) {
    return !extra || cell < Main::LocalPlayer().extraAccessorySlots;
}

/// A slot that is closed may still be on show, so that what was left in it can be taken out.
bool IsClosed(Kind kind, int slot) {
    // The modulo turns a vanity slot into the worn slot it belongs to, which is the number the
    // player is asked about. Columns without an extra grid, armour and quick slots, are not
    // tested.
    return ColumnOf(kind).extraGrid != nullptr && !Main::LocalPlayer().IsItemSlotUnlockedAndUsable(slot % kFirstVanity);
}

void BringNavigatorTo(Kind kind, int slot) {
    if (PadActive() || !Icons().UseConsoleStyle) {
        return;
    }

    // The extra accessories stand below the armour.
    GUIControllerEquipment& navigator = *Navigators().Equipment();
    const int row = slot - ColumnOf(kind).firstSlot;
    const bool extra = row >= kBasicAccessories;
    // Taking off 3 turns accessory columns 3, 4 and 5 into armour columns 0, 1 and 2, so worn,
    // vanity and dye keep their places.
    navigator.itemColumn = ColumnOf(kind).navigatorColumn - (extra ? 3 : 0);
    navigator.itemRow = extra ? row - 2 : row;
    MoveFocus(&navigator);
}

bool HeldItemFits(Kind kind, SlotRef at, bool highlighted) {
    const Item& held = Main::mouseItem();
    if (held.IsAir() || kind == Kind::QuickSlotDye || (kind == Kind::ArmourDye && highlighted) ||
        !GUIEquipment::CanBeStored(at.context, held, at.slot)) {
        return false;
    }
    // CanBeStored has passed by now. Quick slots and dyes have no such split, but a vanity piece
    // pulses in the vanity half alone and other pieces in the worn half alone.
    return kind == Kind::QuickSlot || at.context == Context::EquipDye || held.vanity == (at.slot >= kFirstVanity);
}

template <class T>
T ByAccessoryKind(Kind kind, T worn, T vanity, T dye) {
    return kind == Kind::Accessory ? worn : kind == Kind::AccessoryVanity ? vanity : dye;
}

void DrawLocked(Kind kind, Vector2 position, float scale) {
    const Layout& layout = Layout::Instance();
    const SlotRef at = At(kind, ColumnOf(kind).firstSlot);
    const Color tint =
        ByAccessoryKind(kind, layout.DisabledAccessoryBackingColor, layout.DisabledVanityAccessoryBackingColor,
                        layout.DisabledDyeAccessoryBackingColor);
    const Color slotColor = ItemSlot::GetColorByLoadout(at.slot, at.context);
    LayoutCalculator::DrawPlate(*Main::spriteBatch, position, scale, TextureAssets::InventoryBack13.Value(),
                                Color(tint.ToVector4() * slotColor.ToVector4()));
    LayoutCalculator::DrawCentred(*Main::spriteBatch, position + GUIItemGrid::CellSize() * scale / 2,
                                  IconFrame(ByAccessoryKind(kind, 11, 2, 1)), scale, IconSheet(),
                                  ByAccessoryKind(kind, layout.DisabledAccessoryBackingIconColor,
                                                  layout.DisabledVanityAccessoryBackingIconColor,
                                                  layout.DisabledDyeAccessoryBackingIconColor));
}

void DrawVisibilityMark(Kind kind, int slot, Vector2 position, float cellScale, float markScale) {
    const Layout& layout = Layout::Instance();
    const Player& player = Main::LocalPlayer();
    // A slot drawn larger grows about its centre, so its corner moves back by half the growth and
    // the mark must follow. A cell 40 wide going from scale 1 to 1.5 moves the corner by 10.
    const auto draw = [&](Texture2D* mark, Vector2 offset, Color colour) {
        LayoutCalculator::Draw(*Main::spriteBatch,
                               position - GUIItemGrid::CellSize() / 2 * (markScale - cellScale) + offset * markScale,
                               markScale, mark, colour);
    };

    // The two flag arrays are indexed differently: accessories by their slot in armor, quick slots
    // by their slot in miscEquips. Past kLightPet hideMisc is not read, and the minecart gets a
    // mark just once its boost is unlocked.
    if (kind == Kind::Accessory || (kind == Kind::QuickSlot && slot <= kLightPet)) {
        const bool hidden = kind == Kind::Accessory ? player.hideVisibleAccessory[slot] : player.hideMisc[slot];
        draw((hidden ? TextureAssets::InventoryTickOff : TextureAssets::InventoryTickOn).Value(),
             layout.VisibilityOffset, layout.VisibilityColour);
    } else if (kind == Kind::QuickSlot && slot == kMinecart && player.unlockedSuperCart) {
        draw(TextureAssets::Extra[player.enabledSuperCart ? kCartBoostOnSheet : kCartBoostOffSheet].Value(),
             layout.MinecartOffset, layout.MinecartColour);
    }
}

} // namespace

SlotRef EquipmentSlots::At(Kind kind, int slot) {
    // Ordered by slot number in miscEquips. The at call throws for a slot past 4, so a quick kind
    // must not be paired with a higher slot number left from another column.
    constexpr std::array kQuickContexts{Context::EquipPet, Context::EquipLight, Context::EquipMinecart,
                                        Context::EquipMount, Context::EquipGrapple};
    Player& player = Main::LocalPlayer();
    switch (kind) {
    case Kind::Armour:
        return {player.armor, Context::EquipArmor, slot};
    case Kind::ArmourVanity:
        return {player.armor, Context::EquipArmorVanity, slot};
    case Kind::Accessory:
        return {player.armor, Context::EquipAccessory, slot};
    case Kind::AccessoryVanity:
        return {player.armor, Context::EquipAccessoryVanity, slot};
    case Kind::QuickSlot:
        return {player.miscEquips, kQuickContexts.at(slot), slot};
    case Kind::QuickSlotDye:
        return {player.miscDyes, Context::EquipMiscDye, slot};
    default:
        return {player.dye, Context::EquipDye, slot};
    }
}

Texture2D* EquipmentSlots::IconSheet() {
    constexpr int kEmptySlotSheet = 54;
    return TextureAssets::Extra[kEmptySlotSheet].Value();
}

Rectangle EquipmentSlots::IconFrame(int frame) {
    // Frames count along rows of three, so frame 11 is column 2, row 3. The 2 taken off below
    // leaves out a strip at the right and bottom of the cell.
    const Rectangle cell = Utils::Frame(Deref(IconSheet()), 3, 6, frame % 3, frame / 3);
    return {cell.X, cell.Y, cell.Width - 2, cell.Height - 2};
}

bool GUIEquipment::collapsed() const {
    return IsCollapsed(PageCategory::Equipment);
}

bool GUIEquipment::HasFocus() const {
    return !FocusIsExclusive() || Focus() == Navigators().Equipment();
}

Item& GUIEquipment::GetSelectedItem() const {
    return At(itemType, itemPieceSelected).item();
}

void GUIEquipment::LoadPageRegion() {
    Layout& layout = Layout::Instance();
    const auto regionOf = [&](ItemGrid_Layout& grid, Vector2 collapsePosition) {
        // The collapsed place is swapped in just for this calculation, because the layout is
        // shared and must keep its own position.
        const ScopedValue place(grid.FirstItemLocation, collapsed() ? collapsePosition : grid.FirstItemLocation);
        return GUIItemGrid::CalculateRegion(grid, UniformScale(layout.AmourScale));
    };
    // Two grids stand for the whole page: the armour and the last column drawn, which is QuickSlot
    // when the dyes are hidden.
    ControlAnchor::PageContentRegion() = Rectangle::Union(
        regionOf(layout.Armor, layout.ArmorCollapsePosition),
        regionOf(collapsed() ? layout.QuickSlot : layout.QuickSlotDye, layout.QuickSlotCollapsePosition));
}

void GUIEquipment::Draw() {
    CountDownDoubleTap();
    for (int kind = 0; kind < std::ssize(kColumns); kind++) {
        if (!collapsed() || kColumns[kind].collapsePosition != nullptr) {
            DrawColumn(static_cast<Kind>(kind));
        }
    }

    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(Layout::Instance().Title, Language::GetTextValue(InterfaceText::Equipment));
    }
    DrawDefence();
    if (PadActive() && HasFocus() && !Navigators().Equipment()->inAccessories && !HoldingItem() &&
        IsNonEmpty(GetSelectedItem())) {
        Offer(ActionSource::InterfaceRight, Mappings().PickupPlaceItem,
              Language::GetTextValue("Mobile.ControlsPickup"));
    }
}

void GUIEquipment::DrawColumn(Kind kind) {
    Layout& layout = Layout::Instance();
    const Column& column = ColumnOf(kind);
    // ItemDraw compares hover by slot number alone, and armour, its dye and the quick slots all
    // have a slot 0. Hover left from one column would light the same number in the next.
    ForgetHover();
    DrawGrid(kind, layout.*column.grid, collapsed() ? layout.*column.collapsePosition : Vector2::Zero, false);
    if (column.extraGrid != nullptr) {
        DrawGrid(kind, layout.*column.extraGrid, layout.AccessoryExtraCollapsePosition, true);
    }
    // Waits for both grids, since the drag may start in either. The kind is tested first, so other
    // columns do not consult DragBegins.
    if (kind == _dragKind && DragBegins()) {
        At(kind, itemDragStart).Click();
    }
}

void GUIEquipment::DrawGrid(Kind kind, ItemGrid_Layout& grid, Vector2 collapsePosition, bool extra) {
    const ScopedValue place(grid.FirstItemLocation, collapsed() ? collapsePosition : grid.FirstItemLocation);
    const auto over = [&](int cell) {
        // A locked cell ignores the pointer, so it can't be selected or receive a drop.
        if (IsOnShow(cell, extra)) {
            ItemOver(kind, At(kind, SlotOfCell(kind, cell, extra)));
        }
    };
    const auto draw = [&](const ItemGrid_Layout&, int cell, Vector2 position, float scale) {
        IsOnShow(cell, extra) ? ItemDraw(kind, At(kind, SlotOfCell(kind, cell, extra)), position, scale)
                              : DrawLocked(kind, position, scale);
    };
    GUIItemGrid::Draw(grid, UniformScale(ScalesOf(kind).first), over, draw);
}

void GUIEquipment::DrawDefence() {
    if (Icons().UseConsoleStyle) {
        LoadPageRegion();
    }

    Button_Layout& shield = Layout::Instance().DisplaySetBonus();
    String_Layout& text = Layout::Instance().DisplaySetBonusText();
    // Both places are put back when the function ends; otherwise the shared layout would drift by
    // kCollapsedShift with each frame drawn collapsed.
    const float shift = Icons().DisplayTouchOptions() && collapsed() ? kCollapsedShift : 0;
    const ScopedValue shieldPlace(shield.Location.X, shield.Location.X - shift);
    const ScopedValue textPlace(text.Location.X, text.Location.X - shift);

    const std::string defence = std::to_string(Main::LocalPlayer().statDefense);
    Texture2D* picture = TextureAssets::Extra[kDefenceSheet].Value();
    if (GUIButton::RegisterPickingRegion(shield, picture)) {
        Main::hoverItemName = defence + " " + Language::GetTextValue(InterfaceText::Defense);
        ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::DefenseIcon, 0);
    }
    GUIButton::Draw(shield, picture);
    GUIString::Draw(text, defence);
}

void GUIEquipment::ItemOver(Kind kind, SlotRef at) {
    cursorOver = at.slot;
    const Gesture gesture = ReadGesture(at, kind == Kind::ArmourVanity || kind == Kind::AccessoryVanity);
    if (gesture == Gesture::Tap) {
        // Compared before the selection changes below; afterwards the slot would match itself and
        // Tick would not be reached.
        if (!PadActive() && (kind != itemType || at.slot != itemPieceSelected)) {
            Tick();
        }
        itemDragStart = at.slot;
        _dragKind = kind;
    }

    // A mouse or touch with an empty hand selects just where the press began, so passing over slot
    // 1 after pressing slot 0 leaves 0 selected. A pad, or a held item, selects whatever is under
    // the cursor. Kind and slot change together, as At needs a matching pair.
    if (PadActive() || HoldingItem() || (kind == _dragKind && at.slot == itemDragStart)) {
        itemType = kind;
        itemPieceSelected = itemOver = at.slot;
    }
    if (gesture == Gesture::Tap || gesture == Gesture::Drop) {
        BringNavigatorTo(kind, at.slot);
    }
    if (gesture == Gesture::Drop) {
        at.Click();
    }

    ItemSlot::OverrideHover(at.items, at.context, at.slot);
    HoverAndQuickAct(at, gesture == Gesture::Tap);
}

void GUIEquipment::ItemDraw(Kind kind, SlotRef at, Vector2 position, float scale) const {
    const Layout& layout = Layout::Instance();
    const bool highlighted = at.slot == itemOver || (kind == itemType && at.slot == itemPieceSelected &&
                                                     !ItemSlot::IsMouseItem(at.items, at.slot));
    float markScale = scale;
    if (at.slot == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    if (highlighted && !(PadMode() && Navigators().Equipment()->itemColumn == kButtonColumn)) {
        markScale = ScalesOf(kind).second;
        ItemSlot::SetSelectHighlight(HasFocus(), markScale);
    }
    if (HeldItemFits(kind, at, highlighted)) {
        // Replaces the highlight's scale when both apply. Max keeps a negative time out of the
        // curve.
        markScale = ItemSlot::ForceRenderScale = layout.ItemDragPulseScale.Evaluate(Max(Main::mouseItemTime(), 0.0f));
    }

    std::optional<Color> backing;
    if (IsClosed(kind, at.slot)) {
        // IsClosed is true for accessory kinds alone, so the last colour is reached just for
        // accessory dyes.
        backing = ByAccessoryKind(kind, layout.ExtraAccBackingColour, layout.ExtraVanityAccBackingColour,
                                  layout.ExtraDyeBackingColour);
    }
    // ItemSlot::Draw takes no scale, so it is handed over through this shared value first.
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, at.items, at.context, at.slot, position, Color::White, backing);
    DrawVisibilityMark(kind, at.slot, position, scale, markScale);
}

} // namespace sod
