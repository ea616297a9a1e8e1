/*
 * Turns the effects on a player into life and mana, gained or lost. Both work through a running
 * count, in which 120 stands for one point, so that small rates add up over many updates. For
 * life, afflictions come first, then comforts and the natural rate, and the sum goes into the
 * count that GainLife and LoseLife pay out. Mana waits for a delay to run out and then fills at a
 * rate that grows with the share already held.
 */
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/items/CombatText.h"
#include "game/player/LocalOwner.h"
#include "game/player/buffs/Buffs.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DeathCauses.h"
#include "game/player/movement/MovementDust.h"
#include "game/player/simulation/Tick.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/WorldModes.h"

namespace sod::Motion {
namespace {

/// The counts of regeneration that make one point of life or mana.
constexpr int kCountPerPoint = 120;

bool IsStill(const Player& player) {
    return player.IsStandingStillForSpecialEffects() && player.itemAnimation == 0;
}

bool ShinyStoneWorks(const Player& player) {
    return player.shinyStone && IsStill(player);
}

bool TongueBurns(const Player& player) {
    return player.tongued && Main::expertMode();
}

void ApplyAfflictions(Player& player) {
    // The drains are in counts per update, so the 4 of poison costs one point in 30 updates.
    // Electricity drains five times as much while left or right is held.
    const std::pair<bool, int> drains[] = {
        {player.poisoned, 4},      {player.venom, 30},
        {player.onFire, 8},        {player.onFire3, 8},
        {player.onFrostBurn, 16},  {player.onFrostBurn2, 16},
        {player.onFire2, 24},      {player.burned, 60},
        {player.suffocating, 40},  {player.electrified, player.controlLeft || player.controlRight ? 40 : 8},
        {TongueBurns(player), 100}};
    for (const auto& [afflicted, drain] : drains) {
        if (afflicted) {
            // Any affliction wipes out positive regeneration, and further ones add up: from 6,
            // poison gives -4 and fire then -12.
            player.lifeRegen = Min(player.lifeRegen, 0) - drain;
            // The natural rate has to build up again from nothing.
            player.lifeRegenTime = 0;
        }
    }
    if (player.burned) {
        player.moveSpeed *= 0.5f;
    }

    // These reliefs soften a drain but cannot turn it into a gain. Honey comes first, so the stone
    // halves only what is left.
    if (player.lifeRegen < 0 && player.honey) {
        player.lifeRegen = Min(player.lifeRegen + 4, 0);
    }
    if (player.lifeRegen < 0 && player.nebulaLevelLife > 0) {
        player.lifeRegen = 0;
    }
    if (player.lifeRegen < 0 && ShinyStoneWorks(player)) {
        player.lifeRegen /= 2;
    }
}

void Invigorate(Player& player, int amount) {
    player.lifeRegenTime += amount;
    player.lifeRegen += amount;
}

bool NearCampfire(const Player& player) {
    // The scene metrics describe the surroundings of the local player, so they say nothing about
    // the others.
    return IsLocalPlayer(player) && Main::sceneMetrics().HasCampfire;
}

void ApplyComforts(Player& player) {
    player.lifeRegenTime +=
        1 + (player.usedAegisCrystal ? 0.2f : 0) + (player.crimsonRegen ? 1 : 0) + (player.soulDrain > 0 ? 2 : 0);
    if (ShinyStoneWorks(player)) {
        if (player.lifeRegenTime > 90) {
            // Once past 90, the time jumps to 1800, which already meets six of the eight
            // thresholds in NaturalRate.
            player.lifeRegenTime = Max(player.lifeRegenTime, 1800);
        }
        Invigorate(player, 4);
    }
    if (player.honey) {
        Invigorate(player, 2);
    }
    if (player.starving) {
        // Drops any saved-up gain, so that hunger bites without first using it up.
        player.lifeRegenCount = Min(player.lifeRegenCount, 0);
        player.lifeRegenTime = 0;
        // Replaces all the regeneration so far, afflictions included; the comforts below can still
        // offset it. A maximum of 500 gives -20 and one of 100 gives -4.
        player.lifeRegen = -Max(4, player.statLifeMax2 * kCountPerPoint / 3000);
    }

    if (player.soulDrain > 0) {
        Invigorate(player, (player.soulDrain + 5) / 2);
    }
    if (player.heartyMeal) {
        player.lifeRegen += 6;
    }
    if (NearCampfire(player)) {
        player.lifeRegen += 1;
    }
    if (IsLocalPlayer(player) && Main::sceneMetrics().HasHeartLantern) {
        player.lifeRegen += 2;
    }
}

/// Grows with the time since the player was last hurt.
float NaturalRate(Player& player) {
    float& time = player.lifeRegenTime;
    if (player.bleed) {
        time = 0;
    }
    float rate = 0;
    for (const int threshold : {300, 600, 900, 1200, 1500, 1800, 2400, 3000}) {
        // One point for each threshold reached: a time of 1000 gives 3.
        rate += time >= threshold ? 1 : 0;
    }
    if (ShinyStoneWorks(player)) {
        // The stone lets the time run past the usual cap, for one more point per 300 up to 30,
        // reached at 12000.
        rate += Clamp((time - 3000) / 300, 0, 30);
    } else if (time >= 3600) {
        time = 3600;
        rate++;
    }

    if (player.isLockedToATile()) {
        time += 3;
        rate *= 1.3f;
    }
    if (player.sitting.isSitting && player.sitting.details.IsAToilet) {
        TryToPoop(player);
    }
    return rate;
}

int ScaledNaturalRate(Player& player) {
    const float hardship = player.shinyStone ? 0.75f : 0.5f;
    const std::pair<bool, float> factors[] = {
        {true, player.velocity.X != 0 && !IsHooked(player) ? 0.5f : 1.25f},
        {player.crimsonRegen, 1.5f},
        {player.shinyStone, 1.1f},
        {NearCampfire(player), 1.1f},
        {Main::expertMode() && !player.wellFed, hardship},
        {player.rabid, hardship},
        {true, player.statLifeMax2 / 400.0f * 0.85f + 0.15f},
    };
    float rate = NaturalRate(player);
    for (const auto& [applies, factor] : factors) {
        rate *= applies ? factor : 1;
    }
    // At a time of 1000, resting with 400 life and no other factor, 3 * 1.25 = 3.75 becomes 4.
    return ToInt(Round(rate));
}

void DrawInShinySparkle(Player& player) {
    // Not only for show: this is one extra count of life per update.
    player.lifeRegenCount++;
    // Sparkles grow more frequent with the time; at 3000 about one update in ten passes the first
    // test alone.
    if (Main::rand().Next(30000) >= player.lifeRegenTime && !OneIn(30)) {
        return;
    }
    Dust& dust = Emit(BodySpot(player), DustID::PixieDust, 200, 0.5f);
    const Vector2 inward = Main::rand().NextVector2Unit();
    dust.noGravity = true;
    dust.fadeIn = 1.3f;
    // Starts 34 away from the centre and flies towards it.
    dust.position = player.Center() - inward * 34;
    dust.velocity = inward * (2 + 2 * Main::rand().NextFloat());
}

void DrawInBlood(const Player& player) {
    for (int i = 0; i < 10; i++) {
        Dust& dust = Emit(BodySpot(player), DustID::Blood, 175, 1.75f);
        const Vector2 offset{Jitter(-40, 41, 1), Jitter(-40, 41, 1)};
        dust.noGravity = true;
        dust.position += offset;
        dust.velocity = -offset * 0.075f;
    }
}

void GainLife(Player& player) {
    // The count is spent even at full life, so no healing is stored up for later.
    for (; player.lifeRegenCount >= kCountPerPoint; player.lifeRegenCount -= kCountPerPoint) {
        if (player.statLife < player.statLifeMax2) {
            player.statLife++;
            if (player.crimsonRegen) {
                DrawInBlood(player);
            }
        }
    }
    player.statLife = Min(player.statLife, player.statLifeMax2);
}

/// Pays `points` off the count with `loss` life.
void Bleed(Player& player, int points, int loss, int cause) {
    // Moves the negative count back towards 0, which is what ends the loops in LoseLife.
    player.lifeRegenCount += points * kCountPerPoint;
    player.statLife -= loss;
    CombatText::NewText(player.Hitbox(), CombatText::LifeRegen, loss, false, true);
    // Only the owner of the player declares the death.
    if (player.statLife <= 0 && IsLocalPlayer(player)) {
        player.KillMe(PlayerDeathReason::ByOther(cause), 10, 0);
    }
}

void LoseLife(Player& player) {
    // Whole points due; a count of -250 owes 2, and a positive count owes nothing.
    const auto owed = [&player] { return -player.lifeRegenCount / kCountPerPoint; };
    if (player.burned || player.suffocating || TongueBurns(player)) {
        const int otherCause = player.tongued ? DeathCause::Tongue : DeathCause::Burning;
        // Waits until five points are due, so this damage comes in lumps.
        while (owed() >= 5) {
            Bleed(player, 5, 5, player.suffocating ? DeathCause::Suffocation : otherCause);
        }
    } else if (player.starving) {
        // A fiftieth of the maximum, at least 2. With 500 life and no comforts, 20 counts per
        // update make a step of 10 every 60 updates.
        const int step = Max(player.statLifeMax2 / 50, 2);
        while (owed() >= step) {
            // Desert and snow double the loss for the same count.
            Bleed(player, step, player.ZoneDesert() || player.ZoneSnow() ? step * 2 : step, DeathCause::Starvation);
        }
    } else {
        const int otherCause = player.electrified ? DeathCause::Electricity : DeathCause::Burning;
        while (owed() > 0) {
            // Pays everything due at once, in texts of at most 4: 6 shows as 4 and 2.
            const int chunk = Min(owed(), 4);
            Bleed(player, chunk, chunk, player.poisoned || player.venom ? DeathCause::Poison : otherCause);
        }
    }
}

void DrawNebulaMana(Player& player) {
    player.nebulaManaCounter = player.nebulaLevelMana > 0 ? player.nebulaManaCounter + player.nebulaLevelMana : 0;
    // Six counts make one mana, so level 3 gives one every second update.
    if (player.nebulaManaCounter >= 6) {
        player.nebulaManaCounter -= 6;
        player.statMana = Min(player.statMana + 1, player.statManaMax2);
    }
}

int ManaRate(Player& player) {
    const bool resting = IsStill(player) || IsHooked(player) || player.manaRegenBuff;
    float& delay = player.manaRegenDelay;
    if (delay > 0) {
        delay -= 1 + player.manaRegenDelayBonus + (resting ? 1 : 0) + (player.usedArcaneCrystal ? 0.05f : 0);
    }
    if (player.manaRegenBuff) {
        // The buff shortens a long wait to 20 at most.
        delay = Min(delay, 20);
    }
    if (delay > 0) {
        return 0;
    }

    delay = 0;
    const int capacity = player.statManaMax2;
    const int base = player.manaRegenBonus + capacity / 3 + 1 + (resting ? capacity / 3 : 0) +
                     (player.usedArcaneCrystal ? capacity / 50 : 0);
    // A fuller bar fills faster. Resting with a capacity of 200 and no bonuses, the base is 66 + 1
    // + 66 = 133, which gives 30 when empty and 152 when full.
    const float fullness = player.manaRegenBuff ? 1 : ManaShare(player) * 0.8f + 0.2f;
    return ToInt(fullness * base * 1.15f);
}

void AnnounceFullMana(const Player& player) {
    SoundEngine::PlaySound(SoundID::MaxMana);
    for (int i = 0; i < 5; i++) {
        Sparkle(player).velocity *= 0.5f;
    }
}

} // namespace

float ManaShare(const Player& player) {
    // A player without any capacity counts as full, which also avoids dividing by zero.
    return player.statManaMax2 > 0 ? ToFloat(player.statMana) / player.statManaMax2 : 1;
}

} // namespace sod::Motion

namespace sod {

void Player::UpdateLifeRegen() {
    Motion::ApplyAfflictions(*this);
    Motion::ApplyComforts(*this);
    lifeRegen += Motion::ScaledNaturalRate(*this);
    // Palladium goes straight into the count, so it does not affect the test of lifeRegen below.
    lifeRegenCount += lifeRegen + (palladiumRegen ? 4 : 0);
    if (lifeRegen > 0 && statLife < statLifeMax2 && Motion::ShinyStoneWorks(*this)) {
        Motion::DrawInShinySparkle(*this);
    }
    Motion::GainLife(*this);
    Motion::LoseLife(*this);
}

void Player::UpdateManaRegen() {
    Motion::DrawNebulaMana(*this);
    manaRegen = Motion::ManaRate(*this);
    for (manaRegenCount += manaRegen; manaRegenCount >= Motion::kCountPerPoint;
         manaRegenCount -= Motion::kCountPerPoint) {
        // Adds the point inside the condition, so the sound plays only when this very point fills
        // the bar.
        if (statMana < statManaMax2 && ++statMana == statManaMax2 && IsLocalPlayer(*this)) {
            Motion::AnnounceFullMana(*this);
        }
        statMana = Min(statMana, statManaMax2);
    }
}

void Player::AdjustRemainingPotionSickness() {
    const int slot = FindBuffIndex(BuffID::PotionSickness);
    if (slot >= 0 && IsLocalPlayer(*this)) {
        int& ticks = buffTime[slot];
        // Rescales the time that is left, so each call multiplies or divides it once more.
        ticks = ToInt(pStone ? ticks * PhilosopherStoneDurationMultiplier : ticks / PhilosopherStoneDurationMultiplier);
    }
}

} // namespace sod
