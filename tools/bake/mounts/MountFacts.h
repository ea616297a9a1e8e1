#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake::mounts {

/// What the game says about a mount, in art pixels.
struct MountFacts {
    int frames = 1;
    /// How far the ground is below a frame's centre, and how far that centre is ahead of the rider's.
    int ground = 0;
    int ahead = 0;
};

/// Fails at `user` when no mount has that name.
MountFacts FactsOfMount(std::string_view name, const Entry& user);

/// Its name as MountID spells it; empty for none.
std::string_view MountName(int type);
/// The mount that a buff keeps under its rider; empty for none.
std::string_view MountKeptBy(int buff);

} // namespace sod::bake::mounts
