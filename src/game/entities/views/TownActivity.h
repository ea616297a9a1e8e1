#pragma once

#include "game/entities/NPC.h"

namespace sod {

/// What a town resident is doing. It is kept in the first ai slot, and the frames and the drawing follow it.
enum class TownActivity {
    Standing = 0,
    Walking = 1,
    Blinking = 2,
    LeadingTalk = 3,
    AnsweringTalk = 4,
    Sitting = 5,
    ThrowingConfetti = 6,
    Chatting = 7,
    Cowering = 8,
    Reaching = 9,
    Throwing = 10,
    Dozing = 11,
    Shooting = 12,
    Healing = 13,
    Casting = 14,
    Swinging = 15,
    LeadingGame = 16,
    AnsweringGame = 17,
    Drinking = 18,
    LookingUp = 19,
    FirstPetPose = 20,
    SecondPetPose = 21,
    ThirdPetPose = 22,
    Presenting = 23,
    CastingVision = 24,
    Shimmering = 25,
    EyesShut = 1001,
};

inline TownActivity ActivityOf(const NPC& npc) {
    return static_cast<TownActivity>(ToInt(npc.ai[0]));
}

} // namespace sod
