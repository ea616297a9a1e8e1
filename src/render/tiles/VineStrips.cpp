// Vines and seaweed, drawn as chains in which each link hangs from the end of the one before.
#include "base/utils/Angles.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/WindSway.h"

namespace sod {
namespace {

using Kind = TileDrawing::TileCounterType;

/// Strips end this many rows from the top and the bottom of the world.
constexpr int kWorldMargin = 10;

/// How a strip is bent, link by link.
class StripBend {
public:
    StripBend(const TileDrawInfo& draw, int x, int startY)
        : _cycle(GetWindCycle(x, startY, draw.renderer._vineWindCounter)) {}

    void AddLink(Tile tile, bool onWindySide, float push) {
        // The far end of a long strip curls back.
        if (_windyLinks >= 5) {
            _bendPerLink += 0.0075f * _windFactor + 0.0025f;
        } else if (_windyLinks >= 2) {
            _bendPerLink += 0.0025f;
        }
        if (onWindySide && WallID::Sets::AllowsWind[tile.wall()]) {
            _windyLinks++;
        }

        // Beyond the links that a player pushes, the strip trails the other way.
        _pushed = push == 0 && _lastPush != 0 ? _pushed * -0.78f : _pushed - push;
        _lastPush = push;
    }

    float ByWind() const { return _cycle * (_bendPerLink * _windyLinks); }
    float ByPlayers() const { return _pushed; }

private:
    float _cycle;
    float _windFactor = MathHelper::Lerp(0.2f, 1.0f, Abs(Main::windSpeedCurrent) / 1.2f);
    float _bendPerLink = _windFactor * -0.08f;
    int _windyLinks = 0;
    float _pushed = 0;
    float _lastPush = 0;
};

/// Moves the record to a link and looks up its sprite; false where the strip ends.
bool PrepareLink(TileDrawInfo& draw, int x, int y, const Array<bool, TileID::Room>& threads) {
    draw.MoveTo(x, y);
    if (!draw.tileCache.active() || !threads[draw.typeCache]) {
        return false;
    }
    draw.LookUpSprite();
    draw.drawTexture = GetTileDrawTexture(draw.tileCache, x, y, draw.drawEffect);
    return draw.drawTexture != nullptr;
}

void DrawLink(const TileDrawInfo& draw, Vector2 joint, float rotation, int jointHeight) {
    if (!TileDrawing::IsVisible(draw.tileCache)) {
        return;
    }
    const SpritePose pose{.position = draw.ToScreen(joint),
                          .source = draw.Source(),
                          .rotation = rotation,
                          .origin = {draw.tileWidth / 2, jointHeight + draw.halfBrickHeight - draw.tileTop},
                          .effects = draw.tileSpriteEffect};
    pose.Draw(draw.spriteBatch, draw.drawTexture, draw.tileLight, draw.drawEffect);
    pose.Showing(draw.glowSourceRect).Draw(draw.spriteBatch, draw.glowTexture, draw.glowColor);
}

void DrawVineStrip(TileDrawInfo& draw, int x, int startY) {
    Vector2 joint(x * kTileSize + 8, startY * kTileSize - 2);
    StripBend bend(draw, x, startY);
    for (int y = startY; y < Main::maxTilesY - kWorldMargin && PrepareLink(draw, x, y, TileID::Sets::VineThreads);
         y++) {
        bend.AddLink(draw.tileCache, IsOnWindySide(y), GetWindGridPush(x, y, 20, 0.01f));
        draw.tileLight = draw.light.ColorAt(x, y);
        ApplyBiomeSight(draw);
        if (draw.tileCache.fullbrightBlock()) {
            draw.tileLight = Color::White;
        }

        const float rotation = bend.ByPlayers() + bend.ByWind();
        DrawLink(draw, joint, rotation, 0);
        joint += Utils::ToRotationVector2(rotation + MathHelper::PiOver2) * 16;
    }
}

void DrawRisingVineStrip(TileDrawInfo& draw, int x, int startY) {
    Vector2 joint(x * kTileSize + 8, startY * kTileSize + 18);
    StripBend bend(draw, x, startY);
    for (int y = startY; y > kWorldMargin && PrepareLink(draw, x, y, TileID::Sets::ReverseVineThreads); y--) {
        bend.AddLink(draw.tileCache, y < Main::worldSurface, GetWindGridPush(x, y, 40, -0.004f));
        draw.tileLight = Lighting::GetColor(x, y);

        const float rotation = bend.ByPlayers() - bend.ByWind();
        DrawLink(draw, joint, rotation, draw.tileHeight);
        joint += Utils::ToRotationVector2(rotation - MathHelper::PiOver2) * 16;
    }
}

/// The last link of the chain through (x, y), going by `step`.
int EndOfChain(int x, int y, int step, const Array<bool, TileID::Room>& threads) {
    while (Main::tile(x, y + step).active() && threads[Main::tile(x, y + step).type()]) {
        y += step;
    }
    return y;
}

} // namespace

void CrawlToTopOfVineAndAddSpecialPoint(int j, int i) {
    TileDrawing::AddSpecialPoint(i, EndOfChain(i, j, -1, TileID::Sets::VineThreads), Kind::Vine);
}

void CrawlToBottomOfReverseVineAndAddSpecialPoint(int j, int i) {
    TileDrawing::AddSpecialPoint(i, EndOfChain(i, j, 1, TileID::Sets::ReverseVineThreads), Kind::ReverseVine);
}

void DrawVines(TileDrawInfo& draw) {
    for (const Point top : TileDrawing::SpecialPoints(Kind::Vine)) {
        DrawVineStrip(draw, top.X, top.Y);
    }
}

void DrawReverseVines(TileDrawInfo& draw) {
    for (const Point foot : TileDrawing::SpecialPoints(Kind::ReverseVine)) {
        DrawRisingVineStrip(draw, foot.X, foot.Y);
    }
}

} // namespace sod
