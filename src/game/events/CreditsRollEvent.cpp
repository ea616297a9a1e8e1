/*
 * Counts down what is left of the credits roll in _creditsRollRemainingTime, where 0 means that
 * none is running. Starting sets the full length, which a host also sends out; each UpdateTime
 * then takes one off, and a host can send the current value to a single player.
 */
#include "game/events/CreditsRollEvent.h"

#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/sky/SceneRequests.h"
#include "game/state/NetMessage.h"

namespace sod::CreditsRollEvent {
namespace {

constexpr int MAX_TIME_FOR_CREDITS_ROLL_IN_FRAMES = 28800;
constexpr int kMiscEventKind = 0;

void SendRemainingTime(int toWho) {
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::SetMiscEventValues, toWho, -1, {}, kMiscEventKind, _creditsRollRemainingTime);
    }
}

/// A dedicated server does not know how long they are.
int LongestTime() {
    // Without a known length, the cap of 28800 frames stands in.
    return SceneRequests::CreditsRollLength().value_or(MAX_TIME_FOR_CREDITS_ROLL_IN_FRAMES);
}

} // namespace

void TryStartingCreditsRoll() {
    _creditsRollRemainingTime = LongestTime();
    SendRemainingTime(-1);
}

void SendCreditsRollRemainingTimeToPlayer(int playerIndex) {
    if (_creditsRollRemainingTime != 0) {
        SendRemainingTime(playerIndex);
    }
}

void SetRemainingTimeDirect(int time) {
    // If it outlasted them, they would begin again.
    _creditsRollRemainingTime = Clamp(time, 0, LongestTime());
}

void UpdateTime() {
    // Stops at 0, so calls after the end change nothing.
    _creditsRollRemainingTime = Max(_creditsRollRemainingTime - 1, 0);
}

void Reset() {
    _creditsRollRemainingTime = 0;
}

} // namespace sod::CreditsRollEvent
