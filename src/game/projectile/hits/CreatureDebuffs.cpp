// What a hit inflicts on a creature.
#include "content/ids/BuffID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/player/combat/Imbue.h"
#include "game/projectile/hits/Debuffs.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace Debuffs;
using namespace ProjectileID;
using ProjectileAI::OwnerOf;

/// How long a whip marks its victim for the minions.
constexpr int kTagTime = 240;

// The rows that StatusNPC applies ahead of the owner's gear. A type may stand in several rows:
// ThornWhip has one for its tag and one for poison, and CoolWhip one for its tag and one for
// frost. Times are in ticks, 60 to the second, unless they are wrapped in Seconds.
constexpr Row kBeforeGear[] = {
    {{BlandWhip}, BuffID::BlandWhipEnemyDebuff, kTagTime},
    {{SwordWhip}, BuffID::SwordWhipNPCDebuff, kTagTime},
    {{MaceWhip}, BuffID::MaceWhipNPCDebuff, kTagTime},
    {{ScytheWhip}, BuffID::ScytheWhipEnemyDebuff, kTagTime},
    {{CoolWhip}, BuffID::CoolWhipNPCDebuff, kTagTime},
    {{ThornWhip}, BuffID::ThornWhipNPCDebuff, kTagTime},
    {{RainbowWhip}, BuffID::RainbowWhipNPCDebuff, kTagTime},
    {{BoneWhip}, BuffID::BoneWhipNPCDebuff, kTagTime},

    {{CoolWhip, FrostBoltSword}, BuffID::Frostburn2, 240},
    {{FrostBlastFriendly}, BuffID::Frostburn2, 300},
    {{FrostBoltStaff}, BuffID::Frostburn2, 420},
    {{Amarok}, BuffID::Frostburn2, {120, 320}, {2, 3}},

    {{Volcano}, BuffID::OnFire, 180},
    {{Cascade}, BuffID::OnFire, {60, 240}, {1, 3}},
    {{ImpFireball, MolotovCocktail, MolotovFire, MolotovFire2, MolotovFire3}, BuffID::OnFire, Seconds(3, 7)},
    {{SiegeFlameBurstTowerT1Shot}, BuffID::OnFire, Seconds(3, 6), {1, 3}},
    {{SiegeFlameBurstTowerT2Shot}, BuffID::OnFire3, Seconds(3, 9), {1, 2}},
    {{SiegeFlameBurstTowerT3Shot}, BuffID::OnFire3, Seconds(6, 9), {2, 3}},
    {{FireWhip}, BuffID::OnFire3, 240},
    {{SiegePhoenixBowShot}, BuffID::OnFire3, 480},
    {{HelFire}, BuffID::OnFire3, {180, 480}},
    {{InfernoFriendlyBolt, InfernoFriendlyBlast}, BuffID::OnFire3, Seconds(8, 16)},
    {{SolarWhipSword, SolarWhipSwordExplosion, DaybreakExplosion}, BuffID::Daybreak, 300},
    {{CursedDartFlame, CursedDart}, BuffID::CursedInferno, Seconds(3, 7)},

    {{ClothiersCurse}, BuffID::ShadowFlame, Seconds(5, 11)},
    {{ShadowFlameArrow}, BuffID::ShadowFlame, {120, 300}},
    {{ShadowFlameKnife}, BuffID::ShadowFlame, {60, 180}},
    {{ShadowFlame}, BuffID::ShadowFlame, {240, 480}},
    {{DarkLance}, BuffID::ShadowFlame, {240, 300}},

    {{ThornWhip}, BuffID::Poisoned, 180, {1, 5}},
    {{SporeTrap, SporeTrap2}, BuffID::Poisoned, Seconds(5, 11)},
    {{NurseSyringeHurt}, BuffID::Poisoned, Seconds(3, 6)},
    {{ToxicBubble}, BuffID::Poisoned, Seconds(10, 30)},
    {{HornetStinger}, BuffID::Poisoned, Seconds(4, 7)},
    {{PygmySpear}, BuffID::Venom, Seconds(5, 11)},
    {{BabySpider, VenomSpider, JumperSpider, DangerousSpider}, BuffID::Venom, Seconds(2, 5)},

    {{IchorSplash}, BuffID::Ichor, Seconds(3, 8)},
    {{IchorDart}, BuffID::Ichor, Seconds(7, 15)},
    {{ApprenticeStaffT3Shot}, BuffID::BetsysCurse, 600},
    {{SoulDrain}, BuffID::SoulDrain, 30},
};

/// These only wound the creature that they are stuck in.
constexpr Row kWhileStuck[] = {
    {{BoneJavelin}, BuffID::BoneJavelin, 900},
    {{Daybreak}, BuffID::Daybreak, 300},
    {{TentacleSpike}, BuffID::TentacleSpike, 540},
    {{BloodButcherer}, BuffID::BloodButcherer, 540},
    {{StardustCellMinionShot}, BuffID::StardustMinionBleed, 900},
};

// Applied after the owner's gear. Either picks one of its two times and nothing in between, while
// Seconds and a plain pair give a range.
constexpr Row kAfterGear[] = {
    {{GoldenBullet}, BuffID::Midas, 120},
    {{NanoBullet}, BuffID::Confused, Either(60, 180)},
    {{TheDaoofPow}, BuffID::Confused, Seconds(2, 5), {4, 5}},

    {{FireArrow}, BuffID::OnFire, 180, {1, 3}},
    {{Flamarang}, BuffID::OnFire, 360, {1, 2}},
    {{Flamelash}, BuffID::OnFire, {240, 480}, {1, 2}},
    {{Sunfury}, BuffID::OnFire, 300, {1, 2}},
    {{FlamingMace}, BuffID::OnFire, Seconds(2, 4), {1, 6}},
    {{Flare, BlueFlare, SpelunkerFlare, RainbowFlare, ShimmerFlare}, BuffID::OnFire, Either(300, 600)},
    {{FlamesTrap}, BuffID::OnFire3, 1200},
    {{CursedFlameFriendly, CursedArrow, CursedBullet, ClingerStaff}, BuffID::CursedInferno, 420},
    {{CursedFlare}, BuffID::CursedInferno, 600},

    {{IceBoomerang}, BuffID::Frostburn, 180, {1, 2}},
    {{FrostburnArrow}, BuffID::Frostburn, 180, {1, 3}},
    {{BallofFrost}, BuffID::Frostburn2, 480},

    {{ThornChakram}, BuffID::Poisoned, 420, {1, 2}},
    {{PoisonedKnife}, BuffID::Poisoned, 600, {1, 2}},
    {{PoisonDartBlowgun}, BuffID::Poisoned, Either(1800, 3600)},
    {{BladeOfGrass}, BuffID::Poisoned, 420, {1, 4}},
    {{PoisonDart}, BuffID::Poisoned, 600},
    {{PoisonDartTrap}, BuffID::Poisoned, 900},
    {{PoisonFang}, BuffID::Poisoned, 1800},
    {{VenomArrow, VenomBullet}, BuffID::Venom, 600},
    {{VenomFang}, BuffID::Venom, 1800},
    {{VenomDartTrap}, BuffID::Venom, 300},
    {{IchorArrow, IchorBullet, GoldenShowerFriendly}, BuffID::Ichor, 600},
};

// Half of the hits do nothing. The rest burn for 60 to 119 ticks, or in one case out of three for
// 60 to 239. The upper limit is rolled first and the time after it, so even the longer kind may
// turn out short.
void Singe(NPC& npc, int buff) {
    if (OneIn(2)) {
        const int longest = OneIn(3) ? 240 : 120;
        npc.AddBuff(buff, Main::rand().Next(60, longest));
    }
}

/// The debuffs that go by the world, the owner or the projectile's state.
void InflictVarying(const Projectile& projectile, NPC& npc) {
    // Runs for every projectile, and types without a case pass through. The FireWhip gets its tag
    // here and not in a table because it depends on what the lash has already hit; its plain
    // burning is still a row in kBeforeGear.
    switch (projectile.type) {
    case FireWhip:
        // Only the first victim of a lash is primed.
        if (WhipView{projectile}.hasHit() == 0) {
            npc.AddBuff(BuffID::FlameWhipEnemyDebuff, kTagTime);
        }
        return;
    case WandOfSparkingSpark:
        return Singe(npc, EarlyFire());
    case Spark:
        return Singe(npc, BuffID::OnFire3);
    case WandOfFrostingFrost:
        return Singe(npc, Main::remixWorld ? BuffID::Frostburn2 : BuffID::Frostburn);
    case SiegeExplosiveTrapT1Explosion:
    case SiegeExplosiveTrapT2Explosion:
    case SiegeExplosiveTrapT3Explosion:
        if (OwnerOf(projectile).setHuntressT2) {
            // The roll of 8 to 17 is multiplied by 30, so the oil lasts from 240 to 510 ticks in
            // steps of half a second.
            npc.AddBuff(BuffID::Oiled, Main::rand().Next(8, 18) * 30);
        }
        return;
    }
}

void InflictGear(const Projectile& projectile, NPC& npc) {
    // CarriesFrost looks at the gear of the owner, so shots fired by an NPC are ruled out here and
    // don't profit from what a player wears.
    if (CarriesFrost(projectile) && !projectile.npcProj) {
        npc.AddBuff(BuffID::Frostburn2, Seconds(5, 15).Roll());
    }
    if (CarriesFire(projectile)) {
        // One burn in seven lasts 6 seconds; the others last either 1 or 2.
        npc.AddBuff(BuffID::OnFire3, OneIn(7) ? 360 : Either(60, 120).Roll());
    }
}

} // namespace

bool Debuffs::CarriesImbue(const Projectile& projectile) {
    // Whips are let in by type because they needn't be flagged as melee. `noEnchantments`
    // overrules both.
    return (projectile.melee || Sets::IsAWhip[projectile.type]) && !projectile.noEnchantments;
}

bool Debuffs::CarriesFrost(const Projectile& projectile) {
    // Frost works for melee and ranged alike, whereas CarriesFire below takes melee only. A whip
    // without the melee flag gets neither.
    return (projectile.melee || projectile.ranged) && OwnerOf(projectile).frostBurn && !projectile.noEnchantments;
}

bool Debuffs::CarriesFire(const Projectile& projectile) {
    return projectile.melee && OwnerOf(projectile).magmaStone && !projectile.noEnchantments;
}

// Shared by Singe and the BallofFire case of StatusNPC, so that both switch to the other fire in a
// remix world.
int Debuffs::EarlyFire() {
    return Main::remixWorld ? BuffID::OnFire3 : BuffID::OnFire;
}

// Gives the creature in slot `i` its debuffs in a fixed order: the weapon imbue, those that vary,
// the first table, the wounds of a stuck projectile, the owner's gear, the second table and two
// special cases. One hit can collect from several of these, since none of them ends the method
// early.
void Projectile::StatusNPC(int i) {
    NPC& npc = Main::npc[i];
    const auto inflict = [&](int buff, int ticks) { npc.AddBuff(buff, ticks); };
    if (CarriesImbue(*this)) {
        // The roll may come back empty, when there is no imbue or it gives nothing this time, so
        // the result is checked before it is used.
        if (const auto debuff = RollImbueDebuff(static_cast<Imbue>(OwnerOf(*this).meleeEnchant), false)) {
            inflict(debuff->buff, debuff->ticks);
        }
    }

    InflictVarying(*this, npc);
    Apply(kBeforeGear, type, inflict);
    // The victim is stored as a float, hence the conversion. For other types the same value may
    // mean something else and match by chance, but that does no harm: kWhileStuck has no rows for
    // them.
    if (JavelinView{*this}.victim() == ToFloat(i)) {
        Apply(kWhileStuck, type, inflict);
    }
    InflictGear(*this, npc);

    Apply(kAfterGear, type, inflict);
    // BallofFire can't stand in a table because its fire depends on the world. It burns for 5
    // seconds on half of its hits.
    if (type == BallofFire && OneIn(2)) {
        inflict(EarlyFire(), 300);
    } else if (type == Flames) {
        // Flames burn on every hit for 20 seconds, and the jet's own state decides between frost
        // and fire.
        inflict(FlameJetView{*this}.isFrost() == 1 ? BuffID::Frostburn2 : BuffID::OnFire3, 1200);
    }
}

} // namespace sod
