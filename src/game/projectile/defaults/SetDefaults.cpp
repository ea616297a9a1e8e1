/*
 * Turns a projectile, whatever it held before, into a fresh one of the given type. SetDefaults
 * clears trails, state, hit rules and look, then looks up the type's catalogue entry. From that it
 * sets the traits and applies the family's stats, then the row's over them. Stats that go by world
 * or chance follow, and the hitbox is scaled last, once the scale is final. A type without an
 * entry is left inactive and without traits.
 */
#include "content/ids/ProjectileSets.h"
#include "game/entities/Projectile.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/defaults/Catalogue.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace ProjectileDefaults;

// In updates: a minute at sixty ticks a second, or half that with one extra update per tick.
constexpr int kDefaultLife = 3600;
// For negative types, which can't index the table of trail lengths.
constexpr int kDefaultTrailLength = 10;

// Pairs each trait with the field it sets. A new trait has no effect until it has a row here.
// kThroughTiles is missing on purpose, since SetTraits stores it reversed, as tileCollide.
constexpr std::pair<Trait, bool Projectile::*> kFlags[] = {
    {kFriendly, &Projectile::friendly},
    {kHostile, &Projectile::hostile},
    {kMelee, &Projectile::melee},
    {kRanged, &Projectile::ranged},
    {kMagic, &Projectile::magic},
    {kArrow, &Projectile::arrow},
    {kBobber, &Projectile::bobber},
    {kCounterweight, &Projectile::counterweight},
    {kMinion, &Projectile::minion},
    {kSentry, &Projectile::sentry},
    {kTrap, &Projectile::trap},
    {kCold, &Projectile::coldDamage},
    {kIgnoresWater, &Projectile::ignoreWater},
    {kImportant, &Projectile::netImportant},
    {kInOwnersSight, &Projectile::ownerHitCheck},
    {kHidden, &Projectile::hide},
    {kNoImbue, &Projectile::noEnchantments},
    {kNoImbueDust, &Projectile::noEnchantmentVisuals},
    {kOwnDirection, &Projectile::manualDirectionChange},
    {kOwnFallThrough, &Projectile::decidesManualFallThrough},
    {kMeleeCooldown, &Projectile::usesOwnerMeleeHitCD},
    {kImmuneAfterOneHit, &Projectile::appliesImmunityTimeOnSingleHits},
    {kOutlivesHits, &Projectile::stopsDealingDamageAfterPenetrateHits},
};

void SetTraits(Projectile& projectile, uint32_t traits) {
    for (const auto& [trait, flag] : kFlags) {
        // Writes false as well as true, which clears the flags of the type that was here before.
        projectile.*flag = (traits & trait) != 0;
    }
    projectile.tileCollide = (traits & kThroughTiles) == 0;
}

template <class T>
void ResetTrail(List<T>& trail, int length) {
    // A list of the right length is wiped in place, which spares an allocation when a projectile
    // is reused.
    if (trail.Count() == length) {
        std::ranges::fill(trail, T{});
    } else {
        trail = List<T>(length);
    }
}

void ResetTrails(Projectile& projectile, int length) {
    ResetTrail(projectile.oldPos, length);
    ResetTrail(projectile.oldRot, length);
    ResetTrail(projectile.oldSpriteDirection, length);
}

void ResetHitRules(Projectile& projectile) {
    projectile.damage = projectile.originalDamage = 0;
    projectile.knockBack = 0;
    // One hit, unless the table states another number.
    projectile.penetrate = 1;
    projectile.numHits = 0;
    projectile.reflected = false;
    projectile.bannerIdToRespondTo = 0;
    projectile.ownerHitCheckDistance = 1000;
    projectile.usesLocalNPCImmunity = projectile.usesIDStaticNPCImmunity = false;
    // Counts only once usesLocalNPCImmunity is on, which Apply does for types that state an
    // ownCooldown.
    projectile.localNPCHitCooldown = kSetByHit;
    projectile.idStaticNPCHitCooldown = -1;
    projectile.restrikeDelay = 0;
    projectile.playerImmune.Reset();
    projectile.ResetLocalNPCHitImmunity();
}

void ResetLook(Projectile& projectile) {
    projectile.scale = 1;
    projectile.rotation = 0;
    projectile.alpha = 0;
    projectile.light = 0;
    projectile.glowMask = -1;
    projectile.spriteDirection = 1;
    projectile.frame = projectile.frameCounter = 0;
}

/// The slot's index, its facing, its old motion and a few more are left to the spawner and to the first update.
void ResetState(Projectile& projectile) {
    projectile.aiStyle = ProjectileStyle::None;
    projectile.ai = projectile.localAI = {};
    projectile.owner = 255;
    projectile.identity = 0;
    projectile.projUUID = -1;
    projectile.timeLeft = kDefaultLife;
    projectile.soundDelay = 0;
    projectile.extraUpdates = projectile.numUpdates = 0;
    projectile.minionSlots = 0;
    projectile.miscText.clear();
    projectile.noDropItem = projectile.isAPreviewDummy = false;
    projectile.npcProj = projectile.originatedFromActivableTile = false;

    projectile.position = projectile.velocity = {};
    projectile.shouldFallThrough = false;
    projectile.wet = projectile.lavaWet = false;
    projectile.wetCount = 0;

    projectile.netUpdate = projectile.netUpdate2 = false;
    projectile.netSpam = 0;
}

// Writes only what is stated and keeps the rest, so it can be laid on in layers: UnholyArrow takes
// size 10 and life 1200 from its family, then 4 hits from its row.
void Apply(Projectile& projectile, const Stats& stats) {
    if (stats.size) {
        projectile.width = stats.size->width;
        projectile.height = stats.size->height;
    }
    projectile.scale = stats.scale.value_or(projectile.scale);
    projectile.timeLeft = stats.life.value_or(projectile.timeLeft);
    projectile.penetrate = stats.hits.value_or(projectile.penetrate);
    projectile.alpha = stats.alpha.value_or(projectile.alpha);
    projectile.extraUpdates = stats.updates.value_or(projectile.extraUpdates);
    projectile.light = stats.light.value_or(projectile.light);
    projectile.minionSlots = stats.minionSlots.value_or(projectile.minionSlots);
    projectile.knockBack = stats.knockBack.value_or(projectile.knockBack);
    projectile.ownerHitCheckDistance = stats.reach.value_or(projectile.ownerHitCheckDistance);
    projectile.glowMask = static_cast<int16_t>(stats.glow.value_or(projectile.glowMask));
    // Stating a cooldown also turns on its kind of immunity. A row can change its family's number
    // but can't turn the immunity off again.
    if (stats.ownCooldown) {
        projectile.usesLocalNPCImmunity = true;
        projectile.localNPCHitCooldown = *stats.ownCooldown;
    }
    if (stats.typeCooldown) {
        projectile.usesIDStaticNPCImmunity = true;
        projectile.idStaticNPCHitCooldown = *stats.typeCooldown;
    }
}

/// What the table cannot hold, because it goes by the world or by chance.
void ApplyVaryingStats(Projectile& projectile) {
    // Goes by style, so it covers every tombstone type, and needs aiStyle to be set first.
    if (projectile.aiStyle == ProjectileStyle::Tombstone && Main::getGoodWorld) {
        projectile.friendly = projectile.hostile = true;
    }
    switch (projectile.type) {
    case ProjectileID::FallingStar:
        // Overrides whatever the table says, in both kinds of world.
        projectile.hostile = Main::remixWorld;
        break;
    case ProjectileID::WaterStream:
        if (Main::remixWorld) {
            Apply(projectile, {.ownCooldown = 12});
        }
        break;
    case ProjectileID::FlowerPetal:
    case ProjectileID::SuperStarSlash:
    case ProjectileID::BladeOfGrass:
    case ProjectileID::Muramasa:
        // Next(30) gives 0 to 29, so the scale runs from 1 to 1.29.
        projectile.scale = 1 + Main::rand().Next(30) * 0.01f;
        break;
    case ProjectileID::HorsemanPumpkin:
        // Here 0 to 50, so up to 1.5.
        projectile.scale = 1 + Main::rand().Next(51) * 0.01f;
        break;
    }
}

} // namespace

void Projectile::SetDefaults(int Type) {
    ResetTrails(*this, Type < 0 ? kDefaultTrailLength : ProjectileID::Sets::TrailCacheLength[Type]);
    ResetState(*this);
    ResetHitRules(*this);
    ResetLook(*this);
    type = Type;

    const Catalogue::Entry* entry = Catalogue::Instance().Find(Type);
    active = entry != nullptr;
    // Family and row traits are joined, so a row can add a trait but never take one away. What
    // some members lack must be left out of the family.
    SetTraits(*this, active ? entry->family.is | entry->own.is : 0);
    if (active) {
        aiStyle = entry->style;
        Apply(*this, entry->family);
        Apply(*this, entry->own);
        ApplyVaryingStats(*this);
    }

    // Must come after ApplyVaryingStats, which may roll the scale. The table's sizes are unscaled:
    // a box of 32 at scale 0.8 comes to 25.6 before ToInt.
    width = ToInt(width * scale);
    height = ToInt(height * scale);
    // Keeps the starting number of hits, so it has to wait for the table's value.
    maxPenetrate = penetrate;
}

} // namespace sod
