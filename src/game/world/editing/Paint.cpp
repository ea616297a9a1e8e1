/*
 * Paints or coats the block or wall of one cell, throws dust in the matching colour and, if asked,
 * sends a message about the change. The Tile obtained from Main::tile refers to the live cell, so
 * writes through it take effect at once and old colours must be read beforehand. Paint ids are
 * checked against the cell's present paint, while coatings go through Coat, which edits a copy of
 * the colour data and stores it only if something changed. A call that changes nothing returns
 * false without dust or message.
 */
#include "game/world/editing/Paint.h"

#include "content/ids/AllTiles.h"
#include "content/ids/DustID.h"
#include "content/ids/MessageID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/DustPool.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/messages/Cells.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/framing/TileFrame.h"

namespace sod::WorldGen {
namespace {

constexpr int kDustPerStroke = 10;

/// From red round to pink. The deep paints repeat them; only the shaders tell the two apart.
constexpr Array kHues{Color(255, 0, 0), Color(255, 127, 0), Color(255, 255, 0), Color(127, 255, 0),
                      Color(0, 255, 0), Color(0, 255, 127), Color(0, 255, 255), Color(0, 127, 255),
                      Color(0, 0, 255), Color(127, 0, 255), Color(255, 0, 255), Color(255, 0, 127)};

void Splash(int x, int y, Color color) {
    Dust& drop = Main::dust[DustInCell(x, y, DustID::TintablePaint, 50, color)];
    // One toss settles both motion and size: a drop at scale 1.0 ends at 1.2 if it floats and at
    // 0.5 if it falls.
    drop.noGravity = genRand().Next(2) == 0;
    drop.scale *= drop.noGravity ? 1.2f : 0.5f;
}

// Zero passes, because painting with id 0 is the way to scrape paint off; negative ids fail.
bool IsPaint(int color) {
    return color >= 0 && color <= Tile::kPaintMask;
}

/// Adds a coating or scrapes both off; false when that changes nothing.
bool Recoat(TileColorCache& colors, int coating) {
    switch (coating) {
    case PaintCoatingID::Echo:
        // The exchange sets the flag and hands back its old value, so coating a cell twice gives
        // false the second time.
        return !std::exchange(colors.Invisible, true);
    case PaintCoatingID::Glow:
        return !std::exchange(colors.FullBright, true);
    case PaintCoatingID::None: {
        const bool wasCoated = colors.Invisible || colors.FullBright;
        colors.Invisible = colors.FullBright = false;
        return wasCoated;
    }
    default:
        return false;
    }
}

bool Coat(int x, int y, bool block, int coating, bool broadcast) {
    const Tile tile = Main::tile(x, y);
    // Taken before the colours are stored, since the dust of scraping shows what was there.
    const List<Color> oldColors = coatingColors(tile, block);
    TileColorCache colors = block ? tile.BlockColorAndCoating() : tile.WallColorAndCoating();
    if (!Recoat(colors, coating)) {
        return false;
    }
    block ? tile.UseBlockColors(colors) : tile.UseWallColors(colors);
    // What is invisible does not join its neighbours.
    if (coating != PaintCoatingID::Glow) {
        block ? SquareTileFrame(x, y, false) : SquareWallFrame(x, y, false);
    }
    // A coating travels in the same field as a paint id, and isCoating tells the two apart.
    if (broadcast) {
        block ? Send(NetMessage::BlockPainting{.cell = {x, y}, .paint = coating, .isCoating = true})
              : Send(NetMessage::WallPainting{.cell = {x, y}, .paint = coating, .isCoating = true});
    }
    paintCoatEffect(x, y, coating, oldColors);
    return true;
}

} // namespace

Color paintColor(int color) {
    if (color >= PaintID::RedPaint && color <= PaintID::DeepPinkPaint) {
        // The hues must stay in the order of the ids: an id 13 above RedPaint wraps to index 1,
        // the same orange as the id 1 above it.
        return kHues[(color - PaintID::RedPaint) % kHues.Length()];
    }
    switch (color) {
    case PaintID::BlackPaint:
        return Color(75, 75, 75);
    case PaintID::GrayPaint:
        return Color(175, 175, 175);
    case PaintID::BrownPaint:
        return Color(255, 178, 125);
    case PaintID::ShadowPaint:
        return Color(25, 25, 25);
    case PaintID::NegativePaint:
        return Color(200, 200, 200, 150);
    default:
        return Color(255, 255, 255);
    }
}

Color coatingColor(int coating) {
    switch (coating) {
    case PaintCoatingID::Glow:
        return Color(235, 170, 255);
    case PaintCoatingID::Echo:
        return Color(180, 245, 255);
    default:
        return Color(0, 0, 0, 0);
    }
}

List<Color> coatingColors(Tile tile, bool block) {
    const TileColorCache coatings = block ? tile.BlockColorAndCoating() : tile.WallColorAndCoating();
    List<Color> colors;
    if (coatings.FullBright) {
        colors.Add(coatingColor(PaintCoatingID::Glow));
    }
    if (coatings.Invisible) {
        colors.Add(coatingColor(PaintCoatingID::Echo));
    }
    return colors;
}

void paintEffect(int x, int y, int color, int oldColor) {
    for (int count = 0; count < kDustPerStroke; ++count) {
        Splash(x, y, paintColor(color == PaintID::None ? oldColor : color));
    }
}

void paintCoatEffect(int x, int y, int paintCoatId, const List<Color>& oldColors) {
    // Without the count test, scraping an uncoated cell would index an empty list.
    const bool scraping = paintCoatId == PaintCoatingID::None && oldColors.Count() > 0;
    for (int count = 0; count < kDustPerStroke; ++count) {
        // Each drop picks again, so scraping off both coatings mixes their colours.
        Splash(x, y, scraping ? oldColors[Main::rand().Next(oldColors.Count())] : coatingColor(paintCoatId));
    }
}

bool paintTile(int x, int y, int color, bool broadCast) {
    const Tile tile = Main::tile(x, y);
    if (!tile.active() || !IsPaint(color) || tile.color() == color) {
        return false;
    }
    // Runs before the write below, because tile.color() would otherwise return the new paint as
    // the old one.
    paintEffect(x, y, color, tile.color());
    tile.color(color);
    if (broadCast) {
        Send(NetMessage::BlockPainting{.cell = {x, y}, .paint = color});
    }
    return true;
}

bool paintWall(int x, int y, int color, bool broadCast) {
    const Tile tile = Main::tile(x, y);
    const int oldColor = tile.wallColor();
    if (!tile.IsLoaded() || tile.wall() == WallID::None || !IsPaint(color) || oldColor == color) {
        return false;
    }
    tile.wallColor(color);
    if (broadCast) {
        Send(NetMessage::WallPainting{.cell = {x, y}, .paint = color});
    }
    paintEffect(x, y, color, oldColor);
    return true;
}

bool paintCoatTile(int x, int y, int paintCoatId, bool broadcast) {
    // Coat does not look whether there is a block, so this test has to come first.
    return Main::tile(x, y).active() && Coat(x, y, true, paintCoatId, broadcast);
}

bool paintCoatWall(int x, int y, int paintCoatId, bool broadcast) {
    return Main::tile(x, y).wall() != WallID::None && Coat(x, y, false, paintCoatId, broadcast);
}

} // namespace sod::WorldGen
