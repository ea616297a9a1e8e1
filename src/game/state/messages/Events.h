// What is said of events in the world, and of what sets them off.
#pragma once

#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

enum class WorldDeed { CurseOldMan = 1, PlaySwing, TurnSundial, MimicSmoke, DefeatTorchGod, TurnMoondial };

struct DeedDone {
    static constexpr int kId = MessageID::MiscDataSync;
    /// A player, or the mimic that vanishes in smoke.
    int doer;
    WorldDeed deed;
};

/// Whoever calls a boss or starts an event.
struct EventCall {
    static constexpr int kId = MessageID::SpawnBossUseLicenseStartEvent;
    int player;
    /// A creature's type, or one of the negative codes of what starts events.
    int typeOrCode;
};

/// On a host it happens at once; a guest asks for it.
void CallEvent(const EventCall& call);

struct InvasionProgress {
    static constexpr int kId = MessageID::InvasionProgressReport;
    int progress;
    int maximum;
    int icon;
    int wave = 0;
};

} // namespace sod::NetMessage
