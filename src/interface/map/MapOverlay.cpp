/*
 * Draws the map's icons in layers and reports what the pointer is on. The overlay packs the view
 * of one draw into a context and hands it to each layer in the order they were added, together
 * with one shared text. Layers give the context places in tiles; it turns them into screen pixels,
 * drops clipped icons and answers whether the pointer is over the icon. A layer that is hit
 * overwrites the text, so the last one hit decides what is shown. Clicks on pylons and the removal
 * of old pings happen here too, as part of drawing.
 */
#include "interface/map/MapOverlay.h"

#include "base/core/Clock.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/camera/DroneCameraTracker.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/map/Pings.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"
#include "interface/elements/UIElement.h"

namespace sod {
namespace {

constexpr int kPylonIcons = 182;
constexpr double kPingSeconds = 15;
constexpr int kPingFramesPerSecond = 10;
constexpr int kPingFrames = 5;

bool IsPointerIn(Vector2 corner, Vector2 size) {
    const Point from = corner.ToPoint();
    return Rectangle(from.X, from.Y, ToInt(size.X), ToInt(size.Y)).Contains(Main::MouseScreen().ToPoint());
}

Vector2 SizeOf(Rectangle frame) {
    return {frame.Width, frame.Height};
}

} // namespace

// Without a clipping rectangle nothing is clipped.
bool MapOverlayDrawContext::Clips(Vector2 point) const {
    return _clippingRect && !_clippingRect->Contains(point.ToPoint());
}

MapOverlayDrawContext::DrawResult MapOverlayDrawContext::Draw(Texture2D& texture, Vector2 position,
                                                              Vector2 alignment) const {
    return Draw(texture, position, SpriteFrame(1, 1), alignment);
}

MapOverlayDrawContext::DrawResult MapOverlayDrawContext::Draw(Texture2D& texture, Vector2 position, SpriteFrame frame,
                                                              Vector2 alignment) const {
    const Vector2 anchor = OnScreen(position);
    const Rectangle source = frame.GetSourceRectangle(texture);
    const Vector2 origin = SizeOf(source) * alignment;
    const Vector2 corner = anchor - origin * _drawScale;
    // An icon is left out whole, not cut, once its anchor or its upper left corner leaves the
    // clipping rectangle. A clipped icon also reports no pointer, so it can't be hovered or
    // clicked.
    if (Clips(anchor) || Clips(corner)) {
        return {};
    }
    Main::spriteBatch->Draw(texture, anchor, source, Color::White, 0, origin, _drawScale);
    return {IsPointerIn(corner, Vector2(texture.Width, texture.Height) * _drawScale)};
}

MapOverlayDrawContext::DrawResult MapOverlayDrawContext::Draw(Texture2D& texture, Vector2 position, Color color,
                                                              SpriteFrame frame, float scaleIfNotSelected,
                                                              float scaleIfSelected, Vector2 alignment) const {
    const Vector2 anchor = OnScreen(position);
    if (Clips(anchor)) {
        return {};
    }
    const Rectangle source = frame.GetSourceRectangle(texture);
    const Vector2 origin = SizeOf(source) * alignment;
    const float scale = _drawScale * scaleIfNotSelected;
    // The pointer is tested against the smaller, unselected size, so growing doesn't change the
    // answer. With a draw scale of 1 and scales of 1 and 2, a centred 20 pixel icon at 100 reacts
    // from 90 to 110 but is drawn from 80 to 120 when selected.
    const bool selected = IsPointerIn(anchor - origin * scale, SizeOf(source) * scale);
    Main::spriteBatch->Draw(texture, anchor, source, color, 0, origin, selected ? _drawScale * scaleIfSelected : scale);
    return {selected};
}

MapIconOverlay& MapIconOverlay::AddLayer(std::unique_ptr<IMapLayer> layer) {
    _layers.push_back(std::move(layer));
    return *this;
}

void MapIconOverlay::Draw(Vector2 mapPosition, Vector2 mapOffset, std::optional<Rectangle> clippingRect, float mapScale,
                          float drawScale, std::string& text) const {
    MapOverlayDrawContext context;
    context._mapPosition = mapPosition;
    context._mapOffset = mapOffset;
    context._clippingRect = clippingRect;
    context._mapScale = mapScale;
    context._drawScale = drawScale;
    for (const auto& layer : _layers) {
        layer->Draw(context, text);
    }
}

void SpawnMapLayer::Draw(const MapOverlayDrawContext& context, std::string& text) {
    const Player& player = Main::LocalPlayer();
    const auto isOver = [&context](Texture2D& sign, int x, int y) {
        return context.Draw(sign, Vector2(x, y), Alignment::Bottom).IsMouseOver;
    };
    if (isOver(*TextureAssets::SpawnPoint.Value(), Main::spawnTileX(), Main::spawnTileY())) {
        text = Language::GetTextValue("UI.SpawnPoint");
    }
    // A SpawnX of -1 means there is no bed to show, and the test has to come first, since isOver
    // also draws. Where both signs lie under the pointer, the bed's text replaces that of the
    // spawn point.
    if (player.SpawnX != -1 && isOver(*TextureAssets::SpawnBed.Value(), player.SpawnX, player.SpawnY)) {
        text = Language::GetTextValue("UI.SpawnBed");
    }
}

void TeleportPylonsMapLayer::Draw(const MapOverlayDrawContext& context, std::string& text) {
    Player& player = Main::LocalPlayer();
    // This only picks the tint. Hovering and clicking below work the same for grey icons.
    const bool canTravel = TeleportPylonsSystem::IsPlayerNearAPylon(player) && !Main::droneCameraTracker().IsInUse();
    const Color color = canTravel ? Color::White : Color::Gray * 0.5f;
    SpriteFrame icon(static_cast<int>(TeleportPylonType::Count), 1);
    icon.PaddingY = 0;

    // Where several lie under the pointer, the one on top.
    const TeleportPylonInfo* pointed = nullptr;
    for (const TeleportPylonInfo& pylon : Main::PylonSystem.Pylons()) {
        // The middle of an area three tiles wide and four high that begins at the pylon's
        // position, to go with the centred alignment.
        const Vector2 middle = Vector2(pylon.PositionInTiles.X, pylon.PositionInTiles.Y) + Vector2(1.5f, 2);
        if (context
                .Draw(*TextureAssets::Extra[kPylonIcons].Value(), middle, color,
                      icon.With(static_cast<int>(pylon.TypeOfPylon), 0), 1, 2, Alignment::Center)
                .IsMouseOver) {
            // The loop goes on after a hit because the remaining pylons still have to be drawn.
            pointed = &pylon;
        }
    }
    if (pointed == nullptr) {
        return;
    }
    // Set as soon as the pointer is on a pylon, before any click.
    Main::cancelWormHole = true;
    text = Lang::GetItemNameValue(
        TETeleportationPylon::GetPylonItemTypeFromTileStyle(static_cast<int>(pointed->TypeOfPylon)));
    if (Main::mouseLeft() && Main::mouseLeftRelease()) {
        // The release is used up here, so that code reading the flag later in the frame doesn't
        // take the same click for its own.
        Main::mouseLeftRelease() = false;
        Main::mapFullscreen() = false;
        Main::PylonSystem.RequestTeleportation(*pointed, player);
        SoundEngine::PlaySound(SoundID::MenuClose);
    }
}

void PingMapLayer::Draw(const MapOverlayDrawContext& context, std::string&) {
    const TimeSpan now = Clock::Now();
    SlotVector<MapPing>& pings = Main::Pings._pings;
    for (const auto& [ping, id] : pings) {
        const double elapsed = (now - ping.Time).TotalSeconds();
        // Ten pictures a second from a strip of five: 0.73 seconds gives 7, and 7 % 5 shows row 2.
        // The strip repeats every half second.
        const SpriteFrame frame(1, kPingFrames, 0, ToInt(elapsed * kPingFramesPerSecond) % kPingFrames);
        context.Draw(*TextureAssets::MapPing.Value(), ping.Position, frame, Alignment::Center);
        // An expired ping is drawn once more before it goes. It is removed while the loop runs
        // over the same container, so the loop depends on SlotVector allowing that.
        if (elapsed > kPingSeconds) {
            pings.Remove(SlotId(id));
        }
    }
}

const MapIconOverlay& Main::MapIcons() {
    // Built at the first call and kept from then on. The order sets what covers what: pylons lie
    // over spawn signs, and pings over both.
    static const MapIconOverlay overlay = [] {
        MapIconOverlay layers;
        layers.AddLayer(std::make_unique<SpawnMapLayer>())
            .AddLayer(std::make_unique<TeleportPylonsMapLayer>())
            .AddLayer(std::make_unique<PingMapLayer>());
        return layers;
    }();
    return overlay;
}

} // namespace sod
