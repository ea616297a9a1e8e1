// What play costs, in processor time over all threads, so that a busy machine disturbs the figures little.
#include <ctime>
#include <sys/resource.h>

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "engine/graphics/Graphics.h"
#include "framework/threading/ThreadManager.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/world/WorldEntry.h"
#include "game/saves/world/WorldFile.h"
#include "game/sky/SceneRequests.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "playtest/Travel.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

// Takes a copy, because it sorts. The figures are picked by index: of 600 times, the median is
// number 300 and the 99th percentile number 594, counted from 0. There must be at least one time,
// and with exactly one all three figures are the same.
std::string Spread(std::vector<double> times) {
    std::ranges::sort(times);
    return fmt::format("{:5.2f} /{:6.2f} /{:6.2f}", times[times.size() / 2], times[times.size() * 99 / 100],
                       times.back());
}

long PeakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    // Linux gives this figure in kilobytes. It is the highest use since the process started, so it
    // never falls, and a later measurement includes the peaks of earlier ones.
    return usage.ru_maxrss / 1024;
}

/// The milliseconds that each of `count` calls takes.
std::vector<double> Time(int count, const std::function<void()>& prepare, const std::function<void()>& work) {
    std::vector<double> times;
    for (int call = 0; call < count; call++) {
        // Stands before the clock is read, so that the cost of preparing is left out of the times.
        prepare();
        // Whatever spawns may fight, but a death would move the view.
        Main::LocalPlayer().statLife = Main::LocalPlayer().statLifeMax;
        // The clock adds up the processor time of all threads: four threads that are busy for 5 ms
        // count as 20 ms, and a thread that sleeps adds nothing.
        const std::clock_t start = std::clock();
        work();
        times.push_back(1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC);
    }
    return times;
}

// Measures in two rounds, first whole frames and then updates alone. The scene is prepared anew
// before each timed call in both.
void MeasureScene(Session& session, const Command& command, const std::function<void()>& prepare) {
    // At least one call is made, since Spread cannot pick a figure from an empty list.
    const int count = Max(1, command.IntOr(1, 600));
    const std::vector frames = Time(count, prepare, [&] { session.Step(); });
    // With no frames between them, the lights that updates add would pile up, which they never do in play.
    const auto drawAndPrepare = [&] {
        session.Step();
        prepare();
    };
    // The whole frame goes in as the preparation, so it is played but not timed. With 600 calls
    // this round takes 600 more steps and times the 600 updates between them.
    const std::vector updates = Time(count, drawAndPrepare, [&] { session.Update(); });
    fmt::print("{:<12} median / 99th percentile / longest in ms: update {}, frame {}; peak {} MB\n", command.Word(0),
               Spread(updates), Spread(frames), PeakMegabytes());
}

void Measure(Session& session, const Command& command) {
    MeasureScene(session, command, [] {});
}

/// Keeps every slot for creatures and projectiles filled: one boss, and all sorts of the others.
void FillTheField() {
    constexpr int kBoss = NPCID::SkeletronHead;
    constexpr int kCreatures[] = {NPCID::Zombie, NPCID::DemonEye,  NPCID::Skeleton,     NPCID::Harpy,   NPCID::CaveBat,
                                  NPCID::Hornet, NPCID::BlueSlime, NPCID::GoblinArcher, NPCID::FireImp, NPCID::Wraith};
    constexpr int kProjectiles[] = {
        ProjectileID::WoodenArrowFriendly, ProjectileID::Bullet,           ProjectileID::FireArrow,
        ProjectileID::WaterBolt,           ProjectileID::CrystalStorm,     ProjectileID::Starfury,
        ProjectileID::ChlorophyteBullet,   ProjectileID::MagnetSphereBall, ProjectileID::Bee,
        ProjectileID::DiamondBolt};
    const Vector2 centre = Main::LocalPlayer().Center();
    const Vector2 reach(Main::screenWidth() / 2, Main::screenHeight() / 2);
    // Picks a point within the view: on a screen of 1920 by 1080 it lies up to 960 pixels to the
    // side of the player and up to 540 above or below.
    const auto somewhere = [&] { return centre + Main::rand().NextVector2Square(-1, 1) * reach; };
    // The boss comes before the loop, which would otherwise take the free slots for other
    // creatures. As this function runs before each timed call, the check keeps it from adding a
    // boss every time.
    if (!NPC::AnyNPCs(kBoss)) {
        NPC::NewNPC({}, ToInt(centre.X), ToInt(centre.Y - reach.Y / 2), kBoss);
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (!Main::npc[slot].active) {
            const Vector2 place = somewhere();
            // The slot number picks the kind, so the mixture does not depend on chance: slot 23
            // asks for entry 23 % 10 = 3, a harpy. Only the place is random.
            NPC::NewNPC({}, ToInt(place.X), ToInt(place.Y), kCreatures[slot % std::size(kCreatures)]);
        }
        // Creatures that were there before are healed too, so that damage does not add up from one
        // call to the next.
        Main::npc[slot].life = Main::npc[slot].lifeMax;
    }
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        if (!Main::projectile[slot].active) {
            // The velocity points in a random direction and has a length of 8. The kinds go round
            // by slot number, as with the creatures.
            Projectile::NewProjectile({}, somewhere(), Main::rand().NextVector2CircularEdge(8, 8),
                                      kProjectiles[slot % std::size(kProjectiles)], 1, 0);
        }
    }
}

void MeasureBattle(Session& session, const Command& command) {
    // The field is filled again before each timed call, so whatever died or flew off during the
    // last one is replaced, at no cost to the figures.
    MeasureScene(session, command, FillTheField);
}

/// What OpenGL is asked to do for a frame, once it has the pictures.
void MeasureDrawing(Session& session, const Command& command) {
    constexpr int kFrames = 20;
    constexpr int kUntilAllAreRead = 150;
    session.SetRasterizing(true);
    // The guard switches rasterizing off again even if a step throws.
    const ScopeGuard done([&] { session.SetRasterizing(false); });
    // These frames are played before the first reading, so that loading the pictures does not
    // count as work of a frame.
    session.Step(kUntilAllAreRead);
    // The totals only make sense as a difference. If 1,024,000 bytes are uploaded between the two
    // readings, that is 51,200 for each of the 20 frames, or 50 KB.
    const engine::DriverWork before = engine::Graphics::TotalWork();
    session.Step(kFrames);
    const engine::DriverWork after = engine::Graphics::TotalWork();
    fmt::print("{:<12} a frame takes {} draw calls and uploads {} KB\n", command.Word(0),
               (after.drawCalls - before.drawCalls) / kFrames,
               (after.uploadedBytes - before.uploadedBytes) / kFrames / 1024);
}

/// Plays at sixty frames a second, beside whatever the workers do.
LongestFrame PlayInRealTime(Session& session, const std::function<bool(int)>& goesOn) {
    session.longestFrame.emplace();
    // The condition is asked before each frame and gets its number, starting at 0. If it says no
    // at once, no frame is played and the record stays as it was created.
    for (int frame = 0; goesOn(frame); frame++) {
        session.StepBesideWorkers();
    }
    // Takes the record out of the session and leaves none behind. This also ends a watch that
    // watch-frames began, so longest-frame fails until watch-frames is used again.
    return *std::exchange(session.longestFrame, {});
}

/// Saves the world as an autosave does it.
void MeasureAutosave(Session& session, const Command&) {
    constexpr int kFramesBefore = 120;
    // A world that has not been saved yet has no path, so it gets one here for the save to write
    // to.
    if (Main::worldPathName().empty()) {
        Main::ActiveWorldFileData->Path = WorldFile::CreateMetadata("Measured", false, Main::GameMode())->Path;
    }
    // Two seconds of ordinary play, at sixty frames a second, to compare the save with.
    const LongestFrame before = PlayInRealTime(session, [](int frame) { return frame < kFramesBefore; });
    WorldGen::saveAndPlay();
    // Plays for as long as any user thread runs, so another thread besides the save would lengthen
    // the measurement.
    const LongestFrame during = PlayInRealTime(session, [](int) { return ThreadManager::IsAnyUserThreadRunning(); });
    fmt::print("autosave     the longest frame in ms: {:.1f} by the clock, {:.1f} of processor time; before it {:.1f}, "
               "{:.1f}\n",
               during.byTheClock, during.ofProcessorTime, before.byTheClock, before.ofProcessorTime);
}

/// Whoever has got no further in the last half second is set on the next ground ahead.
void HelpOnward(Player& player, float& lastX) {
    constexpr int kFarthest = 200;
    constexpr int kHighest = 60;
    // The new position is stored while the old one is compared, so each call looks at the distance
    // since the last call, whether or not it helps. With a width of 20 pixels, 25 pixels count as
    // progress and 15 do not.
    if (Abs(player.position.X - std::exchange(lastX, player.position.X)) > player.width) {
        return;
    }
    const Point feet = player.Bottom().ToTileCoordinates();
    // Goes outward column by column, and within a column from the level of the feet both up and
    // down. The nearest column with room therefore wins, even if a farther one would need less of
    // a climb. If no place is found, the player stays put.
    for (int ahead = 4; ahead < kFarthest; ahead++) {
        for (int rise = 0; rise < kHighest; rise++) {
            for (const int y : {feet.Y - rise, feet.Y + rise}) {
                const std::optional<Point> place = StandBeside({feet.X + player.direction * ahead, y}, true);
                // The place found may lie beside the cell that was asked for, so its side is
                // checked. Facing left from column 100, column 95 gives -5 * -1 = 5 and is
                // accepted, while 102 gives -2 and is not.
                if (place && (place->X - feet.X) * player.direction > 0) {
                    player.SetBottom(Vector2(place->X, place->Y) * 16);
                    // The old speed and the old start of a fall belong to the place that was left.
                    // Kept, they could count the move downward as a long fall.
                    player.velocity = {};
                    player.fallStart = place->Y;
                    return;
                }
            }
        }
    }
}

void Print(const LongestFrame& longest, std::string_view name) {
    // Positions are in pixels and a tile is 16 of them wide, so the place is printed in tiles.
    const Vector2 place = Main::LocalPlayer().position / 16;
    fmt::print("{:<12} the longest frame in ms: {:.1f} by the clock, {:.1f} of processor time, in which {} KB were "
               "uploaded and {} images awaited ({}); at {}, {}; peak {} MB\n",
               name, longest.byTheClock, longest.ofProcessorTime, longest.work.uploadedBytes / 1024,
               longest.work.awaitedImages, longest.work.lastAwaitedImage, ToInt(place.X), ToInt(place.Y),
               PeakMegabytes());
}

/// Starts as after a loading screen. The keys that are held say where to.
void MeasureWalk(Session& session, const Command& command) {
    constexpr int kFramesBefore = 60;
    constexpr int kHalfASecond = 30;
    session.SetRasterizing(true);
    const ScopeGuard done([&] { session.SetRasterizing(false); });
    Player& player = Main::LocalPlayer();
    // All the work is in the condition: each call readies an image for the surroundings of the
    // player, until there is none left.
    while (SceneRequests::ReadyNextImage(player.Center().ToTileCoordinates())) {
    }
    // Played before the record begins, so that the first second after the start does not decide
    // the longest frame.
    session.Step(kFramesBefore);

    float lastX = 0;
    const int frames = command.Int(1) * 60;
    const LongestFrame longest = PlayInRealTime(session, [&](int frame) {
        // This runs before every frame, so neither fights nor falls can end the walk. The start of
        // the fall is moved along with the player, in tiles, and so no height builds up.
        player.statLife = player.statLifeMax;
        player.fallStart = ToInt(player.position.Y) / 16;
        // True at frames 0, 30, 60 and so on. HelpOnward needs this gap, because it judges by the
        // distance covered since its last call.
        if (frame % kHalfASecond == 0) {
            HelpOnward(player, lastX);
        }
        return frame < frames;
    });
    Print(longest, command.Word(0));
}

void WatchFrames(Session& session, const Command&) {
    // Rasterizing and the record both stay on after the verb has returned, so that the frames of
    // the following verbs are watched.
    session.SetRasterizing(true);
    session.longestFrame.emplace();
}

void PrintLongestFrame(Session& session, const Command& command) {
    if (!session.longestFrame) {
        throw ScriptFailure("no frames are watched");
    }
    Print(*session.longestFrame, command.Word(0));
    // Starts a new record, so that the next longest-frame covers only the frames after this one.
    session.longestFrame.emplace();
}

/// Turns every fifth block in view into a glowing one, since what lies in the dark is not drawn.
void Floodlight(Session&, const Command&) {
    constexpr int kSpacing = 5;
    const Point centre = Main::LocalPlayer().Center().ToTileCoordinates();
    // Half a screen in tiles, as 32 is 2 * 16: a width of 1920 pixels gives 60 tiles to each side.
    const Point reach(Main::screenWidth() / 32, Main::screenHeight() / 32);
    // The bounds are cut off at the edges of the world, so that no cell outside it is touched.
    // Both loops go in steps of five, so one cell in 25 is looked at.
    for (int x = Max(0, centre.X - reach.X); x < Min(Main::maxTilesX, centre.X + reach.X); x += kSpacing) {
        for (int y = Max(0, centre.Y - reach.Y); y < Min(Main::maxTilesY, centre.Y + reach.Y); y += kSpacing) {
            // Empty cells are left alone, so the shape of the ground does not change.
            if (WorldGen::SolidTile(x, y)) {
                Main::tile(x, y).type(TileID::DiamondGemspark);
            }
        }
    }
}

constexpr Verb kVerbs[] = {
    {"measure", "NAME [FRAMES]", Measure},         {"measure-battle", "NAME [FRAMES]", MeasureBattle},
    {"measure-drawing", "NAME", MeasureDrawing},   {"measure-autosave", "", MeasureAutosave},
    {"measure-walk", "NAME SECONDS", MeasureWalk}, {"watch-frames", "", WatchFrames},
    {"longest-frame", "NAME", PrintLongestFrame},  {"floodlight", "", Floodlight}};

} // namespace

std::span<const Verb> MeasureVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
