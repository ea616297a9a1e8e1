// The one way by which damage reaches a player.

#include "game/player/combat/Hurt.h"

#include "base/core/ScopeGuard.h"
#include "base/random/UnifiedRandom.h"
#include "content/ids/AllProjectiles.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/Slots.h"
#include "game/items/CombatText.h"
#include "game/player/LocalOwner.h"
#include "game/player/OwnedProjectiles.h"
#include "game/player/buffs/Buffs.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/Damage.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

// The kinds of hit. Kinds 0, 1, 3 and 4 each have a cooldown of their own.
constexpr int kGeneralHit = -1;
// Besides the general kind, the only one that brings down stars in Retaliate.
constexpr int kBossHit = 1;
// Not a cooldown slot: Hurt turns it into a general hit with `heavy` set, which strengthens the
// push and the bleeding.
constexpr int kHeavyHit = 2;
constexpr float kPaladinRange = 800;

// One blow on its way through Hurt. `damage` is filled in after defense and then lowered step by
// step. `source` is a reference, so the struct must not outlive the call that made it.
struct IncomingHit {
    const PlayerDeathReason& source;
    int direction;
    int kind;
    bool heavy;
    bool pvp;
    double damage = 0;

    // The range includes 2, but Hurt has already replaced that kind by -1. A kind above 4 has no
    // slot: it is held off by `immune` and grants no immunity itself.
    bool HasOwnCooldown() const { return kind >= 0 && kind <= 4; }
    // Rounds to a whole number and keeps at least 1, so no chain of reductions can cancel a hit.
    void Reduce(double factor) { damage = Max(1, ToInt(damage * factor)); }
};

bool IsWorn(const Item* accessory) {
    return accessory != nullptr && !accessory->IsAir();
}

// With more than one local user this holds for every player, not just those played here.
bool IsOnThisMachine(const Player& player) {
    return IsLocalPlayer(player) || UserManagement::LocalUsers.Count() > 1;
}

bool RidesCart(const Player& player) {
    return player.mount.Active() && player.mount.Cart();
}

// Tried in order, and the first success ends the search, so a shadow dodge is not spent when the
// belt or the brain has already saved the player. With belt and brain both ready the chance is
// 1/10 + 9/10 × 1/6, or one in four.
bool TryDodging(Player& player) {
    if (player.blackBelt && Main::rand().Next(10) == 0) {
        player.NinjaDodge();
    } else if (IsWorn(player.brainOfConfusionItem) && Main::rand().Next(6) == 0 &&
               player.FindBuffIndex(BuffID::BrainOfConfusionBuff) == -1) {
        player.BrainOfConfusionDodge();
    } else if (player.shadowDodge) {
        player.ShadowDodge();
    } else {
        return false;
    }
    return true;
}

// Runs once the hit is certain to land. Stealth is reset on every machine, but only the owner adds
// the buffs and sends the message.
void Startle(Player& player) {
    if (IsLocalPlayer(player) && player.panic) {
        player.AddBuff(BuffID::Panic, 480);
    }
    if (IsLocalPlayer(player) && player.setSquireT2) {
        player.AddBuff(BuffID::BallistaPanic, 300);
    }
    player.stealth = 1;
    if (IsLocalPlayer(player)) {
        NetMessage::SendData(MessageID::PlayerStealth, -1, -1, {}, player.whoAmI);
    }
}

/// One of each stack.
void FumbleFootballs(Player& player, int hitDirection) {
    const auto fumble = [&](Item& item) {
        if (item.type != ItemID::Football || item.stack <= 0) {
            return;
        }
        // The item is changed in place, and the last one of a stack leaves an empty item behind.
        // The ball flies up and against the direction of the hit.
        if (--item.stack == 0) {
            item = {};
        }
        Projectile::NewProjectile(player.GetProjectileSource_Misc(ProjectileSourceID::PlayerHurt_DropFootball),
                                  player.Center(), Vector2(-4 * hitDirection, -6), ProjectileID::Football, 0, 0,
                                  player.whoAmI, 0, 1);
    };
    std::ranges::for_each(CarriedItems(player), fumble);
    // The item on the cursor is handled separately from the carried ones.
    fumble(Main::mouseItem());
}

// Does nothing unless a lance is in hand. The projectile is switched off directly, without going
// through Kill.
void DropLance(const Player& player) {
    const int held = player.HeldItem().type;
    if (held != ItemID::JoustingLance && held != ItemID::ShadowJoustingLance && held != ItemID::HallowJoustingLance) {
        return;
    }
    ForEachOwnedProjectile(player, [](Projectile& lance) {
        if (lance.type == ProjectileID::JoustingLance || lance.type == ProjectileID::ShadowJoustingLance ||
            lance.type == ProjectileID::HallowJoustingLance) {
            lance.active = false;
        }
    });
}

// Uses the attacker as the source of the blast if the reason names one, and the set bonus
// otherwise. The blast is spawned and killed at once, so it goes off on the spot; a meleeDamage of
// 1.5 gives it 225 damage.
void ExplodeSolarShield(const Player& player, const PlayerDeathReason& reason) {
    constexpr int kContext = ProjectileSourceID::SetBonus_SolarExplosion_WhenTakingDamage;
    Entity* attacker = nullptr;
    const IEntitySource source = reason.TryGetCausingEntity(attacker)
                                     ? player.GetProjectileSource_OnHurt(attacker, kContext)
                                     : player.GetProjectileSource_SetBonus(kContext);
    Projectile& blast =
        Main::projectile[Projectile::NewProjectile(source, player.Center(), Vector2::Zero, ProjectileID::SolarCounter,
                                                   ToInt(player.meleeDamage * 150), 15, Main::myPlayer())];
    blast.netUpdate = true;
    blast.Kill();
}

void SpendBeetle(Player& player, IncomingHit& hit) {
    // Every orb held takes off 15 percent, counted before one is spent: with two orbs a hit of 100
    // becomes 70.
    hit.Reduce(1 - 0.15 * player.beetleOrbs);
    player.beetleOrbs--;
    // All levels are cleared first so that only the buff for the remaining orbs stays. The sum
    // below relies on the buff ids being consecutive: one orb left gives BeetleEndurance1.
    ClearBuffRange(player, BuffID::BeetleEndurance1, BuffID::BeetleEndurance3);
    if (player.beetleOrbs > 0) {
        player.AddBuff(BuffID::BeetleEndurance1 + player.beetleOrbs - 1, 5, false);
    }
    player.beetleCounter = 0;
}

/// The slot of the nearest team mate who can take a share of the hit, or -1.
int FindPaladin(const Player& victim) {
    int nearest = -1;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& other = Main::player[slot];
        // A mate must have more than a quarter of its life left: with a maximum of 500, 126 will
        // do and 125 will not. Distance only ranks the candidates here; the range limit is checked
        // by ShareWithPaladin.
        const bool ready = slot != victim.whoAmI && other.active && !other.dead && !other.immune &&
                           other.hasPaladinShield && other.team == victim.team &&
                           other.statLife * 4 > other.statLifeMax2;
        if (ready &&
            (nearest == -1 || other.Distance(victim.Center()) < Main::player[nearest].Distance(victim.Center()))) {
            nearest = slot;
        }
    }
    return nearest;
}

// The mate is dealt a quarter and the victim keeps three quarters: of 100, 25 and 75. When the
// mate is played elsewhere, the victim's owner still takes the cut, while a mere onlooker leaves
// the number alone.
void ShareWithPaladin(Player& victim, IncomingHit& hit) {
    const int paladin = FindPaladin(victim);
    if (paladin == -1) {
        return;
    }
    // The share is taken on the paladin's own machine only, which is this one too when they share a screen.
    Player& protector = Main::player[paladin];
    if (IsPlayedHere(protector) && victim.team != 0 && protector.Distance(victim.Center()) < kPaladinRange) {
        // Another machine says how hard the mate was hit. Helping never costs more than a quarter of one's own life.
        const int damage = Min(ToInt(hit.damage), protector.statLife);
        // Or two paladins would hand the same blow back and forth for ever.
        const ScopedValue<bool> isBeingHit(victim.immune, true);
        // This is a full Hurt of its own, so the mate's defense and dodges apply to the share.
        // Direction 0 means it is not pushed.
        protector.Hurt(PlayerDeathReason::LegacyEmpty(), ToInt(damage * 0.25), 0);
    } else if (!IsLocalPlayer(victim)) {
        return;
    }
    hit.damage = ToInt(hit.damage * 0.75);
}

// Each step works on what the last one left: 100 with an endurance of 0.25 becomes 75, and a solar
// flare makes that 60. The paladin comes last, so the mate pays a share of the lowered damage.
void Absorb(Player& player, IncomingHit& hit, int rawDamage) {
    hit.damage = Max(1, ToInt(ToFloat(hit.damage) * (1 - player.endurance)));
    if (player.ConsumeSolarFlare()) {
        hit.Reduce(0.8);
        if (IsLocalPlayer(player)) {
            ExplodeSolarShield(player, hit.source);
        }
    }
    if (player.beetleDefense && player.beetleOrbs > 0) {
        SpendBeetle(player, hit);
    }
    if (player.magicCuffs) {
        // Mana is repaid from the damage before defense and reductions, up to the maximum. The
        // number shown is the full amount even when part of it did not fit.
        player.statMana = Min(player.statMana + rawDamage, player.statManaMax2);
        player.ManaEffect(rawDamage);
    }
    if (player.defendedByPaladin) {
        ShareWithPaladin(player, hit);
    }
}

// Needs brainOfConfusionItem to be set, since it is dereferenced for the projectile's source; Hurt
// checks this before the call.
void ConfuseEnemies(const Player& player, int damage) {
    UnifiedRandom& rand = Main::rand();
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        // The chance is (2 × damage + 300) in 500: 80 percent at 50 damage, and certain from 100
        // upward.
        if (!npc.active || npc.friendly || rand.Next(500) >= 2 * damage + 300) {
            continue;
        }
        float reach = rand.Next(damage / 2 + 200, 2 * damage + 301);
        // Each knee shortens what the previous one left. A reach of 1000 becomes 875, then 787.5,
        // and the third knee is not met; it takes an original reach above 1300 to get there.
        for (const auto& [knee, slope] : {std::pair{500.0f, 0.75f}, {700.0f, 0.5f}, {900.0f, 0.25f}}) {
            reach = reach > knee ? knee + (reach - knee) * slope : reach;
        }
        if (npc.Distance(player.Center()) < reach) {
            npc.AddBuff(BuffID::Confused, rand.Next(damage / 3 + 90, damage / 2 + 300));
        }
    }

    const int aside = rand.Next(-40, 40);
    const int above = rand.Next(20, 60);
    Projectile::NewProjectile(player.GetProjectileSource_Accessory(*player.brainOfConfusionItem),
                              player.Center() + Vector2(aside, -above), player.velocity * 0.3f,
                              ProjectileID::BrainOfConfusion, 0, 0, player.whoAmI);
}

// Depends on the final damage, so it must follow Absorb. A hit of exactly 1 gives 20 ticks and
// others 40, doubled by longInvince. A general PvP hit gives 8 whatever the rest says.
void GrantImmunity(Player& player, const IncomingHit& hit) {
    const int ticks = (hit.damage == 1 ? 20 : 40) * (player.longInvince ? 2 : 1);
    if (hit.kind == kGeneralHit) {
        player.immune = true;
        player.immuneTime = hit.pvp ? 8 : ticks;
        player.immuneAlphaDirection = 1;
        player.immuneAlpha = 0;
    } else if (hit.HasOwnCooldown()) {
        // Only this kind's slot is set and `immune` is left alone, so hits of other kinds can
        // still land in the meantime.
        player.hurtCooldowns[hit.kind] = ticks;
    }
    player.lifeRegenTime = 0;
}

// The first override that is set wins, in the order mana, bee, star veil. It decides the star's
// look and source, not its damage.
std::pair<const Item*, int> CloakAndItsStar(const Player& player) {
    if (player.starCloakItem_manaCloakOverrideItem != nullptr) {
        return {player.starCloakItem_manaCloakOverrideItem, ProjectileID::ManaCloakStar};
    }
    if (player.starCloakItem_beeCloakOverrideItem != nullptr) {
        return {player.starCloakItem_beeCloakOverrideItem, ProjectileID::BeeCloakStar};
    }
    if (player.starCloakItem_starVeilOverrideItem != nullptr) {
        return {player.starCloakItem_starVeilOverrideItem, ProjectileID::StarVeilStar};
    }
    return {player.starCloakItem, ProjectileID::StarCloakStar};
}

// Each star starts 500 to 799 above the player and up to 400 to either side, as y grows downward,
// and aims within 100 of the center. All fly at speed 23.
void CallDownStars(const Player& player) {
    const auto [cloak, type] = CloakAndItsStar(player);
    const int damage = Main::masterMode() ? 225 : Main::expertMode() ? 150 : 75;
    for (int star = 0; star < 3; star++) {
        const Vector2 start{player.position.X + Main::rand().Next(-400, 400),
                            player.position.Y - Main::rand().Next(500, 800)};
        const Vector2 target = player.Center() + Vector2(Main::rand().Next(-100, 101), 0);
        Projectile::NewProjectile(player.GetProjectileSource_Accessory(*cloak), start,
                                  (target - start).SafeNormalize(Vector2::UnitY) * 23, type, damage, 5, player.whoAmI,
                                  0, player.position.Y);
    }
}

void ReleaseBees(Player& player) {
    int count = 1;
    for (int chance = 0; chance < (player.strongBees ? 3 : 2); chance++) {
        // A success adds 1, so there are one to three bees, or up to four with strongBees.
        count += Main::rand().Next(3) == 0;
    }
    const int baseDamage = ToInt((player.strongBees ? 18 : 13) * (Main::masterMode()   ? 2
                                                                  : Main::expertMode() ? 1.5f
                                                                                       : 1));
    for (int bee = 0; bee < count; bee++) {
        const Vector2 velocity{Main::rand().Next(-35, 36) * 0.02f, Main::rand().Next(-35, 36) * 0.02f};
        // The type, the damage and then makeStrongBee are read in this order. Written as arguments
        // of one call, the two calls would have no fixed order.
        const int type = player.beeType();
        const int damage = player.beeDamage(baseDamage);
        Projectile::NewProjectile(player.GetProjectileSource_Accessory(*player.honeyCombItem), player.position,
                                  velocity, type, damage, player.makeStrongBee ? 0.5f : 0, Main::myPlayer());
    }
    player.AddBuff(BuffID::Honey, 300);
}

// Stars answer only general and boss hits, and heavy ones count as general. The honeycomb answers
// every kind.
void Retaliate(Player& player, const IncomingHit& hit) {
    if (IsWorn(player.starCloakItem) && (hit.kind == kGeneralHit || hit.kind == kBossHit)) {
        CallDownStars(player);
    }
    if (IsWorn(player.honeyCombItem)) {
        ReleaseBees(player);
    }
}

// noKnockback stops an ordinary push altogether but only weakens a heavy one. Cart riders and hits
// without a direction are never pushed.
void KnockBack(Player& player, const IncomingHit& hit) {
    if (hit.direction == 0 || RidesCart(player) || (player.noKnockback && !hit.heavy)) {
        return;
    }
    const Vector2 push = !hit.heavy           ? Vector2(4.5f, -3.5f)
                         : player.noKnockback ? Vector2(2.5f, -1.5f)
                                              : Vector2(10.5f, -7.5f);
    // Replaces the velocity instead of adding to it. Resetting fallStart makes a fall count from
    // here, so the height dropped before the hit is forgotten.
    player.velocity = {push.X * hit.direction, push.Y};
    player.fallStart = ToInt(player.position.Y / kTileSize);
}

// The first match decides, so a stoned player sounds like stone even in wolf form or special
// armor.
void CryOut(const Player& player) {
    const bool wolf = (player.mount.Active() && player.mount.Type() == MountID::Wolf) ||
                      ((player.wereWolf || player.forceWerewolf) && !player.hideWolf);
    if (player.stoned) {
        SoundEngine::PlaySound(SoundID::Dig, player.position);
    } else if (wolf) {
        SoundEngine::PlaySound(SoundID::NPCHit, player.position, 6);
    } else if (player.frostArmor) {
        SoundEngine::PlaySound(SoundID::Item27, player.position);
    } else if (player.boneArmor) {
        SoundEngine::PlaySound(SoundID::NPCHit, player.position, 2);
    } else if (Main::hungerwildWorld && !Main::remixWorld) {
        SoundEngine::PlaySound(player.Male() ? SoundID::HWDMaleHurt : SoundID::HWDFemaleHurt, player.position);
    } else {
        SoundEngine::PlaySound(player.Male() ? SoundID::PlayerHit : SoundID::FemaleHit, player.position);
    }
}

void Bleed(const Player& player, const IncomingHit& hit) {
    // One drop for each percent of maximum life lost: 50 of 200 gives 25, and 300 if heavy. Max
    // keeps a maximum of zero from dividing.
    const double drops = hit.damage / Max(player.statLifeMax2, 1) * 100 * (hit.heavy ? 12 : 1);
    for (int drop = 0; drop < drops; drop++) {
        SpillWoundDust(player, 2 * hit.direction + Main::rand().NextFloat() * (hit.heavy ? 6 * hit.direction : 0));
    }
}

// Expects statLife to be lowered already, since that decides between bleeding and death.
void React(Player& player, const IncomingHit& hit) {
    const std::optional<int> projectileType = hit.source.SourceProjectileType();
    // The bounds are checked because the type indexes the table. Dismounting comes before
    // KnockBack, so a rider thrown from a cart can be pushed.
    if (projectileType && *projectileType >= 0 && *projectileType < ProjectileID::Count &&
        ProjectileID::Sets::DismountsPlayersOnHit[*projectileType]) {
        player.mount.Dismount(player);
    }
    if (IsOnThisMachine(player)) {
        Retaliate(player, hit);
    }
    player.StopVanityActions();
    KnockBack(player, hit);
    CryOut(player);
    player.eyeHelper.BlinkBecausePlayerGotHurt();

    if (player.statLife > 0) {
        Bleed(player, hit);
        return;
    }
    // Life is never left negative. Other machines stop here, and only one that plays the player
    // carries out the death.
    player.statLife = 0;
    if (IsOnThisMachine(player)) {
        player.KillMe(hit.source, hit.damage, hit.direction, hit.pvp);
    }
}

} // namespace

// Stone outranks ice, and ice outranks bone. Only ice and bone take the dye of the armor.
void SpillWoundDust(const Player& player, float speedX) {
    const int type = player.stoned       ? DustID::Stone
                     : player.frostArmor ? DustID::IceTorch
                     : player.boneArmor  ? DustID::Bone
                                         : DustID::Blood;
    Dust& dust = Dust::NewDustDirect(player.position, player.width, player.height, type, speedX, -2);
    if (type == DustID::IceTorch || type == DustID::Bone) {
        dust.shader = GameShaders::Armor.GetSecondaryShader(player.ArmorSetDye(), &player);
    }
}

// Returns 0 if the hit never landed. Otherwise the order is fixed: immunity and dodges, defense,
// reductions, messages, life, immunity, reactions.
double Player::Hurt(const PlayerDeathReason& damageSource, int Damage, int hitDirection, bool pvp, bool quiet,
                    bool Crit, int cooldownCounter, bool dodgeable) {
    const OwnerStateScope owner(*this);
    if ((shimmering && AllowShimmerDodge(damageSource, cooldownCounter, dodgeable)) || creativeGodMode) {
        return 0;
    }
    const bool heavy = cooldownCounter == kHeavyHit;
    IncomingHit hit{damageSource, hitDirection, heavy ? kGeneralHit : cooldownCounter, heavy, pvp};
    const bool local = IsLocalPlayer(*this);
    // The cooldown is tested first, so a hit that could not land anyway neither rolls nor spends a
    // dodge. Only the player's own machine rolls.
    if ((hit.HasOwnCooldown() ? hurtCooldowns[hit.kind] > 0 : immune) || (dodgeable && local && TryDodging(*this))) {
        return 0;
    }

    Startle(*this);
    // Defense is applied to the damage without the critical. Doubling affects rawDamage alone,
    // which feeds the mana gain and the PvP result.
    hit.damage = Main::CalculateDamagePlayersTake(Damage, statDefense);
    const int rawDamage = Crit ? Damage * 2 : Damage;
    if (local && hasFootball) {
        FumbleFootballs(*this, hitDirection);
    }
    DropLance(*this);
    if (invis) {
        ClearBuff(BuffID::Invisibility);
    }
    Absorb(*this, hit, rawDamage);
    if (local && IsWorn(brainOfConfusionItem)) {
        ConfuseEnemies(*this, ToInt(hit.damage));
    }

    // Sent only by the owner, and before life is lowered. The hurt message carries the original
    // Damage, not the reduced one; `quiet` suppresses all of this.
    if (Main::NetClient() && local && !quiet) {
        if (hitDirection != 0 && !noKnockback && !RidesCart(*this)) {
            NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, whoAmI);
        }
        NetMessage::SendData(MessageID::PlayerLifeMana, -1, -1, {}, whoAmI);
        NetMessage::SendPlayerHurt(whoAmI, damageSource, Damage, hitDirection, Crit, pvp, cooldownCounter);
    }

    CombatText::NewText(Hitbox(), Crit ? CombatText::DamagedFriendlyCrit : CombatText::DamagedFriendly,
                        ToInt(hit.damage), Crit);
    // Rounded just like the number shown above, so the text and the life lost agree. It must come
    // before React, which looks for death.
    statLife -= ToInt(hit.damage);
    GrantImmunity(*this, hit);
    React(*this, hit);
    // For PvP the result is worked out anew from the raw damage and defense, so it leaves out what
    // Absorb took off.
    return pvp ? Main::CalculateDamagePlayersTakeInPVP(rawDamage, statDefense) : hit.damage;
}

// The text shows the full amount even when life is capped: healing 50 at 490 of 500 shows 50 and
// ends at 500.
void Player::Heal(int amount) {
    statLife += amount;
    if (IsLocalPlayer(*this)) {
        HealEffect(amount);
    }
    statLife = Min(statLife, statLifeMax2);
}

void Player::HealEffect(int healAmount, bool broadcast) {
    CombatText::NewText(Hitbox(), CombatText::HealLife, healAmount);
    // Only the owner sends, so showing the text for another player's heal is not echoed back.
    if (broadcast && Main::NetClient() && IsLocalPlayer(*this)) {
        NetMessage::SendData(MessageID::PlayerHeal, -1, -1, {}, whoAmI, healAmount);
    }
}

// Shows and sends the number only. The caller changes statMana itself, as Absorb does.
void Player::ManaEffect(int manaAmount) {
    CombatText::NewText(Hitbox(), CombatText::HealMana, manaAmount);
    if (Main::NetClient() && IsLocalPlayer(*this)) {
        NetMessage::SendData(MessageID::ManaEffect, -1, -1, {}, whoAmI, manaAmount);
    }
}

} // namespace sod
