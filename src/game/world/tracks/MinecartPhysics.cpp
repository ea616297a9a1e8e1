/*
 * Carries a box along the rails by the length of its velocity, and uses the same riding point for
 * tilt, for snapping onto a rail and for sparks. TrackCollision copies its input into a Ride, and
 * a Walk then makes one pass per two-pixel line: Locate finds the tile and column, Meet decides
 * what the rail or end there does, Boost notes a booster and Advance takes the next step. Finish
 * comes last and turns the walked point back into position and velocity, which the caller adds
 * together, as TrackRotation does. lastBoost carries over between calls, so the caller has to keep
 * it.
 */
#include "game/world/tracks/MinecartPhysics.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/entities/Mount.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Cells.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/world/wiring/Switches.h"

namespace sod::Minecart {
namespace {

/// Where the point that rides is, seen from the rails of its tile. `Above` one rail is also below or without the other.
enum class TrackState { NoTrack, AboveTrack, OnTrack, BelowTrack, AboveFront, AboveBack, OnFront, OnBack };

constexpr int kNoPiece = -1;
constexpr int kWheelPixels = 2;
constexpr int kLandingSparks = 10;
/// The speed at which a cart sinks from the end of its track.
constexpr float kSinking = 0.4f;

/// From the corner of a cart's hitbox to the point of it that rides on the rail.
Vector2 MagnetOffset(int width, int height) {
    // The 25 of the magnet's X cancels out, which leaves width / 2 across and height / 2 + 26
    // down: a box 30 wide and 20 high rides at (15, 36).
    return Vector2(width / 2 - ToInt(_trackMagnetOffset.X), height / 2) + _trackMagnetOffset;
}

Vector2 GetMagnetPosition(Vector2 position, int width, int height) {
    return position + MagnetOffset(width, height);
}

Point CellOf(Vector2 point) {
    return {ToInt(point.X / kTileSize), ToInt(point.Y / kTileSize)};
}

// X 37 is 5 pixels into its 16-pixel tile, so it gives column 2. A negative X gives a result of
// zero or less.
int WheelOf(Vector2 point) {
    return ToInt(point.X) % kTileSize / kWheelPixels;
}

// GetTrackPiece throws outside the range, so a tile's raw frame has to pass through here first.
int PieceOr(int frame) {
    return frame >= 0 && frame < TotalFrames ? frame : kNoPiece;
}

bool IsPressed(int piece) {
    return GetTrackPiece(piece).trackType == Type_Pressure;
}

/// The box that is moved, and how.
struct Ride {
    Player& player;
    Vector2 position;
    Vector2 velocity;
    int width;
    int height;
    bool followDown;
    bool followUp;
    // A tile row, which Land compares with the box's own row to tell a fall from a small drop.
    int fallStart;
    // Makes a bouncy or open end stop the walk like a bumper; a ramp still launches.
    bool trackOnly;
    const MountDelegatesData& hooks;
};

/// Follows the rails from one column of two pixels to the next.
class Walk {
public:
    // Steps are counted along the first direction, which is not normalised again when a rail takes
    // away its Y. Velocity (3, 4) gives the way (0.6, 0.8) with 5 remaining, and on a level rail
    // those 5 still cover 3 pixels across.
    Walk(const Ride& ride, Vector2& lastBoost)
        : _ride(ride), _lastBoost(lastBoost), _start(GetMagnetPosition(ride.position, ride.width, ride.height)),
          _point(_start), _way(ride.velocity.SafeNormalize(Vector2::Zero)), _remaining(ride.velocity.Length()) {}

    void Run();
    BitsByte Finish(Vector2& position, Vector2& velocity);

private:
    /// What a pass goes on to: the step alone, the booster and then the step, or the end of the walk.
    enum class Next { Step, Ride, End };

    bool IsRiding() const {
        return _state == TrackState::OnTrack || _state == TrackState::OnFront || _state == TrackState::OnBack;
    }
    // Smaller is higher up; a negative result is one of the ends, not a height.
    int HeightOf(int piece) const { return GetTrackPiece(piece).tileHeight[_wheel]; }

    void Locate();
    Next Meet();
    Next MeetEnd(int end, bool newTile);
    Next Launch();
    Next Stop(bool newTile);
    Next Bounce(bool newTile);
    Next MeetRail(int height, bool newTile);
    TrackState Compare() const;
    Next PassLanding();
    Next Change(TrackState proposal);
    int ChooseBranch() const;
    Next Land(int piece, TrackState proposal);
    void Boost();
    bool Advance();

    const Ride& _ride;
    Vector2& _lastBoost;
    // Has to stay declared before _point, which is initialised from it.
    const Vector2 _start;
    Vector2 _point;
    Vector2 _way;
    Vector2 _lastStep;
    float _remaining;
    TrackState _state = TrackState::NoTrack;

    Point _cell;
    Point _lastCell{-1, -1};
    int _wheel = 0;
    // Empty until the first step, which is how Meet and Change recognise the first pass.
    std::optional<int> _lastWheel;
    // Meet refreshes both pieces on entering a tile, so during Locate they still belong to the
    // tile just left.
    int _front = kNoPiece;
    int _back = kNoPiece;

    bool _fellOff = false;
    bool _hitBumper = false;
    bool _pressed = false;
    std::optional<Vector2> _rampVelocity;
    BitsByte _flags;
};

// The first pass runs even at zero velocity, so a cart at rest still learns whether it is on a
// rail. The point reached by the last step gets its pass too, since Advance returns false one call
// later.
void Walk::Run() {
    do {
        Locate();
        const Next next = Meet();
        if (next == Next::End) {
            return;
        }
        if (next == Next::Ride) {
            Boost();
        }
    } while (Advance());
}

/// A rail that leaves its tile at the top or bottom leads on in another row.
void Walk::Locate() {
    _cell = CellOf(_point);
    _wheel = WheelOf(_point);
    // The old pieces tell where the rail went, so this has to happen before Meet replaces them.
    // Moving right off a piece whose right side is TopConnection gives -1 rows: the cell above is
    // used and the point rises 2 pixels.
    if (IsRiding() && _cell.X != _lastCell.X) {
        const TrackPiece& piece = GetTrackPiece(_state == TrackState::OnBack ? _back : _front);
        const int side = _way.X < 0 ? piece.leftSideConnection : piece.rightSideConnection;
        const int rows = side == NoConnection ? 0 : ConvertTrackConnectionValueToOffsetY(side);
        _cell.Y += rows;
        _point.Y += kWheelPixels * rows;
    }
}

Walk::Next Walk::Meet() {
    // The first pass enters a cell without having travelled there, so it does not count as a new
    // tile and its state is settled by Change.
    const bool first = !_lastWheel;
    const bool entered = _cell != _lastCell;
    if (entered) {
        const Tile tile = Main::tile(_cell.X, _cell.Y);
        const bool isTrack = tile.nactive() && tile.type() == TileID::MinecartTrack;
        _front = isTrack ? PieceOr(FrontTrack(tile)) : kNoPiece;
        _back = isTrack ? PieceOr(BackTrack(tile)) : kNoPiece;
    }
    if (_front == kNoPiece) {
        if (entered && !first) {
            _state = TrackState::NoTrack;
            return Next::Step;
        }
        return Change(TrackState::NoTrack);
    }

    const bool newTile = entered && !first;
    const int height = HeightOf(_front);
    return height < 0 ? MeetEnd(height, newTile) : MeetRail(height, newTile);
}

// Ends act on a cart that rides the front piece. The ramp is tested first, so it launches even
// with trackOnly, and that flag is tested before the bouncy end, which it turns into a stop. An
// open end sets _fellOff and lets the walk go on.
Walk::Next Walk::MeetEnd(int end, bool newTile) {
    if (_state == TrackState::OnFront) {
        if (end == RampEnd) {
            return Launch();
        }
        if (end == BumperEnd || _ride.trackOnly) {
            return Stop(newTile);
        }
        if (end == BouncyEnd) {
            return Bounce(newTile);
        }
        _fellOff = true;
    }
    if (newTile) {
        _state = TrackState::NoTrack;
        return Next::Step;
    }
    return Change(TrackState::NoTrack);
}

// Keeps the horizontal speed and adds the vertical part of the same speed turned by 45 degrees. At
// X speed 4 on a ramp that rises to the right, Y becomes about -2.83, which is upward. The walk
// ends here, and Finish hands the velocity over.
Walk::Next Walk::Launch() {
    const TrackPiece& ramp = GetTrackPiece(_front);
    const bool risesRight = _ride.velocity.X > 0 ? ramp.leftSideConnection == BottomConnection
                                                 : ramp.rightSideConnection != BottomConnection;
    const float slope = risesRight ? -MathHelper::PiOver4 : MathHelper::PiOver4;
    _rampVelocity = Vector2(_ride.velocity.X, Vector2(_ride.velocity.X, 0).RotatedBy(ToDouble(slope)).Y);
    _state = TrackState::NoTrack;
    return Next::End;
}

// Takes back the step that led into the end and drops the rest of the way; Finish then cuts the X
// speed to the distance covered.
Walk::Next Walk::Stop(bool newTile) {
    _point -= _lastStep;
    _remaining = 0;
    _hitBumper = true;
    return newTile ? PassLanding() : Next::Ride;
}

// Going left, the point has already crossed into the end's column, so it is pushed back to that
// column's right edge and the shift is paid from what remains. At X 9.875 with way -1 the column
// runs from 8 to 10, so the point moves 0.125 and _remaining drops by 0.125. Going right, it
// stands on the column's left edge and needs no shift.
Walk::Next Walk::Bounce(bool newTile) {
    if (_way.X < 0) {
        const float toRightEdge = _cell.X * kTileSize + (_wheel + 1) * kWheelPixels - _point.X;
        _point.X += toRightEdge;
        _remaining += toRightEdge / _way.X;
    }
    _way.X = -_way.X;
    _flags[Flag_BouncyBumper] = true;
    return newTile ? PassLanding() : Next::Ride;
}

// Exact equality works because Land sets _point.Y with the same sum as here. A missing back piece
// counts as lying above the point, so a tile with one piece gives AboveFront, OnFront or
// BelowTrack.
TrackState Walk::Compare() const {
    const auto compare = [&](int piece) { return SignOf(_point.Y - (_cell.Y * kTileSize + HeightOf(piece))); };
    const int front = compare(_front);
    const int back = _back == kNoPiece ? 1 : compare(_back);
    if (front == 0) {
        return back == 0 ? TrackState::OnTrack : TrackState::OnFront;
    }
    if (back == 0) {
        return TrackState::OnBack;
    }
    if (front < 0) {
        return back < 0 ? TrackState::AboveTrack : TrackState::AboveFront;
    }
    return back < 0 ? TrackState::AboveBack : TrackState::BelowTrack;
}

// With the rail at Y 100, a point at 101.5 coming in from the side is treated as if it had been
// above the front piece. Change then sees it pass below and lets Land lift it; at 102 it stays
// under the track. Otherwise a new tile's state is taken over directly, without landing effects.
Walk::Next Walk::MeetRail(int height, bool newTile) {
    const float railY = _cell.Y * kTileSize + height;
    // A point that comes in from the side just under the rail is lifted onto it.
    if (_state == TrackState::NoTrack && _cell.X != _lastCell.X && _point.Y > railY &&
        _point.Y < railY + kWheelPixels) {
        _state = TrackState::AboveFront;
        newTile = false;
    }
    const TrackState proposal = Compare();
    if (!newTile) {
        return Change(proposal);
    }
    _state = proposal;
    return IsRiding() ? PassLanding() : Next::Step;
}

Walk::Next Walk::PassLanding() {
    _pressed |= IsPressed(_front);
    _way.Y = 0;
    return Next::Ride;
}

// Compares the state before the step with the one proposed now, and a rail lying between the two
// catches the point. A cart on the front piece whose rail climbs from height 8 to 6 finds itself 2
// pixels below, and is set on the rail again through Land.
Walk::Next Walk::Change(TrackState proposal) {
    if (proposal == _state) {
        return Next::Ride;
    }
    // Without a new column or downward motion no rail can have been crossed, so the state is just
    // taken over. This keeps a point that rises through the track from being caught.
    if (_wheel == _lastWheel.value_or(_wheel) && _way.Y <= 0) {
        _state = proposal;
        return Next::Ride;
    }

    const bool passedAll = proposal == TrackState::BelowTrack;
    if (_state == TrackState::OnTrack) {
        return Land(ChooseBranch(), proposal);
    }
    // From above both rails to AboveBack means that the front rail was passed; the next test
    // mirrors this for the back rail.
    if (_state == TrackState::OnFront || (_state == TrackState::AboveFront && passedAll) ||
        (_state == TrackState::AboveTrack && proposal == TrackState::AboveBack)) {
        return Land(_front, proposal);
    }
    if (_state == TrackState::OnBack || (_state == TrackState::AboveBack && passedAll) ||
        (_state == TrackState::AboveTrack && proposal == TrackState::AboveFront)) {
        return Land(_back, proposal);
    }
    if (proposal == TrackState::OnTrack || proposal == TrackState::OnFront) {
        return Land(_front, proposal);
    }
    if (proposal == TrackState::OnBack) {
        return Land(_back, proposal);
    }
    _state = proposal;
    return Next::Step;
}

/// At a junction the cart goes straight on, unless its rider steers it up or down.
int Walk::ChooseBranch() const {
    if (_back == kNoPiece) {
        return _front;
    }
    // The smaller height is the higher rail. Steering both ways at once counts as steering neither
    // way and keeps the front piece.
    const bool frontIsHigher = HeightOf(_front) < HeightOf(_back);
    if (_ride.followDown && !_ride.followUp) {
        return frontIsHigher ? _back : _front;
    }
    return frontIsHigher || !_ride.followUp || _ride.followDown ? _front : _back;
}

// Puts the point on the piece's rail and ends its vertical motion. _state has to keep its old
// value until the end, since both the landing effects and the pressure plate depend on how the
// cart arrived.
Walk::Next Walk::Land(int piece, TrackState proposal) {
    // When both pieces are the same frame, the cart counts as riding the front.
    const bool onBack = piece != kNoPiece && piece == _back && piece != _front;
    if (piece != kNoPiece) {
        // With fallStart 100 the box must have reached row 102. The speed test keeps a cart silent
        // that merely sinks off the end of its track.
        if (!IsRiding() && _ride.velocity.Y > kSinking && ToInt(_ride.position.Y / kTileSize) - 1 > _ride.fallStart) {
            if (_ride.hooks.MinecartLandingSound != nullptr) {
                _ride.hooks.MinecartLandingSound(_ride.player, _ride.position, _ride.width, _ride.height);
            }
            WheelSparks(_ride.hooks.MinecartDust, _ride.position, _ride.width, _ride.height, kLandingSparks);
        }
        _pressed |= _state == TrackState::AboveFront && IsPressed(piece);
        _way.Y = 0;
        // An end has no height, so the point stays level.
        if (const int height = HeightOf(piece); height >= 0) {
            _point.Y = _cell.Y * kTileSize + height;
        }
    }
    _state = onBack ? TrackState::OnBack : proposal == TrackState::OnTrack ? TrackState::OnTrack : TrackState::OnFront;
    return Next::Ride;
}

// A set _lastBoost blocks further boosts, so a cart is boosted once per booster tile even if it
// spends several calls there. The flag alone is reported; no speed changes here.
void Walk::Boost() {
    if (_state != TrackState::OnFront || _lastBoost != Vector2::Zero ||
        GetTrackPiece(_front).trackType != Type_Booster) {
        return;
    }
    _lastBoost = _cell.ToVector2();
    _flags[GetTrackPiece(_front).boostLeft ? Flag_BoostLeft : Flag_BoostRight] = true;
}

/// Moves to the next line of a grid of two pixels; false at the end of the walk.
bool Walk::Advance() {
    // To the left and up the point goes a little over the line, so that it leaves its column.
    constexpr float kOver = 0.125f;
    const auto stepsTo = [](float place, float way) {
        if (way == 0) {
            return std::numeric_limits<float>::infinity();
        }
        const float within = Mod(place, ToFloat(kWheelPixels));
        return way < 0 ? (within + kOver) / -way : (kWheelPixels - within) / way;
    };
    // Going right from X 5 at way 1 the next line is 1 step off; going left it takes 1.125 steps
    // and ends at 3.875, inside the next column. An axis without motion gives infinity and never
    // sets the step.
    const float steps = Min(stepsTo(_point.X, _way.X), stepsTo(_point.Y, _way.Y));
    if (!(_remaining > 0) || std::isinf(steps)) {
        return false;
    }
    _lastStep = _way * Min(_remaining, steps);
    _point += _lastStep;
    _lastWheel = _wheel;
    _lastCell = _cell;
    _remaining = Max(_remaining - steps, 0);
    return true;
}

// Position is set back by the velocity, so that adding the two gives the place the walk reached.
// An open end outranks a ramp, and both replace the bumper handling.
BitsByte Walk::Finish(Vector2& position, Vector2& velocity) {
    // Once the walk ends outside the boosted tile, the next booster may act again.
    if (_lastBoost != _cell.ToVector2()) {
        _lastBoost = Vector2::Zero;
    }
    if (_fellOff) {
        velocity = {_point.X - _start.X, kSinking};
    } else if (_rampVelocity) {
        velocity = *_rampVelocity;
        _flags[Flag_UsedRamp] = true;
    } else {
        if (_flags[Flag_BouncyBumper]) {
            velocity.X = -velocity.X;
            position.X = _point.X - MagnetOffset(_ride.width, _ride.height).X - velocity.X;
        }
        if (_hitBumper) {
            velocity.X = _point.X - _start.X;
        }
        // The rail has already carried the point up or down, and that change goes into position.Y
        // below.
        if (_way.Y == 0) {
            velocity.Y = 0;
        }
    }
    position.Y = ToFloat(Round(ToDouble(position.Y + _point.Y - _start.Y - velocity.Y), 2));
    _flags[Flag_HitSwitch] = _pressed;
    _flags[Flag_OnTrack] = IsRiding();
    return _flags;
}

} // namespace

BitsByte TrackCollision(Player& player, Vector2& position, Vector2& velocity, Vector2& lastBoost, int width, int height,
                        bool followDown, bool followUp, int fallStart, bool trackOnly,
                        const MountDelegatesData& delegatesData) {
    const Ride ride{player,     position, velocity,  width,     height,
                    followDown, followUp, fallStart, trackOnly, delegatesData};
    Walk walk(ride, lastBoost);
    walk.Run();
    return walk.Finish(position, velocity);
}

// Sends two copies of the box 12 pixels left and right along the track and takes the angle between
// them. With trackOnly the copies halt at a bouncy or open end instead of dropping off it, and
// having no downward speed they set off no landing effects. The local lastBoost leaves the cart's
// own untouched.
float TrackRotation(Player& player, float& rotation, Vector2 position, int width, int height, bool followDown,
                    bool followUp, const MountDelegatesData& delegatesData) {
    constexpr float kHalfWheelbase = 12;
    Vector2 lastBoost;
    const auto wheelAt = [&](float distance) {
        Vector2 wheel = position;
        Vector2 way(distance, 0);
        TrackCollision(player, wheel, way, lastBoost, width, height, followDown, followUp, 0, true, delegatesData);
        return wheel + way;
    };
    const Vector2 left = wheelAt(-kHalfWheelbase);
    const Vector2 right = wheelAt(kHalfWheelbase);
    rotation = (right - left).ToRotation();
    // Between two bumpers the wheels may meet.
    const float slope = right.X == left.X ? 0 : (right.Y - left.Y) / (right.X - left.X);
    const float withinPixel = position.X - ToInt(position.X);
    // Height of the line between the wheels at the cart's X, less the cart's own Y. For a cart at
    // (100, 50) with wheels at (88, 56) and (112, 50) the slope is -0.25, which gives 56 - 3 - 50
    // = 3.
    return left.Y + slope * (withinPixel + position.X - left.X) - position.Y;
}

// Looks at the tile type under the riding point alone, so a box above or below the rail within
// that tile counts too.
bool OnTrack(Vector2 position, int width, int height) {
    const Point cell = CellOf(GetMagnetPosition(position, width, height));
    return Main::tile(cell.X, cell.Y).type() == TileID::MinecartTrack;
}

// Starts at the column under the riding point and takes the nearest one to the right that has a
// rail, then the nearest to the left: from column 6 it tries 6, 7, 5, 4 and so on. Position
// changes on success alone.
bool GetOnTrack(int tileX, int tileY, Vector2& position, int width, int height) {
    const Tile tile = Main::tile(tileX, tileY);
    const int piece = PieceOr(FrontTrack(tile));
    if (tile.type() != TileID::MinecartTrack || piece == kNoPiece) {
        return false;
    }
    const Array<int, 8>& heights = GetTrackPiece(piece).tileHeight;
    const auto placeAt = [&](int wheel) {
        if (heights[wheel] < 0) {
            return false;
        }
        position =
            Point(tileX, tileY).ToWorldCoordinates(wheel * kWheelPixels, heights[wheel]) - MagnetOffset(width, height);
        return true;
    };
    // The point may lie left of the world, where WheelOf can be negative.
    const int wheel = Clamp(WheelOf(GetMagnetPosition(position, width, height)), 0, heights.Length() - 1);
    for (int right = wheel; right < heights.Length(); right++) {
        if (placeAt(right)) {
            return true;
        }
    }
    for (int left = wheel - 1; left >= 0; left--) {
        if (placeAt(left)) {
            return true;
        }
    }
    return false;
}

void HitTrackSwitch(Vector2 position, int width, int height) {
    const Point cell = CellOf(GetMagnetPosition(position, width, height));
    Wiring::HitSwitch(cell.X, cell.Y);
    Send(NetMessage::SwitchHit{.cell = cell});
}

// Takes the corner of the box, not the contact point; a count of zero or less gives no sparks.
void WheelSparks(void (*dustAction)(Vector2), Vector2 position, int width, int height, int sparkCount) {
    const Vector2 contact = GetMagnetPosition(position, width, height);
    for (int i = 0; i < sparkCount; i++) {
        dustAction(contact);
    }
}

} // namespace sod::Minecart
