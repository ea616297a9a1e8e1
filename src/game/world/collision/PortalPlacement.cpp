// Where a portal may open, and what holds it up.

#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Objects.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/messages/Projectiles.h"
#include "game/world/collision/LineGeometry.h"
#include "game/world/collision/PortalGate.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::PortalHelper {
namespace {

/// The ways into a flat surface: a floor, a ceiling and the two walls.
constexpr Array<Point, 4> EDGES{Point(0, 1), Point(0, -1), Point(1, 0), Point(-1, 0)};
/// The ways out of the slopes 1 to 4.
constexpr Array<Point, 4> SLOPE_OFFSETS{Point(1, -1), Point(-1, -1), Point(1, 1), Point(-1, 1)};

// The position is the gate's centre in pixels. The angle, in radians, is a half turn on a floor, 0
// under a ceiling and a quarter turn on a wall to the right; SupportedTilesAreFine reads the kind
// of surface back from it.
struct Placement {
    Vector2 position;
    float angle = 0;
};

/// Three cells in a row.
struct Run {
    Point middle;
    // The sign tells IsValidLine which side is open: (1, 0) opens upwards, (-1, 0) downwards.
    Point step;

    template <typename Test>
    bool All(Test test) const {
        return test(Main::tile(middle.X - step.X, middle.Y - step.Y)) && test(Main::tile(middle.X, middle.Y)) &&
               test(Main::tile(middle.X + step.X, middle.Y + step.Y));
    }
};

// An inactive block still counts here, so it keeps the space in front of a surface closed;
// CanSupport is what rejects it as a base.
bool BlockPortals(Tile tile) {
    return tile.active() && Main::tileSolid[tile.type()] && !Main::tileCut[tile.type()] &&
           !TileID::Sets::BreakableWhenPlacing[tile.type()];
}

bool CanSupport(Tile tile) {
    return BlockPortals(tile) && !tile.inActive() && DoesTileTypeSupportPortals(tile.type());
}

bool SupportedNormal(Tile tile) {
    return CanSupport(tile) && !TileID::Sets::NotReallySolid[tile.type()] && tile.blockType() == Tile::Type_Solid;
}

bool SupportedHalfbrick(Tile tile) {
    return CanSupport(tile) && tile.halfBrick();
}

bool SupportedSlope(Run run, int slope) {
    return run.All([slope](Tile tile) { return CanSupport(tile) && tile.slope() == slope; });
}

/// The first solid cell on the line between two positions, or else the last.
Point FindCollision(Vector2 startPosition, Vector2 stopPosition) {
    Point last;
    const auto visit = [&](int x, int y) {
        last = {x, y};
        // Returning false ends the walk on the solid cell. If the line runs out first, `last` is
        // an open cell, which FindPlacement turns down.
        return !WorldGen::SolidOrSlopedTile(x, y);
    };
    Utils::PlotLine(startPosition.ToTileCoordinates(), stopPosition.ToTileCoordinates(), visit, /*jump=*/false);
    return last;
}

/// Three blocks of one shape with nothing in front of them.
bool IsValidLine(Run surface) {
    const Tile middle = Main::tile(surface.middle.X, surface.middle.Y);
    // Turns the step by a quarter to reach the row in front: step (1, 0) at cell (10, 50) gives
    // (10, 49), just above a floor.
    const Run inFront{{surface.middle.X + surface.step.Y, surface.middle.Y - surface.step.X}, surface.step};
    return surface.All([&](Tile tile) { return CanPlacePortalOn(tile) && tile.HasSameSlope(middle); }) &&
           inFront.All([](Tile tile) { return !BlockPortals(tile); });
}

/// The centre of the cell, or of a neighbour along the surface, on which a portal fits.
std::optional<Vector2> FindValidLine(Point cell, Point step) {
    // The cell that was hit comes first, then its neighbours, so a shot at the end of a ledge
    // still fits. On a floor that spans columns 10 to 12, a hit on column 10 fails for the middles
    // 10 and 9 and settles on 11.
    for (const int shift : {0, -1, 1}) {
        const Point middle(cell.X + shift * step.X, cell.Y + shift * step.Y);
        if (IsValidLine({middle, step})) {
            return middle.ToWorldCoordinates();
        }
    }
    return std::nullopt;
}

float AngleOf(Point direction) {
    return ToFloat(std::atan2(ToDouble(direction.Y), ToDouble(direction.X)));
}

std::optional<Placement> FindPlacement(Point cell, Vector2 heading) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    if (!WorldGen::SolidOrSlopedTile(tile)) {
        return std::nullopt;
    }
    // A surface qualifies if the bolt flies into it, that is, if the heading has a positive part
    // along `inwards`. A zero heading passes neither this test nor the one for slopes.
    for (const Point inwards : EDGES) {
        if ((tile.halfBrick() && inwards.X != 0) || Vector2::Dot(inwards.ToVector2(), heading) <= 0) {
            continue;
        }
        if (const std::optional<Vector2> centre = FindValidLine(cell, {inwards.Y, -inwards.X})) {
            // A full block's surface lies 8 pixels from its centre, while the top of a half block
            // runs through the centre of its cell. For a floor in row 50 the portal sits at 800,
            // or at 808 on half blocks.
            return Placement{*centre - inwards.ToVector2() * (tile.halfBrick() ? 0.0f : 8.0f),
                             AngleOf(inwards) + MathHelper::PiOver2};
        }
    }
    if (!SLOPE_OFFSETS.IndexInRange(tile.slope() - 1)) {
        return std::nullopt;
    }
    const Point outwards = SLOPE_OFFSETS[tile.slope() - 1];
    // This step makes IsValidLine look at the `outwards` side: slope 1 leads out by (1, -1), so
    // the step is (1, 1) and the cell in front lies up and to the right.
    const std::optional<Vector2> centre = FindValidLine(cell, {-outwards.Y, outwards.X});
    if (!centre || Vector2::Dot(outwards.ToVector2(), heading) >= 0) {
        return std::nullopt;
    }
    return Placement{*centre, AngleOf(outwards) - MathHelper::PiOver2};
}

// Stops at the first match: AddPortal runs this before it opens a gate, which keeps a player at
// one gate per form.
void RemoveMyOldPortal(int form) {
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        Projectile& projectile = Main::projectile[slot];
        const Gate gate{projectile};
        if (gate.IsOpen() && projectile.owner == Main::myPlayer() && gate.form() == form) {
            projectile.Kill();
            return;
        }
    }
}

// Gates are compared as line segments between their two edges, whoever owns them, so the player's
// gate of another form can go too.
void RemoveIntersectingPortals(Vector2 position, float angle) {
    Vector2 start;
    Vector2 end;
    GetPortalEdges(position, angle, start, end);
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        Projectile& projectile = Main::projectile[slot];
        const Gate gate{projectile};
        if (!gate.IsOpen()) {
            continue;
        }
        Vector2 otherStart;
        Vector2 otherEnd;
        GetPortalEdges(projectile.Center(), gate.angle(), otherStart, otherEnd);
        if (Collision::CheckLinevLine(start, end, otherStart, otherEnd).Count() == 0) {
            continue;
        }
        // Copied before Kill, so that the message names the right projectile whatever Kill does to
        // the slot.
        const int owner = projectile.owner;
        const int identity = projectile.identity;
        // A client reports the end of someone else's gate by owner and form; a host announces it
        // by identity, after the kill.
        if (owner != Main::myPlayer() && Main::NetClientOnly()) {
            Send(NetMessage::PortalEnd{.owner = owner, .form = ToInt(gate.form())});
        }
        projectile.Kill();
        if (owner != Main::myPlayer() && Main::NetHost()) {
            Send(NetMessage::ProjectileEnd{.identity = identity, .owner = owner});
        }
    }
}

} // namespace

bool DoesTileTypeSupportPortals(int tileType) {
    return tileType != TileID::AntiPortalBlock;
}

bool CanPlacePortalOn(Tile t) {
    return DoesTileTypeSupportPortals(t.type()) && WorldGen::SolidOrSlopedTile(t);
}

int TryPlacingPortal(const Projectile& theBolt, Vector2 velocity, Vector2 /*theCrashVelocity*/) {
    // A bolt at rest has no heading, and would send the search across the whole world.
    const Vector2 heading = velocity.SafeNormalize({});
    const auto look = [&](Vector2 from) {
        // The line reaches two cells past the bolt's own movement: a velocity of (10, 0) is
        // searched over 42 pixels.
        return FindPlacement(FindCollision(from, from + velocity + heading * 32), heading);
    };
    std::optional<Placement> placement = look(theBolt.position);
    if (!placement) {
        // A flat shot meets the ground with its lower edge, long before the upper one comes near.
        placement =
            look(theBolt.position + Vector2(velocity.X > 0 ? theBolt.width : 0, velocity.Y > 0 ? theBolt.height : 0));
    }
    if (!placement) {
        return -1;
    }
    return AddPortal(theBolt, placement->position, placement->angle, ToInt(PortalBoltView{theBolt}.form()),
                     theBolt.direction);
}

int AddPortal(const Projectile& sourceProjectile, Vector2 position, float angle, int form, int direction) {
    // Checked before the removals, so a shot that cannot hold a gate leaves the existing ones
    // open.
    if (!SupportedTilesAreFine(position, angle)) {
        return -1;
    }
    RemoveMyOldPortal(form);
    RemoveIntersectingPortals(position, angle);
    const int slot =
        Projectile::NewProjectile(Projectile::InheritSource(&sourceProjectile), position, Vector2(),
                                  ProjectileID::PortalGunGate, 0, 0, Main::myPlayer(), angle, ToFloat(form));
    Main::projectile[slot].direction = direction;
    Main::projectile[slot].netUpdate = true;
    return slot;
}

bool SupportedTilesAreFine(Vector2 portalCenter, float portalAngle) {
    const Point cell = portalCenter.ToTileCoordinates();
    // A gate on a flat surface of full blocks lies on the border of two cells, and
    // ToTileCoordinates picks the one to the right or below. A ceiling in row 50 puts the gate at
    // 816, in row 51, so its support is one row up; a wall to the left likewise needs one column
    // less.
    switch (const int eighths = EighthsOfTurn(portalAngle)) {
    case 2:
    case -2:
        return Run{{eighths == 2 ? cell.X : cell.X - 1, cell.Y}, {0, 1}}.All(SupportedNormal);
    case 0:
    case 4: {
        const Run row{{cell.X, eighths == 0 ? cell.Y - 1 : cell.Y}, {1, 0}};
        // The row must be all full blocks or all half blocks; a mix has a step in it and fails.
        return row.All(SupportedNormal) || row.All(SupportedHalfbrick);
    }
    case -3:
        return SupportedSlope({cell, {1, 1}}, 1);
    case -1:
        return SupportedSlope({cell, {1, -1}}, 3);
    case 1:
        return SupportedSlope({cell, {-1, -1}}, 4);
    case 3:
        return SupportedSlope({cell, {-1, 1}}, 2);
    default:
        Main::NewText(fmt::format("Broken portal! (over4s = {} , {})", eighths, portalAngle));
        return false;
    }
}

} // namespace sod::PortalHelper
