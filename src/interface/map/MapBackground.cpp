#include "interface/map/MapBackground.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/WallID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"
#include "interface/map/MapView.h"

namespace sod {
namespace {

struct Backdrop {
    int picture = 0;
    Color color = Color::White;
};

int UndergroundPicture(const Player& player, int wall) {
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
    if (player.ZoneGlowshroom()) {
        return {19};
    }
    // By night the land is dim, but still there.
    constexpr float kDimmest = 0.45f;
    const Color sky(Vector3::Max(Main::ColorOfTheSkies.ToVector3(), Vector3(kDimmest, kDimmest, 1.2f * kDimmest)));
    if (player.ZoneSkyHeight()) {
        return {32};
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
        return {25, Color(Min(sky.R * 2, 255), Min(sky.G * 2, 255), Min(sky.B * 2, 255))};
    }
    return {player.ZoneGraveyard() ? 26 : 0, sky};
}

Backdrop ChooseBackdrop(Vector2 view, int width) {
    constexpr int kUnderworldPixels = 3712;
    constexpr int kOceanWidth = 380;
    const Player& player = Main::LocalPlayer();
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
    const int column = ToInt((view.X + ToFloat(width / 2)) / kTileSize);
    const bool atOcean = ToDouble(view.Y / kTileSize) < Main::worldSurface + 10 &&
                         (column < kOceanWidth || column > Main::maxTilesX - kOceanWidth);
    return SurfaceBackdrop(player, atOcean);
}

/// The scroll is drawn in pixels of art, which keep their size while the map is enlarged.
constexpr int kPixel = 2;
constexpr Color kInk(74, 48, 33);
constexpr Color kPaper(214, 188, 142);
constexpr Color kPaperEdge(150, 120, 84);

/// A box with so much more around it.
Rectangle Around(Rectangle box, int pixels) {
    const int rim = pixels * kPixel;
    return {box.X - rim, box.Y - rim, box.Width + 2 * rim, box.Height + 2 * rim};
}

void Fill(Rectangle box, Color color) {
    const Rectangle shown = Rectangle::Intersect(box, {0, 0, Main::screenWidth(), Main::screenHeight()});
    if (!shown.IsEmpty()) {
        Main::spriteBatch->Draw(TextureAssets::MagicPixel.Value(), shown, Rectangle(0, 0, 1, 1), color);
    }
}

/// Every other quarter of the map's squares is inked on its frame, by which one can count them.
void DrawMeasure(Rectangle frame, const MapView& view) {
    const float step = ToFloat(view.Square()) * view.PixelOfArt() / 4;
    const auto mark = [step](float base, int from, int size, int screen, auto&& ink) {
        const int first = ToInt(std::floor((ToFloat(Max(from, 0)) - base) / (2 * step)));
        for (int i = first; base + ToFloat(2 * i) * step < ToFloat(Min(from + size, screen)); ++i) {
            const int start = Max(from, ToInt(base + ToFloat(2 * i) * step));
            const int end = Min(from + size, ToInt(base + ToFloat(2 * i + 1) * step));
            if (end > start) {
                ink(start, end - start);
            }
        }
    };
    constexpr int kWidth = 2 * kPixel;
    mark(view.base.X, frame.X, frame.Width, Main::screenWidth(), [frame](int x, int width) {
        Fill({x, frame.Y, width, kWidth}, kInk);
        Fill({x, frame.Bottom() - kWidth, width, kWidth}, kInk);
    });
    mark(view.base.Y, frame.Y, frame.Height, Main::screenHeight(), [frame](int y, int height) {
        Fill({frame.X, y, kWidth, height}, kInk);
        Fill({frame.Right() - kWidth, y, kWidth, height}, kInk);
    });
}

/// Its picture has a knob at either end, and between them a piece that can be stretched.
void DrawRoller(int x, int top, int bottom) {
    constexpr int kKnob = 20;
    Texture2D& roller = *TextureAssets::Map.Value();
    const auto draw = [&](int from, int to, int sourceTop, int sourceHeight) {
        Main::spriteBatch->Draw(roller, Rectangle(x, from, roller.Width, to - from),
                                Rectangle(0, sourceTop, roller.Width, sourceHeight), Color::White);
    };
    draw(top - kKnob, top, 0, kKnob);
    draw(top, bottom, kKnob, roller.Height - 2 * kKnob);
    draw(bottom, bottom + kKnob, roller.Height - kKnob, kKnob);
}

} // namespace

void DrawMapFullscreenBackground(Vector2 screenPosition, int screenWidth, int screenHeight) {
    const Backdrop backdrop = ChooseBackdrop(screenPosition, screenWidth);
    // It lies in the shade, and the sheet before it in the light.
    constexpr Vector4 kShade(0.56f, 0.53f, 0.52f, 1);
    Main::spriteBatch->Draw(TextureAssets::MapBGs[backdrop.picture].Value(), Rectangle(0, 0, screenWidth, screenHeight),
                            Color(backdrop.color.ToVector4() * kShade));
}

void DrawMapFrame(const MapView& view) {
    const Rectangle map = view.Sheet();
    const Rectangle sheet = Around(map, 9);
    Fill({sheet.X, sheet.Y + 4 * kPixel, sheet.Width, sheet.Height}, Color(0, 0, 0, 70));
    Fill(sheet, kPaperEdge);
    Fill(Around(map, 8), kPaper);
    Fill(Around(map, 4), kInk);
    Fill(Around(map, 3), kPaper);
    DrawMeasure(Around(map, 3), view);
    Fill(Around(map, 1), kInk);
    const int width = TextureAssets::Map.Value()->Width;
    DrawRoller(sheet.X + 2 * kPixel - width, sheet.Y, sheet.Bottom());
    DrawRoller(sheet.Right() - 2 * kPixel, sheet.Y, sheet.Bottom());
}

} // namespace sod
