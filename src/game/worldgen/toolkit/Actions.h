// Links that change or count the cell they are given and then pass it on.
#pragma once

#include "content/ids/TileID.h"
#include "game/worldgen/toolkit/GenAction.h"

namespace sod {

class SpriteBatch;

namespace Actions {

struct Blank : ActionOf<Blank> {
    bool Apply(Point origin, int x, int y) const override { return UnitApply(origin, x, y); }
};

struct Clear : ActionOf<Clear> {
    bool Apply(Point origin, int x, int y) const override;
};

struct ClearMetadata : ActionOf<ClearMetadata> {
    bool Apply(Point origin, int x, int y) const override;
};

struct RemoveWall : ActionOf<RemoveWall> {
    bool Apply(Point origin, int x, int y) const override;
};

class ClearTile : public ActionOf<ClearTile> {
public:
    explicit ClearTile(bool frameNeighbors = false) : _frameNeighbors(frameNeighbors) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    bool _frameNeighbors;
};

class ClearWall : public ActionOf<ClearWall> {
public:
    explicit ClearWall(bool frameNeighbors = false) : _frameNeighbors(frameNeighbors) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    bool _frameNeighbors;
};

class SetFrames : public ActionOf<SetFrames> {
public:
    explicit SetFrames(bool frameNeighbors = false) : _frameNeighbors(frameNeighbors) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    bool _frameNeighbors;
};

class ContinueWrapper : public ActionOf<ContinueWrapper> {
public:
    explicit ContinueWrapper(std::shared_ptr<const GenAction> action) : _action(std::move(action)) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    std::shared_ptr<const GenAction> _action;
};

/// Runs a side chain on every cell; the main chain goes on whatever comes of it.
template <class Action>
ContinueWrapper Continue(Action action) {
    return ContinueWrapper(std::make_shared<Action>(std::move(action)));
}

class Count : public ActionOf<Count> {
public:
    explicit Count(int& count) : _count(&count) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int* _count;
};

using Scanner = Count;

/// Succeeds when either the callable or the rest of the chain does; both always run.
class Custom : public ActionOf<Custom> {
public:
    explicit Custom(CustomPerUnitAction perUnit) : _perUnit(std::move(perUnit)) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    CustomPerUnitAction _perUnit;
};

class DebugDraw : public ActionOf<DebugDraw> {
public:
    explicit DebugDraw(SpriteBatch& spriteBatch, Color color = {}) : _spriteBatch(&spriteBatch), _color(color) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    SpriteBatch* _spriteBatch;
    Color _color;
};

class HalfBlock : public ActionOf<HalfBlock> {
public:
    explicit HalfBlock(bool value = true) : _value(value) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    bool _value;
};

using SetHalfTile = HalfBlock;

class PlaceTile : public ActionOf<PlaceTile> {
public:
    explicit PlaceTile(int type, int style = 0) : _type(type), _style(style) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _type;
    int _style;
};

class PlaceWall : public ActionOf<PlaceWall> {
public:
    explicit PlaceWall(int type, bool neighbors = true) : _type(type), _neighbors(neighbors) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _type;
    bool _neighbors;
};

class SetLiquid : public ActionOf<SetLiquid> {
public:
    explicit SetLiquid(int type = 0, int value = 255) : _type(type), _value(value) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _type;
    int _value;
};

class SetSlope : public ActionOf<SetSlope> {
public:
    explicit SetSlope(int slope) : _slope(slope) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _slope;
};

/// Replaces everything in the cell but its wiring; the wall goes too.
class SetTile : public ActionOf<SetTile> {
public:
    explicit SetTile(int type, bool setSelfFrames = false, bool setNeighborFrames = true)
        : _type(type), _doFraming(setSelfFrames), _doNeighborFraming(setNeighborFrames) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _type;
    bool _doFraming;
    bool _doNeighborFraming;
};

class SetTileKeepWall : public ActionOf<SetTileKeepWall> {
public:
    explicit SetTileKeepWall(int type, bool setSelfFrames = false, bool setNeighborFrames = true)
        : _type(type), _doFraming(setSelfFrames), _doNeighborFraming(setNeighborFrames) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _type;
    bool _doFraming;
    bool _doNeighborFraming;
};

struct SetTileAndWallRainbowPaint : ActionOf<SetTileAndWallRainbowPaint> {
    bool Apply(Point origin, int x, int y) const override;
    /// The deep paints, in diagonal bands.
    static int GetPaintIDForPosition(int x, int y);
};

class Smooth : public ActionOf<Smooth> {
public:
    explicit Smooth(bool applyToNeighbors = false) : _applyToNeighbors(applyToNeighbors) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    bool _applyToNeighbors;
};

/// Rejects a cell that is not a full solid block.
class SwapSolidTile : public ActionOf<SwapSolidTile> {
public:
    explicit SwapSolidTile(int type) : _type(type) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _type;
};

/// Counts the tiles of the listed types. Copies of a scanner share their counts.
class TileScanner : public ActionOf<TileScanner> {
public:
    using Counts = std::map<int, int>;

    explicit TileScanner(std::integral auto... tiles) : _tileIds{ToInt(tiles)...} { Output(*_ownCounts); }
    using ActionOf::Output;
    /// Counts into the caller's table, on top of what it holds.
    TileScanner& Output(Counts& results);
    const Counts& GetResults() const { return *_tileCounts; }
    /// -1 for a type that is not counted.
    int GetCount(int tileId) const;
    bool Apply(Point origin, int x, int y) const override;

private:
    List<int> _tileIds;
    std::shared_ptr<Counts> _ownCounts = std::make_shared<Counts>();
    Counts* _tileCounts = nullptr;
};

} // namespace Actions

/// Plants a weed; rejects a cell that is taken or has a tile above it.
struct ActionGrass : ActionOf<ActionGrass> {
    bool Apply(Point origin, int x, int y) const override;
};

struct ActionStalagtite : ActionOf<ActionStalagtite> {
    bool Apply(Point origin, int x, int y) const override;
};

class ActionPlaceStatue : public ActionOf<ActionPlaceStatue> {
public:
    /// An entry of the statue list, or -1 for a random one.
    explicit ActionPlaceStatue(int index = -1) : _statueIndex(index) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _statueIndex;
};

/// Hangs a vine from the cell; rejects it when there is no room at all.
class ActionVines : public ActionOf<ActionVines> {
public:
    explicit ActionVines(int minLength = 6, int maxLength = 10, int vineId = TileID::Vines)
        : _minLength(minLength), _maxLength(maxLength), _vineId(vineId) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _minLength;
    int _maxLength;
    int _vineId;
};

} // namespace sod
