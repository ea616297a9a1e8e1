// A head held out towards the cursor, which turns up to three creatures in sight to stone at a time.

#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/RandomUtils.h"
#include "game/state/View.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

constexpr float kReach = 320;

// Refers to the head and its holder, so copies of it act on the same two.
struct Head {
    static constexpr float kStrikeTicks = 60;
    static constexpr int kStrikeInterval = 15;
    Projectile& weapon;
    Player& owner;

    // Set to 60 by Strike and counted down by Stare; above 0 the head is striking.
    float& strikeTicks() const { return weapon.ai[0]; }
    Vector2 Hand() const { return owner.Center() + Vector2(owner.direction * 4.0f, owner.gravDir * 2); }
};

void ShowFace(Projectile& head, bool isStriking) {
    constexpr int kIdleFrames = 8;
    constexpr int kFrames = 12;
    if (isStriking) {
        // Frames 0 to 7 are the idle face and 8 to 11 the striking one. A strike jumps to 8 at
        // once, while the way back waits for the next change of frame.
        head.frame = head.frame < kIdleFrames || head.frame >= kFrames ? kIdleFrames : head.frame;
        // Counting by two reaches 5 in three steps instead of five, so the striking face moves
        // faster.
        head.frameCounter += 2;
    } else {
        head.frameCounter++;
    }
    if (head.frameCounter >= 5) {
        head.frameCounter = 0;
        head.frame++;
        if (isStriking && head.frame >= kFrames) {
            head.frame = kIdleFrames;
        } else if (!isStriking && head.frame >= kIdleFrames) {
            head.frame = 0;
        }
    }
}

void FaceCursor(Head head) {
    const int side = SignOf((Main::screenPosition() + Main::MouseScreen()).X - head.owner.Center().X);
    // A cursor exactly above or below the owner gives side 0; the owner's direction then stands
    // in, so the aim is never zero.
    const Vector2 aim(side != 0 ? side : head.owner.direction, 0);
    // Must compare before the velocity is overwritten, or a turn would never be sent to the
    // others.
    head.weapon.netUpdate |= aim != head.weapon.velocity;
    head.weapon.velocity = aim;
}

// Distance is measured from the head, but sight from the eye passed in. SeesVictim looks from the
// hand and NearestVictims from the head's centre, so the first may find a creature where the
// second finds none.
bool IsVictim(const Projectile& head, const NPC& npc, Vector2 eye) {
    return head.Distance(npc.Center()) < kReach &&
           Collision::CanHitLine(npc.position, npc.width, npc.height, eye, 0, 0);
}

bool SeesVictim(Head head) {
    bool found = false;
    ForEachPrey(head.weapon, [&](const NPC& npc) { found = found || IsVictim(head.weapon, npc, head.Hand()); });
    return found;
}

std::span<const std::pair<int, float>> NearestVictims(const Projectile& head) {
    constexpr int kMost = 3;
    // The returned span points into this list, which is static, so it holds only until the next
    // call clears it.
    static List<std::pair<int, float>> victims;
    victims.Clear();
    ForEachPrey(head, [&](const NPC& npc) {
        if (IsVictim(head, npc, head.Center())) {
            victims.Add({npc.whoAmI, head.Distance(npc.Center())});
        }
    });
    // A stable sort leaves creatures that compare equal in the order in which they were visited.
    std::ranges::stable_sort(victims, Projectile::NPCDistanceByIndexComparator());
    return {victims.data(), static_cast<size_t>(Min(victims.Count(), kMost))};
}

// Makes a ray without damage or knockback that carries the head's slot in its first ai value. The
// result is null when there was no free slot for it.
Projectile* CastRay(const Projectile& head, Vector2 way) {
    const int slot = Projectile::NewProjectile(head.GetProjectileSource_FromThis(), head.Center(), way,
                                               ProjectileID::MedusaHeadRay, 0, 0, head.owner, ToFloat(head.whoAmI));
    return slot < Main::maxProjectiles ? &Main::projectile[slot] : nullptr;
}

/// The ray does its harm at the victim, at once, and is only seen afterwards.
void StrikeVictim(const Projectile& head, const NPC& victim) {
    // Without a free slot for the ray, the victim takes no harm from this strike.
    if (Projectile* ray = CastRay(head, victim.Center() - head.Center())) {
        ray->SetCenter(victim.Center());
        ray->damage = head.damage;
        ray->Damage();
        // Damage goes back to 0 before the ray returns to the head, so what is seen afterwards
        // does no second harm.
        ray->damage = 0;
        ray->SetCenter(head.Center());
    }
}

void Strike(Head head) {
    const auto victims = NearestVictims(head.weapon);
    float angles = 0;
    for (const auto& [slot, distance] : victims) {
        const NPC& victim = Main::npc[slot];
        // Angles are summed here to be averaged below: victims at 0.2 and 0.4 radians give a
        // middle of 0.3.
        angles += (victim.Center() - head.weapon.Center()).ToRotation();
        StrikeVictim(head.weapon, victim);
    }
    // An empty list is possible because sight was tested from another point. The owner's facing
    // then gives the middle, which also avoids dividing by zero.
    const float middle = !victims.empty()            ? angles / ToFloat(victims.size())
                         : head.owner.direction == 1 ? 0
                                                     : MathHelper::Pi;
    for (int i = 0; i < 4; i++) {
        const Vector2 way =
            OneIn(4) ? Utils::RotatedByRandom(Vector2::UnitX, ToDouble(MathHelper::TwoPi))
                     : Utils::RotatedByRandom(Vector2::UnitX, ToDouble(MathHelper::Pi)).RotatedBy(ToDouble(middle));
        // These four rays are only for show. The factors make a flat spread of up to 200 sideways
        // and 50 up or down, scaled by 0.3 to 1: a way of (1, 0) with a draw of 0.5 gives 130
        // across.
        CastRay(head.weapon, way * Vector2(200, 50) * (0.3f + 0.7f * Main::rand().NextFloat()));
    }
    head.strikeTicks() = Head::kStrikeTicks;
    head.weapon.netUpdate = true;
}

void HoldOut(Head head, Vector2 offset) {
    Projectile& weapon = head.weapon;
    Player& owner = head.owner;
    weapon.spriteDirection = weapon.direction;
    weapon.rotation = owner.gravDir == 1 ? 0 : MathHelper::Pi;
    // Renewed in each step, so the head lasts only as long as this keeps being called.
    weapon.timeLeft = 2;

    const Rectangle frame = owner.bodyFrame;
    Vector2 hand = Main::OffsetsPlayerOnhand[frame.Y / 56] * 2;
    if (owner.direction != 1) {
        // The offsets are for an owner facing right; for the other side the hand is mirrored
        // within the frame.
        hand.X = ToFloat(frame.Width) - hand.X;
    }
    // Goes from the frame's corner to the body's: the frame is larger, and half of the difference
    // lies on each side.
    hand -= Vector2(frame.Width - owner.width, frame.Height - Player::defaultHeight) / 2;
    weapon.SetCenter((owner.position + hand + offset - weapon.velocity).Floor());
    owner.ChangeDir(weapon.direction);
    owner.heldProj = weapon.whoAmI;
    owner.SetDummyItemTime(2);
}

/// False when its owner has let go.
bool Stare(Head head) {
    Projectile& weapon = head.weapon;
    // Read before the countdown, so the step that takes the ticks from 1 to 0 still counts as
    // striking.
    const bool isStriking = head.strikeTicks() > 0;
    if (isStriking) {
        head.strikeTicks()--;
    }
    ShowFace(weapon, isStriking);
    if (IsOwnedHere(weapon)) {
        FaceCursor(head);
    }
    if (isStriking && weapon.soundDelay == 0) {
        SoundEngine::PlaySound(SoundID::NPCKilled, weapon.position, 17);
    }
    // Renewed throughout a strike to hold back the sound, and cleared after it so that the next
    // one is heard at once.
    weapon.soundDelay = isStriking ? 4 : 0;

    if (IsOwnedHere(weapon)) {
        if (!head.owner.channel) {
            return false;
        }
        // An idle head may strike in any step. After a strike sets 60, the next chances come at
        // 45, 30, 15 and 0, and a success at 45 starts again from 60, so a steady stare strikes
        // every 15 steps.
        const bool isDue = !isStriking || ToInt(head.strikeTicks()) % Head::kStrikeInterval == 0;
        // The order matters: CheckMana pays, so it must come last, or mana would be spent with
        // nothing due or in sight.
        if (isDue && SeesVictim(head) && head.owner.CheckMana(head.owner.HeldItem().mana, /*pay=*/true)) {
            Strike(head);
        }
    }
    Glow(weapon, {0.9f, 0.75f, 0.1f});
    return true;
}

} // namespace

void AI_100_Medusa(Projectile& projectile) {
    const Head head{projectile, OwnerOf(projectile)};
    const bool isMedusa = projectile.type == ProjectileID::MedusaHead;
    // Other types skip the stare and are merely held. A head that was let go ends here and isn't
    // held out again.
    if (isMedusa && !Stare(head)) {
        projectile.Kill();
        return;
    }
    HoldOut(head, isMedusa ? Vector2(projectile.direction * 6.0f, head.owner.gravDir * -14) : Vector2::Zero);
}

} // namespace sod::ProjectileAI
