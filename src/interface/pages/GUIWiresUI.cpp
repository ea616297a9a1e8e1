/*
 * Runs the popup that switches wire colours, cutter and actuator on or off, and draws small lights
 * by the cursor that show the same choice. All of it reads and writes one set of flags, ToolMode,
 * so a toggle shows in the buttons, the panel's backing and the lights without further copying.
 * Open places the popup and registers its hit test; DrawOverlay then decides on each call whether
 * it may stay, takes the controller focus and draws the buttons, whose clicks change the flags.
 */
#include "interface/pages/GUIWiresUI.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/layouts/WireUI_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {
namespace {

using namespace Page;
using WiresUI::Settings::DrawToolAllowActuators;
using WiresUI::Settings::DrawToolModeUI;
using WiresUI::Settings::ToolMode;
using Mode = MultiToolMode;

constexpr int kIconSize = 36;
constexpr int kCutterSlot = 4;

struct Tool {
    Mode mode;
    /// On the sheet of building aids; the cutter has pictures of its own.
    int icon;
};

// The order matters. The cutter must stay at index kCutterSlot, and the actuator must stay last
// because ToolCount hides it by shortening the list from 6 to 5. The cutter's icon number has no
// effect, as ItemDraw replaces its sheet and frame.
constexpr Tool kTools[] = {{Mode::Red, 4},    {Mode::Green, 6},  {Mode::Blue, 5},
                           {Mode::Yellow, 7}, {Mode::Cutter, 0}, {Mode::Actuator, 9}};

struct Light {
    Mode mode;
    Color color;
    /// In a ring around the actuator, and in a diamond without it.
    Vector2 withActuator;
    Vector2 alone;
};

// Comes to 8.4 pixels, so the four lights sit closer together when there is no actuator in the
// middle.
constexpr float kDiamond = 12 * 0.7f;
constexpr Light kLights[] = {{Mode::Yellow, {253, 254, 83}, {12, 0}, {kDiamond, 0}},
                             {Mode::Green, {83, 253, 153}, {6, 12}, {0, kDiamond}},
                             {Mode::Blue, {83, 180, 253}, {-6, 12}, {-kDiamond, 0}},
                             {Mode::Red, {253, 58, 61}, {-12, 0}, {0, -kDiamond}},
                             {Mode::Actuator, Color::WhiteSmoke, {0, 0}, {0, 0}}};

bool IsOn(Mode mode) {
    return HasFlag(ToolMode(), mode);
}

// Exclusive or flips this one flag and leaves the others alone, so several colours can be on
// together and a second click undoes the first.
void Toggle(Mode mode) {
    ToolMode() = static_cast<Mode>(static_cast<int>(ToolMode()) ^ static_cast<int>(mode));
}

int ToolCount() {
    return ToInt(std::size(kTools)) - (DrawToolAllowActuators() ? 0 : 1);
}

// Measured from the placement backing even while the cutter is on. CalculateRegion, the grid and
// the buttons' anchors share this size, so the layout doesn't move when the backing changes.
Vector2 ButtonSize() {
    return GUITransactionButton::GetRegion(WireUI_Layout::Instance().PlacementBacking).Size();
}

void DrawLights(SpriteBatch& batch, Vector2 centre) {
    constexpr Rectangle kBox{128, 0, 10, 10};
    constexpr Rectangle kDot{140, 2, 6, 6};
    constexpr Rectangle kCutterMark{148, 2, 6, 6};
    constexpr Color kDark{50, 50, 50};
    Texture2D* sheet = TextureAssets::BuilderAcc.Value();
    const bool actuators = DrawToolAllowActuators();
    for (const Light& light : kLights) {
        if (light.mode == Mode::Actuator && !actuators) {
            continue;
        }
        const Vector2 place = centre + (actuators ? light.withActuator : light.alone);
        // Rounds down to whole pixels: around a centre at 100, offsets of 8.4 and -8.4 land on 108
        // and 91.
        const Vector2 position(std::floor(place.X), std::floor(place.Y));
        // Half the frame is the origin, so the 10-pixel box and the 6-pixel dot share a centre
        // without offsets of their own.
        const auto draw = [&](Rectangle frame, Color color) {
            batch.Draw(sheet, position, frame, color, 0, frame.Size() / 2, 1.0f);
        };
        draw(kBox, kDark);
        // A light that is off keeps 35% of its colour, so a channel of 253 falls to about 88 and
        // the hue can still be told.
        draw(kDot, IsOn(light.mode) ? light.color : Color::Lerp(light.color, Color::Black, 0.65f));
        if (IsOn(Mode::Cutter)) {
            draw(kCutterMark, kDark);
        }
    }
}

} // namespace

// On touch the popup hangs from the pressed Interact control, otherwise from the world's cursor.
// IsOver is registered only after the position has been clamped.
void GUIWiresUI::Open() {
    const VirtualControlsHardwareConfigurationMapping_Layout* slot = nullptr;
    const Vector2 position =
        Icons().DisplayTouchOptions()
            ? Gui().GUIVirtualInputController->GetPressedControlPosition(TouchAction::Interact, slot) +
                  WireUI_Layout::Instance().TouchPanelOffset
            : WorldCursorOnScreen();
    PopupPosition = ClampPositionToScreen(position);
    Intercept([this](Vector2 point) { return IsOver(point); });
}

Rectangle GUIWiresUI::CalculateRegion() const {
    const WireUI_Layout& layout = WireUI_Layout::Instance();
    return WithMargins(GUIItemGrid::CalculateRegion(layout.ToolOptions, UniformScale(1), ButtonSize(), ToolCount()),
                       layout.BackingTLOffset, layout.BackingBROffset);
}

// PopupPosition is set to the wished place first so that the region can be measured there; the
// return value is the corrected place, which the caller must store.
Vector2 GUIWiresUI::ClampPositionToScreen(Vector2 position) {
    PopupPosition = position;
    const Rectangle region = CalculateRegion();
    Vector2 shift = ShiftOntoScreen(region);
    if (Icons().DisplayTouchOptions()) {
        Texture2D* icon = nullptr;
        Rectangle frame;
        GUIQuickActionButton::GetIconFrame(GUIQuickActionButton::Action::Interact, icon, frame);
        if (region.Y < frame.Height) {
            // There is no room above the button that opened it.
            const WireUI_Layout& layout = WireUI_Layout::Instance();
            // Replaces the vertical shift found above and keeps the horizontal one, moving the
            // popup below the button. With a region 100 high, an icon 40 high and offsets of -60
            // and -10, it moves down by 210.
            shift.Y = ToFloat(region.Height + frame.Height) - layout.TouchPanelOffset.Y - layout.BackingTLOffset.Y;
        }
    }
    return position + shift;
}

// More than a test: it closes the popup when some page other than the inventory is open, so asking
// about a point can change DisplayOptions.
bool GUIWiresUI::IsOver(Vector2 position) {
    if (Main::gameMenu() || !DisplayOptions || Gui().GUISettings->Visible() || !DrawToolModeUI()) {
        return false;
    }
    if (Deref(InterfaceStyles_Layout::Active()).AnyOpen() && !Icons().IsPageSelected(PageCategory::Inventory)) {
        Close();
        return false;
    }
    return CalculateRegion().Contains(position.ToPoint());
}

/// With a mouse, the popup lasts only as long as the pointer stays on it.
bool GUIWiresUI::MayStay() const {
    // The tool must be in use in any case. After that, being able to interact, not using the
    // keyboard, or having no pointer is each enough; only a plain mouse has to stay inside the
    // region with the secondary button up.
    return DrawToolModeUI() && (CanInteract() || !KeyboardMode() || !HasPointer() ||
                                (CalculateRegion().Contains(Main::MouseScreen().ToPoint()) && !SecondaryHeld()));
}

void GUIWiresUI::DrawOverlay() {
    if (DisplayOptions && (GUIPageIcons::ClickedOutOfRegion(CalculateRegion()) || !MayStay())) {
        Close();
    }
    if (!DisplayOptions) {
        return;
    }

    // What was queued before is put out first, so the popup lands on top of it. The deferred batch
    // keeps the order of the calls below, panel before buttons.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    // Activate runs when focus changes hands, not on each frame the popup is open.
    if (Focus() != &_controller) {
        Focus() = &_controller;
        _controller.Activate();
    }
    if (OfferClosing()) {
        Close();
        return;
    }

    const WireUI_Layout& layout = WireUI_Layout::Instance();
    const GUIInputRegionManager::Interceptor interceptor = PickingInterceptor;
    // The interceptor covers the popup's own area, so it is switched off while the buttons read
    // their input and restored on return.
    const ScopedValue ownControls(interceptor->Active, false);
    const Rectangle region = CalculateRegion();
    GUIPanel::DrawAtPosition(IsOn(Mode::Cutter) ? layout.CutterBacking : layout.Backing, region.TopLeft(),
                             region.Size());
    // The hover callback is empty because each button handles the pointer itself inside ItemDraw.
    GUIItemGrid::Draw(
        layout.ToolOptions, UniformScale(1), {},
        [this](const ItemGrid_Layout&, int index, Vector2 position, float) { ItemDraw(index, position); }, ButtonSize(),
        ToolCount());
}

void GUIWiresUI::ItemDraw(int index, Vector2 position) {
    const WireUI_Layout& layout = WireUI_Layout::Instance();
    const TransactionButton_Layout& button = IsOn(Mode::Cutter) ? layout.RemovalBacking : layout.PlacementBacking;
    const Tool& tool = kTools[index];
    Texture2D* sheet = TextureAssets::BuilderTools.Value();
    // Icons lie in one row, 36 pixels apart: the green tool's icon 6 starts at x = 216.
    Rectangle frame(kIconSize * tool.icon, 0, kIconSize, kIconSize);
    if (index == kCutterSlot) {
        sheet = TextureAssets::WireUi[IsOn(Mode::Cutter) ? 7 : 6].Value();
        frame = {0, 0, 32, 32};
    }

    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, ButtonSize()));
    // The cutter passes true whatever its state, since its state shows in the choice of texture 7
    // or 6. A click takes effect at once, so buttons drawn later in the same pass already see the
    // new mode.
    if (GUITransactionButton::Draw(button, sheet, frame, "", false, ButtonScales[index], std::nullopt,
                                   index == kCutterSlot || IsOn(tool.mode), PadActive()) == InputState::Clicked) {
        Toggle(tool.mode);
    }
}

// The lights are left out while the player can interact with something, and with a mouse also when
// there is no world cursor to stand beside.
void GUIWiresUI::DrawCursor() {
    if (!DrawToolModeUI() || CanInteract() ||
        (KeyboardMode() && XNAUIInputLayer::Instance->GetWorldCursor() == nullptr)) {
        return;
    }
    DrawLights(*Main::spriteBatch, WorldCursorOnScreen() + WireUI_Layout::Instance().CursorPanelOffset);
}

} // namespace sod
