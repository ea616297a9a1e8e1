/*
 * Chooses the cell that the held item should act on and makes it the player's tile target.
 * SmartCursorLookup gathers player, item, cursor and reach in one SmartCursorUsageInfo and hands
 * it to the steps of kSteps in turn until one gives a cell. The info is shared and can change on
 * the way: a digging step may straighten `mouse`, and later steps then search from the new point,
 * so the order of the table matters. Many steps rank their candidates through NearestCell, whose
 * Offer is defined here beside the tests for open cells.
 */
#include "game/player/smartcursor/SmartCursorHelper.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/smartcursor/SmartCursorSteps.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"

namespace sod::SmartCursorHelper {
namespace {

// Together with AxeAfterPickaxe this gives Step_Axe two places in the table, of which the setting
// opens one. A tool with both powers chops first, or chops only when the pickaxe steps found
// nothing.
Focus AxeFirst(SmartCursorUsageInfo& info) {
    return Player::SmartCursorSettings::SmartAxeAfterPickaxe() ? std::nullopt : Step_Axe(info);
}

// When this place is the open one, Step_Pickaxe_MineSolids may already have straightened
// `info.mouse`, and the nearest plant is measured from there.
Focus AxeAfterPickaxe(SmartCursorUsageInfo& info) {
    return Player::SmartCursorSettings::SmartAxeAfterPickaxe() ? Step_Axe(info) : std::nullopt;
}

/// An item that serves several steps gets the cell of the first that finds one.
constexpr Focus (*kSteps[])(SmartCursorUsageInfo&) = {AxeFirst,
                                                      Step_ForceCursorToAnyMinableThing,
                                                      Step_Pickaxe_MineShinies,
                                                      Step_Pickaxe_MineSolids,
                                                      AxeAfterPickaxe,
                                                      Step_ColoredWrenches,
                                                      Step_MulticolorWrench,
                                                      Step_Hammers,
                                                      Step_ActuationRod,
                                                      Step_WireCutter,
                                                      Step_Platforms,
                                                      Step_MinecartTracks,
                                                      Step_Walls,
                                                      Step_PumpkinSeeds,
                                                      Step_GrassSeeds,
                                                      Step_Pigronata,
                                                      Step_Boulders,
                                                      Step_Torch,
                                                      Step_LawnMower,
                                                      Step_BlocksLines,
                                                      Step_PaintRoller,
                                                      Step_PaintBrush,
                                                      Step_PaintScrapper,
                                                      Step_Acorns,
                                                      Step_GemCorns,
                                                      Step_EmptyBuckets,
                                                      Step_Actuators,
                                                      Step_AlchemySeeds,
                                                      Step_PlanterBox,
                                                      Step_ClayPots,
                                                      Step_StaffOfRegrowth};

bool IsHoveringOverAnInteractibleTileThatBlocksSmartCursor(const SmartCursorUsageInfo& info) {
    const Tile tile = info.Pointed();
    if (Holds(tile, TileID::MinecartTrack)) {
        // A track blocks only under normal gravity; for a player turned upside down the steps run
        // as usual.
        return info.player.gravDir == 1;
    }
    // Being on this list is not enough: the caller also wants the cell in reach, so a distant
    // chest does not stop the search.
    return tile.active() && IsAnyOf(tile.type(), {TileID::Torches,
                                                  TileID::ClosedDoor,
                                                  TileID::OpenDoor,
                                                  TileID::Bottles,
                                                  TileID::Containers,
                                                  TileID::PiggyBank,
                                                  TileID::Candles,
                                                  TileID::WaterCandle,
                                                  TileID::Books,
                                                  TileID::Signs,
                                                  TileID::Beds,
                                                  TileID::Tombstones,
                                                  TileID::Dressers,
                                                  TileID::Safes,
                                                  TileID::GrandfatherClocks,
                                                  TileID::CrystalBall,
                                                  TileID::Lever,
                                                  TileID::Switches,
                                                  TileID::MusicBoxes,
                                                  TileID::Timers,
                                                  TileID::PlatinumCandle,
                                                  TileID::WaterFountain,
                                                  TileID::Cannon,
                                                  TileID::SnowballLauncher,
                                                  TileID::Firework,
                                                  TileID::Extractinator,
                                                  TileID::LihzahrdAltar,
                                                  TileID::AmmoBox,
                                                  TileID::WeaponsRack,
                                                  TileID::FireworksBox,
                                                  TileID::FireworkFountain,
                                                  TileID::BewitchingTable,
                                                  TileID::TrapdoorOpen,
                                                  TileID::TrapdoorClosed,
                                                  TileID::TallGateClosed,
                                                  TileID::TallGateOpen,
                                                  TileID::Detonator,
                                                  TileID::AnnouncementBox,
                                                  TileID::FakeContainers,
                                                  TileID::DefendersForge,
                                                  TileID::WarTable,
                                                  TileID::Containers2,
                                                  TileID::FakeContainers2,
                                                  TileID::VoidVault,
                                                  TileID::GolfTee,
                                                  TileID::ArrowSign,
                                                  TileID::PaintedArrowSign,
                                                  TileID::TatteredWoodSign,
                                                  TileID::SliceOfCake,
                                                  TileID::ChlorophyteExtractinator});
}

void TryFindingPaintInplayerInventory(SmartCursorUsageInfo& info) {
    if (!IsAnyOf(info.item.type,
                 {ItemID::Paintbrush, ItemID::PaintRoller, ItemID::SpectrePaintbrush, ItemID::SpectrePaintRoller})) {
        return;
    }
    // With no paint found, both lookups keep their default of 0. The steps receive nothing but
    // `info`, so this has to happen before they run.
    if (const Item* paint = info.player.FindPaintOrCoating()) {
        info.paintLookup = paint->paint;
        info.paintCoatingLookup = paint->paintCoating;
    }
}

// The margin of 10 cells lets tests look at neighbours without leaving the world:
// HasSaplingBeside, for one, reads three cells to each side. In a world 4200 wide, x ends up
// between 10 and 4190.
Point KeepFromEdges(int x, int y) {
    return {Clamp(x, 10, Main::maxTilesX - 10), Clamp(y, 10, Main::maxTilesY - 10)};
}

} // namespace

// Widens the cells covered by the body by range plus boost. With a left edge at 1600, a width of
// 20 and a sum of 5, the body covers columns 100 and 101 and the reach is 96 to 105. Downwards it
// is one cell shorter: a top at 1600, a height of 42 and a sum of 4 give rows 97 to 104. A
// negative boost shrinks it.
CellRange ReachOf(const Player& player, int tileBoost) {
    const Point first = (player.position / kTileSize).ToPoint();
    const Point last = (player.BottomRight() / kTileSize).ToPoint();
    const int across = Player::tileRangeX() + tileBoost;
    const int down = Player::tileRangeY() + tileBoost;
    return {KeepFromEdges(first.X - across + 1, first.Y - down + 1),
            KeepFromEdges(last.X + across - 1, last.Y + down - 2)};
}

// Only a strictly smaller distance replaces the best, so of offers at 30, 12 and 12 pixels the
// second stays. The reach is tested in Result(), and for the winner alone: a nearest cell out of
// reach gives nothing, even if one within reach was offered too.
void NearestCell::Offer(int x, int y) {
    const float distance = Point(x, y).ToWorldCoordinates().Distance(_reference);
    // The first offer is taken whatever its distance, since `_distance` means nothing until
    // `_best` is set.
    if (!_best || distance < _distance) {
        _best = Point(x, y);
        _distance = distance;
    }
}

bool IsOpen(Tile tile) {
    return !tile.active() || Main::tileCut[tile.type()] || TileID::Sets::BreakableWhenPlacing[tile.type()];
}

// Herbs are taken out of the cuttable tiles only; a type marked BreakableWhenPlacing stays open
// whatever it is.
bool IsOpenSparingHerbs(Tile tile) {
    return !tile.active() || TileID::Sets::BreakableWhenPlacing[tile.type()] ||
           (Main::tileCut[tile.type()] && tile.type() != TileID::ImmatureHerbs && tile.type() != TileID::MatureHerbs);
}

void SmartCursorLookup(Player& player) {
    // Cleared first, so that each early return below leaves no earlier result showing.
    Main::SmartCursorShowing() = false;
    if (!Main::SmartCursorIsUsed()) {
        return;
    }
    const CellRange reach = ReachOf(player, player.HeldItem().tileBoost);
    // Filled by position, in the order of the struct's fields. The cursor's cell is clamped like
    // the reach, `mouse` is not, and the two paint fields start at 0.
    SmartCursorUsageInfo info{player,
                              player.HeldItem(),
                              Main::MouseWorld(),
                              KeepFromEdges(Player::tileTargetX(), Player::tileTargetY()),
                              reach.first.X,
                              reach.last.X,
                              reach.first.Y,
                              reach.last.Y};
    if (IsHoveringOverAnInteractibleTileThatBlocksSmartCursor(info) &&
        info.InReach(info.screenTarget.X, info.screenTarget.Y)) {
        return;
    }
    TryFindingPaintInplayerInventory(info);

    for (const auto step : kSteps) {
        if (const Focus focus = step(info)) {
            // The tile target and the smart cursor get the same cell. If no step finds one, the
            // target keeps the value it had on entry.
            Player::tileTargetX() = Main::SmartCursorX() = focus->X;
            Player::tileTargetY() = Main::SmartCursorY() = focus->Y;
            Main::SmartCursorShowing() = true;
            return;
        }
    }
}

} // namespace sod::SmartCursorHelper
