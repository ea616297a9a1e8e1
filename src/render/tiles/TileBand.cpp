// The walk over the cells of one band of a tile layer.
#include "content/assets/TextureAssets.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/world/tileentities/TETrainingDummy.h"
#include "render/tiles/EchoTiles.h"
#include "render/tiles/GroundDetails.h"
#include "render/tiles/GrownWood.h"
#include "render/tiles/RockFace.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/Turf.h"
#include "render/tiles/Veins.h"

namespace sod {
namespace {

/// The step of the lighting cycle at which tiles give off particles.
constexpr int kParticleRenderCount = 2;

// Each thread has its own generator, so threads that draw at the same time neither wait for nor
// disturb each other's numbers.
UnifiedRandom& ThreadRandom() {
    thread_local UnifiedRandom random;
    return random;
}

// A failed search is kept as well: a chest that isn't found is stored as -1 and not searched for
// again while the cache lasts.
int FindOnce(FoundTileEntities::Positions& cache, Point anchor, int (*find)(int, int)) {
    if (const int* known = cache.Find(anchor)) {
        return *known;
    }
    return cache[anchor] = find(anchor.X, anchor.Y);
}

// This overwrites fields of the sprite, so it has to run after LookUpSprite and before the sprite
// is drawn.
void OpenChestLid(TileDrawInfo& draw, FoundTileEntities& found) {
    const int frameX = draw.tileFrameX;
    const int frameY = draw.tileFrameY;
    // A chest is two cells of 18 pixels each way. A frameX of 54 leaves 18 when divided by 36, so
    // the cell is a right one and the anchor lies one to its left.
    const Point anchor(frameX % 36 != 0 ? draw.x - 1 : draw.x, frameY % 36 != 0 ? draw.y - 1 : draw.y);
    const int chest = FindOnce(found.chestPositions, anchor, Chest::FindChest);
    const int lid = chest == -1 ? 0 : Main::chest[chest]->frame;

    // Each step of the lid lies 38 pixels further down the sheet: frameY 18 with lid 2 gives row
    // 94. Other values of the lid count as closed.
    const int row = frameY / 18 * 18 + (lid == 1 || lid == 2 ? lid * 38 : 0);
    draw.addFrX = frameX / 18 * 18 - frameX;
    draw.addFrY = row - frameY;
    if (frameY >= 18) {
        draw.tileHeight = 18;
    }
    // The glow sheet holds a single chest with no gaps between its cells, so only left or right
    // counts: frameX 54 gives column 1, at 16. The rectangle copies tileHeight, which must be
    // settled by now.
    if (draw.typeCache == TileID::Containers && draw.glowTexture) {
        draw.glowSourceRect = {16 * (frameX / 18 % 2), row, draw.tileWidth, draw.tileHeight};
    }
}

/// A dummy reels as the unseen creature that takes its blows does.
void FollowDummyCreature(TileDrawInfo& draw, FoundTileEntities& found) {
    // A dummy is two cells wide and three high, so a frameY of 36 puts the anchor two rows up.
    const Point anchor(draw.tileFrameX % 36 != 0 ? draw.x - 1 : draw.x,
                       draw.tileFrameY % 54 != 0 ? draw.y - draw.tileFrameY / 18 : draw.y);
    // The cache holds only the number of the entity, which is looked up afresh each time. One that
    // is gone is simply not found, and the dummy stands still.
    const auto entity =
        TileEntity::ByID.find(FindOnce(found.trainingDummyTileEntityPositions, anchor, TETrainingDummy::Find));
    if (entity == TileEntity::ByID.end()) {
        return;
    }
    // The number may belong to another kind of entity, and -1 means that no creature is there to
    // follow.
    if (const auto* dummy = dynamic_cast<const TETrainingDummy*>(entity->second.get()); dummy && dummy->npc != -1) {
        const Rectangle creature = Main::npc[dummy->npc].frame;
        // The creature's frame is turned into its number and then into a row of the dummy's sheet:
        // its third frame gives 2 * 54 = 108.
        draw.addFrY = Div(creature.Y, creature.Height) * 54;
    }
}

void NoteTreeFoliage(const TileDrawInfo& draw) {
    const int frameX = draw.tileCache.frameX();
    const bool isPalmCrown = draw.typeCache == TileID::PalmTree && frameX >= 88 && frameX <= 132;
    // Palm frames from 88 to 132 are the same ones that DrawTileSprite refuses to draw, so the two
    // ranges must change together.
    if (isPalmCrown ||
        (TileID::Sets::CacheSpecialDrawTree[draw.typeCache] && draw.tileCache.frameY() >= 198 && frameX >= 0)) {
        TileDrawing::AddSpecialPoint(draw.x, draw.y, TileDrawing::TileCounterType::Tree);
    }
}

void DrawMushroomCap(const TileDrawInfo& draw) {
    const int frameY = draw.tileCache.frameY();
    const int capX = frameY == 18 ? 62 : frameY == 36 ? 124 : 0;
    // The cap is 60 by 42 pixels. An offset of -22 centres it on a cell of 16, and -26 brings its
    // lower edge to the bottom of the cell.
    const SpritePose cap{.position = draw.CellCorner() + Vector2(-22, -26), .source = {capX, 0, 60, 42}};
    cap.Draw(draw.spriteBatch, TextureAssets::ShroomCap.Value(), draw.tileLight);
}

/// A dark tile is left out, unless the light of its neighbours ends in it, or it has to cover a wall that shows in the
/// dark.
bool IsLitOrBacklit(const TileDrawInfo& draw) {
    return !IsBlack(draw.tileLight) || draw.tileCache.wall() == WallID::EchoWall || draw.tileCache.fullbrightWall() ||
           (draw.smoothLighting && Main::tileSolid[draw.typeCache] && draw.light.ReachesAround(draw.x, draw.y));
}

void DrawSingleTile(TileDrawInfo& draw, FoundTileEntities& found, bool emitParticles) {
    const Tile tile = draw.tileCache;
    const int type = draw.typeCache;
    if (type == TileID::LilyPad && tile.liquid() > 0) {
        return; // The liquid layer draws it afloat.
    }

    draw.tileLight = draw.light.ColorAt(draw.x, draw.y);
    DrawAnimatedTile_AdjustForVisionChangers(draw, true);
    // Particles come before the tests for visibility and darkness, so cells that are then left out
    // are still asked for theirs.
    if (emitParticles) {
        DrawTiles_EmitParticles(draw);
    }
    if (!TileDrawing::IsVisible(tile)) {
        return;
    }

    draw.tileLight = DrawTiles_GetLightOverride(draw);
    // The cap is drawn before the darkness test and so isn't lost together with a dark stem.
    if (type == TileID::MushroomTrees && tile.frameX() >= 36) {
        DrawMushroomCap(draw);
    }
    if (!IsLitOrBacklit(draw)) {
        return;
    }
    NoteTreeFoliage(draw);

    draw.drawTexture = GetTileDrawTexture(tile, draw.x, draw.y, draw.drawEffect);
    if (!draw.drawTexture) {
        return;
    }
    draw.LookUpSprite();
    if (TileID::Sets::BasicChest[type]) {
        OpenChestLid(draw, found);
    } else if (type == TileID::TargetDummy) {
        FollowDummyCreature(draw, found);
    }
    TurnTurfToAir(draw);
    if (IsVein(type)) {
        // False comes back only for the crown of a palm, which then gets none of the details and
        // overlays below.
        DrawVein(draw);
    } else if (DrawTileSprite(draw)) {
        {
            // The lumps of a vein lie over whatever soil spills on them.
            const ScopedValue beneath(draw.spriteBatch2.BatchDefferedHeadInsert, true);
            DrawEndOfTurf(draw);
            DrawFootOfMound(draw);
            DrawKnobs(draw);
            DrawKnees(draw);
            DrawSoilSeams(draw);
        }
        DrawGroundDetails(draw);
        DrawTileOverlays(draw);
    }
}

} // namespace

// The screen position is rounded down so that tiles stand on whole pixels: at 100.7 with an offset
// of 192, the shift is 92 and not 91.3. MoveTo must choose a cell before anything is drawn.
TileDrawInfo::TileDrawInfo(TileDrawing& renderer, SpriteBatch& batch, SpriteBatch& overlays, Vector2 screenPosition,
                           Vector2 offSet)
    : renderer(renderer), spriteBatch(batch), spriteBatch2(overlays), screenPosition(screenPosition), offSet(offSet),
      _localPlayer(Main::LocalPlayer()), _rand(ThreadRandom()), smoothLighting(Lighting::NotRetro()),
      _worldToScreen(offSet - screenPosition.Floor()) {}

bool TileDrawing::IsVisible(Tile tile) {
    return !(tile.invisibleBlock() || IsEchoTile(tile)) || ShowsInvisibleBlocks();
}

void TileDrawing::DrawTiles(const Layer& layer, TileArea band, SpriteBatch& batch, SpriteBatch& overlays,
                            FoundTileEntities& found) {
    TileDrawInfo draw(*this, batch, overlays, layer.screenPosition, layer.offSet);
    // Without the test of the lighting cycle, particles would be given off in every drawn frame,
    // and the pause would not stop them.
    const bool emitParticles = _isActiveAndNotPaused && Main::renderCount() == kParticleRenderCount;

    for (int y = band.firstY; y < band.lastY; y++) {
        for (int x = band.firstX; x < band.lastX; x++) {
            const Tile tile = TileData::Safe(x, y);
            if (!tile.active() || IsTileDrawLayerSolid(tile.type()) != layer.solid) {
                continue;
            }
            draw.MoveTo(x, y);
            if (layer.solid) {
                // The liquid has to go into the batch before the tile that is meant to cover it.
                DrawTile_LiquidBehindTile(draw, true, layer.waterStyleOverride);
            }
            // Types outside the set never reach CollectSpecialTile. For the others its answer
            // decides whether the cell is also drawn here.
            if (!TileID::Sets::CollectSpecials[draw.typeCache] ||
                CollectSpecialTile(draw, found, layer.collectSpecials)) {
                DrawSingleTile(draw, found, emitParticles);
            }
        }
    }
}

} // namespace sod
