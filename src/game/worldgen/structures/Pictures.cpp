/*
 * Rolls the tile type and style of a painting for each kind of room, and tests whether a spot is
 * too crowded for one. The pickers first roll a size and then a style, and roll again on some
 * results to make them rarer; they change nothing in the world.
 */
#include "game/worldgen/structures/Pictures.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

namespace {

// Style 0 is kept one time in three and otherwise rolled again, which leaves it 11 chances in 243.
// The entry 15 stands for styles 15 to 18, so the list goes on at 19.
int RollTallHouseStyle() {
    static constexpr Array kStyles{0, 3, 5, 6, 14, 15, 19, 20, 21};
    constexpr int kSeriesOfFour = 15;
    int pick = GenDice::Next(kStyles.Length());
    if (pick == 0 && !GenDice::OneIn(3)) {
        pick = GenDice::Next(kStyles.Length());
    }
    return kStyles[pick] == kSeriesOfFour ? kSeriesOfFour + GenDice::Next(4) : kStyles[pick];
}

} // namespace

PaintingEntry RandPictureTile() {
    if (GenDice::Next(3) <= 1) {
        static constexpr Array kStyles{12, 13, 14, 15, 18, 19, 23};
        const int pick = GenDice::Next(kStyles.Length());
        // The last is rare: it has to come up twice.
        return {TileID::Painting3X3, kStyles[pick == 6 ? GenDice::Next(kStyles.Length()) : pick]};
    }
    // Style 14 is left out here; RandHellPicture hands it out.
    return {TileID::Painting6X4, genRand().NextFromList({0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15, 16, 30})};
}

PaintingEntry RandBonePicture() {
    if (GenDice::OneIn(2)) {
        return {TileID::Painting3X3, 16 + GenDice::Next(2)};
    }
    return {TileID::Painting4X3, GenDice::Next(9)};
}

PaintingEntry RandHellPicture() {
    const int kind = GenDice::Next(4);
    // Kind 1 has to come up twice, so it has 1 chance in 16 and the other three have 5 in 16 each.
    switch (kind == 1 ? GenDice::Next(4) : kind) {
    case 0:
        return {TileID::Painting3X3, genRand().NextFromList({27, 29, 30, 31, 32})};
    case 1:
        return {TileID::Painting6X4, 14};
    case 2:
        return {TileID::Painting2X3, genRand().NextFromList({1, 2, 4})};
    default:
        return {TileID::Painting3X2, genRand().NextFromList({0, 16, 17})};
    }
}

PaintingEntry RandHousePicture() {
    int kind = GenDice::Next(4);
    if (kind == 3) {
        if (GenDice::OneIn(2)) {
            return {TileID::Painting3X2, genRand().NextFromList({1, 30, 31, 32, 33, 34, 35, 36})};
        }
        // Kinds 0 and 1 share the square paintings below, so those come up 7 times in 12, tall
        // ones 7 in 24 and wide ones 1 in 8.
        kind = GenDice::Next(3);
    }
    if (kind == 2) {
        return {TileID::Painting2X3, RollTallHouseStyle()};
    }
    return {TileID::Painting3X3, genRand().NextFromList({26, 28, 20, 21, 22, 24, 25, 33, 34, 35, 76, 77, 78, 79, 82})};
}

PaintingEntry RandHousePictureDesert() {
    switch (GenDice::Next(4)) {
    case 2:
        return {TileID::Painting2X3, 7 + GenDice::Next(2)};
    case 3:
        return {TileID::Painting6X4, 37 + GenDice::Next(6)};
    default:
        return {TileID::Painting3X3, 63 + GenDice::Next(6)};
    }
}

bool nearPicture(int x, int y) {
    return !Masonry::IsClear(x - 4, y - 3, x + 3, y + 2);
}

bool nearPicture2(int x, int y) {
    // The wall at the cell itself sets the spacing: a box of 31 by 21 cells on these bricks, 17 by
    // 11 elsewhere.
    const bool onDungeonBrick = IsAnyOf(
        Main::tile(x, y).wall(), {WallID::BlueDungeonUnsafe, WallID::GreenDungeonUnsafe, WallID::PinkDungeonUnsafe});
    const Point reach = onDungeonBrick ? Point(15, 10) : Point(8, 5);
    return Masonry::BoxHolds(x - reach.X, y - reach.Y, x + reach.X, y + reach.Y, TileID::Painting3X3,
                             TileID::Painting4X3, TileID::Painting6X4);
}

} // namespace sod::WorldGen
