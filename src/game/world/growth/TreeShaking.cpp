// What falls, flies or drops out of a tree that is struck. The first chance that comes up ends the shake.
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Wildlife.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Effects.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TileDrops.h"
#include "game/world/growth/TreeDrops.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/growth/Trees.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

using enum TreeTypes;

// The spot where everything from one shake appears. ShakeTree creates it at the foot and moves y
// up to the top before anything else uses it. Positions are in tiles and become pixels in Drop and
// Release.
struct Crown {
    int x;
    int y;
    // Taken from the ground under the trunk, not from the trunk's own tiles.
    TreeTypes kind;

    IEntitySource Source() const { return EntitySource_ShakeTree(x, y); }
    bool Is(std::initializer_list<TreeTypes> kinds) const { return std::ranges::count(kinds, kind) > 0; }
    bool IsBeachPalm() const { return Is({Palm, PalmCrimson, PalmCorrupt, PalmHallowed}) && !IsPalmOasisTree(x); }
    // One chance in 400 before luck is applied. Each call rolls afresh, so two calls on the same
    // crown can disagree.
    bool IsLucky() const { return Player::GetClosestRollLuck(x, y, 400) == 0; }
    void Drop(int item, int stack = 1) const {
        Item::NewItem(Source(), x * kTileSize, y * kTileSize, 16, 16, item, stack);
    }

    // The offset is in pixels. The result refers to the creature's slot in the pool, so use it at
    // once and do not keep it.
    NPC& Release(int type, Point offset = {}) const {
        return Main::npc[NPC::NewNPC(Source(), x * kTileSize + offset.X, y * kTileSize + offset.Y, type)];
    }
};

void DropCoins(const Crown& crown) {
    // Drawn even when gold or silver comes up instead. Moving it into the last branch would shift
    // the later results of the shared generator.
    const int copper = genRand().Next(50, 100);
    if (GenDice::OneIn(30)) {
        // One or two coins, with a one in ten chance of another, so at most three.
        int gold = GenDice::OneIn(5) ? 2 : 1;
        gold += GenDice::OneIn(10) ? 1 : 0;
        crown.Drop(ItemID::GoldCoin, gold);
    } else if (GenDice::OneIn(10)) {
        // Next leaves out its upper bound, so this is 1 to 20. Two further rolls can each add as
        // much again, up to 60.
        int silver = genRand().Next(1, 21);
        for (const int odds : {3, 4}) {
            if (GenDice::OneIn(odds)) {
                silver += genRand().Next(1, 21);
            }
        }
        crown.Drop(ItemID::SilverCoin, silver);
    } else {
        crown.Drop(ItemID::CopperCoin, copper);
    }
}

void DropWood(const Crown& crown, Point hit) {
    int wood = 0;
    int stack = 0;
    int secondItem = 0;
    int secondStack = 0;
    KillTile_GetItemDrops(hit.X, hit.Y, Main::tile(hit.X, hit.Y), wood, stack, secondItem, secondStack);
    // Only the type of the struck cell's first item is used. Its stack and second item are
    // ignored, and one to three pieces fall from the crown instead of from the cell.
    crown.Drop(wood, genRand().Next(1, 4));
}

// In most branches the die is rolled before the kind of tree is tested, so a roll is spent even on
// a tree that cannot give the item, and a hit then falls through to the next branch. A jungle tree
// in an ordinary world outside Halloween reaches the coins only after missing two 1 in 200 chances
// and one of 1 in 12, so it drops them about 4.5 times in 100 rather than 5.
bool TryDroppingThings(const Crown& crown, Point hit) {
    if (Main::getGoodWorld && GenDice::OneIn(17)) {
        Projectile::NewProjectile(crown.Source(), Vector2(crown.x * kTileSize, crown.y * kTileSize),
                                  Vector2(Main::rand().Next(-100, 101) * 0.002f, 0), ProjectileID::Bomb, 0, 0,
                                  Main::myPlayer(), 16, 16);
    } else if (GenDice::OneIn(300) && crown.kind == Forest) {
        crown.Drop(ItemID::LivingWoodWand);
    } else if (GenDice::OneIn(300) && crown.kind == Forest) {
        crown.Drop(ItemID::LeafWand);
    } else if (GenDice::OneIn(200) && crown.kind == Jungle) {
        crown.Drop(ItemID::LivingMahoganyWand);
    } else if (GenDice::OneIn(200) && crown.kind == Jungle) {
        crown.Drop(ItemID::LivingMahoganyLeafWand);
    } else if (GenDice::OneIn(1000) && crown.kind == Forest) {
        crown.Drop(ItemID::EucaluptusSap);
    } else if (GenDice::OneIn(7) && crown.Is({Forest, Snow, Hallowed, Ash})) {
        crown.Drop(ItemID::Acorn, genRand().Next(1, 3));
    } else if (GenDice::OneIn(8) && crown.kind == Mushroom) {
        crown.Drop(ItemID::MushroomGrassSeeds, genRand().Next(1, 2));
    } else if (GenDice::OneIn(35) && Main::halloween) {
        crown.Drop(ItemID::RottenEgg, genRand().Next(1, 3));
    } else if (GenDice::OneIn(12)) {
        DropWood(crown, hit);
    } else if (GenDice::OneIn(20)) {
        DropCoins(crown);
    } else {
        return false;
    }
    return true;
}

void ReleaseCritter(const Crown& crown) {
    int type =
        genRand().NextFromList({NPCID::Bird, NPCID::BirdBlue, NPCID::BirdRed, NPCID::Squirrel, NPCID::SquirrelRed});
    // A lucky roll replaces the critter already drawn, with even odds of a golden bird or
    // squirrel.
    if (crown.IsLucky()) {
        type = GenDice::OneIn(2) ? NPCID::GoldBird : NPCID::SquirrelGold;
    }
    crown.Release(type);
}

void ReleaseFairy(const Crown& crown) {
    const int type =
        Main::rand().NextFromList({NPCID::FairyCritterPink, NPCID::FairyCritterGreen, NPCID::FairyCritterBlue});
    // In an anniversary world three rolls in four force pink, and the fourth keeps the colour
    // drawn above, itself pink one time in three. That makes pink five times in six.
    crown.Release(Main::tenthAnniversaryWorld && Main::rand().Next(4) != 0 ? NPCID::FairyCritterPink : type);
}

void KnockOffPerch(const Crown& crown, int type) {
    NPC& bird = crown.Release(type);
    // Rows count downwards, so a positive speed makes the bird drop from its perch. The update
    // flag is set afterwards because the speed changes once the creature already exists.
    bird.velocity.Y = 1;
    bird.netUpdate = true;
}

void ReleaseFlock(const Crown& crown, bool bees) {
    for (int member = 0; member < 5; ++member) {
        // Each member appears 2 tiles left to 1 tile right of the crown, and between 3 tiles above
        // it and level with it.
        const Point offset{Main::rand().Next(-2, 2) * kTileSize, (Main::rand().Next(-2, 2) - 1) * kTileSize};
        // Luck is rolled for each bird, so one flock can mix golden and ordinary ones.
        const int type = bees              ? Main::rand().NextFromList({NPCID::Bee, NPCID::BeeSmall})
                         : crown.IsLucky() ? NPCID::GoldBird
                                           : Main::rand().NextFromList({NPCID::Bird, NPCID::BirdBlue, NPCID::BirdRed});
        NPC& flier = crown.Release(type, offset);
        if (bees) {
            FlyingEaterView{flier}.age() = 65;
        } else {
            // Birds scatter in random directions at the same speed; bees keep the velocity they
            // were created with.
            flier.velocity = Main::rand().NextVector2CircularEdge(3, 3);
        }
        flier.netUpdate = true;
    }
}

bool TryReleasingCreatures(const Crown& crown) {
    constexpr Point kAboveCrown{8, -16};
    const bool day = Main::dayTime;
    const bool friendly = crown.Is({Hallowed, Forest});
    // Ash trees can grow higher up too, so the depth is checked: in a world 1200 rows high the
    // crown must be below row 950.
    const bool inUnderworld = crown.kind == Ash && crown.y > Main::maxTilesY - 250;
    // The order of the branches sets the real odds, since each is reached only when those above
    // have failed. Jungle trees appear in several: parrots by day, bees at any hour, bats by
    // night, and a hive last.
    if (GenDice::OneIn(15) && friendly) {
        ReleaseCritter(crown);
    } else if (GenDice::OneIn(50) && crown.kind == Hallowed && !day) {
        ReleaseFairy(crown);
    } else if (GenDice::OneIn(50) && crown.kind == Forest && !day) {
        KnockOffPerch(crown, NPCID::Owl);
    } else if (GenDice::OneIn(50) && crown.kind == Jungle && day) {
        KnockOffPerch(crown, Main::rand().NextFromList({NPCID::ScarletMacaw, NPCID::BlueMacaw, NPCID::Toucan,
                                                        NPCID::YellowCockatiel, NPCID::GrayCockatiel}));
    } else if (GenDice::OneIn(40) && crown.kind == Forest && !day && Main::halloween) {
        crown.Release(NPCID::Raven);
    } else if (GenDice::OneIn(50) && friendly) {
        ReleaseFlock(crown, false);
    } else if (GenDice::OneIn(40) && crown.kind == Jungle) {
        ReleaseFlock(crown, true);
    } else if (GenDice::OneIn(20) && crown.IsBeachPalm()) {
        crown.Release(NPCID::Seagull2);
    } else if (GenDice::OneIn(30) && crown.Is({Crimson, PalmCrimson})) {
        crown.Release(NPCID::LittleCrimera, kAboveCrown);
    } else if (GenDice::OneIn(30) && crown.Is({Corrupt, PalmCorrupt})) {
        crown.Release(NPCID::LittleEater, kAboveCrown);
    } else if (GenDice::OneIn(30) && crown.kind == Jungle && !day) {
        crown.Release(NPCID::JungleBat);
    } else if (GenDice::OneIn(40) && crown.kind == Jungle) {
        Projectile::NewProjectile(crown.Source(),
                                  Vector2(crown.x * kTileSize, crown.y * kTileSize) + kAboveCrown.ToVector2(),
                                  Vector2::Zero, ProjectileID::BeeHive, 0, 0, Main::myPlayer());
    } else if (GenDice::OneIn(20) && friendly && !Main::raining && !NPC::TooWindyForButterflies() && day) {
        crown.Release(crown.IsLucky() ? NPCID::GoldButterfly : NPCID::Butterfly);
    } else if (GenDice::OneIn(20) && inUnderworld) {
        crown.Release(genRand().NextFromList({NPCID::Lavafly, NPCID::HellButterfly, NPCID::MagmaSnail}));
    } else if (Main::remixWorld && GenDice::OneIn(20) && inUnderworld) {
        crown.Drop(ItemID::Rope, genRand().Next(20, 41));
    } else {
        return false;
    }
    return true;
}

void TryDroppingFruit(const Crown& crown) {
    const auto ripens = [&](bool bearsIt, std::initializer_list<int> fruit) {
        // The die is rolled first, so every tree passed over still uses up a draw.
        if (!GenDice::OneIn(12) || !bearsIt) {
            return false;
        }
        crown.Drop(genRand().NextFromList(fruit));
        return true;
    };
    // The chain stops at the first fruit. Most kinds match one line and have a 1 in 12 chance, but
    // a corrupt palm on a beach matches two, giving 1/12 + 11/12 × 1/12, about 16 in 100. Mushroom
    // trees and ordinary oasis palms match none.
    std::ignore = ripens(crown.kind == Forest,
                         {ItemID::Apple, ItemID::Peach, ItemID::Apricot, ItemID::Grapefruit, ItemID::Lemon}) ||
                  ripens(crown.kind == Snow, {ItemID::Cherry, ItemID::Plum}) ||
                  ripens(crown.kind == Jungle, {ItemID::Pineapple, ItemID::Mango}) ||
                  ripens(crown.IsBeachPalm(), {ItemID::Banana, ItemID::Coconut}) ||
                  ripens(crown.Is({Corrupt, PalmCorrupt}), {ItemID::BlackCurrant, ItemID::Elderberry}) ||
                  ripens(crown.Is({Hallowed, PalmHallowed}), {ItemID::Starfruit, ItemID::Dragonfruit}) ||
                  ripens(crown.Is({Crimson, PalmCrimson}), {ItemID::Rambutan, ItemID::BloodOrange}) ||
                  ripens(crown.kind == Ash, {ItemID::SpicyPepper, ItemID::Pomegranate});
}

/// False for a tree that has been shaken already.
bool RememberShake(Point foot) {
    for (int entry = 0; entry < numTreeShakes; ++entry) {
        if (treeShakeX[entry] == foot.X && treeShakeY[entry] == foot.Y) {
            return false;
        }
    }
    // The arrays are not checked for room here; ShakeTree has to turn back when they are full
    // before calling this.
    treeShakeX[numTreeShakes] = foot.X;
    treeShakeY[numTreeShakes++] = foot.Y;
    return true;
}

void ShedLeaves(const Crown& crown, Tile ground) {
    int height = 0;
    int frame = 0;
    int leaf = -1;
    GetTreeLeaf(crown.x, Main::tile(crown.x, crown.y), ground, height, frame, leaf);
    // GetTreeLeaf leaves -1 for a tree that sheds nothing. The height and frame it also returns
    // are not needed.
    if (leaf == -1) {
        return;
    }
    if (Main::NetHost()) {
        Send(NetMessage::SightSeen{
            .sight = NetMessage::Sight::GrowingTree, .place = {crown.x, crown.y}, .extent = 1, .gore = leaf});
    }
    // Tested separately from the message above, so a machine that meets both conditions sends the
    // sight and also plays it.
    if (Main::LogicHost()) {
        TreeGrowFX(crown.x, crown.y, 1, leaf, true);
    }
}

} // namespace

void ShakeTree(int i, int j) {
    if (numTreeShakes == maxTreeShakes) {
        return;
    }
    Point foot;
    // Every cell of a tree leads to the same foot, so striking a branch and then the trunk counts
    // as one tree in RememberShake.
    GetTreeBottom(i, j, foot.X, foot.Y);
    const Tile ground = Main::tile(foot.X, foot.Y);
    Crown crown{foot.X, foot.Y, GetTreeType(ground.type())};
    // The kind is tested first so that cells without a tree do not use up an entry. From here on
    // the tree counts as shaken, even if the checks below find no usable crown.
    if (crown.kind == None || !RememberShake(foot)) {
        return;
    }

    const auto isTree = [&](int y) {
        return y > 10 && Main::tile(foot.X, y).active() && TileID::Sets::IsShakeable[Main::tile(foot.X, y).type()];
    };
    // The climb starts on the ground cell and looks one row ahead. With the foot at row 300 and
    // trunk from 290 to 299, it ends at 290. It does not enter row 10 or above.
    while (isTree(crown.y - 1)) {
        --crown.y;
    }
    // A tree whose top is bare, or with solid tiles in the five by five cells around it, gives
    // nothing and sheds no leaves.
    if (!IsTileALeafyTreeTop(crown.x, crown.y) ||
        Collision::SolidTiles(crown.x - 2, crown.x + 2, crown.y - 2, crown.y + 2)) {
        return;
    }
    // At most one of the three steps yields something, and fruit gets its chance only when both
    // others have failed. The struck cell is passed along because DropWood looks up its drop
    // there.
    if (!TryDroppingThings(crown, {i, j}) && !TryReleasingCreatures(crown)) {
        TryDroppingFruit(crown);
    }
    // Leaves fall whether or not anything else came out.
    ShedLeaves(crown, ground);
}

} // namespace sod::WorldGen
