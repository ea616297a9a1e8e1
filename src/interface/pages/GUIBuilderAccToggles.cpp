/*
 * Draws the button for the builder tools and, while Enabled, a popup of switches whose status is
 * kept in the local player's builderAccStatus. Draw first closes the popup if a press fell outside
 * or its place is taken, then draws the button, then the popup. DrawPopup rebuilds items and
 * measures toggleSize before asking for the region, which depends on both, and ItemDraw handles
 * each cell and its press. The first drawing also registers a picking interceptor that calls
 * IsOverBuilderTools. Close removes it, so the popup must be shut through Close and not by
 * clearing Enabled.
 */
#include "interface/pages/GUIBuilderAccToggles.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/Texture2D.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/BuilderAccToggles_Layout.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;
using Layout = BuilderAccToggles_Layout;

// The values are indices into kTexts and builderAccStatus and, below kBlockSwap, the picture's
// place in the shared sheet. Reordering or inserting one shifts all three. Those from kBlockSwap
// on have sheets of their own and are told apart by comparing with it.
enum Switch {
    kRuler,
    kGrid,
    kActuator,
    kPaint,
    kRedWire,
    kBlueWire,
    kGreenWire,
    kYellowWire,
    kWireMode,
    kActuators,
    kBlockSwap,
    kBiomeTorches
};

constexpr int kIconSize = 36;
// The last level a press can reach for a switch with one text. The hidden level after it has a
// name and a tint, but ItemDraw does not step to it.
constexpr int kFaded = 2;

/// For on and for off. A switch with one text goes through the levels of brightness instead.
constexpr std::pair<const char*, const char*> kTexts[] = {
    {"GameUI.RulerOn", "GameUI.RulerOff"},
    {"GameUI.MechanicalRulerOn", "GameUI.MechanicalRulerOff"},
    {"GameUI.ActuationDeviceOn", "GameUI.ActuationDeviceOff"},
    {"GameUI.PaintSprayerOn", "GameUI.PaintSprayerOff"},
    {"Game.RedWires", nullptr},
    {"Game.BlueWires", nullptr},
    {"Game.GreenWires", nullptr},
    {"Game.YellowWires", nullptr},
    {"GameUI.WireModeForced", "GameUI.WireModeNormal"},
    {"Game.Actuators", nullptr},
    {"GameUI.BlockReplacerOn", "GameUI.BlockReplacerOff"},
    {"GameUI.TorchTypeSwapperOn", "GameUI.TorchTypeSwapperOff"},
};
// Indexed by status, so 0 is the brightest.
constexpr const char* kLevels[] = {"GameUI.Bright", "GameUI.Normal", "GameUI.Faded", "GameUI.Hidden"};

// With two texts, 0 means on and any other status off. With one text, the level follows the name:
// kRedWire at status 1 joins the red wire text and the normal level with a colon. A status outside
// kLevels leaves the part after the colon blank.
std::string Tooltip(int toggle, int status) {
    const auto [on, off] = kTexts[toggle];
    if (off != nullptr) {
        return GetTextValue(status == 0 ? on : off);
    }
    return fmt::format("{0}: {1}", GetTextValue(on),
                       status >= 0 && status < std::ssize(kLevels) ? GetTextValue(kLevels[status]) : "");
}

// Switches from kBlockSwap on stay white, as their picture already shows the state. The others are
// white at 0, then grey: 127 per channel at 1, about 84 at 2 and about 42 beyond.
Color Tint(int toggle, int status) {
    if (toggle >= kBlockSwap || status == 0) {
        return Color::White;
    }
    return Color(127, 127, 127) * (status == 1 ? 1.0f : status == kFaded ? 0.66f : 0.33f);
}

// In the shared sheet the switch's value picks the column: kPaint is 3, so its picture starts at x
// = 108. The other two sheets hold two frames in opposite order: at status 0 block swap uses frame
// 0 and the torches frame 1, and at status 1 it is the reverse.
std::pair<Texture2D*, Rectangle> Picture(int toggle, int status) {
    if (toggle < kBlockSwap) {
        return {TextureAssets::BuilderTools.Value(), {kIconSize * toggle, 0, kIconSize, kIconSize}};
    }
    Texture2D* sheet = (toggle == kBlockSwap ? TextureAssets::BlockSwap : TextureAssets::BiomeTorch).Value();
    return {sheet, Utils::Frame(Deref(sheet), 2, 1, (status != 0) == (toggle == kBlockSwap) ? 1 : 0)};
}

/// Moves a control aside for the collapsed coins and ammunition.
[[nodiscard]] ScopedValue<float> Shifted(Vector2& location) {
    // The old X returns when the result is destroyed, so callers must hold it in a named variable
    // until they have finished measuring or drawing. Two held at once on the same location would
    // shift it twice.
    return ScopedValue(location.X, location.X - (CoinsCollapsed() ? kCollapsedShift : 0));
}

} // namespace

TransactionButton_Layout& Layout::ToggleButton() {
    return TouchOr(ToggleBuilderAccessories_Horizontal, ToggleBuilderAccessories);
}

ItemGrid_Layout& Layout::ToggleOptionsGrid() {
    return TouchOr(ToggleOptions_Horizontal, ToggleOptions);
}

// May be called repeatedly: without an interceptor it only clears the flag. The exchange empties
// the member, which is how DrawPopup knows to register again at the next opening.
void GUIBuilderAccToggles::Close() {
    if (pickingInterceptor) {
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(std::exchange(pickingInterceptor, nullptr));
    }
    Enabled = false;
}

// Covers the grid and its backing margins, and applies the collapsed shift itself, so the caller
// must not hold one on the grid's location. The result is right only once items and toggleSize are
// filled.
Rectangle GUIBuilderAccToggles::GetRegion() {
    Layout& layout = Layout::Instance();
    const auto shift = Shifted(layout.ToggleOptionsGrid().FirstItemLocation);
    return WithMargins(GUIItemGrid::CalculateRegion(layout.ToggleOptionsGrid(), UniformScale(layout.ToggleScale),
                                                    toggleSize, items.Count()),
                       layout.BackingTLOffset, layout.BackingBROffset);
}

// Called by the interceptor, outside this popup's drawing. It therefore checks that the inventory
// page is still selected, closing the popup if not, and measures under that page's anchor.
bool GUIBuilderAccToggles::IsOverBuilderTools(Vector2 position) {
    if (!Enabled || !Icons().IsPageSelected(PageCategory::Inventory)) {
        Close();
        return false;
    }
    return WithAnchorOf(PageCategory::Inventory,
                        [&] { return GetRegion().Contains(ToInt(position.X), ToInt(position.Y)); });
}

void GUIBuilderAccToggles::RefreshList() {
    const Player& player = Main::LocalPlayer();
    const bool wires = player.InfoAccMechShowWires;
    // This is the order on screen, which differs from the enum. With only wires available, index 2
    // is kRedWire, whose value is 4, so a cell index must go through items before it is used as a
    // switch. Block swap is offered without a condition, so the list is never empty.
    const std::pair<Switch, bool> offered[] = {{kWireMode, wires},
                                               {kActuators, wires},
                                               {kRuler, player.rulerLine},
                                               {kGrid, player.rulerGrid},
                                               {kActuator, player.autoActuator},
                                               {kPaint, player.autoPaint},
                                               {kRedWire, wires},
                                               {kBlueWire, wires},
                                               {kGreenWire, wires},
                                               {kYellowWire, wires},
                                               {kBlockSwap, true},
                                               {kBiomeTorches, player.unlockedBiomeTorches}};
    items.Clear();
    for (const auto& [toggle, shown] : offered) {
        if (shown) {
            items.Add(toggle);
        }
    }
}

void GUIBuilderAccToggles::Draw() {
    TransactionButton_Layout& button = Layout::Instance().ToggleButton();
    const auto shift = Shifted(button.Location);
    // A press on the button is not outside. Otherwise it would close the popup here and return,
    // and Toggle would not get to move the focus. The shift above must already be in force for the
    // button's region to match where it is drawn.
    const bool pressedOutside = Enabled && GUIPageIcons::ClickedOutOfRegion(GetRegion()) &&
                                GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(button));
    const bool placeTaken = (CoinsCollapsed() && Icons().IsPageSelected(PageCategory::Chest)) ||
                            (Gui().GUIInventorySplitStack->open && !Icons().UseConsoleStyle);
    // The return leaves out the button as well, so nothing of this control is drawn while its
    // place is taken.
    if (pressedOutside || placeTaken) {
        Close();
        return;
    }

    if (DrawButton()) {
        Toggle();
    }
    if (Enabled) {
        DrawPopup();
    }
}

/// True when the popup is to open or close.
bool GUIBuilderAccToggles::DrawButton() {
    const std::string label = GetTextValue(Enabled ? "Mobile.BuilderToolsClose" : "Mobile.BuilderTools");
    bool padToggle = false;
    if (Gui().GUIInventory->HasFocus()) {
        Offer(ActionSource::InterfaceLeft, Mappings().BuilderTools, label);
        if (Enabled) {
            Offer(ActionSource::InterfaceLeft, BackAction(), label);
        }
        // The back action counts only while the popup is open, so that when it is closed the
        // action keeps its usual meaning for the page.
        padToggle = PadConnected() && (WentUp(Mappings().BuilderTools) || (Enabled && WentUp(BackAction())));
    }

    if (Enabled) {
        Undim();
    }
    // The button stands left of the "or" so that it is drawn in any case. The other way round, a
    // gamepad press would skip its drawing for that frame.
    return GUITransactionButton::Draw(Layout::Instance().ToggleButton(), nullptr, label, false, toggleButtonScale) ==
               InputState::Clicked ||
           padToggle;
}

void GUIBuilderAccToggles::Toggle() {
    if (Enabled) {
        Close();
        // Closing hands the focus to the ammunition grid, at column 1 and row 0. The cell is set
        // before the focus moves there.
        Navigators().Ammo()->itemColmun = 1;
        Navigators().Ammo()->itemRow = 0;
        Focus() = Navigators().Ammo();
        return;
    }

    // Comes before Enabled is set, so that nothing done while closing popups can undo this
    // opening.
    Gui().ClosePopups();
    Enabled = true;
    RefreshList();
    Focus() = Navigators().Inventory();
    Focus()->Activate();
}

void GUIBuilderAccToggles::DrawPopup() {
    // Registered at the first drawing and kept until Close. The callback captures this object, so
    // the object must outlive the registration.
    if (!pickingInterceptor) {
        pickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOverBuilderTools(position); });
    }
    // Off while the popup draws, since its own switches lie in the region the interceptor claims.
    // It goes back on at the end to cover the time between drawings.
    pickingInterceptor->Active = false;

    Layout& layout = Layout::Instance();
    // Rebuilt on each drawing, because what the player has available can change while the popup is
    // open.
    RefreshList();
    hoverItem = -1;
    // Must precede GetRegion, which computes the backing from this size.
    toggleSize = GUITransactionButton::GetRegion(layout.ToggleEntry).Size();
    const Rectangle region = GetRegion();
    GUIPanel::DrawAtPosition(layout.Backing, region.TopLeft(), region.Size());

    // Taken only after GetRegion has returned, because that applies the same shift for itself and
    // the backing would otherwise move twice.
    const auto shift = Shifted(layout.ToggleOptionsGrid().FirstItemLocation);
    const auto over = [this](int index) {
        hoverItem = index;
        ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::BuilderAccessories, index);
    };
    GUIItemGrid::Draw(
        layout.ToggleOptionsGrid(), UniformScale(layout.ToggleScale), over,
        [this](const ItemGrid_Layout&, int index, Vector2 position, float) { ItemDraw(index, position); }, toggleSize,
        items.Count());
    pickingInterceptor->Active = true;
}

void GUIBuilderAccToggles::ItemDraw(int index, Vector2 position) {
    const int toggle = items[index];
    // A reference into the player's own array, so the step below takes effect at once.
    int& status = Main::LocalPlayer().builderAccStatus[toggle];
    if (index == hoverItem && FreshPress()) {
        // A switch with two texts goes 0, 1, 0, and one with a single text 0, 1, 2, 0. A higher
        // status that was already stored, such as 3, also returns to 0.
        status = status >= (kTexts[toggle].second == nullptr ? kFaded : 1) ? 0 : status + 1;
        SoundEngine::PlaySound(toggle >= kBlockSwap ? SoundID::Unlock : SoundID::MenuTick);
    }
    // Tested after the press has been handled, so the tooltip names the new status.
    if (index == hoverItem) {
        Main::MouseText(Tooltip(toggle, status));
    }

    TransactionButton_Layout& entry = Layout::Instance().ToggleEntry;
    // The layout is shared by all cells, so the three colours are set for each one. A colour left
    // alone would keep the tint of the switch drawn before.
    entry.ItemColour = entry.DisabledItemColour = entry.PressedItemColour = Tint(toggle, status);
    const auto [sheet, frame] = Picture(toggle, status);
    float scale = 0;
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, toggleSize));
    GUITransactionButton::Draw(entry, sheet, frame, "", false, scale, std::nullopt, status > 0, PadConnected());
}

} // namespace sod
