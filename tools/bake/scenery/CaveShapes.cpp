#include "bake/scenery/CaveShapes.h"

#include "bake/kit/Chance.h"

#include <cmath>

namespace sod::bake {
namespace {

/// A backdrop that continues at the opposite side wherever a shape leaves it.
struct Face {
    void Stamp(const Canvas& shape, Spot corner) {
        for (int y = 0; y < shape.height(); ++y) {
            for (int x = 0; x < shape.width(); ++x) {
                if (shape.Filled(x, y)) {
                    canvas.SetWrapped(corner.x + x, corner.y + y, shape.At(x, y));
                }
            }
        }
    }

    /// A row of pixels across a round shape, lit from the left.
    void Slice(int centre, int half, int y) {
        for (int x = -half; x <= half; ++x) {
            canvas.SetWrapped(centre + x, y, rock[x == -half ? kLight : 2 * x > half ? kShadow : kBase]);
        }
    }

    Canvas& canvas;
    const Ramp& rock;
    Dice dice;
};

/// What runs from top to bottom: a stem of this half width that sways and swells.
void DrawStem(Face& face, int centre, int thinnest, int thickest, int sway) {
    const std::uint32_t seed = face.dice.NewSeed();
    const int height = face.canvas.height();
    for (int y = 0; y < height; ++y) {
        const int swelling = Billow(y, 0, height / 4, height, seed) * (thickest - thinnest + 1) / 256;
        const int drift = (Billow(y, 7, height / 3, height, seed) - 128) * sway / 128;
        face.Slice(centre + drift, thinnest + swelling, y);
    }
}

void DrawPillars(Face& face) {
    for (int centre = 8; centre < face.canvas.width(); centre += 21) {
        DrawStem(face, centre + face.dice.Roll(0, 6), 2, 6, 2);
    }
}

void DrawRoots(Face& face) {
    for (int centre = 4; centre < face.canvas.width(); centre += 16) {
        const int thickness = face.dice.Roll(0, 2);
        DrawStem(face, centre + face.dice.Roll(0, 8), thickness, thickness + 1, 12);
    }
}

void DrawLeaf(Face& face, Spot stalk, int side) {
    Canvas leaf(9, 7);
    leaf.Polygon({{0, 1}, {3, 0}, {7, 2}, {9, 6}, {4, 6}, {1, 4}}, kWhite);
    leaf.ShadeAsBody(face.rock);
    face.Stamp(side < 0 ? leaf.FlippedAcross() : leaf, {side < 0 ? stalk.x - 9 : stalk.x + 1, stalk.y});
}

void DrawVines(Face& face) {
    for (int centre = 6; centre < face.canvas.width(); centre += 21) {
        const int x = centre + face.dice.Roll(0, 6);
        DrawStem(face, x, 0, 1, 2);
        for (int y = face.dice.Roll(0, 5); y < face.canvas.height() - 5; y += 11) {
            DrawLeaf(face, {x, y}, y / 11 % 2 == 0 ? 1 : -1);
        }
    }
}

/// How much of a ledge or layer is there at a column, from 0 to `whole`. It thins out and breaks off in places, or it
/// would be a line across the whole cave.
int Remaining(int whole, int x, int width, std::uint32_t seed) {
    return std::clamp((Billow(x, 11, 16, width, seed) - 88) / 6, 0, whole);
}

/// A ledge with dripstone under it.
void DrawLedges(Face& face) {
    const int width = face.canvas.width();
    for (const int top : {4, 28}) {
        const std::uint32_t seed = face.dice.NewSeed();
        for (int x = 0; x < width; ++x) {
            const int start = top + Billow(x, 0, 16, width, seed) * 6 / 256;
            const int tooth = Pick(x / 8, 1, seed, 4) * 5;
            const int reach = Remaining(4 + std::max(0, tooth - 3 * std::abs(x % 8 - 3)), x, width, seed);
            for (int depth = 0; depth < reach; ++depth) {
                const int shade = depth == 0 ? kLight : depth > 3 && x % 8 > 3 ? kShadow : kBase;
                face.canvas.SetWrapped(x, start + depth, face.rock[shade]);
            }
        }
    }
}

void DrawLayers(Face& face) {
    const int width = face.canvas.width();
    for (int top = 0; top < face.canvas.height(); top += 12) {
        const std::uint32_t seed = face.dice.NewSeed();
        const int thickness = face.dice.Roll(4, 7);
        for (int x = 0; x < width; ++x) {
            const int start = top + Billow(x, 0, 16, width, seed) * 7 / 256;
            const int reach = Remaining(thickness - Billow(x, 3, 8, width, seed) * 4 / 256, x, width, seed);
            for (int depth = 0; depth < reach; ++depth) {
                face.canvas.SetWrapped(x, start + depth, face.rock[depth == 0 ? kLight : kBase]);
            }
        }
    }
}

void DrawCrystals(Face& face) {
    for (int i = 0; i < 9; ++i) {
        const int length = face.dice.Roll(10, 20);
        const int half = face.dice.Roll(3, 4);
        const int lean = face.dice.Roll(-4, 4);
        Canvas crystal(2 * half + 14, length);
        const int foot = half + 7;
        const int tip = foot + lean;
        crystal.Polygon({{foot - half, length}, {tip - half, 4}, {tip, 0}, {foot, length}}, face.rock[kLight]);
        crystal.Polygon({{foot, length}, {tip, 0}, {tip + half, 4}, {foot + half, length}}, face.rock[kBase]);
        const Spot place{i % 3 * 21 + face.dice.Roll(0, 8), i / 3 * 16 + face.dice.Roll(0, 6)};
        face.Stamp(i % 2 == 0 ? crystal : crystal.FlippedDown(), place);
    }
}

void DrawToadstools(Face& face) {
    for (int i = 0; i < 5; ++i) {
        const int width = face.dice.Roll(11, 19);
        const int length = face.dice.Roll(8, 16);
        Canvas cap(width, width / 2);
        cap.Oval(0, 0, width, width, kWhite);
        cap.ShadeAsBody(face.rock);
        const Spot place{i * 13 + face.dice.Roll(0, 3), i * 29 % 48 + face.dice.Roll(0, 4)};
        for (int y = 0; y < length; ++y) {
            face.Slice(place.x + width / 2, 1, place.y + width / 2 + y);
        }
        face.Stamp(cap, place);
    }
}

void DrawBurrows(Face& face) {
    for (int i = 0; i < 6; ++i) {
        const Spot size{face.dice.Roll(13, 20), face.dice.Roll(9, 14)};
        Canvas burrow(size.x, size.y);
        burrow.Oval(0, 0, size.x, size.y, kWhite);
        burrow.ShadeAsBody(face.rock);
        burrow.Oval(3, 3, size.x - 6, size.y - 5, face.rock[kOutline]);
        const Spot place{i % 3 * 21 + i / 3 * 10 + face.dice.Roll(0, 4), i / 3 * 24 + face.dice.Roll(0, 8)};
        face.Stamp(burrow, place);
    }
}

void DrawRibs(Face& face) {
    for (int spine = 0; spine < 2; ++spine) {
        const int centre = spine * 32 + 12;
        for (int top = 0; top < face.canvas.height(); top += 8) {
            const int reach = face.dice.Roll(10, 13);
            for (int x = -reach; x <= reach; ++x) {
                const int y = top + spine * 4 + x * x / 20;
                face.canvas.SetWrapped(centre + x, y, face.rock[kLight]);
                face.canvas.SetWrapped(centre + x, y + 1, face.rock[kBase]);
            }
        }
        DrawStem(face, centre, 1, 2, 1);
    }
}

constexpr std::pair<std::string_view, void (*)(Face&)> kKinds[] = {
    {"pillars", DrawPillars}, {"roots", DrawRoots},           {"vines", DrawVines},
    {"ledges", DrawLedges},   {"layers", DrawLayers},         {"crystals", DrawCrystals},
    {"burrows", DrawBurrows}, {"toadstools", DrawToadstools}, {"ribs", DrawRibs},
};

} // namespace

bool DrawCaveShapes(Canvas& face, std::string_view kind, const Ramp& rock, std::uint32_t seed) {
    const auto known = std::ranges::find(kKinds, kind, &std::pair<std::string_view, void (*)(Face&)>::first);
    if (known == std::end(kKinds)) {
        return false;
    }
    for (int y = 0; y < face.height(); ++y) {
        for (int x = 0; x < face.width(); ++x) {
            const int gloom = Billow(x, y, 16, face.width(), seed) + Billow(y, x, 16, face.height(), seed);
            face.Set(x, y, Mix(rock[kShadow], rock[kOutline], gloom / 128 * 25));
        }
    }
    Face wrapped{face, rock, Dice(seed)};
    known->second(wrapped);
    return true;
}

} // namespace sod::bake
