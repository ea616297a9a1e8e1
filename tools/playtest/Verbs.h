#pragma once

#include "playtest/Session.h"

namespace sod::playtest {

struct Verb {
    std::string_view name;
    /// One word for each argument, optional ones in square brackets: "X Y [BUTTON]". Scripts are checked against it.
    std::string_view arguments;
    void (*run)(Session& session, const Command& command);
};

// One file in verbs/ for each. Only the device's verbs run before the game has started.
std::span<const Verb> DeviceVerbs();
std::span<const Verb> TimeVerbs();
std::span<const Verb> InputVerbs();
std::span<const Verb> ChoreVerbs();
std::span<const Verb> CombatVerbs();
std::span<const Verb> CampaignVerbs();
std::span<const Verb> ScreenVerbs();
std::span<const Verb> StateVerbs();
std::span<const Verb> SceneVerbs();
std::span<const Verb> EventVerbs();
std::span<const Verb> PageVerbs();
std::span<const Verb> ExhibitVerbs();
std::span<const Verb> MeasureVerbs();
std::span<const Verb> WeaponVerbs();
std::span<const Verb> InterfaceVerbs();
std::span<const Verb> RandomPlayVerbs();
std::span<const Verb> NetworkVerbs();
std::span<const Verb> SharingVerbs();
std::span<const Verb> ExchangeVerbs();

/// Whether the value that a command begins with compares as it says: "player.x > 400".
bool Holds(const Command& command);

/// Throws for an unknown verb or the wrong number of arguments.
void CheckCommand(const Command& command);
void RunCommand(Session& session, const Command& command);
void PrintVerbs();

} // namespace sod::playtest
