/*
 * Finds the half blocks that liquid spills over and the clouds that shed rain or snow, then draws
 * what falls from them. A search over the cells around the screen runs only now and then and keeps
 * a capped list of starting points, while the course of a liquid fall is traced anew whenever it
 * is drawn. Drawing makes one pass for each water style that shows, so a column of rain or snow
 * carries a mark that limits it to one drawing per frame. The animation frames advance separately
 * and are only read while drawing.
 */
#include "render/tiles/WaterfallManager.h"

#include "content/assets/AssetRepository.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/saves/Preferences.h"
#include "game/state/AudioState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "render/scene/SceneState.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/WaterfallWalk.h"

namespace sod {
namespace {

constexpr int kTicksPerSearch = 30;
constexpr int kLiquidFrames = 16;
constexpr int kShowerFrames = 8;

/// A water style and the texture of its falls.
struct StyleFalls {
    int waterStyle;
    int texture;
};

constexpr StyleFalls kStyleFalls[] = {
    {WaterStyleID::Purity, 0},
    {WaterStyleID::Corrupt, 3},
    {WaterStyleID::Jungle, 4},
    {WaterStyleID::Hallow, 5},
    {WaterStyleID::Snow, 6},
    {WaterStyleID::Desert, 7},
    {WaterStyleID::Underground, 8},
    {WaterStyleID::Cavern, 9},
    {WaterStyleID::Bloodmoon, 10},
    {WaterStyleID::Crimson, 13},
    {WaterStyleID::UndergroundDesert, 23},
    {kOceanWaterStyle, 24},
};

bool IsOpen(Tile tile) {
    return !WorldGen::IsSolidBlock(tile.sTileHeader(), tile.type()) && tile.slope() == 0;
}

/// The kind of fall that spills over the half block, if any does.
std::optional<int> SpillOver(int x, int y) {
    const Tile above = Main::tile(x, y - 1);
    const Tile left = Main::tile(x - 1, y);
    const Tile right = Main::tile(x + 1, y);
    const bool isSubmerged = above.liquid() >= 16 && !WorldGen::IsSolidBlock(above.sTileHeader(), above.type());
    // The wetter side decides, and the limit itself is not enough: 160 does not spill, 161 does.
    const bool isFed = std::max(left.liquid(), right.liquid()) > WaterfallManager::minWet;
    // The liquid needs a dry side to leave by, so a half block with liquid on both sides has no
    // fall.
    const bool canSpill = (left.liquid() == 0 && IsOpen(left)) || (right.liquid() == 0 && IsOpen(right));
    if (isSubmerged || !isFed || !canSpill) {
        return std::nullopt;
    }

    const auto touches = [&](int liquid) {
        return above.liquidType() == liquid || left.liquidType() == liquid || right.liquidType() == liquid;
    };
    // Where liquids meet, the first match wins: lava, then honey, then shimmer. Only the liquid
    // type is compared here, not the amount.
    return touches(Tile::Liquid_Lava)      ? WaterfallKind::Lava
           : touches(Tile::Liquid_Honey)   ? WaterfallKind::Honey
           : touches(Tile::Liquid_Shimmer) ? WaterfallKind::Shimmer
                                           : WaterfallKind::Water;
}

// Adding `frameCount` before the remainder keeps a backward step from going negative: with 8
// frames and a step of -1, frame 0 gives (0 - 1 + 8) % 8 = 7.
void AdvanceFrame(int& counter, int updatesPerFrame, int& frame, int frameCount, int step = 1) {
    if (++counter >= updatesPerFrame) {
        counter = 0;
        frame = (frame + step + frameCount) % frameCount;
    }
}

// Works in cells, with a margin of 20 on either side. Above the screen only the lowest row counts,
// since a column that starts higher up can still reach into view.
bool IsNearScreen(int x, int lastRow) {
    const Vector2 corner = Main::screenPosition() / kTileSize;
    return lastRow >= corner.Y && x >= corner.X - 20 && x <= corner.X + Main::screenWidth() / 16.0f + 20;
}

} // namespace

void WaterfallManager::LoadContent() {
    for (int kind = 0; kind < maxTypes; kind++) {
        waterfallTexture[kind] =
            Deref(Main::Assets)
                .Request<Texture2D>(fmt::format("Images/Waterfall_{}", kind), AssetRequestMode::AsyncLoad);
    }
}

void WaterfallManager::Reset() {
    findWaterfallCount = kTicksPerSearch;
    waterfalls.Clear();
}

void WaterfallManager::FindWaterfalls(bool forced) {
    // The count grows by ticks, even on a forced call, so a frame that covers several ticks brings
    // the next search closer.
    if ((findWaterfallCount += Main::ticksInFrame) < kTicksPerSearch && !forced) {
        return;
    }
    findWaterfallCount = 0;
    const int maxWaterfallCount = Max(Main::Configuration().Get("WaterfallDrawLimit", maxWaterfallCountDefault), 0);
    // Ranges from 25 steps at quality 0 to 100 at quality 1. It also widens the search below, so
    // it has to be set first.
    waterfallDist = ToInt(Main::gfxQuality() * 75) + 25;
    // At quality 0 this is 0, and the list stays empty.
    qualityMax = ToInt(Main::gfxQuality() * maxWaterfallCount);
    waterfalls.Clear();
    if (Main::gameMenu()) {
        return;
    }

    // A fall can reach the screen from as far above or beside it as it has steps.
    const TileArea screen = CellsInView(Main::screenPosition(), Vector2::Zero, 0);
    // The bounds stay one cell inside the world because the search reads the neighbours of each
    // cell.
    const int endX = Min(screen.lastX + waterfallDist + 1, Main::maxTilesX - 1);
    const int endY = Min(screen.lastY + 21, Main::maxTilesY - 1);
    // Columns go from left to right, so once the list is full it is the falls further right that
    // are left out.
    for (int x = Max(screen.firstX - waterfallDist, 1); x < endX; x++) {
        for (int y = Max(screen.firstY - waterfallDist, 1); y < endY; y++) {
            if (TileData::Safe(x, y).active()) {
                FindSources(x, y);
            }
        }
    }
}

void WaterfallManager::FindSources(int x, int y) {
    const auto record = [this, x](int row, int kind) {
        if (waterfalls.Count() < qualityMax) {
            waterfalls.Add({.x = x, .y = row, .type = kind});
        }
    };

    const Tile tile = Main::tile(x, y);
    if (const std::optional<int> kind = tile.halfBrick() ? SpillOver(x, y) : std::nullopt) {
        record(y, *kind);
    }
    // The fall is recorded in the cell under the cloud, which is why drawing looks one row up to
    // find the cloud again.
    if ((tile.type() == TileID::RainCloud || tile.type() == TileID::SnowCloud) && IsOpen(Main::tile(x, y + 1))) {
        record(y + 1, tile.type() == TileID::RainCloud ? WaterfallKind::Rain : WaterfallKind::Snow);
    }
}

// Answers from the last search, so a change in the world since then does not show yet. Columns of
// rain and snow count too.
bool WaterfallManager::CheckForWaterfall(int i, int j) const {
    return std::ranges::any_of(waterfalls, [=](const WaterfallData& fall) { return fall.x == i && fall.y == j; });
}

void WaterfallManager::UpdateFrame() {
    AdvanceFrame(wFallFrCounter, 3, regularFrame, kLiquidFrames);
    AdvanceFrame(wFallFrCounter2, 7, slowFrame, kLiquidFrames);
    rainFrameForeground = (rainFrameForeground + 1) % kShowerFrames;
    // The back layer of rain runs through its frames backwards, and at a third of the pace of the
    // front layer.
    AdvanceFrame(rainFrameCounter, 3, rainFrameBackground, kShowerFrames, -1);
    AdvanceFrame(snowFrameCounter, 4, snowFrameForeground, kShowerFrames);
}

void WaterfallManager::Draw(SpriteBatch& spriteBatch) {
    if (Main::gameMenu()) {
        waterfalls.Clear();
    }
    for (WaterfallData& fall : waterfalls) {
        // Renews the mark that `DrawPrecipitation` clears. Without this, rain and snow would show
        // for one frame only.
        fall.stopAtStep = waterfallDist;
    }
    Main::drewLava() = false;

    for (const auto [waterStyle, texture] : kStyleFalls) {
        // More than one style can have some opacity at once, and the water is then drawn once in
        // each.
        if (Main::liquidAlpha()[waterStyle] > 0) {
            DrawWaterfall(spriteBatch, texture, Main::liquidAlpha()[waterStyle]);
        }
    }
}

void WaterfallManager::DrawWaterfall(SpriteBatch& spriteBatch, int Style, float Alpha) {
    AmbientMeasure water;
    AmbientMeasure lava;
    for (WaterfallData& fall : waterfalls) {
        // Textures load in the background, so a fall may be listed before its picture is there.
        if (!waterfallTexture[fall.type].IsLoaded()) {
            continue;
        }
        if (fall.type == WaterfallKind::Rain || fall.type == WaterfallKind::Snow) {
            DrawPrecipitation(spriteBatch, fall);
            continue;
        }
        const bool isWater = fall.type == WaterfallKind::Water;
        WalkWaterfall(spriteBatch,
                      {.source = {fall.x, fall.y},
                       .kind = isWater ? Style : fall.type,
                       .frame = isWater ? regularFrame : slowFrame,
                       .maxSteps = waterfallDist,
                       .alpha = Alpha},
                      water, lava);
    }

    // Each pass measures from zero and overwrites these, so the last style drawn sets them.
    Main::ambientWaterfallX = water.X;
    Main::ambientWaterfallY = water.Y;
    Main::ambientWaterfallStrength = water.strength;
    Main::ambientLavafallX = lava.X;
    Main::ambientLavafallY = lava.Y;
    Main::ambientLavafallStrength = lava.strength;
}

void WaterfallManager::DrawPrecipitation(SpriteBatch& spriteBatch, WaterfallData& column) const {
    constexpr int kFadeRows = 8;
    const bool isRain = column.type == WaterfallKind::Rain;
    const int rows = waterfallDist / (isRain ? 4 : 2);
    // The mark is cleared by the first pass even if the column is off screen, so later passes skip
    // it cheaply.
    if (std::exchange(column.stopAtStep, 0) == 0 || !IsNearScreen(column.x, column.y + rows)) {
        return;
    }

    // Neighbouring columns are out of step.
    const bool isEven = column.x % 2 == 0;
    const int backFrame = (rainFrameBackground + (isEven ? 2 : 0)) % kShowerFrames;
    const int frontFrame = ((isRain ? rainFrameForeground : snowFrameForeground) + (isEven ? 3 : 0)) % kShowerFrames;
    const Tile cloud = Main::tile(column.x, column.y - 1);
    // Under a cloud with a sloped underside the column starts a cell higher, to close the gap that
    // the slope leaves.
    const int lift = cloud.active() && cloud.bottomSlope() ? 16 : 0;

    int height = 16;
    for (int row = 0; row < rows && height > 0; row++) {
        const int y = column.y + row;
        const Color light = Lighting::GetColor(column.x, y);
        // The last rows fade out: of 25 rows, row 17 is still at 8/8, row 18 at 7/8 and row 24 at
        // 1/8.
        const float fade = Min(ToFloat(rows - row) / kFadeRows, 1.0f);
        const Vector2 position =
            Vector2(column.x * kTileSize + (y % 2 == 0 ? 1 : 0), y * kTileSize - lift) - Main::screenPosition();
        const auto drawLayer = [&](int kind, int frame, float opacity) {
            const SpritePose pose{.position = position, .source = {frame * 18, 0, 16, height}};
            pose.Draw(spriteBatch, waterfallTexture[kind].Value(), light * (opacity * fade));
        };
        if (isRain) {
            drawLayer(WaterfallKind::RainBack, backFrame, 0.3f);
        }
        drawLayer(column.type, frontFrame, 0.6f);

        // The solid cell itself has been drawn by now, so the column ends behind the block and not
        // above it.
        if (row > 0 && WorldGen::SolidTile(column.x, y)) {
            break;
        }
        // Shortens the next piece to end at the surface of liquid there, in even pixels: 120 gives
        // 7.5, cut to 7 and then 6. A full cell takes all 16 and ends the column.
        height -= ToInt(Main::tile(column.x, y + 1).liquid() / 255.0f * 16) / 2 * 2;
    }
}

} // namespace sod
