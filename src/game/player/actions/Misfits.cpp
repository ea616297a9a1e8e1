/*
 * Finds the text key that explains why a held object cannot be placed at the targeted cell.
 * ReasonOfMisfit first lets TileObject::CanPlace judge the spot and fill in the object's origin,
 * on which the later checks depend. An object that fits but is blocked is put down to a body in
 * its cells; one that does not fit is examined for what fills its cells, and then for what should
 * hold it. The first reason found wins, and a general key stands in when no check can explain the
 * refusal. Nothing is kept between calls.
 */
#include "game/player/actions/Misfits.h"

#include "game/entities/Player.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/PlacementRules.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/TileObjectData.h"

namespace sod {
namespace {

constexpr std::string_view kDoesNotFit = "Game.DoesNotFit";

// An anchor that demands empty space is a condition on the surroundings, not a support.
bool Holds(const AnchorData& anchor) {
    return anchor.tileCount > 0 && anchor.type != AnchorType::EmptyTile;
}

/// What an object of any facing or mounting can be fixed to.
struct Mountings {
    bool floor = false;
    bool ceiling = false;
    bool side = false;
    bool wall = false;

    explicit Mountings(const TileObject& object) {
        const int alternates = TileObjectData::GetTileData(object.type, object.style)->AlternatesCount();
        // The bound is inclusive because alternate 0 is the base layout and the count covers the
        // others.
        for (int alternate = 0; alternate <= alternates; alternate++) {
            const TileObjectData& data = *TileObjectData::GetTileData(object.type, object.style, alternate);
            floor |= Holds(data.AnchorBottom);
            ceiling |= Holds(data.AnchorTop);
            side |= Holds(data.AnchorLeft) || Holds(data.AnchorRight);
            wall |= data.AnchorWall;
        }
    }

    // Left and right share one flag, so an object that hangs on either side has a single kind of
    // mounting.
    bool AreSeveral() const { return floor + ceiling + side + wall > 1; }
};

/// What is in the object's own cells already.
std::string_view ReasonOfContents(const TileObjectData& data, const TileObject& object) {
    for (int column = 0; column < data.Width; column++) {
        for (int row = 0; row < data.Height; row++) {
            const Tile tile = Main::tile(object.xCoord + column, object.yCoord + row);
            // Tiles that give way to the new object are no obstacle.
            if (tile.active() && !WorldGen::MakesRoomFor(tile.type(), object.type)) {
                return kDoesNotFit;
            }
            // Any amount of liquid counts, unless the object's data accepts it.
            if (tile.liquid() > 0 && !data.LiquidPlace(tile)) {
                return tile.lava() ? "Game.LavaInTheWay" : "Game.NotUnderWater";
            }
        }
    }
    return {};
}

/// The ground may lack, slope, be of the wrong kind, or be a floor where a table is needed.
std::string_view ReasonOfGround(const TileObjectData& data, const TileObject& object) {
    const AnchorData& anchor = data.AnchorBottom;
    const bool takesBlocks = anchor.Allows(AnchorType::SolidTile);
    int missing = 0;
    bool slopes = false;
    bool isWrongKind = false;
    for (int column = 0; column < anchor.tileCount; column++) {
        // The row just below the object: with its top at row 50 and a height of 3, the ground is
        // row 53.
        const Tile ground = Main::tile(object.xCoord + anchor.checkStart + column, object.yCoord + data.Height);
        const bool isBlock = ground.nactive() && WorldGen::IsBlockType(ground.type());
        // Actuated blocks cannot carry anything and count as missing.
        missing += ground.nactive() ? 0 : 1;
        slopes |= isBlock && ground.blockType() != Tile::Type_Solid;
        isWrongKind |= ground.nactive() && !data.isValidTileAnchor(ground.type());
    }
    // The order matters, as several conditions can hold at once. Of three ground cells, three
    // missing ask for ground, while one missing asks for level ground.
    return !takesBlocks && anchor.Allows(AnchorType::Table) ? "Game.NeedsTable"
           : missing == anchor.tileCount                    ? "Game.NeedsGround"
           : missing > 0 || (slopes && takesBlocks)         ? "Game.NeedsLevelGround"
           : isWrongKind                                    ? "Game.WrongGround"
                                                            : std::string_view();
}

std::string_view ReasonOfSupport(const TileObjectData& data, const TileObject& object) {
    const Mountings mountings(object);
    // Objects held at both ends must be tested before AreSeveral, which would also be true for
    // them and give a vaguer answer.
    if (Holds(data.AnchorBottom) && Holds(data.AnchorTop)) {
        const std::string_view reason = ReasonOfGround(data, object);
        // A more precise fault of the ground, such as a slope, is worth more than the general need
        // for a frame.
        return reason.empty() || reason == "Game.NeedsGround" ? "Game.NeedsFrame" : reason;
    }
    if (mountings.AreSeveral() || mountings.side) {
        return "Game.NothingToHoldOn";
    }
    if (mountings.ceiling) {
        return "Game.NeedsCeiling";
    }
    if (mountings.wall) {
        return "Game.NeedsBackWall";
    }
    // With no mounting at all the answer is empty, and ReasonOfMisfit falls back on its general
    // key.
    return mountings.floor ? ReasonOfGround(data, object) : std::string_view();
}

} // namespace

std::optional<std::string_view> ReasonOfBodyIn(const Player& player, Rectangle cells) {
    const Rectangle area(cells.X * kTileSize, cells.Y * kTileSize, cells.Width * kTileSize, cells.Height * kTileSize);
    if (area.Intersects(player.Hitbox())) {
        return player.velocity.Y == 0 ? "Game.YouAreInTheWay" : "";
    }
    for (int x = cells.Left(); x < cells.Right(); x++) {
        for (int y = cells.Top(); y < cells.Bottom(); y++) {
            // The last argument leaves tiles out of the test, so that only bodies count.
            if (!Collision::EmptyTile(x, y, true)) {
                return "Game.SomebodyInTheWay";
            }
        }
    }
    return std::nullopt;
}

std::string_view ReasonOfMisfit(const Player& player, int type, int style) {
    const auto [x, y] = TargetCell();
    const Tile target = TargetTile();
    if (target.active() && target.type() == type) {
        return {};
    }
    TileObject object;
    const bool fits = TileObject::CanPlace(x, y, type, style, player.direction, object);
    const TileObjectData* data = TileObjectData::GetTileData(type, style);
    if (fits && !IsObjectPlacementBlocked(object)) {
        return {};
    }
    // Beside the edge of the world there is no place to speak of.
    if (data == nullptr || object.xCoord == 0) {
        // Leaving here also protects the code below, which dereferences data.
        return kDoesNotFit;
    }
    if (fits) {
        // An empty reason is still an answer and is passed on; the general key is used only when
        // the cells hold nobody.
        return ReasonOfBodyIn(player, {object.xCoord, object.yCoord, data->Width, data->Height}).value_or(kDoesNotFit);
    }
    std::string_view reason = ReasonOfContents(*data, object);
    reason = reason.empty() ? ReasonOfSupport(*data, object) : reason;
    return reason.empty() ? kDoesNotFit : reason;
}

} // namespace sod
