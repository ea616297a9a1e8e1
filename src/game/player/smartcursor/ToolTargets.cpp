// Where the smart cursor aims wiring and painting tools, the mower and the bucket.
#include "content/ids/ItemSets.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Player.h"
#include "game/player/actions/SpecialTools.h"
#include "game/player/smartcursor/SmartCursorSteps.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/WiresUI.h"

namespace sod::SmartCursorHelper {
namespace {

/// The cell's wires as flags of `MultiToolMode`.
int WiresOf(Tile tile) {
    // The bits don't follow the numbers in the field names: wire3 takes 2 and wire2 takes 4. A
    // cell with wire and wire2 gives 1 + 4 = 5, and a cell without wires gives 0.
    return (tile.wire() ? 1 : 0) | (tile.wire3() ? 2 : 0) | (tile.wire2() ? 4 : 0) | (tile.wire4() ? 8 : 0);
}

bool HasWire(Tile tile, MultiToolMode color) {
    return HasFlag(static_cast<MultiToolMode>(WiresOf(tile)), color);
}

// Starts from cells that already carry a wanted wire and offers their neighbours, so the result is
// a place where the circuit can grow, not a cell that is already wired. With no such wire in reach
// nothing is offered.
Focus FindWireExtension(const SmartCursorUsageInfo& info, MultiToolMode colors) {
    NearestCell nearest(info);
    info.ForEachCell([&](int x, int y, Tile tile) {
        if (!HasWire(tile, colors)) {
            return;
        }
        for (const auto color :
             {MultiToolMode::Red, MultiToolMode::Blue, MultiToolMode::Green, MultiToolMode::Yellow}) {
            for (const Point side : kSides) {
                // The neighbour is tested for one colour at a time. With red and blue wanted, a
                // neighbour that has red but lacks blue is still offered, because of the blue.
                if (HasFlag(colors, color) && !HasWire(Main::tile(x + side.X, y + side.Y), color)) {
                    nearest.Offer(x + side.X, y + side.Y);
                }
            }
        }
    });
    return nearest.Result();
}

// Paint and coating are checked apart, and one difference is enough. A lookup of 0 means there is
// no paint to compare, so a cell then qualifies through its coating alone. Paint 5 on a cell of
// colour 5 with no coating to add gives false.
bool NeedsPaint(const SmartCursorUsageInfo& info, int color, bool glows, bool isHidden) {
    return (info.paintLookup != 0 && info.paintLookup != color) ||
           (info.paintCoatingLookup == PaintCoatingID::Glow && !glows) ||
           (info.paintCoatingLookup == PaintCoatingID::Echo && !isHidden);
}

} // namespace

Focus Step_ColoredWrenches(SmartCursorUsageInfo& info) {
    static constexpr std::pair<int, MultiToolMode> kWrenches[] = {{ItemID::Wrench, MultiToolMode::Red},
                                                                  {ItemID::BlueWrench, MultiToolMode::Blue},
                                                                  {ItemID::GreenWrench, MultiToolMode::Green},
                                                                  {ItemID::YellowWrench, MultiToolMode::Yellow}};
    for (const auto& [wrench, color] : kWrenches) {
        // When the pointed cell already has this colour, the loop runs on without another match
        // and the step returns an empty focus.
        if (info.item.type == wrench && !HasWire(info.Pointed(), color)) {
            return FindWireExtension(info, color);
        }
    }
    return {};
}

Focus Step_MulticolorWrench(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::MulticolorWrench) {
        return {};
    }
    const MultiToolMode mode = WiresUI::Settings::ToolMode();
    // The cutter bit is no wire, so it is masked out before the comparison. The match must be
    // exact: with red selected, a pointed cell with red alone ends the step, while one with red
    // and blue goes on to the search.
    if (WiresOf(info.Pointed()) == (static_cast<int>(mode) & ~static_cast<int>(MultiToolMode::Cutter))) {
        return {};
    }
    // Cutting aims at a cell that has wires, placing at one beside it that lacks them.
    if (HasFlag(mode, MultiToolMode::Cutter)) {
        return FindNearest(info, [mode](int, int, Tile tile) { return HasWire(tile, mode); });
    }
    return FindWireExtension(info, mode);
}

Focus Step_ActuationRod(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::ActuationRod) {
        return {};
    }
    return FindNearest(info, [&player = info.player](int, int, Tile tile) {
        // Without the lock, any block with an actuator will do. With it, the block's inactive
        // state must equal the setting, so a setting of true leaves just the blocks that are
        // switched off.
        return tile.active() && tile.actuator() &&
               (!player.ActuationRodLock || player.ActuationRodLockSetting == tile.inActive());
    });
}

Focus Step_WireCutter(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::WireCutter) {
        return {};
    }
    return FindNearest(info, [](int, int, Tile tile) { return WiresOf(tile) != 0 || tile.actuator(); });
}

Focus Step_Actuators(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::Actuator) {
        return {};
    }
    // An actuator needs a block to act on and a wire to trigger it, so a cell must have both and
    // no actuator yet.
    return FindNearest(info,
                       [](int, int, Tile tile) { return WiresOf(tile) != 0 && !tile.actuator() && tile.active(); });
}

Focus Step_PaintRoller(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::PaintRoller && info.item.type != ItemID::SpectrePaintRoller) {
        return {};
    }
    return FindNearest(info, [&](int, int, Tile tile) {
        // Walls in cells that count as blocks are passed over, even when their paint differs.
        return tile.wall() > 0 && !WorldGen::IsBlock(tile) &&
               NeedsPaint(info, tile.wallColor(), tile.fullbrightWall(), tile.invisibleWall());
    });
}

Focus Step_PaintBrush(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::Paintbrush && info.item.type != ItemID::SpectrePaintbrush) {
        return {};
    }
    return FindNearest(info, [&](int, int, Tile tile) {
        return tile.active() && NeedsPaint(info, tile.color(), tile.fullbrightBlock(), tile.invisibleBlock());
    });
}

Focus Step_PaintScrapper(SmartCursorUsageInfo& info) {
    if (!ItemID::Sets::IsPaintScraper[info.item.type]) {
        return {};
    }
    return FindNearest(info, [](int, int, Tile tile) {
        // Long moss counts as something to scrape even when it has neither paint nor coating.
        const bool onBlock =
            tile.color() > 0 || tile.type() == TileID::LongMoss || tile.fullbrightBlock() || tile.invisibleBlock();
        const bool onWall = tile.wallColor() > 0 || tile.fullbrightWall() || tile.invisibleWall();
        // Paint data counts just where the block or wall it belongs to is present, so a colour
        // value left in an empty cell is no target.
        return (tile.active() && onBlock) || (tile.wall() > 0 && onWall);
    });
}

Focus Step_LawnMower(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::LawnMower) {
        return {};
    }
    return FindNearest(
        info, [](int, int, Tile tile) { return Holds(tile, TileID::Grass) || Holds(tile, TileID::HallowedGrass); });
}

Focus Step_EmptyBuckets(SmartCursorUsageInfo& info) {
    if (info.item.type != ItemID::EmptyBucket) {
        return {};
    }
    // The test goes by position because it takes coordinates, not the tile passed to the callback.
    return FindNearest(info, [](int x, int y, Tile) { return CanFillBucketAt(x, y); });
}

} // namespace sod::SmartCursorHelper
