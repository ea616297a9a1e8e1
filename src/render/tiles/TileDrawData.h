// What a tile's sprite is, beyond the frame that its cell stores.
#pragma once

#include "framework/graphics/SpriteEffects.h"
#include "game/world/tiles/Tile.h"

namespace sod {

class Texture2D;

struct TileSprite {
    /// Where the sprite lies on the type's sheet, less what a half block cuts off.
    Rectangle Source() const { return {SheetX(), SheetY(), tileWidth, tileHeight - halfBrickHeight}; }
    int SheetX() const { return tileFrameX + addFrX; }
    int SheetY() const { return tileFrameY + addFrY; }

    /// The cell's frame, which a few types replace.
    int tileFrameX = 0;
    int tileFrameY = 0;
    /// A sprite wider than its cell is centred on it.
    int tileWidth = 16;
    int tileHeight = 16;
    /// How far below the top of its cell the sprite begins.
    int tileTop = 0;
    int halfBrickHeight = 0;
    /// What animations and styles add to the frame.
    int addFrX = 0;
    int addFrY = 0;
    SpriteEffects tileSpriteEffect = SpriteEffects::None;

    /// An unlit picture over the tile, or null.
    Texture2D* glowTexture = nullptr;
    Rectangle glowSourceRect;
    Color glowColor;
};

/// Any drawing thread may ask. A cage also sets `Main::critterCage`, which keeps its critter moving.
TileSprite GetTileDrawData(int x, int y, Tile tile);

// Which of the `Main::cageFrames` animations a cage follows, so that neighbours move out of step.
int GetBigAnimalCageFrame(int x, int y, int tileFrameX, int tileFrameY);
int GetSmallAnimalCageFrame(int x, int y, int tileFrameX, int tileFrameY);
int GetWaterAnimalCageFrame(int x, int y, int tileFrameX, int tileFrameY);

// The colours of what glows on tiles. With no alpha, they add light.
inline constexpr Color _meteorGlow{100, 100, 100, 0};
inline constexpr Color _lavaMossGlow{150, 100, 50, 0};
inline constexpr Color _kryptonMossGlow{0, 200, 0, 0};
inline constexpr Color _xenonMossGlow{0, 180, 250, 0};
inline constexpr Color _argonMossGlow{225, 0, 125, 0};
inline constexpr Color _violetMossGlow{150, 0, 250, 0};

// The steps of `GetTileDrawData`.

/// Picks the frame of an animated type; false for any other.
bool AnimateTileSprite(TileSprite& sprite, int x, int y, int type);
/// The same for cages, jars and bowls.
bool AnimateCageSprite(TileSprite& sprite, int x, int y, int type);
/// Adds the type's glow, and follows the furniture whose sheet wraps onto a second band.
void AddTileGlow(TileSprite& sprite, int x, int y, int type);

/// Plants are mirrored in every other column, so that a row of them does not look stamped.
inline void MirrorOnEvenColumn(TileSprite& sprite, int x) {
    if (x % 2 == 0) {
        sprite.tileSpriteEffect = SpriteEffects::FlipHorizontally;
    }
}

/// Follows a row of styles that is too long for its sheet onto the band below.
inline void WrapToNextBand(TileSprite& sprite, int sheetWidth, int bandHeight) {
    const int band = sprite.tileFrameX / sheetWidth;
    sprite.addFrX -= sheetWidth * band;
    sprite.addFrY += bandHeight * band;
}

} // namespace sod
