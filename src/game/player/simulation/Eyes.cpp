/*
 * Chooses which of three eye frames a player shows. Each update first picks a state from the
 * player's condition, then derives the frame from the time spent in that state, and finally
 * advances the timer. Entering a different state restarts the timer, so its cycle begins at the
 * start.
 */
#include "game/entities/Player.h"
#include "game/state/Weather.h"

namespace sod {
namespace {

using EyeState = PlayerEyeHelper::EyeState;

constexpr int kOpen = 0;
constexpr int kHalfClosed = 1;
constexpr int kClosed = 2;

// A quarter of the maximum still counts: 100 out of 400 is badly hurt, 101 is not.
bool IsBadlyHurt(const Player& player) {
    return player.statLife <= player.statLifeMax2 * 0.25f;
}

// The first match wins, so low life hides tipsiness, and either of them hides poison and storms.
EyeState WakingState(const Player& player) {
    if (IsBadlyHurt(player)) {
        return EyeState::IsModeratelyDamaged;
    }
    if (player.tipsy) {
        return EyeState::IsTipsy;
    }
    if (player.poisoned || player.venom) {
        return EyeState::IsPoisoned;
    }
    const bool storm = player.ZoneSandstorm() || (player.ZoneSnow() && Main::raining);
    return storm && !player.behindBackWall ? EyeState::InStorm : EyeState::NormalBlinking;
}

void SetStateByPlayerInfo(PlayerEyeHelper& eyes, const Player& player) {
    if (player.blackout || player.blind) {
        eyes.SwitchToState(EyeState::IsBlind);
    } else if (eyes._state == EyeState::JustTookDamage && eyes._timeInState < PlayerEyeHelper::TimeToActDamaged) {
        return;
    } else if (player.sleeping.isSleeping) {
        eyes.SwitchToState(EyeState::InBed, player.itemAnimation > 0);
    } else {
        eyes.SwitchToState(WakingState(player));
    }
}

void UpdateEyeFrameToShow(PlayerEyeHelper& eyes, const Player& player) {
    int& time = eyes._timeInState;
    int& frame = eyes.EyeFrameToShow;
    switch (eyes._state) {
    case EyeState::NormalBlinking: {
        // Ticks 0 to 233 of each 240 are open. The last six make the blink: two half closed, two
        // closed, two half closed.
        const int intoBlink = time % 240 - 234;
        frame = intoBlink < 0 ? kOpen : Array{kHalfClosed, kClosed, kHalfClosed}[intoBlink / 2];
        break;
    }
    case EyeState::InStorm:
        frame = time % 120 < 114 ? kHalfClosed : kClosed;
        break;
    case EyeState::InBed:
        // This is a reference, so the state's own timer is overwritten with the time asleep. The
        // eyes are half closed from tick 60 and closed from 120; a badly hurt player starts half
        // closed.
        time = player.sleeping.timeSleeping;
        frame = Clamp(time / 60, IsBadlyHurt(player) ? kHalfClosed : kOpen, kClosed);
        break;
    case EyeState::JustTookDamage:
    case EyeState::IsBlind:
        frame = kClosed;
        break;
    case EyeState::IsModeratelyDamaged:
    case EyeState::IsTipsy:
    case EyeState::IsPoisoned:
        frame = time % 120 < 100 ? kHalfClosed : kClosed;
        break;
    }
}

} // namespace

void PlayerEyeHelper::Update(Player& player) {
    SetStateByPlayerInfo(*this, player);
    UpdateEyeFrameToShow(*this, player);
    _timeInState++;
}

void PlayerEyeHelper::SwitchToState(EyeState newState, bool resetStateTimerEvenIfAlreadyInState) {
    // The exchange stores the new state and returns the old one, so the comparison tells whether
    // the state changed.
    if (std::exchange(_state, newState) != newState || resetStateTimerEvenIfAlreadyInState) {
        _timeInState = 0;
    }
}

void PlayerEyeHelper::BlinkBecausePlayerGotHurt() {
    // Forces the timer back to 0, so a second hit prolongs the look.
    SwitchToState(EyeState::JustTookDamage, true);
}

} // namespace sod
