/*
 * Turns pinches and the zoom slider into one pixel scale that spans the world and the full-screen
 * map. UpdatePinchZoom takes over two cursors in BeginPinch and measures them in ContinuePinch,
 * while the slider's layer calls UpdateCursor. Both ways end in ApplyPixelZoom: up to the camera's
 * MaxPixelScale it zooms the world, above that it shows the map. DefaultWorldZoomScale keeps the
 * world's scale for LoadDefaultZoom to restore.
 */
#include "interface/hud/GUIZoom.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/QelPlatform.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/DefaultZooms.h"
#include "interface/hud/HudContext.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/Zoom_Layout.h"
#include "interface/map/GUIMap.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using Hud::Gui;

constexpr float kLeastPixelScale = 0.5f;
constexpr float kGreatestPixelScale = 256;
constexpr float kTilesPerDraggedPixel = 0.06255f;

XNAWorldCameraSettings& WorldCamera() {
    return *XNAEmberRunner::_instance->WorldCameraSettings;
}

Vector2 Midpoint(const Cursor& first, const Cursor& second) {
    return XNAEmberRunner::AdjustRealScreenForUI((first.Position + second.Position) / 2);
}

/// The first two cursors that are down and pass the test; the second is null unless there are two.
std::array<Cursor*, 2> FindPair(const std::function<bool(const Cursor&)>& test) {
    std::array<Cursor*, 2> pair{};
    for (const auto& cursor : CursorManager::Instance->_cursors) {
        if (pair[1] == nullptr && cursor->Down && test(*cursor)) {
            pair[pair[0] == nullptr ? 0 : 1] = cursor.get();
        }
    }
    return pair;
}

// A finger on the world may pinch the world, and one on the interface layer may pinch the map if
// it is off the map's controls. A cursor held by another layer is refused.
bool FreeToPinch(const Cursor& cursor) {
    if (cursor.IgnoreForWorld) {
        return false;
    }
    const XNAUIInputLayer& layers = *XNAUIInputLayer::Instance;
    if (!Main::mapFullscreen()) {
        return cursor.InputLayer == nullptr || layers.IsWorldCursor(cursor);
    }
    return (cursor.InputLayer == nullptr || layers.IsUICursor(cursor)) &&
           !Gui().GUIMap->IsCursorOverFullScreenMapControls(XNAEmberRunner::AdjustRealScreenForUI(cursor.Position));
}

} // namespace

void LoadDefaultZooms() {
    if (GUIInstance::Active != nullptr) {
        Gui().GUIZoom->LoadDefaultZoom();
        Gui().GUIMap->LoadDefaultZoom();
    }
}

float GUIZoom::GetDefaultWorldZoomScale() const {
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::Stadia)) {
        return WorldCamera().MaxPixelScale();
    }
    // Without a layout there is no curve to evaluate, so the scale falls back to 1.
    return Zoom_Layout::Instance != nullptr ? Zoom_Layout::Instance->SliderToPixelScale.Evaluate(ZoomValue) : 1;
}

void GUIZoom::LoadDefaultZoom() {
    if (DefaultWorldZoomScale == 0) {
        DefaultWorldZoomScale = GetDefaultWorldZoomScale();
    }
    // A remembered scale may exceed the present camera's limit. The lower bound is applied last
    // and wins if the two conflict.
    DefaultWorldZoomScale = Max(Min(DefaultWorldZoomScale, WorldCamera().MaxPixelScale()), kLeastPixelScale);
    WorldCamera().ZoomScale = DefaultWorldZoomScale;
}

void GUIZoom::UpdatePinchZoom() {
    const bool allowed =
        !Hud::SettingsVisible() && (Main::mapFullscreen() ? PinchZoomMapEnabled : PinchZoomWorldEnabled);
    // Both the layer and the identity must match, so a pinch never carries on with a different
    // finger. The pair may come back in swapped order, which changes neither distance nor
    // midpoint.
    const auto [first, second] = FindPair([this](const Cursor& cursor) {
        return cursor.InputLayer == &_inputlayerZoomPinch && (&cursor == _zoomCursor0 || &cursor == _zoomCursor1);
    });
    // Once ended, a pinch resumes only through BeginPinch, which takes fresh starting values.
    _pinchZoomActive = _pinchZoomActive && allowed && second != nullptr;
    if (_pinchZoomActive) {
        ContinuePinch(*first, *second);
    } else if (allowed) {
        BeginPinch();
    }
}

void GUIZoom::BeginPinch() {
    const auto [first, second] = FindPair(FreeToPinch);
    if (second == nullptr) {
        return;
    }
    _zoomCursor0 = first;
    _zoomCursor1 = second;
    first->InputLayer = second->InputLayer = &_inputlayerZoomPinch;
    _pinchZoomActive = true;
    _initialDistance = (first->Position - second->Position).Length();
    _lastFrameGrabCentre = Midpoint(*first, *second);
    _lastFrameFullScreenMap = Main::mapFullscreen();
    // The map's scale is inverted into a pixel scale, so one number can run across the border
    // between world and map.
    _initialZoom = Main::mapFullscreen() ? kTileSize / Main::mapFullscreenScale() : WorldCamera().ZoomScale;
}

void GUIZoom::ContinuePinch(const Cursor& first, const Cursor& second) {
    Gui().GUIMap->ResetMapPing();
    const Vector2 centre = Midpoint(first, second);
    // Drags the map only if it was also open in the frame before, so the frame after OpenMap keeps
    // the position set there. The shift grows with the pixel scale, as each screen pixel then
    // covers more tiles.
    if (Main::mapFullscreen() && _lastFrameFullScreenMap) {
        Main::mapFullscreenPos() -=
            (centre - _lastFrameGrabCentre) * kTilesPerDraggedPixel * (kTileSize / Main::mapFullscreenScale());
    }
    _lastFrameGrabCentre = centre;
    _lastFrameFullScreenMap = Main::mapFullscreen();

    // At least 1, so that fingers that meet cause no division by zero. The scale is worked out
    // from the start of the pinch, so errors do not add up: from distance 200 at scale 1, closing
    // to 100 gives 2 and spreading to 400 gives 0.5.
    const float distance = Max((first.Position - second.Position).Length(), 1.0f);
    ApplyPixelZoom(Clamp(_initialDistance / distance * _initialZoom, kLeastPixelScale, kGreatestPixelScale));
}

void GUIZoom::ApplyPixelZoom(float pixelScale) {
    const float limit = WorldCamera().MaxPixelScale();
    // Where the map may not be opened, the scale stops at the limit: with a limit of 2, a request
    // for 3 becomes 2.
    if (!Main::mapEnabled() || (!Main::mapFullscreen() && !PinchZoomMapEnabled)) {
        pixelScale = Clamp(pixelScale, 0.0f, limit);
    }
    // Where the world may not be zoomed, the scale stays just above the limit, since a scale equal
    // to it would close the map. With a limit of 2, a request for 1.5 becomes 2.01.
    if (Main::mapFullscreen() && !PinchZoomWorldEnabled) {
        pixelScale = Max(pixelScale, limit + 0.01f);
    }

    if (pixelScale > limit) {
        if (!Main::mapFullscreen()) {
            OpenMap(limit);
        }
        Main::mapFullscreenScale() = kTileSize / pixelScale;
        return;
    }
    // Only the step that leaves the map asks for the lighting to be flushed.
    if (std::exchange(Main::mapFullscreen(), false)) {
        Main::flushLighting() = true;
    }
    ZoomWorld(pixelScale);
    WorldCamera().ApplyCamera();
}

// Stores the scale as given, without clamping; ApplyPixelZoom has limited it beforehand, and
// LoadDefaultZoom limits it on loading.
void GUIZoom::ZoomWorld(float pixelScale) {
    Gui().GUIVirtualInputController->TimeSinceModifyZoom = 0;
    WorldCamera().ZoomScale = DefaultWorldZoomScale = pixelScale;
    Main::SettingsSavePending() = true;
}

void GUIZoom::OpenMap(float maxPixelScale) {
    Main::playerInventory() = false;
    Gui().GUIPageIcons->Close(true);
    Main::LocalPlayer().SetTalkNPC(-1);
    Main::npcChatCornerItem() = 0;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Main::mapFullscreen() = true;
    Main::buffString.clear();
    // The camera waits at its limit, the scale at which the map gives way to the world again.
    WorldCamera().ZoomScale = DefaultWorldZoomScale = maxPixelScale;
    // The map is positioned in tiles, so the world pixel at the middle of the screen is divided by
    // the tile size.
    Main::mapFullscreenPos() =
        (Main::screenPosition() + Vector2(Main::screenWidth() / 2, Main::screenHeight() / 2)) / kTileSize;
}

void GUIZoom::UpdatePixelZoom() {
    ApplyPixelZoom(Zoom_Layout::Instance->SliderToPixelScale.Evaluate(ZoomValue));
}

bool GUIZoom::IsCursorOver(Vector2 position, float& sliderValue) const {
    const Zoom_Layout& layout = *Zoom_Layout::Instance;
    const Vector2 offset = position - LayoutCalculator::GetAnchoredPosition(layout.SliderAnchorControl,
                                                                            layout.SliderAnchor, layout.SliderLocation);
    const Vector2 back = GUIItemGrid::CellSize(TextureAssets::ColorBar.Value()) * layout.SliderBackScale;
    // Written even when the position is off the slider, for a drag that has left it. With a back
    // 220 wide and end caps of 10, the track is 200: an offset of 50 gives 0.75, and one of 120 is
    // clamped to 1.
    sliderValue = Clamp(offset.X / (back.X - 2 * layout.SliderEndCap) + 0.5f, 0.0f, 1.0f);
    const Vector2 reach = back / 2 + layout.SliderPickBorder;
    return Abs(offset.X) <= reach.X && Abs(offset.Y) <= reach.Y;
}

// A new cursor must be unclaimed, with no menu in the way and the bar's texture loaded, as its
// size sets the slider's. One that already owns the slider skips these tests and keeps dragging.
void GUIZoom::UpdateCursor(Cursor& cursor) {
    const bool owned = cursor.InputLayer == &_inputLayer;
    if (!owned && (cursor.InputLayer != nullptr || Main::gameMenu() || Hud::SettingsVisible() ||
                   TextureAssets::ColorBar.Value() == nullptr)) {
        return;
    }
    float value = 0;
    // IsCursorOver must stand first, because it fills in value. With owned in front, a running
    // drag would skip it and set the slider to 0.
    if (IsCursorOver(XNAEmberRunner::AdjustRealScreenForUI(cursor.Position), value) || owned) {
        cursor.InputLayer = &_inputLayer;
        ZoomValue = value;
        UpdatePixelZoom();
    }
}

} // namespace sod
