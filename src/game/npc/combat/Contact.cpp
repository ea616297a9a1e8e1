// Hurting by touch: the reach of a creature's attacks, creatures hurting each other, and reflected projectiles.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/items/CombatText.h"
#include "game/npc/NPCMessages.h"
#include "game/state/Damage.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Effects.h"

namespace sod {
namespace {

/// The entry of `NPC::immune` that all creatures share as attackers.
constexpr int kAnyCreature = 255;

/// A weapon or a limb that hurts more than the body does, if it reaches the victim.
struct Blow {
    Rectangle box;
    float damageFactor;
};

/// A box that begins `ahead` pixels in front of the creature's centre and reaches on from there.
Rectangle BoxInFront(const NPC& npc, int ahead, int top, int width, int height) {
    const int nearEdge = ToInt(npc.Center().X) + npc.direction * ahead;
    return {npc.direction < 0 ? nearEdge - width : nearEdge, top, width, height};
}

bool IsSwingingClub(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::SiegeOgreT2, NPCID::SiegeOgreT3}) && IsBetween(npc.frame.Y, 15, 18);
}

Rectangle ClubBox(const NPC& ogre) {
    struct Pose {
        int width;
        int height;
        int behind;
        int below;
    };
    static constexpr Array<Pose, 4> kSwing{Pose{120, 30, 0, 24}, Pose{120, 60, 10, 0}, Pose{100, 90, 50, 0},
                                           Pose{100, 50, 90, 10}};
    const Pose pose = kSwing[ogre.frame.Y - 15];
    return BoxInFront(ogre, -pose.behind, ToInt(ogre.Center().Y) + pose.below - pose.height, pose.width, pose.height);
}

std::optional<Blow> CurrentBlow(const NPC& npc) {
    const Point centre{ToInt(npc.Center().X), ToInt(npc.Center().Y)};
    const int bottom = ToInt(npc.position.Y) + npc.height;
    if (npc.type == NPCID::SolarSroller && ShellRollerView{npc}.phase() == 6 && ShellRollerView{npc}.blastTicks() > 0 &&
        ShellRollerView{npc}.blastTicks() < 4) {
        return Blow{{centre.X - 50, centre.Y - 50, 100, 100}, 1.35f};
    }
    if (npc.type == NPCID::Butcher) {
        return Blow{BoxInFront(npc, 0, bottom - 20, 30, 14), 1.35f};
    }
    if (npc.type == NPCID::Psycho) {
        return Blow{BoxInFront(npc, 0, bottom - 32, 30, 8), 1.75f};
    }
    if (IsBetween(npc.type, NPCID::SiegeGoblinT1, NPCID::SiegeGoblinT3) && BesiegerView{npc}.strike() > 0 &&
        BesiegerView{npc}.strike() < 24) {
        return Blow{BoxInFront(npc, 0, bottom - 20, 34, 14), 1.35f};
    }
    if (IsSwingingClub(npc)) {
        return Blow{ClubBox(npc), 1.75f};
    }
    if (npc.type == NPCID::Ruruzediv && npc.frame.Y == 15 && DeerBossView{npc}.state() != 4) {
        return Blow{BoxInFront(npc, 42, centre.Y - 100, 64, 180), 1};
    }
    return std::nullopt;
}

/// How far a swinging arm or a snapping claw widens the creature's body.
int ArmReach(const NPC& npc) {
    if (FighterView{npc}.strikeTicks() <= 5) {
        return 0;
    }
    if (IsBetween(npc.type, NPCID::ArmedZombie, NPCID::ArmedZombiePellam) || npc.type == NPCID::ArmedTorchZombie) {
        return 34;
    }
    return IsBetween(npc.type, NPCID::Crawdad, NPCID::Crawdad2) ? 18 : 0;
}

bool Touches(int attackerSlot, Rectangle victim) {
    int specialHit = 1;
    float damageFactor = 1;
    Rectangle reach = Main::npc[attackerSlot].Hitbox();
    NPC::GetMeleeCollisionData(victim, attackerSlot, specialHit, damageFactor, reach);
    return reach.Intersects(victim);
}

bool Spares(const NPC& attacker, const NPC& victim) {
    return attacker.type == NPCID::Gnome ||
           (victim.type == NPCID::SkeletonMerchant && NPCID::Sets::Skeletons[attacker.type]);
}

double Bump(NPC& npc, int damage, int direction, int cooldown) {
    const double dealt = NPCMessages::StrikeAndShare(npc, damage, 6, direction);
    npc.netUpdate = true;
    npc.immune[kAnyCreature] = cooldown;
    return dealt;
}

} // namespace

void NPC::GetMeleeCollisionData(Rectangle victimHitbox, int enemyIndex, int& specialHitSetter, float& damageMultiplier,
                                Rectangle& npcRect) {
    const NPC& npc = Main::npc[enemyIndex];
    if (const int reach = ArmReach(npc); reach > 0) {
        npcRect.X -= npc.spriteDirection < 0 ? reach : 0;
        npcRect.Width += reach;
        damageMultiplier *= 1.25f;
    }
    if (npc.type == NPCID::Ruruzediv) {
        // One can walk between its legs.
        npcRect.Height -= 80;
    }
    if (IsSwingingClub(npc)) {
        specialHitSetter = 2;
    }
    if (const std::optional<Blow> blow = CurrentBlow(npc); blow && blow->box.Intersects(victimHitbox)) {
        npcRect = blow->box;
        damageMultiplier *= blow->damageFactor;
    }
}

void NPC::GetHurtByOtherNPCs(std::span<const bool> acceptableNPCIDs) {
    if (dontTakeDamage || dontTakeDamageFromHostiles || immortal || immune[kAnyCreature] != 0) {
        return;
    }
    // No attack reaches farther than this from the attacker's body.
    constexpr float kLongestReach = 200;
    const Rectangle victim = Hitbox();
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& other = Main::npc[slot];
        if (!other.active || Abs(other.position.X - position.X) > kLongestReach + other.width + width) {
            continue;
        }
        if (acceptableNPCIDs[other.type] && !other.friendly && other.damage > 0 && Touches(slot, victim) &&
            !Spares(other, *this)) {
            BeHurtByOtherNPC(slot, other);
            return;
        }
    }
}

void NPC::BeHurtByOtherNPC(int /*npcIndex*/, NPC& thatNPC) {
    const int cooldown = type == NPCID::SiegeDerudadCrystal ? 20 : 30;
    int push = thatNPC.Center().X > Center().X ? -1 : 1;
    const double dealt = Bump(*this, Main::DamageVar(ToFloat(thatNPC.damage)), push, cooldown);
    if (dryadWard) {
        push = -push;
        Bump(thatNPC, ToInt(dealt) / 3, push, cooldown);
    }
    if (NPCID::Sets::HurtingBees[thatNPC.type]) {
        Bump(thatNPC, damage, -push, cooldown);
    }
}

bool NPC::IsDamageDodgeable() const {
    if (type == NPCID::Skeleton || type == NPCID::DungeonGuardian) {
        return SkullBossView{*this}.mode() != 2;
    }
    return type != NPCID::HallowBoss || !Main::dayTime;
}

void NPC::ReflectProjectiles(Rectangle /*myRect*/) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& projectile = Main::projectile[slot];
        if (projectile.active && projectile.CanBeReflected() && CanReflectProjectile(projectile)) {
            ReflectProjectile(projectile);
        }
    }
}

bool NPC::CanReflectProjectile(const Projectile& proj) const {
    return proj.Hitbox().Intersects(Hitbox());
}

void NPC::ReflectProjectile(Projectile& proj) {
    SoundEngine::PlaySound(SoundID::Item150, proj.position);
    for (int count = 0; count < 3; count++) {
        Dust::NewDustDirect(proj.position, proj.width, proj.height, DustID::Smoke).velocity *= 0.3f;
    }
    proj.hostile = true;
    proj.reflected = true;
    proj.friendly = false;
    proj.penetrate = 1;
    proj.damage /= 4;

    // Back at its owner, a little off the mark.
    const Vector2 aim = (Main::player[proj.owner].Center() - proj.Center()).SafeNormalize({});
    const Vector2 scatter = Vector2{Main::rand().Next(-100, 101), Main::rand().Next(-100, 101)}.SafeNormalize({});
    proj.velocity = (scatter + aim * 20).SafeNormalize({}) * proj.oldVelocity.Length();
}

void NPC::HealEffect(int healAmount, bool broadcast) {
    HealEffect(Hitbox(), healAmount, broadcast);
}

void NPC::HealEffect(Rectangle r, int healAmount, bool broadcast) {
    if (broadcast && Main::NetHost()) {
        Send(NetMessage::RisingNumber{
            .place = {r.X + r.Width / 2, r.Y + r.Height / 2}, .color = CombatText::HealLife, .number = healAmount});
    }
    CombatText::NewText(r, CombatText::HealLife, healAmount);
}

} // namespace sod
