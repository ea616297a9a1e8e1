// A player's blows: whom they may land on, what they inflict, and the meter that sums them.

#include "game/player/combat/Hits.h"
#include "content/ids/BuffID.h"
#include "game/entities/Item.h"
#include "game/player/combat/Imbue.h"

#include "base/core/DateTime.h"
#include "content/ids/ItemSets.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/combat/NPCKillAttempt.h"
#include "game/player/LocalOwner.h"
#include "game/player/OwnedProjectiles.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Creatures.h"

namespace sod {
namespace {

// Resolves what a player's blow does to an NPC or another player. ApplyDamageToNPC scales the
// damage, strikes, reports the blow to other machines and feeds the damage meter, while
// StatusToNPC and StatusToPlayerPvP both run InflictOnHitDebuffs and differ only in whom the buffs
// land on. The meter is a window kept in the dps fields: addDPS opens and extends it, checkDPSTime
// closes it, and getDPS reads it and may shorten it. The projectile caches are running totals, so
// ResetProjectileCaches has to come before each fresh round of UpdateProjectileCaches.
constexpr int kYoyoStyle = 99;

// Both ends are included, since Next leaves out its upper bound. Seconds(5, 9) gives 300, 360,
// 420, 480 or 540 ticks, in whole seconds only.
int Seconds(int shortest, int longest) {
    return 60 * Main::rand().Next(shortest, longest + 1);
}

/// `inflict` takes a buff and its time.
template <class Inflict>
void InflictImbue(const Player& player, bool pvp, Inflict inflict) {
    if (const auto debuff = RollImbueDebuff(static_cast<Imbue>(player.meleeEnchant), pvp)) {
        inflict(debuff->buff, debuff->ticks);
    }
}

// Every source rolls on its own, so one blow can inflict several buffs. `inflict` is called once
// for each success and decides who receives the buff.
template <class Inflict>
void InflictOnHitDebuffs(const Player& player, int weapon, bool pvp, Inflict inflict) {
    struct WeaponDebuff {
        int weapon;
        int oneIn;
        int buff;
        int ticks;
    };
    // A weapon matches by its item type and then has one chance in `oneIn`; a row with 1 lands on
    // every blow.
    static constexpr WeaponDebuff kWeapons[] = {
        {ItemID::FieryGreatsword, 2, BuffID::OnFire, 180},
        {ItemID::MoltenPickaxe, 10, BuffID::OnFire, 180},
        {ItemID::BladeofGrass, 4, BuffID::Poisoned, 420},
        {ItemID::MoltenHamaxe, 5, BuffID::OnFire, 180},
        {ItemID::SiegeSquireDemonSword, 4, BuffID::OnFire3, 300},
        {ItemID::Flymeal, 1, BuffID::Stinky, 300},
        {ItemID::WaffleIron, 3, BuffID::OnFire3, 300},
    };

    InflictImbue(player, pvp, inflict);
    if (player.frostBurn) {
        inflict(BuffID::Frostburn2, pvp ? Seconds(1, 7) : Seconds(5, 14));
    }
    // The second roll happens only when the first fails. Against players that makes 360 ticks 1 in
    // 7, 120 ticks 2 in 7 and 60 ticks 4 in 7; against NPCs it is 1/4, 3/8 and 3/8 for 360, 240
    // and 120.
    if (player.magmaStone && pvp) {
        inflict(BuffID::OnFire3, OneIn(7) ? 360 : OneIn(3) ? 120 : 60);
    } else if (player.magmaStone) {
        inflict(BuffID::OnFire3, OneIn(4) ? 360 : OneIn(2) ? 240 : 120);
    }

    for (const WeaponDebuff& row : kWeapons) {
        if (row.weapon == weapon && OneIn(row.oneIn)) {
            inflict(row.buff, row.ticks);
        }
    }
    // The roll is negated: confusion fails once in 9 blows against players and once in 10 against
    // NPCs.
    if (weapon == ItemID::BeeKeeper && !OneIn(pvp ? 9 : 10)) {
        inflict(BuffID::Confused, 120);
    } else if (weapon == ItemID::Bladetongue && !pvp) {
        inflict(BuffID::Ichor, Seconds(5, 9));
    }
}

} // namespace

// Both sides must be hostile. Team 0 means no team, so two teamless players oppose each other
// although their team numbers match.
bool Player::InOpposingTeam(const Player& other) const {
    return hostile && other.hostile && (other.team == 0 || other.team != team);
}

bool TeamChangeAllowed(const Player&) {
    return true;
}

// A null `projectile` stands for a direct blow. Only critters are ever spared: from everything
// when dontHurtCritters is set, and from minions, sentries and their shots in any case.
bool Player::CanNPCBeHitByPlayerOrPlayerProjectile(const NPC& npc, const Projectile* projectile) const {
    if (!NPCID::Sets::CountsAsCritter[npc.type]) {
        return true;
    }
    const bool summoned = projectile != nullptr && (projectile->minion || projectile->sentry ||
                                                    ProjectileID::Sets::MinionShot[projectile->type] ||
                                                    ProjectileID::Sets::SentryShot[projectile->type]);
    return !dontHurtCritters && !summoned;
}

bool Player::HasNPCBannerBuff(int bannerType) const {
    return Main::sceneMetrics().NPCBannerBuff[bannerType];
}

// The banner factor is applied before armor penetration is added, so the flat bonus is not
// multiplied.
void Player::ApplyDamageToNPC(NPC& npc, int damage, float knockback, int hitDirection, bool crit) {
    const int banner = Item::NPCtoBanner(npc.BannerID());
    if (banner > 0 && HasNPCBannerBuff(banner)) {
        const ItemID::BannerEffect& strength = ItemID::Sets::BannerStrength[Item::BannerToItem(banner)];
        damage = ToInt(damage * (Main::expertMode() ? strength.ExpertDamageDealt : strength.NormalDamageDealt));
    }
    OnHit(npc.Center().X, npc.Center().Y, npc);
    damage += npc.checkArmorPenetration(armorPenetration);

    // Must be built before the strike, because it is asked afterwards whether this blow was the
    // one that killed.
    const NPCKillAttempt attempt(npc);
    const double dealt = npc.StrikeNPC(damage, knockback, hitDirection, crit);
    if (accDreamCatcher) {
        addDPS(ToInt(dealt));
    }
    if (Main::netMode != Main::kSinglePlayer) {
        // Sends the damage as it was handed to StrikeNPC, not the `dealt` result that the meter
        // counts.
        Send(NetMessage::Strike{.creature = npc.whoAmI,
                                .damage = damage,
                                .knockBack = knockback,
                                .direction = hitDirection,
                                .critical = crit});
    }
    if (banner >= 0) {
        lastCreatureHit = banner;
    }
    if (attempt.DidNPCDie()) {
        OnKillNPC(attempt, nullptr);
    }
}

// The cast yields null both for a null source and for an entity that is not an item, so only a
// kill credited to the item itself can feed the player. ApplyDamageToNPC passes null and thus
// never triggers the meal.
void Player::OnKillNPC(const NPCKillAttempt&, const Entity* externalKillingBlowSource) {
    const auto* weapon = dynamic_cast<const Item*>(externalKillingBlowSource);
    if (IsLocalPlayer(*this) && weapon != nullptr && weapon->type == ItemID::HamBat) {
        AddBuff(BuffID::HeartyMeal, 420);
    }
}

void Player::StatusToNPC(int itemType, int npcIndex) {
    InflictOnHitDebuffs(*this, itemType, false, [=](int buff, int ticks) { Main::npc[npcIndex].AddBuff(buff, ticks); });
}

void Player::StatusToPlayerPvP(int itemType, int playerIndex) {
    InflictOnHitDebuffs(*this, itemType, true,
                        [=](int buff, int ticks) { Main::player[playerIndex].AddBuff(buff, ticks, false); });
}

// Called on a yoyo hit to throw a second yoyo or a counterweight toward the point struck.
void Player::Counterweight(Vector2 hitPos, int damage, float knockback) {
    if (!yoyoGlove && counterWeight <= 0) {
        return;
    }
    const Projectile* yoyo = nullptr;
    int yoyos = 0;
    int weights = 0;
    ForEachOwnedProjectile(*this, [&](const Projectile& projectile) {
        if (projectile.counterweight) {
            weights++;
        } else if (projectile.aiStyle == kYoyoStyle) {
            yoyos++;
            yoyo = &projectile;
        }
    });

    // The speed is 16 toward the hit, or zero if the hit lies exactly on the player's center.
    const Vector2 speed = (hitPos - Center()).SafeNormalize(Vector2::Zero) * 16;
    if (yoyoGlove && yoyos == 1) {
        // With the glove and exactly one yoyo out, a twin is thrown with the first one's own
        // damage and knockback; the arguments of this call are ignored.
        Projectile::NewProjectile(Projectile::InheritSource(yoyo), Center(), speed, yoyo->type, yoyo->damage,
                                  yoyo->knockBack, whoAmI, 1);
    } else if (weights < yoyos && counterWeight > 0) {
        // Fewer weights than yoyos implies at least one yoyo, so `yoyo` is not null here. A hit of
        // 50 damage and 4 knockback gives a weight of 40 and 5.
        Projectile::NewProjectile(Projectile::InheritSource(yoyo), Center(), speed, counterWeight, ToInt(damage * 0.8),
                                  (knockback + 6) / 2, whoAmI, weights > 0 ? 1 : 0);
    }
}

// Adds the projectiles of player `i` to this player's counts, so a second call without a reset
// counts them twice.
void Player::UpdateProjectileCaches(int i) {
    ForEachOwnedProjectile(Main::player[i], [this](const Projectile& projectile) {
        ownedProjectileCounts[projectile.type]++;
        if (projectile.type == ProjectileID::StormTigerGem) {
            highestStormTigerGemOriginalDamage = Max(highestStormTigerGemOriginalDamage, projectile.originalDamage);
        } else if (projectile.type == ProjectileID::ZavuzezCounter) {
            highestZavuzezCounterOriginalDamage = Max(highestZavuzezCounterOriginalDamage, projectile.originalDamage);
        }
    });
}

void ResetProjectileCaches(Player& player) {
    // The maxima need clearing too, since Max can only raise them.
    player.highestStormTigerGemOriginalDamage = 0;
    player.highestZavuzezCounterOriginalDamage = 0;
    player.ownedProjectileCounts.Fill(0);
}

void Player::RemoveAllFishingBobbers() {
    ForEachOwnedProjectile(*this, [](Projectile& projectile) {
        if (projectile.bobber) {
            projectile.Kill();
        }
    });
}

void Player::addDPS(int dmg) {
    dpsEnd = dpsLastHit = DateTime::Now();
    // The exchange returns the old flag, so the start and the sum are set only by the first hit of
    // a window.
    if (!std::exchange(dpsStarted, true)) {
        dpsStart = dpsEnd;
        dpsDamage = 0;
    }
    dpsDamage += dmg;
}

void Player::checkDPSTime() {
    // Three seconds without a hit close the window. The sum stays readable until the next hit
    // clears it.
    if (dpsStarted && (DateTime::Now() - dpsLastHit).TotalSeconds() >= 3) {
        dpsStarted = false;
    }
}

// The window runs from its first hit to its last, not to the present. With 600 damage over 4
// seconds the sum becomes 150 and the start moves to one second ago, so the result is 150. Reading
// therefore changes the state.
int Player::getDPS() {
    const auto windowSeconds = [this] { return ToInt((dpsEnd - dpsStart).TotalMilliseconds()) / 1000.0f; };
    // A long window is folded into its last second, so that the figure follows the fight.
    if (const float seconds = windowSeconds(); seconds >= 3) {
        dpsStart = DateTime::Now() - TimeSpan::FromSeconds(1);
        dpsDamage = ToInt(dpsDamage / seconds);
    }
    // The length is measured again because the start may have moved. Windows under a second count
    // as a full one, so a single hit of 80 reads as 80.
    return ToInt(dpsDamage / Max(windowSeconds(), 1.0f));
}

} // namespace sod
