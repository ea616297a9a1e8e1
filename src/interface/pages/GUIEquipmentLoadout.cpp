/*
 * Runs the loadout button and the popup it opens. DrawToggles is the entry point: closed, it draws
 * just the button; open, it checks for a click outside, takes the navigator's focus, then draws
 * the panel, the loadouts and the button. The popup closes on a press on a loadout, on a click on
 * the toggle or outside, and on the pad's back action. These paths go through SetExpanded, which
 * keeps Expanded and the navigator's inLoadout equal.
 */
#include "interface/pages/GUIEquipmentLoadout.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/Palette.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIAccessoryInfo.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/navigation/pages/GUIControllerEquipment.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {
namespace {

using namespace Page;

constexpr int kLoadoutSheet = 259;
constexpr const char* kLoadoutNames[] = {"UI.Loadout1", "UI.Loadout2", "UI.Loadout3"};

enum SheetColumn { kIcon = 1, kHighlight };

void DrawIcon(SheetColumn column, int loadout, Vector2 centre, Color colour) {
    Texture2D* sheet = TextureAssets::Extra[kLoadoutSheet].Value();
    LayoutCalculator::DrawCentred(*Main::spriteBatch, centre, Utils::Frame(Deref(sheet), 3, 3, column, loadout),
                                  Equipment_Layout::Instance().LoadoutIconScale, sheet, colour);
}

} // namespace

void GUIEquipmentLoadout::SetExpanded(bool expanded) {
    // Both flags are set before Activate, so the navigator starts from the new state.
    Expanded = Navigators().Equipment()->inLoadout = expanded;
    Navigators().Equipment()->Activate();
}

void GUIEquipmentLoadout::CloseExpandedFilter() {
    // Without the test, closing a closed popup would still activate the navigator.
    if (Expanded) {
        SetExpanded(false);
    }
}

Rectangle GUIEquipmentLoadout::GetRegion() const {
    Equipment_Layout& layout = Equipment_Layout::Instance();
    // Count, scale and texture must match those in DrawLoadouts, or the panel and the click area
    // would part from the cells.
    return WithMargins(GUIItemGrid::CalculateRegion(layout.DisplayLoadouts(), UniformScale(layout.LoadoutScale),
                                                    LoadoutCount, layout.LoadoutBackingTexture.Texture()),
                       layout.LoadoutBackingTLOffset, layout.LoadoutBackingBROffset);
}

bool GUIEquipmentLoadout::IsOver(Vector2 position) const {
    // Called back during picking, when another page's anchor may be in place, so the region is
    // measured under this page's own.
    return Expanded && Icons().IsPageSelected(PageCategory::Equipment) && !MenuCoversPages() &&
           WithAnchorOf(PageCategory::Equipment,
                        [&] { return GetRegion().Contains(ToInt(position.X), ToInt(position.Y)); });
}

void GUIEquipmentLoadout::DrawToggles() {
    Equipment_Layout& layout = Equipment_Layout::Instance();
    if (!Expanded) {
        Gui().GUIAccessoryInfo->BuildInfoAccs();
        if (DrawToggleButton()) {
            SetExpanded(true);
        }
        // Returning here keeps the opening click from being tested as a click outside; the popup
        // appears at the next call.
        return;
    }
    const Rectangle region = GetRegion();
    // The toggle's area is excluded because the button below closes the popup itself; treated as
    // outside, its click could close the popup here and open it again.
    if (GUIPageIcons::ClickedOutOfRegion(region) &&
        GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(layout.LoadoutToggle()))) {
        CloseExpandedFilter();
        return;
    }

    Undim();
    if (!pickingInterceptor) {
        // Registered once, on first opening. The callback holds this, so the object must stay at
        // its address while registered.
        pickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOver(position); });
    }
    // Off while the popup draws, so that its own cells and button can be picked.
    pickingInterceptor->Active = false;
    if (Focus() != Navigators().Equipment() || !Navigators().Equipment()->inLoadout) {
        Focus() = Navigators().Equipment();
        SetExpanded(true);
    }

    GUIPanel::DrawAtPosition(layout.LoadoutBacking, region.TopLeft(), region.Size());
    Offer(ActionSource::InterfaceRight, BackAction(), Language::GetTextValue("Mobile.LoadoutsToggleButton"));
    DrawLoadouts();
    // The button comes first in the test, so it is drawn even when the back action fires. A
    // loadout chosen just above has closed the popup already, and closing again does nothing.
    if (DrawToggleButton() || (PadConnected() && WentUp(BackAction()))) {
        CloseExpandedFilter();
    }
    // On again for whatever is picked outside this method. It can stay on after closing, as IsOver
    // is false once Expanded is.
    pickingInterceptor->Active = true;
}

/// True when it is clicked.
bool GUIEquipmentLoadout::DrawToggleButton() {
    const InputState state =
        GUITransactionButton::Draw(Equipment_Layout::Instance().LoadoutToggle(), nullptr,
                                   Language::GetTextValue("Mobile.LoadoutsToggleButton"), false, buttonScale);
    const Vector2 centre =
        LayoutCalculator::GetAnchoredPosition(ControlId::Button, AnchorType::CentreBoth, Vector2::Zero);
    const int worn = Main::LocalPlayer().CurrentLoadoutIndex;
    DrawIcon(kIcon, worn, centre, Color::White);
    if (state != InputState::None && HasPointer() && XNAEmberRunner::PrimaryInputMode() != ForcedInputMode::Touch) {
        DrawIcon(kHighlight, worn, centre, Main::OurFavoriteColor);
    }
    return state == InputState::Clicked;
}

void GUIEquipmentLoadout::DrawLoadouts() {
    Equipment_Layout& layout = Equipment_Layout::Instance();
    // No index equals -1, so without a hovered cell no name or highlight is drawn.
    loadoutOver = -1;
    GUIItemGrid::Draw(
        layout.DisplayLoadouts(), UniformScale(layout.LoadoutScale), [this](int index) { LoadoutOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
            LoadoutDraw(index, position, scale);
        },
        LoadoutCount, layout.LoadoutBackingTexture.Texture());
}

void GUIEquipmentLoadout::LoadoutOver(int index) {
    loadoutOver = index;
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::Loadout, index);
    if (FreshPress()) {
        Main::LocalPlayer().TrySwitchingLoadout(index);
        CloseExpandedFilter();
    }
}

void GUIEquipmentLoadout::LoadoutDraw(int index, Vector2 position, float scale) const {
    // Size is already scaled, so half of it added to position gives the centre for highlight and
    // icon.
    const Vector2 size = GUIItemGrid::CellSize(TextureAssets::InventoryBack7.Value()) * scale;
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, size));
    LayoutCalculator::DrawPlate(*Main::spriteBatch, position, scale, TextureAssets::InventoryBack7.Value());
    if (index == loadoutOver) {
        Main::MouseText(Language::GetTextValue(kLoadoutNames[index]));
        LayoutCalculator::DrawCentred(*Main::spriteBatch, position + size / 2, scale,
                                      TextureAssets::InventoryHighlight.Value());
    }
    DrawIcon(kIcon, index, position + size / 2, Color::White);
}

} // namespace sod
