/*
 * Darkens the nights according to the moon and the hour, keeps biome colours below the sky's, and
 * updates the starving state of players entering a world.
 */
#include "game/player/simulation/HungerwildSeed.h"

#include "base/core/SharedValue.h"
#include "base/utils/Interpolation.h"
#include "game/entities/Player.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr int kFullMoon = 0;
constexpr float kNightTicks = 32400;

void Hook_OnEnterWorld(Player& player) {
    player.UpdateStarvingState(false);
}

} // namespace

void HungerwildSeed::Initialize() {
    Player::Hooks::OnEnterWorld.Add(Hook_OnEnterWorld);
}

void HungerwildSeed::ModifyNightColor(Color& bgColorToSet, Color&) {
    if (Main::moonPhase == kFullMoon) {
        return;
    }
    // Runs from 0 at nightfall to 1 at dawn.
    const float progress = ToFloat(Main::time) / kNightTicks;
    // The first half fades to black and the second back again: 0.25 is half dark, 0.5 black, 0.75
    // half dark.
    const Color darkened = Color::Lerp(bgColorToSet, Color::Black, Utils::Remap(progress, 0, 0.5f, 0, 1));
    bgColorToSet = Color::Lerp(darkened, bgColorToSet, Utils::Remap(progress, 0.5f, 1, 0, 1));
}

void HungerwildSeed::ModifyMinimumLightColorAtNight(uint8_t& minimalLight) {
    // The full moon is tested first, so it also decides on a blood moon night.
    minimalLight = Main::moonPhase == kFullMoon ? 45 : Main::bloodMoon ? 35 : 1;
}

void HungerwildSeed::FixBiomeDarkness(const Color& bgColor, int& R, int& G, int& B) {
    if (ReadShared(Main::hungerwildWorld)) {
        // Each channel can only be lowered.
        R = Min(R, ToInt(bgColor.R));
        G = Min(G, ToInt(bgColor.G));
        B = Min(B, ToInt(bgColor.B));
    }
}

} // namespace sod
