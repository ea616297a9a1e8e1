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

} // namespace

void TryStartingCreditsRoll() {
    _creditsRollRemainingTime = SceneRequests::CreditsRollLength().value_or(MAX_TIME_FOR_CREDITS_ROLL_IN_FRAMES);
    SendRemainingTime(-1);
}

void SendCreditsRollRemainingTimeToPlayer(int playerIndex) {
    if (_creditsRollRemainingTime != 0) {
        SendRemainingTime(playerIndex);
    }
}

void SetRemainingTimeDirect(int time) {
    _creditsRollRemainingTime = Clamp(time, 0, MAX_TIME_FOR_CREDITS_ROLL_IN_FRAMES);
}

void UpdateTime() {
    SetRemainingTimeDirect(_creditsRollRemainingTime - 1);
}

void Reset() {
    _creditsRollRemainingTime = 0;
}

} // namespace sod::CreditsRollEvent
