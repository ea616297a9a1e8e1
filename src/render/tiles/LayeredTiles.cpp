// The two tiles that are built up from several pictures: minecart track and the festive tree.
#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/tracks/MinecartTracks.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"

namespace sod {
namespace {

/// One of the two pieces of track in a cell.
struct TrackLayer {
    int frame;
    int paint = 0;

    // Takes the sheet that fits this piece's own paint, as the two pieces of a cell can be painted
    // differently. A negative `rowsDown` draws above the cell.
    void Draw(const TileDrawInfo& draw, Rectangle source, int rowsDown = 0) const {
        EffectPass* pass = nullptr;
        Texture2D* sheet = GetTileDrawTexture(draw.tileCache, draw.x, draw.y, pass, paint);
        const SpritePose pose{.position = draw.CellCorner() + Vector2(0, rowsDown * kTileSize),
                              .source = source,
                              .effects = draw.tileSpriteEffect};
        pose.Draw(draw.spriteBatch, sheet, draw.tileLight, pass);
    }
};

namespace XmasSheet {
constexpr int Tree = 0;
constexpr int Garland = 1;
constexpr int Bulbs = 2;
constexpr int Topper = 3;
constexpr int Lights = 4;
} // namespace XmasSheet

} // namespace

void DrawTile_MinecartTrack(TileDrawInfo& draw) {
    draw.tileLight = GetFinalLight(draw);
    // The cell's two frame fields hold one piece of track each, not a place on a sheet. Here -1 in
    // the back one means that there is no second piece.
    TrackLayer front{draw.tileFrameX};
    TrackLayer back{draw.tileFrameY};
    Minecart::TrackColors(draw.x, draw.y, draw.tileCache, front.paint, back.paint);
    DrawRopeBehind(draw);

    const int animation = Main::tileFrame[TileID::MinecartTrack];
    if (back.frame != -1) {
        back.Draw(draw, Minecart::GetSourceRect(back.frame, animation));
    }
    front.Draw(draw, Minecart::GetSourceRect(front.frame, animation));

    // Decorations hang one row below the cell, and come after both pieces of track. The back piece
    // goes first again, so that the front one's decoration lies over it.
    for (const TrackLayer& layer : {back, front}) {
        if (Minecart::DrawLeftDecoration(layer.frame)) {
            layer.Draw(draw, Minecart::GetSourceRect(Minecart::LeftDownDecoration), 1);
        }
    }
    for (const TrackLayer& layer : {back, front}) {
        if (Minecart::DrawRightDecoration(layer.frame)) {
            layer.Draw(draw, Minecart::GetSourceRect(Minecart::RightDownDecoration), 1);
        }
    }

    // Bumpers depend on the front piece alone and stand one row above the cell.
    if (Minecart::DrawBumper(front.frame)) {
        front.Draw(draw, Minecart::GetSourceRect(Minecart::RegularBumperDecoration), -1);
    } else if (Minecart::DrawBouncyBumper(front.frame)) {
        front.Draw(draw, Minecart::GetSourceRect(Minecart::BouncyBumperDecoration), -1);
    }
}

void DrawXmasTree(TileDrawInfo& draw) {
    constexpr int kBottomRow = 7;
    constexpr int kTopLeftFrameX = 10;
    constexpr int kUnlitTopper = 4;

    // The bottom row draws the tree too, for when its top is off the screen.
    if (draw.tileFrameX < kTopLeftFrameX && draw.tileFrameY == kBottomRow && draw.y > kBottomRow) {
        const Tile top = Main::tile(draw.x, draw.y - kBottomRow);
        draw.tileTop -= kBottomRow * kTileSize;
        draw.tileFrameX = top.frameX();
        draw.tileFrameY = top.frameY();
    }
    if (draw.tileFrameX < kTopLeftFrameX) {
        return;
    }

    const auto drawLayer = [&draw](int sheet, int style, Color color, int frame = 0) {
        // Style 0 means no such decoration. The others count from 1, so style 3 starts at 66 * 2 =
        // 132 across the sheet.
        if (style != 0) {
            const SpritePose pose{.position = draw.SpriteCorner(), .source = {66 * (style - 1), 130 * frame, 64, 128}};
            pose.Draw(draw.spriteBatch, TextureAssets::XmasTree[sheet].Value(), color);
        }
    };
    const Color light = Lighting::GetColor(draw.x + 1, draw.y - 3);
    // One number packs all four choices: three bits for the topper, three for the garland, four
    // for the bulbs and four for the lights. 1180 gives topper 4, garland 3, bulbs 2 and lights 1.
    const int decorations = draw.tileFrameY;
    const int topper = decorations & 7;
    drawLayer(XmasSheet::Tree, 1, light);
    drawLayer(XmasSheet::Topper, topper, topper == kUnlitTopper ? light : Color::White);
    drawLayer(XmasSheet::Garland, decorations >> 3 & 7, light);
    drawLayer(XmasSheet::Bulbs, decorations >> 6 & 15, light);
    // Lights shine at full white whatever the light around them, and are the one layer with an
    // animation frame.
    drawLayer(XmasSheet::Lights, decorations >> 10 & 15, Color::White, Main::tileFrame[TileID::ChristmasTree]);
}

} // namespace sod
