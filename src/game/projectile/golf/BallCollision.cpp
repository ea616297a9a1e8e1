/*
 * Moves a ball through the tile world for one tick and bounces it off what it meets. Step splits
 * the motion into short pieces; in each, PassThrough looks at what the centre is in, the ball
 * advances, and Bounce takes the nearest face from GetClosestEdgeToCircle and reflects the ball.
 * That search walks the tiles under the ball and tests the faces that EdgesAgainst picks for the
 * direction. A Ball holds the working state, with speeds per piece instead of per tick, and
 * reaches the entity only at the end. The listener is told of each contact and passage.
 */
#include "game/projectile/golf/BallCollision.h"

#include "base/utils/Geometry.h"
#include "game/entities/Entity.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Physics::BallCollision {
namespace {

/// The faces of a tile. A slope is named for the corner that is solid.
enum TileEdges : unsigned {
    // One bit each, so that a set of faces can be joined with | and narrowed with &.
    Top = 1,
    Bottom = 2,
    Left = 4,
    Right = 8,
    TopLeftSlope = 16,
    TopRightSlope = 32,
    BottomLeftSlope = 64,
    BottomRightSlope = 128,
};

// Measured from the tile's upper left corner until Moved() shifts it into the world.
struct LineSegment {
    Vector2 Start;
    Vector2 End;

    LineSegment Moved(Vector2 offset) const { return {Start + offset, End + offset}; }
};

struct Contact {
    Vector2 point;
    Tile tile;
    float distanceSquared;
};

constexpr float kSide = kTileSize;

/// The sloped face of each `Tile::slope()`, and the straight ones that are left beside it.
struct Slope {
    unsigned face = 0;
    unsigned sides = 0;
    LineSegment line;
};

// Indexed by slope, so the order must stay. Slope 1 is solid at the lower left: its face runs from
// the upper left corner to the lower right, and its bottom and left sides remain. Entry 0 is a
// placeholder for tiles without a slope.
constexpr Array<Slope, 5> kSlopes{{
    {},
    {BottomLeftSlope, Bottom | Left, {{0.0f, 0.0f}, {kSide, kSide}}},
    {BottomRightSlope, Bottom | Right, {{0.0f, kSide}, {kSide, 0.0f}}},
    {TopLeftSlope, Top | Left, {{0.0f, kSide}, {kSide, 0.0f}}},
    {TopRightSlope, Top | Right, {{0.0f, 0.0f}, {kSide, kSide}}},
}};

bool IsPositionInsideTile(Vector2 position, Point cell, Tile tile) {
    // The place within the tile as fractions from 0 to 1, with v growing downwards. On slope 1 the
    // point (0.25, 0.75) is inside, as v > u, while (0.75, 0.25) is in the open corner.
    const float u = position.X / kSide - cell.X;
    const float v = position.Y / kSide - cell.Y;
    switch (tile.slope()) {
    case 0:
        return !tile.halfBrick() || v > 0.5f;
    case 1:
        return v > u;
    case 2:
        return v > 1 - u;
    case 3:
        return v < 1 - u;
    case 4:
        return v < u;
    default:
        return false;
    }
}

struct Surroundings {
    Tile tile;
    BallPassThroughType type;
};

/// What the ball's centre is in, if anything.
std::optional<Surroundings> CheckForPassThrough(Vector2 centre) {
    const Point cell = centre.ToTileCoordinates();
    const Tile tile = Main::tile(cell.X, cell.Y);
    // A tile that counts here settles the matter alone: in the open corner of a slope or above a
    // half brick the answer is nothing, and liquid is not looked at.
    if (tile.nactive()) {
        return IsPositionInsideTile(centre, cell, tile) ? std::optional(Surroundings{tile, BallPassThroughType::Tile})
                                                        : std::nullopt;
    }
    // Liquid fills its cell from the bottom, 255 being full. An amount of 51 reaches a fifth of
    // the way up, and a centre above that is still in the air.
    const float surface = (cell.Y + 1) * kSide - tile.liquid() / 255.0f * kSide;
    if (tile.liquid() == 0 || centre.Y <= surface) {
        return std::nullopt;
    }
    const BallPassThroughType liquid = tile.lava()    ? BallPassThroughType::Lava
                                       : tile.honey() ? BallPassThroughType::Honey
                                                      : BallPassThroughType::Water;
    return Surroundings{tile, liquid};
}

bool IsBallInWorld(Vector2 position, Vector2 size) {
    constexpr float kMargin = 32;
    return position.X > kMargin && position.Y > kMargin && position.X + size.X < Main::maxTilesX * kSide - kMargin &&
           position.Y + size.Y < Main::maxTilesY * kSide - kMargin;
}

/// Whether a neighbour hides the face that it shares with a tile: it is solid, and whole on that side.
bool Hides(Tile neighbour, int openSlope, int otherOpenSlope, bool toleratesHalf) {
    // The two slopes are those that lack the shared side. For a tile's bottom these are 1 and 2,
    // the slopes of the tile below that have no top. Hidden faces are dropped so that a ball
    // rolling over a row of blocks does not catch on the seams.
    return neighbour.nactive() && WorldGen::IsBlockType(neighbour.type()) && neighbour.slope() != openSlope &&
           neighbour.slope() != otherOpenSlope && (toleratesHalf || !neighbour.halfBrick());
}

std::optional<LineSegment> GetTopOrBottomEdge(unsigned edges, int x, int y, Tile tile) {
    if ((edges & Bottom) != 0) {
        return Hides(Main::tile(x, y + 1), 1, 2, false) ? std::nullopt
                                                        : std::optional(LineSegment{{0.0f, kSide}, {kSide, kSide}});
    }
    // The top of a half brick lies in the middle of its cell, so the tile above cannot cover it. A
    // half brick above does cover a full top, as it fills the lower half of its own cell.
    if ((edges & Top) == 0 || (!tile.halfBrick() && Hides(Main::tile(x, y - 1), 3, 4, true))) {
        return std::nullopt;
    }
    const float top = tile.halfBrick() ? kSide / 2 : 0;
    return LineSegment{{0.0f, top}, {kSide, top}};
}

std::optional<LineSegment> GetLeftOrRightEdge(unsigned edges, int x, int y, Tile tile) {
    // A half brick has only the lower half of its side, which a half brick next to it covers
    // fully; a full tile needs a full neighbour.
    const float top = tile.halfBrick() ? kSide / 2 : 0;
    if ((edges & Left) != 0) {
        return Hides(Main::tile(x - 1, y), 1, 3, tile.halfBrick())
                   ? std::nullopt
                   : std::optional(LineSegment{{0.0f, top}, {0.0f, kSide}});
    }
    if ((edges & Right) == 0 || Hides(Main::tile(x + 1, y), 2, 4, tile.halfBrick())) {
        return std::nullopt;
    }
    return LineSegment{{kSide, top}, {kSide, kSide}};
}

std::optional<Contact> GetCollisionPointForTile(unsigned edges, int x, int y, Vector2 centre) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    // A tile that is solid on top alone counts only in its first frame row.
    if (!tile.nactive() || (!Main::tileSolid[type] && !Main::tileSolidTop[type]) ||
        (!Main::tileSolid[type] && tile.frameY() != 0)) {
        return std::nullopt;
    }
    if (Main::tileSolidTop[type]) {
        // Such tiles can be landed on but let the ball through from below and from the sides.
        edges &= Top | BottomLeftSlope | BottomRightSlope;
    }

    std::optional<Contact> nearest;
    const auto consider = [&](std::optional<LineSegment> edge) {
        if (!edge) {
            return;
        }
        const LineSegment line = edge->Moved({x * kSide, y * kSide});
        const Vector2 point = Utils::ClosestPointOnLine(centre, line.Start, line.End);
        const float distanceSquared = point.DistanceSQ(centre);
        // On a tie the earlier face stays, so a slope goes before the straight sides beside it.
        if (!nearest || distanceSquared < nearest->distanceSquared) {
            nearest = Contact{point, tile, distanceSquared};
        }
    };
    if (const int slope = tile.slope(); slope != 0 && kSlopes.IndexInRange(slope)) {
        if ((edges & kSlopes[slope].face) != 0) {
            consider(kSlopes[slope].line);
        }
        // Removes the sides that the slope has cut away, which would otherwise act as walls in the
        // open corner.
        edges &= kSlopes[slope].sides;
    }
    consider(GetTopOrBottomEdge(edges, x, y, tile));
    consider(GetLeftOrRightEdge(edges, x, y, tile));
    return nearest;
}

/// Only the faces that the ball moves against.
unsigned EdgesAgainst(Vector2 velocity) {
    // Takes one of each opposing pair. For (3, 1) that is Top, Left, TopRightSlope and
    // BottomRightSlope: a ball going right and slightly down cannot strike a face that looks the
    // same way.
    return (velocity.Y < 0 ? Bottom : Top) | (velocity.X < 0 ? Right : Left) |
           (velocity.Y > velocity.X ? BottomLeftSlope : TopRightSlope) |
           (velocity.Y > -velocity.X ? BottomRightSlope : TopLeftSlope);
}

/// The nearest touching face that the ball does not already leave.
std::optional<Contact> GetClosestEdgeToCircle(Vector2 position, Vector2 size, Vector2 velocity) {
    const auto cellOf = [](float pixels) { return ToInt(std::floor(pixels / kSide)); };
    const Vector2 centre = position + size * 0.5f;
    const unsigned edges = EdgesAgainst(velocity);
    std::optional<Contact> nearest;
    for (int x = cellOf(position.X); x <= cellOf(position.X + size.X); x++) {
        for (int y = cellOf(position.Y); y <= cellOf(position.Y + size.Y); y++) {
            const std::optional<Contact> contact = GetCollisionPointForTile(edges, x, y, centre);
            if (contact && (!nearest || contact->distanceSquared < nearest->distanceSquared) &&
                Vector2::Dot(velocity, centre - contact->point) <= 0) {
                nearest = contact;
            }
        }
    }
    // The ball is a circle whose width is its diameter. A face exactly one radius away does not
    // touch.
    const float radius = size.X / 2;
    return nearest && nearest->distanceSquared < radius * radius ? nearest : std::nullopt;
}

// Velocity and spin are per step, that is the tick's values times timeScale.
struct Ball {
    Vector2 position;
    Vector2 velocity;
    float angularVelocity;
    Vector2 size;

    Vector2 Centre() const { return position + size * 0.5f; }
    float Radius() const { return size.X / 2; }
};

/// True if the ball is stuck in a tile.
bool PassThrough(Ball& ball, Entity& entity, float timeScale, IBallContactListener& listener) {
    const std::optional<Surroundings> around = CheckForPassThrough(ball.Centre());
    if (!around) {
        return false;
    }
    // Inside a full block there is no sensible face to bounce from, so the ball is halted. Tiles
    // that are not blocks go to the listener instead, like liquids.
    if (around->type == BallPassThroughType::Tile && WorldGen::IsBlockType(around->tile.type())) {
        ball.velocity = Vector2::Zero;
        ball.angularVelocity = 0;
        return true;
    }
    listener.OnPassThrough(ball.velocity, ball.angularVelocity, {around->tile, entity, around->type, timeScale});
    return false;
}

bool Bounce(Ball& ball, Entity& entity, float timeScale, IBallContactListener& listener) {
    constexpr float kClearance = 0.0001f;
    const std::optional<Contact> contact = GetClosestEdgeToCircle(ball.position, ball.size, ball.velocity);
    if (!contact) {
        return false;
    }
    // A ball whose centre is on the face itself is pushed up.
    const Vector2 normal = (ball.Centre() - contact->point).SafeNormalize({0.0f, -1.0f});
    // Sets the ball just clear of the face, a hair more than its radius away, so that it does not
    // count as touching there again.
    ball.position = contact->point + normal * (ball.Radius() + kClearance) - ball.size * 0.5f;
    ball.velocity = Vector2::Reflect(ball.velocity, normal);
    listener.OnCollision(ball.velocity, {normal, contact->point, contact->tile, entity, timeScale});
    // Replaces the old spin by that of a ball rolling along the face. On a floor the normal is (0,
    // -1), so a speed of 2 to the right with radius 4 gives 0.5.
    ball.angularVelocity = (normal.X * ball.velocity.Y - normal.Y * ball.velocity.X) / ball.Radius();
    return true;
}

} // namespace

// Drag is applied once per call and gravity in portions. When the ball leaves the world the entity
// and its spin are left as they were, so the caller has to act on OutOfBounds.
BallState Step(const PhysicsProperties& properties, Entity& entity, float& entityAngularVelocity,
               IBallContactListener& listener) {
    constexpr float kTopSpeed = 1000;
    constexpr float kPixelsPerStep = 2;
    Vector2 velocity = entity.velocity * properties.Drag;
    if (velocity.Length() > kTopSpeed) {
        velocity = velocity.SafeNormalize(Vector2::Zero) * kTopSpeed;
    }
    // Keeps a step at about 2 pixels so that a fast ball does not jump over a face. A speed of 7
    // gives 4 steps of 1.75 pixels; a ball at rest still gets one, which avoids a division by
    // zero.
    const int steps = Max(1, ToInt(std::ceil(velocity.Length() / kPixelsPerStep)));
    const float timeScale = 1.0f / steps;
    Ball ball{entity.position, velocity * timeScale, entityAngularVelocity * properties.Drag * timeScale,
              entity.Size()};

    bool touched = false;
    for (int i = 0; i < steps; i++) {
        // Squared because the speed itself is per step. With 4 steps each adds 1/16 of gravity,
        // together 1/4, and dividing by timeScale at the end gives the whole again.
        ball.velocity.Y += properties.Gravity * timeScale * timeScale;
        touched |= PassThrough(ball, entity, timeScale, listener);
        ball.position += ball.velocity;
        if (!IsBallInWorld(ball.position, ball.size)) {
            return BallState::OutOfBounds;
        }
        touched |= Bounce(ball, entity, timeScale, listener);
    }

    entity.position = ball.position;
    entity.velocity = ball.velocity / timeScale;
    entityAngularVelocity = ball.angularVelocity / timeScale;
    // Rest takes a contact in this call, almost no sideways speed, and a rebound too weak to
    // outlast one tick of gravity. A ball hanging still at the top of its flight has touched
    // nothing and so keeps moving.
    const bool rests =
        touched && Abs(entity.velocity.X) < 0.01f && entity.velocity.Y <= 0 && entity.velocity.Y > -properties.Gravity;
    return rests ? BallState::Resting : BallState::Moving;
}

} // namespace sod::Physics::BallCollision
