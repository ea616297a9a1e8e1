// Liquids drawn cell by cell, for the lighting modes that do not blend.
#include "content/assets/TextureAssets.h"
#include "content/ids/DustID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/runner/Game.h"
#include "game/state/AudioState.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/SceneState.h"
#include "render/tiles/LavaBubbles.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/TileDrawInfo.h"

namespace sod {
namespace {

constexpr int kWorldBorder = 5;

// On a liquid's picture, its body begins under its surface, and shimmer's sparkles lie further down.
constexpr int kBodyY = 4;
constexpr int kSparkleOffsetY = 36;

struct LiquidSprite {
    bool ShowsSurface() const { return source.Y < kBodyY; }

    /// From the corner of the cell.
    Point offset;
    Rectangle source;
    float opacity;
    bool sparklesAsSurface = true;
};

/// The empty part of a cell, in eighths.
float AirIn(Tile tile) {
    return (256 - tile.liquid()) / 32.0f;
}

bool IsDrainingBelow(int x, int y) {
    for (int row = y + 1; row <= y + 5 && !WorldGen::SolidOrSlopedTile(x, row); row++) {
        if (Main::tile(x, row).liquid() < 200) {
            return true;
        }
    }
    return false;
}

LiquidSprite RestingSprite(int x, int y, float opacity) {
    const int air = 2 * ToInt(AirIn(Main::tile(x, y)));
    const int above = Main::tile(x, y - 1).liquid();
    if (above > 32) {
        return {{0, air}, {0, kBodyY, 16, 16 - air}, opacity};
    }
    if (air == 0 && WorldGen::SolidOrSlopedTile(x, y - 1)) {
        return {{}, {0, kBodyY, 16, 16}, opacity};
    }
    if (IsDrainingBelow(x, y)) {
        return {{0, air}, {0, kBodyY, 16, 16}, 0.5f, false};
    }
    return {{0, air}, {0, above > 0 ? 2 : 0, 16, 16 - air}, opacity};
}

std::optional<LiquidSprite> SpriteOf(int x, int y, float opacity, bool bg) {
    const Tile below = Main::tile(x, y + 1);
    if (below.liquid() > 244 || WorldGen::SolidOrSlopedTile(x, y + 1)) {
        return RestingSprite(x, y, opacity);
    }

    const float eighthsOfAir = AirIn(Main::tile(x, y));
    const int air = 2 * ToInt(eighthsOfAir);
    const int airBelow = 2 * ToInt(AirIn(below));
    if (below.liquid() >= 200) {
        return LiquidSprite{{0, air}, {0, kBodyY, 16, 16 - air + airBelow}, 0.5f};
    }
    if (bg) {
        return std::nullopt;
    }
    if (Main::tile(x, y - 1).liquid() > 0) {
        return LiquidSprite{{0, air}, {0, kBodyY, 16, 16}, 0.5f};
    }

    const float thinness = Clamp((8 - eighthsOfAir) * 0.125f, 0.35f, 0.55f);
    if (below.liquid() > 0) {
        return LiquidSprite{{0, air + airBelow}, {0, kBodyY, 16, 16 - air}, thinness};
    }
    const int inset = ToInt(eighthsOfAir * 0.5f);
    return LiquidSprite{{inset, 2 * inset + airBelow}, {0, kBodyY, 16 - 2 * inset, 16 - 2 * inset}, thinness};
}

void EmitParticles(int x, int y, const LiquidSprite& sprite, Color light) {
    if (IsInEarlierView(Vector2(x, y) * kTileSize)) {
        return;
    }
    const Tile tile = Main::tile(x, y);
    const int brightness = BrightestChannel(light);
    if (brightness > 20 && sprite.ShowsSurface() &&
        Main::rand().Next(20000) < brightness / 30.0f * Main::ticksInFrame) {
        const Color tint(255, 255, tile.honey() ? 50 : 255);
        Dust::NewDustDirect(Vector2(x * kTileSize, y * kTileSize + sprite.offset.Y - 2), 16, 8,
                            DustID::TintableDustLighted, 0, 0, 254, tint, 0.75f)
            .velocity = {};
    }

    const bool isRunning = Main::instance && Main::instance->IsActive && !Main::gamePaused;
    if (!tile.lava() || !isRunning || Dust::lavaBubbles >= kMaxLavaBubbles) {
        return;
    }
    if (tile.liquid() > 200 && Main::rand().Next(700) < Main::ticksInFrame) {
        SpawnLavaBubble(x, y);
    }
    if (sprite.source.Y == 0 && Main::rand().Next(350) < Main::ticksInFrame) {
        SpawnLavaSpurt(Vector2(x * kTileSize, y * kTileSize + 2 * AirIn(tile) - 8), Main::rand());
    }
}

void DrawCell(int x, int y, int style, LiquidSprite sprite, Vector2 worldToScreen) {
    const bool isShimmer = style == kShimmerStyle;
    const bool isThick = !Main::IsLiquidStyleWater(style);
    const float thickness = style == WaterStyleID::Lava ? 1.8f : isThick ? 1.6f : 1;
    const auto colorAt = [&](int row) {
        const Color lit = Lighting::GetColor(x, row) * Min(sprite.opacity * thickness, 1.0f);
        return isShimmer ? Color(lit.ToVector4() * LiquidRenderer::GetShimmerBaseColor(ToFloat(x), ToFloat(y))) : lit;
    };
    const auto drawPiece = [&](Point offset, Rectangle source, Color color, float fade = 1) {
        Texture2D* sheet = TextureAssets::Liquid[style].Value();
        SpritePose pose{.position = Vector2(x * kTileSize + offset.X, y * kTileSize + offset.Y) + worldToScreen,
                        .source = source};
        pose.Draw(*Main::spriteBatch, sheet, color * fade);
        if (isShimmer) {
            pose.source.Y += kSparkleOffsetY;
            pose.Draw(*Main::spriteBatch, sheet,
                      LiquidRenderer::GetShimmerGlitterColor(sprite.sparklesAsSurface, ToFloat(x), ToFloat(y)) * fade);
        }
    };

    if (sprite.ShowsSurface()) {
        sprite.source.X += ToInt(Main::wFrame * 18);
    }
    drawPiece(sprite.offset, sprite.source, colorAt(y));
    if (!Main::tile(x, y + 1).halfBrick()) {
        return;
    }

    // It fills the top of a half block under it, and trickles on through open air.
    const Color lower = colorAt(y + 1);
    drawPiece({0, 16}, {0, kBodyY, 16, 8}, lower);
    const int length = isThick ? 4 : 6;
    for (int step = 0; step < length && !WorldGen::SolidTile(x, y + 2 + step); step++) {
        drawPiece({0, 30 + 16 * step}, {0, 18, 16, 16}, lower, (isThick ? 0.5f : 0.75f) * (1 - ToFloat(step) / length));
    }
}

} // namespace

void Main::oldDrawWater(bool bg, int Style, float Alpha) {
    const Vector2 offset = bg ? UncachedDrawOffset() : LayerDrawOffset();
    const Vector2 worldToScreen = offset - screenPosition();
    const TileArea view = CellsInView(screenPosition(), offset, kWorldBorder);
    const int endX = Min(view.lastX + 1, maxTilesX - kWorldBorder) + 2;
    const int endY = Min(view.lastY + 4, maxTilesY - kWorldBorder) + 4;
    AmbientMeasure lava;

    for (int y = view.firstY; y < endY; y++) {
        for (int x = view.firstX - 2; x < endX; x++) {
            const Tile cell = tile(x, y);
            if (cell.liquid() == 0 || WorldGen::SolidOrSlopedTile(x, y)) {
                continue;
            }
            const Color light = Lighting::GetColor(x, y);
            const int style = LiquidStyleOf(cell.liquidType(), Style);
            const bool fades = IsLiquidStyleWater(style);
            if ((!bg && IsBlack(light)) || (!fades && drewLava())) {
                continue;
            }

            if (cell.lava()) {
                lava.AddCell(x, y);
            }
            if (cell.active() && cell.type() == TileID::LilyPad) {
                DrawTileInWater(*spriteBatch, worldToScreen, x, y, cell.liquid(), cell.frameX(), cell.frameY());
            }
            if (const std::optional<LiquidSprite> sprite = SpriteOf(x, y, (bg ? 1 : 0.5f) * (fades ? Alpha : 1), bg)) {
                EmitParticles(x, y, *sprite, light);
                DrawCell(x, y, style, *sprite, worldToScreen);
            }
        }
    }

    if (!drewLava()) {
        ambientLavaX = lava.X;
        ambientLavaY = lava.Y;
        ambientLavaStrength = lava.strength;
    }
    drewLava() = true;
    RestartBatch(*spriteBatch);
}

} // namespace sod
