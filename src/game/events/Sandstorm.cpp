/*
 * Keeps the clock and the strength of the sandstorm. On the logic host, UpdateTime either runs a
 * storm down or draws for a new one, depending on the wind. Severity then eases toward
 * IntendedSeverity on every machine that calls it. Starting and stopping both choose a new
 * intended strength and broadcast the world data.
 */
#include "game/events/Sandstorm.h"

#include "framework/services/NetMode.h"
#include "game/sky/SceneRequests.h"
#include "game/state/Chance.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/WorldEvents.h"

namespace sod::Sandstorm {
namespace {

// In world time: at a dayRate of 1 the minimum lasts 28800 updates in strong wind, but 1800 in
// weak wind, where time runs 16 times as fast.
constexpr int SANDSTORM_DURATION_MINIMUM = 28800;
constexpr int SANDSTORM_DURATION_MAXIMUM = 86400;
constexpr float kSufficientWind = 0.6f;
constexpr float kEasing = 0.003f;

bool HasSufficientWind() {
    return std::abs(Main::windSpeedCurrent) >= kSufficientWind;
}

// Reads Happening, so callers must set that flag first. A storm aims for 0.4 to 1.4, which
// UpdateSeverity holds at 1. Calm weather aims for 0 in one case of three and otherwise for less
// than 0.3.
void ChangeSeverityIntentions() {
    if (Happening) {
        IntendedSeverity = 0.4f + Main::rand().NextFloat();
    } else if (OneIn(3)) {
        IntendedSeverity = 0;
    } else {
        IntendedSeverity = Main::rand().NextFloat() * 0.3f;
    }
    Main::BroadcastWorldData();
}

int SignOf(float value) {
    return (value > 0) - (value < 0);
}

void UpdateSeverity() {
    for (float* strength : {&Severity, &IntendedSeverity}) {
        // A NaN would stay for good, since it compares as neither above nor below and survives the
        // arithmetic.
        if (std::isnan(*strength)) {
            *strength = 0;
        }
    }
    const int direction = SignOf(IntendedSeverity - Severity);
    Severity = Clamp(Severity + kEasing * ToFloat(direction), 0.0f, 1.0f);
    // A changed sign means that the step went past the goal. Going from 0.299 toward 0.3 gives
    // 0.302, which is set back to 0.3, so the strength does not tremble around it.
    if (SignOf(IntendedSeverity - Severity) != direction) {
        Severity = IntendedSeverity;
    }
}

void RunStorm() {
    if (TimeLeft > SANDSTORM_DURATION_MAXIMUM) {
        TimeLeft = 0;
    }
    // A storm blows itself out quickly once the wind drops.
    TimeLeft -= Main::dayRate * (HasSufficientWind() ? 1 : 16);
    // Without any wind the storm ends in this same update, however much time was left.
    if (Main::windSpeedCurrent == 0) {
        TimeLeft = 0;
    }
    if (TimeLeft < 1) {
        StopSandstorm();
    }
}

void WaitForStorm() {
    if (!HasSufficientWind()) {
        return;
    }
    // One draw for each unit of world time, so a faster clock does not make storms rarer per day.
    for (int draw = 0; draw < Main::dayRate; draw++) {
        if (OneIn(Main::hardMode ? 43200 : 64800)) {
            StartSandstorm();
        }
    }
}

} // namespace

void UpdateTime() {
    if (Main::LogicHost()) {
        if (Happening) {
            RunStorm();
        } else {
            WaitForStorm();
        }
        if (OneIn(18000)) {
            ChangeSeverityIntentions();
        }
    }
    UpdateSeverity();
}

void StartSandstorm() {
    Happening = true;
    // The upper bound is exclusive, hence the added one.
    TimeLeft = Main::rand().Next(SANDSTORM_DURATION_MINIMUM, SANDSTORM_DURATION_MAXIMUM + 1);
    ChangeSeverityIntentions();
}

void StopSandstorm() {
    Happening = false;
    TimeLeft = 0;
    ChangeSeverityIntentions();
}

void HandleEffectAndSky(bool toState) {
    // Of those who share the screen, one may stand in the storm and another far from it.
    if (SceneRequests::IsFilterShown("Sandstorm") == toState) {
        return;
    }
    const Vector2 centre = Main::LocalPlayer().Center();
    SceneRequests::ShowSky("Sandstorm", toState, centre);
    SceneRequests::ShowOverlay("Sandstorm", toState, centre);
    if (toState) {
        SceneRequests::ShowFilter("Sandstorm", centre);
    } else {
        SceneRequests::EndFilter("Sandstorm");
    }
}

bool ShouldSandstormDustPersist() {
    return Happening && Main::LocalPlayer().ZoneSandstorm() && (Main::bgStyle() == 2 || Main::bgStyle() == 5) &&
           Main::bgDelay() < 50;
}

void WorldClear() {
    Happening = false;
}

} // namespace sod::Sandstorm
