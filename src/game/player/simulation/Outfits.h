/*
 * Compares the head, body and legs that a player shows with known sets of armour. A Set holds one
 * run of ids for each of the three slots and matches only when all of them do.
 */
#pragma once

// Recognising the set of armour that a player shows.

#include "content/ids/ArmorIDs.h"
#include "game/entities/Player.h"

namespace sod::Outfit {

namespace Head = ArmorIDs::Head;
namespace Body = ArmorIDs::Body;
namespace Legs = ArmorIDs::Legs;

/// One piece, or a run of variants.
struct Pieces {
    int first;
    int last;

    // Converts implicitly, so that the sets below can name a single id for a slot.
    constexpr Pieces(int only) : first(only), last(only) {}
    constexpr Pieces(int from, int to) : first(from), last(to) {}

    constexpr bool Contains(int piece) const { return piece >= first && piece <= last; }
};

// Starts at -1, so that it takes in -1 as well as every id from 0 up.
inline constexpr Pieces kAnything{-1, INT32_MAX};

struct Set {
    Pieces head;
    Pieces body;
    Pieces legs;

    bool IsShownBy(const Player& player) const {
        return head.Contains(player.head) && body.Contains(player.body) && legs.Contains(player.legs);
    }
};

// The plain and the ancient pieces are separate sets here, so a mixture matches neither.
inline constexpr Set kShadow{Head::ShadowHelmet, Body::ShadowScalemail, Legs::ShadowGreaves};
inline constexpr Set kAncientShadow{Head::AncientShadowHelmet, Body::AncientShadowScalemail,
                                    Legs::AncientShadowGreaves};
inline constexpr Set kAncientCobalt{Head::AncientCobaltHelmet, Body::AncientCobaltBreastplate,
                                    Legs::AncientCobaltLeggings};
inline constexpr Set kRune{Head::RuneHat, Body::RuneRobe, kAnything};

/// The plain and the ancient pieces may be mixed.
inline bool ShowsHallowed(const Player& player) {
    return (Pieces(Head::HallowedHelmet, Head::HallowedMask).Contains(player.head) ||
            Pieces(Head::HallowedHood, Head::AncientHallowedHood).Contains(player.head)) &&
           (player.body == Body::HallowedPlateMail || player.body == Body::AncientHallowedPlateMail) &&
           (player.legs == Legs::HallowedGreaves || player.legs == Legs::AncientHallowedGreaves);
}

} // namespace sod::Outfit
