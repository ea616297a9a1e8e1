/*
 * Measures frames over windows of a second and turns them into a quality from 0 to 1, from which
 * the budgets for dust, gore, liquid and light follow. AdaptQuality moves the quality for all
 * local users together; ApplyQualityBudgets derives the rest from the current user's value.
 * ReportServerFrameRate uses the same timer and update counter, so the two would disturb each
 * other's windows if both ran in one process.
 */
#include "app/loop/Quality.h"

#include "app/startup/Startup.h"
#include "base/core/SharedValue.h"
#include "content/ids/Limits.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/Game.h"
#include "framework/runner/OncePerFrame.h"
#include "framework/services/Console.h"
#include "game/entities/Gore.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/FrameTimers.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/light/LegacyLighting.h"
#include "game/world/liquid/Liquid.h"

namespace sod::Main {
namespace {

constexpr int kWindowMilliseconds = 1000;
constexpr int kReducedMaxLiquid = 5000;
/// At 30 frames a second the quality falls no further than to the step that 30 frames earn again: waterfalls, which are
/// left out at 0, would vanish for the second between. One frame may be late.
constexpr float kFirstStep = 0.01f;
constexpr int kFramesForFirstStep = 29;

int dedServCount1 = 0;
int dedServCount2 = 0;

// Quality 1 gives 7 cycles and the whole of maxLiquid, quality 0 gives 17 cycles and a quarter of
// it; the reduced setting goes from 5000 down to 2500. Quick settling ignores quality.
void ApplyLiquidBudget(double quality) {
    if (Liquid::quickSettle) {
        Liquid::curMaxLiquid = Setting_UseReducedMaxLiquids ? kReducedMaxLiquid : Liquid::maxLiquid;
        Liquid::cycles = 1;
        return;
    }
    Liquid::cycles = ToInt(17 - 10 * quality);
    Liquid::curMaxLiquid = Setting_UseReducedMaxLiquids
                               ? ToInt(quality * 2500 + 2500)
                               : ToInt(Liquid::maxLiquid * 0.25 + Liquid::maxLiquid * 0.75 * quality);
}

} // namespace

void AdaptQuality() {
    static OncePerFrame turn;
    if (!turn.IsDue()) {
        return;
    }
    updatesCountedForFPS++;
    if (fpsTimer.ElapsedMilliseconds() < kWindowMilliseconds) {
        return;
    }
    float quality = gfxQuality();
    float rate = gfxRate();
    const float frames = ToFloat(fpsCount);
    // The bar rises with the quality. At 0.5, 45 frames raise it, 44 leave it alone and 43 cost
    // 0.1. Each rise makes the next one 0.005 larger, and a fall sets the gain back to 0.01.
    if (frames >= quality * 30 + 30) {
        quality += rate;
        rate += 0.005f;
    } else if (frames < quality * 30 + 29) {
        rate = kFirstStep;
        quality = Max(quality - 0.1f, frames >= kFramesForFirstStep ? kFirstStep : 0);
    }
    quality = Clamp(quality, 0.0f, 1.0f);
    // The request waits until the game is active, then grants full quality once; the next window
    // judges it anew.
    if (maxQ && instance->IsActive) {
        quality = 1;
        maxQ = false;
    }
    ForEachLocalUser([=] {
        gfxQuality() = quality;
        gfxRate() = rate;
    });
    updateRate = std::exchange(uCount, 0);
    frameRate = std::exchange(fpsCount, 0);
    updatesCountedForFPS = 0;
    drawsCountedForFPS = 0;
    fpsTimer.Restart();
    mapTimeMax() = quality < 0.8f ? ToInt((1 - quality) * 60) : 0;
}

void ApplyQualityBudgets() {
    if (qaStyle() >= 1 && qaStyle() <= 3) {
        gfxQuality() = ToFloat(3 - qaStyle()) / 2;
    }
    const float quality = gfxQuality();
    maxDustToDraw = ToInt((quality * 0.7f + 0.3f) * maxDust);
    // Below 0.9 the quality counts twice: at 0.5 the share of maxDust is 0.65 * 0.5, or 32.5
    // percent.
    if (quality < 0.9f) {
        maxDustToDraw = ToInt(ToFloat(maxDustToDraw) * quality);
    }
    maxDustToDraw = Max(maxDustToDraw, 1000);
    WriteShared(Gore::goreTime, ToInt(quality * 600));
    if (!WorldGen::gen) {
        ApplyLiquidBudget(ToDouble(quality));
    }
    if (superFast) {
        graphics->SynchronizeWithVerticalRetrace = false;
        drawSkip = false;
    }
    // Quality 0.3 is under two of the three limits, which makes 7 phases.
    LegacyLighting::RenderPhases = 5 + (quality < 0.6f) + (quality < 0.4f) + (quality < 0.2f);
}

void ReportServerFrameRate() {
    if (!dedServFPS) {
        fpsTimer.Reset();
        updatesCountedForFPS = dedServCount1 = dedServCount2 = 0;
        return;
    }
    updatesCountedForFPS++;
    fpsTimer.Start();
    if (fpsTimer.ElapsedMilliseconds() < kWindowMilliseconds) {
        return;
    }
    frameRate = std::exchange(updatesCountedForFPS, 0);
    dedServCount1 += frameRate;
    dedServCount2++;
    // The last window's rate, then the average since the report was turned on: 60 followed by 50
    // prints 50 and 55.
    Console::WriteLine(fmt::format("{}  ({})", frameRate, ToFloat(dedServCount1) / ToFloat(dedServCount2)));
    fpsTimer.Restart();
}

} // namespace sod::Main
