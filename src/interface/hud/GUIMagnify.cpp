/*
 * Enlarges a part of the world for a finger that works on tiles. Each frame Draw asks
 * WorkingFinger whether there is such a finger, and DrawMagnifiedLayer then draws the grid, the
 * world cursor and a frame on a render layer of their own. PlaceRegions writes into the shared
 * camera settings what to enlarge and where to show it. The camera is applied last, once those
 * regions are set.
 */
#include "interface/hud/GUIMagnify.h"

#include "content/ids/ItemID.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/hud/HudContext.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/layouts/Magnify_Layout.h"
#include "interface/layouts/Zoom_Layout.h"
#include "interface/overlays/Cursors.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {
namespace {

constexpr int kMagnifierLayer = 10;

constexpr int kFineTools[] = {
    ItemID::Wrench,       ItemID::WireCutter,        ItemID::Actuator,           ItemID::BlueWrench,
    ItemID::GreenWrench,  ItemID::Paintbrush,        ItemID::PaintRoller,        ItemID::PaintScraper,
    ItemID::PaintSprayer, ItemID::SpectrePaintbrush, ItemID::SpectrePaintRoller, ItemID::SpectrePaintScraper,
    ItemID::WireKite,     ItemID::YellowWrench,      ItemID::MulticolorWrench,   ItemID::ArchitectGizmoPack,
};

bool WorksOnTiles(const Item& item) {
    // Tile 0 is a real tile, so createTile counts from zero, while createWall has to be above it.
    return item.createTile >= 0 || item.createWall > 0 || item.pick > 0 || item.axe > 0 || item.hammer > 0 ||
           std::ranges::count(kFineTools, item.type) > 0;
}

/// The finger that wants magnifying, or null.
const Cursor* WorkingFinger() {
    if (Main::gameMenu() || Main::mapFullscreen() || Hud::SettingsVisible() || Hud::KeyboardEnabled()) {
        return nullptr;
    }
    const Player& player = Main::LocalPlayer();
    const Cursor* finger = player.dead ? nullptr : XNAUIInputLayer::Instance->GetWorldCursor();
    return finger != nullptr && finger->Down && WorksOnTiles(player.inventory[player.selectedItem]) ? finger : nullptr;
}

// The lower bound is applied last, so it wins when the region is larger than the limit. With a
// size of 200 and a limit of 1000, a corner at 950 becomes 800 and one at -30 becomes 0.
float KeepInside(float corner, float size, int limit) {
    return Max(Min(corner, ToFloat(limit) - size), 0.0f);
}

void PlaceRegions(XNAWorldCameraSettings& camera, Vector2 finger) {
    const Magnify_Layout& layout = *Magnify_Layout::Instance;
    const Vector2 shown = layout.Panel.Size * camera.ZoomScale;
    // The source is smaller than the panel by the zoom: 300 shown at a zoom of 2 takes 150 from
    // the world.
    const Vector2 source = shown / layout.WorldZoom;
    camera.MagnifySrcRegionSize = source.Floor();
    camera.MagnifySrcRegionOffset = Vector2(KeepInside(finger.X - source.X / 2, source.X, camera._cameraWidth),
                                            KeepInside(finger.Y - source.Y / 2, source.Y, camera._cameraHeight))
                                        .Floor();

    // Above the finger if there is room, and otherwise beside it.
    const Vector2 centred = finger - shown / 2;
    camera.MagnifyDstRegionSize = shown;
    // With a panel 200 high, a finger at 400 puts its top at 100, so it ends 100 above the finger.
    // At 250 there is no such room, and the panel moves one width to the left, or to the right if
    // the left has no room.
    camera.MagnifyDstRegionOffset =
        centred.Y >= shown.Y ? Vector2(KeepInside(centred.X, shown.X, camera._cameraWidth), centred.Y - shown.Y)
                             : Vector2(centred.X + (centred.X >= shown.X ? -shown.X : shown.X), Max(centred.Y, 0.0f));
}

void DrawMagnifiedLayer(XNAWorldCameraSettings& camera, const Cursor& finger) {
    const Vector2 onScreen =
        XNAEmberRunner::AdjustScreenPositionForWorld(XNAEmberRunner::AdjustRealScreenForUI(finger.Position)) -
        Main::screenPosition();
    const Magnify_Layout& layout = *Magnify_Layout::Instance;
    Zoom_Layout& zoom = *Zoom_Layout::Instance;

    // What was queued earlier is flushed before the layer changes, so that it stays on its own
    // layer.
    Main::FlushBatches();
    const ScopedValue layer(GeometryBuffer::RenderLayer, kMagnifierLayer);
    // The world's mouse stands at the finger while the grid and cursor are drawn, and gets its old
    // place back at the end of the scope.
    const ScopedValue mouseX(Main::worldMouseX(), ToInt(onScreen.X));
    const ScopedValue mouseY(Main::worldMouseY(), ToInt(onScreen.Y));
    const ScopedValue cursorScale(zoom.DefaultMagnifyCursorScale,
                                  zoom.DefaultMagnifyCursorScale * (zoom.ScaleCursorWithZoom ? layout.WorldZoom : 1));
    Main::spriteBatch->Begin();
    Main::DrawTileGridOption(true);
    Main::DrawWorldCursor(true);
    // The regions must be set before the panel is drawn, as it frames the source region rather
    // than the enlarged copy.
    PlaceRegions(camera, onScreen);
    GUIPanel::DrawAtPosition(layout.Panel, camera.MagnifySrcRegionOffset, camera.MagnifySrcRegionSize);
    Main::spriteBatch->End();
    // Flushed while the scoped layer still holds; it is restored on return.
    Main::FlushBatches();
}

} // namespace

void GUIMagnify::Draw() {
    XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    const Cursor* finger = EnableMagnify ? WorkingFinger() : nullptr;
    const bool wasActive = std::exchange(camera.MagnifyActive, finger != nullptr);
    if (finger != nullptr) {
        DrawMagnifiedLayer(camera, *finger);
    }
    // One more call after the magnifying ends lets the camera take in that it is off.
    if (camera.MagnifyActive || wasActive) {
        camera.ApplyCamera();
    }
}

} // namespace sod
