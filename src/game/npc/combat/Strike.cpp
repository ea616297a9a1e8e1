// One hit on a creature.
#include "base/utils/AnyOf.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Gore.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/entities/views/Resident.h"
#include "game/entities/views/Wildlife.h"
#include "game/items/CombatText.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/ai/SlimeVariants.h"
#include "game/state/Damage.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

/// The damage with which the game itself ends a creature. It is not shown.
constexpr int kFinishingBlow = 9999;

/// Whether this strike counts as the local player's doing.
bool IsLocalPlayersStrike(bool fromNet) {
    // Strikes from the network leave before the count below is touched, so they cannot use up an
    // exemption meant for a local strike.
    if (!Main::LogicHost() || fromNet) {
        return false;
    }
    // Each exemption was put there by `StrikeNPCNoInteraction` and is spent by exactly one strike.
    if (NPC::ignorePlayerInteractions > 0) {
        NPC::ignorePlayerInteractions--;
        return false;
    }
    return true;
}

Color DamageColor(const NPC& npc, bool crit, bool fromNet) {
    if (npc.friendly) {
        return crit ? CombatText::DamagedFriendlyCrit : CombatText::DamagedFriendly;
    }
    if (fromNet) {
        return crit ? CombatText::OthersDamagedHostileCrit : CombatText::OthersDamagedHostile;
    }
    return crit ? CombatText::DamagedHostileCrit : CombatText::DamagedHostile;
}

/// A worshipper keeps the slot of its tablet as a number counted down from -1.
void AlertRitual(const NPC& worshipper) {
    // A mark of -1 means slot 0 and -5 means slot 4. A mark of 0 or more gives a negative number
    // here, which stands for no tablet.
    const float tablet = -1 - WorshipperView{worshipper}.tabletMark();
    // An alarm that is already running is left as it is, so further hits do not restart it.
    if (tablet >= 0 && CultistTabletView{NPCInSlot(tablet)}.alarm() == 0) {
        CultistTabletView{NPCInSlot(tablet)}.alarm() = 1;
    }
}

void RunFromHit(NPC& resident, int hitDirection) {
    ResidentView{resident}.SetActivity(TownActivity::Walking);
    // Between 300 and 599 ticks, so that struck residents do not all stop at the same moment.
    ResidentView{resident}.ticksLeft() = ToFloat(300 + Main::rand().Next(300));
    ResidentView{resident}.partner() = 0;
    ResidentView{resident}.counter() = 0;
    resident.direction = hitDirection;
    resident.netUpdate = true;
}

void StartleResident(NPC& resident, int hitDirection) {
    using enum TownActivity;
    // Has to be read before `RunFromHit`, which overwrites the activity.
    const TownActivity activity = ActivityOf(resident);
    const bool hasCompany =
        activity == LeadingTalk || activity == AnsweringTalk || activity == LeadingGame || activity == AnsweringGame;
    if (resident.aiStyle == NPCAIStyleID::TownEntity && hasCompany) {
        // The partner goes first, because `RunFromHit` on the resident resets its partner to 0 and
        // the slot would be lost.
        if (NPC& partner = NPCInSlot(ResidentView{resident}.partner()); partner.active) {
            RunFromHit(partner, hitDirection);
        }
    }
    RunFromHit(resident, hitDirection);
}

/// A hit moves a caster's clock past its spells, toward its next teleport.
void InterruptCaster(NPC& caster) {
    const auto skipTo = [&](float tick) {
        CasterView{caster}.cycle() = tick;
        caster.netUpdate = true;
    };
    if (caster.type == NPCID::Necromancer || caster.type == NPCID::NecromancerArmored) {
        // Half of the hits interrupt a necromancer, and two out of three a djinn. The other
        // casters are interrupted by every hit.
        if (Main::rand().Next(2) == 0) {
            skipTo(390);
        }
    } else if (caster.type == NPCID::DesertDjinn) {
        if (Main::rand().Next(3) != 0) {
            skipTo(181);
        }
    } else {
        CasterView{caster}.cycle() = caster.type == NPCID::RuneWizard ? 450 : 400;
    }
    caster.TargetClosest();
}

/// Lets the creature react, and returns the damage that it still takes.
double React(NPC& npc, double damage, int hitDirection) {
    if (Main::LogicHost() && IsAnyOf(npc.type, {NPCID::CultistDevote, NPCID::CultistArcherBlue})) {
        AlertRitual(npc);
    }
    if (npc.townNPC) {
        StartleResident(npc, hitDirection);
    }
    if (Main::LogicHost() && npc.aiStyle == NPCAIStyleID::Caster) {
        InterruptCaster(npc);
    }
    if (Main::LogicHost() && npc.aiStyle == NPCAIStyleID::NebulaBrain) {
        NebulaBrainView{npc}.isStartled() = 1;
        npc.TargetClosest();
    }

    switch (npc.type) {
    // The strike itself takes no life: the 0 also reaches `TakeLife` and the caller of
    // `StrikeNPC`.
    case NPCID::DetonatingBubble:
        // It bursts four ticks later.
        SeaBubbleView{npc}.isPopping() = 1;
        SeaBubbleView{npc}.ticks() = 4;
        npc.dontTakeDamage = true;
        return 0;
    case NPCID::SantaNK1:
        // True only for the blow that crosses the half, so the plate falls once on the way down.
        // With 1000 life at most, a hit of 30 at 520 leaves 490 and drops it; the next hit starts
        // below 500.
        if (const double half = npc.lifeMax * 0.5; npc.life >= half && npc.life - damage < half) {
            Gore::NewGore(npc.position, npc.velocity, GoreID::TankFaceplate);
        }
        break;
    case NPCID::SpikedIceSlime:
    case NPCID::SlimeSpiked:
        // No spikes for a second.
        Slime{npc}.shotCooldown() = 60;
        break;
    case NPCID::SnowFlinx:
        FlinxView{npc}.isRolling() = 1;
        break;
    }
    return damage;
}

void TakeLife(NPC& npc, int amount) {
    if (!npc.immortal) {
        // A part may borrow its life from another creature. The result is copied back, so that
        // code which looks at the struck part, such as `ShowWound`, sees the same life.
        NPC& holder = LifeHolder(npc);
        holder.life -= amount;
        npc.life = holder.life;
        npc.lifeMax = holder.lifeMax;
    }
}

/// Ever less of a strong knockback counts.
float KnockbackSpeed(const NPC& npc, float knockBack, bool crit) {
    struct SoftCap {
        float from;
        float share;
    };
    // The caps work one after another on the speed already reduced. A speed of 20 becomes 18.8,
    // then 17.04, then 15.528 and finally about 14.9.
    float speed = npc.knockBackResist * knockBack * (npc.onFire2 ? 1.1f : 1);
    for (const auto [from, share] : {SoftCap{8, 0.9f}, SoftCap{10, 0.8f}, SoftCap{12, 0.7f}, SoftCap{14, 0.6f}}) {
        if (speed > from) {
            speed = from + (speed - from) * share;
        }
    }
    // The limit of 16 comes before the critical factor, so a critical hit can reach 22.4.
    return Min(speed, 16) * (crit ? 1.4f : 1);
}

/// A heavy hit adds to the creature's motion, up to the speed of the knockback.
void Hurl(NPC& npc, float speed, float lift, int hitDirection) {
    // Multiplying by the sign measures the motion along the hit, so that one formula serves both
    // directions. With a direction of 0 there is no sideways push.
    const float side = ToFloat(SignOf(hitDirection));
    if (const float along = npc.velocity.X * side; side != 0 && along < speed) {
        // It is pushed twice as hard while it is still coming on.
        npc.velocity.X = Min(along + (along < 0 ? speed : 0) + speed, speed) * side;
    }
    // Negative, since up is the negative direction. That is why `Max` below limits the rise:
    // falling at 3 with a rise of -6 gives -3, and never less than -6.
    const float rise = speed * (npc.type == NPCID::SnowFlinx ? 1.5f : 1) * lift;
    if (npc.velocity.Y > rise) {
        npc.velocity.Y = Max(npc.velocity.Y + rise, rise);
    }
}

void KnockBack(NPC& npc, int damage, float knockBack, int hitDirection, bool crit) {
    if (knockBack <= 0 || npc.knockBackResist <= 0) {
        return;
    }
    const float speed = KnockbackSpeed(npc, knockBack, crit);
    const float lift = npc.noGravity ? -0.5f : -0.75f;
    // A hit is heavy above a tenth of the full life, or a fifteenth in expert mode: with 1000 life
    // from 101 damage, or from 67. The product is taken in 64 bits because large damage would
    // overflow an int.
    if (int64_t{damage} * (Main::expertMode() ? 15 : 10) > npc.lifeMax) {
        Hurl(npc, speed, lift, hitDirection);
    } else {
        // A light hit replaces the motion instead of adding to it, and the resistance counts a
        // second time.
        npc.velocity = Vector2(speed * hitDirection, speed * lift) * npc.knockBackResist;
    }
}

void ShowWound(NPC& npc, int hitDirection, double damage) {
    const auto isWall = [](const NPC& part) { return IsAnyOf(part.type, {NPCID::WallofFlesh, NPCID::WallofFleshEye}); };
    // Once the wall's life is gone, all its parts have to break apart, whichever of them was
    // struck. Until then only the struck part shows the wound.
    if (!isWall(npc) || npc.life > 0) {
        npc.HitEffect(hitDirection, damage);
        return;
    }
    for (NPC& part : ActiveNPCs()) {
        if (isWall(part)) {
            part.HitEffect(hitDirection, damage);
        }
    }
}

} // namespace

double NPC::StrikeNPC(int Damage, float knockBack, int hitDirection, bool crit, bool /*noEffect*/, bool fromNet) {
    // Stands before the early return on purpose of the count: a strike on a dead creature still
    // has to spend its exemption, or a later strike would lose its credit.
    const bool byLocalPlayer = IsLocalPlayersStrike(fromNet);
    if (!active || life <= 0) {
        return 0;
    }

    // Defence is taken off before a critical hit doubles the rest. The multiplier below can only
    // raise the damage, as values under 1 count as 1.
    double dealt = Main::CalculateDamageNPCsTake(Damage, defense) * (crit ? 2 : 1);
    dealt *= ToDouble(Max(takenDamageMultiplier, 1));
    if (lifeMax > 1 && (Damage != kFinishingBlow || takenDamageMultiplier > 1)) {
        CombatText::NewText(Hitbox(), DamageColor(*this, crit, fromNet), ToInt(dealt), crit);
    }
    // The credit has to be given before `checkDead`, so that a player who kills with the first
    // blow is on record.
    if (byLocalPlayer) {
        PlayerInteraction(Main::myPlayer());
    }

    justHit = true;
    // The order matters from here on: the reaction may cancel the damage, the wound depends on the
    // life that is left, and the check for death comes last, on whoever holds the life.
    dealt = React(*this, dealt, hitDirection);
    TakeLife(*this, ToInt(dealt));
    KnockBack(*this, ToInt(dealt), knockBack, hitDirection, crit);
    ShowWound(*this, hitDirection, dealt);
    SoundEngine::PlaySound(HitSound, position);
    LifeHolder(*this).checkDead();
    // Not cut to the life that was left, and also returned for an immortal creature that lost
    // none.
    return dealt;
}

double NPC::StrikeNPCNoInteraction(int Damage, float knockBack, int hitDirection, bool crit, bool /*noEffect*/,
                                   bool fromNet) {
    // Only a strike that will use the count may raise it, or a later strike of the player's would go uncredited.
    if (Main::LogicClient() && Main::LogicHost() && !fromNet) {
        // The condition matches the one under which `IsLocalPlayersStrike` reaches the count, so
        // each raise is spent by the strike that follows directly.
        ignorePlayerInteractions++;
    }
    return StrikeNPC(Damage, knockBack, hitDirection, crit, false, fromNet);
}

int NPC::checkArmorPenetration(int armorPenetration, float armorPenetrationPercent) const {
    if (defense <= 0) {
        return 0;
    }
    // The sum cannot exceed the defence, and half of it is returned, rounded down. With 30
    // defence, ichor and a penetration of 8 it is 23, which gives 11; with 10 defence it is cut to
    // 10, which gives 5.
    const int penetration =
        armorPenetration + (ichor ? 15 : 0) + (betsysCurse ? 40 : 0) + ToInt(defense * armorPenetrationPercent);
    return Clamp(penetration, 0, defense) / 2;
}

void NPC::GetImmuneTime(int fromWho, int time) {
    // -1 sets the time for every slot at once; any other number outside the array is ignored.
    if (fromWho == -1) {
        immune.Fill(time);
    } else if (fromWho >= 0 && fromWho < immune.Length()) {
        immune[fromWho] = time;
    }
}

bool NPC::HittableForOnHitRewards() const {
    return !CountsAsACritter() && !immortal;
}

void NPC::PopAllAttachedProjectilesAndTakeDamageForThem() {
    ForEachOwnPlayer([this](const Player&) {
        for (int slot = 0; slot < Main::maxProjectiles; slot++) {
            Projectile& projectile = Main::projectile[slot];
            // Only explosives of the current local player are set off; those of other owners stay
            // attached.
            if (projectile.active && projectile.owner == Main::myPlayer() &&
                ProjectileID::Sets::IsAnNPCAttachedExplosive[projectile.type] && projectile.IsAttachedTo(*this)) {
                projectile.Kill();
            }
        }
    });
}

} // namespace sod
