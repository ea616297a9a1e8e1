// What a felled tree leaves behind.
#include "game/world/growth/TreeDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

bool IsLeafy(Tile tile) {
    return tile.frameX() >= 22 && tile.frameY() >= 198;
}

// Walks down from the cell itself to the first block and judges by that block alone, so wood over
// jungle or mushroom grass comes without acorns. Reaching the bottom of the world counts as no.
bool BearsAcorns(int x, int y) {
    for (; y < Main::maxTilesY; ++y) {
        const Tile tile = Main::tile(x, y);
        if (IsBlock(tile)) {
            constexpr int kGrounds[] = {
                TileID::Grass,     TileID::HallowedGrass, TileID::GolfGrass,    TileID::GolfGrassHallowed,
                TileID::SnowBlock, TileID::CrimsonGrass,  TileID::CorruptGrass, TileID::AshGrass};
            return std::ranges::count(kGrounds, tile.type()) > 0;
        }
    }
    return false;
}

int WoodOfGround(int ground) {
    switch (ground) {
    case TileID::CorruptGrass:
    case TileID::CorruptJungleGrass:
        return ItemID::Ebonwood;
    case TileID::JungleGrass:
        return ItemID::RichMahogany;
    case TileID::MushroomGrass:
        return genRand().Next(2) == 0 ? ItemID::GlowingMushroom : ItemID::None;
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return ItemID::Pearlwood;
    case TileID::SnowBlock:
        return ItemID::BorealWood;
    case TileID::CrimsonGrass:
    case TileID::CrimsonJungleGrass:
        return ItemID::Shadewood;
    case TileID::AshGrass:
        return ItemID::AshWood;
    default:
        return ItemID::Wood;
    }
}

} // namespace

void KillTile_GetTreeDrops(int i, int j, Tile tileCache, bool& bonusWood, int& dropItem, int& secondaryItem) {
    if (IsLeafy(tileCache)) {
        // Away from the logic host, a leafy cell whose item is not plain wood keeps what the
        // caller passed in.
        if (!Main::LogicHost() && dropItem != ItemID::Wood) {
            return;
        }
        if (Main::LogicHost() && WorldGen::genRand().Next(2) == 0 && BearsAcorns(i, j)) {
            secondaryItem = ItemID::Acorn;
        }
    }
    Point foot;
    WorldGen::GetTreeBottom(i, j, foot.X, foot.Y);
    const Tile ground = Main::tile(foot.X, foot.Y);
    // An inactive cell at the foot says nothing about the kind of tree, so it gives plain wood.
    dropItem = ground.active() ? WoodOfGround(ground.type()) : ItemID::Wood;

    const Player& feller = Main::player[Player::FindClosest(foot.ToVector2() * kTileSize, 16, 16)];
    // The player closest to the foot is taken for the feller. With an axe value of 35 the first
    // roll succeeds 35 times in 100 and the second rescues a third of the misses, about 57 in 100
    // together. The flag is set but never cleared here, so the caller must start it at false.
    if (genRand().Next(100) < feller.HeldItem().axe || Main::rand().Next(3) == 0) {
        bonusWood = true;
    }
}

void SetGemTreeDrops(int gemType, int seedType, Tile tileCache, int& dropItem, int& secondaryItem) {
    // Nine rolls in ten give stone. The seed is rolled separately and only for leafy cells; when
    // that fails, secondaryItem keeps the caller's value.
    dropItem = Main::rand().Next(10) != 0 ? ItemID::StoneBlock : gemType;
    if (IsLeafy(tileCache) && Main::rand().Next(2) == 0) {
        secondaryItem = seedType;
    }
}

void SetVanityTreeDrops(int dropType, Tile, int& dropItem) {
    // When the roll fails, dropItem stays as the caller set it.
    if (Main::rand().Next(2) == 0) {
        dropItem = dropType;
    }
}

} // namespace sod::WorldGen
