// Which tiles are set aside by the bands, to be drawn as whole objects.
#include "content/ids/TileID.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/WindSway.h"

namespace sod {
namespace {

using Kind = TileDrawing::TileCounterType;

/// An object that is noted by its top-left cell.
struct AnchorRule {
    // Count stands for no rule, and types not named in MakeAnchorRules keep it.
    Kind kind = Kind::Count;
    /// The anchor's frame is a multiple of these; a height of 0 allows only the sheet's first row.
    int styleWidth = 0;
    int styleHeight = 0;
    /// The band draws the cells too, and only something extra is drawn from the anchor.
    bool drawnByBand = false;
};

// Built at compile time and indexed by tile type. A type named in two calls would keep the later
// rule.
constexpr Array<AnchorRule, TileID::Room> MakeAnchorRules() {
    using namespace TileID;
    Array<AnchorRule, TileID::Room> rules;
    const auto give = [&rules](AnchorRule rule, std::initializer_list<int> types) {
        for (const int type : types) {
            rules[type] = rule;
        }
    };

    // Frames step by 18 texels a cell, so a width of 36 means objects two cells wide, whose left
    // columns lie at 0, 36, 72 and so on.
    give({Kind::MultiTileGrass, 36, 0},
         {Sunflower, LifeFruit, DezazudiBulb, AntlionLarva, PinWheel, WeatherVane, BlackDragonflyJar, BlueDragonflyJar,
          GreenDragonflyJar, OrangeDragonflyJar, RedDragonflyJar, YellowDragonflyJar, GoldDragonflyJar});
    give({Kind::MultiTileGrass, 18, 0}, {GolfCupFlag});
    give({Kind::MultiTileGrass, 54, 0}, {OasisPlants, PlantDetritus, PlantDetritus3x2Echo});
    give({Kind::MultiTileGrass, 36, 0}, {PlantDetritus2x2Echo});

    // A height other than 0 lets styles lie in several rows. With 54 by 54, the frame (108, 54) is
    // an anchor and (108, 72) is not.
    give({Kind::MultiTileVine, 54, 54}, {Chandeliers});
    give({Kind::MultiTileVine, 18, 36}, {HangingLanterns, FireflyinaBottle, LightningBuginaBottle, SoulBottles,
                                         LavaflyinaBottle, ShimmerflyinaBottle});
    give({Kind::MultiTileVine, 18, 54}, {Banners});
    give({Kind::MultiTileVine, 36, 36}, {ChineseLanterns, DiscoBall, BeeHive});
    give({Kind::MultiTileVine, 72, 54}, {Pigronata});
    give({Kind::MultiTileVine, 36, 54}, {WarTableBanner, PotsSuspended, BrazierSuspended});

    give({Kind::TeleportationPylon, 54, 0, true}, {TeleportationPylon});
    give({Kind::MasterTrophy, 54, 72, true}, {MasterTrophyBase});
    return rules;
}

constexpr Array<AnchorRule, TileID::Room> kAnchorRules = MakeAnchorRules();

// The rule must have its kind set, as CollectSpecialTile checks beforehand; the default width of 0
// would divide by zero here.
bool IsAnchor(const AnchorRule& rule, Tile tile) {
    const int frameX = tile.frameX();
    const int frameY = tile.frameY();
    // The narrow jungle plants lie on their sheet under the wide ones.
    if (tile.type() == TileID::PlantDetritus && frameY != 0) {
        // Plants in this row repeat every 36 texels instead of 54, so frameX 72 starts one and 54
        // does not.
        return (frameY == 34 || frameY == 36) && frameX % 36 == 0;
    }
    return frameX % rule.styleWidth == 0 && (rule.styleHeight == 0 ? frameY == 0 : frameY % rule.styleHeight == 0);
}

/// Looks the object's entity up once a pass, and notes the object if it has one.
void NoteTileEntity(const TileDrawInfo& draw, FoundTileEntities::Positions& cache, Point cells, int (*find)(int, int)) {
    // Division and remainder run from left to right: first the column on the sheet, then the
    // column within the object. With frameX 90 and 3 cells, 5 % 3 = 2, so the anchor lies two
    // cells to the left.
    const Point anchor(draw.x - draw.tileCache.frameX() / 18 % cells.X,
                       draw.y - draw.tileCache.frameY() / 18 % cells.Y);
    if (cache.ContainsKey(anchor)) {
        return;
    }
    const int id = find(anchor.X, anchor.Y);
    // A failed search is stored too, as -1, so the object's other cells neither search again nor
    // note the anchor twice.
    cache[anchor] = id;
    if (id != -1) {
        draw.renderer.AddSpecialLegacyPoint(anchor);
    }
}

/// Notes what the layer draws over its tiles at its end; false for the types with nothing of the kind.
bool CacheSpecialDraws(const TileDrawInfo& draw, FoundTileEntities& found) {
    // Compares with one exact frame instead of a multiple, so the object's other cells note
    // nothing.
    const auto noteAtFrame = [&draw](int frameX) {
        if (draw.tileCache.frameX() == frameX && draw.tileCache.frameY() == 0) {
            draw.renderer.AddSpecialLegacyPoint({draw.x, draw.y});
        }
    };

    switch (draw.typeCache) {
    case TileID::LihzahrdAltar:
        noteAtFrame(18);
        return true;
    case TileID::LunarCraftingStation:
    case TileID::EmpressButterflyJar:
        noteAtFrame(0);
        return true;
    case TileID::ItemFrame:
        NoteTileEntity(draw, found.itemFrameTileEntityPositions, {2, 2}, TEItemFrame::Find);
        return true;
    case TileID::DisplayDoll:
        NoteTileEntity(draw, found.displayDollTileEntityPositions, {2, 3}, TEDisplayDoll::Find);
        return true;
    case TileID::WeaponsRack2:
        NoteTileEntity(draw, found.weaponRackTileEntityPositions, {3, 3}, TEWeaponsRack::Find);
        return true;
    case TileID::HatRack:
        NoteTileEntity(draw, found.hatRackTileEntityPositions, {3, 4}, TEHatRack::Find);
        return true;
    case TileID::FoodPlatter:
        // With a single cell the remainder is 0, so the platter is its own anchor.
        NoteTileEntity(draw, found.foodPlatterTileEntityPositions, {1, 1}, TEFoodPlatter::Find);
        return true;
    default:
        return false;
    }
}

} // namespace

// Returns whether the band still draws this cell itself. `collect` holds back only the special
// points: entities are looked up and noted, and drips emit their drops, whatever its value.
bool CollectSpecialTile(TileDrawInfo& draw, FoundTileEntities& found, bool collect) {
    const Tile tile = draw.tileCache;
    const auto noteIf = [&](bool isAnchor, Kind kind) {
        if (isAnchor && collect) {
            TileDrawing::AddSpecialPoint(draw.x, draw.y, kind);
        }
    };

    if (const AnchorRule& rule = kAnchorRules[draw.typeCache]; rule.kind != Kind::Count) {
        // Frames of this type from 270 on are neither noted nor swayed, and the band draws them in
        // place.
        const bool isRigid = draw.typeCache == TileID::OasisPlants && tile.frameX() >= 270;
        noteIf(!isRigid && IsAnchor(rule, tile), rule.kind);
        return isRigid || rule.drawnByBand;
    }
    if (CacheSpecialDraws(draw, found)) {
        return true;
    }

    switch (draw.typeCache) {
    case TileID::Vines:
    case TileID::JungleVines:
    case TileID::HallowedVines:
    case TileID::CrimsonVines:
    case TileID::VineFlowers:
    case TileID::MushroomVines:
    case TileID::CorruptVines:
    case TileID::AshVines:
        if (collect) {
            // The crawl takes the row first and the column second. Any cell of the vine can start
            // it, and the band draws none of them.
            CrawlToTopOfVineAndAddSpecialPoint(draw.y, draw.x);
        }
        return false;
    case TileID::Seaweed:
        if (collect) {
            CrawlToBottomOfReverseVineAndAddSpecialPoint(draw.y, draw.x);
        }
        return false;
    case TileID::LongMoss:
        // Invisible moss is not noted, and as the band skips the type in either case, it is not
        // drawn at all.
        noteIf(TileDrawing::IsVisible(tile), Kind::AnyDirectionalGrass);
        return false;
    case TileID::WaterDrip:
    case TileID::LavaDrip:
    case TileID::HoneyDrip:
    case TileID::SandDrip:
        EmitLiquidDrops(draw);
        return false;
    case TileID::VoidVault:
        // One cell of the vault notes the lens, while the band goes on drawing all of its cells.
        noteIf(tile.frameX() == 18 && tile.frameY() == 18, Kind::VoidLens);
        return true;
    case TileID::Cattail:
        // Frames from 90 on are not noted, and the band skips them as well.
        noteIf(tile.frameX() < 90, Kind::MultiTileGrass);
        return false;
    default:
        if (!TileDrawing::IsVisible(tile)) {
            return false;
        }
        // A visible plant goes either to the wind's pass or to the band, so it is not drawn twice.
        // The result does not depend on `collect`: the band skips a swaying plant even when no
        // point is added.
        const bool sways = ShouldSwayInWind(draw.typeCache, tile.frameX());
        noteIf(sways, Kind::WindyGrass);
        return !sways;
    }
}

} // namespace sod
