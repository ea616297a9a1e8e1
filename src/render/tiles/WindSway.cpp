/*
 * Turns wind speed and the stamps of the wind grid into amounts of bending. The steady swing is a
 * cosine over time added to the wind's speed, while a push is shaped from its age alone, either as
 * one rise and fall or as several shrinking swings. Finished pushes come back with age 0, which
 * every shape turns into no bend.
 */
#include "render/tiles/WindSway.h"

#include "base/utils/Interpolation.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/WindGrid.h"

namespace sod {
namespace {

// Reads the grid of the current local user, so the result depends on whose state is current during
// the call.
WindGrid::Push LastPush(int x, int y, int duration) {
    return LocalUserGameState::Current()._windGrid->GetWindTime(x, y, duration);
}

} // namespace

bool IsOnWindySide(int y) {
    // The row at exactly worldSurface is on neither side.
    return Main::remixWorld ? y > Main::worldSurface : y < Main::worldSurface;
}

// One unit of windCounter is a full swing. The integer division y / 100 shifts the phase only once
// per hundred rows, so cells of a column within such a band move together.
float GetWindCycle(int x, int y, double windCounter) {
    if (!Main::SettingsEnabled_TilesSwayInWind() || !IsOnWindySide(y)) {
        return 0;
    }
    // Neighbouring columns are out of phase, so that a field ripples.
    const double phase = windCounter * ToDouble(MathHelper::TwoPi) + ToDouble(x * 0.5f + y / 100 * 0.5f);
    const float wind = Main::windSpeedCurrent;
    // The last factor fades the sway in between speeds 0.08 and 0.18, whichever way the wind
    // blows. At wind 0.13 and cosine 1 the result is (0.5 + 0.13) * 0.5 = 0.315.
    return (ToFloat(std::cos(phase)) * 0.5f + wind) * Utils::GetLerpValue(0.08f, 0.18f, Abs(wind), true);
}

float GetWindGridPush(int i, int j, int pushAnimationTimeTotal, float pushForcePerFrame) {
    return GetWindGridPush2Axis(i, j, pushAnimationTimeTotal, pushForcePerFrame).X;
}

Vector2 GetWindGridPush2Axis(int i, int j, int pushAnimationTimeTotal, float pushForcePerFrame) {
    const WindGrid::Push push = LastPush(i, j, pushAnimationTimeTotal);
    // With a total of 60, age 20 gives 20, age 30 gives the peak of 30, and age 50 is back to 10.
    const int strength = push.age < pushAnimationTimeTotal / 2 ? push.age : pushAnimationTimeTotal - push.age;
    return Vector2(push.directionX, push.directionY) * (strength * pushForcePerFrame);
}

float GetWindGridPushComplex(int i, int j, int pushAnimationTimeTotal, float totalPushForce, int loops,
                             bool flipDirectionPerLoop) {
    const WindGrid::Push push = LastPush(i, j, pushAnimationTimeTotal);
    // With a total of 60 and 3 loops, age 30 gives progress 1.5: loop 1, halfway through. The
    // total must not be 0, as it is the divisor.
    const float progress = ToFloat(push.age) / pushAnimationTimeTotal * loops;
    const int loop = ToInt(progress);
    const float withinLoop = progress - loop;
    const int direction = flipDirectionPerLoop && loop % 2 == 1 ? -push.directionX : push.directionX;
    // Each loop rises to its middle and falls back to 0, and the last factor shrinks the peaks: 3
    // loops reach 1.5, 1 and 0.5 times totalPushForce. At the very end loops - loop is 0.
    return Min(withinLoop, 1 - withinLoop) * totalPushForce * direction * (loops - loop);
}

float GetHighestWindGridPushComplex(Rectangle cells, int totalPushTime, float pushForcePerFrame, int loops,
                                    bool swapLoopDir) {
    int youngest = std::numeric_limits<int>::max();
    float push = 0;
    for (int y = cells.Top(); y < cells.Bottom(); y++) {
        const int age = LastPush(cells.Center().X, y, totalPushTime).age;
        // Age 0 means no push, and would otherwise win as the youngest. On a tie the upper row
        // stays, and with no pushed row the result is 0.
        if (age != 0 && age < youngest) {
            youngest = age;
            push = GetWindGridPushComplex(cells.X, y, totalPushTime, pushForcePerFrame, loops, swapLoopDir);
        }
    }
    return push;
}

bool IsWindBlocked(int x, int y) {
    const int wall = Main::tile(x, y).wall();
    return (wall != WallID::None && !WallID::Sets::AllowsWind[wall]) || y > Main::worldSurface;
}

bool ShouldSwayInWind(int tileType, int frameX) {
    // The prickly pears, and the plant that hangs.
    constexpr Array<int, 5> kStiffDyePlants{204, 238, 408, 442, 476};
    // The listed frames must match frameX exactly; other frames of the same tile type still sway.
    return Main::SettingsEnabled_TilesSwayInWind() && TileID::Sets::SwaysInWindBasic[tileType] &&
           !(tileType == TileID::DyePlants && kStiffDyePlants.Contains(frameX));
}

} // namespace sod
