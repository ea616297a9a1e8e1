/*
 * Decides which projectile leaves a launcher for a given rocket. A lookup goes by launcher item
 * first and then by rocket item, and ends at a projectile id. The inner maps are built by one
 * helper that joins a shared rocket list to a launcher's projectile list by position, so the order
 * of those lists is the real data here. The outer map is filled at program start, so initializers
 * of globals elsewhere cannot count on it being ready.
 */
#include "content/ids/AmmoSets.h"

#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"

// clang-format off
namespace sod::AmmoID::Sets {
namespace {

// The order is a contract with the projectile lists below: place 0 is RocketI and place 11 is
// HoneyRocket. Inserting or moving a rocket means changing every launcher's list in the same way.
constexpr int kRockets[] = {
    ItemID::RocketI, ItemID::RocketII, ItemID::RocketIII, ItemID::RocketIV, ItemID::ClusterRocketI,
    ItemID::ClusterRocketII, ItemID::MiniNukeI, ItemID::MiniNukeII, ItemID::DryRocket, ItemID::WetRocket,
    ItemID::LavaRocket, ItemID::HoneyRocket,
};

/// Pairs each kind of rocket with the projectile in the same place.
std::map<int, int> Fires(const int (&projectiles)[std::size(kRockets)]) {
    // The parameter type fixes the length at twelve. A longer list does not compile, but a shorter
    // one does, and its last rockets would be paired with 0.
    std::map<int, int> matches;
    for (std::size_t i = 0; i < std::size(kRockets); ++i) {
        // For SnowmanCannon, i = 2 pairs RocketIII with RocketSnowmanIII.
        matches[kRockets[i]] = projectiles[i];
    }
    return matches;
}

} // namespace

// Being const, the map has no operator[], so readers use find or at and must handle a launcher or
// ammo that has no entry. Celeb2 repeats projectiles on purpose of position: its twelve places use
// only four different ids, and DryRocket to HoneyRocket share Celeb2RocketLarge.
const std::map<int, std::map<int, int>> SpecificLauncherAmmoProjectileMatches = {
    {ItemID::RocketLauncher, Fires({
        ProjectileID::RocketI, ProjectileID::RocketII, ProjectileID::RocketIII, ProjectileID::RocketIV,
        ProjectileID::ClusterRocketI, ProjectileID::ClusterRocketII, ProjectileID::MiniNukeRocketI,
        ProjectileID::MiniNukeRocketII, ProjectileID::DryRocket, ProjectileID::WetRocket, ProjectileID::LavaRocket,
        ProjectileID::HoneyRocket,
    })},
    {ItemID::GrenadeLauncher, Fires({
        ProjectileID::GrenadeI, ProjectileID::GrenadeII, ProjectileID::GrenadeIII, ProjectileID::GrenadeIV,
        ProjectileID::ClusterGrenadeI, ProjectileID::ClusterGrenadeII, ProjectileID::MiniNukeGrenadeI,
        ProjectileID::MiniNukeGrenadeII, ProjectileID::DryGrenade, ProjectileID::WetGrenade,
        ProjectileID::LavaGrenade, ProjectileID::HoneyGrenade,
    })},
    {ItemID::ProximityMineLauncher, Fires({
        ProjectileID::ProximityMineI, ProjectileID::ProximityMineII, ProjectileID::ProximityMineIII,
        ProjectileID::ProximityMineIV, ProjectileID::ClusterMineI, ProjectileID::ClusterMineII,
        ProjectileID::MiniNukeMineI, ProjectileID::MiniNukeMineII, ProjectileID::DryMine, ProjectileID::WetMine,
        ProjectileID::LavaMine, ProjectileID::HoneyMine,
    })},
    {ItemID::SnowmanCannon, Fires({
        ProjectileID::RocketSnowmanI, ProjectileID::RocketSnowmanII, ProjectileID::RocketSnowmanIII,
        ProjectileID::RocketSnowmanIV, ProjectileID::ClusterSnowmanRocketI, ProjectileID::ClusterSnowmanRocketII,
        ProjectileID::MiniNukeSnowmanRocketI, ProjectileID::MiniNukeSnowmanRocketII, ProjectileID::DrySnowmanRocket,
        ProjectileID::WetSnowmanRocket, ProjectileID::LavaSnowmanRocket, ProjectileID::HoneySnowmanRocket,
    })},
    {ItemID::Celeb2, Fires({
        ProjectileID::Celeb2Rocket, ProjectileID::Celeb2RocketExplosive, ProjectileID::Celeb2RocketLarge,
        ProjectileID::Celeb2RocketExplosiveLarge, ProjectileID::Celeb2RocketLarge,
        ProjectileID::Celeb2RocketExplosiveLarge, ProjectileID::Celeb2RocketLarge,
        ProjectileID::Celeb2RocketExplosiveLarge, ProjectileID::Celeb2RocketLarge, ProjectileID::Celeb2RocketLarge,
        ProjectileID::Celeb2RocketLarge, ProjectileID::Celeb2RocketLarge,
    })},
};

} // namespace sod::AmmoID::Sets
// clang-format on
