// The light that plays on open water, the rings that rain draws on it, the rim of lava along rock, and honey's gleam.
#include "base/utils/ColorMath.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/LightView.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/LiquidShapes.h"
#include "render/tiles/ShutGaps.h"

namespace sod {
namespace {

/// In texels.
constexpr int kArtPixel = 2;
/// In art pixels.
constexpr int kCellWidth = kTileSize / kArtPixel;

/// Of the lava's own picture, so that its glow joins its batch: white pieces for each set of corners that touch rock.
constexpr int kGlowTop = 20;
constexpr int kGlowSize = 8;

constexpr Rectangle GlowPiece(int corners) {
    return {corners % 8 * kGlowSize, kGlowTop + corners / 8 * kGlowSize, kGlowSize, kGlowSize};
}

/// A texel of the piece that is white all over. Whatever plays on liquids is drawn with the one picture.
constexpr Rectangle kOnePixel{GlowPiece(15).X + kGlowSize / 2, GlowPiece(15).Y + kGlowSize / 2, 1, 1};

Texture2D* Glow() {
    return TextureAssets::Liquid[WaterStyleID::Lava].Value();
}

/// Two waves that run against each other, from -2 to 2. One `column` is an art pixel.
float Ripple(int column, int ticks) {
    static const Array<float, 64> kSine = [] {
        Array<float, 64> sine{};
        for (int step = 0; step < sine.Length(); step++) {
            sine[step] = std::sin(ToFloat(step) * MathHelper::TwoPi / sine.Length());
        }
        return sine;
    }();
    return kSine[(5 * column + ticks / 5) & 63] + kSine[(3 * column - ticks / 4) & 63];
}

/// Paints art pixels on the surface of one cell, as far as there is liquid.
class SurfacePainter {
public:
    /// `shown` is the part of the cell that has liquid, in texels.
    SurfacePainter(SpriteBatch& batch, Vector2 corner, Rectangle shown, Color light)
        : _batch(batch), _corner(ToInt(corner.X), ToInt(corner.Y) + shown.Y), _first(shown.Left() / kArtPixel),
          _end(shown.Right() / kArtPixel), _light(light) {}

    void Fill(int x, int y, int width, float strength) const {
        width = Min(x + width, _end) - Max(x, _first);
        x = Max(x, _first);
        if (width <= 0) {
            return;
        }
        _batch.Draw(_plain,
                    Rectangle(_corner.X + x * kArtPixel, _corner.Y + y * kArtPixel, width * kArtPixel, kArtPixel),
                    kOnePixel, _light * strength);
    }

    /// A dash wherever the ripple is above the height.
    void Dash(int x, int y, int ticks, float height, float strength) const {
        int start = 0;
        for (int column = 0; column <= kCellWidth; column++) {
            if (column < kCellWidth && Ripple(x * kCellWidth + column, ticks) > height) {
                continue;
            }
            if (column > start) {
                Fill(start, y, column - start, strength);
            }
            start = column + 1;
        }
    }

private:
    SpriteBatch& _batch;
    Texture2D* _plain = Glow();
    Point _corner;
    int _first;
    int _end;
    Color _light;
};

/// Whether the water of a cell is the top of a pocket of only a few cells.
bool IsTopOfPocket(int x, int y) {
    constexpr int kWidest = 3;
    const auto hasWater = [](int column, int row) { return Main::tile(column, row).liquid() > 0; };
    // Slopes hold the water beside them too.
    const auto goesOnAbove = [&](int column) {
        return hasWater(column, y - 1) || Main::tile(column, y - 1).slope() != 0;
    };
    if (goesOnAbove(x)) {
        return false;
    }
    int width = 1;
    for (const int way : {-1, 1}) {
        // A shallow pool runs on over half blocks.
        const auto runsOn = [&](int column) {
            return hasWater(column, y) || (Main::tile(column, y).halfBrick() && hasWater(column + way, y));
        };
        for (int column = x + way; width <= kWidest && runsOn(column); column += way) {
            if (goesOnAbove(column)) {
                return false;
            }
            width++;
        }
    }
    return width <= kWidest;
}

/// Seen from the side, a ring is two dashes that part, with its near side just below them.
void DrawRainRing(const SurfacePainter& painter, int x, int ticks) {
    constexpr int kLife = 20;
    const std::uint32_t place = LiquidRenderer::SimpleWhiteNoise(static_cast<std::uint32_t>(x), 7);
    const int time = ticks + static_cast<int>(place % 997);
    const std::uint32_t ring =
        LiquidRenderer::SimpleWhiteNoise(static_cast<std::uint32_t>(x), static_cast<std::uint32_t>(time / kLife));
    if (ToFloat(static_cast<int>(ring % 100)) >= 4 + 8 * Main::cloudAlpha) {
        return;
    }
    const int age = time % kLife;
    const int radius = 1 + 3 * age / kLife;
    const int middle = 3 + static_cast<int>(ring / 100 % 2);
    const float strength = 0.85f * (1 - ToFloat(age) / kLife);
    painter.Fill(middle - radius, 0, 1, strength);
    painter.Fill(middle + radius, 0, 1, strength);
    painter.Fill(middle - radius + 1, 1, 2 * radius - 1, strength * 0.7f);
}

bool IsFullRock(int x, int y) {
    return WorldGen::SolidTile(x, y);
}

/// The rock in a cell and around it. Places are corners of quarters of the cell, from 0 to 2.
class Shore {
public:
    Shore(int x, int y) {
        for (int row = 0; row < 3; row++) {
            for (int column = 0; column < 3; column++) {
                const Tile tile = Main::tile(x + column - 1, y + row - 1);
                if (WorldGen::SolidOrSlopedTile(tile)) {
                    _rock |= kShapes[tile.blockType()] << (2 * (8 * row + column));
                }
            }
        }
        // Before a neighbour without a rim the glow fades, too.
        for (const int side : {-1, 1}) {
            if (!WorldGen::SolidOrSlopedTile(x + side, y) &&
                !Deref(LiquidRenderer::Instance).HasLevelLiquid(x + side, y)) {
                _rock &= ~(kColumn << (side < 0 ? 2 : 4));
            }
        }
    }

    bool IsAny() const { return _rock != 0; }
    /// Where lava meets rock it glows, whatever the shape of the rock.
    bool Touches(int across, int down) const { return (_rock >> (8 * (down + 2) + across + 2) & 1) != 0; }

private:
    /// The places that a block touches, by its type: a byte for each row, whose lowest bit is the left.
    static constexpr Array<std::uint64_t, 6> kShapes{0x070707, 0x070700, 0x070301, 0x070604, 0x010307, 0x040607};

    /// One place across in all rows.
    static constexpr std::uint64_t kColumn = 0x0101010101010101;

    std::uint64_t _rock = 0;
};

/// Lava's glow along rock, at the left side of a cell. It breathes in waves that run along the shore.
Color GlowOfLava(int x, int ticks) {
    constexpr Color kGlow(255, 166, 62, 0);
    return kGlow * (0.42f + 0.14f * std::sin(ToFloat(ticks) / 45 + 0.9f * ToFloat(x)));
}

/// Here and there a fleck of crust forms on the lava and melts again.
void DrawCrustFleck(SpriteBatch& batch, Vector2 corner, int x, int y, int ticks) {
    constexpr int kLife = 600;
    constexpr Color kCrust(110, 28, 14);
    const auto scatter = [x, y](int round) {
        std::uint32_t bits = static_cast<std::uint32_t>(x) * 0x9e3779b1u ^ static_cast<std::uint32_t>(y) * 0x85ebca6bu ^
                             static_cast<std::uint32_t>(round) * 0xc2b2ae35u;
        bits = (bits ^ (bits >> 15)) * 0x2c1b3c6du;
        return bits ^ (bits >> 13);
    };
    const int time = ticks + static_cast<int>(scatter(-1) % kLife);
    const std::uint32_t fleck = scatter(time / kLife);
    if (fleck % 7 != 0) {
        return;
    }
    const Color color = kCrust * (0.75f * std::sin(MathHelper::Pi * ToFloat(time % kLife) / kLife));
    const auto pick = [fleck](int shift, int count) {
        return static_cast<int>((fleck >> shift) % static_cast<std::uint32_t>(count));
    };
    const int width = 2 + pick(9, 4);
    const int left = pick(13, 8);
    const int top = pick(17, 6);
    const auto fill = [&](int column, int row, int length) {
        batch.Draw(Glow(),
                   Rectangle(ToInt(corner.X) + column * kArtPixel, ToInt(corner.Y) + row * kArtPixel,
                             length * kArtPixel, kArtPixel),
                   kOnePixel, color);
    };
    fill(left, top, width);
    fill(left + pick(21, 2), top + 1, width - 1);
    if (width > 3) {
        fill(left + 1 + pick(23, 2), top + (pick(25, 2) == 0 ? -1 : 2), width - 3);
    }
}

/// The glow fades from the rock to the next corner of a quarter of the cell. Between two cells it is the same for both.
void DrawGlowAshore(SpriteBatch& batch, Texture2D* texture, Vector2 corner, Point cell, const Shore& shore,
                    Rectangle shown) {
    const int ticks = ToInt(Main::timeForVisualEffects);
    const Color left = GlowOfLava(cell.X, ticks);
    const Color right = GlowOfLava(cell.X + 1, ticks);
    const Array<Color, 3> lights{left, Color::Lerp(left, right, 0.5f), right};
    const auto cornersOf = [&](int column, int row) {
        return shore.Touches(column, row) | shore.Touches(column + 1, row) << 1 | shore.Touches(column, row + 1) << 2 |
               shore.Touches(column + 1, row + 1) << 3;
    };
    for (int row = 0; row < 2; row++) {
        const int first = cornersOf(0, row);
        // Along a level shore both quarters are one stretched piece.
        const bool isLevel = first == cornersOf(1, row) && (first == 0b0011 || first == 0b1100 || first == 0b1111);
        const int width = isLevel ? 2 : 1;
        for (int column = 0; column < 2; column += width) {
            const Rectangle quarter(column * kGlowSize, row * kGlowSize, width * kGlowSize, kGlowSize);
            const Rectangle part = Rectangle::Intersect(quarter, shown);
            const int corners = column == 0 ? first : cornersOf(column, row);
            if (corners == 0 || part.Width <= 0 || part.Height <= 0) {
                continue;
            }
            Rectangle source = GlowPiece(corners);
            source.Offset((part.X - quarter.X) / width, part.Y - quarter.Y);
            source.Width = part.Width / width;
            source.Height = part.Height;
            const Color start = lights[column];
            const Color end = lights[column + width];
            batch.Draw(texture, Rectangle(ToInt(corner.X) + part.X, ToInt(corner.Y) + part.Y, part.Width, part.Height),
                       source, {start, end, end, start}, 0, Vector2::Zero);
        }
    }
}

/// Along rock lava glows, and bits of crust cling there and in its corners, but not in a small hole.
void DrawLavaRim(SpriteBatch& batch, Vector2 corner, int x, int y, Rectangle shown, bool isSmallHole, int ticks) {
    constexpr Color kCrust(86, 26, 18);
    const Shore shore(x, y);
    if (!shore.IsAny()) {
        if (shown.Height == kTileSize) {
            DrawCrustFleck(batch, corner, x, y, ticks);
        }
        return;
    }
    DrawGlowAshore(batch, Glow(), corner, {x, y}, shore, shown);
    if (isSmallHole) {
        return;
    }
    const auto fill = [&](int left, int top, int width, int height) {
        const Rectangle part = Rectangle::Intersect(Rectangle(left, top, width, height), shown);
        if (part.Width > 0 && part.Height > 0) {
            batch.Draw(Glow(), Rectangle(ToInt(corner.X) + part.X, ToInt(corner.Y) + part.Y, part.Width, part.Height),
                       kOnePixel, kCrust);
        }
    };
    const auto isRock = [&](Point way) { return IsFullRock(x + way.X, y + way.Y); };
    for (const Point way : {Point(0, -1), Point(0, 1), Point(-1, 0), Point(1, 0)}) {
        // A flat piece here and there, but none in a thin film. On every cell they would look like a seam.
        const std::uint32_t piece = LiquidRenderer::SimpleWhiteNoise(static_cast<std::uint32_t>(2 * x + way.X + 2),
                                                                     static_cast<std::uint32_t>(2 * y + way.Y + 2));
        if ((piece ^ piece >> 15) * 0x2c1b3c6du >> 30 != 0 || shown.Height <= kTileSize / 2 || !isRock(way)) {
            continue;
        }
        const int length = 6 + 2 * static_cast<int>(piece % 4);
        const int along = 2 * static_cast<int>(piece / 4 % 4);
        for (int layer = 0; layer < (piece / 16 % 3 == 0 ? 2 : 1); layer++) {
            const int edge = way.X + way.Y > 0 ? kTileSize - 2 - 2 * layer : 2 * layer;
            const int from = along + 2 * layer;
            const int size = Min(length - 4 * layer, kTileSize - from);
            way.X != 0 ? fill(edge, from, 2, size) : fill(from, edge, size, 2);
        }
    }
    for (const Point way : {Point(-1, -1), Point(1, -1), Point(-1, 1), Point(1, 1)}) {
        for (int step = 0; step < 3 && isRock({way.X, 0}) && isRock({0, way.Y}); step++) {
            const int width = 6 - 2 * step;
            fill(way.X < 0 ? 0 : kTileSize - width, way.Y < 0 ? 2 * step : kTileSize - 2 - 2 * step, width, 2);
        }
    }
}

/// Honey fills corners roundly, and gleams where other things are long dark.
void DrawHoneyGleam(SpriteBatch& batch, Vector2 corner, int x, int y, Rectangle shown, bool isSurface, bool isSmallHole,
                    Color light) {
    constexpr Color kShadow(92, 44, 10);
    const float brightness = ToFloat(std::max({light.R, light.G, light.B})) / 255;
    const Color gleam = Color(255, 226, 138, 0) * (std::sqrt(brightness) * (1 - 0.6f * brightness));
    const SurfacePainter shadows(batch, corner, shown, Utils::MultiplyRGB(kShadow, light));
    const SurfacePainter gleams(batch, corner, shown, gleam);
    const auto isRock = [&](int across, int down) { return IsFullRock(x + across, y + down); };
    for (const int side : {-1, 1}) {
        for (const int way : {-1, 1}) {
            if (!isRock(side, 0) || !isRock(0, way) || shown.Height < kTileSize) {
                continue;
            }
            for (int row = 0; row < 3 && !isSmallHole; row++) {
                const int width = Array<int, 3>{4, 2, 1}[row];
                shadows.Fill(side < 0 ? 0 : kCellWidth - width, way < 0 ? row : kCellWidth - 1 - row, width, 0.4f);
            }
            if (side < 0 && way < 0) {
                // Alone in the dark it would be a stray mark.
                const float strength = 0.9f * Min(4 * brightness, 1.0f);
                gleams.Fill(3, 2, 3, strength);
                gleams.Fill(2, 3, 1, strength);
                gleams.Fill(2, 4, 1, strength / 2);
            }
        }
    }
    if (isSurface) {
        const int ticks = ToInt(Main::timeForVisualEffects) / 8;
        gleams.Fill(0, 0, kCellWidth, 0.4f);
        gleams.Dash(x, 2, ticks, 1.1f, 0.8f);
        for (int row = 3; row < 6 && isRock(-1, 0); row++) {
            gleams.Fill(1, row, 1, 0.6f);
        }
    }
}

} // namespace

void DrawLavaGlowBehindTile(SpriteBatch& batch, Vector2 corner, int x, int y, Rectangle shown) {
    const auto& pictures = Main::tile(x, y).slope() != 0 ? TextureAssets::LiquidSlope : TextureAssets::Liquid;
    if (Texture2D* lava = pictures[WaterStyleID::Lava].Value()) {
        DrawGlowAshore(batch, lava, corner, {x, y}, Shore(x, y), shown);
    }
}

void DrawSlag(SpriteBatch& batch, Vector2 middle) {
    constexpr Color kStone(52, 36, 58);
    constexpr Color kEdge(104, 78, 100);
    constexpr Color kEmber(255, 132, 40);
    /// In art pixels above the surface, from left to right.
    constexpr Array<int, 16> kHeights{1, 1, 2, 2, 1, 2, 3, 3, 2, 3, 3, 2, 2, 1, 1, 0};
    constexpr int kTicksOfEmber = 50;
    const int ember = ToInt(Main::timeForVisualEffects) / kTicksOfEmber * 5 % kHeights.Length();
    for (int column = 0; column < kHeights.Length(); column++) {
        const int x = ToInt(middle.X) + (column - kHeights.Length() / 2) * kArtPixel;
        const int height = kHeights[column] * kArtPixel;
        const auto fill = [&](int up, int tall, Color color) {
            batch.Draw(Glow(), Rectangle(x, ToInt(middle.Y) - up, kArtPixel, tall), kOnePixel, color);
        };
        fill(height, height + kArtPixel, kStone);
        fill(height, kArtPixel, column == ember ? kEmber : kEdge);
    }
}

void LiquidRenderer::DrawWaterSurfaces(SpriteBatch& spriteBatch, Vector2 drawOffset) const {
    if (!Glow()) {
        return;
    }
    const LightView light;
    const int ticks = ToInt(Main::timeForVisualEffects);
    // Little glitters under a closed sky.
    const float glitter = 1 - 0.75f * Min(Main::cloudAlpha, 1);
    const LiquidDrawCache* sprite = _drawCache.data();
    for (int x = _drawArea.Left(); x < _drawArea.Right(); x++) {
        for (int y = _drawArea.Top(); y < _drawArea.Bottom(); y++, sprite++) {
            if (!sprite->IsVisible) {
                continue;
            }
            const Vector2 corner = drawOffset + Vector2(x * kTileSize, y * kTileSize);
            const Rectangle shown(ToInt(sprite->LiquidOffset.X), ToInt(sprite->LiquidOffset.Y),
                                  sprite->SourceRectangle.Width, sprite->SourceRectangle.Height);
            if (sprite->Type == Tile::Liquid_Lava) {
                DrawLavaRim(spriteBatch, corner, x, y, shown, sprite->IsInSmallHole, ticks);
            }
            if (sprite->Type == Tile::Liquid_Honey && !sprite->IsFlowing) {
                DrawHoneyGleam(spriteBatch, corner, x, y, shown,
                               sprite->SourceRectangle.Y == kLiquidSurfaceFrame.Y && !IsFullRock(x, y - 1),
                               sprite->IsInSmallHole, light.ColorAt(x, y));
            }
            const bool isAtRest = !sprite->IsFlowing;
            // What fills a hole up to its roof has no surface.
            const bool isPocket = isAtRest && sprite->Type == Tile::Liquid_Water &&
                                  !(sprite->LiquidOffset.Y == 0 && IsFullRock(x, y - 1)) && IsTopOfPocket(x, y);
            if (!sprite->IsOpenWater && !isPocket) {
                continue;
            }
            const SurfacePainter painter(spriteBatch, corner, shown, light.ColorAt(x, y));
            if (isPocket) {
                // It is too narrow for waves, and would be a plain blue shape without a surface.
                painter.Fill(0, 0, kCellWidth, 0.42f);
                continue;
            }
            const bool isDeep = y + 1 < _drawArea.Bottom() && sprite[1].IsVisible;
            painter.Dash(x, 0, ticks, 0.7f, 0.5f * glitter);
            painter.Dash(x, -1, ticks, 1.25f, 0.45f * glitter);
            if (isDeep) {
                painter.Dash(x, 3, 40 - ticks, 1.1f, 0.22f);
                painter.Dash(x + 5, 6, ticks + 90, 1.35f, 0.14f);
            }
            if (Main::cloudAlpha > 0 && Main::raining && !sprite->IsBacked) {
                DrawRainRing(painter, x, ticks);
            }
        }
    }
    RestartBatch(spriteBatch);
}

void LiquidRenderer::DrawRimsOfHoles(SpriteBatch& spriteBatch, Vector2 drawOffset) const {
    const LightView light;
    for (const Point hole : _smallHoles) {
        DrawRimOfHole(spriteBatch, drawOffset + Vector2(hole.X * kTileSize, hole.Y * kTileSize), hole.X, hole.Y, light);
    }
    if (!_smallHoles.empty()) {
        RestartBatch(spriteBatch);
    }
}

} // namespace sod
