/*
 * Puts a player's effects back to their defaults, so that bonuses from before do not pile up. The
 * accessory slots are counted and the shimmer fade is stepped first, while the old effects still
 * stand. Then the effects are overwritten as a whole, and the values that start from something
 * other than a default are filled in.
 */
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

constexpr float kFullShimmerTransparency = 0.8f;
constexpr float kShimmerFadeStep = 0.015f;

void FadeInShimmer(Player& player) {
    float& transparency = player.shimmerTransparency;
    if (player.shimmering) {
        transparency = Min(transparency + kShimmerFadeStep, kFullShimmerTransparency);
    } else if (transparency > 0) {
        // The exact comparison works because Min returns the cap itself. From 0, 53 steps give
        // about 0.795 and the 54th gives the cap. The splash sounds once, on the first step down,
        // and not after a fade that was cut short.
        if (transparency == kFullShimmerTransparency) {
            SoundEngine::PlaySound(SoundID::Splash, ToInt(player.position.X), ToInt(player.position.Y), 3);
        }
        transparency = Max(transparency - kShimmerFadeStep, 0);
    }
}

void CountDownTimers(Player& player) {
    for (int* timer : {&player.forcedGravity, &player.phantasmTime, &player.brainOfConfusionDodgeAnimationCounter,
                       &player.wireOperationsCooldown}) {
        if (*timer > 0) {
            --*timer;
        }
    }
}

void ResetLuckAndReach(Player& player) {
    player.equipmentBasedLuckBonus = 0;
    player.luckPotion = 0;
    Player::tileRangeX() = 5;
    Player::tileRangeY() = 4;
    if (!Main::GameModeInfo.IsJourneyMode) {
        return;
    }
    const auto& farPlacement = CreativePowerManager::Instance().GetPower<CreativePowers::FarPlacementRangePower>();
    if (farPlacement.IsEnabledForPlayer(player.whoAmI)) {
        // With the power on, the reach grows from 5 by 4 to 18 by 16.
        Player::tileRangeX() = Player::tileRangeX() * 2 + 8;
        Player::tileRangeY() = Player::tileRangeY() * 2 + 8;
    }
}

} // namespace

void Player::ResetEffects() {
    extraAccessorySlots = GetAmountOfExtraAccessorySlotsToShow();
    extraAccessorySlotsUse = ToInt(IsItemSlotUnlockedAndUsable(8)) + ToInt(IsItemSlotUnlockedAndUsable(9));
    FadeInShimmer(*this);

    // Replaces only the PlayerEffects part of the player; the other fields keep their values.
    static_cast<PlayerEffects&>(*this) = PlayerEffects();
    statLifeMax2 = statLifeMax;
    statManaMax2 = statManaMax;
    hungerwildShader = Main::hungerwildWorld && !Main::remixWorld;
    CountDownTimers(*this);

    portableStoolInfo.Reset();
    ResizeHitbox();
    if (releaseUseItem) {
        ActuationRodLock = false;
    }
    // The tile ranges are shared statics, so another player's reset must not touch them.
    if (whoAmI == Main::myPlayer() && !isDisplayDollOrInanimate) {
        ResetLuckAndReach(*this);
    }
    mount.CheckMountBuff(*this);
}

} // namespace sod
