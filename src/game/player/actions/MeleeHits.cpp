// What a swing touches, and the damage it does.
#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/combat/NPCKillAttempt.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Melee.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/Damage.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Creatures.h"

namespace sod {
namespace {

// Finds which creatures and players a swing touches and carries each blow through to its
// cooldowns. Each target gets a fresh MeleeHit that is passed on by value, so bonuses worked out
// for one never reach the next. A blow goes from bonuses to the random roll, then to the target's
// loss of life, the added effects and the network message. Two timers limit repeats: attackCD, set
// here to about a third of the swing and at least 1, holds back the whole creature pass, while
// meleeNPCHitCooldown holds back one creature.
void ApplySwingCooldown(Player& player) {
    player.attackCD = Max(1, ToInt(player.itemAnimationMax * 0.33));
}

// Friendly creatures are spared except for these cases: the Guide or Clothier when the player has
// the matching flag, and town residents when the item is Flymeal.
bool MayStrikeFriend(const Player& player, const Item& item, const NPC& npc) {
    return (npc.type == NPCID::Guide && player.killGuide) || (npc.type == NPCID::Clothier && player.killClothier) ||
           (npc.isLikeATownNPC() && item.type == ItemID::Flymeal);
}

// Most items need only overlapping boxes. FieryGreatsword measures from a line along the blade,
// grip to nine tenths of its length, and accepts creatures within 16 units. The overlap counts for
// it too, but only once its volcano has been used up.
bool Touches(const MeleeHit& hit, const NPC& npc) {
    const bool boxesMeet = hit.box.Intersects(npc.Hitbox());
    if (hit.item.type != ItemID::FieryGreatsword) {
        return boxesMeet;
    }
    const float scale = hit.player.GetAdjustedItemScale(hit.item);
    const Vector2 grip = GetPointOnSwungItemPath(hit.player, {70, 70}, 0, scale).location;
    const Vector2 tip = GetPointOnSwungItemPath(hit.player, {70, 70}, 0.9f, scale).location;
    return Utils::LineRectangleDistance(npc.Hitbox(), grip, tip) <= 16 ||
           (boxesMeet && !hit.player._spawnVolcanoExplosion);
}

// Creatures that pass through tiles can be hit through them as well, so the line of sight is not
// checked.
bool InSight(const Player& player, const NPC& npc) {
    return npc.noTileCollide || player.CanHit(npc);
}

void ShowParticles(const Player& player, ParticleOrchestraType type, Vector2 position) {
    ParticleOrchestrator::RequestParticleSpawn(false, type, {.PositionInWorld = position}, player.whoAmI);
}

// Checks the strongest buff first, so a player who has several gets the highest tier.
int FullnessTier(const Player& player) {
    if (player.FindBuffIndex(BuffID::WellFed3) >= 0) {
        return 3;
    }
    if (player.FindBuffIndex(BuffID::WellFed2) >= 0) {
        return 2;
    }
    return player.FindBuffIndex(BuffID::WellFed) >= 0 ? 1 : 0;
}

// The bonuses multiply one after another, with a conversion to int after each fractional one, so
// changing their order can change the result. Only the local copy of the hit in Strike is altered.
void ApplyDamageBonuses(MeleeHit& hit, const NPC& npc) {
    Player& player = hit.player;
    if (const int banner = Item::NPCtoBanner(npc.BannerID()); banner > 0 && player.HasNPCBannerBuff(banner)) {
        const auto& strength = ItemID::Sets::BannerStrength[Item::BannerToItem(banner)];
        hit.damage = ToInt(hit.damage * (Main::expertMode() ? strength.ExpertDamageDealt : strength.NormalDamageDealt));
    }
    // The parry bonus is spent by the first melee blow that gets here, so it cannot serve two
    // targets.
    if (player.parryDamageBuff && hit.item.melee) {
        player.parryDamageBuff = false;
        player.ClearBuff(BuffID::ParryDamageBuff);
        hit.damage *= Player::SHIELD_PARRY_DAMAGE_BUFF_MULTIPLIER;
    }

    if (hit.item.type == ItemID::HamBat) {
        // Each tier is worth 5 percent, so the best meal gives 1.15 times the damage.
        hit.damage = ToInt(hit.damage * (1 + 0.05f * FullnessTier(player)));
    } else if (hit.item.type == ItemID::BreakerBlade && npc.life >= npc.lifeMax * 0.9f) {
        // Needs a target with at least nine tenths of its life: with a maximum of 200, 190 gets
        // the bonus and 170 does not.
        hit.damage = ToInt(hit.damage * 2.5f);
    } else if (hit.item.type == ItemID::Keybrand) {
        // The bonus grows as the target weakens: nothing at full life, half as much again at 55
        // percent, and double at 10 percent or below, where it is clamped.
        hit.damage = ToInt(hit.damage * (1 + Utils::GetLerpValue(1.0f, 0.1f, npc.GetLifePercent(), true)));
        ShowParticles(player, ParticleOrchestraType::Keybrand,
                      Utils::ClosestPointInRect(npc.Hitbox(), Utils::Center(hit.box)));
    }
}

void ShowImpact(const MeleeHit& hit, const NPC& npc) {
    if (hit.item.type == ItemID::SlapHand) {
        ShowParticles(hit.player, ParticleOrchestraType::SlapHand, npc.Center());
    } else if (hit.item.type == ItemID::WaffleIron) {
        ShowParticles(hit.player, ParticleOrchestraType::WaffleIron, npc.Center());
    } else if (hit.item.type == ItemID::Flymeal) {
        ShowParticles(hit.player, ParticleOrchestraType::FlyMeal, npc.Center());
    }
}

void Strike(MeleeHit hit, NPC& npc, int npcIndex) {
    Player& player = hit.player;
    // The roll is 1 to 100, so a chance of 4 succeeds on 1 to 4, and a chance of 0 never does.
    const bool crit = Main::rand().Next(1, 101) <= GetWeaponCrit(player, hit.item);
    ApplyDamageBonuses(hit, npc);
    hit.rolledDamage = Main::DamageVar(ToFloat(hit.damage), player.luck);
    const bool swatsResident = hit.item.type == ItemID::Flymeal && npc.isLikeATownNPC();
    if (swatsResident && npc.type == NPCID::Nurse) {
        hit.rolledDamage *= 2;
    }
    ShowImpact(hit, npc);
    player.StatusToNPC(hit.item.type, npcIndex);
    // Reads the life before the strike, so a creature already down to 5 or less does not trigger
    // OnHit.
    if (npc.life > 5) {
        player.OnHit(npc.Center().X, npc.Center().Y, npc);
    }
    // Added after the roll, so neither chance nor the doubling for the Nurse changes the armour
    // penetration.
    hit.rolledDamage += npc.checkArmorPenetration(player.armorPenetration, swatsResident ? 1 : 0);

    // Must be made before StrikeNPC, so that DidNPCDie can tell a death by this blow. The on-hit
    // effects then come after the strike because they need damageDone.
    const NPCKillAttempt attempt(npc);
    hit.damageDone = ToInt(npc.StrikeNPC(hit.rolledDamage, hit.knockBack, player.direction, crit));
    ApplyNPCOnHitEffects(hit, npc);
    if (const int banner = Item::NPCtoBanner(npc.BannerID()); banner >= 0) {
        player.lastCreatureHit = banner;
    }
    if (Main::netMode != Main::kSinglePlayer) {
        // Sends the damage that went into StrikeNPC, not the loss that came out of it, with the
        // same critical result.
        Send(NetMessage::Strike{.creature = npcIndex,
                                .damage = hit.rolledDamage,
                                .knockBack = hit.knockBack,
                                .direction = player.direction,
                                .critical = crit});
    }
    if (player.accDreamCatcher) {
        player.addDPS(hit.rolledDamage);
    }
    // Lasts for the frames left in the animation, so the rest of this swing passes the creature
    // by.
    player.SetMeleeHitCooldown(npcIndex, player.itemAnimation);
    if (attempt.DidNPCDie()) {
        player.OnKillNPC(attempt, &hit.item);
    }
    ApplySwingCooldown(player);
}

void ProcessHitAgainstNPC(const MeleeHit& hit, NPC& npc, int npcIndex) {
    Player& player = hit.player;
    if (npc.dontTakeDamage || !player.CanNPCBeHitByPlayerOrPlayerProjectile(npc)) {
        // A creature that cannot be hurt may still hurt the player: a zapping jellyfish strikes
        // back when the swing's box overlaps it in plain sight.
        if (NPCID::Sets::ZappingJellyfish[npc.type] && hit.box.Intersects(npc.Hitbox()) && InSight(player, npc)) {
            player.TakeDamageFromJellyfish(npcIndex);
        }
    } else if ((!npc.friendly || MayStrikeFriend(player, hit.item, npc)) && Touches(hit, npc) && InSight(player, npc)) {
        Strike(hit, npc, npcIndex);
    }
}

// Against players the critical chance is a flat 10 percent whatever the weapon, and none of the
// bonuses in ApplyDamageBonuses apply.
void StrikePlayer(MeleeHit hit, int targetIndex) {
    Player& player = hit.player;
    Player& target = Main::player[targetIndex];
    const bool crit = Main::rand().Next(1, 101) <= 10;
    hit.rolledDamage = Main::DamageVar(ToFloat(hit.damage), player.luck);
    player.StatusToPlayerPvP(hit.item.type, targetIndex);
    player.OnHit(target.Center().X, target.Center().Y, target);

    const PlayerDeathReason reason = PlayerDeathReason::ByPlayer(player.whoAmI);
    hit.damageDone = ToInt(target.Hurt(reason, hit.rolledDamage, player.direction, true, false, crit));
    ApplyPlayerOnHitEffects(hit, target);
    if (Main::netMode != Main::kSinglePlayer) {
        NetMessage::SendPlayerHurt(targetIndex, reason, hit.rolledDamage, player.direction, crit, true, -1);
    }
    ApplySwingCooldown(player);
}

void BurnNetHolder(Player& player, int critterIndex) {
    constexpr int kCritterCooldownCounter = 3;
    // Pushes the player away from the critter: one to the left gives 1, a push to the right.
    const int direction = Main::npc[critterIndex].Center().X < player.Center().X ? 1 : -1;
    // The fire follows only if the hit took some life and the player survived, so a blocked hit
    // starts none.
    if (IsLocalPlayer(player) &&
        player.Hurt(PlayerDeathReason::ByNPC(critterIndex), 1, direction, false, false, false,
                    kCritterCooldownCounter) > 0 &&
        !player.dead) {
        player.AddBuff(BuffID::OnFire, 300);
    }
}

} // namespace

// The first matching class decides, in the order melee, ranged, magic. An item of no class gets 0
// and never lands a critical hit.
int GetWeaponCrit(const Player& player, const Item& item) {
    if (item.melee) {
        return player.meleeCrit;
    }
    if (item.ranged) {
        return player.rangedCrit;
    }
    return item.magic ? player.magicCrit : 0;
}

void UpdateMeleeHitCooldowns(Player& player) {
    if (IsLocalPlayer(player)) {
        for (int& cooldown : player.meleeNPCHitCooldown) {
            // Nothing stops the count at zero, which is why readiness is tested as zero or less.
            --cooldown;
        }
    }
}

void Player::ResetMeleeHitCooldowns() {
    if (IsLocalPlayer(*this)) {
        meleeNPCHitCooldown.Fill(0);
    }
}

bool CanHitNPCWithMeleeHit(const Player& player, int npcIndex) {
    return player.meleeNPCHitCooldown[npcIndex] <= 0;
}

void Player::SetMeleeHitCooldown(int npcIndex, int timeInFrames) {
    meleeNPCHitCooldown[npcIndex] = timeInFrames;
}

// Deals 1.3 times the creature's damage, so 40 becomes 52, and pushes against the way the player
// faces. Setting the same two cooldowns as a landed blow keeps one swing from being zapped
// repeatedly.
void Player::TakeDamageFromJellyfish(int npcIndex) {
    Hurt(PlayerDeathReason::ByNPC(npcIndex), ToInt(Main::npc[npcIndex].damage * 1.3), -direction);
    SetMeleeHitCooldown(npcIndex, itemAnimation);
    ApplySwingCooldown(*this);
}

// The loop goes on after a catch, so one swing can take several critters. Lava critters burn the
// holder of an ordinary net and are not caught, and fairies past phase 1 are left alone. The
// hitbox comes back unchanged.
Rectangle ItemCheck_CatchCritters(Player& player, const Item& sItem, Rectangle itemRectangle) {
    const bool fireproof = sItem.type == ItemID::GoldenBugNet || sItem.type == ItemID::FireproofBugNet;
    for (int index = 0; index < Main::maxNPCs; ++index) {
        const NPC& npc = Main::npc[index];
        if (!npc.active || npc.catchItem <= 0 || !itemRectangle.Intersects(npc.Hitbox())) {
            continue;
        }
        const bool isBusyFairy =
            IsAnyOf(npc.type, {NPCID::FairyCritterPink, NPCID::FairyCritterGreen, NPCID::FairyCritterBlue}) &&
            FairyView{npc}.phase() > 1;
        if (!fireproof && ItemID::Sets::IsLavaBait[npc.catchItem]) {
            BurnNetHolder(player, index);
        } else if (!isBusyFairy) {
            NPC::CatchNPC(index, player.whoAmI);
        }
    }
    return itemRectangle;
}

void ItemCheck_MeleeHitNPCs(Player& player, Item& sItem, Rectangle itemRectangle, int originalDamage, float knockBack) {
    // The cooldown is read again for each creature, so the first blow that lands ends the pass.
    for (int index = 0; index < Main::maxNPCs && player.attackCD <= 0; ++index) {
        NPC& npc = Main::npc[index];
        if (npc.active && npc.immune[player.whoAmI] == 0 && CanHitNPCWithMeleeHit(player, index)) {
            // The creature is hit where it is shown.
            const Vector2 shownOffset = npc.netOffset;
            npc.position += shownOffset;
            ProcessHitAgainstNPC({player, sItem, itemRectangle, originalDamage, knockBack}, npc, index);
            // Takes off the saved offset instead of restoring an old position, so any movement the
            // blow caused is kept, even if netOffset has changed meanwhile.
            npc.position -= shownOffset;
        }
    }
}

// Both players must be hostile. Team 0 protects nobody, while members of the same other team are
// spared. attackCD is not tested here, so one call can strike several players.
void ItemCheck_MeleeHitPVP(Player& player, Item& sItem, Rectangle itemRectangle, int damage, float knockBack) {
    if (!player.hostile) {
        return;
    }
    for (int index = 0; index < Main::maxPlayers; ++index) {
        const Player& target = Main::player[index];
        const bool isFoe = index != player.whoAmI && target.active && target.hostile &&
                           (player.team == 0 || player.team != target.team);
        if (isFoe && !target.immune && !target.dead && itemRectangle.Intersects(target.Hitbox()) &&
            player.CanHit(target)) {
            StrikePlayer({player, sItem, itemRectangle, damage, knockBack}, index);
        }
    }
}

} // namespace sod
