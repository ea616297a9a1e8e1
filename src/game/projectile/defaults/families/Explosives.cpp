// Bombs, grenades, rockets, mines and fireworks. The spawner lights the fuses that are shorter than their lives.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddBombs(Catalogue& table) {
    // The sticky ones stop themselves on tiles.
    table.AddFamily(Style::Explosive, {.size = 22, .hits = kUnlimited}, {
        {{Bomb, BouncyBomb, WetBomb, LavaBomb, HoneyBomb, DryBomb, DirtBomb}, {.is = kFriendly}},
        {{Dynamite, BouncyDynamite}, {.is = kFriendly, .size = 10}},
        {{StickyBomb, BombFish, ScarabBomb, DirtStickyBomb}, {.is = kFriendly | kThroughTiles}},
        {{HappyBomb, BombZirarozodUdore}, {.is = kHostile}},
        {{StickyDynamite}, {.is = kFriendly | kThroughTiles, .size = 10}},
        {{SiegeGoblinBomb}, {.is = kHostile, .size = 14}},
    });

    // The blast of a tile that was set off.
    table.AddFamily(Style::Explosive,
                    {.is = kFriendly | kHostile | kThroughTiles, .size = 256, .life = 2, .hits = kUnlimited,
                     .alpha = 255}, {
        {{Explosives}, {.is = kTrap}},
        {{Landmine}, {.size = 128}},
        {{TNTBarrel}, {.is = kTrap, .typeCooldown = 15}},
    });

    // The bunny has a style of its own, so it goes in through Add and inherits nothing from the
    // families above. It leaves .hits out and takes the default, where the other bombs are
    // kUnlimited.
    table.Add(Style::ExplosiveBunny, {ExplosiveBunny},
              {.is = kFriendly, .size = 28, .life = 600, .alpha = 255, .typeCooldown = 10});
}

// The two firework styles and the celebration rockets stand apart from the big family because a
// family has a single style for all its rows.
void AddLaunched(Catalogue& table) {
    // The family sets no side, because RocketSkeleton is hostile while the other rows are
    // friendly. A new row therefore has to name its side in .is. Size and hits are shared, and a
    // row replaces them only where it differs, as the cluster fragments do with 8 instead of 14.
    table.AddFamily(Style::Explosive, {.size = 14, .hits = kUnlimited}, {
        {{Grenade, RocketI, RocketII, RocketIII, RocketIV, BouncyGrenade, PartyGirlGrenade, ClusterRocketI,
          ClusterRocketII, WetRocket, LavaRocket, HoneyRocket, HoneyGrenade, MiniNukeRocketI, MiniNukeRocketII,
          DryRocket}, {.is = kFriendly | kRanged}},
        {{ProximityMineI, ProximityMineII, ProximityMineIII, ProximityMineIV, ClusterMineI, ClusterMineII, WetMine,
          LavaMine, HoneyMine, MiniNukeMineI, MiniNukeMineII, DryMine}, {.is = kFriendly | kRanged | kImportant}},
        {{GrenadeI, GrenadeII, GrenadeIII, GrenadeIV, ClusterGrenadeI, ClusterGrenadeII, WetGrenade, LavaGrenade,
          MiniNukeGrenadeI, MiniNukeGrenadeII, DryGrenade}, {.is = kFriendly | kRanged, .ownCooldown = kHitsOnce}},
        {{RocketSkeleton}, {.is = kHostile}},
        {{RocketSnowmanI, RocketSnowmanII, RocketSnowmanIII, RocketSnowmanIV, ClusterSnowmanRocketI,
          ClusterSnowmanRocketII, WetSnowmanRocket, LavaSnowmanRocket, HoneySnowmanRocket, MiniNukeSnowmanRocketI,
          MiniNukeSnowmanRocketII, DrySnowmanRocket}, {.is = kFriendly | kRanged, .alpha = 255}},
        {{StickyGrenade}, {.is = kFriendly | kRanged | kThroughTiles}},
        {{ClusterFragmentsI, ClusterFragmentsII, ClusterSnowmanFragmentsI, ClusterSnowmanFragmentsII},
         {.is = kFriendly | kRanged, .size = 8}},
        {{SantankMountRocket}, {.is = kFriendly}},
    });

    // Extra updates use up life faster. With one update and two extra ones in a tick, a life of
    // 1080 lasts 360 ticks, so .life has to change along with .updates.
    table.Add(Style::CelebrationRocket,
              {Celeb2Rocket, Celeb2RocketExplosive, Celeb2RocketLarge, Celeb2RocketExplosiveLarge},
              {.is = kFriendly | kRanged, .size = 14, .life = 1080, .alpha = 255, .updates = 2});

    // The box rockets take the family's traits unchanged. The other row names only kRanged and
    // kImmuneAfterOneHit, and counts on kFriendly being added from the family.
    table.AddFamily(Style::FireworkRocket, {.is = kFriendly, .size = 14, .life = 45}, {
        {{RocketFireworksBoxRed, RocketFireworksBoxGreen, RocketFireworksBoxBlue, RocketFireworksBoxYellow}},
        {{RocketFireworkRed, RocketFireworkGreen, RocketFireworkBlue, RocketFireworkYellow},
         {.is = kRanged | kImmuneAfterOneHit, .typeCooldown = 1}},
    });

    // Hits never use up a fountain, so the cooldown of 3 is what spaces its damage.
    table.Add(Style::FireworkFountain,
              {FireworkFountainYellow, FireworkFountainRed, FireworkFountainBlue, FireworkFountainRainbow},
              {.is = kFriendly | kThroughTiles, .size = 4, .hits = kUnlimited, .alpha = 255, .typeCooldown = 3});
}
// clang-format on

} // namespace

// The helpers are local to this file, so a new group reaches the table only if it is called here.
// No type is listed in both.
void AddExplosives(Catalogue& table) {
    AddBombs(table);
    AddLaunched(table);
}

} // namespace sod::ProjectileDefaults
