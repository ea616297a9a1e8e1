/*
 * Chooses which gems and mosses the generator uses at the moment, and paints patches of glowing
 * moss. The choices live in shared state: gemCave sets the flags that randGem and randGemTile draw
 * from, and randMoss sets the colours that setMoss and neonMossBiome read. Hence the choosing
 * function has to run before those that use its choice.
 */
#include "game/worldgen/generation/GemsAndMoss.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/Grass.h"
#include "game/world/tiles/Cells.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Spread.h"

namespace sod::WorldGen {

void gemCave(int x, int y) {
    gem.Fill(false);
    gem[GenDice::Next(6)] = true;
    for (bool& enabled : gem) {
        // One gem is already certain, so the cave has at least one kind; each other kind joins
        // with a chance of one in six.
        enabled |= GenDice::OneIn(6);
    }
    Spread::Gem(x, y);
}

int randGem() {
    int index = 0;
    // Ends only if some flag in `gem` is set, which gemCave ensures.
    do {
        index = GenDice::Next(6);
    } while (!gem[index]);
    return index;
}

int randGemTile() {
    static constexpr int kGemTiles[] = {TileID::Amethyst, TileID::Topaz, TileID::Sapphire,
                                        TileID::Emerald,  TileID::Ruby,  TileID::Diamond};
    return GenDice::OneIn(20) ? kGemTiles[randGem()] : TileID::Stone;
}

void randMoss(bool justNeon) {
    neonMossType = ToUShort(
        genRand().NextFromList({TileID::ArgonMoss, TileID::XenonMoss, TileID::KryptonMoss, TileID::VioletMoss}));
    if (justNeon) {
        return;
    }
    mossType[0] = GenDice::Next(5);
    // Three different colours out of five: at most two are barred, so the redraws come to an end.
    do {
        mossType[1] = GenDice::Next(5);
    } while (mossType[1] == mossType[0]);
    do {
        mossType[2] = GenDice::Next(5);
    } while (IsAnyOf(mossType[2], {mossType[0], mossType[1]}));
}

void setMoss(int x, int) {
    // The two comparisons add up to 0, 1 or 2. In a world 8400 wide the bounds are 2805.6 and
    // 5602.8, so column 3000 gives 1.
    const int colour = mossType[ToInt(x >= Main::maxTilesX * 0.334) + ToInt(x >= Main::maxTilesX * 0.667)];
    // The same offset serves walls and tiles, so both sets of ids must run on in the same order of
    // colours.
    GenVars::mossWall = ToUShort(WallID::CaveUnsafe + colour);
    GenVars::mossTile = ToUShort(TileID::GreenMoss + colour);
}

void neonMossBiome(int i, int j, int maxY) {
    Vector2D position(i, j);
    Vector2D velocity{GenDice::NextDouble() * 4 - 2, GenDice::NextDouble() * 4 - 2};
    // Scaling could never lengthen a zero vector, and the loop below would not end.
    if (velocity.X == 0) {
        velocity.X = 1;
    }
    while (velocity.Length() < 4) {
        velocity *= 1.5;
    }
    const double scale = Cells::WidthScale() * (getGoodWorldGen ? 1.5 : 1);
    const double ceiling = Main::remixWorld ? Main::worldSurface : Main::rockLayer;
    double size = scale * GenDice::Next(60, 80);
    for (double remaining = scale * GenDice::Next(30, 40); remaining > 0; remaining--) {
        size *= 0.98;
        int top = Max(ToInt(position.Y - size), 1);
        int bottom = Min(ToInt(position.Y + size), Main::maxTilesY - 1);
        // The patch turns back at the ceiling and at maxY. If it touches both, the second test
        // wins and sends it up.
        if (top < ceiling) {
            top = ToInt(ceiling);
            velocity.Y = Max(velocity.Y, 5);
        }
        if (bottom > maxY) {
            bottom = maxY;
            velocity.Y = Min(velocity.Y, -5);
        }
        // Between 0.64 and 0.96 of the size, drawn anew for each step, which makes the outline
        // ragged.
        const double radius = size * (1 + 0.4 * GenDice::NextDouble() - 0.2) * 0.8;
        Cells::ForEach(Max(ToInt(position.X - size), 1), top, Min(ToInt(position.X + size), Main::maxTilesX - 1) - 1,
                       bottom - 1, [&](int x, int y) {
                           if (Cells::Holds(x, y, TileID::Stone) && Cells::Distance(x, y, position) < radius &&
                               Cells::HasOpenSide(x, y)) {
                               SpreadGrass(x, y, TileID::Stone, neonMossType, true);
                           }
                       });
        position += velocity;
        velocity += Vector2D{GenDice::NextDouble() * 4 - 2, GenDice::NextDouble() * 4 - 2};
        velocity = Vector2D::Clamp(velocity, Vector2D(-10), Vector2D(10));
    }
}

} // namespace sod::WorldGen
