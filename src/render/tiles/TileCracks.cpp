#include "render/tiles/TileCracks.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/growth/TreeChecks.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/TileDrawInfo.h"

namespace sod {
namespace {

constexpr int kDamagePerGrade = 20;
constexpr int kWorstGrade = 3;
/// The narrow cracks of trunks follow the four of blocks on the sheet.
constexpr int kFirstTrunkColumn = 4;

/// Whether the cell shows a length of trunk, rather than a root, a branch or a top.
bool ShowsTrunk(Tile tile) {
    if (!WorldGen::IsTreeType(tile.type())) {
        return tile.type() == TileID::MushroomTrees && tile.frameX() < 35;
    }
    const int column = tile.frameX() / 22;
    const int band = tile.frameY() / 66;
    return band < 3 && !(band == 0 && column == 3) && !(band == 1 && column == 4) &&
           !(band == 2 && (column == 1 || column == 2 || column == 5));
}

bool IsInSight(Tile tile, int crackType, bool showInvisible) {
    if (crackType == HitTile::WALL) {
        return tile.wall() != WallID::None && (showInvisible || !tile.invisibleWall());
    }
    return crackType != HitTile::TILE || (tile.active() && (showInvisible || !tile.invisibleBlock()));
}

} // namespace

void Main::DrawTileCracks(int crackType, const HitTile& hitter) {
    const Vector2 worldToScreen = LayerDrawOffset() - screenPosition().Floor();
    const bool showInvisible = ShouldShowInvisibleWalls();
    for (int id = 0; id < HitTile::MAX_HITTILES; id++) {
        const HitTile::Record& hit = hitter.HitTileObjectData[id];
        if (hit.type != crackType || hit.damage < kDamagePerGrade || !WorldGen::InWorld(hit.x, hit.y)) {
            continue;
        }
        const Tile cell = tile(hit.x, hit.y);
        const int type = cell.type();
        const bool isThin = cell.active() && (!tileSolid[type] || tileSolidTop[type]);
        if (!IsInSight(cell, crackType, showInvisible) || (cell.active() && type == TileID::ClosedDoor) ||
            (isThin && !ShowsTrunk(cell)) || cell.blockType() != Tile::Type_Solid) {
            continue;
        }

        const int column = isThin ? kFirstTrunkColumn + hit.crackStyle / 2 : hit.crackStyle;
        const int grade = Min(hit.damage / kDamagePerGrade - 1, kWorstGrade);
        const SpritePose pose{.position = Vector2(hit.x * kTileSize, hit.y * kTileSize) + worldToScreen,
                              .source = {18 * column, 18 * grade, 16, 16}};
        pose.Draw(*spriteBatch, TextureAssets::TileCrack.Value(), Lighting::GetColor(hit.x, hit.y));
    }
}

} // namespace sod
