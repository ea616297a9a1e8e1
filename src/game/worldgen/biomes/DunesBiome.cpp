/*
 * Heaps sand into two ridges that overlap at the origin. Place rolls the sizes and makes both
 * descriptions, each with its ground heights, area and wind; PlaceSingle then lines up hills,
 * PlaceHill shapes each from two curves, and HeapColumn fills the columns under those curves.
 * Hills take their base from the description's Surface, which is made before any sand is placed,
 * so earlier heaps do not lift later ones.
 */
#include "game/worldgen/biomes/DunesBiome.h"

#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/desert/SurfaceMap.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {
namespace {

enum class WindDirection { Left, Right };

struct DunesDescription {
    static DunesDescription CreateFromPlacement(Point origin, int width, int height) {
        const Rectangle area(origin.X - width / 2, origin.Y - height / 2, width, height);
        // Hills can start a little outside the area, so the ground heights extend 20 columns past
        // each side.
        return {SurfaceMap::FromArea(area.X - 20, width + 40), area,
                GenDice::OneIn(2) ? WindDirection::Left : WindDirection::Right};
    }

    SurfaceMap Surface;
    Rectangle Area;
    WindDirection Wind;
};

/// Fills a column with sand from the crest to a little under the old ground; deepest in the middle of the field.
void HeapColumn(Point crest, const DunesDescription& description) {
    // In a field 200 wide the sand reaches 30 cells under the old ground at the middle, 3 times
    // the root of 100, and no deeper than the old ground at the edge.
    const int fromEdge = description.Area.Width / 2 - Abs(crest.X - description.Area.Center().X);
    const int depth = ToInt(std::sqrt(Max(0, fromEdge)) * 3);
    for (int y = crest.Y - 10; y < crest.Y; y++) {
        if (const Tile tile = Main::tile(crest.X, y); tile.active() && tile.type() != TileID::Sand) {
            tile.ClearEverything();
        }
    }
    for (int y = crest.Y; y < description.Surface[crest.X] + depth; y++) {
        Main::tile(crest.X, y).ResetToType(TileID::Sand);
        Tile::SmoothSlope(crest.X, y);
    }
}

Point Midpoint(Point a, Point b) {
    return {(a.X + b.X) / 2, (a.Y + b.Y) / 2};
}

void PlaceCurvedLine(Point startPoint, Point endPoint, Point anchorOffset, const DunesDescription& description) {
    const Point anchor = Midpoint(startPoint, endPoint) + anchorOffset;
    const Vector2D start(startPoint.X, startPoint.Y);
    const Vector2D control(anchor.X, anchor.Y);
    const Vector2D end(endPoint.X, endPoint.Y);
    Point last(-1, -1);
    for (double t = 0; t <= 1; t += 0.5 / (end.X - start.X)) {
        const Point crest =
            Vector2D::Lerp(Vector2D::Lerp(start, control, t), Vector2D::Lerp(control, end, t), t).ToPoint();
        if (crest != last) {
            last = crest;
            HeapColumn(crest, description);
        }
    }
}

/// The wind pushes the peak along, rounds the side that it blows on and hollows the other.
void PlaceHill(int startX, int endX, double scale, const DunesDescription& description) {
    const Point start(startX, description.Surface[startX]);
    const Point end(endX, description.Surface[endX]);
    Point peak = Midpoint(start, end) - Point(0, ToInt(scale * 35));
    const int span = end.X - peak.X;
    const bool blowsRight = description.Wind == WindDirection::Right;
    // The shift is at most a quarter of the half-width, so the peak stays between both ends.
    peak.X += (blowsRight ? 1 : -1) * GenDice::Between(span / 16, span / 4);

    const int lift = ToInt(scale * 12);
    const Point windward(0, -(lift / 2));
    const Point leeward(0, lift);
    PlaceCurvedLine(start, peak, blowsRight ? windward : leeward, description);
    PlaceCurvedLine(peak, end, blowsRight ? leeward : windward, description);
}

void PlaceSingle(const DunesDescription& description, double heightScale, StructureMap& structures) {
    const Rectangle area = description.Area;
    const int hills = GenDice::Next(3) + 7;
    // Hills are twice as wide as their spacing, so neighbours overlap by about half.
    const int width = ToInt(2.0 / (hills + 1) * area.Width);
    for (int i = 0; i < hills; i++) {
        const int x = ToInt(i / (hills + 1.0) * area.Width + area.X) + 2 * width / 5 + GenDice::Between(-5, 5);
        // Rises from 0 at the outer hills to at most 1 in the middle, which gives scales from 0.2
        // to 0.5 before `heightScale`.
        const double centrality = 1 - Abs(i / (hills - 1.0) - 0.5) * 2;
        PlaceHill(x - width / 2, x + width / 2, (centrality * 0.3 + 0.2) * heightScale, description);
    }
    for (int broadHills = GenDice::Next(2) + 1; broadHills > 0; broadHills--) {
        const int x = area.Center().X + GenDice::Between(-10, 10);
        PlaceHill(x - area.Width / 4, x + area.Width / 4, heightScale * 0.8, description);
    }
    structures.AddStructure(area, 20);
}

} // namespace

void DunesBiome::Configure(const GameConfiguration& configuration) {
    configuration.Read("SingleDunesWidth", _singleDunesWidth);
    configuration.Read("HeightScale", _heightScale);
}

bool DunesBiome::Place(Point origin, StructureMap& structures) {
    const int leftHeight = ToInt(_heightScale * GenDice::Next(60, 100));
    const int rightHeight = ToInt(_heightScale * GenDice::Next(60, 100));
    const int leftWidth = _singleDunesWidth.GetRandom(WorldGen::genRand());
    const int rightWidth = _singleDunesWidth.GetRandom(WorldGen::genRand());
    // Each centre is moved out by half its width less 30, so the ridges share 60 columns: a left
    // ridge 200 wide spans origin - 170 to origin + 30.
    const auto left =
        DunesDescription::CreateFromPlacement(origin - Point(leftWidth / 2 - 30, 0), leftWidth, leftHeight);
    const auto right =
        DunesDescription::CreateFromPlacement(origin + Point(rightWidth / 2 - 30, 0), rightWidth, rightHeight);
    PlaceSingle(left, _heightScale, structures);
    PlaceSingle(right, _heightScale, structures);
    return true;
}

} // namespace sod
