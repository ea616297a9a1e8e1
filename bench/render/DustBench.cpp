/*
 * Times one update of the dust pool while it is kept as full as possible. The pool is filled once
 * before the timing, and each pass restores the dust before updating it.
 */
#include <benchmark/benchmark.h>

#include "content/ids/DustID.h"
#include "game/entities/DustPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

void UpdateFullDustPool(benchmark::State& state) {
    const auto user = std::make_unique<LocalUserGameState>();
    const UserStateScope scope(*user);
    Dust::Reset();
    Main::gameMenu() = false;
    Main::maxDustToDraw = Main::maxDust;
    const Vector2 place = Main::screenPosition() + Vector2(300);
    // Twenty requests for each slot, in six types by turns, so that the pool can fill even if some
    // requests yield nothing.
    for (int i = 0; i < 20 * Main::maxDust; i++) {
        Dust::NewDust(place, 4, 4, DustID::Dirt + i % 6);
    }
    for (auto _ : state) {
        // Without this reset, dust would drift and change size from pass to pass, and later passes
        // would measure different work.
        for (Dust& dust : Main::dust) {
            dust.position = place;
            dust.velocity = Vector2::One;
            dust.scale = 1;
        }
        Dust::UpdateDust();
    }
    state.counters["dust"] = Dust::activeDustCount;
}
BENCHMARK(UpdateFullDustPool)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace sod
