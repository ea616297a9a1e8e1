// The wobble of a block that has just been struck.

#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/growth/TreeChecks.h"
#include "game/world/light/Lighting.h"
#include "render/scene/SceneState.h"
#include "render/tiles/TileDrawTexture.h"

namespace sod {
namespace {

// Also the least damage at which a block wobbles.
constexpr int kDamagePerCrackRow = 20;
constexpr int kWobbleTicks = 10;
constexpr int kCrackPitch = 18;
// The narrow cracks start after the four wide columns, 4 * 18 pixels in.
constexpr int kNarrowCracksX = 72;

/// Whether a tree's cell is a piece of trunk rather than a root, a branch or the top.
bool IsTrunkFrame(int frameX, int frameY) {
    // The sheet is read in columns of 22 and bands of three such rows. Frame (22, 132) is column 1
    // of band 2, which isn't trunk; from Y 198 on nothing is.
    const int column = frameX / 22;
    const int band = frameY / 66;
    return band < 3 && !(band == 2 && (column == 1 || column == 2 || column == 5)) && !(band == 0 && column == 3) &&
           !(band == 1 && column == 4);
}

// Sloped and half blocks are refused, as DrawWobble draws a plain square of 16 pixels.
bool Wobbles(Tile tile) {
    const int type = tile.type();
    if (!tile.active() || !Main::tileSolid[type] || type == TileID::ClosedDoor ||
        tile.blockType() != Tile::Type_Solid) {
        return false;
    }
    if (tile.invisibleBlock() && !Main::ShouldShowInvisibleWalls()) {
        return false;
    }
    return !Main::tileSolidTop[type] || (WorldGen::IsTreeType(type) && IsTrunkFrame(tile.frameX(), tile.frameY())) ||
           (type == TileID::MushroomTrees && tile.frameX() < 35);
}

// Damage 45 gives row 1, and from 80 on the row stays at 3. Below 20 it would be negative, so the
// caller must check first. Narrow cracks have one column for two styles: style 3 reads from X 90,
// or from 56 when wide.
Rectangle CrackSource(const HitTile::Record& record, bool narrow) {
    const int row = Min(record.damage / kDamagePerCrackRow - 1, 3);
    const int x = narrow ? record.crackStyle / 2 * kCrackPitch + kNarrowCracksX : record.crackStyle * kCrackPitch + 2;
    return {x, row * kCrackPitch + 2, 12, 12};
}

void DrawWobble(SpriteBatch& spriteBatch, const HitTile::Record& record, Tile tile) {
    Texture2D* sheet = GetTileDrawTexture(tile, record.x, record.y, spriteBatch.OverloadedEffectPass);
    if (sheet == nullptr) {
        // The effect pass belongs to this tile's sheet and must not stay on the batch for later
        // draws.
        spriteBatch.OverloadedEffectPass = nullptr;
        return;
    }
    // Rises from 0 to 1 at half time and falls back: after 2 ticks the scale is 1.08, after 5 it
    // is 1.2.
    const float swell = 1 - Abs(2 * ToFloat(record.animationTimeElapsed) / kWobbleTicks - 1);
    const float scale = 1 + 0.2f * swell;
    // The centre of the cell; it is also added to the position, so the block swells evenly to all
    // sides.
    const Vector2 origin(8, 8);
    const Vector2 position =
        Vector2(record.x * kTileSize, record.y * kTileSize) - Main::screenPosition().Floor() + origin;
    Color light = Lighting::GetColor(record.x, record.y) * 0.8f;
    spriteBatch.Draw(sheet, position, Rectangle(tile.frameX(), tile.frameY(), 16, 16), light, 0, origin, scale);
    // Cleared between the two draws so that the cracks don't get the tile's effect.
    spriteBatch.OverloadedEffectPass = nullptr;
    light.A = 180;
    spriteBatch.Draw(TextureAssets::TileCrack.Value(), position, CrackSource(record, Main::tileSolidTop[tile.type()]),
                     light, 0, origin, scale);
}

} // namespace

void HitTile::DrawFreshAnimations(SpriteBatch& spriteBatch) {
    if (!Main::SettingsEnabled_MinersWobble()) {
        return;
    }
    for (int id = 0; id < MAX_HITTILES; ++id) {
        Record& record = HitTileObjectData[id];
        const Tile tile = Main::tile(record.x, record.y);
        // The clock is moved on inside the condition, so it runs only for records that pass the
        // checks before it. Moving it forward in the order would age records that aren't drawn.
        if (record.type == TILE && record.damage >= kDamagePerCrackRow && Wobbles(tile) &&
            (record.animationTimeElapsed += Main::ticksInFrame) < kWobbleTicks) {
            DrawWobble(spriteBatch, record, tile);
        }
    }
}

} // namespace sod
