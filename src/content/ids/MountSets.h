#pragma once

#include "content/ids/MountID.h"
#include "content/ids/SetFactory.h"

namespace sod::MountID::Sets {

inline constexpr SetFactory<Count> Factory;

/// Rides on minecart tracks.
extern const Array<bool, Count> Cart;
/// Drawn facing the way it moves.
extern const Array<bool, Count> FacePlayersVelocity;

} // namespace sod::MountID::Sets
