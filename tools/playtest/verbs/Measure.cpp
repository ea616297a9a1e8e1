// What play costs, in processor time over all threads, so that a busy machine disturbs the figures little.
#include <ctime>
#include <sys/resource.h>

#include "game/player/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

std::string Spread(std::vector<double> times) {
    std::ranges::sort(times);
    return fmt::format("{:5.2f} /{:6.2f} /{:6.2f}", times[times.size() / 2], times[times.size() * 99 / 100],
                       times.back());
}

long PeakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss / 1024;
}

/// The milliseconds that each of `count` calls takes.
std::vector<double> Time(int count, const std::function<void()>& work) {
    std::vector<double> times;
    for (int call = 0; call < count; call++) {
        // Whatever spawns may fight, but a death would move the view.
        Main::LocalPlayer().statLife = Main::LocalPlayer().statLifeMax;
        const std::clock_t start = std::clock();
        work();
        times.push_back(1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC);
    }
    return times;
}

void Measure(Session& session, const Command& command) {
    const int count = Max(1, command.IntOr(1, 600));
    const std::vector frames = Time(count, [&] { session.Step(); });
    const std::vector updates = Time(count, [&] { session.Update(); });
    fmt::print("{:<12} median / 99th percentile / longest in ms: update {}, frame {}; peak {} MB\n", command.Word(0),
               Spread(updates), Spread(frames), PeakMegabytes());
}

/// Turns every fifth block in view into a glowing one, since what lies in the dark is not drawn.
void Floodlight(Session&, const Command&) {
    constexpr int kSpacing = 5;
    const Point centre = Main::LocalPlayer().Center().ToTileCoordinates();
    const Point reach(Main::screenWidth() / 32, Main::screenHeight() / 32);
    for (int x = Max(0, centre.X - reach.X); x < Min(Main::maxTilesX, centre.X + reach.X); x += kSpacing) {
        for (int y = Max(0, centre.Y - reach.Y); y < Min(Main::maxTilesY, centre.Y + reach.Y); y += kSpacing) {
            if (WorldGen::SolidTile(x, y)) {
                Main::tile(x, y).type(TileID::DiamondGemspark);
            }
        }
    }
}

constexpr Verb kVerbs[] = {{"measure", "NAME [FRAMES]", Measure}, {"floodlight", "", Floodlight}};

} // namespace

std::span<const Verb> MeasureVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
