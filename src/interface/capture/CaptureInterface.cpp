/*
 * Runs the camera tool: opens and closes it, reads its buttons, feeds the three mouse modes and
 * steers the fade that hides the taking of a picture. Update moves the fade first, then handles
 * the toggle key, the buttons and the modes; Draw paints the same state in layers, with the black
 * on top. A shot goes from Press or QuickScreenshot to StartCamera, which parks its settings and
 * raises CameraLock; UpdateCamera passes them to CaptureManager::Capture some updates later. Until
 * EndCamera lowers that lock, Update reads no input and ToggleCamera does nothing.
 */
#include "interface/capture/CaptureInterface.h"

#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/controls/TriggersSet.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/CaptureManager.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/light/Lighting.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/capture/CaptureModes.h"
#include "interface/capture/CapturePicture.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/HudContext.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/map/GUIMap.h"
#include "interface/map/MapView.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIPanel.h"
#include "render/effects/DrawText.h"
#include "render/scene/DrawCapture.h"
#include "render/tiles/LiquidLayer.h"

namespace sod {
namespace {

// Counted in updates: the black gains or loses a fifth of its opacity with each one.
constexpr float CameraMaxFrame = 5;
// DrawCameraLock begins its text past a wait of 55 and divides the excess by 5, so this cap of 60
// is where the text reaches full strength.
constexpr float CameraMaxWait = 60;
/// The step of the fade at which the picture is begun; the screen is black by then.
constexpr float kShutterFrame = 4;

// The values index kButtons and set the places from left to right, so the two lists must keep the
// same order.
enum Button : int { QuickShot, Shoot, PinEdges, DragSides, Clear, ToggleMap, ChangeSettings, FolderNote, Close };

struct ButtonLook {
    /// An entry of `TextureAssets::Camera`, but for the map's button.
    int icon;
    const char* text;
    /// Shows while the button is of no use.
    const char* note;
    /// The mode that it selects.
    int mode;
};

// SelectedMode is never negative, so a button with this value is never drawn as the selected one.
constexpr int kNoMode = -1;
constexpr ButtonLook kButtons[] = {
    {7, InterfaceText::PictureOfThisView, nullptr, kNoMode},
    {0, InterfaceText::TakePicture, InterfaceText::PinCornersFirst, kNoMode},
    {2, InterfaceText::PinCorners, nullptr, 0},
    {3, InterfaceText::DragSides, nullptr, 1},
    {4, InterfaceText::ClearFrame, nullptr, kNoMode},
    {0, InterfaceText::OpenMap, InterfaceText::MapIsOff, kNoMode},
    {1, InterfaceText::CameraOptions, nullptr, 2},
    {6, InterfaceText::PicturesFolder, InterfaceText::PictureLiesHere, kNoMode},
    {5, InterfaceText::PutCameraAway, nullptr, kNoMode},
};
constexpr int kShowMapIcon = 4;
constexpr int kHideMapIcon = 0;

// The fade and the parked settings live outside the class because the static StartCamera has to
// reach them.
float _cameraFrame = 0;
float _cameraWaiting = 0;
std::optional<CaptureSettings> _cameraSettings;

bool BothPinned() {
    return CaptureInterface::EdgeA && CaptureInterface::EdgeB;
}

// Both the hit test and the drawing take their places from here. Button 0 starts at x = 24 and
// button 8 at 24 + 46 * 8 = 392, with gaps of 4 pixels that belong to no button.
Rectangle ButtonArea(int button) {
    constexpr int kSide = 42;
    constexpr int kStep = 46;
    return {24 + kStep * button, 18, kSide, kSide};
}

CaptureSettings ChosenSettings(Rectangle area) {
    const CaptureOptions& options = CaptureInterface::Options;
    CaptureSettings settings;
    settings.Area = area;
    settings.Biome = CaptureBiome::GetCaptureBiome(options.BiomeChoiceIndex);
    settings.CaptureBackground = !options.TransparentBackground;
    settings.CaptureEntities = options.IncludeEntities;
    settings.UseScaling = options.PackImage;
    settings.CaptureMech = WiresUI::Settings::DrawWires();
    return settings;
}

// Needs both corners, since GetArea would otherwise measure from a stand-by point; Press checks
// that first.
void ShootMarkedArea() {
    CaptureSettings settings = ChosenSettings(CaptureInterface::GetArea());
    if (settings.Biome.WaterStyle != kOceanWaterStyle) {
        Main::liquidAlpha()[kOceanWaterStyle] = 0;
    }
    CaptureInterface::StartCamera(std::move(settings));
}

/// Whatever is open would lie under the camera's buttons, and take no clicks.
void ClearTheView() {
    GUIInstance& gui = Hud::Gui();
    if (gui.GUIPageIcons->AnyPageSelected()) {
        gui.GUIPageIcons->Close(true);
    }
    gui.CloseDialoguesAndPopups();
    gui.CloseNonPageDialogues();
}

bool IsOverMapControls(Vector2 position) {
    return Main::mapFullscreen() && Hud::Gui().GUIMap->IsCursorOverFullScreenMapControls(position);
}

// Changes the map's own scale, not a copy. The lower bound keeps the whole world at least 80% of
// the screen's width: with 1920 pixels and 8400 tiles it is about 0.183, which makes the map 1536
// pixels wide.
void LimitMapScale() {
    float& scale = Main::mapFullscreenScale();
    scale = Clamp(scale, ToFloat(Main::screenWidth()) / ToFloat(Main::maxTilesX) * 0.8f, 16.0f);
}

} // namespace

// The order is fixed by the mode numbers in kButtons: 0 pins corners, 1 drags sides, 2 shows the
// options.
CaptureInterface::CaptureInterface() : Modes{MakeEdgeSelectionMode(), MakeDragBoundsMode(), MakeChangeSettingsMode()} {}
CaptureInterface::~CaptureInterface() = default;

void CaptureInterface::Update() {
    // Comes before the checks below because the black must still fade away after a shot, even with
    // the tool closed.
    UpdateCamera();
    if (CameraLock) {
        return;
    }
    const Player& user = Main::LocalPlayer();
    // The key acts on the update in which it goes down, not while it stays down. An item on the
    // pointer prevents opening but not closing.
    const bool toggleHeld = PlayerInput::Triggers().Current.ToggleCameraMode();
    if (Hud::SettingsVisible()) {
        // Their buttons would lie under the camera, and take no clicks.
        CaptureManager::Instance().SetActive(false);
    } else if (toggleHeld && !KeyToggleActiveHeld && (Main::mouseItem().IsAir() || Active) &&
               !Main::CaptureModeDisabled && !user.dead && !user.ghost) {
        if (!Active) {
            ClearTheView();
        }
        ToggleCamera(!Active);
    }
    // Recorded on the settings path too, so a key held while the settings close does not open the
    // camera by itself.
    KeyToggleActiveHeld = toggleHeld;
    if (!Active) {
        return;
    }

    constexpr int kEverywhere = 50'000;
    Deref(GUIInputRegionManager::Instance).RegisterInputRegion(-kEverywhere, kEverywhere, -kEverywhere, kEverywhere);
    Main::blockMouse = true;
    Main::LocalPlayer().mouseInterface = true;
    // Waits for the button to come up, so that a mode can tell the press that opened the tool from
    // a new one.
    if (JustActivated && Main::mouseLeftRelease() && !Main::mouseLeft()) {
        JustActivated = false;
    }
    // UpdateButtons stands first because it must run on each pass to refresh HoveredMode. The
    // modes are skipped only while the left button is down, so a click on a button cannot also pin
    // a corner beneath it.
    if ((UpdateButtons() || IsOverMapControls(Main::MouseScreen())) && Main::mouseLeft()) {
        return;
    }
    for (int mode = 0; mode < std::ssize(Modes); ++mode) {
        // Set again on each update because Scrolling changes SelectedMode without telling the
        // modes.
        Modes[mode]->Selected = mode == SelectedMode;
        Modes[mode]->Update();
    }
}

/// True while the pointer is on a button.
bool CaptureInterface::UpdateButtons() {
    // HoveredMode holds an index into kButtons, not a mode; -1 means that no button is under the
    // pointer.
    HoveredMode = -1;
    for (int button = 0; button < std::ssize(kButtons) && HoveredMode < 0; ++button) {
        if (ButtonArea(button).Contains(Main::MouseScreen().ToPoint())) {
            HoveredMode = button;
        }
    }
    if (HoveredMode >= 0 && Hud::FreshPress()) {
        Press(HoveredMode);
    }
    return HoveredMode >= 0;
}

// Buttons that carry a mode are handled by the table, the rest by the switch. FolderNote reaches
// the default case: it has nothing to do but show its text.
void CaptureInterface::Press(int button) {
    if (kButtons[button].mode != kNoMode) {
        SelectMode(kButtons[button].mode);
        return;
    }
    switch (button) {
    case QuickShot:
        QuickScreenshot();
        break;
    case Shoot:
        // Without both corners the press is swallowed; the button is gray then and its text says
        // why.
        if (BothPinned()) {
            ShootMarkedArea();
        }
        break;
    case Clear:
        SoundEngine::PlaySound(SoundID::MenuTick);
        ResetFocus();
        break;
    case ToggleMap:
        if (Main::mapEnabled()) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            Main::mapFullscreen() = !Main::mapFullscreen();
            Main::resetMapFull() = Main::mapFullscreen();
        }
        break;
    case Close:
        ToggleCamera(false);
        Main::blockMouse = true;
        Main::mouseLeftRelease() = false;
        // The hotbar comes back under the pointer, and would take the same press.
        XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
        break;
    default:
        break;
    }
}

void CaptureInterface::SelectMode(int mode) {
    if (SelectedMode != mode) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        SelectedMode = mode;
        // The tool is open already, so this makes no second sound and registers nothing; it runs
        // for its closing loop, which tells the old mode to stop and the new one to start.
        ToggleCamera(true);
    }
}

void CaptureInterface::ToggleCamera(bool on) {
    if (CameraLock) {
        return;
    }
    // The exchange stores the new state and compares it with the old one. The sound and the
    // interceptor therefore follow real changes, and each registration is matched by one removal.
    if (std::exchange(Active, on) != on) {
        SoundEngine::PlaySound(on ? SoundID::MenuOpen : SoundID::MenuClose);
        JustActivated = on;
        GUIInputRegionManager& regions = Deref(GUIInputRegionManager::Instance);
        if (on) {
            // The answer is false over the controls of the full-screen map, which exempts them
            // from the interception while the camera is open.
            _interceptor =
                regions.RegisterPickingInterceptor([](Vector2 position) { return !IsOverMapControls(position); });
            _interceptor->Active = true;
        } else {
            regions.UnregisterPickingInterceptor(std::exchange(_interceptor, nullptr));
        }
    }
    // Runs even when Active did not change, since SelectMode depends on it.
    for (int mode = 0; mode < std::ssize(Modes); ++mode) {
        Modes[mode]->ToggleActive(Active && mode == SelectedMode);
    }
}

// EndCamera has to come first, because ToggleCamera returns at once while CameraLock is set.
// Dropping the parked settings cancels a shot that has not begun, and zeroing the frame removes
// the black without a fade.
void CaptureInterface::PutAway() {
    EndCamera();
    _cameraSettings.reset();
    _cameraFrame = 0;
    ToggleCamera(false);
    ResetFocus();
}

void CaptureInterface::Scrolling() {
    constexpr int kNotch = 120;
    constexpr int kLastMode = 2;
    // Less than a whole notch counts as nothing. A negative remainder is lifted by 30, an even
    // number, so the wrapping in steps of 2 below gives the same mode: -120 becomes -1, then 29,
    // and from mode 0 the result is -29 + 30 = 1.
    int notches = PlayerInput::ScrollWheelDelta() / kNotch % 30;
    if (notches < 0) {
        notches += 30;
    }
    const int before = SelectedMode;
    SelectedMode -= notches;
    while (SelectedMode < 0) {
        SelectedMode += kLastMode;
    }
    if (SelectedMode != before) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

bool CaptureInterface::UsingMap() const {
    return CameraLock || Modes[SelectedMode]->UsingMap();
}

// From a clear screen, four updates bring the frame to 4; the fifth starts the picture and goes on
// to 5. Comparing floats for equality works because the frame moves in whole steps.
void CaptureInterface::UpdateCamera() {
    if (CameraLock && _cameraFrame == kShutterFrame && _cameraSettings) {
        // The exchange empties the slot before Capture runs, so one press gives one picture. If
        // Capture fails at once, it lowers CameraLock and the next line already fades back.
        CaptureManager::Instance().Capture(*std::exchange(_cameraSettings, std::nullopt));
    }
    _cameraFrame = Clamp(_cameraFrame + (CameraLock ? 1.0f : -1.0f), 0.0f, CameraMaxFrame);
    if (_cameraFrame == CameraMaxFrame) {
        _cameraWaiting = Min(_cameraWaiting + 1, CameraMaxWait);
    }
}

// Works with the tool closed, as UpdateCamera runs regardless. Both end tiles count, hence the +
// 1: if a tile is 16 pixels, a view from 1000 to 2920 covers tiles 62 to 182, a width of 121. The
// intersection cuts off what lies beyond the world.
void CaptureInterface::QuickScreenshot() {
    const Point first = (Main::screenPosition() / kTileSize).ToPoint();
    const Vector2 size(GUIMap::WorldScreenWidth(), GUIMap::WorldScreenHeight());
    const Point last = ((Main::screenPosition() + size) / kTileSize).ToPoint();
    const Rectangle view(first.X, first.Y, last.X - first.X + 1, last.Y - first.Y + 1);
    StartCamera(ChosenSettings(Rectangle::Intersect(view, {0, 0, Main::maxTilesX, Main::maxTilesY})));
}

// Takes no picture yet. A second call before the shutter replaces the parked settings.
void CaptureInterface::StartCamera(CaptureSettings settings) {
    SoundEngine::PlaySound(SoundID::Camera);
    _cameraSettings = std::move(settings);
    CameraLock = true;
    _cameraWaiting = 0;
}

// Leaves the frame alone; UpdateCamera then lowers it step by step.
void CaptureInterface::EndCamera() {
    CameraLock = false;
}

void CaptureInterface::ResetFocus() {
    EdgeA.reset();
    EdgeB.reset();
}

// The corners may be pinned in any order: (10, 20) and (14, 18) give x 10, y 18, width 5, height
// 3. A missing corner counts as (-1, -1), so callers check for both first.
Rectangle CaptureInterface::GetArea() {
    const Point a = EdgeA.value_or(Point(-1, -1));
    const Point b = EdgeB.value_or(Point(-1, -1));
    return {Min(a.X, b.X), Min(a.Y, b.Y), Abs(a.X - b.X) + 1, Abs(a.Y - b.Y) + 1};
}

void CaptureInterface::ConstraintPoints() {
    // A corner that is not pinned stays unset.
    for (std::optional<Point>* edge : {&EdgeA, &EdgeB}) {
        if (*edge) {
            *edge = PointWorldClamp(**edge, Lighting::OffScreenTiles);
        }
    }
}

// With 4200 tiles across and a fluff of 40, X ends up between 40 and 4159.
Point CaptureInterface::PointWorldClamp(Point point, int fluff) {
    return {Clamp(point.X, fluff, Main::maxTilesX - 1 - fluff), Clamp(point.Y, fluff, Main::maxTilesY - 1 - fluff)};
}

// Gives nothing while the map is closed, or within 10 tiles of the world's edge. With the map's
// origin at 100 and a scale of 2, a point at 150 is tile 25.
std::optional<Point> CaptureInterface::MapPointToTile(Vector2 point) {
    if (!Main::mapFullscreen()) {
        return std::nullopt;
    }
    LimitMapScale();
    const Point tile = ((point - BaseOfLargeMap()) / Main::mapFullscreenScale()).ToPoint();
    const bool onMap = tile.X >= 10 && tile.X < Main::maxTilesX - 10 && tile.Y >= 10 && tile.Y < Main::maxTilesY - 10;
    return onMap ? std::optional(tile) : std::nullopt;
}

// Gives the tile's upper left corner. Unlike the reverse it does not check the bounds, so an area
// that reaches the world's edge can still be placed.
std::optional<Vector2> CaptureInterface::TileToMapPoint(Point tile) {
    if (!Main::mapFullscreen()) {
        return std::nullopt;
    }
    LimitMapScale();
    return BaseOfLargeMap() + Vector2(tile.X, tile.Y) * Main::mapFullscreenScale();
}

// The order is the layering. DrawTip follows DrawButtons, which supplies its text, and
// DrawCameraLock comes last so that the black covers the cursor as well.
void CaptureInterface::Draw(SpriteBatch& spriteBatch) {
    Hud::DrawInOrder();
    for (const auto& mode : Modes) {
        mode->Draw(spriteBatch);
    }
    Main::mouseText = false;
    Hud::Gui().GUIHearts->Draw();
    Hud::Gui().GUIMana->Draw();
    Hud::DrawInOrder();
    DrawButtons(spriteBatch);
    // A button's long name would run into the heading.
    if (HoveredMode < 0) {
        Utils::DrawBorderStringBig(spriteBatch, Language::GetTextValue(InterfaceText::Camera),
                                   Vector2(Main::screenWidth() / 2, 100), Color::White, 1, 0.5f, 0.5f);
    }
    // Names fade once the pointer has left the interface, and it never touches that while the camera is out.
    if (Hud::Gui().GUIKeyboardMappings->KeyboardEnabled() || Main::mouseLeft()) {
        XNAUIInputLayer::Instance->ResetTimeWithoutCursor();
    }
    DrawTip();
    Main::DrawInterface_36_Cursor();
    DrawCameraLock(spriteBatch);
}

// FolderNote always counts as disabled, which keeps its icon gray and its note, the folder's path,
// in view.
bool CaptureInterface::IsButtonDisabled(int button) const {
    return (button == Shoot && !BothPinned()) || (button == ToggleMap && !Main::mapEnabled()) || button == FolderNote;
}

std::string CaptureInterface::ButtonText(int button) const {
    const ButtonLook& look = kButtons[button];
    const bool mapShown = button == ToggleMap && Main::mapFullscreen();
    std::string text = Language::GetTextValue(mapShown ? InterfaceText::CloseMap : look.text);
    if (look.note != nullptr && IsButtonDisabled(button)) {
        const LocalizedText note = Language::GetText(look.note);
        text += "\n" + (button == FolderNote ? note.Format(CapturePicture::Folder()) : note.Value());
    }
    return text;
}

void CaptureInterface::DrawButtons(SpriteBatch& spriteBatch) const {
    constexpr float kScale = 0.8f;
    // In the place of the hotbar. The buttons of the HUD begin right below it.
    static const Texture_Layout kBar("Images/UI/Theme/Popup");
    GUIPanel::DrawBacking(Vector2(2, 11), Vector2(456, 56), kBar.Texture(), Color::White);
    for (int button = 0; button < std::ssize(kButtons); ++button) {
        const ButtonLook& look = kButtons[button];
        const Rectangle area = ButtonArea(button);
        const auto& back = look.mode == SelectedMode                   ? TextureAssets::InventoryBack14
                           : button == PinEdges || button == DragSides ? TextureAssets::InventoryBack2
                                                                       : TextureAssets::InventoryBack;
        spriteBatch.Draw(back.Value(), Vector2(area.X, area.Y), std::nullopt, Main::inventoryBack * kScale, 0,
                         Vector2::Zero, kScale);
        const auto& icon = button != ToggleMap
                               ? TextureAssets::Camera[look.icon]
                               : TextureAssets::MapIcon[Main::mapFullscreen() ? kHideMapIcon : kShowMapIcon];
        Texture2D& picture = *icon.Value();
        // Drawn around its own centre, so icons of different sizes all sit in the middle: 26 * 0.8
        // = 20.8 pixels into an area of 42.
        spriteBatch.Draw(picture, Vector2(area.X, area.Y) + Vector2(26, 26) * kScale, std::nullopt,
                         IsButtonDisabled(button) ? Color::Gray : Color::White, 0,
                         Vector2(picture.Width, picture.Height) / 2, 1);
    }
    // Hands the text over; DrawTip puts it on the screen later in the same Draw.
    if (HoveredMode >= 0) {
        Main::MouseText(ButtonText(HoveredMode));
    }
}

void CaptureInterface::DrawTip() const {
    // A second line under a button's name would lie on the first of the options, so both stand beside them.
    const bool crossesOptions = SelectedMode == kButtons[ChangeSettings].mode && HoveredMode >= 0 &&
                                ButtonText(HoveredMode).find('\n') != std::string::npos;
    // The panel's right edge is at 115 + 224 = 339, so with the pointer at 200 the text is placed
    // as if it were at 339.
    const ScopedValue x(Main::mouseX(), crossesOptions ? Max(Main::mouseX(), kOptionsPanel.Right()) : Main::mouseX());
    Main::DrawPendingMouseText();
}

void CaptureInterface::DrawCameraLock(SpriteBatch& spriteBatch) const {
    constexpr float kTextDelay = 55;
    if (_cameraFrame <= 0) {
        return;
    }
    spriteBatch.Draw(TextureAssets::MagicPixel.Value(), Rectangle(0, 0, Main::screenWidth(), Main::screenHeight()),
                     Rectangle(0, 0, 1, 1), Color::Black * (_cameraFrame / CameraMaxFrame));
    // Runs from 1 to 5 once the wait passes 55, which gives the text opacities from 0.2 to 1. A
    // picture that is done sooner shows no figures.
    const float strength = _cameraWaiting - kTextDelay;
    if (_cameraFrame < CameraMaxFrame || strength <= 0) {
        return;
    }
    const FontRef font = FontAssets::DeathText.Value();
    const Vector2 middle(Main::screenWidth() / 2, Main::screenHeight() / 2);
    const std::string done = fmt::format("{:.0f} ", Min(CaptureManager::Instance().GetProgress() * 100, 100.0f));
    const Vector2 size = Deref(FontAssets::DeathText.Value()).MeasureString(done);
    const Color color = Color::White * (strength / 5);
    // The number ends at the middle of the screen and the rest begins there, so the slash stays
    // still while the digits grow.
    spriteBatch.DrawString(font, done, middle - Vector2(size.X, size.Y / 2), color);
    spriteBatch.DrawString(font, "/ 100%", middle - Vector2(0, size.Y / 2), color);
}

} // namespace sod
