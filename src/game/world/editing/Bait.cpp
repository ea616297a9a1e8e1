// The critters that jump out of broken plants and rubble.

#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileDrops.h"

namespace sod::WorldGen {
namespace {

constexpr int kGoldCritterChance = 400;

/// One in how many breaks lets each critter out; 0 is never.
struct BaitChances {
    int worm = 0;
    int grasshopper = 0;
    int grub = 0;
    int lavaCritter = 0;
};

// Cases without a listed frame range get all zeros, so nothing comes out of them. The plant cases
// scale with rarity, while vines, detritus and rubble keep the same odds whatever the player
// wears.
BaitChances ChancesFor(Tile tile, const Player& player) {
    const int frameX = tile.frameX();
    // Flower boots grow flowers without end, which must not be a source of bait.
    const int rarity = player.flowerBoots && frameX >= 108 ? 10000 : 1;
    const auto wormsIf = [](bool earthy) { return BaitChances{.worm = earthy ? 6 : 0}; };
    switch (tile.type()) {
    case TileID::Plants:
        // With flower boots and a frame of 108 or more, the worm chance becomes one in 400 * 10000
        // = 4,000,000, which still fits an int.
        return {.worm = 400 * rarity, .grasshopper = 100 * rarity};
    case TileID::Plants2:
        return {.worm = 200 * rarity, .grasshopper = 50 * rarity};
    case TileID::AshPlants:
        return {.lavaCritter = 100 * rarity};
    case TileID::JunglePlants:
        return {.grub = 80 * rarity};
    case TileID::JunglePlants2:
        return {.grub = 40 * rarity};
    case TileID::JungleVines:
        return {.grub = 250};
    case TileID::PlantDetritus:
        return {.grub = 10};
    case TileID::SmallPiles:
        return wormsIf((tile.frameY() == 0 && frameX < 214) ||
                       (tile.frameY() == 18 && (frameX < 214 || frameX > 1367)));
    case TileID::LargePiles:
        return wormsIf(frameX >= 378 && frameX <= 700);
    case TileID::LargePiles2:
        return wormsIf((frameX >= 756 && frameX <= 916) || frameX < 323);
    default:
        return {};
    }
}

// The limit is shared by all of kin: with a limit of 8, five Grubby and three Sluggy keep a Buggy
// in as well. The zero check comes first because a chance of 0 means never and must not reach the
// roll.
bool ComesOut(int chance, std::initializer_list<int> kin, int limit) {
    if (chance <= 0) {
        return false;
    }
    int alive = 0;
    for (const int type : kin) {
        alive += NPC::CountNPCS(type);
    }
    return alive < limit && genRand().Next(chance) == 0;
}

/// The critter leaps away from the player.
void Release(int i, int j, int type) {
    NPC& critter = Main::npc[NPC::NewNPC({}, i * kTileSize + 10, j * kTileSize, type)];
    // This has to come before the velocity, which reads the direction that targeting sets towards
    // the player.
    critter.TargetClosest();
    critter.velocity.Y = ToFloat(genRand().Next(-50, -21)) * 0.1f;
    // A roll of 20 gives a speed of 2, and the negated direction points it away from the player.
    critter.velocity.X = ToFloat(genRand().Next(0, 26)) * 0.1f * ToFloat(-critter.direction);
    critter.direction = -critter.direction;
    critter.netUpdate = true;
}

} // namespace

void KillTile_DropBait(int i, int j, Tile tileCache) {
    const Player& player = GetPlayerForTile(i, j);
    const BaitChances chances = ChancesFor(tileCache, player);
    // As a lambda, the gold roll happens only once a critter is really coming out, and a Maggot
    // skips it.
    const auto isGolden = [&] { return Player::GetClosestRollLuck(i, j, kGoldCritterChance) == 0; };
    const int worm = player.ZoneGraveyard() ? NPCID::Maggot : NPCID::Worm;
    if (ComesOut(chances.worm, {worm}, 5)) {
        Release(i, j, worm == NPCID::Worm && isGolden() ? NPCID::GoldWorm : worm);
    }
    if (ComesOut(chances.grasshopper, {NPCID::Grasshopper}, 5)) {
        Release(i, j, isGolden() ? NPCID::GoldGrasshopper : NPCID::Grasshopper);
    }
    if (ComesOut(chances.grub, {NPCID::Grubby, NPCID::Sluggy, NPCID::Buggy}, 8)) {
        // Buggy replaces this pick one time in twelve, leaving Sluggy 11 in 48 and Grubby 33 in
        // 48.
        const int grub = genRand().Next(4) == 0 ? NPCID::Sluggy : NPCID::Grubby;
        Release(i, j, genRand().Next(12) == 0 ? NPCID::Buggy : grub);
    }
    if (ComesOut(chances.lavaCritter, {NPCID::HellButterfly, NPCID::Lavafly}, 8)) {
        Release(i, j, genRand().Next(2) == 0 ? NPCID::Lavafly : NPCID::HellButterfly);
    }
}

} // namespace sod::WorldGen
