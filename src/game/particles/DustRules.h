#pragma once

// What each type of dust does in a tick, in the order of the update.

#include "content/ids/DustID.h"
#include "game/entities/Dust.h"

namespace sod::DustRules {

void BeforeMove(Dust& dust);

/// Lights, and following whatever the dust is attached to.
void AfterMove(Dust& dust);

/// Gravity, or whatever replaces it.
void Steer(Dust& dust, bool sandstormPersists);

void ReactToLiquid(Dust& dust);

/// Air drag, or the wandering that replaces it.
void Drag(Dust& dust);

/// The slow burning out of sparks and fireworks. False for every other type.
bool BurnOut(Dust& dust);

/// Sparks and fireworks, which fly far and so live on well outside the view.
constexpr bool FliesFar(int type) {
    return (type >= DustID::RedRocket && type <= DustID::WhiteRocket) ||
           (type >= DustID::Fireworks && type <= DustID::FireworksWhite) || type == DustID::Electric ||
           type == DustID::FireworksRGB;
}

// Shared steps.

inline bool Emits(const Dust& dust) {
    return !dust.noLight && !dust.noLightEmittence;
}

/// The scale times `factor`, at most `limit`.
inline float Glow(const Dust& dust, float factor = 1, float limit = 1) {
    return Min(dust.scale * factor, limit);
}

void Emit(const Dust& dust, Vector3 light);
void EmitTorch(const Dust& dust, int torch, float amount);

// Each is false unless the dust is attached to that kind of thing.
bool FollowPlayer(Dust& dust);
bool FollowNPC(Dust& dust);

/// Adds -steps to +steps times `size` to each axis of the velocity.
void Jitter(Dust& dust, int steps, float size);

/// Slows and shrinks grown dust that is inside a block.
bool SettleInBlocks(Dust& dust, float shrink = 0.9f);

} // namespace sod::DustRules
