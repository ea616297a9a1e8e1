/*
 * Looks up a script's verbs by name in the groups declared in Verbs.h, then checks, runs or lists
 * them. CheckCommand and RunCommand share FindVerb, which throws for an unknown name. RunCommand
 * also sees to it that the game has started and acts for the chosen user.
 */
#include "playtest/Verbs.h"

#include "framework/platform/users/LocalUsers.h"

namespace sod::playtest {
namespace {

constexpr std::span<const Verb> (*kGroups[])() = {
    CampaignVerbs,   DeviceVerbs,  TimeVerbs,   InputVerbs,   ChoreVerbs,    CombatVerbs,  ScreenVerbs,
    StateVerbs,      SceneVerbs,   EventVerbs,  PageVerbs,    ExhibitVerbs,  MeasureVerbs, InterfaceVerbs,
    RandomPlayVerbs, NetworkVerbs, WeaponVerbs, SharingVerbs, ExchangeVerbs,
};

const Verb* FindIn(std::span<const Verb> group, std::string_view name) {
    const auto found = std::ranges::find(group, name, &Verb::name);
    return found != group.end() ? &*found : nullptr;
}

const Verb& FindVerb(std::string_view name) {
    for (const auto group : kGroups) {
        if (const Verb* verb = FindIn(group(), name)) {
            return *verb;
        }
    }
    throw ScriptFailure(fmt::format("there is no verb \"{}\"", name));
}

} // namespace

void CheckCommand(const Command& command) {
    const Verb& verb = FindVerb(command.verb);
    const auto most = verb.arguments.empty() ? 0 : std::ranges::count(verb.arguments, ' ') + 1;
    // Words are counted by the spaces between them: "X Y [BUTTON]" has two spaces and one bracket,
    // so it takes two or three arguments.
    const auto least = most - std::ranges::count(verb.arguments, '[');
    if (command.arguments.Count() < least || command.arguments.Count() > most) {
        throw ScriptFailure(fmt::format("expected: {} {}", verb.name, verb.arguments));
    }
}

void RunCommand(Session& session, const Command& command) {
    // This comes before each verb outside the device group, so Start has to bear repeated calls.
    if (FindIn(DeviceVerbs(), command.verb) == nullptr) {
        session.Start();
    }
    const Verb& verb = FindVerb(command.verb);
    // User 0, or a number that no local user has, needs no switch.
    if (session.userActedFor == 0 || session.userActedFor >= UserManagement::LocalUsers.Count()) {
        return verb.run(session, command);
    }
    Main::RunAs(*UserManagement::LocalUsers[session.userActedFor], [&] { verb.run(session, command); });
}

void PrintVerbs() {
    for (const auto group : kGroups) {
        for (const Verb& verb : group()) {
            fmt::print("{} {}\n", verb.name, verb.arguments);
        }
    }
}

} // namespace sod::playtest
