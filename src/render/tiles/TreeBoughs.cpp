/*
 * Lays out the boughs of one tree by arithmetic alone, so that the same column, height, style and
 * frame give the same boughs at each drawing. The constructor settles outline, density, row count
 * and seed; Row and FootOf then answer for a single row without changing anything, in any order.
 */
#include "render/tiles/TreeBoughs.h"

namespace sod {
namespace {

constexpr int kVariants = 3;
constexpr int kFramePitch = 42;
constexpr Rectangle kNarrowFrame{84, 0, 108, 40};
constexpr Rectangle kWideFrame{194, 0, 144, 40};

// Among the styles of crowns.
constexpr Array kFirs{4, 8, 12, 16, 18};
constexpr Array kTallCrowns{3, 19, 20};
// Their leaves hide the trunk.
constexpr Array kFullCrowns{0, 3, 6, 7, 9, 10, 20};
constexpr int kJungle = 2;
constexpr int kGlowingMushroom = 14;

// The shifts bring high bits down, since the callers take small remainders that read the low ones.
// Overflow wraps, as the type is unsigned.
unsigned Mix(unsigned value) {
    value = (value ^ (value >> 15)) * 0x2c1b3c6dU;
    value = (value ^ (value >> 12)) * 0x297a2d39U;
    return value ^ (value >> 15);
}

} // namespace

// Rounds the frame down to the first of its group of three, 7 to 6 for instance, since Row adds
// its own variant.
TreeBoughs::TreeBoughs(int x, int height, int treeStyle, int treeFrame)
    : firstFrame_(treeFrame / kVariants * kVariants), seed_(Mix(static_cast<unsigned>(x * 64 + height))) {
    constexpr Array kOutlines{Outline::Rounded, Outline::Rounded, Outline::Layered, Outline::Slender};
    constexpr int kMostRows = 8;
    constexpr int kTallestSlender = 12;
    const bool isTall = kTallCrowns.Contains(treeStyle);
    outline_ = kFirs.Contains(treeStyle) ? Outline::Conical
               : isTall                  ? Outline::Slender
               : treeStyle == kJungle    ? Outline::Layered
                                         : kOutlines[seed_ % 4];
    if (outline_ == Outline::Slender && height > kTallestSlender) {
        outline_ = Outline::Rounded;
    }
    isSparse_ = !kFullCrowns.Contains(treeStyle);
    const int rows = outline_ == Outline::Layered ? height / 3 : height * 2 / 5 - static_cast<int>(seed_ / 4 % 2);
    // A height of 1 can give 0 - 1, which becomes no rows. Under the common limit of 8, height 10
    // gives 4 or 3 rows, and 3 when layered.
    rows_ = Clamp(rows, 0, treeStyle == kGlowingMushroom ? 1 : isTall ? height / 5 : kMostRows);
}

bool TreeBoughs::IsWide(int row) const {
    switch (outline_) {
    case Outline::Rounded:
        // Of five rows the middle three are wide; of two, the lower one, which would otherwise
        // count as the narrow last.
        return row > 0 && (row < rows_ - 1 || rows_ == 2);
    case Outline::Layered:
        return row > 0 && row % 2 == 1;
    case Outline::Conical:
        return row > 1;
    case Outline::Slender:
        break;
    }
    return false;
}

int TreeBoughs::FootOf(int row) const {
    constexpr int kFirstFoot = 16;
    // Far below the crown, boughs stand apart.
    constexpr int kCloseRows = 4;
    constexpr int kGap = 24;
    const int pitch = outline_ == Outline::Layered ? 36 : 26;
    return kFirstFoot + row * pitch + Max(row - kCloseRows, 0) * kGap;
}

BoughRow TreeBoughs::Row(int row, bool hasRoomForWide) const {
    // Divided differently for each choice, so that flip, shift, variant and rise do not simply
    // follow one another. The shift runs from -8 to 8 in steps of 4, the rise from 0 to 6 in steps
    // of 2.
    const unsigned chance = Mix(seed_ + static_cast<unsigned>(row));
    const bool isFir = outline_ == Outline::Conical;
    const int shift = isSparse_ ? 0 : static_cast<int>(chance / 8 % 5) * 4 - 8;
    const int rise = isFir ? 0 : static_cast<int>(chance / 512 % 4) * 2;
    // A fir's later variants are shorter, so that each row can reach a little further than the one above it.
    constexpr Array kVariantsOfFir{1, 0, 2, 1, 0};
    const int variant =
        isFir && kVariantsOfFir.IndexInRange(row) ? kVariantsOfFir[row] : static_cast<int>(chance / 64 % kVariants);
    BoughRow boughs{.source = hasRoomForWide && IsWide(row) ? kWideFrame : kNarrowFrame,
                    .foot = Vector2(shift, FootOf(row) - rise),
                    .effects = chance % 2 == 0 ? SpriteEffects::None : SpriteEffects::FlipHorizontally};
    boughs.source.Y = (firstFrame_ + variant) * kFramePitch;
    return boughs;
}

} // namespace sod
