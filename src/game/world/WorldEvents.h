// What the clock, the weather and the invasions all need in order to start something.
#pragma once

#include "content/ids/Limits.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"

namespace sod {

class LocalizedText;

namespace Main {

inline constexpr Color kClockAnnouncement{50, 255, 130, 255};
inline constexpr Color kInvasionAnnouncement{175, 75, 255, 255};

/// A chat line for everybody; a mere client announces nothing.
void Announce(const NetworkText& text, Color color);
void Announce(const LocalizedText& text, Color color = kClockAnnouncement);
/// Has a host send the time and the weather to its clients.
void BroadcastWorldData();
/// Whether they have yet to hear of it. Some machines change it in every tick.
inline bool isWorldNews = false;

/// The slot of the first active player that passes the test, or -1.
template <class Test>
int FindActivePlayer(Test test) {
    for (int slot = 0; slot < maxPlayers; slot++) {
        if (player[slot].active && test(player[slot])) {
            return slot;
        }
    }
    return -1;
}

template <class Test>
int CountActiveNPCs(Test test) {
    int count = 0;
    for (int slot = 0; slot < maxNPCs; slot++) {
        count += npc[slot].active && test(npc[slot]);
    }
    return count;
}

bool IsAboveSurface(const Player& someone);

} // namespace Main
} // namespace sod
