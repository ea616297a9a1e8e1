// The map in the corner of the screen, centred on the middle of the view.
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/camera/Camera.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/map/GUIMap.h"
#include "interface/map/MapIcons.h"
#include "interface/map/MapOverlay.h"
#include "interface/map/MapView.h"
#include "interface/widgets/GUIPanel.h"
#include "render/player/PlayerRenderer.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

// Factors for one tick. They are not exact inverses: one step in and one out leaves 0.999375 of
// the scale.
constexpr float kZoomInStep = 1.025f;
constexpr float kZoomOutStep = 0.975f;

/// How far inside the panel an icon's middle must lie to be drawn.
struct Margins {
    // The bounds are exclusive. With the panel at X 100, a width of 200 and margins of 12 left and
    // 16 right, X must lie above 112 and below 284.
    bool Contain(Vector2 place) const {
        return place.X > Main::miniMapX() + left && place.X < Main::miniMapX() + Main::miniMapWidth() - right &&
               place.Y > Main::miniMapY() + top && place.Y < Main::miniMapY() + Main::miniMapHeight() - bottom;
    }

    // The order matters, since the constants below fill these by position: left, top, right,
    // bottom.
    int left;
    int top;
    int right;
    int bottom;
};

// Reads the values that DrawPanel stores, so it gives this frame's region once DrawPanel has run.
Rectangle PanelRegion() {
    return {Main::miniMapX(), Main::miniMapY(), Main::miniMapWidth(), Main::miniMapHeight()};
}

/// Icons that cross the panel's edge are cut there.
class PanelClipping {
public:
    // Clipping lasts as long as the object does, so it has to be a named local; a temporary would
    // end it before anything is drawn.
    PanelClipping() {
        const Rectangle panel = PanelRegion();
        SpriteBatchItem::EnableClipping(panel, panel, *Main::spriteBatch);
    }
    ~PanelClipping() { SpriteBatchItem::DisabledClipping(); }
};

void DrawPanel() {
    const Rectangle panel = GUIPanel::Region(Map_Layout::Instance->DisplayMinimap());
    // One white texel is stretched over the region and tinted black, a pixel up and left of the
    // panel.
    Main::spriteBatch->Draw(TextureAssets::MagicPixel.Value(),
                            Rectangle(panel.X - 1, panel.Y - 1, panel.Width, panel.Height), Rectangle(0, 0, 1, 1),
                            Color::Black);
    // The view, the clipping and the margin tests all take the panel's region from these shared
    // values, so they must be set before any of those run.
    Main::miniMapX() = panel.X;
    Main::miniMapY() = panel.Y;
    Main::miniMapWidth() = panel.Width;
    Main::miniMapHeight() = panel.Height;
}

MapView ViewAroundScreenCentre() {
    const Map_Layout& layout = *Map_Layout::Instance;
    // A reference, so the limited scale is written back to the shared setting. This is also what
    // bounds the gamepad's zoom, which multiplies the scale without a check of its own.
    float& scale = Main::mapMinimapScale();
    scale = Min(Max(scale, layout.MinMinimapScale()), layout.MaxMinimapScale());
    float& alpha = Main::mapMinimapAlpha();
    alpha = Clamp(alpha, 0.01f, 1.0f);

    const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    // The camera's position is its upper left corner in world pixels, so half its size is added to
    // reach the middle. The vertical offset is a share of the camera's height.
    const int centreX = ToInt(Main::screenPosition().X) + camera._cameraWidth / 2;
    const int centreY = ToInt(Main::screenPosition().Y) + camera._cameraHeight / 2 +
                        ToInt(Main::screenYOffset() * camera._cameraHeight);
    const int width = ToInt(Main::miniMapWidth() / scale);
    const int height = ToInt(Main::miniMapHeight() / scale);
    MapView view;
    view.scale = scale;
    // Half the visible span is taken off the central tile. A panel 240 pixels wide at scale 1.5
    // shows 160 tiles, so with tile 500 in the middle the view starts at 420.
    view.tiles = {centreX / kTileSize - width / 2, centreY / kTileSize - height / 2, width, height};
    // Chosen so that the first visible tile lands at the panel's corner, less 1 pixel across and 2
    // down. With the panel at X 1000, first tile 420 and scale 1.5, the base is 999 - 630 = 369,
    // and tile 420 returns to 999.
    view.base = Vector2(Main::miniMapX() - 1, Main::miniMapY() - 2) - Vector2(view.tiles.X, view.tiles.Y) * scale;
    view.alpha = ToInt(alpha * 255);
    return view;
}

/// Gives the revenge marker under the pointer, if any.
const RevengeMarker* DrawIcons(const MapView& view, float iconScale) {
    const PanelClipping clipping;
    const Rectangle panel = PanelRegion();
    const Vector2 corner(view.tiles.X, view.tiles.Y);
    // The icon code subtracts the corner tile, scales, then adds this offset, which gives the same
    // points as WorldToScreen.
    const Vector2 offset = view.ToScreen(corner);
    std::string unusedText;
    Main::MapIcons().Draw(corner, offset, panel, view.scale, iconScale, unusedText);
    const auto* marker =
        NPC::RevengeManager.DrawMapIcons(*Main::spriteBatch, corner, offset, panel, view.scale, iconScale, unusedText);
    Main::DrawMiscMapIcons(*Main::spriteBatch, corner, offset, panel, view.scale, iconScale, unusedText);
    return marker;
}

void DrawHeads(const MapView& view, float iconScale) {
    constexpr Margins kMargins{12, 10, 16, 14};
    for (const MapHead& head : FindMapHeads()) {
        const Vector2 place = view.WorldToScreen(head.position) - Vector2(0, 0.4f * view.scale);
        // No clipping is set up here, so the margins alone keep the heads inside. A head too near
        // the edge is left out, not moved inward.
        if (kMargins.Contain(place)) {
            head.Draw(place, view.alpha, iconScale);
        }
    }
}

/// True when the pointer is on the marker.
bool DrawDeathMarker(const Player& player, const MapView& view, float iconScale) {
    constexpr Margins kMargins{8, 8, 18, 16};
    // The lift shrinks as the map grows: 1.6 pixels at scale 1, none at scale 5, and beyond that
    // the marker moves down.
    const Vector2 place = view.WorldToScreen(player.lastDeathPostion) - Vector2(0, 2 - 0.4f * view.scale);
    if (!kMargins.Contain(place)) {
        return false;
    }
    Texture2D& marker = *TextureAssets::MapDeath.Value();
    Main::spriteBatch->Draw(marker, place, std::nullopt, Color::White, 0, Vector2(marker.Width, marker.Height) / 2,
                            iconScale);
    // The pointer's box is centred 2 pixels above the marker's middle and grows with the icon: at
    // an icon scale of 0.5 it reaches 7 pixels each way.
    const Vector2 away = Main::MouseScreen() - place + Vector2(0, 2);
    return Abs(away.X) <= 14 * iconScale && Abs(away.Y) <= 14 * iconScale;
}

/// True when the pointer is on a death marker.
bool DrawPlayers(const MapView& view, float iconScale) {
    constexpr Margins kMargins{6, 6, 16, 14};
    const PanelClipping clipping;
    Camera camera;
    bool onMarker = false;
    for (Player* player : FindMapPlayers()) {
        const Vector2 middle =
            player->position + Vector2(player->width / 2, player->gfxOffY + ToFloat(player->height / 2));
        const Vector2 place = view.WorldToScreen(middle) - Vector2(6, 8 - 0.4f * view.scale);
        // Death hides the head alone; the marker below has its own condition. The view's alpha
        // runs to 255, while the head is drawn with a share of 1.
        if (!player->dead && kMargins.Contain(place)) {
            Main::PlayerRenderer().DrawPlayerHead(camera, *player, place, view.alpha / 255.0f, iconScale,
                                                  Main::GetPlayerHeadBordersColor(*player));
        }
        if (player->showLastDeath) {
            // The compound form calls the function even after a hit. A short-circuiting "or" would
            // leave the remaining markers undrawn.
            onMarker |= DrawDeathMarker(*player, view, iconScale);
        }
    }
    return onMarker;
}

void ZoomWithGamepad() {
    GUIControllerMappings& pad = *Hud::Gui().GUIControllerMappings;
    ControllerDevice* device = Hud::ActiveController();
    if (pad.MapZoomDefault->GetButtonState(device)) {
        Main::mapMinimapScale() = Map_Layout::Instance->DefaultMinimapScale();
    }
    if (pad.MapZoomIn->GetButtonState(device)) {
        // Raising the step to the number of ticks keeps the zoom speed independent of the frame
        // rate: two ticks give 1.050625, and none leaves the scale as it is.
        Main::mapMinimapScale() *= std::pow(kZoomInStep, ToFloat(Main::ticksInFrame));
    }
    if (pad.MapZoomOut->GetButtonState(device)) {
        Main::mapMinimapScale() *= std::pow(kZoomOutStep, ToFloat(Main::ticksInFrame));
    }
}

} // namespace

void GUIMap::DrawMinimap() {
    Hud::DrawInOrder();
    DrawPanel();
    const MapView view = ViewAroundScreenCentre();
    DrawTextures(view);

    // Icons shrink with the map but more slowly: scale 1 gives 0.5, scale 4 gives 1, and larger
    // scales stay at 1.
    const float iconScale = Min(1.0f, (0.5f * view.scale + 1) / 3);
    const auto* revengeMarker = DrawIcons(view, iconScale);
    DrawHeads(view, iconScale);
    const bool onDeathMarker = DrawPlayers(view, iconScale);

    Hud::DrawInOrder();
    GUIPanel::Draw(Map_Layout::Instance->DisplayMinimapFrame());
    // Runs after the map is drawn, so a change shows in the next frame, once the view has limited
    // it.
    ZoomWithGamepad();
    // A death marker under the pointer takes precedence over coins. The sum is drawn last, after
    // the frame, so that the frame does not cover it.
    if (revengeMarker != nullptr && !onDeathMarker) {
        std::string unusedText;
        revengeMarker->UseMouseOver(*Main::spriteBatch, unusedText);
    }
}

} // namespace sod
