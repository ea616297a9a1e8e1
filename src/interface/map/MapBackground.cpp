/*
 * Draws the setting of the large map: a picture stretched over the whole screen and a scroll frame
 * around the map itself. The picture is chosen by a chain of tests in which the first match wins,
 * from the underworld through special places and the underground to the surface. The frame is
 * placed through the MapView, so it follows panning and zooming, and its fit comes from a table by
 * world width. The two drawing functions keep no state and don't depend on each other.
 */
#include "interface/map/MapBackground.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/WallID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"
#include "interface/map/MapView.h"

namespace sod {
namespace {

struct Backdrop {
    // Index into TextureAssets::MapBGs. A backdrop made from the index alone keeps the white tint,
    // which leaves the picture's colors unchanged.
    int picture = 0;
    Color color = Color::White;
};

int UndergroundPicture(const Player& player, int wall) {
    // The wall behind the player outranks the zones: a spider wall in a corrupt zone gives 18, not
    // 22.
    switch (wall) {
    case WallID::SpiderUnsafe:
    case WallID::SpiderEcho:
        return 18;
    case WallID::HiveUnsafe:
    case WallID::Hive:
        return 15;
    case WallID::MarbleUnsafe:
    case WallID::Marble:
        return 17;
    case WallID::GraniteUnsafe:
    case WallID::Granite:
        return 16;
    default:
        break;
    }
    const auto infected = [&player](int inDesert, int inSnow, int elsewhere) {
        // Desert is tested before snow, so a corrupt place that counts as both gets 39.
        return player.ZoneDesert() ? inDesert : player.ZoneSnow() ? inSnow : elsewhere;
    };
    if (player.ZoneGlowshroom()) {
        return 20;
    }
    if (player.ZoneCorrupt()) {
        return infected(39, 33, 22);
    }
    if (player.ZoneCrimson()) {
        return infected(40, 34, 23);
    }
    if (player.ZoneHallow()) {
        return infected(41, 35, 21);
    }
    return player.ZoneSnow()              ? 3
           : player.ZoneJungle()          ? 12
           : player.ZoneDesert()          ? 14
           : player.ZoneRockLayerHeight() ? 31
                                          : 1;
}

Backdrop SurfaceBackdrop(const Player& player, bool atOcean) {
    // The order ranks the zones: a corrupt ocean gives 5, not 10. Glowing mushrooms alone ignore
    // the color of the sky.
    if (player.ZoneGlowshroom()) {
        return {19};
    }
    const Color sky = Main::ColorOfTheSkies;
    if (player.ZoneSkyHeight()) {
        return {32, sky};
    }
    if (player.ZoneCorrupt()) {
        return {player.ZoneDesert() ? 36 : 5, sky};
    }
    if (player.ZoneCrimson()) {
        return {player.ZoneDesert() ? 37 : 6, sky};
    }
    if (player.ZoneHallow()) {
        return {player.ZoneDesert() ? 38 : 7, sky};
    }
    if (atOcean) {
        return {10, sky};
    }
    if (player.ZoneSnow()) {
        return {11, sky};
    }
    if (player.ZoneJungle()) {
        return {8, sky};
    }
    if (player.ZoneDesert()) {
        return {9, sky};
    }
    if (Main::bloodMoon) {
        // Doubled and capped for each channel: 100 becomes 200, and 150 stops at 255. The biomes
        // above return first, so this reddish night look is kept for plain land and wins over a
        // graveyard.
        return {25, Color(Min(sky.R * 2, 255), Min(sky.G * 2, 255), Min(sky.B * 2, 255))};
    }
    return {player.ZoneGraveyard() ? 26 : 0, sky};
}

Backdrop ChooseBackdrop(Vector2 view, int width) {
    constexpr int kUnderworldPixels = 3712;
    constexpr int kOceanWidth = 380;
    const Player& player = Main::LocalPlayer();
    // Zones and wall are taken from the player's centre, but depth and ocean from the view that
    // was passed in.
    const Vector2 middle = player.Center() / kTileSize;
    const int wall = Main::tile(ToInt(middle.X), ToInt(middle.Y)).wall();
    if (view.Y > Main::maxTilesY * kTileSize - kUnderworldPixels) {
        return {2};
    }
    if (player.ZoneDungeon()) {
        return {4};
    }
    if (wall == WallID::LihzahrdBrickUnsafe) {
        return {13};
    }
    if (ToDouble(view.Y) > Main::worldSurface * kTileSize) {
        return {UndergroundPicture(player, wall)};
    }
    // The middle column of the view decides. In a world 4200 tiles wide, columns below 380 or
    // above 3820 are ocean.
    const int column = ToInt((view.X + ToFloat(width / 2)) / kTileSize);
    const bool atOcean = ToDouble(view.Y / kTileSize) < Main::worldSurface + 10 &&
                         (column < kOceanWidth || column > Main::maxTilesX - kOceanWidth);
    return SurfaceBackdrop(player, atOcean);
}

/// How the scroll's picture is stretched around the map of a world of one width. It grows with the map; all else is in
/// its own pixels.
struct FrameFit {
    // Must equal Main::maxTilesX exactly for the row to be used.
    int worldWidth;
    float growth;
    // How far the picture's corner lies outside the map's corner.
    Vector2 margin;
    // Taken off the picture's size before it is enlarged.
    Vector2 trim;
    /// Covers a rounding gap while the map is small.
    int extraHeight;
    float heightFactor;
};

// clang-format off
constexpr FrameFit kFrameFits[] = {
    // Width, growth, margin, trim, extra height, height factor
    {8400, 0.999f, {40.6f, 5}, {8.045f, -0.12f}, 1, 1},
    {6400, 1.09f, {38.8f, 3.85f}, {13.6f, 6.92f}, 2, 1},
    {6300, 1.09f, {39.8f, 4.08f}, {26.69f, 6.92f}, 2, 1},
    {4200, 0.998f, {37.3f, 1.7f}, {16, 8.31f}, 0, 1},
    {1750, 1.035f, {39.3f, 8.3f}, {16, 3}, 0, 2},
};
// clang-format on

} // namespace

void DrawMapFullscreenBackground(Vector2 screenPosition, int screenWidth, int screenHeight) {
    const Backdrop backdrop = ChooseBackdrop(screenPosition, screenWidth);
    Main::spriteBatch->Draw(TextureAssets::MapBGs[backdrop.picture].Value(), Rectangle(0, 0, screenWidth, screenHeight),
                            backdrop.color);
}

void DrawMapFrame(const MapView& view) {
    constexpr int kFirstTile = 10;
    constexpr int kWorldTilesPerStep = 840;
    Texture2D& frame = *TextureAssets::Map.Value();
    Vector2 corner = view.ToScreen({kFirstTile, kFirstTile});
    Vector2 size(frame.Width, frame.Height);
    // A world of a width not in the table gets the frame in its own size, with its corner on the
    // map's corner.
    if (const auto* fit = std::ranges::find(kFrameFits, Main::maxTilesX, &FrameFit::worldWidth);
        fit != std::end(kFrameFits)) {
        // The division is of whole numbers: 8400 gives 10, but 6300 gives 7 and 1750 gives 2. The
        // growth factor in the table is tuned to that, so it can't be changed alone.
        const float growth = view.scale * ToFloat(Main::maxTilesX / kWorldTilesPerStep) * fit->growth;
        corner -= fit->margin * growth;
        size = (size - fit->trim) * growth;
        // The extra height is added after scaling, so it is in screen pixels. At width 6300 and
        // scale 0.1, growth is 0.763 and 2 pixels are added; at scale 0.2 it is 1.526 and none
        // are.
        size.Y = size.Y * fit->heightFactor + ToFloat(growth < 1.2f ? fit->extraHeight : 0);
    }
    Main::spriteBatch->Draw(frame, Rectangle(ToInt(corner.X), ToInt(corner.Y), ToInt(size.X), ToInt(size.Y)),
                            Color::White);
}

} // namespace sod
