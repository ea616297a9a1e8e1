// Brushes, rollers and scrapers.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/Supplies.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/Paint.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// The colour is compared before the edit, so a cell that already has this colour answers false
// without being painted again. Callers spend paint and start the item time only on true.
bool ApplyPaint(int x, int y, bool wall, int color) {
    const Tile tile = Main::tile(x, y);
    return wall ? tile.wallColor() != color && WorldGen::paintWall(x, y, color, true)
                : tile.color() != color && WorldGen::paintTile(x, y, color, true);
}

bool ApplyCoating(int x, int y, bool wall, int coating) {
    return wall ? WorldGen::paintCoatWall(x, y, coating, true) : WorldGen::paintCoatTile(x, y, coating, true);
}

// Walls and blocks take their item time from different player stats, so the caller has to say
// which of the two it has changed.
void StartPaintCooldown(Player& player, bool wall) {
    ApplyItemTime(player, player.HeldItem(), wall ? player.wallSpeed : player.tileSpeed);
}

void PaintAtCursor(Player& player, bool wall) {
    if (!IsTargetInBuildingRange(player)) {
        return;
    }
    // Set before the readiness test, so the icon stays at the cursor while the tool is still busy
    // with the last stroke.
    player.cursorItemIconEnabled = true;
    if (IsReadyToAct(player)) {
        TryPainting(player, Player::tileTargetX(), Player::tileTargetY(), wall, true);
    }
}

/// Takes off one layer a stroke: the block before the wall, paint before coatings.
void PlaceThing_PaintScrapper_TryScrapping(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    // A coating counts even without paint: an unpainted but invisible or fullbright wall can still
    // be scraped.
    const bool onWall =
        tile.wall() != WallID::None && (tile.wallColor() != 0 || tile.invisibleWall() || tile.fullbrightWall());
    const bool onBlock = tile.active() && (tile.color() != 0 || tile.invisibleBlock() || tile.fullbrightBlock());
    if (!onWall && !onBlock) {
        return;
    }
    player.cursorItemIconEnabled = true;
    if (!IsReadyToAct(player)) {
        return;
    }
    // The first edit that changes something ends the stroke. A block with both paint and a
    // coating, in front of a painted wall, therefore takes three strokes: block paint, block
    // coating, wall paint.
    for (const bool wall : {false, true}) {
        if (ApplyPaint(x, y, wall, PaintID::None) || ApplyCoating(x, y, wall, PaintCoatingID::None)) {
            StartPaintCooldown(player, wall);
            return;
        }
    }
}

void PlaceThing_PaintScrapper_LongMoss(Player& player, int x, int y) {
    constexpr Array<int, 11> kMosses{ItemID::GreenMoss,  ItemID::BrownMoss,  ItemID::RedMoss,     ItemID::BlueMoss,
                                     ItemID::PurpleMoss, ItemID::LavaMoss,   ItemID::KryptonMoss, ItemID::XenonMoss,
                                     ItemID::ArgonMoss,  ItemID::VioletMoss, ItemID::RainbowMoss};
    const Tile tile = Main::tile(x, y);
    if (!tile.active() || tile.type() != TileID::LongMoss) {
        return;
    }
    player.cursorItemIconEnabled = true;
    // Each moss kind is 22 wide in the sheet, so frameX 66 gives style 3, which is BlueMoss. The
    // order of kMosses has to match the order of the frames. The style is taken before KillTile,
    // while the moss still stands.
    const int style = tile.frameX() / 22;
    if (!IsReadyToAct(player)) {
        return;
    }
    WorldGen::KillTile(x, y);
    // Moss that is still there after the kill ends the stroke with no item time, no drop and no
    // report.
    if (tile.active()) {
        return;
    }
    // The stroke costs its time whether or not the roll below yields any moss.
    ApplyItemTime(player, player.HeldItem());
    // About one scrape in nine drops an item. The range test keeps the index inside kMosses: a
    // frameX of 242 would give style 11, one past the last entry.
    if (Main::rand().Next(9) == 0 && style >= 0 && style < kMosses.Length()) {
        const int drop = Item::NewItem(player.GetProjectileSource_Item(player.HeldItem()), x * kTileSize, y * kTileSize,
                                       16, 16, kMosses[style]);
        NetMessage::SendItem(drop, NetMessage::GrabDelay::None);
    }
    // After the item, so that the server can take it back if somebody else has scraped here first.
    ReportTileEdit(TileEdit::KillTile, x, y);
}

} // namespace

Item* Player::FindPaintOrCoating() {
    return FindSupply(*this, [](const Item& item) { return item.PaintOrCoating(); });
}

// Also used for automatic painting, which passes false for applyItemAnimation and leaves the item
// time to its caller. Carrying no paint or coating is not an error; nothing happens.
void TryPainting(Player& player, int x, int y, bool paintingAWall, bool applyItemAnimation) {
    Item* can = player.FindPaintOrCoating();
    if (can == nullptr) {
        return;
    }
    // Called only after an edit has changed the cell, so a stroke that alters nothing costs
    // nothing.
    const auto pay = [&] {
        SpendOne(*can);
        if (applyItemAnimation) {
            StartPaintCooldown(player, paintingAWall);
        }
    };
    if (can->paintCoating != 0 && ApplyCoating(x, y, paintingAWall, can->paintCoating)) {
        pay();
    }
    // Not an alternative to the coating above: an item that has both can apply both in one call,
    // and then pays once for each.
    if (can->paint != 0 && ApplyPaint(x, y, paintingAWall, can->paint)) {
        pay();
    }
}

void PlaceThing_Paintbrush(Player& player) {
    if (IsAnyOf(player.HeldItem().type, {ItemID::Paintbrush, ItemID::SpectrePaintbrush}) && TargetTile().active()) {
        PaintAtCursor(player, false);
    }
}

// The roller asks for a wall where the brush asks for an active block, so a wall can be rolled
// even with a block in front of it.
void PlaceThing_PaintRoller(Player& player) {
    if (IsAnyOf(player.HeldItem().type, {ItemID::PaintRoller, ItemID::SpectrePaintRoller}) &&
        TargetTile().wall() != WallID::None) {
        PaintAtCursor(player, true);
    }
}

void PlaceThing_PaintScrapper(Player& player) {
    if (ItemID::Sets::IsPaintScraper[player.HeldItem().type] && IsTargetInBuildingRange(player)) {
        const auto [x, y] = TargetCell();
        // Paint goes before moss on the same cell. Both steps test readiness for themselves, so a
        // stroke that has just taken off paint has already started the item time when the moss is
        // considered.
        PlaceThing_PaintScrapper_TryScrapping(player, x, y);
        PlaceThing_PaintScrapper_LongMoss(player, x, y);
    }
}

} // namespace sod
