// Whether an object fits at a spot, and in which of its facings and mountings.
#include "content/ids/TileSets.h"
#include "framework/platform/users/PerUser.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/AnchorRun.h"
#include "game/world/objects/TileObject.h"

namespace sod {
namespace {

using Side = AnchorRun::Side;

// Applies to each alternate that is tried. The type's main record is first held to a looser limit,
// so that its own lookup and the early refusal stay cheap.
constexpr int kWorldMargin = 5;

/// Keeps the variant that the preview showed, so that it is the one placed.
thread_local PerUser<TileObjectPreviewData> randomCache;

bool IsTrunk(Tile tile) {
    return tile.nactive() && TileID::Sets::IsATreeTrunk[tile.type()];
}

// A sloped or half block passes only when the record flattens its anchors; the record's tile lists
// have the last word.
bool IsSolidAnchor(const TileObjectData& data, Tile tile) {
    const int type = tile.type();
    return WorldGen::IsBlockType(type) && !Main::tileNoAttach[type] &&
           (data.FlattenAnchors || tile.blockType() == Tile::Type_Solid) && data.isValidTileAnchor(type);
}

/// A sloped block that turns one of its two whole faces to the object.
bool IsSolidSideAnchor(const TileObjectData& data, Side side, Tile tile) {
    // The side is the object's, so a tile under the object needs its slope at the bottom, which
    // leaves its upper face whole.
    const bool wholeFace = side == Side::Bottom  ? tile.bottomSlope()
                           : side == Side::Top   ? tile.topSlope()
                           : side == Side::Right ? tile.rightSlope()
                                                 : tile.leftSlope();
    return wholeFace && !tile.halfBrick() && WorldGen::IsBlockType(tile.type()) && data.isValidTileAnchor(tile.type());
}

bool HoldsFromBelow(const TileObjectData& data, AnchorData anchor, Tile tile) {
    const int type = tile.type();
    if (anchor.Allows(AnchorType::SolidTile) && IsSolidAnchor(data, tile)) {
        return true;
    }
    // From here on only a flat top can help, and both of these anchor kinds accept one.
    if (!anchor.Allows(AnchorType::SolidWithTop) && !anchor.Allows(AnchorType::Table)) {
        return false;
    }
    // The answer for a platform is final: a hammered one, or one whose frame has no proper top,
    // must not get through as a solid top or a table below.
    if (TileID::Sets::Platforms[type]) {
        return !tile.halfBrick() && WorldGen::PlatformProperTopFrame(tile.frameX());
    }
    return (Main::tileSolid[type] && Main::tileSolidTop[type]) ||
           (anchor.Allows(AnchorType::Table) && Main::tileTable[type] && tile.blockType() == Tile::Type_Solid);
}

// Collects the ways in which a ceiling tile can suit the anchor, then checks the tile lists once
// for whichever applied. Solid blocks without a special flag were already accepted by
// IsSolidAnchor before this is called.
bool HoldsFromAbove(const TileObjectData& data, AnchorData anchor, Tile tile) {
    const int type = tile.type();
    const bool platform = TileID::Sets::Platforms[type];
    const bool solidBottom = (WorldGen::IsBlockType(type) || tile.halfBrick() || tile.topSlope()) &&
                             !TileID::Sets::NotReallySolid[type] && !tile.bottomSlope();
    const bool suits =
        (anchor.Allows(AnchorType::SolidBottom) && solidBottom) || (anchor.Allows(AnchorType::Platform) && platform) ||
        (anchor.Allows(AnchorType::PlatformNonHammered) && platform && tile.blockType() == Tile::Type_Solid) ||
        (anchor.Allows(AnchorType::PlanterBox) && type == TileID::PlanterBox);
    return suits && data.isValidTileAnchor(type);
}

// Plants and other cuttable tiles give way to the object, except the two types named here, which
// block it although they may be cuttable.
bool IsBlocked(Tile tile) {
    const int type = tile.type();
    if (!tile.active() || TileID::Sets::BreakableWhenPlacing[type]) {
        return false;
    }
    return !Main::tileCut[type] || type == TileID::RollingCactus || type == TileID::TNTBarrel;
}

// The shares of anchors and cells that passed, from 0 to 1. The starting -1 loses to any alternate
// that was really rated. Anchors weigh first, so {1, 0.25} beats {0.5, 1}, and the strict
// comparison lets the earlier alternate win a tie.
struct Score {
    float anchors = -1;
    float cells = -1;

    bool IsPerfect() const { return anchors == 1 && cells == 1; }
    bool Beats(Score other) const {
        return anchors > other.anchors || (anchors == other.anchors && cells > other.cells);
    }
};

/// One alternate, tried at one spot. Cells are counted from the object's top-left cell.
class Trial {
public:
    /// `preview` may be null.
    Trial(const TileObjectData& data, Point corner, TileObjectPreviewData* preview)
        : _data(data), _corner(corner), _preview(preview) {}

    void TestCells() {
        for (int column = 0; column < _data.Width; column++) {
            for (int row = 0; row < _data.Height; row++) {
                const Tile tile = At({column, row});
                bool valid = _data.LiquidPlace(tile) && !IsBlocked(tile);
                if (_data.AnchorWall) {
                    // The walls count as anchors as well as cells, so a 2 by 3 object gains six.
                    // The &= matters: with a short-circuiting && a blocked cell would skip
                    // CountAnchor and drop out of the total.
                    valid &= CountAnchor(_data.isValidWallAnchor(tile.wall()));
                }
                _validCells += valid ? 1 : 0;
                Mark({column, row}, valid);
            }
        }
    }

    void TestAnchors() {
        for (const AnchorRun& run : AnchorRunsOf(_data)) {
            for (int index = 0; index < run.anchor.tileCount; index++) {
                Mark(run.Cell(index), CountAnchor(TestAnchor(run, index)));
            }
        }
    }

    // The anchor total is kept, so a refused object with anchors scores 0 and 0. That still beats
    // the starting -1, which lets its all-red preview be shown. Without anchors it falls back to
    // the unranked score.
    void Refuse() {
        _validCells = 0;
        _heldAnchors = 0;
        if (_preview != nullptr) {
            _preview->AllInvalid();
        }
    }

    /// An object without anchors is ranked only when it fits.
    Score Result() const {
        const float cells = ToFloat(_validCells) / ToFloat(_data.Width * _data.Height);
        if (_anchors == 0) {
            return cells == 1 ? Score{1, 1} : Score{};
        }
        return {ToFloat(_heldAnchors) / ToFloat(_anchors), cells};
    }

private:
    Tile At(Point cell) const { return Main::tile(_corner.X + cell.X, _corner.Y + cell.Y); }

    // Hands its argument back, so that a caller can count a verdict and mark it in one expression.
    bool CountAnchor(bool held) {
        _anchors++;
        _heldAnchors += held ? 1 : 0;
        return held;
    }

    // Anchor cells may have negative coordinates; ObjectStart shifts them into the grid. With
    // ObjectStart.Y at 1, row -1 lands in grid row 0. StartPreview must have sized the grid for
    // the same record, or the access throws.
    void Mark(Point cell, bool valid) const {
        if (_preview != nullptr) {
            (*_preview)(_preview->ObjectStart.X + cell.X, _preview->ObjectStart.Y + cell.Y) =
                valid ? TileObjectPreviewData::ValidSpot : TileObjectPreviewData::InvalidSpot;
        }
    }

    bool TestAnchor(const AnchorRun& run, int index) {
        const Tile tile = At(run.Cell(index));
        const AnchorData anchor = run.anchor;
        // An anchor that allows emptiness is met only here; the other kinds need a tile that is
        // present.
        if (!tile.nactive()) {
            return anchor.Allows(AnchorType::EmptyTile);
        }
        // Below the object a solid tile counts only if the anchor allows SolidTile. On the other
        // three sides a solid anchor is enough, whatever the flags say.
        if (run.side == Side::Bottom ? HoldsFromBelow(_data, anchor, tile) : IsSolidAnchor(_data, tile)) {
            return true;
        }
        if (run.side == Side::Top && HoldsFromAbove(_data, anchor, tile)) {
            return true;
        }
        if (anchor.Allows(AnchorType::SolidSide) && IsSolidSideAnchor(_data, run.side, tile)) {
            return true;
        }
        if (run.IsUpright() && anchor.Allows(AnchorType::Tree) && IsTrunk(tile)) {
            // The trunk cell itself holds in any case. Its missing continuation is counted
            // separately and lowers the score instead of failing this cell.
            TestTrunkEnds(run, index);
            return true;
        }
        return anchor.Allows(AnchorType::AlternateTile) && _data.isValidAlternateAnchor(tile.type());
    }

    /// A trunk must go on past both ends of the run.
    void TestTrunkEnds(const AnchorRun& run, int index) {
        // Only the first and last cells have a neighbour outside the run. A run of two thus counts
        // four anchors, and if one end is cut off the share is 3 / 4, which is not perfect.
        for (const int beyond : {index - 1, index + 1}) {
            if (beyond < 0 || beyond >= run.anchor.tileCount) {
                Mark(run.Cell(beyond), CountAnchor(IsTrunk(At(run.Cell(beyond)))));
            }
        }
    }

    const TileObjectData& _data;
    Point _corner;
    TileObjectPreviewData* _preview;
    int _validCells = 0;
    int _anchors = 0;
    int _heldAnchors = 0;
};

/// Clears the preview to a grid that takes in the object and every anchor cell.
void StartPreview(TileObjectPreviewData& preview, const TileObjectData& data, const TileObject& object) {
    Point least(0, 0);
    Point most(data.Width - 1, data.Height - 1);
    for (const AnchorRun& run : AnchorRunsOf(data)) {
        if (run.anchor.tileCount == 0) {
            continue;
        }
        // TestTrunkEnds marks one cell past either end, so the grid must reach that far.
        const int overhang = run.IsUpright() && run.anchor.Allows(AnchorType::Tree) ? 1 : 0;
        const Point first = run.Cell(-overhang);
        const Point last = run.Cell(run.anchor.tileCount - 1 + overhang);
        least = {Min(least.X, first.X), Min(least.Y, first.Y)};
        most = {Max(most.X, last.X), Max(most.Y, last.Y)};
    }
    preview.Reset();
    preview.Active = true;
    preview.Type = static_cast<uint16_t>(object.type);
    preview.Style = ToShort(object.style);
    preview.Alternate = object.alternate;
    // SetSize has to follow Reset, which empties the grid. If least is (-1, -1) and most is (1,
    // 2), the grid is 3 by 4, the object starts at grid cell (1, 1), and Coordinates lies one cell
    // up and left of the object.
    preview.SetSize({most.X - least.X + 1, most.Y - least.Y + 1});
    preview.ObjectStart = {-least.X, -least.Y};
    preview.Coordinates = {object.xCoord + least.X, object.yCoord + least.Y};
}

// Rates one alternate at one spot. The grid is prepared before the trial marks it, and the hook is
// asked last, so that its refusal overrides verdicts already written.
Score Rate(const TileObjectData& data, const TileObject& object, int dir, TileObjectPreviewData* preview) {
    if (preview != nullptr) {
        StartPreview(*preview, data, object);
    }
    Trial trial(data, {object.xCoord, object.yCoord}, preview);
    trial.TestCells();
    trial.TestAnchors();

    const PlacementHook& check = data.HookCheckIfCanPlace;
    if (check.hook != nullptr) {
        // The object carries its top-left cell. A hook gets that as it is when it wants processed
        // coordinates, and otherwise the origin cell.
        const Point16 offset = check.processedCoordinates ? Point16::Zero : data.Origin;
        const int answer = check.hook(object.xCoord + offset.X, object.yCoord + offset.Y, object.type, object.style,
                                      dir, object.alternate);
        if (answer == check.badReturn && check.badResponse == PlacementHook::Response_AllInvalid) {
            trial.Refuse();
        }
    }
    return trial.Result();
}

// A record without a direction suits both facings, and a dir of 0 suits every record.
bool FacesAway(const TileObjectData& data, int dir) {
    return (data.Direction == TileObjectDirection::PlaceLeft && dir == 1) ||
           (data.Direction == TileObjectDirection::PlaceRight && dir == -1);
}

/// Whether the object stays `before` cells from the world's left and top, and `after` cells from its other edges.
bool KeepsClearOfEdges(const TileObjectData& data, int x, int y, int before, int after) {
    // The limits apply to the object's rectangle, not to the origin. With width 2, origin 1 and a
    // margin of 5, x must be at least 6, which puts the left column at 5.
    return x >= before + data.Origin.X && y >= before + data.Origin.Y &&
           x <= Main::maxTilesX - after - data.Width + data.Origin.X &&
           y <= Main::maxTilesY - after - data.Height + data.Origin.Y;
}

bool HasVariants(const TileObjectData& data) {
    return data.RandomStyleRange > 0 || !data.SpecificRandomStyles.empty();
}

// Gives the number to add to the style, or -1 for an object without variants. A listed style
// overrides a draw from the range.
int ChooseVariant(const TileObjectData& data, int x, int y, int type, int style, std::optional<int> forcedRandom) {
    if (!HasVariants(data)) {
        return -1;
    }
    const auto choose = [&](int count) {
        // Drawn even when a variant is forced, so the generator advances equally in both cases.
        const int drawn = Main::rand().Next(count);
        // The second remainder keeps negative input in range: -1 with a count of 3 gives 2.
        return forcedRandom ? (*forcedRandom % count + count) % count : drawn;
    };
    int variant = data.RandomStyleRange > 0 ? choose(data.RandomStyleRange) : -1;
    if (!data.SpecificRandomStyles.empty()) {
        // Stored relative to the style, since the variant is added to it: style 3 with a listed
        // style of 7 gives 4.
        variant = data.SpecificRandomStyles[choose(static_cast<int>(data.SpecificRandomStyles.size()))] - style;
    }
    // A fresh draw yields to the variant last previewed for this type at the same top-left cell. A
    // forced variant bypasses the cache.
    const TileObjectPreviewData& shown = randomCache.Mine();
    const bool sameSpot = shown.Type == type && shown.Coordinates.X + shown.ObjectStart.X == x - data.Origin.X &&
                          shown.Coordinates.Y + shown.ObjectStart.Y == y - data.Origin.Y;
    return sameSpot && !forcedRandom ? shown.Random : variant;
}

} // namespace

TileObjectPreviewData& TileObject::objectPreview() {
    return *LocalUserGameState::Current().objectPreview;
}

// Tries the main record and then its alternates, and keeps the best score. With onlyCheck the
// result goes to the shared preview and objectData stays Empty; otherwise objectData is filled and
// the preview is left alone. True only when every cell and anchor passed.
bool TileObject::CanPlace(int x, int y, int type, int style, int dir, TileObject& objectData, bool onlyCheck,
                          std::optional<int> forcedRandom) {
    const TileObjectData* main = TileObjectData::GetTileData(type, style);
    objectData = Empty;
    if (main == nullptr || !KeepsClearOfEdges(*main, x, y, 0, 1)) {
        return false;
    }

    TileObjectPreviewData* preview = onlyCheck ? &objectPreview() : nullptr;
    TileObjectPreviewData placementCache;
    placementCache.Reset();
    Score bestScore;
    std::optional<TileObject> best;
    // Number 0 is the main record, hence the <=. The first perfect fit ends the search, so the
    // order of the alternates is their priority.
    for (int alternate = 0; alternate <= main->AlternatesCount() && !bestScore.IsPerfect(); alternate++) {
        const TileObjectData& data = *TileObjectData::GetTileData(type, style, alternate);
        if (FacesAway(data, dir)) {
            continue;
        }
        if (!KeepsClearOfEdges(data, x, y, kWorldMargin, kWorldMargin)) {
            return false;
        }
        const TileObject candidate{x - data.Origin.X, y - data.Origin.Y, type, style, alternate};
        const Score score = Rate(data, candidate, dir, preview);
        if (score.Beats(bestScore)) {
            bestScore = score;
            best = candidate;
            if (preview != nullptr) {
                // The next alternate overwrites the shared preview, so the best one so far is set
                // aside.
                placementCache.CopyFrom(*preview);
            }
        }
    }

    const int variant = ChooseVariant(*main, x, y, type, style, forcedRandom);
    if (preview != nullptr) {
        // If no alternate was ranked, this copies the state from Reset, which is inactive and has
        // no cells.
        preview->CopyFrom(placementCache);
        preview->Random = variant;
        if (HasVariants(*main)) {
            randomCache.Mine().CopyFrom(*preview);
        }
    } else if (best) {
        objectData = *best;
        // An imperfect best carries the number of the last alternate, and the call still returns
        // false.
        objectData.alternate = bestScore.IsPerfect() ? best->alternate : main->AlternatesCount();
        objectData.random = variant;
    }
    return bestScore.IsPerfect();
}

} // namespace sod
