/*
 * Measures how long the local user's player stays in the dark, warns in chat, and then deals a
 * heavy hit about every 61 updates. Update drives it all: it clears the timers while the player is
 * dead, inactive or shimmering, and otherwise lets UpdateDarknessState read the light and move the
 * timer on. The state lives in one Exposure per user and is forgotten through Reset.
 */
#include "game/player/simulation/HungerwildDarknessDamageDealer.h"

#include "content/ids/SoundID.h"
#include "content/localization/Language.h"
#include "framework/platform/users/PerUser.h"
#include "game/audio/SoundEngine.h"
#include "game/camera/DroneCameraTracker.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/GolfState.h"
#include "game/entities/Player.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr int kDarknessDamagePerHit = 250;
constexpr int kDarknessTimeBeforeStartingHits = 120;
constexpr int kDarknessTimeForMessage = 60;
constexpr int kKilledByDarkness = 17;

struct Exposure {
    int darknessTimer = -1;
    int darknessHitTimer = 0;
    bool saidMessage = false;
    bool lastFrameWasTooBright = true;

    void ResetTimer() {
        // Leaves saidMessage alone, so a player who was warned and then died is still told when it
        // is safe again.
        darknessTimer = -1;
        darknessHitTimer = 0;
    }
};

PerUser<Exposure> exposures;

bool IsPlayerSafe(const Player& player) {
    // Light is only worked out around the camera, so while that is away the last answer stands.
    const GolfState& golf = Main::LocalGolfState();
    if (golf.IsTrackingBall() || golf.ShouldCameraTrackBallLastKnownLocation() ||
        Main::droneCameraTracker().IsInUse()) {
        return exposures.Mine().lastFrameWasTooBright;
    }
    const Vector3 light = Lighting::GetCountedLight(player.Center().ToTileCoordinates());
    // Takes the length of the whole colour, so a grey of about 0.06 in each channel is just
    // enough.
    return Color(light * Lighting::GlobalBrightness).ToVector3().Length() >= 0.1f;
}

void Say(const std::string& text, Color color) {
    if (!Main::getGoodWorld) {
        Main::NewText(text, color.R, color.G, color.B);
    }
}

void UpdateDarknessState(const Player& player, Exposure& exposure) {
    exposure.lastFrameWasTooBright = IsPlayerSafe(player);
    if (exposure.lastFrameWasTooBright) {
        // The all-clear is given only after a warning, and once.
        if (std::exchange(exposure.saidMessage, false)) {
            Say(Language::GetTextValue("Game.DarknessSafe"), Color(50, 200, 50));
        }
        exposure.ResetTimer();
        return;
    }
    if (exposure.darknessTimer >= kDarknessTimeForMessage && !std::exchange(exposure.saidMessage, true)) {
        Say(Language::GetTextValue("Game.DarknessDanger"), Color(200, 50, 50));
    }
    exposure.darknessTimer++;
}

} // namespace

void HungerwildDarknessDamageDealer::Reset() {
    exposures.Reset();
}

void HungerwildDarknessDamageDealer::Update(Player& player) {
    Exposure& exposure = exposures.Mine();
    if (player.DeadOrGhost() || Main::gameInactive || player.shimmering) {
        exposure.ResetTimer();
        return;
    }
    UpdateDarknessState(player, exposure);
    if (exposure.darknessTimer < kDarknessTimeBeforeStartingHits) {
        return;
    }
    // Holds the timer at the threshold, so that from here on only the hit timer counts. The first
    // hit comes on the 181st dark update in a row: 121 to get here and 60 more.
    exposure.darknessTimer = kDarknessTimeBeforeStartingHits;
    // The count goes on during immunity, so a delayed hit lands on the first update without it.
    if (++exposure.darknessHitTimer > 60 && !player.immune) {
        SoundEngine::PlaySound(SoundID::Item1, player.Center());
        player.Hurt(PlayerDeathReason::ByOther(kKilledByDarkness), kDarknessDamagePerHit, 0);
        exposure.darknessHitTimer = 0;
    }
}

} // namespace sod
