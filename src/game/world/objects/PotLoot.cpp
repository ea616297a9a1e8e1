/*
 * Decides what a broken pot gives. SpawnThingsFromPot goes down a chain of special outcomes, and
 * the first that succeeds ends it; a pot that passes them all goes to DropSupplies for everyday
 * loot. BrokenPot carries the cell and kind through the helpers and answers their questions about
 * depth, richness and the nearest player. Conditions draw their random numbers as they are
 * reached, so moving a branch changes the odds of those after it as well as the sequence of draws.
 */
#include "game/world/objects/Pots.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Wildlife.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/world/editing/TileSources.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/PotKind.h"

namespace sod::WorldGen {
namespace {

// A healthy player with fewer torches than this gets light instead of coins.
constexpr int kPlentyOfTorches = 20;
// CountTorches looks no further than this many slots from the start of the inventory.
constexpr int kMainInventorySlots = 50;

// One entry of a potion list. With withRecall set, one or two recall potions drop besides the
// item.
struct Potion {
    int item = ItemID::None;
    bool withRecall = false;
};

// Names no potion of its own and stands in a list only for its recall potions.
constexpr Potion kRecall{ItemID::None, true};

// Repeated entries act as weights: three of these ten are recall alone.
constexpr Potion kSurfacePotions[] = {{ItemID::IronskinPotion},
                                      {ItemID::ShinePotion},
                                      {ItemID::NightOwlPotion},
                                      {ItemID::SwiftnessPotion},
                                      {ItemID::MiningPotion},
                                      {ItemID::CalmingPotion},
                                      {ItemID::BuilderPotion},
                                      kRecall,
                                      kRecall,
                                      kRecall};
// Four of the eleven entries bring recall potions, two of them along with another potion.
constexpr Potion kShallowPotions[] = {{ItemID::RegenerationPotion},
                                      {ItemID::ShinePotion},
                                      {ItemID::NightOwlPotion},
                                      {ItemID::SwiftnessPotion},
                                      {ItemID::ArcheryPotion},
                                      {ItemID::GillsPotion},
                                      {ItemID::HunterPotion},
                                      {ItemID::MiningPotion, true},
                                      {ItemID::TrapsightPotion, true},
                                      kRecall,
                                      kRecall};
// Eight of the fifteen entries bring recall potions. Water walking is listed twice, once with them
// and once without.
constexpr Potion kCavernPotions[] = {{ItemID::SpelunkerPotion},
                                     {ItemID::FeatherfallPotion},
                                     {ItemID::NightOwlPotion},
                                     {ItemID::WaterWalkingPotion},
                                     {ItemID::ArcheryPotion},
                                     {ItemID::GravitationPotion},
                                     {ItemID::ThornsPotion},
                                     {ItemID::WaterWalkingPotion, true},
                                     {ItemID::InvisibilityPotion, true},
                                     {ItemID::HunterPotion, true},
                                     {ItemID::MiningPotion, true},
                                     {ItemID::HeartreachPotion, true},
                                     {ItemID::FlipperPotion, true},
                                     {ItemID::TrapsightPotion, true},
                                     kRecall};
// Obsidian skin fills two of the fourteen places. No entry brings recall; DropPotion rolls for a
// potion of return instead.
constexpr Potion kUnderworldPotions[] = {
    {ItemID::SpelunkerPotion},    {ItemID::FeatherfallPotion},  {ItemID::ManaRegenerationPotion},
    {ItemID::ObsidianSkinPotion}, {ItemID::MagicPowerPotion},   {ItemID::InvisibilityPotion},
    {ItemID::HunterPotion},       {ItemID::GravitationPotion},  {ItemID::ThornsPotion},
    {ItemID::WaterWalkingPotion}, {ItemID::ObsidianSkinPotion}, {ItemID::BattlePotion},
    {ItemID::HeartreachPotion},   {ItemID::TitanPotion}};

// The raw worth of a kind, which Richness softens before it reaches the coin value or the portal
// odds. Kinds without a case count as 1.
float StyleFactor(PotKind kind) {
    switch (kind) {
    case PotKind::Ice:
    case PotKind::Desert:
        return 1.25f;
    case PotKind::Jungle:
        return 1.75f;
    case PotKind::Dungeon:
        return 1.9f;
    case PotKind::Underworld:
        return 2.1f;
    case PotKind::Corrupt:
    case PotKind::Crimson:
        return 1.6f;
    case PotKind::Spider:
        return 3.5f;
    case PotKind::Pyramid:
        return 10;
    case PotKind::Temple:
        // Temple pots are worth no more than plain ones until hard mode.
        return Main::hardMode ? 4 : 1;
    case PotKind::Marble:
        return 2;
    default:
        return 1;
    }
}

// Holds the cell that the break was reported for, which need not be the pot's top-left one;
// ReleaseStar gets that corner separately.
struct BrokenPot {
    int x;
    int y;
    PotKind kind;

    // Pulls the factor a third of the way towards 1: a plain pot stays at 1, a pyramid pot goes
    // from 10 to (20 + 1) / 3 = 7.
    float Richness() const { return (StyleFactor(kind) * 2 + 1) / 3; }
    // An inverted world swaps the two bands of depth.
    bool IsShallow() const {
        // In an ordinary world this also holds on the surface, so callers that treat the surface
        // apart must test for it first.
        return Main::remixWorld ? y > Main::rockLayer && y < Main::UnderworldLayer() : y < Main::rockLayer;
    }
    bool IsAboveUnderworld() const {
        // In an ordinary world this includes the shallow band and the surface too; in an inverted
        // one it is just the band between surface and rock layer.
        return Main::remixWorld ? y > Main::worldSurface && y < Main::rockLayer : y < Main::UnderworldLayer();
    }
    const Player& NearestPlayer() const {
        return Main::player[Player::FindClosest(Vector2(x * kTileSize, y * kTileSize), 16, 16)];
    }
    void Drop(int item, int stack = 1) const { DropAt({x, y}, item, stack, {16, 16}); }
    void DropRope() const { Drop(ItemID::Rope, Main::rand().Next(20, 41)); }
};

// Gives nothing on the surface or in the lowest 350 rows outside the jungle, and the star then
// drops loose.
std::optional<int> ChooseSlime(const BrokenPot& pot) {
    if (pot.NearestPlayer().ZoneJungle()) {
        return NPCID::JungleSlime;
    }
    if (pot.y > Main::rockLayer && pot.y < Main::maxTilesY - 350) {
        // Each test is made only when those before it failed, so the shares are not the plain
        // fractions: green gets 8/9 * 6/7 * 5/6 * 1/3, about 21 percent, and blue twice that.
        return OneIn(9)   ? NPCID::PurpleSlime
               : OneIn(7) ? NPCID::RedSlime
               : OneIn(6) ? NPCID::YellowSlime
               : OneIn(3) ? NPCID::GreenSlime
                          : NPCID::BlueSlime;
    }
    if (pot.y > Main::worldSurface && pot.y <= Main::rockLayer) {
        return NPCID::BlackSlime;
    }
    return std::nullopt;
}

/// No stars fall in an inverted world's caves, so pots hold them: loose, or inside a slime.
void ReleaseStar(const BrokenPot& pot, Point corner) {
    // Half of the stars are loose from the start; ChooseSlime may add to them.
    const std::optional<int> slime = OneIn(2) ? std::nullopt : ChooseSlime(pot);
    if (!slime) {
        pot.Drop(ItemID::FallenStar);
        return;
    }
    // Placed from the pot's corner, so the slime appears at the same spot whichever cell broke.
    const int index =
        NPC::NewNPC(NPC::GetSpawnSourceForNaturalSpawn(), corner.X * kTileSize + 16, corner.Y * kTileSize + 32, *slime);
    if (index >= 0) {
        // A reference into the NPC itself, so the assignment changes the slime and not a copy. The
        // update flag is set after it.
        float& carriedItem = SlimeView{Main::npc[index]}.carriedItem();
        carriedItem = ItemID::FallenStar;
        Main::npc[index].netUpdate = true;
    }
}

void DropPotionFrom(const BrokenPot& pot, std::span<const Potion> potions) {
    const Potion potion = genRand().NextFromList(potions);
    pot.Drop(potion.item);
    if (potion.withRecall) {
        pot.Drop(ItemID::RecallPotion, genRand().Next(1, 3));
    }
}

// The order of the tests matters, since the depth bands overlap in an ordinary world: a surface
// pot is also shallow, and a shallow one is also above the underworld. The last branch takes every
// depth that no band claims.
void DropPotion(const BrokenPot& pot) {
    if (pot.y < Main::worldSurface) {
        DropPotionFrom(pot, kSurfacePotions);
    } else if (pot.IsShallow()) {
        DropPotionFrom(pot, kShallowPotions);
    } else if (pot.IsAboveUnderworld()) {
        DropPotionFrom(pot, kCavernPotions);
    } else {
        DropPotionFrom(pot, kUnderworldPotions);
        if (genRand().Next(5) == 0) {
            pot.Drop(ItemID::PotionOfReturn);
        }
    }
}

// Hallow around the player outranks everything, then crimson, then corruption, whether by pot or
// by surroundings. After that the pot's kind decides, and a glowing mushroom biome counts only for
// kinds without a torch of their own.
int ChooseTorch(PotKind kind, const Player& player) {
    if (player.ZoneHallow()) {
        return ItemID::HallowedTorch;
    }
    if (kind == PotKind::Crimson || player.ZoneCrimson()) {
        return ItemID::CrimsonTorch;
    }
    if (kind == PotKind::Corrupt || player.ZoneCorrupt()) {
        return ItemID::CorruptTorch;
    }
    switch (kind) {
    case PotKind::Jungle:
        return ItemID::JungleTorch;
    case PotKind::Ice:
        return ItemID::IceTorch;
    case PotKind::Desert:
        return ItemID::DesertTorch;
    default:
        return player.ZoneGlowshroom() ? ItemID::MushroomTorch : ItemID::Torch;
    }
}

// The upper bound of Next is exclusive, so the base is 2 to 6, with 1 to 6 more in expert mode.
void DropTorches(const BrokenPot& pot, const Player& player) {
    int count = Main::rand().Next(2, 7);
    if (Main::expertMode()) {
        count += Main::rand().Next(1, 7);
    }
    const int torch = ChooseTorch(pot.kind, player);
    // Biome torches other than ice come in larger stacks, by 2 to 6.
    if (torch != ItemID::Torch && torch != ItemID::IceTorch) {
        count += Main::rand().Next(2, 7);
    }
    if (torch == ItemID::JungleTorch) {
        // Whole-number division rounds down: outside expert mode 4 to 12 jungle torches become 6
        // to 18, and 5 become 7.
        count = count * 3 / 2;
    }
    const int glowstick = torch == ItemID::IceTorch ? ItemID::StickyGlowstick : ItemID::Glowstick;
    // A pot under liquid gives glowsticks in place of torches, in the number already rolled for
    // the torch.
    pot.Drop(Main::tile(pot.x, pot.y).liquid() > 0 ? glowstick : torch, count);
}

float RollPercentBonus(int least, int most) {
    // Adding one makes `most` reachable: -20 and 20 give factors from 0.8 to 1.2.
    return 1 + ToFloat(Main::rand().Next(least, most + 1)) * 0.01f;
}

/// In copper.
float RollCoinValue(const BrokenPot& pot) {
    // Starts at 100 to 300 copper; everything below multiplies it.
    float value = ToFloat(genRand().Next(-100, 101) + 200);
    if (pot.y < Main::worldSurface) {
        value *= 0.5f;
    } else if (pot.IsShallow()) {
        // Reached only below the surface. Depths that match no branch keep the value as it is.
        value *= 0.75f;
    } else if (pot.y > Main::maxTilesY - 250) {
        value *= 1.25f;
    }
    value *= RollPercentBonus(-20, 20);

    struct Windfall {
        int chances;
        int leastPercent;
    };
    // The five windfalls are rolled independently and multiply. The first adds 5 to 10 percent,
    // the last 50 to 100, and all five at their best give about 6.65 times the value.
    for (const auto [chances, leastPercent] : {Windfall{4, 5}, {8, 10}, {12, 20}, {16, 40}, {20, 50}}) {
        if (OneIn(chances)) {
            value *= RollPercentBonus(leastPercent, leastPercent * 2);
        }
    }
    if (Main::expertMode()) {
        // The three bonus rolls are independent as well, so expert mode multiplies by 2.5 at least
        // and by about 8.2 at most.
        value *= 2.5f;
        value *= OneIn(2) ? 1.25f : 1;
        value *= OneIn(3) ? 1.5f : 1;
        value *= OneIn(4) ? 1.75f : 1;
    }
    value *= pot.Richness();
    for (const bool defeated : {NPC::downedBoss1, NPC::downedBoss2, NPC::downedBoss3, NPC::downedMechBoss1,
                                NPC::downedMechBoss2, NPC::downedMechBoss3, NPC::downedPlantBoss, NPC::downedQueenBee,
                                NPC::downedGolemBoss, NPC::downedPirates, NPC::downedGoblins, NPC::downedFrost}) {
        // The bonuses compound: with all twelve defeated the value is about 3.14 times as high.
        value *= defeated ? 1.1f : 1;
    }
    return value;
}

/// Pays out in several stacks of random size, so that the coins scatter.
void DropCoins(const BrokenPot& pot) {
    struct Coin {
        int item;
        float worth;
    };
    // Each pass pays out one stack and keeps the rest for the next. The loop ends when less than
    // one whole copper is left, and that fraction is lost.
    for (float value = RollCoinValue(pot); ToInt(value) > 0;) {
        // The comparisons are strict, so a value of exactly 100 is paid in copper and not as one
        // silver coin.
        const Coin coin = value > 1'000'000 ? Coin{ItemID::PlatinumCoin, 1'000'000}
                          : value > 10'000  ? Coin{ItemID::GoldCoin, 10'000}
                          : value > 100     ? Coin{ItemID::SilverCoin, 100}
                                            : Coin{ItemID::CopperCoin, 1};
        const bool copper = coin.item == ItemID::CopperCoin;
        int count = ToInt(value / coin.worth);
        // Large stacks have an extra chance of being divided by 1, 2 or 3, on top of the division
        // below that a stack of any size may get.
        if (count > 50 && OneIn(2)) {
            count /= Main::rand().Next(3) + 1;
        }
        if (OneIn(2)) {
            count /= Main::rand().Next(copper ? 4 : 3) + 1;
        }
        // The minimum of one copper guarantees that the loop ends. Other coins may come to zero:
        // 250 copper makes two silver, and a division by 3 leaves none, so the pass drops nothing
        // and the next one rolls again on the same value.
        count = Max(count, copper ? 1 : 0);
        if (count > 0) {
            pot.Drop(coin.item, count);
        }
        value -= ToFloat(count) * coin.worth;
    }
}

int CountTorches(const Player& player) {
    int torches = 0;
    for (int slot = 0; slot < kMainInventorySlots; slot++) {
        const Item& item = player.inventory[slot];
        // Compares the tile that the item places, so every kind of torch placing that tile counts,
        // by its stack.
        torches += !item.IsAir() && item.createTile == TileID::Torches ? item.stack : 0;
    }
    return torches;
}

/// Hearts for the wounded, light for those short of it, and money for the rest.
void DropWhatIsNeeded(const BrokenPot& pot, const Player& player) {
    if (player.statLife < player.statLifeMax2) {
        pot.Drop(ItemID::Heart);
        // One heart is certain. Each further one has an even chance, for at most two in all, or
        // four in expert mode.
        for (int extra = Main::expertMode() ? 3 : 1; extra > 0; extra--) {
            if (OneIn(2)) {
                pot.Drop(ItemID::Heart);
            }
        }
    } else if (CountTorches(player) < kPlentyOfTorches) {
        DropTorches(pot, player);
    } else {
        DropCoins(pot);
    }
}

void DropAmmunition(const BrokenPot& pot) {
    const int count = Main::rand().Next(10, 21);
    // This choice stands only above the underworld and before hard mode, as the branches below
    // replace it.
    int ammo = pot.IsShallow() && genRand().Next(2) == 0 ? ItemID::Shuriken : ItemID::WoodenArrow;
    // Tested before hard mode, so the underworld gives hellfire arrows in both.
    if (pot.y > Main::UnderworldLayer()) {
        ammo = ItemID::HellfireArrow;
    } else if (Main::hardMode) {
        // Bullets follow the ore that the world has in its silver tier.
        const int bullet = SavedOreTiers::Silver == TileID::Tungsten ? ItemID::TungstenBullet : ItemID::SilverBullet;
        ammo = OneIn(2) ? bullet : ItemID::UnholyArrow;
    }
    pot.Drop(ammo, count);
}

void DropHealing(const BrokenPot& pot) {
    const bool strong = pot.y > Main::UnderworldLayer() || Main::hardMode;
    // In expert mode two potions drop in two cases out of three.
    pot.Drop(strong ? ItemID::HealingPotion : ItemID::LesserHealingPotion, Main::expertMode() && !OneIn(3) ? 2 : 1);
}

void DropBombs(const BrokenPot& pot) {
    // One to four bombs, and up to seven in expert mode.
    int count = Main::rand().Next(4) + 1;
    if (Main::expertMode()) {
        count += Main::rand().Next(4);
    }
    pot.Drop(pot.kind == PotKind::Desert ? ItemID::ScarabBomb : ItemID::Bomb, count);
}

void DropSupplies(const BrokenPot& pot) {
    enum Roll { Needs, Torches, Ammunition, Healing, Bombs, Rope };
    const Player& player = pot.NearestPlayer();
    // Gives 0 to 6, or -1 to 5 in expert mode. The value without a name, 6 or -1, goes to the
    // coins at the end, so expert mode moves the range without losing any named outcome.
    const int roll = Main::rand().Next(7) - (Main::expertMode() ? 1 : 0);
    if (roll == Needs) {
        DropWhatIsNeeded(pot, player);
    } else if (roll == Torches) {
        DropTorches(pot, player);
    } else if (roll == Ammunition) {
        DropAmmunition(pot);
    } else if (roll == Healing) {
        DropHealing(pot);
    } else if (roll == Bombs && (pot.IsAboveUnderworld() || pot.kind == PotKind::Desert)) {
        // A bomb roll at the wrong depth is not lost: it falls to the next branch, which may give
        // rope, and otherwise to coins.
        DropBombs(pot);
    } else if ((roll == Bombs || roll == Rope) && pot.y < Main::UnderworldLayer() && !Main::hardMode) {
        // In hard mode the rope rolls turn into coins.
        pot.DropRope();
    } else {
        DropCoins(pot);
    }
}

} // namespace

void SpawnThingsFromPot(int i, int j, int x2, int y2, int style) {
    // Pots broken while a world is being made leave nothing.
    if (gen) {
        return;
    }
    const BrokenPot pot{i, j, KindOfPot(style)};
    // Richer pots shorten the odds: a plain one rolls over 500, a pyramid pot with richness 7 over
    // 500 / 4 = 125.
    if (Player::GetClosestRollLuck(i, j, ToInt(500 / ((pot.Richness() + 1) * 0.5f))) == 0) {
        // Winning this roll ends the chain even where the projectile is not created, so no other
        // loot takes its place.
        if (Main::LogicHost()) {
            Projectile::NewProjectile(GetProjectileSource_TileBreak(i, j),
                                      Vector2(i * kTileSize + 16, j * kTileSize + 16), Vector2(0, -12),
                                      ProjectileID::CoinPortal, 0, 0, Main::myPlayer());
        }
    } else if (genRand().Next(35) == 0 && Main::wallDungeon[Main::tile(i, j).wall()] && j > Main::worldSurface) {
        // A key needs a dungeon wall behind the cell and a depth below the surface, besides the
        // roll of one in 35.
        pot.Drop(ItemID::GoldenKey);
    } else if (Main::getGoodWorld && genRand().Next(6) == 0) {
        // A sideways drift of at most 0.2 either way.
        const Vector2 velocity(ToFloat(Main::rand().Next(-100, 101)) * 0.002f, 0.0f);
        Projectile::NewProjectile(GetProjectileSource_TileBreak(i, j), Vector2(i * 16 + 16, j * 16 + 8), velocity,
                                  ProjectileID::Bomb, 0, 0, Main::myPlayer(), 16, 16);
    } else if (Main::remixWorld && Main::LogicHost() && genRand().Next(5) == 0) {
        ReleaseStar(pot, {x2, y2});
    } else if (Main::remixWorld && i > Main::maxTilesX * 0.37 && i < Main::maxTilesX * 0.63 &&
               j > Main::maxTilesY - 220) {
        // Covers the middle of the lowest 220 rows, around the strip that PlacePot keeps clear for
        // arriving players.
        pot.DropRope();
    } else if (genRand().Next(45) == 0 || (OneIn(45) && Main::expertMode())) {
        // Expert mode adds a second, separate chance, which raises the odds from about 2.2 to 4.4
        // percent.
        DropPotion(pot);
    } else if (Main::NetHost() && OneIn(30)) {
        pot.Drop(ItemID::WormholePotion);
    } else {
        DropSupplies(pot);
    }
}

} // namespace sod::WorldGen
