#include "game/player/simulation/HungerwildDarknessDamageDealer.h"

#include "content/ids/SoundID.h"
#include "content/localization/Language.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/player/Player.h"
#include "game/projectile/golf/GolfState.h"
#include "game/records/DroneCameraTracker.h"
#include "game/records/PlayerDeathReason.h"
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

int darknessTimer = -1;
int darknessHitTimer = 0;
bool saidMessage = false;
bool lastFrameWasTooBright = true;

void ResetTimer() {
    darknessTimer = -1;
    darknessHitTimer = 0;
}

bool IsPlayerSafe(const Player& player) {
    // Light is only worked out around the camera, so while that is away the last answer stands.
    const GolfState& golf = Main::LocalGolfState();
    if (golf.IsTrackingBall() || golf.ShouldCameraTrackBallLastKnownLocation() ||
        Main::DroneCameraTracker().IsInUse()) {
        return lastFrameWasTooBright;
    }
    return Lighting::GetColor(player.Center().ToTileCoordinates()).ToVector3().Length() >= 0.1f;
}

void Say(const std::string& text, Color color) {
    if (!Main::getGoodWorld) {
        Main::NewText(text, color.R, color.G, color.B);
    }
}

void UpdateDarknessState(const Player& player) {
    lastFrameWasTooBright = IsPlayerSafe(player);
    if (lastFrameWasTooBright) {
        if (std::exchange(saidMessage, false)) {
            Say(Language::GetTextValue("Game.DarknessSafe"), Color(50, 200, 50));
        }
        ResetTimer();
        return;
    }
    if (darknessTimer >= kDarknessTimeForMessage && !std::exchange(saidMessage, true)) {
        Say(Language::GetTextValue("Game.DarknessDanger"), Color(200, 50, 50));
    }
    darknessTimer++;
}

} // namespace

void HungerwildDarknessDamageDealer::Reset() {
    ResetTimer();
    saidMessage = false;
    lastFrameWasTooBright = true;
}

void HungerwildDarknessDamageDealer::Update(Player& player) {
    if (player.DeadOrGhost() || Main::gameInactive || player.shimmering) {
        ResetTimer();
        return;
    }
    UpdateDarknessState(player);
    if (darknessTimer < kDarknessTimeBeforeStartingHits) {
        return;
    }
    darknessTimer = kDarknessTimeBeforeStartingHits;
    if (++darknessHitTimer > 60 && !player.immune) {
        SoundEngine::PlaySound(SoundID::Item1, player.Center());
        player.Hurt(PlayerDeathReason::ByOther(kKilledByDarkness), kDarknessDamagePerHit, 0);
        darknessHitTimer = 0;
    }
}

} // namespace sod
