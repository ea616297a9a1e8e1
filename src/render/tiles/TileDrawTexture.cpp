#include "render/tiles/TileDrawTexture.h"

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/TileProperties.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/growth/Trees.h"
#include "render/tiles/TilePaintSystemV2.h"

namespace sod {
namespace {

Texture2D* LoadedSheet(const Asset<Texture2D>& slot, void (*load)(int), int type) {
    if (!slot.IsLoaded()) [[unlikely]] {
        static std::mutex loading;
        const std::lock_guard lock(loading);
        load(type);
    }
    return slot.Value();
}

int PaintStyle(Tile tile, int x, int y) {
    switch (tile.type()) {
    case TileID::Trees:
        return GetTreeBiome(x, y, tile.frameX(), tile.frameY());
    case TileID::PalmTree:
        return GetPalmTreeBiome(x, y);
    default:
        return 0;
    }
}

/// The step from a root or a branch to its trunk.
int StepToTrunk(int frameX, int frameY) {
    if (frameX == 66 && frameY <= 45) {
        return 1;
    }
    if (frameX == 88 && frameY >= 66 && frameY <= 110) {
        return -1;
    }
    if (frameY < 132) {
        return 0;
    }
    const int rightSideFrame = frameY >= 198 ? 66 : 22;
    return frameX == 44 ? 1 : frameX == rightSideFrame ? -1 : 0;
}

int RowBelowTrunk(int x, int y, int type) {
    while (Main::tile(x, y).active() && Main::tile(x, y).type() == type) {
        y++;
    }
    return y;
}

int SandVariant(Tile ground) {
    constexpr Array<int, 4> kSands{TileID::Sand, TileID::Crimsand, TileID::Pearlsand, TileID::Ebonsand};
    return ground.active() ? kSands.IndexOf(ground.type()) : -1;
}

} // namespace

Texture2D* TileSheet(int type) {
    return LoadedSheet(TextureAssets::Tile[type], Main::LoadTiles, type);
}

Texture2D* WallSheet(int type) {
    return LoadedSheet(TextureAssets::Wall[type], Main::LoadWall, type);
}

Texture2D* GetTileDrawTexture(Tile tile, int x, int y, EffectPass*& pass) {
    return GetTileDrawTexture(tile, x, y, pass, tile.color());
}

Texture2D* GetTileDrawTexture(Tile tile, int x, int y, EffectPass*& pass, int paintOverride) {
    int type = tile.type();
    if (type == TileID::MatureHerbs && IsAlchemyPlantHarvestable(tile.frameX() / 18)) {
        type = TileID::BloomingHerbs;
    }
    const bool isPainted = paintOverride != PaintID::None;
    pass = isPainted ? TilePaintSystemV2::GetTileEffect(type, PaintStyle(tile, x, y), paintOverride) : nullptr;
    return TileSheet(type);
}

Texture2D* GetTreeTopTexture(int treeTextureIndex, int treeTextureStyle, int tileColor, EffectPass*& pass) {
    pass = TilePaintSystemV2::GetTreeTopEffect(treeTextureIndex, treeTextureStyle, tileColor);
    return TextureAssets::TreeTop[treeTextureIndex].Value();
}

Texture2D* GetTreeBranchTexture(int treeTextureIndex, int treeTextureStyle, int tileColor, EffectPass*& pass) {
    pass = TilePaintSystemV2::GetTreeBranchEffect(treeTextureIndex, treeTextureStyle, tileColor);
    return TextureAssets::TreeBranch[treeTextureIndex].Value();
}

bool IsAlchemyPlantHarvestable(int style) {
    enum Herb { ByDay = 0, ByNight = 1, UnderTheMoon = 3, InRain = 4, AtSunset = 5 };
    switch (style) {
    case ByDay:
        return Main::dayTime;
    case ByNight:
        return !Main::dayTime;
    case UnderTheMoon:
        return !Main::dayTime && (Main::bloodMoon || Main::moonPhase == 0);
    case InRain:
        return Main::raining || Main::cloudAlpha > 0;
    case AtSunset:
        return !Main::raining && Main::time > 40500;
    default:
        return false;
    }
}

bool IsTileDrawLayerSolid(int typeCache) {
    return Main::tileSolid[typeCache] || typeCache == TileID::OpenDoor || typeCache == TileID::ClayPot ||
           typeCache == TileID::DisplayDoll || typeCache == TileID::HatRack || typeCache == TileID::RockGolemHead;
}

int GetTreeVariant(int x, int y) {
    const Tile ground = Main::tile(x, y);
    if (!ground.active()) {
        return -1;
    }
    switch (ground.type()) {
    case TileID::CorruptGrass:
    case TileID::CorruptJungleGrass:
        return 0;
    case TileID::JungleGrass:
        return y > Main::worldSurface ? 5 : 1;
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return 2;
    case TileID::SnowBlock:
        return 3;
    case TileID::CrimsonGrass:
    case TileID::CrimsonJungleGrass:
        return 4;
    case TileID::MushroomGrass:
        return 6;
    default:
        return -1;
    }
}

int GetTreeBiome(int tileX, int tileY, int tileFrameX, int tileFrameY) {
    const int trunkX = tileX + StepToTrunk(tileFrameX, tileFrameY);
    return GetTreeVariant(trunkX, RowBelowTrunk(trunkX, tileY, Main::tile(tileX, tileY).type()));
}

int GetPalmTreeVariant(int x, int y) {
    return SandVariant(Main::tile(x, y)) + (WorldGen::IsPalmOasisTree(x) ? 4 : 0);
}

int GetPalmTreeBiome(int tileX, int tileY) {
    return GetPalmTreeVariant(tileX, RowBelowTrunk(tileX, tileY, TileID::PalmTree));
}

} // namespace sod
