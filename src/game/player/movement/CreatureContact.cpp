/*
 * Settles what happens when a player and a creature touch: creatures that hurt the player, a cart
 * that rams them, and the wall boss with its tongue. Update_NPCCollision asks ContactCooldown
 * which immunity counter applies and hands it to TouchCreature, which uses it for both thorns and
 * the hit. Blows dealt by the player go through IsFairGame and the creature's per-player `immune`
 * counter, which spaces out repeated hits. WOFTongue hands out the tongue buff, and PullByTongue
 * drags the player in and clears it on arrival.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/MountID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Bosses.h"
#include "game/player/LocalOwner.h"
#include "game/player/combat/Immunity.h"
#include "game/player/combat/ImmunityCooldownID.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DeathCauses.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"
#include "game/state/Damage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/Collision.h"

namespace sod::Motion {
namespace {

/// The cooldown through which the creature hurts, or nothing if it cannot touch this player now.
std::optional<int> ContactCooldown(const Player& player, const NPC& npc, int slot) {
    constexpr int kShieldDash = 2;
    // The creature just bashed with the shield, remembered by slot in `eocHit`, cannot hurt the
    // player while `eocDash` still runs.
    if (!npc.active || npc.friendly || npc.damage <= 0 || player.npcTypeNoAggro[npc.type] ||
        (player.dash == kShieldDash && player.eocHit == slot && player.eocDash > 0)) {
        return std::nullopt;
    }
    if (npc.type == NPCID::HallowBoss) {
        // In states 0 and 10 this boss does no contact damage.
        const bool inCutscene = LightEmpressView{npc}.state() == 0 || LightEmpressView{npc}.state() == 10;
        return inCutscene ? std::nullopt : std::optional(ImmunityCooldownID::Bosses);
    }
    if (IsAnyOf(npc.type, {NPCID::MoonLordHead, NPCID::MoonLordHand, NPCID::MoonLordCore, NPCID::MoonLordFreeEye,
                           NPCID::MoonLordLeechBlob})) {
        // These use the bosses' own counter and skip the `player.immune` test, so immunity gained
        // from an ordinary creature does not keep them off.
        return ImmunityCooldownID::Bosses;
    }
    return player.immune ? std::nullopt : std::optional(ImmunityCooldownID::General);
}

int SoftenByBanner(const Player& player, const NPC& npc, int damage) {
    const int banner = Item::NPCtoBanner(npc.BannerID());
    // The strength table is read only for a positive banner whose buff the player has.
    if (banner <= 0 || !player.HasNPCBannerBuff(banner)) {
        return damage;
    }
    const ItemID::BannerEffect& strength = ItemID::Sets::BannerStrength[Item::BannerToItem(banner)];
    return ToInt(damage * (Main::expertMode() ? strength.ExpertDamageReceived : strength.NormalDamageReceived));
}

void Prick(Player& player, NPC& npc, int damage, int direction, bool parried) {
    // The condition covers both flags: turtle thorns or a parry give a factor of 2, and otherwise
    // the player's own share counts.
    const float thorns = player.turtleThorns || parried ? 2 : player.thorns;
    const float knockback = parried ? 5 : 10;
    if (thorns > 0) {
        // The cap matters for heavy hitters: 600 damage at a factor of 2 would be 1200 and is cut
        // to 1000.
        player.ApplyDamageToNPC(npc, Min(ToInt(thorns * damage), 1000), knockback, direction, false);
    }
    // A separate blow on top of the thorns, of fixed size: 15 normally, 30 in expert mode and 45
    // in master mode.
    if (player.cactusThorns) {
        const int spines = Main::expertMode() ? 30 : 15;
        player.ApplyDamageToNPC(npc, Main::masterMode() ? 45 : spines, knockback, direction, false);
    }
}

void TouchCreature(Player& player, NPC& npc, int slot, int cooldown) {
    // A remote creature hurts where it is seen.
    npc.position += npc.netOffset;
    // Undoes the shift on every way out, including the early returns. The offset is copied, so
    // exactly what was added is taken off again.
    const ScopeGuard moveBack([&npc, offset = npc.netOffset] { npc.position -= offset; });
    const Rectangle victim = player.Hitbox();
    Rectangle attacker = npc.Hitbox();
    float multiplier = 1;
    // This can change the attacker's box and the damage multiplier, so the overlap test and the
    // damage roll have to come after it.
    NPC::GetMeleeCollisionData(victim, slot, cooldown, multiplier, attacker);
    if (!victim.Intersects(attacker)) {
        return;
    }

    const bool parried = player.CanParryAgainst(victim, attacker, npc.velocity);
    // Points from the creature to the player. Prick gets the opposite sign, so that the creature
    // is thrown the other way.
    const int direction = npc.Center().X < player.Center().X ? 1 : -1;
    // Luck is negated because this roll is damage taken; GetMinecartDamage passes it unchanged for
    // damage dealt.
    int damage = SoftenByBanner(player, npc, Main::DamageVar(npc.damage * multiplier, -player.luck));
    const bool vulnerable =
        cooldown == ImmunityCooldownID::General ? !player.immune : player.hurtCooldowns[cooldown] == 0;
    // Comes before the cold reduction and the parry's return, so thorns use the damage before that
    // reduction and a parried creature is still pricked. Only the player's own client deals it.
    if (IsLocalPlayer(player) && vulnerable && !npc.dontTakeDamage) {
        Prick(player, npc, damage, -direction, parried);
    }
    if (player.resistCold && npc.coldDamage) {
        damage = ToInt(damage * 0.7f);
    }

    // A parry skips Hurt altogether and gives immunity and a damage buff instead.
    if (parried) {
        player.GiveImmuneTimeForCollisionAttack(player.longInvince ? 60 : 30);
        player.AddBuff(BuffID::ParryDamageBuff, 300, false);
        return;
    }
    const double dealt = player.Hurt(PlayerDeathReason::ByNPC(slot), damage, direction, false, false, false, cooldown,
                                     npc.IsDamageDodgeable());
    // Ailments follow only a hit that did damage and left the player alive.
    if (dealt > 0 && !player.dead) {
        StatusFromNPC(player, npc);
    }
}

/// `speed` is a share of the cart's top speed.
void GetMinecartDamage(const Player& player, float speed, int& damage, float& knockback) {
    // At half speed the base damage is 100 for a super cart, 30 for a wooden one and 52.5 for
    // others, with a knockback of 30.
    if (player.UsingSuperCart()) {
        damage = Main::DamageVar(50 + 100 * speed, player.luck);
    } else {
        damage = Main::DamageVar(Rides(player, MountID::MinecartWood) ? 15 + 30 * speed : 25 + 55 * speed, player.luck);
    }
    knockback = 10 + 40 * speed;
    // The two modes stack: 100 becomes 150 with one and 225 with both.
    for (const bool harder : {Main::hardMode, Main::expertMode()}) {
        if (harder) {
            damage = ToInt(damage * 1.5f);
        }
    }
}

/// The cart's box, pushed out the way it goes.
Rectangle CartBumper(const Player& player) {
    Rectangle box = player.Hitbox();
    const Vector2 speed = player.velocity;
    // The reach ahead is 0 up to a speed of 1, 15 above that and 25 above 10.
    const int lead = (Abs(speed.X) > 1 ? 15 : 0) + (Abs(speed.X) > 10 ? 10 : 0);
    if (speed.X < 0) {
        box.X -= lead;
    } else {
        box.Width += lead;
    }
    if (speed.Y < -1) {
        box.Y -= 10;
    } else if (speed.Y > 1) {
        box.Height += 10;
    }
    return box;
}

void RunOver(Player& player, NPC& npc) {
    // The roll is 1 to 100 against the best of three crit chances, so 0 never crits and 100 always
    // does.
    const bool crit = Main::rand().Next(1, 101) <= Max(player.meleeCrit, player.rangedCrit, player.magicCrit);
    int damage = 0;
    float knockback = 0;
    GetMinecartDamage(player, player.velocity.Length() / player.maxRunSpeed, damage, knockback);
    // A fractional resistance raises the knockback: 30 at 0.5 becomes 60. Leaving out 0 avoids a
    // division by zero.
    if (npc.knockBackResist > 0 && npc.knockBackResist < 1) {
        knockback /= npc.knockBackResist;
    }
    player.ApplyDamageToNPC(npc, damage, knockback, player.velocity.X < 0 ? -1 : 1, crit);
    // RamWithMinecart passes over this creature until the counter is back at 0, so one pass of the
    // cart does not hit on each update.
    npc.immune[player.whoAmI] = 30;
    if (!npc.active) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::Roadkill);
    }
}

// Hooks and item use are taken away so that the player cannot pull free. Getting more than 3000
// pixels from the wall kills, and so does still being held when the wall comes within 608 pixels
// of either end of the world.
void DragAlongWithWall(Player& player, const NPC& wall) {
    player.controlHook = false;
    player.controlUseItem = false;
    KillHooks(player);
    constexpr int kEdgeMargin = 608;
    if (player.Distance(wall.Center()) > 3000) {
        player.KillMe(PlayerDeathReason::ByOther(DeathCause::FledTheWall), 1000, 0);
    } else if (wall.position.X < kEdgeMargin || wall.position.X > Main::maxTilesX * kTileSize - kEdgeMargin) {
        player.KillMe(PlayerDeathReason::ByOther(DeathCause::Tongue), 1000, 0);
    }
}

} // namespace

// The shared test for whom the player may strike; the cart, CollideWithNPCs and the dashes all
// start from it.
bool IsFairGame(const Player& player, const NPC& npc) {
    return npc.active && !npc.dontTakeDamage && !npc.friendly && player.CanNPCBeHitByPlayerOrPlayerProjectile(npc);
}

void Update_NPCCollision(Player& player) {
    if (player.creativeGodMode) {
        return;
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        // Looked up anew for each slot, so once a hit has made the player immune, ordinary
        // creatures later in the array are passed over.
        if (const std::optional<int> cooldown = ContactCooldown(player, npc, slot)) {
            TouchCreature(player, npc, slot, *cooldown);
        }
    }
}

void RamWithMinecart(Player& player) {
    // A cart at a speed of exactly 4 is still too slow to ram.
    if (!RidesCart(player) || player.velocity.Length() <= 4) {
        return;
    }
    const Rectangle bumper = CartBumper(player);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (IsFairGame(player, npc) && npc.immune[player.whoAmI] == 0 && bumper.Intersects(npc.Hitbox())) {
            RunOver(player, npc);
        }
    }
}

void WOFTongue(Player& player) {
    if (Main::wofNPCIndex < 0 || !Main::npc[Main::wofNPCIndex].active) {
        return;
    }
    const NPC& wall = Main::npc[Main::wofNPCIndex];
    const float mouth = wall.position.X + (wall.direction > 0 ? -56 : 40);
    if (player.gross) {
        if (player.Right().X > mouth && player.position.X < mouth + 140) {
            player.noKnockback = false;
            player.Hurt(PlayerDeathReason::LegacyDefault(), wall.GetAttackDamage_ScaledByStrength(50), wall.direction);
        }
        // Multiplying by the wall's direction makes the gap positive behind it. For a wall at 1000
        // facing right, a player at 950 has a gap of 50 and counts as behind.
        const bool behindWall = (wall.Center().X - player.Center().X) * wall.direction > 40;
        if (behindWall || player.position.Y < Main::UnderworldLayer() * kTileSize) {
            player.AddBuff(BuffID::TheTongue, 10);
        }
    } else if (player.position.Y > Main::maxTilesY * kTileSize - 4000 && Abs(player.position.X - mouth) < 1920) {
        player.AddBuff(BuffID::Horrified, 10);
        SoundEngine::PlaySound(SoundID::NPCKilled, wall.position, 10);
    }

    if (player.tongued) {
        DragAlongWithWall(player, wall);
    }
}

void PullByTongue(Player& player) {
    player.StopVanityActions();
    // Stays true when there is no wall, so that the buff is cleared then too.
    bool released = true;
    if (Main::wofNPCIndex >= 0) {
        const NPC& wall = Main::npc[Main::wofNPCIndex];
        // Aims 200 pixels ahead of the wall's centre, on the side it faces.
        const Vector2 pull = wall.Center() + Vector2(wall.direction * 200, 0) - player.Center();
        // In expert mode the pull grows with the wall's own speed: 2.5 gives 16.5, and 5 or more
        // gives the full 22.
        const float speed = 11 + (Main::expertMode() ? 11 * Min(wall.velocity.Length() / 5, 1) : 0);
        released = pull.Length() <= speed;
        // The last step covers exactly the remaining distance, so the player does not overshoot.
        // The division is reached only when the distance exceeds `speed`, which is at least 11.
        player.velocity = released ? pull : pull * (speed / pull.Length());
    }
    if (released && IsLocalPlayer(player)) {
        player.ClearBuff(BuffID::TheTongue);
    }
}

} // namespace sod::Motion

namespace sod {

// Strikes the first creature that qualifies and stops there, returning whether one was found. Only
// the local player deals the damage, but both immunity times are set on every client that runs
// this.
bool Player::CollideWithNPCs(Rectangle myRect, float damage, float knockback, int npcImmuneTime, int playerImmuneTime) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (!Motion::IsFairGame(*this, npc) || npc.immune[whoAmI] != 0 || !myRect.Intersects(npc.getRect()) ||
            !(npc.noTileCollide || Collision::CanHit(*this, npc))) {
            continue;
        }
        if (IsLocalPlayer(*this)) {
            ApplyDamageToNPC(npc, ToInt(damage), knockback, Motion::Heading(*this), false);
        }
        npc.immune[whoAmI] = npcImmuneTime;
        GiveImmuneTimeForCollisionAttack(playerImmuneTime);
        return true;
    }
    return false;
}

} // namespace sod
