#pragma once

#include "content/ids/BuffID.h"
#include "content/ids/MountID.h"
#include "content/ids/SetFactory.h"

namespace sod::BuffID::Sets {

inline constexpr SetFactory<Count> Factory;

struct BuffMountData {
    int mountID = MountID::None;
    bool faceLeft = false;
};

extern const Array<bool, Count> IsWellFed;
/// At most one of these is active at a time.
extern const Array<bool, Count> IsFedState;
/// The tags that whips leave on creatures.
extern const Array<bool, Count> IsAnNPCWhipDebuff;
/// Lasts until something removes it.
extern const Array<bool, Count> TimeLeftDoesNotDecrease;
/// A client may ask for it to be taken off a creature.
extern const Array<bool, Count> CanBeRemovedByNetMessage;
extern const Array<bool, Count> IsAFlaskBuff;
/// The nurse neither cures it nor charges for it.
extern const Array<bool, Count> NurseCannotRemoveDebuff;
/// The minecart that a buff keeps the player in; unset for other buffs.
extern const Array<std::optional<BuffMountData>, Count> BasicMountData;

} // namespace sod::BuffID::Sets
