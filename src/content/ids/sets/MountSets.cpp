/*
 * Derives both mount tables at compile time from kMinecartKinds, so a cart added there enters them
 * without edits here.
 */
#include "content/ids/MountSets.h"

#include "content/ids/MinecartKinds.h"

namespace sod::MountID::Sets {

constexpr Array<bool, Count> Cart = [] {
    Array<bool, Count> set;
    for (const MinecartKind& cart : kMinecartKinds) {
        set[cart.mount] = true;
    }
    return set;
}();

constexpr Array<bool, Count> FacePlayersVelocity = [] {
    Array<bool, Count> set;
    for (const MinecartKind& cart : kMinecartKinds) {
        // False therefore covers both carts with a front and mounts that are not carts; use Cart
        // to tell them apart.
        set[cart.mount] = !cart.hasFront;
    }
    return set;
}();

} // namespace sod::MountID::Sets
