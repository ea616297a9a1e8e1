/*
 * Runs the popup that sets up a held rubble maker: its size, the material it consumes and the
 * shape it places. DrawOverlay drives each frame: it handles presses outside, closes without such
 * a tool, refreshes the materials, takes the focus and then draws buttons, shapes and the unfolded
 * material list. The grid callbacks change the choice while drawing. The selected material and
 * shape are pointers into the held wand's buckets, so RefreshOptions has to follow every change of
 * tool. Two interceptors, one for the popup and one for the list, live from Open to Close.
 */
#include "interface/pages/GUIRubbleMaker.h"

#include "content/ids/ItemID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/InventoryTransactions_Layout.h"
#include "interface/layouts/RubbleMakerUI_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/pages/ObjectPicture.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIScrollControl.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;
using Bucket = FlexibleTileWand::OptionBucket;
namespace Context = ItemSlot::Context;

// One row for each size: the tool's item type, the type it turns into next, its label, and which
// layout members hold the offset and scale of its previews.
struct Size {
    int item;
    int next;
    const char* label;
    Vector2 RubbleMakerUI_Layout::* offset;
    float RubbleMakerUI_Layout::* scale;
};

// The second column closes a ring: small leads to medium, medium to large, and large back to
// small.
constexpr Size kSizes[] = {
    {ItemID::RubblemakerSmall, ItemID::RubblemakerMedium, "Mobile.RubbleMakerSmall",
     &RubbleMakerUI_Layout::SmallRubblePreviewScaleOffset, &RubbleMakerUI_Layout::SmallRubblePreviewScale},
    {ItemID::RubblemakerMedium, ItemID::RubblemakerLarge, "Mobile.RubbleMakerMedium",
     &RubbleMakerUI_Layout::MediumRubblePreviewScaleOffset, &RubbleMakerUI_Layout::MediumRubblePreviewScale},
    {ItemID::RubblemakerLarge, ItemID::RubblemakerSmall, "Mobile.RubbleMakerLarge",
     &RubbleMakerUI_Layout::LargeRubblePreviewScaleOffset, &RubbleMakerUI_Layout::LargeRubblePreviewScale},
};

/// Of the held tool, or null.
const Size* HeldSize() {
    // Searches the rows by their item type. DrawButtons and RubbleItemDraw dereference the result
    // unchecked, relying on DrawOverlay to close the popup when no such tool is held.
    const Size* size = std::ranges::find(kSizes, Main::LocalPlayer().HeldItem().type, &Size::item);
    return size != std::end(kSizes) ? size : nullptr;
}

bool IsOverOpenButton(Vector2 position) {
    // Tested only for touch with the inventory page selected. The region is worked out under that
    // page's anchor, as the button belongs to it and not to the popup.
    return Icons().IsPageSelected(PageCategory::Inventory) &&
           XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch && WithAnchorOf(PageCategory::Inventory, [&] {
               return GUITransactionButton::GetPickRegion(InventoryTransactions_Layout::Instance().OpenButton)
                   .Contains(position.ToPoint());
           });
}

Rectangle SlotRegion(Vector2 position, float scale) {
    return TruncatedRectangle(position, GUIItemGrid::CellSize() * scale);
}

} // namespace

bool GUIRubbleMaker::DrawRubbleModeUI() {
    return HeldSize() != nullptr;
}

// Opening and closing.

void GUIRubbleMaker::Open() {
    // DrawUseButton listens to this same mapping, so a press that is still held must not count
    // there.
    Mappings().EquipmentEquip->DisableUnitlClear = true;
    wasExcluded = false;
    const TouchMapping* slot = nullptr;
    Vector2 position = WorldCursorOnScreen();
    // With touch controls the popup starts at the control that was pressed, moved by a whole
    // number of pixels. Otherwise it starts at the cursor and slot stays null, which tells
    // ClampPositionToScreen that there is no button to keep clear of.
    if (Icons().DisplayTouchOptions()) {
        const Vector2 offset = RubbleMakerUI_Layout::Instance().TouchPanelOffset;
        position = Gui().GUIVirtualInputController->GetPressedControlPosition(TouchAction::Interact, slot) +
                   Vector2(ToInt(offset.X), ToInt(offset.Y));
    }
    // Must come before the clamping, since the size of the material region depends on how many
    // materials are listed.
    RefreshOptions();
    PopupPosition = ClampPositionToScreen(slot, position);

    Intercept([this](Vector2 point) { return IsOver(point); });
    // The material list has a region of its own beside the popup's, hence a second interceptor.
    // Close unregisters it.
    PickingInterceptorMaterials = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
        [this](Vector2 point) { return IsOverMaterial(point); });
    PickingInterceptorMaterials->Active = true;
}

Vector2 GUIRubbleMaker::ClampPositionToScreen(const TouchMapping* slot, Vector2 position) {
    // The field serves as the working value: the popup is shifted onto the screen first, and the
    // material list is then measured from the shifted place.
    PopupPosition = position;
    PopupPosition += ShiftOntoScreen(CalculateRegion());
    PopupPosition += ShiftOntoScreen(CalculateMaterialRegion());
    if (slot == nullptr) {
        return PopupPosition;
    }

    // It stands beside the button that opened it.
    QuickActionButton_Layout look = Deref(slot->Style.ButtonConfiguration()).BlueLayout;
    // look is a copy, so giving it the anchor and location of this slot leaves the shared button
    // style as it was.
    look.AnchorControl = slot->AnchorControl;
    look.Anchor = slot->Anchor;
    look.Location = slot->Location;
    const Rectangle button = GUIButton::GetRegion(look, look.BackingNormal.Texture());
    const Rectangle popup = CalculateRegion();
    if (popup.Intersects(button)) {
        // Pushes the popup sideways until it just touches the button. On a screen 1920 wide, a
        // popup from 800 to 1200 ends right of 960; with the button at 1150 it moves by 1150 -
        // 1200 = -50. A popup from 400 to 700 over a button ending at 450 moves right by 50.
        const bool toTheLeft = popup.Right() > LayoutCalculator::ScreenSize().X / 2;
        PopupPosition.X += ToFloat(toTheLeft ? button.X - popup.Right() : button.Right() - popup.X);
    }
    return PopupPosition;
}

void GUIRubbleMaker::CloseMaterials() {
    DisplayMaterials = false;
}

void GUIRubbleMaker::Close() {
    CloseMaterials();
    wasExcluded = false;
    // The handle is emptied as it is given back, so closing twice unregisters once. DrawOverlay
    // calls Close in every frame without a rubble maker in hand.
    if (PickingInterceptorMaterials) {
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(
            std::exchange(PickingInterceptorMaterials, nullptr));
    }
    ToolPopup::Close();
}

void GUIRubbleMaker::CloseIfPressedOutside() {
    if (!DisplayOptions || !HasPointer()) {
        return;
    }
    // An unfolded list is dealt with first. A press on it or on its toggle leaves everything open,
    // and so does a frame without a press. The toggle is spared because DrawButtons would
    // otherwise unfold the list again right after it was folded here.
    if (DisplayMaterials) {
        const RubbleMakerUI_Layout& layout = RubbleMakerUI_Layout::Instance();
        if (!GUIPageIcons::ClickedOutOfRegion(CalculateMaterialRegion()) ||
            !GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetPickRegion(layout.MaterialToggle))) {
            return;
        }
        CloseMaterials();
    }
    // Still reached after the list was folded, so one press outside both regions closes
    // everything. A press on the inventory's open button is left to that button.
    if (GUIPageIcons::ClickedOutOfRegion(CalculateRegion()) && !IsOverOpenButton(Main::MouseScreen())) {
        Close();
    }
}

// Regions.

Rectangle GUIRubbleMaker::CalculateRegion() const {
    return GUIPanel::Region(RubbleMakerUI_Layout::Instance().Backing);
}

Rectangle GUIRubbleMaker::CalculateMaterialRegion() const {
    RubbleMakerUI_Layout& layout = RubbleMakerUI_Layout::Instance();
    // The list is anchored to the popup, so the shared page region has to be the popup's before
    // the grid is measured. This changes global state in spite of the const.
    ControlAnchor::SetMainMenuPageRegion(CalculateRegion());
    // Counts at least one cell, so that an empty list still has a region with a backing.
    return WithMargins(GUIItemGrid::CalculateRegion(layout.MaterialOptions, UniformScale(layout.MaterialScale),
                                                    Max(MaterialOptions.Count(), 1)),
                       layout.MaterialBackingTLOffset, layout.MaterialBackingBROffset);
}

bool GUIRubbleMaker::IsOver(Vector2 position) {
    return !Main::gameMenu() && DisplayOptions && !Gui().GUISettings->Visible() && DrawRubbleModeUI() &&
           CalculateRegion().Contains(position.ToPoint());
}

// Asks the same as IsOver, but for the unfolded list: while it is folded, its place lets presses
// through.
bool GUIRubbleMaker::IsOverMaterial(Vector2 position) {
    return !Main::gameMenu() && DisplayOptions && DisplayMaterials && !Gui().GUISettings->Visible() &&
           DrawRubbleModeUI() && CalculateMaterialRegion().Contains(position.ToPoint());
}

// The choice.

void GUIRubbleMaker::SelectMaterial(const Bucket* material) {
    SelectedMaterial = material;
    // A new material always starts with its first shape. Without a material, or with one that has
    // no shapes, no shape is selected.
    SelectedOption = material != nullptr && !material->Options.empty() ? &material->Options[0] : nullptr;
}

// Rebuilds the list from the carried slots, in their order, and then repairs the choice. Without a
// wand in hand the list ends up empty and the choice null.
void GUIRubbleMaker::RefreshOptions() {
    MaterialOptions.Clear();
    const Player& player = Main::LocalPlayer();
    if (const FlexibleTileWand* wand = player.HeldItem().GetFlexibleTileWand()) {
        constexpr int kCarriedSlots = 58;
        for (int slot = 0; slot < kCarriedSlots; slot++) {
            // Coin slots are passed over, even if the wand would know their items.
            const bool coin = slot >= kFirstCoinSlot && slot < kFirstAmmoSlot;
            const Item& item = player.inventory[slot];
            const Bucket* material = !coin && IsNonEmpty(item) ? wand->FindBucket(item.type) : nullptr;
            if (material != nullptr) {
                MaterialOptions.Add(material);
            }
        }
    }
    // Compares pointers, so the material and its shape are kept only while the same bucket is on
    // offer.
    if (MaterialOptions.Contains(SelectedMaterial)) {
        return;
    }

    // Another size keeps the material.
    const Bucket* next = MaterialOptions.empty() ? nullptr : MaterialOptions[0];
    // The wand of another size has other buckets, so the old choice is looked up by the item it
    // consumes. If no bucket matches, the first one stays. Either way SelectMaterial goes back to
    // the first shape.
    for (const Bucket* material : MaterialOptions) {
        if (SelectedMaterial != nullptr && material->ItemTypeToConsume == SelectedMaterial->ItemTypeToConsume) {
            next = material;
        }
    }
    SelectMaterial(next);
}

// Drawing.

void GUIRubbleMaker::DrawOverlay() {
    CloseIfPressedOutside();
    if (!DrawRubbleModeUI()) {
        Close();
    }
    if (!DisplayOptions) {
        return;
    }

    RefreshOptions();
    // Everything drawn so far is put out before the popup starts a batch of its own, which then
    // lies on top.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    TakeFocus();
    // Closing goes one layer at a time: the unfolded list first, the popup itself only when no
    // list is open.
    if (OfferClosing()) {
        if (!DisplayMaterials) {
            Close();
            return;
        }
        CloseMaterials();
    }

    const RubbleMakerUI_Layout& layout = RubbleMakerUI_Layout::Instance();
    const GUIInputRegionManager::Interceptor interceptor = PickingInterceptor;
    // Switched off while the popup draws and reads its own controls, which lie in the very region
    // it guards. The old value returns when the function ends.
    const ScopedValue ownControls(interceptor->Active, false);
    const Rectangle region = CalculateRegion();
    GUIPanel::Draw(layout.Backing);
    ControlAnchor::SetMainMenuPageRegion(region);
    GUIPanel::Draw(layout.MenuDivider);
    if (GUIInputRegionManager::Instance->RegisterInputRegion(region)) {
        // The wheel must not reach what lies under the popup.
        static const DraggableItemGrid_Layout noList;
        Gui().GUIScrollControl->SetScrollWindow(noList);
    }
    // The buttons come before the list, so a press on the material toggle already counts in this
    // frame. The list comes after the shapes in order to cover them.
    DrawButtons(layout);
    DrawShapes(layout);
    if (DisplayMaterials) {
        DrawMaterials(layout);
    }
    if (PadActive()) {
        DrawUseButton();
    }
}

void GUIRubbleMaker::TakeFocus() {
    if (!Icons().excludeFocus && Focus() != &_controller) {
        Focus() = &_controller;
        // Activate is left out when the page icons have just given the focus back, so that the
        // controller isn't started anew. If they held it in the last frame, wasExcluded is still
        // true here and turns false below.
        if (!wasExcluded) {
            _controller.Activate();
        }
    }
    wasExcluded = Icons().excludeFocus;
}

void GUIRubbleMaker::DrawButtons(const RubbleMakerUI_Layout& layout) {
    Item& tool = Main::LocalPlayer().HeldItem();
    const Size& size = *HeldSize();
    if (GUITransactionButton::Draw(layout.SizeToggle, &tool, GetTextValue(size.label), false, _sizeScale) ==
        InputState::Clicked) {
        // The tool in hand is changed in place. size refers to a row of the table and not to the
        // tool, so size.item still names the old type in the next line.
        tool.ChangeItemType(size.next);
        ItemSlot::AfterItemSwap(size.item, size.next);
        // The held wand is another one now, and the selected bucket belonged to the old one.
        RefreshOptions();
    }

    // Without a material the button has no icon and shows the general label.
    const Item* material =
        SelectedMaterial != nullptr ? &ContentSamples::ItemsByType[SelectedMaterial->ItemTypeToConsume] : nullptr;
    if (GUITransactionButton::Draw(layout.MaterialToggle, material,
                                   material != nullptr ? material->HoverName() : GetTextValue("Mobile.Materials"),
                                   MaterialOptions.empty(), _materialScale, false,
                                   PadActive()) == InputState::Clicked) {
        DisplayMaterials = !DisplayMaterials;
    }
}

void GUIRubbleMaker::DrawShapes(const RubbleMakerUI_Layout& layout) {
    cursorOverRubble = -1;
    GUIItemGrid::Draw(
        layout.RubbleOptions, UniformScale(layout.RubbleScale), [this](int index) { RubbleItemOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
            RubbleItemDraw(index, position, scale);
        });
}

void GUIRubbleMaker::DrawMaterials(const RubbleMakerUI_Layout& layout) {
    // A further batch, so that the list isn't mixed with the shapes drawn beneath it.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    const GUIInputRegionManager::Interceptor interceptor = PickingInterceptorMaterials;
    const ScopedValue ownControls(interceptor->Active, false);
    const Rectangle region = CalculateMaterialRegion();
    GUIPanel::DrawAtPosition(layout.MaterialBacking, region.TopLeft(), region.Size());
    cursorOverMaterial = -1;
    GUIItemGrid::Draw(
        layout.MaterialOptions, UniformScale(layout.MaterialScale), [this](int index) { MaterialItemOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
            MaterialItemDraw(index, position, scale);
        },
        MaterialOptions.Count());
}

void GUIRubbleMaker::DrawUseButton() {
    const Item& tool = Main::LocalPlayer().HeldItem();
    const InputState state = GUITransactionButton::DrawWithBanner(
        ActionSource::InterfaceLeft, Mappings().EquipmentEquip, InventoryTransactions_Layout::Instance().UseButton,
        &tool, GetTextValue("Mobile.UseItem"), !IsNonEmpty(tool), _useScale, false, true);
    // Down counts as well, so the tool stays in use for as long as the button is held.
    if (state == InputState::Clicked || state == InputState::Down) {
        Gui().GUIVirtualInputController->UseButtonPressed = true;
    }
}

void GUIRubbleMaker::MaterialItemOver(int index) {
    cursorOverMaterial = index;
    if (!MaterialOptions.IndexInRange(index)) {
        return;
    }
    const Bucket* material = MaterialOptions[index];
    // A copy, so that the shared sample stays as it is.
    Item sample = ContentSamples::ItemsByType[material->ItemTypeToConsume];
    ItemSlot::MouseHover(sample, Context::CraftingMaterial);
    ItemSlot::UpdateTooltipContext(Context::CraftingMaterial, index);
    // The choice is made on release and folds the list. Choosing the current material again also
    // returns to its first shape.
    if (JustReleased()) {
        SelectMaterial(material);
        Tick();
        CloseMaterials();
    }
}

void GUIRubbleMaker::MaterialItemDraw(int index, Vector2 position, float scale) {
    if (!MaterialOptions.IndexInRange(index)) {
        return;
    }
    if (index == cursorOverMaterial) {
        ItemSlot::CursorHighlight = true;
    }
    if (MaterialOptions[index] == SelectedMaterial) {
        ItemSlot::SetSelectHighlight(true, RubbleMakerUI_Layout::Instance().HighlightedMaterialScale);
    }
    Main::inventoryScale() = scale;
    Item sample = ContentSamples::ItemsByType[MaterialOptions[index]->ItemTypeToConsume];
    ItemSlot::Draw(*Main::spriteBatch, sample, Context::TrashItem, position);
}

void GUIRubbleMaker::RubbleItemOver(int index) {
    cursorOverRubble = index;
    // The count has to be tested first: it is 0 without a material, and only then is
    // SelectedMaterial left untouched.
    if (index >= RubbleCount() || !JustReleased() || SelectedOption == &SelectedMaterial->Options[index]) {
        return;
    }
    SelectedOption = &SelectedMaterial->Options[index];
    Tick();
}

void GUIRubbleMaker::RubbleItemDraw(int index, Vector2 position, float scale) {
    const RubbleMakerUI_Layout& layout = RubbleMakerUI_Layout::Instance();
    const Rectangle region = SlotRegion(position, scale);
    // The middle of the scaled cell: at position 100, a cell of 50 at scale 2 has its centre at
    // 150.
    const Vector2 centre = position + GUIItemGrid::CellSize() * scale / 2;
    if (index >= RubbleCount()) {
        if (layout.DrawEmptySlots) {
            LayoutCalculator::DrawPlate(*Main::spriteBatch, position, scale, layout.DisabledBacking.Texture(),
                                        layout.DisabledBackingColor);
            if (Texture2D* icon = layout.DisabledBackingIcon.Texture()) {
                LayoutCalculator::DrawCentred(*Main::spriteBatch, centre, scale, icon, layout.DisabledBackingIconColor);
            }
        }
        return;
    }

    const FlexibleTileWand::PlacementOption& shape = SelectedMaterial->Options[index];
    if (index == cursorOverRubble) {
        ItemSlot::CursorHighlight = true;
    }
    if (&shape == SelectedOption) {
        ItemSlot::SetSelectHighlight(true, layout.HighlightedRubbleScale);
    }
    Main::inventoryScale() = scale;
    // An empty item makes ItemSlot draw the slot alone. The picture of the shape goes on top of it
    // afterwards.
    Item nothing;
    ItemSlot::Draw(*Main::spriteBatch, nothing, Context::RubbleMaker, position);

    // The size may have changed while the popup was drawn.
    const Size& size = *HeldSize();
    // The row of the held size picks the layout members: a medium tool reads the medium offset and
    // scale.
    ObjectPicture::Draw(*Main::spriteBatch, shape.TileIdToPlace, shape.TileStyleToPlace, centre + layout.*size.offset,
                        centre, layout.*size.scale, region);
}

} // namespace sod
