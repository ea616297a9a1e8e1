// The sheet of a town resident: a standing frame, a jump, a walk, some poses and then the attack frames.
#pragma once

#include "content/ids/NPCSets.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Resident.h"
#include "game/npc/frames/Animator.h"

namespace sod::Frames {

/// Where the poses are on one type's sheet.
struct TownSheet : Animator {
    static constexpr int kStanding = 0;

    int attack() const { return lastFrame() + 1 - NPCID::Sets::AttackFrameCount[npc.type]; }
    int eyesShut() const { return attack() - 1; }
    int speaking() const { return attack() - 2; }
    int seated() const { return attack() - 3; }
    int armRaised() const { return attack() - 4; }
    int armHalfRaised() const { return attack() - 5; }

    /// The ticks left of the activity.
    float ticksLeft() const { return ResidentView{npc}.ticksLeft(); }

    /// Counts a tick of a gesture. Coming from any other frame, it starts over and gives false.
    bool CountGesture() const;
    /// Opens and shuts the mouth once in each `period` of the counter.
    void Speak(double period) const;
};

// TownSocial.cpp
void Doze(TownSheet sheet);
void Blink(TownSheet sheet);
void ThrowConfetti(TownSheet sheet);
void ChatToPlayer(TownSheet sheet);
void Converse(TownSheet sheet, bool leads);
void PlayRockPaperScissors(TownSheet sheet, bool leads);

} // namespace sod::Frames
