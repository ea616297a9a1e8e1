// What the world remembers, and the weather and events that would otherwise come by chance.
#include "game/entities/ActiveNPCs.h"
#include "game/entities/NPC.h"
#include "game/events/BirthdayParty.h"
#include "game/events/LanternNight.h"
#include "game/events/Sandstorm.h"
#include "game/sky/AmbienceServer.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/requests/InterfaceRequests.h"
#include "game/time/Rainfall.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

// Brings about by command what would otherwise take long play or luck: beaten bosses, wind,
// festivities and storms, things that cross the sky, and the death of enemies. The verbs write to
// the game's own static state or call its own functions, so the change is made in the running
// world. Only slay-until steps the session itself; it strikes through SlayEnemies at intervals
// until the comparison in its arguments holds.
void RecallVictory(Session&, const Command& command) {
    struct Victory {
        std::string_view name;
        bool* flag;
    };
    // Each entry points at the game's own flag, and a match is written straight through it. Only
    // the flag is raised: nothing else that goes with such a victory happens here, and no verb in
    // this table lowers it again.
    static const Victory victories[] = {
        {"flesh-wall", &Main::hardMode},
        {"slime-king", &NPC::downedSlimeKing},
        {"eye-boss", &NPC::downedBoss1},
        {"evil-boss", &NPC::downedBoss2},
        {"dungeon-boss", &NPC::downedBoss3},
        {"bee-queen", &NPC::downedQueenBee},
        {"mechanical-boss", &NPC::downedMechBossAny},
        {"plant-boss", &NPC::downedPlantBoss},
        {"temple-boss", &NPC::downedGolemBoss},
        {"cultist", &NPC::downedAncientCultist},
        {"last-boss", &NPC::downedMoonlord},
        {"goblins", &NPC::downedGoblins},
        {"snowmen", &NPC::downedFrost},
        {"pirates", &NPC::downedPirates},
        {"martians", &NPC::downedMartians},
    };
    const auto* victory = std::ranges::find(victories, std::string_view(command.Word(0)), &Victory::name);
    if (victory == std::end(victories)) {
        std::string names;
        for (const Victory& known : victories) {
            // Each name brings its own leading space, which is why the message below ends without
            // one.
            names += fmt::format(" {}", known.name);
        }
        throw ScriptFailure("no such victory; there are" + names);
    }
    *victory->flag = true;
}

void SetWind(Session&, const Command& command) {
    // The argument is a percentage, so 40 becomes 0.4 and -40 the same wind the other way. Present
    // and target speed are set alike, which leaves no gap for the wind to drift across.
    Main::windSpeedCurrent = Main::windSpeedTarget = ToFloat(command.Int(0)) / 100;
    Main::windCounter = std::numeric_limits<int>::max();
}

void SwitchEvent(Session&, const Command& command) {
    // The switch below matches positions in kEvents against these values, so both lists must keep
    // the same order: sandstorm is at position 2, which is Storm.
    enum Event { Party, Lanterns, Storm, Overcast, SlimeRain };
    constexpr std::string_view kEvents[] = {"party", "lanterns", "sandstorm", "overcast", "slime-rain"};
    const bool on = command.Switch(1);
    switch (command.Choice(0, kEvents)) {
    case Party:
        // The call only toggles, so asking for a party that is already up would end it without
        // this check.
        if (BirthdayParty::PartyIsUp() != on) {
            BirthdayParty::ToggleManualParty();
        }
        break;
    case Overcast:
        // Long enough to outlast any script.
        Main::cloudBGActive = on ? 1e6f : -1e6f;
        // Set along with the counter, so that the clouds are fully there or fully gone at once.
        Main::cloudBGAlpha = on ? 1.0f : 0.0f;
        break;
    case Lanterns:
        if (LanternNight::LanternsUp() != on) {
            LanternNight::ToggleManualLanterns();
        }
        break;
    case Storm:
        if (on) {
            Sandstorm::StartSandstorm();
            // This comes after the start, so that 1 replaces whatever strength the start may have
            // set. Both values agree, so the storm has nothing to build up to.
            Sandstorm::Severity = Sandstorm::IntendedSeverity = 1;
        } else {
            Sandstorm::StopSandstorm();
        }
        break;
    case SlimeRain:
        on ? Main::StartSlimeRain() : Main::StopSlimeRain();
        break;
    }
}

void SendAcrossSky(Session&, const Command& command) {
    // A word's position is cast to SkyEntityType, so wyvern yields the value 1. Moving or removing
    // an entry would send something else across the sky for all that follow it.
    constexpr std::string_view kNames[] = {
        "birds",   "wyvern", "airship",  "balloon", "eye",        "meteor",  "",      "bats",    "butterflies", "kite",
        "vulture", "pixies", "seagulls", "slimes",  "gastropods", "pegasus", "eater", "crimera", "hellbats"};
    NetRequests::SpawnSkyEntity(Main::myPlayer(), static_cast<SkyEntityType>(command.Choice(0, kNames)),
                                command.IntOr(1, 1));
}

/// Not those who only come as others die.
void SlayEnemies(Session&, const Command&) {
    // The victims are gathered before the first blow, so whatever a death brings into the world is
    // not struck in the same round.
    List<NPC*> victims;
    for (NPC& npc : ActiveNPCs()) {
        // A creature whose full life is 5 is spared, and one with 6 is struck.
        if (!npc.friendly && !npc.dontTakeDamage && npc.lifeMax > 5) {
            victims.Add(&npc);
        }
    }
    for (NPC* victim : victims) {
        // An earlier blow in this loop may already have taken this one along.
        if (victim->active) {
            // Even with the whole defense taken off, twice the life remains: 100 life and 30
            // defense make a blow of 230, which leaves 200.
            victim->StrikeNPC(victim->life * 2 + victim->defense, 0, 0);
        }
    }
}

/// As a player would who wins every fight: until the value is as wanted, all that comes is slain.
void SlayUntil(Session& session, const Command& command) {
    constexpr int kFramesBetween = 20;
    int frame = 0;
    session.StepUntil(
        [&] {
            // The count starts at 0, so the first blow falls on the first check and the next ones
            // on checks 20 and 40. Those who appear in between wait for the next round.
            if (frame++ % kFramesBetween == 0) {
                SlayEnemies(session, command);
            }
            // Tested on every check, not just after a blow, so the wait ends as soon as the value
            // is right.
            return Holds(command);
        },
        command.IntOr(3, Session::kDefaultPatience), command.Word(0));
}

constexpr Verb kVerbs[] = {
    {"victory", "NAME", RecallVictory},
    {"wind", "PERCENT", SetWind},
    {"event", "party|lanterns|sandstorm|overcast|slime-rain on|off", SwitchEvent},
    {"cross-sky", "birds|wyvern|airship|balloon|... [SEED]", SendAcrossSky},
    {"slay", "", SlayEnemies},
    {"slay-until", "VALUE COMPARISON WANTED [FRAMES]", SlayUntil},
};

} // namespace

std::span<const Verb> EventVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
