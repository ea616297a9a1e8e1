#include "bake/kit/Leaves.h"

#include <array>
#include <cmath>
#include <string_view>

namespace sod::bake {
namespace {

/// Sprigs overlap like shingles. H is lit, M the sprig's own shade, and L lies in its shadow.
constexpr int kSprigWidth = 5;
constexpr int kSprigForms = 3;
using Sprig = std::array<std::string_view, 6>;
constexpr Sprig kSprigs[][kSprigForms] = {
    {{".HM..", "HMMM.", "MMMML", ".L.L."}, {"..HM.", ".HMMM", "MMML.", ".LL.."}, {".HHM.", "HMMMM", ".MMLL", "..L.."}},
    {{"..H..", "..HM.", ".HML.", ".HML.", "HMMML", ".MML."},
     {".H...", ".HM..", ".HML.", "HMML.", "HMMML", ".MLL."},
     {"...H.", "..HM.", "..HML", ".HMML", ".HMML", "..L.."}},
    {{"HHMM.", "HMMML", ".MML.", ".MML.", "..L.."},
     {".HMM.", "HMMML", "MMML.", ".ML..", ".L..."},
     {".HHM.", "HMMMM", ".MMML", "..ML.", "..L.."}},
};

void DrawSprig(Canvas& canvas, Spot at, int shade, const Ramp& leaves, const Sprig& sprig) {
    int y = at.y;
    for (const std::string_view row : sprig) {
        for (int x = 0; x < static_cast<int>(row.size()); ++x) {
            const char part = row[static_cast<std::size_t>(x)];
            if (part != '.') {
                const int step = part == 'H' ? 1 : part == 'L' ? -1 : 0;
                canvas.Set(at.x + x, y, leaves[std::clamp(shade + step, +kShadow, +kGlint)]);
            }
        }
        ++y;
    }
}

/// What hangs in front throws a shadow on the leaves below it.
void LayOver(Canvas& foliage, const Canvas& mass, Rgba shadow) {
    for (int y = 0; y < foliage.height(); ++y) {
        for (int x = 0; x < foliage.width(); ++x) {
            const bool isShaded = !mass.Filled(x, y) && (mass.Filled(x, y - 1) || mass.Filled(x - 1, y - 1));
            if (isShaded && foliage.Filled(x, y)) {
                foliage.Set(x, y, shadow);
            }
        }
    }
    foliage.Draw(mass, 0, 0);
}

} // namespace

void DrawLeafClump(Canvas& foliage, Box clump, const Ramp& leaves, int dusk, Dice& dice, Leaf leaf) {
    constexpr int kAcross = kSprigWidth - 1;
    const int down = leaf == Leaf::Round ? 3 : 4;
    Canvas mass(foliage.width(), foliage.height());
    mass.Oval(clump.left + 1, clump.top + 1, clump.width - 2, clump.height - 2, leaves[kShadow]);
    bool odd = dice.OneIn(2);
    for (int y = clump.top; y <= clump.top + clump.height - 3; y += down, odd = !odd) {
        for (int x = clump.left - (odd ? kAcross / 2 : 0); x < clump.left + clump.width - 2; x += kAcross) {
            const Spot at{x + dice.Roll(-1, 1), y + dice.Roll(-1, 0)};
            const Sprig& sprig = kSprigs[static_cast<int>(leaf)][dice.Roll(0, kSprigForms - 1)];
            const int luck = dice.Roll(-12, 12);
            // From -100 to 100 across the clump, from the middle of the sprig.
            const int right = 200 * (at.x + 2 - clump.left) / std::max(clump.width, 1) - 100;
            const int below = 200 * (at.y + 2 - clump.top) / std::max(clump.height, 1) - 100;
            if (right * right + below * below > 105 * 105) {
                continue;
            }
            const int sun = luck - dusk - right * 45 / 100 - below * 75 / 100;
            DrawSprig(mass, at, sun > 38 ? kLight : sun > -30 ? kBase : kShadow, leaves, sprig);
        }
    }
    LayOver(foliage, mass, leaves[kOutline]);
}

Canvas DrawLeafBed(const Ramp& leaves, int size, std::uint32_t seed) {
    constexpr Spot kPitch{16, 8};
    Canvas bed(2 * size, 2 * size);
    bed.Rect(0, 0, 2 * size, 2 * size, leaves[kShadow]);
    Dice dice(seed);
    const int columns = size / kPitch.x;
    const int count = columns * (size / kPitch.y);
    for (int turn = 0; turn < count; ++turn) {
        // In no order that shows.
        const int place = turn * 13 % count;
        const int row = place / columns;
        const Spot jitter{dice.Roll(-6, 6), dice.Roll(-4, 4)};
        const Spot corner{place % columns * kPitch.x + row % 2 * kPitch.x / 2 + jitter.x, row * kPitch.y + jitter.y};
        const int width = dice.Roll(15, 25);
        const int height = width * 2 / 3;
        const int dusk = dice.Roll(-15, 20);
        const std::uint32_t clump = dice.NewSeed();
        for (const Spot copy : {Spot{0, 0}, {size, 0}, {0, size}, {size, size}}) {
            Dice own(clump);
            DrawLeafClump(bed, {corner.x + copy.x, corner.y + copy.y, width, height}, leaves, dusk, own);
        }
    }
    return bed.Cropped(size / 2, size / 2, size, size);
}

void DrawSkirt(Canvas& foliage, Box box, const Ramp& needles, const std::optional<Ramp>& snow, Dice& dice) {
    constexpr int kRowPitch = 3;
    constexpr int kSprayPitch = 4;
    // They droop to the left, and on the other side to the right.
    constexpr Sprig kSprays[] = {{"..HHM", ".HMMM", "HMMML", "MML..", "L...."},
                                 {".HHMM", "HMMMM", "MMMLL", ".ML..", ".L..."}};
    Canvas skirt(foliage.width(), foliage.height());
    const int middle = box.left + box.width / 2;
    for (int y = box.height - 4; y >= 0; y -= kRowPitch) {
        const int reach = std::max(2, box.width * (y + 3) / (2 * box.height) - 1);
        for (int out = reach - reach % kSprayPitch; out >= 0; out -= kSprayPitch) {
            for (const int side : {1, -1}) {
                Canvas spray(kSprigWidth, 5);
                const Sprig& sprig = kSprays[dice.Roll(0, 1)];
                const int shade = side > 0 || dice.OneIn(4) ? kShadow : kBase;
                DrawSprig(spray, {0, 0}, shade, needles, sprig);
                const int left = side < 0 ? middle - out - 3 : middle + out - 2;
                skirt.Draw(side < 0 ? spray : spray.FlippedAcross(), left, box.top + y + dice.Roll(0, 1));
            }
        }
    }
    const std::uint32_t seed = dice.NewSeed();
    for (int x = 0; snow && x < skirt.width(); ++x) {
        int top = 0;
        while (top < skirt.height() && !skirt.Filled(x, top)) {
            ++top;
        }
        // It lies in drifts, and has slid off here and there.
        const int depth = Pick(x / 5, box.top, seed, 4) == 0 ? 1 : std::max(2, box.height / 3) + x / 2 % 2;
        for (int y = top; y < top + depth && skirt.Filled(x, y); ++y) {
            skirt.Set(x, y, (*snow)[y == top + depth - 1 ? kShadow : x < middle ? kLight : kBase]);
        }
    }
    LayOver(foliage, skirt, needles[kOutline]);
}

void DrawFrond(Canvas& picture, Spot heart, Spot reach, int lift, const Ramp& leaves, bool isBehind) {
    Canvas frond(picture.width(), picture.height());
    const int steps = 2 * std::abs(reach.x) + std::abs(reach.y);
    const int side = reach.x < 0 ? -1 : 1;
    for (int step = 0; step <= steps; ++step) {
        const double along = static_cast<double>(step) / steps;
        const auto x = static_cast<int>(std::lround(heart.x + reach.x * along));
        const auto y =
            static_cast<int>(std::lround(heart.y + reach.y * along * along - 4 * lift * along * (1 - along)));
        // Leaflets hang from the rib, long in the middle, and part towards the tip.
        const auto length = static_cast<int>(std::lround(1 + 6 * std::sin(2.9 * std::pow(along, 0.8))));
        const bool isGap = along > 0.25 && (x + heart.x) % 4 == 0;
        for (int down = 1; down <= (isGap ? length / 3 : length); ++down) {
            const int shade = down > length * 2 / 3 || x % 2 == 0 ? kShadow : kBase;
            frond.Set(x + side * down / 3, y + down, leaves[isBehind ? kShadow : shade]);
        }
        frond.Set(x, y, leaves[isBehind ? kBase : kLight]);
        if (!isBehind && step % 7 == 0) {
            frond.Set(x, y, leaves[kGlint]);
        }
    }
    frond.Outline(leaves[kOutline]);
    picture.Draw(frond, 0, 0);
}

} // namespace sod::bake
