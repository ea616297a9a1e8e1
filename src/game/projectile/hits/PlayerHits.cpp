// Hits on players: by hostile projectiles, by explosives and by rivals.
#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/BannerEffect.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativePowers.h"
#include "game/entities/Item.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Objects.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/projectile/hits/Debuffs.h"
#include "game/projectile/hits/HitTests.h"
#include "game/projectile/hits/LifeSteal.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/state/Damage.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace ProjectileID;
using ProjectileAI::OwnerOf;

// Resolves projectile hits on players along three paths. HitLocalPlayers tests hostile projectiles
// against the players of this machine, HitRivalPlayers lets a player's projectile strike
// opponents, and BombsHurtPlayers applies a blast to one given player. Each path filters its
// targets, rolls damage, calls Player::Hurt and then settles the consequences. The first and last
// share FinishHarm, which adds debuffs only after real harm, whereas StrikeRival inflicts its
// debuffs before the damage and reports the hit over the network itself.
constexpr int kNobody = -1;
// Which of the player's immunities a hit obeys.
constexpr int kGeneralCooldown = -1;
// Boss attacks run on a separate cooldown, so the immunity left by an ordinary hit does not shield
// the player from them.
constexpr int kBossCooldown = 1;
// Counted per projectile and per victim, so two projectiles can strike the same rival within this
// time.
constexpr int kTicksBetweenRivalHits = 40;

/// A gravestone is blamed on the player whose it is.
PlayerDeathReason Blame(const Projectile& projectile, int killer) {
    return PlayerDeathReason::ByProjectile(
        Sets::IsAGravestone[projectile.type] ? ToInt(GravestoneView{projectile}.owner()) : killer, projectile.whoAmI);
}

// Debuffs need a victim who was hurt and survived. The trap mark is set even when no damage was
// dealt, and the achievement event needs the victim to be dead, so this must run after Hurt.
void FinishHarm(const Projectile& projectile, int playerIndex, double dealt) {
    Player& victim = Main::player[playerIndex];
    if (dealt > 0 && !victim.dead) {
        StatusPlayer(projectile, playerIndex);
    }
    if (projectile.trap) {
        victim.trapDebuffSource = true;
        if (victim.dead) {
            AchievementsHelper::HandleSpecialEvent(victim, AchievementHelperID::Special::HitByTrap);
        }
    }
}

float EnemyDamageMultiplier() {
    if (Main::GameModeInfo.IsJourneyMode) {
        // In Journey mode an unlocked slider replaces the mode's own multiplier; the two are not
        // combined.
        const auto& slider = CreativePowerManager::Instance().GetPower<CreativePowers::DifficultySliderPower>();
        if (slider.GetIsUnlocked()) {
            return slider.StrengthMultiplierToGiveNPCs;
        }
    }
    return Main::GameModeInfo.EnemyDamageMultiplier;
}

int RollHostileDamage(const Projectile& projectile, const Player& victim) {
    // Luck is negated here, the opposite of StrikeRival, where the roll is made for the attacker's
    // benefit.
    int damage = Main::DamageVar(projectile.damage, -OwnerOf(projectile).luck);
    // Banner ids start at 1. Testing that first keeps 0, meaning no banner, from being looked up.
    if (const int banner = projectile.bannerIdToRespondTo; banner >= 1 && victim.HasNPCBannerBuff(banner)) {
        const ItemID::BannerEffect& effect = ItemID::Sets::BannerStrength[Item::BannerToItem(banner)];
        damage = ToInt(damage * (Main::expertMode() ? effect.ExpertDamageReceived : effect.NormalDamageReceived));
    }
    if (victim.resistCold && projectile.coldDamage) {
        damage = ToInt(damage * 0.7f);
    }
    // A reflected projectile skips the enemy multiplier. A roll of 100 against cold resistance
    // becomes 70, a multiplier of 2 makes it 140, and HitLocalPlayer then doubles the result to
    // 280.
    return projectile.reflected ? damage : ToInt(damage * EnemyDamageMultiplier());
}

/// Each further touch of the same spike hurts less.
void BluntIceSpike(Projectile& spike) {
    // On its last penetration the spike loses its damage and its penetration count instead of
    // reaching zero. Before that a damage of 100 falls to 70, 49 and 34 on successive touches.
    if (spike.penetrate == 1) {
        spike.damage = 0;
        spike.penetrate = -1;
    } else {
        spike.damage = ToInt(spike.damage * 0.7f);
    }
}

int CooldownOf(int type) {
    const bool isBossAttack = IsFairyQueenAttack(type) ||
                              IsAnyOf(type, {PhantasmalEye, PhantasmalSphere, PhantasmalDeathray, PhantasmalBolt});
    return isBossAttack ? kBossCooldown : kGeneralCooldown;
}

// General immunity does not rule out a boss attack here, since that hit obeys another cooldown,
// which is passed on to Hurt.
bool Threatens(const Projectile& projectile, int playerIndex) {
    const Player& player = Main::player[playerIndex];
    const bool isExposed =
        player.active && !player.dead && (!player.immune || CooldownOf(projectile.type) != kGeneralCooldown);
    if (projectile.type == ExplosiveBunny) {
        // The mark holds the player's index plus one, so player 3 is marked 4 and a mark of 0
        // matches nobody. The getGoodWorld flag waives both the mark and the exposure test.
        return Main::getGoodWorld || (isExposed && ToInt(ExplosiveView{projectile}.victimMark()) - 1 == playerIndex);
    }
    return isExposed;
}

void HitLocalPlayer(Projectile& projectile, Rectangle box) {
    const int index = Main::myPlayer();
    // The range test must come first, because Threatens indexes the player array.
    if (index >= Main::maxActivePlayers || !Threatens(projectile, index)) {
        return;
    }
    Player& victim = Main::player[index];
    if (!projectile.Colliding(box, victim.getRect())) {
        return;
    }

    // A parry skips damage, debuffs and the blunting of the spike, but not the wear on the
    // projectile further down.
    if (!victim.CanParryAgainst(victim.Hitbox(), projectile.Hitbox(), projectile.velocity)) {
        const int damage = RollHostileDamage(projectile, victim);
        // Comes after the damage roll, so this touch still hurts at the old strength and the next
        // one is weaker.
        if (projectile.type == RuruzedivIceSpike) {
            BluntIceSpike(projectile);
        }
        const double dealt = victim.Hurt(Blame(projectile, kNobody), damage * 2, SideOf(victim, projectile), false,
                                         false, false, CooldownOf(projectile.type), IsDamageDodgable(projectile));
        FinishHarm(projectile, index, dealt);
    }

    // Runs for parried and fully dodged hits too: contact alone uses these projectiles up.
    if (IsAnyOf(projectile.type, {MartianTurretBolt, BrainScramblerBolt, GigaZapperSpear, SiegeLightningBugZap})) {
        projectile.penetrate--;
    } else if (projectile.type == SiegeGoblinBomb) {
        projectile.timeLeft = 0;
    }
}

bool IsRival(const Projectile& projectile, int playerIndex) {
    const Player& owner = OwnerOf(projectile);
    const Player& player = Main::player[playerIndex];
    // Team 0 means no team, so two players who both have team 0 can hurt each other, while members
    // of any other shared team cannot.
    return playerIndex != projectile.owner && player.active && !player.dead && !player.immune && player.hostile &&
           projectile.playerImmune[playerIndex] <= 0 && (owner.team == 0 || owner.team != player.team);
}

void StrikeRival(Projectile& projectile, int playerIndex, float multiplier) {
    const Player& owner = OwnerOf(projectile);
    Player& victim = Main::player[playerIndex];
    if (projectile.aiStyle == ProjectileStyle::Boomerang) {
        TurnBoomerangBack(projectile);
    }
    TriggerOnContact(projectile, victim);

    const PlayerDeathReason reason = Blame(projectile, projectile.owner);
    // The roll runs from 1 to 100, so a meleeCrit of 4 gives 4%. Projectiles that are not melee
    // never crit here.
    const bool crit = projectile.melee && Main::rand().Next(1, 101) <= owner.meleeCrit;
    const int damage = Main::DamageVar(ToInt(multiplier * projectile.damage), owner.luck);
    // Comes before Hurt, so debuffs do not depend on how much damage gets through.
    StatusPvP(projectile, playerIndex);
    TryDoingOnHitEffects(projectile, victim);
    const int dealt = ToInt(victim.Hurt(reason, damage, projectile.direction, true, false, crit, kGeneralCooldown,
                                        IsDamageDodgable(projectile)));

    if (dealt >= 1 && owner.ghostHeal && projectile.friendly && !projectile.hostile) {
        ghostHeal(projectile, dealt, victim.Center(), victim);
    }
    if (dealt >= 1 && projectile.type == VampireKnife) {
        vampireHeal(projectile, dealt, victim.Center(), victim);
    }
    ScatterImbueConfetti(projectile, victim);
    if (Main::netMode != Main::kSinglePlayer) {
        // Sends the rolled damage rather than what Hurt returned.
        NetMessage::SendPlayerHurt(playerIndex, reason, damage, projectile.direction, crit, true, kGeneralCooldown);
    }
    projectile.playerImmune[playerIndex] = kTicksBetweenRivalHits;
}

} // namespace

void HitRivalPlayers(Projectile& projectile, Rectangle box, float multiplier) {
    for (int index = 0; index < Main::maxActivePlayers; index++) {
        const Player& victim = Main::player[index];
        if (!IsRival(projectile, index) || (projectile.ownerHitCheck && !projectile.CanHitWithMeleeWeapon(victim)) ||
            !projectile.Colliding(box, victim.getRect())) {
            continue;
        }
        StrikeRival(projectile, index, multiplier);
        // Penetration below 1 is not counted down, so such a projectile can strike each rival in
        // reach. With 2 left it strikes two and stops, and the return skips ReelInAfterHit for the
        // last one.
        if (projectile.penetrate >= 1 && --projectile.penetrate == 0) {
            return;
        }
        ReelInAfterHit(projectile);
    }
}

void HitLocalPlayers(Projectile& projectile, Rectangle box) {
    // The callback ignores its argument: HitLocalPlayer reads Main::myPlayer() afresh, so it
    // relies on the loop making each player current in turn.
    ForEachOwnPlayer([&](const Player&) { HitLocalPlayer(projectile, box); });
}

void BombsHurtPlayers(Projectile& bomb, Rectangle box, int playerIndex) {
    if (bomb.aiStyle != ProjectileStyle::Explosive || Sets::RocketsSkipDamageForPlayers[bomb.type]) {
        return;
    }
    // An explosive hurts only in its final tick, apart from these three types, which can do so at
    // any time.
    const bool isBlast = bomb.timeLeft <= 1 || IsAnyOf(bomb.type, {Explosives, Landmine, TNTBarrel});
    Player& victim = Main::player[playerIndex];
    if (!isBlast || !victim.active || victim.dead || victim.immune || !victim.Hitbox().Intersects(box) ||
        (bomb.ownerHitCheck && !bomb.CanHitWithMeleeWeapon(victim))) {
        return;
    }

    bomb.direction = SideOf(victim, bomb);
    const int damage = Main::DamageVar(bomb.damage, -victim.luck);
    // Decides both who is blamed and the flag that StrikeRival passes as true and HitLocalPlayer
    // as false. A landmine counts as thrown; the barrel and the explosives are blamed on nobody.
    const bool thrown = !IsAnyOf(bomb.type, {TNTBarrel, Explosives});
    const double dealt = victim.Hurt(Blame(bomb, thrown ? bomb.owner : kNobody), damage, bomb.direction, thrown, false,
                                     false, kGeneralCooldown, IsDamageDodgable(bomb));
    FinishHarm(bomb, playerIndex, dealt);
}

} // namespace sod
