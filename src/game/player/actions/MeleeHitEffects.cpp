// What weapons and accessories add to a blow that has landed.
#include "base/utils/Geometry.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Melee.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

// Adds the extra effects of weapons and accessories once a blow's damage has been dealt. The NPC
// and player entry points take a filled-in MeleeHit, pick effects by item type and player state,
// and send new projectiles through one helper that makes the swinging player their owner. Effects
// draw on different stages of the damage: the amount before chance, the rolled amount, or what the
// target lost. Several effects are limited by flags on the player, which are cleared when the
// effect is used, so a flag set once yields one effect.
int Spawn(const MeleeHit& hit, Vector2 position, Vector2 velocity, int type, int damage, float knockBack, float ai0 = 0,
          float ai1 = 0) {
    return Projectile::NewProjectile(hit.player.GetProjectileSource_Item(hit.item), position, velocity, type, damage,
                                     knockBack, hit.player.whoAmI, ai0, ai1);
}

// The splash starts a third of the way from the target's centre to a random point in the swing's
// box, and flies forward at a speed of 3 to 4. A blow of 50 with a share of 0.5 gives a splash of
// 25.
void SplashIchor(const MeleeHit& hit, const Entity& target, double damageShare) {
    UnifiedRandom& rand = Main::rand();
    const Vector2 aim{rand.Next(-25, 26) + hit.player.direction * 100, rand.Next(-75, 76)};
    const Vector2 velocity = Vector2::Normalize(aim) * (rand.Next(30, 41) * 0.1f);
    const Vector2 onBlade{hit.box.X + rand.Next(hit.box.Width), hit.box.Y + rand.Next(hit.box.Height)};
    Spawn(hit, (onBlade + target.Center() * 2) / 3, velocity, ProjectileID::IchorSplash,
          ToInt(hit.damage * damageShare), hit.knockBack * 0.7f);
}

// Counts what the target lost rather than the rolled damage, so damageDone must be set before this
// runs.
void FeedBeetles(const MeleeHit& hit) {
    if (hit.player.beetleOffense) {
        hit.player.beetleCountdown = 0;
        hit.player.beetleCounter += hit.damageDone;
    }
}

void PopConfetti(const MeleeHit& hit, const Entity& target) {
    if (HasConfettiImbue(hit.player)) {
        Spawn(hit, target.Center(), target.velocity, ProjectileID::ConfettiMelee, 0, 0);
    }
}

void LoseStealth(Player& player) {
    player.stealth = 1;
    NetMessage::SendData(MessageID::PlayerStealth, -1, -1, {}, player.whoAmI);
}

void ReleaseBees(const MeleeHit& hit) {
    UnifiedRandom& rand = Main::rand();
    Player& player = hit.player;
    // Gives one to three bees. With strongBees there is a one in three chance of one more, so four
    // is the most.
    int count = rand.Next(1, 4);
    if (player.strongBees && rand.Next(3) == 0) {
        ++count;
    }
    for (int bee = 0; bee < count; ++bee) {
        const Vector2 heading{rand.Next(-35, 36) * 0.02f + player.direction * 2, rand.Next(-35, 36) * 0.02f};
        const int type = player.beeType();
        const int slot = Spawn(hit, Utils::Center(hit.box), heading * 0.2f, type,
                               player.beeDamage(hit.rolledDamage / 3), player.beeKB(0));
        Main::projectile[slot].melee = true;
    }
}

/// Starts the cut half of its curved path before the target, so that it passes through the middle.
void SpawnMuramasaCut(const MeleeHit& hit, const NPC& npc) {
    UnifiedRandom& rand = Main::rand();
    hit.player._spawnMuramasaCut = false;
    // The draw moves the shared random sequence on, so removing it would change the values drawn
    // below.
    rand.Next(1, 4);
    Rectangle area = npc.Hitbox();
    area.Inflate(30, 16);
    area.Y -= 8;
    Vector2 position = Utils::Center(area);
    Vector2 velocity = (position - rand.NextVector2FromRectangle(area)).SafeNormalize(hit.player.Directions()) * 8;
    rand.NextFloat();
    // The side is -1 or 1, and the spin comes to between a tenth and a half of pi in that
    // direction.
    const int side = rand.Next(2) * 2 - 1;
    const float spin = (rand.NextFloat() * 0.8f + 0.2f) * MathHelper::Pi * side * 0.5f;

    velocity = velocity.RotatedBy(ToDouble(MathHelper::PiOver4));
    // Walks the path backwards from the middle for 15 steps, undoing a thirtieth of the spin at
    // each. With a spin of 90 degrees that is 3 degrees a step, 45 in all, which leaves the other
    // half of the turn for after the middle.
    for (int step = 0; step < 15; ++step) {
        position -= velocity;
        velocity = velocity.RotatedBy(ToDouble(-spin / 30));
    }
    Spawn(hit, position + npc.velocity * 5, velocity, ProjectileID::Muramasa, ToInt(hit.rolledDamage * 0.5f), 0, spin);
}

// Gold is tested first, so it wins when both rolls succeed. Otherwise a one in ten roll gives
// silver, and the rest is copper.
void KnockOutCoins(const Player& player, const NPC& npc) {
    UnifiedRandom& rand = Main::rand();
    const bool silver = rand.Next(10) == 0;
    const bool gold = rand.Next(100) == 0;
    const int type = gold ? ItemID::GoldCoin : (silver ? ItemID::SilverCoin : ItemID::CopperCoin);
    const int slot = Item::NewItem(player.GetItemSource_OnHit(npc, ItemSourceID::LuckyCoin), npc.position, npc.width,
                                   npc.height, type);
    Item& coins = Main::item[slot];
    // The stack, speed and protection time are set after the item exists, and the protection
    // message goes out last, once its timer holds the new value.
    coins.stack = rand.Next(1, 11);
    coins.velocity = {rand.Next(10, 31) * 0.2f * player.direction, rand.Next(-20, 1) * 0.2f};
    coins.timeLeftInWhichTheItemCannotBeTakenByEnemies = 60;
    NetMessage::SendData(MessageID::SyncItemCannotBeTakenByEnemies, -1, -1, {}, slot);
}

// The flag is spent only when a point is really healed. A player at full life keeps it for a later
// hit.
void BatBat_TryLifeLeeching(Player& player) {
    if (player._batbatCanHeal && player.statLife < player.statLifeMax2) {
        player._batbatCanHeal = false;
        player.Heal(1);
    }
}

// Clearing the flag also changes how the sword hits: Touches accepts a plain overlap of boxes only
// while the flag is off. It stays on if the target gives no on-hit rewards.
void Volcano_TrySpawningVolcano(const MeleeHit& hit, const NPC& npc) {
    if (hit.player._spawnVolcanoExplosion && IsLocalPlayer(hit.player) && npc.HittableForOnHitRewards()) {
        Spawn(hit, npc.Center(), {0, -hit.player.gravDir}, ProjectileID::Volcano, ToInt(hit.damage * 0.75f),
              hit.knockBack, 0, 2);
        hit.player._spawnVolcanoExplosion = false;
    }
}

/// Leaves a projectile stuck in the creature, where no more of its kind may stay than `scan` has room for.
void Impale(const MeleeHit& hit, NPC& npc, int type, std::span<Point> scan) {
    const Vector2 body = hit.player.MountedCenter();
    // Starts on the edge of the hitbox nearest the player, pushed one unit towards the target's
    // centre. If the two centres coincide the push is zero.
    const Vector2 start =
        Utils::ClosestPointInRect(npc.Hitbox(), body) + (npc.Center() - body).SafeNormalize(Vector2::Zero);
    Vector2 velocity = (npc.Center() - start) * 0.8f;
    if (type == ProjectileID::BloodButcherer) {
        velocity = velocity.RotatedBy(ToDouble(Main::rand().NextFloatDirection() * MathHelper::PiOver4));
    }
    // The creature's index travels in the last argument, and the returned slot is needed both to
    // apply the status and to leave the new projectile out when room is made.
    const int slot = Spawn(hit, start, velocity, type, hit.damage, hit.knockBack, 1, ToFloat(npc.whoAmI));
    Main::projectile[slot].StatusNPC(npc.whoAmI);
    Projectile::KillOldestJavelin(slot, type, npc.whoAmI, scan);
}

} // namespace

void Player::TentacleSpike_TrySpiking(NPC& npc, const Item& sItem, float damage, float knockBack) {
    if (_spawnTentacleSpikes && IsLocalPlayer(*this) && npc.CanBeChasedBy(this)) {
        // The box is left empty because Impale works from the creature's hitbox and the player's
        // centre.
        Impale({*this, sItem, {}, ToInt(damage), knockBack}, npc, ProjectileID::TentacleSpike, _tentacleSpikesMax5);
        _spawnTentacleSpikes = false;
    }
}

void Player::BloodButcherer_TryButchering(NPC& npc, const Item& sItem, float damage, float knockBack) {
    if (_spawnBloodButcherer && IsLocalPlayer(*this) && npc.CanBeChasedBy(this)) {
        Impale({*this, sItem, {}, ToInt(damage), knockBack}, npc, ProjectileID::BloodButcherer, _bloodButchererMax5);
        _spawnBloodButcherer = false;
    }
}

// Runs after StrikeNPC, so the creature may already be dead here. Immortal creatures feed no
// beetles and draw no bees or Muramasa cut, while ichor and confetti do not ask about that.
void ApplyNPCOnHitEffects(const MeleeHit& hit, NPC& npc) {
    Player& player = hit.player;
    const int type = hit.item.type;
    if (type == ItemID::Bladetongue) {
        SplashIchor(hit, npc, 0.5);
    }
    if (!npc.immortal) {
        FeedBeetles(hit);
    }
    PopConfetti(hit, npc);

    if (type == ItemID::PsychoKnife) {
        LoseStealth(player);
    } else if (type == ItemID::TentacleSpike) {
        player.TentacleSpike_TrySpiking(npc, hit.item, ToFloat(hit.damage), hit.knockBack);
    } else if (type == ItemID::BloodButcherer) {
        player.BloodButcherer_TryButchering(npc, hit.item, ToFloat(hit.damage), hit.knockBack);
    } else if (type == ItemID::FieryGreatsword) {
        Volcano_TrySpawningVolcano(hit, npc);
    } else if (type == ItemID::BatBat && npc.HittableForOnHitRewards()) {
        BatBat_TryLifeLeeching(player);
    } else if (type == ItemID::BeeKeeper && !npc.immortal) {
        ReleaseBees(hit);
    } else if (type == ItemID::Muramasa && !npc.immortal && player._spawnMuramasaCut) {
        SpawnMuramasaCut(hit, npc);
    }

    // The one in five roll is made only for a creature worth money and a player with the coin, so
    // other hits use up no random number.
    if (npc.value > 0 && player.hasLuckyCoin && Main::rand().Next(5) == 0) {
        KnockOutCoins(player, npc);
    }
}

// Bladetongue and PsychoKnife are looked up in the held item, but BatBat and BeeKeeper in the item
// that struck. Keep the two apart when the swung item can differ from the held one.
void ApplyPlayerOnHitEffects(const MeleeHit& hit, const Player& target) {
    if (hit.player.HeldItem().type == ItemID::Bladetongue) {
        SplashIchor(hit, target, 0.7);
    }
    if (hit.item.type == ItemID::BatBat) {
        BatBat_TryLifeLeeching(hit.player);
    }
    FeedBeetles(hit);
    PopConfetti(hit, target);
    if (hit.item.type == ItemID::BeeKeeper) {
        ReleaseBees(hit);
    }
    if (hit.player.HeldItem().type == ItemID::PsychoKnife) {
        LoseStealth(hit.player);
    }
}

} // namespace sod
