// The four kinds of way from the desert's surface down to its hive.
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/desert/DesertDescription.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

using Actions::Chain;
using WorldUtils::Gen;

Actions::PlaceWall SandstoneWall() {
    return Actions::PlaceWall(WallID::Sandstone);
}

/// Digs out solid ground and leaves a wall.
auto Dig() {
    return Chain(Modifiers::IsSolid(), Actions::Clear(), SandstoneWall());
}

Point OnSurface(const DesertDescription& description, int x) {
    return {x, description.Surface[x]};
}

/// Spreads two or three holes evenly over the desert.
void PlaceHoles(const DesertDescription& description, int leastRadius, auto placeAt) {
    const int count = GenDice::Next(2, 4);
    for (int i = 1; i <= count; i++) {
        const int holeRadius = GenDice::Next(leastRadius, leastRadius + 3);
        // Two holes stand at a third and two thirds of the width, three at the quarters.
        const int x = description.Desert.X + ToInt(i / (count + 1.0) * description.Surface.Width());
        placeAt(description, OnSurface(description, x), holeRadius);
    }
}

/// The row where a winding shaft ends, a little way into the hive.
int ShaftBottom(const DesertDescription& description, Point mouth) {
    // A mouth 10 rows below the desert's top gives an end 32 rows below the hive's top.
    return description.Hive.Y + 2 * (mouth.Y - description.Desert.Y) + 12;
}

void DigRoughly(Point cell) {
    Gen(cell, Shapes::Rectangle(1, 1), Chain(Modifiers::Blotches(), Dig()));
}

// Hardens the solid cells left around a dug one. It has to follow the digging, whose cleared cells
// the solid test then passes over.
void LineShaft(Point cell) {
    Gen(cell, Shapes::Circle(2, 3),
        Chain(Modifiers::IsSolid(), Actions::SetTile(TileID::HardenedSand), SandstoneWall()));
}

namespace ChambersEntrance {

struct PathConnection {
    Vector2D Position;
    // 1 or -1: the side of the position on which the tunnel lies.
    double Direction;
};

/// A curve that leaves one chamber sideways and enters the next from the other side.
void DigTunnel(const PathConnection& from, const PathConnection& to) {
    // Walls and hardening reach one cell beyond the dug part because Expand stands after Clear,
    // and only sand is hardened.
    const auto brush =
        Chain(Modifiers::IsSolid(), Modifiers::Blotches(), Actions::Clear(), Modifiers::Expand(1), SandstoneWall(),
              Modifiers::OnlyTiles(TileID::Sand), Actions::SetTile(TileID::HardenedSand));
    const double reach = Abs(to.Position.X - from.Position.X) * 1.5;
    for (double amount = 0; amount <= 1; amount += 0.02) {
        const Vector2D leaving = from.Position + Vector2D(from.Direction * reach * amount, 0);
        const Vector2D arriving = to.Position + Vector2D(to.Direction * reach * (1 - amount), 0);
        const Vector2D straight = Vector2D::Lerp(from.Position, to.Position, amount);
        // At 0 the point is the start and at 1 the end. Halfway, the straight line counts for half
        // and the two sideways points for a quarter each, which bends the path.
        const Vector2D point = Vector2D::Lerp(Vector2D::Lerp(leaving, straight, amount),
                                              Vector2D::Lerp(straight, arriving, amount), amount);
        Gen(point.ToPoint(), Shapes::Rectangle(2, 4), brush);
    }
}

void PlaceAt(const DesertDescription& description, Point mouth) {
    const Point capCentre = mouth + Point(0, 2);
    ShapeData cap;
    Gen(capCentre, Shapes::Circle(24, 12), Chain(Modifiers::Blotches(), Actions::SetTile(TileID::Sand).Output(cap)));

    int side = GenDice::OneIn(2) ? -1 : 1;
    // The way in starts beyond the cap's 24 columns, on the side away from the first chamber, and
    // heads towards it.
    List<PathConnection> connections{{{mouth.X - 26 * side, mouth.Y - 8}, ToDouble(side)}};
    ShapeData chambers;
    const int count = GenDice::Next(2, 4);
    for (int i = 1; i <= count; i++) {
        // With three chambers and a hive 90 rows below the mouth, the depths are about 30, 60 and
        // 90, each up to 8 rows off.
        const int depth = GenDice::Between(-8, 8) + ToInt(i / ToDouble(count) * (description.Hive.Y - mouth.Y));
        const int distance = GenDice::Between(20, 40);
        const int halfWidth = GenDice::Between(18, 28) / 2;
        Gen(mouth, Shapes::Circle(halfWidth, 3),
            Chain(Modifiers::Offset(distance * side, depth), Modifiers::Blotches(), Actions::Clear().Output(chambers),
                  SandstoneWall()));
        // Tunnels meet a chamber at the edge nearest the mouth's column: side 1, distance 30 and
        // half width 10 give 20 columns to the right, facing back with -1. The next tunnel leaves
        // from the same point, towards the opposite side.
        connections.Add({{mouth.X + side * (distance - halfWidth), mouth.Y + depth}, ToDouble(-side)});
        side = -side;
    }
    Gen(mouth, ModShapes::OuterOutline(chambers),
        Chain(Modifiers::Expand(1), Modifiers::OnlyTiles(TileID::Sand), Actions::SetTile(TileID::HardenedSand),
              SandstoneWall()));

    for (int i = 1; i < connections.Count(); i++) {
        DigTunnel(connections[i - 1], connections[i]);
    }
    // Clears the walls around the cap, where the first tunnel begins above the mouth's row.
    Gen(capCentre, Shapes::Rectangle({-29, -12, 58, 12}),
        Chain(Modifiers::NotInShape(cap), Modifiers::Expand(1), Actions::PlaceWall(WallID::None)));
}

void Place(const DesertDescription& description) {
    PlaceAt(description, OnSurface(description, description.Desert.Center().X + GenDice::Between(-40, 40)));
}

} // namespace ChambersEntrance

namespace AnthillEntrance {

void PlaceAt(const DesertDescription& description, Point mouth, int holeRadius) {
    const Point base = mouth + Point(0, 6);
    ShapeData cone;
    Gen(base, Shapes::Tail(2 * holeRadius, {0, -1.5 * holeRadius}), Actions::SetTile(TileID::Sand).Output(cone));

    for (Point cell(mouth.X, mouth.Y - holeRadius - 3); cell.Y < ShaftBottom(description, mouth); cell.Y++) {
        // Inside the cone the shaft stays one cell wide with clean edges, and it turns rough from
        // the mouth down.
        if (cell.Y < mouth.Y) {
            Gen(cell, Shapes::Rectangle(1, 1), Dig());
        } else {
            DigRoughly(cell);
        }
        LineShaft(cell);
        if (cell.Y < mouth.Y || cell.Y % 3 != 0) {
            continue;
        }
        cell.X += GenDice::Between(-1, 1);
        DigRoughly(cell);
        if (cell.Y >= mouth.Y + 5) {
            // Packs sand around the shaft but skips cells with a sandstone wall, which keeps the
            // part already lined from being filled. LineShaft then hardens the fresh sand next to
            // the shaft.
            Gen(cell, Shapes::Circle(holeRadius, 3),
                Chain(Modifiers::SkipWalls(WallID::Sandstone), Actions::SetTile(TileID::Sand)));
            Gen(cell, Shapes::Circle(holeRadius - 2, 3), SandstoneWall());
        }
        LineShaft(cell);
    }

    // Opens the cone's top. At a radius of 15 this is 19 rows above the base, 7 columns to a side
    // and 5 rows up and down.
    const Point tip = base + Point(0, 3 - ToInt(1.5 * holeRadius));
    Gen(tip, Shapes::Circle(holeRadius / 2, holeRadius / 3),
        Chain(Actions::ClearTile(), Modifiers::Expand(1), Actions::PlaceWall(WallID::None)));
    Gen(base, ModShapes::All(cone), Actions::Smooth());
}

} // namespace AnthillEntrance

namespace LarvaHoleEntrance {

void PlaceAt(const DesertDescription& description, Point mouth, int holeRadius) {
    ShapeData hole;
    Gen(mouth, Shapes::Rectangle({-holeRadius, -2 * holeRadius, 2 * holeRadius, 2 * holeRadius}),
        Actions::Clear().Output(hole));
    Gen(mouth, Shapes::Tail(2 * holeRadius, {0, 1.5 * holeRadius}), Actions::Clear().Output(hole));
    // Moved down a row and widened by one, the shape touches the solid rim of the hole.
    Gen(mouth, ModShapes::All(hole),
        Chain(Modifiers::Offset(0, 1), Modifiers::Expand(1), Modifiers::IsSolid(), Actions::Smooth(true)));

    for (Point cell(mouth.X, mouth.Y + ToInt(1.5 * holeRadius)); cell.Y < ShaftBottom(description, mouth); cell.Y++) {
        DigRoughly(cell);
        LineShaft(cell);
        if (cell.Y % 3 == 0) {
            cell.X += GenDice::Between(-1, 1);
            DigRoughly(cell);
            LineShaft(cell);
        }
    }
    // Follows the shaft, whose lining would otherwise leave walls in the lower part of the open
    // hole.
    Gen(mouth + Point(0, 2), ModShapes::All(hole), Actions::PlaceWall(WallID::None));
}

} // namespace LarvaHoleEntrance

namespace PitEntrance {

// Half a cosine wave, level at both ends: 0 gives 0, 0.5 gives 0.5 and 1 gives 1.
double SmootherStep(double delta) {
    return std::cos(Clamp(delta, 0.0, 1.0) * ToDouble(MathHelper::Pi)) * -0.5 + 1 - 0.5;
}

/// The funnel narrows to half over its lowest two fifths.
double GetHoleRadiusScaleAt(double yProgress) {
    // At 0.8 the step is 0.5, so the scale is 0.75.
    return yProgress < 0.6 ? 1 : (1 - SmootherStep((yProgress - 0.6) / 0.4)) * 0.5 + 0.5;
}

void DigColumn(const DesertDescription& description, Point mouth, int offset, int holeRadius) {
    const int x = mouth.X + offset;
    const int surface = description.Surface[x];
    // Walls begin more than 15 rows under the mouth in the middle and 12 at the hole's edge, so
    // their upper border sags.
    const double wallLine = std::pow(offset / ToDouble(holeRadius), 2) * -3 + 15;
    for (int y = surface; y <= description.Hive.Y + 10; y++) {
        const double progress = Clamp((y - surface) / ToDouble(description.Hive.Y - description.Desert.Y), 0.0, 1.0);
        const int radius = ToInt(GetHoleRadiusScaleAt(progress) * holeRadius);
        // A band three cells wide beyond the radius forms the side of the pit, which is hardened
        // only below about a third of the way.
        if (Abs(offset) >= radius + 3) {
            continue;
        }
        const Tile tile = Main::tile(x, y);
        if (Abs(offset) < radius) {
            tile.ClearEverything();
        } else if (progress > 0.35) {
            tile.ResetToType(TileID::HardenedSand);
        }
        if (wallLine < y - mouth.Y) {
            tile.wall(WallID::Sandstone);
            WorldGen::SquareWallFrame(x, y - 1);
            WorldGen::SquareWallFrame(x, y);
        }
    }
}

void Place(const DesertDescription& description) {
    const int holeRadius = GenDice::Next(6, 9);
    const Point mouth = OnSurface(description, description.CombinedArea.Center().X);
    for (int offset = -holeRadius - 3; offset < holeRadius + 3; offset++) {
        DigColumn(description, mouth, offset, holeRadius);
    }

    // Round off the lip.
    for (int offset = -holeRadius - 4; offset < holeRadius + 4; offset++) {
        // The squares make a curve: 1, 4 and 9 rows are cleared at one, two and three columns from
        // the outer edge, and 10 further in.
        const int fromEdge = holeRadius + 4 - Abs(offset);
        const Point top = OnSurface(description, mouth.X + offset);
        for (int depth = 0; depth < Min(10, fromEdge * fromEdge); depth++) {
            Main::tile(top.X, top.Y + depth).ClearEverything();
        }
    }
}

} // namespace PitEntrance
} // namespace

// All four begin at the rows stored in description.Surface, so the map has to match the ground by
// now, or the mouths would sit too high or too low.
void DesertEntrances::PlaceAny(const DesertDescription& description) {
    switch (GenDice::Next(4)) {
    case 0:
        ChambersEntrance::Place(description);
        break;
    case 1:
        PlaceHoles(description, 15, AnthillEntrance::PlaceAt);
        break;
    case 2:
        PlaceHoles(description, 13, LarvaHoleEntrance::PlaceAt);
        break;
    default:
        PitEntrance::Place(description);
        break;
    }
}

} // namespace sod
