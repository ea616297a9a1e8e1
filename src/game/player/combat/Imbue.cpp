/*
 * Picks the debuff that an imbued hit inflicts and draws its duration anew on each call, in whole
 * seconds turned into ticks; imbues without a debuff give an empty result.
 */
#include "game/player/combat/Imbue.h"

#include "content/ids/BuffID.h"
#include "game/state/GameRandom.h"

namespace sod {

std::optional<ImbueDebuff> RollImbueDebuff(Imbue imbue, bool pvp) {
    const auto forSeconds = [](int buff, int shortest, int longest) {
        // Next leaves out its upper bound, hence the + 1: a call with 5 and 9 gives 300, 360, 420,
        // 480 or 540 ticks.
        return ImbueDebuff{buff, 60 * Main::rand().Next(shortest, longest + 1)};
    };
    switch (imbue) {
    case Imbue::Venom:
        return forSeconds(BuffID::Venom, 5, 9);
    case Imbue::CursedFlames:
        return forSeconds(BuffID::CursedInferno, 3, 6);
    case Imbue::Fire:
        return forSeconds(BuffID::OnFire, 3, 6);
    case Imbue::Ichor:
        return forSeconds(BuffID::Ichor, 10, 19);
    case Imbue::Nanites:
        return forSeconds(BuffID::Confused, 1, 3);
    case Imbue::Poison:
        return forSeconds(BuffID::Poisoned, 5, 9);
    case Imbue::Gold:
        return pvp ? std::nullopt : std::optional(ImbueDebuff{BuffID::Midas, 120});
    default:
        return std::nullopt;
    }
}

} // namespace sod
