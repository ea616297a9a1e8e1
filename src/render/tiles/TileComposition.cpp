// The sprites of one tile: sloped, cut to meet half blocks, smoothly lit, or plain.
#include "base/utils/AnyOf.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TileSets.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "game/world/growth/Cactus.h"
#include "render/tiles/RockFace.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TileLight.h"

namespace sod {
namespace {

/// Draws parts of the tile's sheet at offsets from the tile's position.
struct PieceDrawer {
    const TileDrawInfo& draw;
    // This may differ from draw.spriteBatch, as DrawSlopedSprite can send the pieces elsewhere.
    SpriteBatch& batch;
    /// At the corners of the cell.
    VertexColors colors;

    void FromSheet(Rectangle source, int offsetX = 0, int offsetY = 0) const {
        // The light is spread over the whole cell, but draw.position already lies lower by
        // halfBrickHeight. Adding it here makes a half block take its light from row 8 down, not
        // from the top.
        const Rectangle part(offsetX, offsetY + draw.halfBrickHeight, source.Width, source.Height);
        batch.Draw(draw.drawTexture, draw.position + Vector2(offsetX, offsetY), source, ColorsOver(part),
                   draw.tileSpriteEffect);
    }

    /// `part` is measured from the corner of the tile's own frame.
    void FromFrame(Rectangle part, int offsetX, int offsetY) const {
        part.Offset(draw.SheetX(), draw.SheetY());
        FromSheet(part, offsetX, offsetY);
    }

    /// A part of the frame, in the place it has there.
    void InPlace(Rectangle part) const { FromFrame(part, part.X, part.Y); }

    /// A part of the cell from the face of rock that runs on from cell to cell, between its edges.
    void FromFace(int left, int top, int right, int bottom) const {
        // Callers may pass edges that have crossed, and nothing is drawn for them.
        if (left < right && top < bottom) {
            const Rectangle part(left, top, right - left, bottom - top);
            const Point face = FaceFrame(draw.x, draw.y);
            // Edges are measured from the cell's corner, so the lowering in draw.position is taken
            // off again: top 12 in a half block is drawn at offset 4.
            batch.Draw(draw.drawTexture, draw.position + Vector2(left, top - draw.halfBrickHeight),
                       Rectangle(face.X + left, face.Y + top, part.Width, part.Height), ColorsOver(part),
                       draw.tileSpriteEffect);
        }
    }

    /// `part` is measured from the corner of the current animation frame of the whole sheet.
    void FromAnimation(Rectangle part, int offsetX = 0, int offsetY = 0) const {
        // The tile's own frame isn't added, so parts such as column 144 name one fixed place on
        // the sheet for each animation frame.
        part.Offset(draw.addFrX, draw.addFrY);
        FromSheet(part, offsetX, offsetY);
    }

private:
    VertexColors ColorsOver(Rectangle part) const {
        // One colour all over needs no blending, which spares flatly lit tiles the work below.
        if (colors == VertexColors(colors.TopLeftColor)) {
            return colors;
        }
        const auto at = [this](int x, int y) {
            // Parts can reach beyond the cell, as the stringer under a stair does at row 16.
            // Clamping gives them the light of the nearest edge.
            const float across = MathHelper::Clamp(ToFloat(x) / ToFloat(draw.tileWidth), 0, 1);
            const float down = MathHelper::Clamp(ToFloat(y) / kTileSize, 0, 1);
            return LightWithin(colors, across, down);
        };
        // A strip this thin takes the light of its middle for both sides, with two samples in
        // place of four: the strip at column 6 samples column 7.
        if (part.Width <= 2) {
            const Color top = at(part.X + 1, part.Y);
            const Color bottom = at(part.X + 1, part.Bottom());
            return {top, top, bottom, bottom};
        }
        return {at(part.X, part.Y), at(part.Right(), part.Y), at(part.Right(), part.Bottom()),
                at(part.X, part.Bottom())};
    }
};

// Each kind has its own block of 54 pixels on the sheet: evil alone moves the source down by 54,
// good by 108 and crimson by 162.
int CactusRowOffset(const TileDrawInfo& draw) {
    bool evil = false;
    bool good = false;
    bool crimson = false;
    WorldGen::GetCactusType(draw.x, draw.y, draw.tileFrameX, draw.tileFrameY, evil, good, crimson);
    return (evil ? 54 : 0) + (good ? 108 : 0) + (crimson ? 162 : 0);
}

/// Sinks a crystal into the floor, ceiling or wall that it grows from.
Vector2 CrystalOffset(int frameY) {
    // Rows 0, 18, 36 and 54 move the crystal by 2 pixels down, up, right and left in turn.
    if (frameY >= 36) {
        return {frameY == 36 ? 2 : -2, 0};
    }
    return {0, frameY == 0 ? 2 : -2};
}

// The source, position and colour must be set beforehand, since the cases change what is there.
// The pieces drawn afterwards all read the changed values.
void AdjustForType(TileDrawInfo& draw) {
    const int frameX = draw.tileFrameX;
    switch (draw.typeCache) {
    case TileID::Cactus:
        draw.source.Y += CactusRowOffset(draw);
        break;
    case TileID::Cobweb:
        draw.finalColor = draw.tileLight * 0.5f;
        break;
    case TileID::TinkerersWorkbench:
        draw.source.Height += draw.tileFrameY > 0 ? 2 : 0;
        break;
    case TileID::Crystals:
        draw.finalColor = frameX >= 324 ? Color::Transparent : Color(255, 255, 255, 100);
        draw.position += CrystalOffset(draw.tileFrameY);
        break;
    case TileID::Switches:
        draw.position.X += frameX / 18 == 1 ? -2 : frameX / 18 == 2 ? 2 : 0;
        break;
    case TileID::RainbowBrick:
        draw.finalColor = draw.tileCache.actColor(Main::DiscoColor());
        break;
    case TileID::Cog: {
        // The remainders set cogs of nearby cells apart, and the animation frame switches them all
        // at once: at x 4 and y 5 the sum is 4, so the turn is 0 on frame 0 and 90 on frame 1.
        const int turn = (draw.x % 3 + draw.x % 2 + draw.y % 3 + draw.y % 2 + Main::tileFrame[TileID::Cog]) % 2 * 90;
        draw.addFrY += turn;
        // The source was already worked out from addFrY, so both have to change.
        draw.source.Y += turn;
        break;
    }
    case TileID::PalmTree:
        // A palm's cells keep the lean of the trunk in place of a row.
        draw.position.X += draw.tileCache.frameY();
        break;
    case TileID::ProjectilePressurePad:
        draw.position.X += frameX / 22 == 3 ? 2 : 0;
        break;
    default:
        break;
    }
}

/// The stringer under a stair, which joins it to the next step down.
void DrawStairPiece(const PieceDrawer& pieces) {
    const TileDrawInfo& draw = pieces.draw;
    const bool descendsRight = draw.tileCache.slope() == 1;
    // The next step lies diagonally below, on the side to which the stair descends. No stringer is
    // drawn toward an empty cell, a half block, a stair that slopes the other way or a tile that
    // isn't solid.
    const Tile next = Main::tile(draw.x + (descendsRight ? 1 : -1), draw.y + 1);
    if (!next.active() || next.halfBrick() || next.slope() == (descendsRight ? 2 : 1) ||
        !Main::tileSolid[next.type()]) {
        return;
    }

    const Tile below = Main::tile(draw.x, draw.y + 1);
    // A block under the stair that fills the corner leaves no room for the stringer, if its type
    // is one that blocks stairs.
    const bool fillsCorner = below.blockType() == Tile::Type_Solid ||
                             below.blockType() == (descendsRight ? Tile::Type_SlopeUpLeft : Tile::Type_SlopeUpRight);
    if (below.active() && fillsCorner &&
        (TileID::Sets::BlocksStairs[below.type()] || TileID::Sets::BlocksStairsAbove[below.type()])) {
        return;
    }

    const bool endsOnPlatform = next.slope() == 0 && TileID::Sets::Platforms[next.type()];
    const int sheetX = endsOnPlatform ? (descendsRight ? 324 : 306) : (descendsRight ? 198 : 162);
    // The offset of 16 puts the piece into the cell under the stair, which is outside the tile's
    // own cell.
    pieces.FromSheet({sheetX, draw.tileFrameY, 16, 16}, 0, 16);
}

/// Cuts a square frame into a triangle, by sliding thin strips of it so that its outline follows the slope.
void DrawSlopeStrips(const PieceDrawer& pieces) {
    const Tile tile = pieces.draw.tileCache;
    // For a top slope on the right, step 4 takes 10 rows from the top of column 4 and sets them at
    // row 4, so they end at row 14. For a bottom slope, rows 4 to 16 move up to row 0 and end at
    // row 12.
    for (int step = 0; step < 16; step += 2) {
        const int column = tile.rightSlope() ? step : 14 - step;
        if (tile.topSlope()) {
            pieces.FromFrame({column, 0, 2, 14 - step}, column, step);
        } else {
            pieces.FromFrame({column, step, 2, 16 - step}, column, 0);
        }
    }
    // The strips of a top slope stop 2 pixels short of the floor, and those of a bottom slope have
    // lost the frame's upper edge. This row supplies the flat side in both cases.
    pieces.InPlace({0, tile.topSlope() ? 14 : 0, 16, 2});
}

void DrawSlopedPieces(const PieceDrawer& pieces) {
    const TileDrawInfo& draw = pieces.draw;
    // Platforms are drawn whole, since their sheet already shows the stair. Types with slope
    // frames have the cut in their art too, and only the others are cut into strips.
    if (TileID::Sets::Platforms[draw.typeCache]) {
        pieces.FromSheet(draw.source);
        if (draw.tileCache.topSlope()) {
            DrawStairPiece(pieces);
        }
    } else if (TileID::Sets::HasSlopeFrames[draw.typeCache]) {
        pieces.InPlace({0, 0, 16, 16});
    } else {
        DrawSlopeStrips(pieces);
    }
}

bool HasHalfBlock(const TileDrawInfo& draw, int side) {
    return Main::tile(draw.x + side, draw.y).halfBrick();
}

bool StandsBesideHalfBlock(const TileDrawInfo& draw) {
    const int type = draw.typeCache;
    return (HasHalfBlock(draw, -1) || HasHalfBlock(draw, 1)) && Main::tileSolid[type] &&
           !TileID::Sets::Platforms[type] && !TileID::Sets::IgnoresNearbyHalfbricksWhenDrawn[type] &&
           !TileID::Sets::NotReallySolid[type];
}

/// The block was framed as if its neighbours were whole, so its upper half needs an edge where they are not.
void DrawBesideHalfBlocks(const PieceDrawer& pieces) {
    const TileDrawInfo& draw = pieces.draw;
    const bool onLeft = HasHalfBlock(draw, -1);
    const bool onRight = HasHalfBlock(draw, 1);
    const bool smoothBorder = TileID::Sets::AllBlocksWithSmoothBordersToResolveHalfBlockIssue[draw.typeCache];
    const int edge = smoothBorder ? 2 : 4;

    // The lower half keeps its own frame. With a half block on one side only, it also fills the
    // place under the narrow edge, which is 8 pixels high.
    pieces.InPlace({0, 8, draw.tileWidth, 8});
    if (onLeft && onRight) {
        const Tile above = Main::tile(draw.x, draw.y - 1);
        // The same type above means that the upper half must join upward, so it takes the piece at
        // 90 and not the one at 126.
        const bool continuesUp = above.active() && above.type() == draw.typeCache && !above.bottomSlope();
        pieces.FromAnimation({continuesUp ? 90 : 126, 0, 16, 8});
    } else if (onLeft) {
        pieces.InPlace({edge, 0, draw.tileWidth - edge, draw.tileHeight});
        // The edge is 4 pixels wide, or 2 for smooth borders, which also get a corner of 2 by 2
        // pixels laid over it.
        pieces.FromAnimation({144, 0, edge, 8});
        if (smoothBorder) {
            pieces.FromAnimation({148, 0, 2, 2});
        }
    } else {
        pieces.InPlace({0, 0, draw.tileWidth - edge, draw.tileHeight});
        // The right edge is cut from the end of the frame that spans 144 to 160, so an edge of 4
        // begins at 156 and one of 2 at 158.
        pieces.FromSheet({160 - edge, 0, edge, 8}, 16 - edge, 0);
        if (smoothBorder) {
            pieces.FromSheet({156, 0, 2, 2}, 14, 0);
        }
    }
}

/// The light of a block and of the eight cells around it.
class SurroundingLight {
public:
    explicit SurroundingLight(const TileDrawInfo& draw)
        : _gain(ToChannels((draw.tileCache.inActive() ? Vector3(0.4f) : Main::shine(draw.typeCache)) *
                           draw.light.lightGlobal255)) {
        const bool isFullBright = draw.tileCache.fullbrightBlock();
        for (int column = 0; column < 3; column++) {
            for (int row = 0; row < 3; row++) {
                _cells[column][row] =
                    ToChannels(isFullBright ? Vector3::One : draw.light.At(draw.x + column - 1, draw.y + row - 1));
            }
        }
        // This replaces what the loop stored for the middle, so it must come after it. The block's
        // own light then includes the changes made to draw.tileLight, which the neighbours don't
        // have.
        _cells[1][1] = ToChannels(draw.tileLight.ToVector3() / Lighting::GlobalBrightness);
    }

    /// Half-way to a neighbour; columns and rows count from 0 to 2.
    Color Toward(int column, int row) const {
        // Toward(1, 1) adds the middle to itself and halves it, which gives the block's own light
        // unchanged.
        return ToColor(_gain * 0.5f * (_cells[1][1] + _cells[column][row]), 255);
    }

    // The mean is taken over the four cells that meet at the corner: for (0, 0) the block itself,
    // its left and upper neighbours and the one between them. Both arguments should be 0 or 2.
    Color AtCorner(int column, int row) const {
        return ToColor(_gain * 0.25f * (_cells[1][1] + _cells[column][1] + _cells[1][row] + _cells[column][row]), 255);
    }

    VertexColors AtCorners() const { return {AtCorner(0, 0), AtCorner(2, 0), AtCorner(2, 2), AtCorner(0, 2)}; }

private:
    Channels _gain;
    // Indexed by column and then row, with the block itself at [1][1].
    Channels _cells[3][3];
};

/// Whether the frame joins on all four sides, and only ores lie at the corners that it leaves out. Rock may end there.
bool IsJoinedAllAround(const TileDrawInfo& draw) {
    const int column = draw.tileFrameX / kFramePitch;
    const int row = draw.tileFrameY / kFramePitch;
    // These three frames are full on every side and corner, so no neighbour has to be looked at.
    if (row == 1 && column >= 1 && column <= 3) {
        return true;
    }
    const bool hasRim = IsRockOrIce(draw.typeCache);
    const bool blendsAtCorner = row >= 5 && row <= 10 && column <= 1;
    const bool lacksCorners =
        ((row == 1 || row == 2) && column >= 6 && column <= 8) || (row <= 2 && (column == 10 || column == 11));
    // A sloped, half or empty cell at the corner would leave a visible notch, so only whole solid
    // blocks count as filled.
    const auto isFilled = [&](int across, int down) {
        const Tile corner = Main::tile(draw.x + across, draw.y + down);
        return corner.active() && Main::tileSolid[corner.type()] && corner.blockType() == Tile::Type_Solid;
    };
    return (hasRim && (lacksCorners || blendsAtCorner)) ||
           (lacksCorners && isFilled(-1, -1) && isFilled(1, -1) && isFilled(-1, 1) && isFilled(1, 1));
}

/// Rock, leaves and clouds that are joined on all sides show shapes that run on from cell to cell.
Point FrameOf(const TileDrawInfo& draw) {
    const auto hasShapes = [](int type) {
        return IsRockOrIce(type) ||
               IsAnyOf(type, {TileID::BreakableIce, TileID::Cloud, TileID::RainCloud, TileID::SnowCloud}) ||
               TileID::Sets::Conversion::Moss[type] || TileID::Sets::Leaves[type];
    };
    // The face is chosen by place and not by the tile's frame, which lets its shapes cross from
    // one cell to the next.
    return IsJoinedAllAround(draw) && hasShapes(draw.typeCache) ? FaceFrame(draw.x, draw.y)
                                                                : Point(draw.SheetX(), draw.SheetY());
}

/// Where rock or ice ends, its stones run up to the rim.
void DrawFaceWithinRim(const PieceDrawer& pieces) {
    const TileDrawInfo& draw = pieces.draw;
    const Tile tile = draw.tileCache;
    // The joined and open sides are read from the tile itself, so they hold only while typeCache
    // still names that tile's type.
    if (!IsRockOrIce(draw.typeCache) || tile.type() != draw.typeCache) {
        return;
    }
    const PaintScope painted(pieces.batch, draw.drawEffect);
    constexpr int kRim = 4;
    constexpr int kBlend = 10;
    const bool isJoined = IsJoinedAllAround(draw);
    const int joined = Framing::SeamlessSides(tile);
    const int open = Framing::OpenSides(tile);
    // The face runs to the edge where the next cell carries it on, stops 4 pixels short at an open
    // side, and 10 short at any other, where the frame needs room to blend.
    const auto inset = [&](int side) {
        return isJoined || (joined & side) != 0 ? 0 : (open & side) != 0 ? kRim : kBlend;
    };
    const int left = inset(Framing::kLeftOf);
    const int top = inset(Framing::kAbove);
    // With both sides blending, left is 10 and right is 6, so nothing is drawn. With the left open
    // and the right blending, 2 columns are left, from 4 to 6.
    const int right = kTileSize - inset(Framing::kRightOf);
    const int bottom = kTileSize - inset(Framing::kBelow);
    const int middle = kTileSize / 2;
    if (tile.slope() != 0) {
        for (int step = 0; step < kTileSize; step += 2) {
            const int column = tile.rightSlope() ? step : kTileSize - 2 - step;
            if (column >= left && column < right) {
                // The strips match those of DrawSlopeStrips but keep 4 pixels off the slanted
                // edge: at step 4 a top slope starts at row 8, and by step 12 nothing is left.
                pieces.FromFace(column, tile.topSlope() ? step + kRim : top, column + 2,
                                tile.topSlope() ? bottom : kTileSize - step - kRim);
            }
        }
    } else if (draw.halfBrickHeight != 0) {
        pieces.FromFace(left, middle + kRim, right, kTileSize);
    } else if (StandsBesideHalfBlock(draw)) {
        // The upper half stands free beside a half block even where the sides count as joined, so
        // it keeps at least the rim there. The lower half uses the plain insets.
        pieces.FromFace(HasHalfBlock(draw, -1) ? Max(left, kRim) : left, top,
                        HasHalfBlock(draw, 1) ? Min(right, kTileSize - kRim) : right, middle);
        // Splitting at the middle keeps the rim only where the side is really open.
        pieces.FromFace(left, middle, right, bottom);
    } else if (!isJoined) {
        // A joined block has already been drawn from its face by FrameOf, so it needs nothing
        // more.
        pieces.FromFace(left, top, right, bottom);
    }
}

/// Whether light rises or falls so evenly between three points that the eye doesn't miss the middle one.
bool IsStraight(Color from, Color middle, Color to) {
    constexpr float kUnseen = 3;
    // The sum is twice the distance of the middle from the average of the ends. For 100, 111 and
    // 120 it is -2, which passes; for 100, 110 and 130 it is 10, which doesn't.
    const Channels bend = ToChannels(from) + ToChannels(to) - 2 * ToChannels(middle);
    return Max(Max(Abs(bend[0]), Abs(bend[1])), Abs(bend[2])) <= kUnseen;
}

void DrawLitByQuarters(const TileDrawInfo& draw) {
    const SurroundingLight light(draw);
    const Point frame = FrameOf(draw);
    // The grid holds the light at the corners, the middles of the edges and the centre of the
    // block, so that each quarter has four colours to blend between.
    Color grid[3][3];
    for (int column = 0; column < 3; column++) {
        for (int row = 0; row < 3; row++) {
            // Neighbours agree on the corner that they share, or the grid of blocks would show.
            grid[column][row] = column == 1 || row == 1 ? light.Toward(column, row) : light.AtCorner(column, row);
        }
    }
    // Along a way that the light is straight all over the block, it takes no part of its own for each half.
    const bool rowsAreStraight = IsStraight(grid[0][0], grid[1][0], grid[2][0]) &&
                                 IsStraight(grid[0][1], grid[1][1], grid[2][1]) &&
                                 IsStraight(grid[0][2], grid[1][2], grid[2][2]);
    // All three lines have to be straight, for a bend along any one of them would be lost when the
    // halves are joined.
    const bool columnsAreStraight = IsStraight(grid[0][0], grid[0][1], grid[0][2]) &&
                                    IsStraight(grid[1][0], grid[1][1], grid[1][2]) &&
                                    IsStraight(grid[2][0], grid[2][1], grid[2][2]);
    // This is how many halves one part spans each way. Light that is straight both ways needs one
    // part of 16 by 16, light straight only across needs two of 16 by 8, and otherwise there are
    // four of 8 by 8.
    const Point halves(rowsAreStraight ? 2 : 1, columnsAreStraight ? 2 : 1);
    for (int row = 0; row < 2; row += halves.Y) {
        for (int column = 0; column < 2; column += halves.X) {
            const int right = column + halves.X;
            const int below = row + halves.Y;
            // The colours go round the part from the top left, clockwise.
            const VertexColors colors(grid[column][row], grid[right][row], grid[right][below], grid[column][below]);
            const Rectangle part(frame.X + column * 8, frame.Y + row * 8, halves.X * 8, halves.Y * 8);
            draw.spriteBatch.Draw(draw.drawTexture, draw.position + Vector2(column * 8, row * 8), part, colors,
                                  draw.tileSpriteEffect);
        }
    }
}

/// The brighter a block is, the more finely its light is blended. So it is where light ends, or that would be in a
/// staircase.
void DrawSmoothlyLit(const TileDrawInfo& draw) {
    constexpr Color kLastOfLight(30, 33, 36);
    // Quarters serve both ends of the scale: blocks above the high requirement, and those no
    // brighter than the last of the light. Between them a block is drawn in one piece, blended
    // from its corners or in one flat colour.
    if (IsBrighterThan(draw.tileLight, draw.renderer._highQualityLightingRequirement) ||
        !IsBrighterThan(draw.tileLight, kLastOfLight)) {
        DrawLitByQuarters(draw);
        return;
    }
    const bool isBlended = IsBrighterThan(draw.tileLight, draw.renderer._mediumQualityLightingRequirement);
    const Point frame = FrameOf(draw);
    draw.spriteBatch.Draw(draw.drawTexture, draw.position,
                          Rectangle(frame.X, frame.Y, draw.source.Width, draw.source.Height),
                          isBlended ? SurroundingLight(draw).AtCorners() : draw.finalColor, draw.tileSpriteEffect);
}

bool IsUnsupportedHalfBlock(const TileDrawInfo& draw) {
    const Tile below = Main::tile(draw.x, draw.y + 1);
    // Nothing whole and solid lies beneath, so the underside of the half block can be seen.
    return draw.halfBrickHeight == 8 && !(below.active() && Main::tileSolid[below.type()] && !below.halfBrick());
}

void DrawPlain(const PieceDrawer& pieces) {
    const TileDrawInfo& draw = pieces.draw;
    const Rectangle source = draw.source;
    const int lid = TileID::Sets::CritterCageLidStyle[draw.typeCache];

    if (IsUnsupportedHalfBlock(draw) && !TileID::Sets::Platforms[draw.typeCache]) {
        // The last 4 rows give way to a finished underside: a source 8 high is drawn down to row
        // 4, and the strip from the sheet fills rows 4 to 8.
        pieces.FromSheet({source.X, source.Y, source.Width, source.Height - 4});
        pieces.FromAnimation({144, 66, draw.tileWidth, 4}, 0, 4);
    } else if (lid >= 0 && source.Y % (lid < 3 ? 54 : 36) == 0) {
        pieces.FromSheet({source.X, source.Y + 8, source.Width, source.Height - 8}, 0, 8);
        // The lid is 10 pixels high and starts 2 above the cell, so it ends at row 8, just where
        // the shortened body begins.
        const SpritePose top{.position = draw.position + Vector2(0, -2),
                             .source = {source.X, 0, source.Width, 10},
                             .effects = draw.tileSpriteEffect};
        top.Draw(draw.spriteBatch, TextureAssets::CageTop[lid].Value(), draw.finalColor);
    } else {
        pieces.FromSheet(source);
    }
}

void DrawInItsForm(const TileDrawInfo& draw) {
    const int type = draw.typeCache;
    // A trunk may stand where a slope was, and still have its mark.
    const bool isTrunk = TileID::Sets::IsATreeTrunk[type] || type == TileID::PalmTree;
    const bool isUncut = draw.tileCache.blockType() == Tile::Type_Solid || isTrunk;
    // Only an uncut block needs its upper half mended, since a slope or half block is drawn in its
    // own shape.
    const bool isBesideHalfBlock = isUncut && StandsBesideHalfBlock(draw);
    const bool isBlended = draw.smoothLighting && Main::tileSolid[type] && !TileID::Sets::DontDrawTileSliced[type];
    const PaintScope painted(draw.spriteBatch, draw.drawEffect);
    // Whole blocks under smooth lighting leave by this way, rim included. Everything else goes
    // through the pieces below.
    if (isBlended && isUncut && !isBesideHalfBlock) {
        DrawSmoothlyLit(draw);
        if (IsRockOrIce(type) && !IsJoinedAllAround(draw)) {
            DrawFaceWithinRim({draw, draw.spriteBatch, SurroundingLight(draw).AtCorners()});
        }
        return;
    }

    // Trunks are blended as well, though they need not be solid, but they never get the face of
    // rock below.
    const bool isBlendedInPieces = isBlended || (draw.smoothLighting && TileID::Sets::IsATreeTrunk[type]);
    const PieceDrawer pieces{draw, draw.spriteBatch,
                             isBlendedInPieces ? SurroundingLight(draw).AtCorners() : VertexColors(draw.finalColor)};
    // A half block has no slope and goes on to DrawPlain, although it isn't uncut.
    if (draw.tileCache.slope() != 0 && !isUncut) {
        DrawSlopedPieces(pieces);
    } else if (isBesideHalfBlock) {
        DrawBesideHalfBlocks(pieces);
    } else {
        DrawPlain(pieces);
        // The paint is taken off before the flames, which would otherwise be tinted like the tile.
        draw.spriteBatch.OverloadedEffectPass = nullptr;
        DrawSingleTile_Flames(draw);
    }
    if (isBlended) {
        DrawFaceWithinRim(pieces);
    }
}

} // namespace

// The texture, source and position must be ready in draw, as DrawTileSprite leaves them. One
// colour is used all over, with no smooth light.
void DrawSlopedSprite(const TileDrawInfo& draw, SpriteBatch& batch, Color color) {
    DrawSlopedPieces({draw, batch, color});
}

void DrawRopeBehind(const TileDrawInfo& draw) {
    if (!WorldGen::IsRope(draw.x, draw.y)) {
        return;
    }
    EffectPass* paint = nullptr;
    // The texture and paint are those of the tile above, so the rope seen through the platform
    // matches the one that hangs down to it.
    Texture2D* rope = GetTileDrawTexture(Main::tile(draw.x, draw.y - 1), draw.x, draw.y, paint);
    // Three pieces of rope take turns from cell to cell: x 10 and y 7 give 17 % 3 = 2, so the
    // source starts at row 36.
    const SpritePose pose{.position = draw.CellCorner(),
                          .source = {90, (draw.x + draw.y) % 3 * 18, 16, 16},
                          .effects = draw.tileSpriteEffect};
    pose.Draw(draw.spriteBatch, rope, draw.tileLight, paint);
}

// LookUpSprite and the choice of texture have to come first. The result tells DrawSingleTile
// whether there is a sprite to lay details on.
bool DrawTileSprite(TileDrawInfo& draw) {
    const int type = draw.typeCache;
    if (type == TileID::PalmTree && draw.tileFrameX >= 88 && draw.tileFrameX <= 132) {
        return false; // The crown is drawn with the tree tops.
    }
    draw.source = draw.Source();
    // A half block is lowered into the lower part of its cell here, and the pieces allow for that
    // when they look up light.
    draw.position = draw.SpriteCorner() + Vector2(0, draw.halfBrickHeight);
    draw.finalColor = GetFinalLight(draw);
    AdjustForType(draw);

    if (type == TileID::ChristmasTree) {
        DrawXmasTree(draw);
    } else if (type == TileID::MinecartTrack) {
        DrawTile_MinecartTrack(draw);
    } else {
        if (TileID::Sets::Platforms[type]) {
            // Inserting at the head puts the rope under what the batch already holds, and the
            // setting ends with this block so that the platform itself is drawn as usual.
            const ScopedValue behind(draw.spriteBatch.BatchDefferedHeadInsert, true);
            DrawRopeBehind(draw);
        }
        DrawInItsForm(draw);
    }
    return true;
}

} // namespace sod
