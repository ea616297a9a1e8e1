/*
 * Carves lakes and gives the slope of the sea floor. A lake is a row of overlapping bowls:
 * SonOfLakinater moves and shrinks a Lake step by step, CarveLakeStep scans the box around it, and
 * CarveLakeCell digs, fills or plugs each cell. The water line stays at the row where the lake
 * began, however far the bowl sinks. Only the first step also clears the mouth above that row.
 */
#include "game/worldgen/generation/Lakes.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Grass.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"

namespace sod::WorldGen {

namespace {

/// How steeply the sea floor falls up to a distance from the shore, on an ordinary coast and on a shallow shelf.
struct SeaSlope {
    // Exclusive bound. The rows of the table must stay in rising order, as the first one that fits
    // is taken.
    int below;
    double ordinary;
    double shelf;
};

constexpr SeaSlope kSeaSlopes[] = {{3, 0.2, 0.001},    {6, 0.15, 0.002},    {9, 0.1, 0.004},    {15, 0.07, 0.007},
                                   {50, 0.05, 0.01},   {75, 0.04, 0.014},   {100, 0.03, 0.019}, {125, 0.02, 0.027},
                                   {150, 0.01, 0.038}, {175, 0.005, 0.052}, {200, 0.001, 0.08}, {230, 0.01, 0.12},
                                   {235, 0.05, 0.16},  {240, 0.1, 0.27},    {245, 0.05, 0.43},  {255, 0.01, 0.6}};

struct Lake {
    Point start;
    bool lava;
    Vector2D position;
    double size = 0;
    /// The share of its steps that are left.
    double youth = 1;
};

void Excavate(int x, int y) {
    Main::tile(x, y).active(false);
    if (!gen) {
        SquareTileFrame(x, y, true);
    }
    // The type is still read after the cell was made inactive, so it tells what was dug away. Mud
    // that now lies bare at the sides and below gets jungle grass.
    if (IsAnyOf(Main::tile(x, y).type(), {TileID::Mud, TileID::JungleGrass})) {
        for (const Point step : {Point(-1, 0), Point(1, 0), Point(0, 1)}) {
            SpreadGrass(x + step.X, y + step.Y, TileID::Mud, TileID::JungleGrass, true);
        }
    }
}

void CarveLakeCell(const Lake& lake, int x, int y, bool inMouth) {
    const Tile tile = Main::tile(x, y);
    const int surface = lake.start.Y;
    const double dx = Abs(x - lake.position.X);
    const double dy = Abs(y - lake.position.Y);
    // The bowl starts wide and flat and ends rounder. With size 20 the limit below is 8: at youth
    // 1 that reaches about 27 columns sideways and 1.6 rows down, at youth 0 about 13 columns and
    // 5.7 rows.
    const double distance =
        Vector2D(Utils::Lerp(dx * 0.6, dx * 0.3, lake.youth), Utils::Lerp(dy * 1.4, dy * 5, lake.youth)).Length();
    if (distance < lake.size * 0.4) {
        // The top two rows are filled only where the neighbours hold the water; deeper cells are
        // filled without asking.
        if (y > surface + 1 || (y >= surface && WillWaterPlacedHereStayPut(x, y))) {
            tile.liquid(255);
            tile.lava(lake.lava);
        }
        Excavate(x, y);
    } else if (y > surface + 1 && distance < lake.size && tile.liquid() == 0) {
        // Plugs the caves through which the lake would drain.
        if (dx * 0.8 < lake.size &&
            !IsAnyOf(WallID::None, {tile.wall(), Main::tile(x - 1, y).wall(), Main::tile(x + 1, y).wall(),
                                    Main::tile(x, y + 1).wall()})) {
            // The cell comes back with whatever type it still has. All four walls must be there,
            // so open air isn't plugged, and the limit on dx matters early on, when the flat
            // ellipse reaches much further sideways.
            tile.active(true);
        }
    } else if (inMouth && y < surface && y > GenVars::worldSurfaceLow - 20 && !TileID::Sets::Clouds[tile.type()]) {
        Excavate(x, y);
    }
}

void CarveLakeStep(const Lake& lake, bool firstStep) {
    const int right = Min(Main::maxTilesX, ToInt(lake.position.X + 4 * lake.size));
    const int bottom = Min(Main::maxTilesY, ToInt(lake.position.Y + 2 * lake.size));
    for (int x = Max(0, ToInt(lake.position.X - 4 * lake.size)); x < right; x++) {
        const double fromStart = Abs(x - lake.start.X);
        // Falls from 2.3 at the start to 0 at the right bound; its fourth power makes the mouth a
        // funnel that widens upwards. With size 20 and no edge near, a column 40 away has a flare
        // of 1.75, and is cleared only from 18 rows above the surface.
        const double nearness = (1 - fromStart / (right - lake.start.X)) * 2.3;
        const double flare = nearness * nearness * (nearness * nearness);
        for (int y = Max(0, ToInt(lake.position.Y - 3 * lake.size)); y < bottom; y++) {
            CarveLakeCell(lake, x, y,
                          firstStep && fromStart * 0.7 < lake.size * 0.4 + flare * 0.5 * Abs(y - (lake.start.Y + 5)));
        }
    }
}

} // namespace

bool WillWaterPlacedHereStayPut(int x, int y) {
    const auto holds = [](Tile tile) { return IsBlock(tile) || tile.liquid() == 255; };
    return holds(Main::tile(x, y + 1)) && holds(Main::tile(x - 1, y)) && holds(Main::tile(x + 1, y));
}

void SonOfLakinater(int i, int j, double strengthMultiplier) {
    Lake lake{.start = {i, j}, .lava = getGoodWorldGen && GenDice::OneIn(3), .position = {i, j}};
    lake.size = GenDice::Next(15, 31) * strengthMultiplier;
    double steps = GenDice::Next(30, 61);
    // Both can apply, which makes the lake 1.69 times as large and long.
    for (const bool larger : {GenDice::OneIn(5), drunkWorldGen}) {
        if (larger) {
            lake.size *= 1.3;
            steps *= 1.3;
        }
    }
    double drift = GenDice::NextDouble() * 0.002;
    Vector2D velocity;
    if (GenDice::OneIn(4)) {
        velocity.X = GenDice::Next(-50, 51) * 0.01;
        drift = GenDice::NextDouble() * 0.004 + 0.001;
    } else {
        velocity.X = GenDice::Next(-15, 16) * 0.01;
    }
    velocity.Y = GenDice::Next(101) * 0.01;
    // The size loses up to 1 a step, so a small lake may end before its steps run out.
    for (int step = 0; step < steps && lake.size > 3; step++) {
        lake.size -= GenDice::Next(11) * 0.1;
        lake.youth = (steps - step - 1) / steps;
        CarveLakeStep(lake, step == 0);
        lake.position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Next(-100, 101) * drift, -1, 1);
        // The lower bound rises from about 0 to 0.5 as the lake ages, so that its last bowls go on
        // sinking.
        velocity.Y = Clamp(velocity.Y + GenDice::Next(-100, 101) * 0.01, (1 - lake.youth) * 0.5, 1);
    }
}

double TuneOceanDepth(int count, double depth, bool floridaStyle) {
    for (const SeaSlope& slope : kSeaSlopes) {
        if (count < slope.below) {
            // Adds 10 to 19 times the slope: at column 210 that is 0.1 to 0.19 rows on an ordinary
            // coast, but 1.2 to 2.28 on a shelf. From column 255 on the depth stays as it is.
            return depth + GenDice::Next(10, 20) * (floridaStyle ? slope.shelf : slope.ordinary);
        }
    }
    return depth;
}

} // namespace sod::WorldGen
