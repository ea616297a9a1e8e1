// The moments in which a player cannot be hit, and the dodges that grant them.

#include "game/player/combat/Immunity.h"

#include "base/random/UnifiedRandom.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileSets.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/player/LocalOwner.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

/// As the dodge message numbers them.
enum class DodgeKind { Ninja = 1, Shadow = 2, BrainOfConfusion = 4 };

// Common end of the three dodges. Whoever runs it grants 80 ticks of immunity, or 120 with
// longInvince, but the message goes out only where the player is the local one.
void FinishDodge(Player& player, DodgeKind kind) {
    player.SetImmuneTimeForAllTypes(player.longInvince ? 120 : 80);
    if (IsLocalPlayer(player)) {
        NetMessage::SendData(MessageID::PlayerDodge, -1, -1, {}, player.whoAmI, static_cast<int>(kind));
    }
}

void VanishInSmoke(const Player& player) {
    UnifiedRandom& rand = Main::rand();
    for (int count = 0; count < 100; count++) {
        Dust& dust = Dust::NewDustDirect(player.position, player.width, player.height, DustID::Smoke, 0, 0, 100, {}, 2);
        dust.position.X += rand.Next(-20, 21);
        dust.position.Y += rand.Next(-20, 21);
        dust.velocity *= 0.4f;
        dust.scale *= 1 + rand.Next(40) * 0.01f;
        dust.shader = GameShaders::Armor.GetSecondaryShader(player.cWaist, &player);
        if (rand.Next(2) == 0) {
            dust.scale *= 1 + rand.Next(40) * 0.01f;
            dust.noGravity = true;
        }
    }

    for (const Vector2 corner : {Vector2(0, 0), Vector2(1, 1), Vector2(-1, 1), Vector2(1, -1), Vector2(-1, -1)}) {
        Gore& puff =
            Gore::NewGoreDirect(player.Center() - Vector2(24, 24), Vector2::Zero, GoreID::Smoke1 + rand.Next(3));
        // A side of 1 gives 0.4 to 0.8, -1 gives the mirror image, and 0 gives -0.2 to 0.2, so one
        // puff lingers in the middle while four drift apart diagonally.
        const auto speed = [&](float side) {
            return (side * 1.5f + rand.Next(-50, 51) * (side < 0 ? -0.01f : 0.01f)) * 0.4f;
        };
        puff.scale = 1.5f;
        puff.velocity = {speed(corner.X), speed(corner.Y)};
    }
}

// Moves the transparency by 50 a tick between two turning points. From 0 it climbs to 250, turns
// there, falls to 50 and turns again.
void Blink(Player& player) {
    player.immuneAlpha += 50 * player.immuneAlphaDirection;
    if (player.immuneAlpha <= 50) {
        player.immuneAlphaDirection = 1;
    } else if (player.immuneAlpha >= 205) {
        player.immuneAlphaDirection = -1;
    }
}

} // namespace

void UpdateImmunity(Player& player) {
    // The timer counts before the test, so a value of 1 ends the immunity in this very tick. It
    // stands still while the player is dead.
    if (player.immune && !player.dead && --player.immuneTime <= 0) {
        player.immune = false;
        player.immuneNoBlink = false;
    }
    if (player.immune && !player.dead && !player.immuneNoBlink) {
        Blink(player);
    } else {
        player.immuneAlpha = 0;
    }
    // These run down even for a dead player and stop at 0.
    for (int& cooldown : player.hurtCooldowns) {
        cooldown -= cooldown > 0;
    }
}

void PutHallowedArmorSetBonusOnCooldown(Player& player) {
    // Half a minute at 60 ticks a second. Until the timer is back at 0, Player::OnHit grants no
    // new dodge buff.
    player.shadowDodgeTimer = 1800;
}

void Player::SetImmuneTimeForAllTypes(int time) {
    immune = true;
    immuneTime = time;
    immuneAlphaDirection = 1;
    immuneAlpha = 0;
    // Kinds of damage with a cooldown of their own are covered only through this; immuneTime alone
    // does not fill their entries.
    hurtCooldowns.Fill(time);
}

void Player::GiveImmuneTimeForCollisionAttack(int time) {
    // Ramming the same crowd over and over must not keep the player safe for good.
    _immuneStrikes = _timeSinceLastImmuneGet > 20 ? 1 : _immuneStrikes + 1;
    // Refused calls restart the count as well, so a chain of strikes ends only after a gap of more
    // than 20. The first two strikes of a chain can grant time, the third and later ones cannot.
    _timeSinceLastImmuneGet = 0;
    // A longer immunity that is already running must not be cut short.
    if (_immuneStrikes > 2 || (immune && immuneTime > time)) {
        return;
    }
    immune = true;
    immuneNoBlink = true;
    immuneTime = time;
}

// The buff is spent and the cooldown started by the owner alone; the immunity applies wherever
// this runs.
void Player::ShadowDodge() {
    if (IsLocalPlayer(*this)) {
        ClearBuff(BuffID::ShadowDodge);
        PutHallowedArmorSetBonusOnCooldown(*this);
    }
    FinishDodge(*this, DodgeKind::Shadow);
}

void Player::BrainOfConfusionDodge() {
    brainOfConfusionDodgeAnimationCounter = 300;
    if (IsLocalPlayer(*this)) {
        AddBuff(BuffID::BrainOfConfusionBuff, 240, false);
    }
    FinishDodge(*this, DodgeKind::BrainOfConfusion);
}

void Player::NinjaDodge() {
    VanishInSmoke(*this);
    FinishDodge(*this, DodgeKind::Ninja);
}

bool Player::AllowShimmerDodge(const PlayerDeathReason& damageSource, int cooldownCounter, bool dodgeable) {
    // Counter 1 is ImmunityCooldownID::Bosses, whose hits are never dodged this way.
    if (cooldownCounter == 1 || !dodgeable) {
        return false;
    }
    Entity* cause = nullptr;
    // Damage without a living cause, such as the environment, can be dodged.
    if (!damageSource.TryGetCausingEntity(cause) || !cause->active) {
        return true;
    }
    if (const auto* npc = dynamic_cast<const NPC*>(cause)) {
        return !npc->boss && NPC::GetNPCInvasionGroup(npc->type) == 0 && !NPCID::Sets::CanHitPastShimmer[npc->type];
    }
    // A cause that is neither NPC nor projectile leaves this null and can be dodged too.
    const auto* projectile = dynamic_cast<const Projectile*>(cause);
    return projectile == nullptr || !ProjectileID::Sets::CanHitPastShimmer[projectile->type];
}

void Player::ResizeHitbox() {
    // Y is the top edge, so going down by the old height and up by the new one keeps the feet in
    // place. From Y 100 and height 42, a new height of 48 gives Y 94, with the feet still at 142.
    position.Y += height;
    height = defaultHeight + HeightOffsetBoost();
    position.Y -= height;
}

} // namespace sod
