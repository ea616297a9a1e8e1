// What the world itself lets loose: falling blocks, gravestones and traps.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddBlocks(Catalogue& table) {
    // The second argument holds what the whole family shares, and each row names its members and
    // what sets them apart from it. A field left out of a braced list falls back to its default,
    // and the named fields must stand in the order in which their struct declares them, or the row
    // does not compile.
    table.AddFamily(Style::FallingBlock, {.size = 10, .hits = kUnlimited}, {
        {{CopperCoinsFalling, SilverCoinsFalling, GoldCoinsFalling, PlatinumCoinsFalling}},
        {{DirtBall}, {.is = kFriendly}},
        {{SandBallFalling, MudBall, AshBallFalling, EbonsandBallFalling, PearlSandBallFalling, SiltBall, SlushBall,
          CrimsandBallFalling, ShellPileFalling}, {.is = kFriendly | kHostile, .knockBack = 6}},
        {{SandBallGun}, {.is = kFriendly | kRanged, .updates = 1, .knockBack = 8}},
        {{EbonsandBallGun, PearlSandBallGun, CrimsandBallGun},
         {.is = kFriendly | kRanged, .updates = 1, .knockBack = 6}},
        {{SnowBallHostile}, {.is = kHostile | kCold, .knockBack = 6}},
        {{BlueDungeonDebris, GreenDungeonDebris, PinkDungeonDebris}, {.knockBack = 6}},
    });

    // These eleven differ in nothing but their ids, so one plain list of ids with one set of
    // values does the work of a family.
    table.Add(Style::Tombstone,
              {Tombstone, GraveMarker, CrossGraveMarker, Headstone, Gravestone, Obelisk, RichGravestone1,
               RichGravestone2, RichGravestone3, RichGravestone4, RichGravestone5},
              {.size = 24, .hits = kUnlimited, .knockBack = 12});
    table.Add(Style::CoinPortal, {CoinPortal},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 32, .hits = kUnlimited, .alpha = 255});
}

void AddTraps(Catalogue& table) {
    // The row of MoonBoulder gives it a life and no further flags, while the others are marked
    // kFriendly and kTrap. MiniBoulder differs from the middle row by its size alone, 14 where the
    // family has 30.
    table.AddFamily(Style::Boulder, {.is = kHostile, .size = 30, .hits = kUnlimited}, {
        {{MoonBoulder}, {.life = 10800}},
        {{Boulder, BeeHive, RollingCactus, BouncyBoulder, LifeCrystalBoulder}, {.is = kFriendly | kTrap}},
        {{MiniBoulder}, {.is = kFriendly | kTrap, .size = 14}},
    });

    // RollingCactusSpike states its own size and hits, 6 and 1 where the family has 10 and
    // kUnlimited, and its row adds no kTrap.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly | kHostile, .size = 10, .hits = kUnlimited}, {
        {{PoisonDart, PoisonDartTrap, VenomDartTrap}, {.is = kTrap}},
        {{RollingCactusSpike}, {.size = 6, .life = 600, .hits = 1}},
    });

    table.Add(Style::Bouncer, {SpikyBallTrap},
              {.is = kFriendly | kHostile | kTrap, .size = 14, .life = 900, .hits = kUnlimited});
    table.Add(Style::SpearTrap, {SpearTrap},
              {.is = kFriendly | kHostile | kTrap | kThroughTiles | kIgnoresWater, .size = 10, .life = 300,
               .hits = kUnlimited});
    table.Add(Style::FlamethrowerTrap, {FlamethrowerTrap},
              {.is = kTrap | kThroughTiles | kIgnoresWater, .size = 6, .life = 60, .hits = kUnlimited, .alpha = 255});

    table.AddFamily(Style::FlameJet, {.is = kHostile, .size = 6, .hits = kUnlimited, .alpha = 255}, {
        {{EyeFire}, {.updates = 3}},
        {{FlamesTrap}, {.is = kFriendly | kTrap, .updates = 2}},
    });

    // A row with nothing but ids, like that of SiegeOgreStomp, takes the shared values as they
    // are.
    table.AddFamily(Style::Geyser,
                    {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 30, .life = 120, .hits = kUnlimited,
                     .alpha = 255}, {
        {{SiegeOgreStomp}},
        {{GeyserTrap}, {.is = kFriendly | kTrap}},
    });

    table.Add(Style::TorchGod, {TorchGod},
              {.is = kHostile | kThroughTiles | kIgnoresWater, .size = 10, .life = 600, .hits = kUnlimited});
}
// clang-format on

} // namespace

// The two helpers name different projectiles, so neither depends on rows that the other has added.
void AddWorld(Catalogue& table) {
    AddBlocks(table);
    AddTraps(table);
}

} // namespace sod::ProjectileDefaults
