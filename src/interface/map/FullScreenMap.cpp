// The map that takes the place of the world: panned, zoomed, pointed at and travelled by.
#include "base/core/Clock.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Durations.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/camera/Camera.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/map/Pings.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "game/state/CaptureManager.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/GUIZoom.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/map/GUIMap.h"
#include "interface/map/MapBackground.h"
#include "interface/map/MapIcons.h"
#include "interface/map/MapObjectName.h"
#include "interface/map/MapOverlay.h"
#include "interface/map/MapView.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/MouseText.h"
#include "render/player/PlayerRenderer.h"
#include "render/scene/DrawTimings.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

/// The border of the world that the map leaves out, in tiles.
constexpr int kMargin = 10;
/// Pixels that a press may wander before it becomes a drag.
constexpr float kDragThreshold = 10;
// Comes to 1.0008, so the map keeps up with the pointer: a drag of 40 pixels at scale 4 moves the
// centre by 40 * 1.0008 / 4, or about 10 tiles.
constexpr float kTilesPerDraggedPixel = 0.06255f * 16;
constexpr double kDoubleTapSeconds = 0.75;
constexpr float kDoubleTapDistance = 30;
constexpr float kDefaultScale = 4;
// Factors for one tick, raised to the number of ticks in a frame. Sixty ticks of zooming in
// multiply the scale by about 4.4, whatever the frame rate.
constexpr float kZoomInStep = 1.025f;
constexpr float kZoomOutStep = 0.975f;

// Keeps the scale, in pixels to a tile, within bounds. The lower bound depends on the window: 1920
// pixels over 4200 tiles give 0.599 * 1920 / 4200, or about 0.27. Above 31.2 the result drops to
// 31.18, slightly under the threshold.
float LimitedScale(float scale) {
    const float wholeWorld = 0.599f * GUIMap::WorldScreenWidth() / ToFloat(Main::maxTilesX);
    scale = Max(scale, wholeWorld);
    return scale > 31.2f ? 31.18f : scale;
}

/// Where the map opens: on the screen's centre, or on a player.
Vector2 StartingPlace() {
    // Taking the index also sets it back to -1, so a request to open on a player counts once and
    // the next opening uses the screen's centre.
    const int character = std::exchange(Main::resetMapFullCharacter(), -1);
    const Vector2 place = character == -1 ? Main::screenPosition() +
                                                Vector2(GUIMap::WorldScreenWidth() / 2, GUIMap::WorldScreenHeight() / 2)
                                          : Main::player[character].position;
    // Both places are in world pixels, while the map's centre is kept in tiles.
    return place / kTileSize;
}

// The edges count as inside, so a pointer exactly on the border still hits.
bool PointerIn(Vector2 corner, float width, float height) {
    const Vector2 from = Main::MouseScreen() - corner;
    return from.X >= 0 && from.X <= width && from.Y >= 0 && from.Y <= height;
}

/// The face is a little to the right of it.
Vector2 PlaceOf(const Player& player, const MapView& view) {
    // gfxOffY is added so that the head follows the body as it is drawn, not only its position.
    const Vector2 middle = player.position + Vector2(player.width / 2, player.gfxOffY + ToFloat(player.height / 2));
    // The vertical shift shrinks as the scale grows: 2 pixels up at scale 5, none at 10, and
    // downwards beyond that.
    return view.WorldToScreen(middle) - Vector2(6, 4 - 0.4f * view.scale);
}
// Added to a head's place to get the middle of the square that the pointer is tested against.
constexpr Vector2 kFace(4, 2);

// A head without a texture is still drawn but cannot be pointed at. Where heads overlap, the later
// one gives the text.
void DrawHeads(const MapView& view, std::string& text) {
    const float scale = Main::UIScale();
    for (const MapHead& head : FindMapHeads()) {
        const Vector2 place = view.WorldToScreen(head.position);
        head.Draw(place, 255, scale);
        if (const Texture2D* texture = head.Texture()) {
            // The hit area is centred on the head's place and grows with the interface scale, as
            // the drawing does.
            const Vector2 half(texture->Width / 2, texture->Height / 2);
            if (PointerIn(place - half * scale, scale * texture->Width, scale * texture->Height)) {
                text = head.Name();
            }
        }
    }
}

// Markers are drawn for all players first and the text is chosen afterwards, so the last one
// hovered wins. The revenge marker gets the pointer only when no death marker has it, and may be
// null.
void DrawDeathMarkers(const MapView& view, const RevengeMarker* revengeMarker, std::string& text) {
    const Vector2 corner = view.ToScreen({kMargin, kMargin});
    const Player* hovered = nullptr;
    for (const Player* player : FindMapPlayers()) {
        if (player->showLastDeath &&
            Main::DrawPlayerDeathMarker(corner.X, corner.Y, view.scale, 0, 0, Main::UIScale(), *player)) {
            hovered = player;
        }
    }
    if (hovered != nullptr) {
        const TimeSpan since = DateTime::Now() - hovered->lastDeathTime;
        text =
            Language::GetTextValue("Game.PlayerDeathTime", hovered->name, Lang::LocalizedDuration(since, false, false));
    } else if (revengeMarker != nullptr) {
        Hud::DrawInOrder();
        revengeMarker->UseMouseOver(*Main::spriteBatch, text, Main::UIScale());
    }
}

/// A team-mate whom the local player can join by potion.
bool OffersTeleport(const Player& player) {
    // Team 0 never qualifies, and neither does the local player. The cancel flag is cleared only
    // after the heads have been drawn, so a value left by the previous frame's icons still holds
    // the offer back here.
    const Player& user = Main::LocalPlayer();
    return &player != &user && user.team >= 1 && user.team == player.team && Main::NetClient() &&
           user.HasUnityPotion() && !Main::cancelWormHole;
}

// Closes the map first, which also keeps the caller from drawing its controls afterwards. The
// potion is taken once the jump has been made.
void TeleportTo(const Player& player) {
    Main::mapFullscreen() = false;
    Player& user = Main::LocalPlayer();
    // The destination is a top left corner, so the user's own height is taken from the target's
    // feet: feet at 1000 and a height of 42 give 958. Players of different heights thus land on
    // the same ground.
    user.UnityTeleport(player.BottomLeft() - Vector2(0, ToFloat(user.height)));
    user.TakeUnityPotion();
}

/// Gives the player whom a click would join.
Player* DrawPlayerHeads(const MapView& view, std::string& text) {
    const float scale = Main::UIScale();
    Camera camera;
    IPlayerRenderer& renderer = Main::PlayerRenderer();
    Player* target = nullptr;
    for (Player* player : FindMapPlayers()) {
        if (player->dead) {
            continue;
        }
        const Vector2 place = PlaceOf(*player, view);
        renderer.DrawPlayerHead(camera, *player, place, 1, scale, Main::GetPlayerHeadBordersColor(*player));
        // The square is 28 pixels wide at interface scale 1, with its middle at the face.
        if (PointerIn(place + kFace - Vector2(14 * scale), 28 * scale, 28 * scale)) {
            text = player->name;
            // Hovering over someone who cannot be joined changes the name but keeps an earlier
            // target, whose offer then replaces that name below.
            target = OffersTeleport(*player) ? player : target;
        }
    }
    if (target != nullptr) {
        // Drawn a second time after the loop, larger and with a coloured border, so that it lies
        // over heads that came later.
        renderer.DrawPlayerHead(camera, *target, PlaceOf(*target, view), 1, scale + 0.5f, Main::OurFavoriteColor);
        text = Language::GetTextValue("Game.TeleportTo", target->name);
    }
    return target;
}

// Shows the label in the controls banner beside the button bound to Action1.
void PromptTravel(const std::string& label) {
    GUIInstance& gui = Hud::Gui();
    gui.GUIControlsBanner->AddAction(
        ActionSource::Map,
        gui.GUIControllerNavigationController->UIAction[static_cast<int>(LinkedControlType::Action1)], label);
}

/// A finger zooms with the controls of the world, whose look the button beside them then shares.
QuickActionButton_Layout ZoomDefaultButton() {
    const QuickActionButton_Layout& own = Map_Layout::Instance->MapZoomDefault;
    for (int i = 0; !Hud::KeyboardEnabled() && i < TouchSlot::Count(); ++i) {
        if (const TouchSlot slot = TouchSlot::Place(i); slot.action == TouchAction::ZoomIn && slot.button != nullptr) {
            // Works on a copy, so giving it this button's own anchor and location does not move
            // the zoom control of the world.
            QuickActionButton_Layout button = *slot.button;
            button.AnchorControl = own.AnchorControl;
            button.Anchor = own.Anchor;
            button.Location = own.Location;
            return button;
        }
    }
    return own;
}

void ShowText(const std::string& text) {
    // Text that is still empty after all the drawers have run means there is nothing to name.
    if (text.empty()) {
        return;
    }
    if (Hud::GamepadMode() || Hud::KeyboardEnabled()) {
        Deref(XNAUIInputLayer::Instance).ResetTimeWithoutCursor();
    }
    Main::MouseText(text);
}

} // namespace

/// Magnified cells stay sharp; shrunken ones blend.
void GUIMap::DrawTextures(const MapView& view) const {
    // The window is in tiles and leaves out the margin on every side, whatever the view asks for.
    const int left = Max(view.tiles.Left(), kMargin);
    const int top = Max(view.tiles.Top(), kMargin);
    const int right = Min(view.tiles.Right(), Main::maxTilesX - kMargin);
    const int bottom = Min(view.tiles.Bottom(), Main::maxTilesY - kMargin);
    const Rectangle window(left, top, right - left, bottom - top);
    const Color color(view.alpha, view.alpha, view.alpha, view.alpha);

    constexpr int kSide = MapTextures::MapTextureDimensions;
    for (int column = 0; column < _textures.Columns(); ++column) {
        for (int row = 0; row < _textures.Rows(); ++row) {
            // Cuts each texture's square of tiles down to the window; textures wholly outside give
            // an empty rectangle and are skipped.
            const Rectangle shown = Rectangle::Intersect({column * kSide, row * kSide, kSide, kSide}, window);
            if (shown.IsEmpty()) {
                continue;
            }
            Texture2D& texture = Deref(_textures.At(column, row));
            texture.EmberTexture()->filter =
                view.scale < 1 ? engine::TextureFilter::Linear : engine::TextureFilter::Point;
            // One texel stands for one tile, so taking off the texture's own corner turns world
            // tiles into texture coordinates.
            const Rectangle source(shown.X - column * kSide, shown.Y - row * kSide, shown.Width, shown.Height);
            Main::spriteBatch->Draw(texture, view.ToScreen(Vector2(shown.X, shown.Y)), source, color, 0, Vector2::Zero,
                                    view.scale);
        }
    }
}

// Runs through three states: no grab, a grab that may still be a tap, and a drag. Releasing the
// button, or the capture tool using the map, ends any of them. The centre is changed in place, and
// the caller limits it afterwards.
void GUIMap::DragWithPointer(Vector2& centre, float scale) {
    const Vector2 pointer = Main::MouseScreen();
    if (!Main::mouseLeft() || CaptureManager::Instance().UsingMap()) {
        grabbedMap = false;
        Main::grabMapInProgress() = false;
        return;
    }
    // A grab starts only on a fresh press away from the controls. A press that began on a button
    // therefore never pans, even if the pointer then slides onto the map.
    if (Main::mouseLeftRelease() && !mapZoomInPressed && !mapZoomOutPressed && !mapPressed &&
        !IsCursorOverFullScreenMapControls(pointer)) {
        Main::grabMapX() = Main::grabMapInitialX() = pointer.X;
        Main::grabMapY() = Main::grabMapInitialY() = pointer.Y;
        grabbedMap = true;
        Main::grabMapInProgress() = false;
        return;
    }
    if (!grabbedMap) {
        return;
    }
    const Vector2 moved = pointer - Vector2(Main::grabMapX(), Main::grabMapY());
    if (!Main::grabMapInProgress()) {
        // Measured from where the press began, as the sum of both axes: 6 and 3 pixels make 9 and
        // stay a tap, 6 and 4 make 10 and start a drag.
        const Vector2 wandered = pointer - Vector2(Main::grabMapInitialX(), Main::grabMapInitialY());
        if (Abs(wandered.X) + Abs(wandered.Y) < kDragThreshold) {
            return;
        }
        // A drag must not count as the first half of a double tap.
        ResetMapPing();
        Main::grabMapInProgress() = true;
    }
    // Moved on each frame of a drag, so the next one adds only the new movement. Until the drag
    // starts they keep the first point, so its first step includes the pixels already wandered.
    Main::grabMapX() = pointer.X;
    Main::grabMapY() = pointer.Y;
    centre -= moved * kTilesPerDraggedPixel / scale;
}

// Leaves the centre alone while the pointer holds the map, so the two do not pull against each
// other.
void GUIMap::PanWithGamepad(Vector2& centre, float scale) const {
    if (grabbedMap) {
        return;
    }
    // The interface has taken the sticks from the world, but the map needs them.
    GUIControllerMappings& pad = *Hud::Gui().GUIControllerMappings;
    for (ControllerActionVector* stick : {pad.MovementAxis, pad.MovementAxisAlt}) {
        stick->Enabled = stick->X->Enabled = stick->Y->Enabled = true;
    }
    // Dividing by the scale keeps the speed on the screen the same at any zoom, and the tick count
    // keeps it even across frame rates.
    centre += pad.MovementAxis->GetValue(Hud::ActiveController()) *
              (Map_Layout::Instance->ControllerMovementSpeed * ToFloat(Main::ticksInFrame) / scale);
}

void GUIMap::PingOnDoubleTap(const MapView& view) {
    if (!Hud::FreshPress() || CaptureManager::Instance().UsingMap()) {
        return;
    }
    const TimeSpan now = Clock::Now();
    const Vector2 pointer = Main::MouseScreen();
    if (_lastPingMouseDownTime && (now - *_lastPingMouseDownTime).TotalSeconds() < kDoubleTapSeconds &&
        Vector2::Distance(pointer, _lastPingMousePosition) < kDoubleTapDistance) {
        Main::TriggerPing(view.ToTile(pointer));
        // Forgets the pair, so a quick third tap starts a new one and does not ping again.
        ResetMapPing();
    } else {
        _lastPingMouseDownTime = now;
        _lastPingMousePosition = pointer;
    }
}

// Runs after the map is drawn, so a new scale shows on the next frame, when LimitedScale has
// bounded it. Reset comes before the steps, so with both held the zoom starts from 4.
void GUIMap::ApplyZoomControls() {
    if (mapZoomResetPressed) {
        Main::mapFullscreenScale() = kDefaultScale;
    }
    if (!Hud::ControllerConnected()) {
        using enum QuickActionButton_Layout::QuickActionControl;
        const Map_Layout& layout = *Map_Layout::Instance;
        GUIQuickActionButton::Draw(MapZoomDefault, ZoomDefaultButton(), mapZoomResetPressed, ZoomDefaultButtonScale);
        if (Hud::KeyboardEnabled()) {
            GUIQuickActionButton::Draw(MapZoomIn, layout.MapZoomIn, mapZoomInPressed, ZoomInButtonScale);
            GUIQuickActionButton::Draw(MapZoomOut, layout.MapZoomOut, mapZoomOutPressed, ZoomOutButtonScale);
        }
        Hud::Gui().GUIVirtualInputController->Draw();
    }
    // The steps apply even when a controller is connected and no buttons are drawn. Holding both
    // nearly cancels out, as 1.025 * 0.975 is about 0.9994.
    if (mapZoomInPressed) {
        Main::mapFullscreenScale() *= std::pow(kZoomInStep, ToFloat(Main::ticksInFrame));
    }
    if (mapZoomOutPressed) {
        Main::mapFullscreenScale() *= std::pow(kZoomOutStep, ToFloat(Main::ticksInFrame));
    }
}

void GUIMap::DrawFullScreenMap() {
    constexpr int kEverywhere = 50'000;
    Deref(GUIInputRegionManager::Instance).RegisterInputRegion(-kEverywhere, kEverywhere, -kEverywhere, kEverywhere);

    // The scale is a reference, so each change reaches the shared value at once, while the centre
    // is a copy that has to be stored back.
    float& scale = Main::mapFullscreenScale();
    Vector2 centre = Main::mapFullscreenPos();
    // What lies on the map takes a tap as it ends, when it has neither dragged the map nor pressed a button of its own.
    const bool isTap =
        grabbedMap && !Main::grabMapInProgress() && !Main::mouseLeft() && !Hud::Gui().GUIZoom->IsPinching();
    // Has to follow the tap test above, because a released button makes it clear the grab that the
    // test reads.
    DragWithPointer(centre, scale);
    PanWithGamepad(centre, scale);
    Main::LocalPlayer().mouseInterface = true;
    scale = LimitedScale(scale);
    centre = {Clamp(centre.X, ToFloat(kMargin), ToFloat(Main::maxTilesX - kMargin)),
              Clamp(centre.Y, ToFloat(kMargin), ToFloat(Main::maxTilesY - kMargin))};
    if (std::exchange(Main::resetMapFull(), false)) {
        // Replaces the centre after the clamp, so an opening near the border is brought inside the
        // margin on the next frame.
        centre = StartingPlace();
    }
    // Stored before BaseOfLargeMap is called, since that call is handed neither centre nor scale.
    Main::mapFullscreenPos() = centre;

    MapView view;
    view.scale = scale;
    view.base = BaseOfLargeMap();
    view.tiles = {0, 0, Main::maxTilesX - kMargin - 1, Main::maxTilesY - kMargin - 1};

    // For the drawing below, the button reads as freshly pressed only on the frame in which a tap
    // ends. While it is held both flags are false, so starting a drag on an icon does not click
    // it. The real values are kept and must be put back before this method returns.
    const bool isDown = std::exchange(Main::mouseLeft(), isTap);
    const bool isFresh = std::exchange(Main::mouseLeftRelease(), isTap);

    Hud::DrawInOrder();
    DrawMapFullscreenBackground(Main::screenPosition(), Main::screenWidth(), Main::screenHeight());
    DrawMapFrame(view);
    PingOnDoubleTap(view);
    DrawTextures(view);

    // The cell's name is the fallback. The drawers below share the string and may overwrite it, so
    // their order decides which name wins.
    std::string text = NameOfMapCell(view.ToTile(Main::MouseScreen()));
    const auto* revengeMarker = NPC::RevengeManager.DrawMapIcons(*Main::spriteBatch, Vector2::Zero, view.base,
                                                                 std::nullopt, scale, Main::UIScale(), text);
    Main::DrawMiscMapIcons(*Main::spriteBatch, Vector2::Zero, view.base, std::nullopt, scale, Main::UIScale(), text);
    DrawHeads(view, text);
    DrawDeathMarkers(view, revengeMarker, text);
    Player* const target = DrawPlayerHeads(view, text);
    // The exchange makes the sound play once as the pointer arrives, not on every frame it stays.
    if (target != nullptr && !std::exchange(Main::unityMouseOver, true)) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    if (target != nullptr && isTap) {
        TeleportTo(*target);
    }
    // Cleared between the heads, which have read the last value, and the icons, so that what is
    // read after them is this frame's answer.
    Main::cancelWormHole = false;
    Hud::DrawInOrder();
    Main::MapIcons().Draw(Vector2::Zero, view.base, std::nullopt, scale, Main::UIScale(), text);
    Main::mouseLeft() = isDown;
    Main::mouseLeftRelease() = isFresh;
    // Also clears the mark when nobody is hovered, which lets the tick sound again next time.
    Main::unityMouseOver = target != nullptr;
    // Whoever a click would join is named with the offer; a pylon under the pointer is not.
    const bool onPylon = Main::cancelWormHole && TeleportPylonsSystem::IsPlayerNearAPylon(Main::LocalPlayer());
    if (target != nullptr || onPylon) {
        PromptTravel(onPylon ? Language::GetTextValue("Game.TeleportTo", text) : text);
    }

    if (Hud::GamepadMode()) {
        Main::DrawMapCursor();
    }
    Hud::DrawInOrder();
    // A journey has closed the map, and the controls are not those of the world.
    if (Main::mapFullscreen()) {
        ApplyZoomControls();
    }
    ShowText(text);
    TimeLogger::DetailedDrawTime(DrawTiming::Map);
}

} // namespace sod
