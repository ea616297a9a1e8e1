// Deciding whether the held item puts a tile at the cursor, and which.
#include "game/player/actions/Placing.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Supplies.h"
#include "game/player/actions/Supports.h"
#include "game/state/FlexibleTileWand.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlacementRules.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// Evil seeds on mud grow the jungle kind of their grass.
int AdaptSeedToSoil(int tileType, Tile soil) {
    if (!soil.active() || soil.type() != TileID::Mud) {
        return tileType;
    }
    return tileType == TileID::CorruptGrass   ? TileID::CorruptJungleGrass
           : tileType == TileID::CrimsonGrass ? TileID::CrimsonJungleGrass
                                              : tileType;
}

// Lava stops solid tiles outright; other things are stopped only if their own placement data rules
// it out.
bool PlaceThing_Tiles_CheckLavaBlocking(const Item& item) {
    const Tile tile = TargetTile();
    return tile.liquid() > 0 && tile.lava() &&
           (Main::tileSolid[item.createTile] ||
            !TileObjectData::CheckLiquidPlacement(item.createTile, item.placeStyle, tile));
}

// Limits only torches placed by gamepad with the smart cursor in use: they then need the smart
// cursor to be showing a target.
bool PlaceThing_Tiles_CheckGamepadTorchUsability(const Item& item) {
    return !PlayerInput::UsingGamepad() || item.createTile != TileID::Torches || !Main::SmartCursorIsUsed() ||
           Main::SmartCursorShowing();
}

/// Rope aimed at rope lengthens it: moves the cursor's cell to below its end. False where the land is not known yet.
bool PlaceThing_Tiles_CheckRopeUsability(const Item& item) {
    const Tile target = TargetTile();
    if (item.createTile < 0 || !Main::tileRope[item.createTile] || !target.active() || !Main::tileRope[target.type()]) {
        return true;
    }
    auto [x, y] = TargetCell();
    const auto carriesRope = [](Tile tile) {
        return tile.active() && (Main::tileRope[tile.type()] || tile.type() == TileID::MinecartTrack ||
                                 TileID::Sets::Platforms[tile.type()]);
    };
    // Follows the rope down through tracks and platforms. With rope in rows 100 to 104 and nothing
    // in 105, y ends at 105. The walk stops 5 rows short of the bottom of the world.
    for (; carriesRope(Main::tile(x, y)) && y < Main::maxTilesY - 5; ++y) {
        const Tile below = Main::tile(x, y + 1);
        // Rope other than chain ends above lava. y is then still on an active cell, so the target
        // is not moved.
        if (item.createTile != TileID::Chain && below.liquid() > 0 && below.lava()) {
            break;
        }
        if (!below.IsLoaded()) {
            return false;
        }
    }
    // If the walk ended on something active there is no room to lengthen the rope, and the
    // cursor's cell stays where it was aimed.
    if (!Main::tile(x, y).active()) {
        Player::tileTargetY() = y;
    }
    return true;
}

// Not a pure question: the rope check can move the cursor's cell, and with block swapping on, the
// replacement itself is carried out from here.
bool IsUsableHere(Player& player, const Item& item) {
    bool canUse = item.tileWand > 0 ? FindCarried(player, item.tileWand) != nullptr
                                    : PlaceThing_Tiles_CheckGamepadTorchUsability(item);
    canUse = canUse && PlaceThing_Tiles_CheckRopeUsability(item);
    if (item.GetFlexibleTileWand() != nullptr) {
        FlexibleTileWand::PlacementOption option;
        Item* material = nullptr;
        // Replaces the earlier answers instead of adding to them: for such a wand, all that counts
        // is whether it finds something to place.
        canUse = FlexibleTileWand::TryGetPlacementOption(player, option, material);
    }
    return TileReplacementEnabled(player) ? PlaceThing_TryReplacingTiles(player, canUse) : canUse;
}

/// False when a rubble maker has nothing to place.
bool ModifyFlexibleWandPlacementInfo(Player& player, int& tileType, int& tileStyle, std::optional<int>& forcedRandom) {
    if (player.HeldItem().GetFlexibleTileWand() == nullptr) {
        return true;
    }
    // A new seed is drawn only when the local player's cursor enters another cell, so the seed
    // holds still while the cursor does.
    if (IsLocalPlayer(player) && TargetCell() != Player::FlexibleWandLastPosition) {
        Player::FlexibleWandLastPosition = TargetCell();
        Player::FlexibleWandRandomSeed = Main::rand().Next();
    }
    FlexibleTileWand::PlacementOption option;
    Item* material = nullptr;
    if (!FlexibleTileWand::TryGetPlacementOption(player, option, material)) {
        return false;
    }
    tileType = option.TileIdToPlace;
    tileStyle = option.TileStyleToPlace;
    forcedRandom = Player::FlexibleWandCycleOffset;
    return true;
}

// What the held item would put at the cursor, worked out once on construction. Placing and
// previewing both build one, so they follow the same rules.
struct Placement {
    Placement(Player& player, const Item& item) {
        player.FigureOutWhatToPlace(TargetTile(), item, type, style, verdict, forcedRandom);
    }

    int type = 0;
    int style = 0;
    // Empty when nothing has decided yet and the usual checks apply; a value overrules them.
    std::optional<bool> verdict;
    std::optional<int> forcedRandom;
};

/// How far beside the aim, in cells, a thing may find its place.
constexpr int kFurthestAside = 3;

/// What stands, hangs or is fixed somewhere, unlike a block.
bool HasItsPlace(const Item& item) {
    return TileObjectData::CustomPlace(item.createTile, item.placeStyle) ||
           IsAnyOf(item.createTile, {TileID::Torches, TileID::Switches});
}

void SetTarget(Point cell) {
    Player::tileTargetX() = cell.X;
    Player::tileTargetY() = cell.Y;
}

// A tile of the item's own type counts as closed even if it could make way, which lets
// SettleInColumn notice a twin.
bool IsTargetOpen(const Item& item) {
    const Tile tile = TargetTile();
    return !tile.active() || (tile.type() != item.createTile && WorldGen::MakesRoomFor(tile.type(), item.createTile));
}

bool FitsAtTarget(const Player& player, const Item& item) {
    const auto [x, y] = TargetCell();
    // HasItsPlace lets through only torches and switches without custom placement, so the rule for
    // torches is enough here.
    if (!TileObjectData::CustomPlace(item.createTile, item.placeStyle)) {
        return HoldsTorchAt(x, y);
    }
    TileObject object;
    return TileObject::CanPlace(x, y, item.createTile, item.placeStyle, player.direction, object) &&
           !IsObjectPlacementBlocked(object);
}

// MeetsTwin means that nothing fitted and the search ran into a tile of the same type as the one
// in hand.
enum class Settling { Fits, FitsNowhere, MeetsTwin };

/// Moves the cursor's cell up or down to the nearest one in which the thing fits, but never past what is in the way.
Settling SettleInColumn(const Player& player, const Item& item) {
    // A reference to the cursor's own row: the tests below read the cursor's cell, so moving row
    // moves what they look at.
    int& row = Player::tileTargetY();
    const int firstRow = row;
    std::optional<int> nearest;
    bool meetsTwin = false;
    for (const int step : {1, -1}) {
        row = firstRow;
        // Stops at the first cell that fits, is blocked or is out of range. The test after the
        // loop tells a fit from the other two.
        while (IsTargetInBuildingRange(player) && IsTargetOpen(item) && !FitsAtTarget(player, item)) {
            row += step;
        }
        if (IsTargetInBuildingRange(player) && IsTargetOpen(item)) {
            // Down is tried first and wins a tie: a fit 2 below beats one 2 above, but a fit 1
            // above beats one 3 below.
            nearest = nearest && Abs(*nearest - firstRow) <= Abs(row - firstRow) ? nearest : row;
        } else {
            meetsTwin |= TargetTile().active() && TargetTile().type() == item.createTile;
        }
    }
    // Without a fit the row goes back to where it began, so a failed search leaves the cursor
    // unmoved.
    row = nearest.value_or(firstRow);
    return nearest ? Settling::Fits : meetsTwin ? Settling::MeetsTwin : Settling::FitsNowhere;
}

void PlaceThing_Tiles(Player& player) {
    const Item& item = player.HeldItem();
    if (item.createTile < 0 || !IsTargetInBuildingRange(player)) {
        return;
    }
    player.cursorItemIconEnabled = true;
    const bool lavaBlocked = PlaceThing_Tiles_CheckLavaBlocking(item);
    if (!IsUsableHere(player, item)) {
        return;
    }
    // Read after IsUsableHere, which may have lowered the cursor's cell to the end of a rope.
    const Tile target = TargetTile();
    // A filled or lava-blocked cell is accepted only if what is there makes room for the new tile.
    // Readiness is tested last, so the checks and the icon work between uses too.
    if (((lavaBlocked || target.active()) && !WorldGen::MakesRoomFor(target.type(), item.createTile)) ||
        !IsReadyToAct(player)) {
        return;
    }

    const Placement placement(player, item);
    // Herbs and dye plants have custom placement but are put down as plain tiles, and so is
    // anything for which a verdict has been given.
    const bool isObject = !placement.verdict && TileObjectData::CustomPlace(placement.type, placement.style) &&
                          placement.type != TileID::ImmatureHerbs && placement.type != TileID::DyePlants;
    TileObject data{};
    bool canPlace = false;
    if (isObject) {
        // Besides answering, this fills data, which the blocking test and PlaceThing_Tiles_PlaceIt
        // then work from.
        canPlace = TileObject::CanPlace(Player::tileTargetX(), Player::tileTargetY(), placement.type, placement.style,
                                        player.direction, data, false, placement.forcedRandom) &&
                   !IsObjectPlacementBlocked(data);
    } else {
        canPlace =
            placement.verdict ? *placement.verdict : PlaceThing_Tiles_BlockPlacementForAssortedThings(player, false);
    }
    if (canPlace) {
        PlaceThing_Tiles_PlaceIt(player, isObject, data, placement.type);
    }
}

} // namespace

bool IsTargetInBuildingRange(const Player& player) {
    return IsTargetTileInItemRange(player, player.HeldItem(), player.blockRange);
}

bool IsToggleOn(const Player& player, int builderToggle) {
    // The status is stored the other way round from what one might expect: 0 is on.
    return player.builderAccStatus[builderToggle] == 0;
}

bool TileReplacementEnabled(const Player& player) {
    return IsToggleOn(player, Player::BuilderAccToggleIDs::BlockSwap);
}

bool IsDrip(int tileType) {
    return IsAnyOf(tileType, {TileID::WaterDrip, TileID::LavaDrip, TileID::HoneyDrip, TileID::SandDrip});
}

void PlaceThing(Player& player, ItemCheckContext& context) {
    // The flag lasts for the whole use of an item and is cleared once the item time has run out.
    if (player.ItemTimeIsZero()) {
        player.dontConsumeWand = false;
    }
    PlaceThing_Paintbrush(player);
    PlaceThing_PaintRoller(player);
    PlaceThing_PaintScrapper(player);
    PlaceThing_CannonBall(player);
    PlaceThing_XMasTreeTops(player);
    PlaceThing_ItemInExtractinator(player, context);
    PlaceThing_LockChest(player);
    // noBuilding holds back only tiles and walls; painting, scraping and the other uses above go
    // on working.
    if (!player.noBuilding) {
        PlaceThing_Tiles(player);
        PlaceThing_Walls(player);
    }
}

// All four outputs are written on each call, so nothing is left over from an earlier item. The
// wand comes last because its choice replaces both type and style.
void Player::FigureOutWhatToPlace(const Tile& targetTile, const Item& sItem, int& tileToCreate, int& previewPlaceStyle,
                                  std::optional<bool>& overrideCanPlace, std::optional<int>& forcedRandom) {
    tileToCreate = AdaptSeedToSoil(sItem.createTile, targetTile);
    previewPlaceStyle =
        tileToCreate == TileID::Campfire ? BiomeCampfirePlaceStyle(*this, sItem.placeStyle) : sItem.placeStyle;
    overrideCanPlace.reset();
    forcedRandom.reset();
    if (!ModifyFlexibleWandPlacementInfo(*this, tileToCreate, previewPlaceStyle, forcedRandom)) {
        overrideCanPlace = false;
    }
}

// Works entirely through the cursor's cell: on success it is left where the thing fits, otherwise
// it goes back to the cell first aimed at.
void SettleObjectInHand(const Player& player) {
    const Item& item = player.HeldItem();
    if (!HasItsPlace(item)) {
        return;
    }
    const Point aimed = TargetCell();
    // Rows grow downwards, so an aim below the player's centre moves up and one above it moves
    // down. Pointing into the ground thus comes out at its surface.
    const int homewards = ToFloat(aimed.Y * kTileSize) > player.Center().Y ? -1 : 1;
    while (WorldGen::IsBlock(TargetTile()) && IsTargetInBuildingRange(player)) {
        Player::tileTargetY() += homewards;
    }
    const Point start = TargetCell();
    const Settling here = SettleInColumn(player, item);
    if (here == Settling::Fits) {
        return;
    }
    // A second click on what has just been put up must not put another one beside it.
    const int furthest = here == Settling::MeetsTwin ? 0 : kFurthestAside;
    // The side the player faces is searched first, from near to far. A closed cell ends that side,
    // so the thing can't jump across a wall.
    for (const int side : {player.direction, -player.direction}) {
        for (int distance = 1; distance <= furthest; distance++) {
            // Each try starts again from the row of start, since SettleInColumn moves the row.
            SetTarget({start.X + side * distance, start.Y});
            if (!IsTargetOpen(item)) {
                break;
            }
            const Settling there = SettleInColumn(player, item);
            if (there == Settling::Fits) {
                return;
            }
            if (there == Settling::MeetsTwin) {
                break;
            }
        }
    }
    SetTarget(aimed);
}

void UpdatePlacementPreview(Player& player, const Item& sItem) {
    if (!IsLocalPlayer(player) || player.itemAnimation != 0) {
        return;
    }
    const Placement placement(player, sItem);
    // No verdict counts as yes here; only a wand with nothing to place says no. The type is
    // checked for being negative before its placement data is looked up.
    if (placement.verdict.value_or(true) && placement.type >= 0 &&
        TileObjectData::CustomPlace(placement.type, placement.style)) {
        TileObject data{};
        TileObject::CanPlace(Player::tileTargetX(), Player::tileTargetY(), placement.type, placement.style,
                             player.direction, data, true, placement.forcedRandom);
    }
}

} // namespace sod
