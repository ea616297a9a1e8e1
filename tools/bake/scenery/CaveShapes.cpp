#include "bake/scenery/CaveShapes.h"

#include "bake/kit/Chance.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

namespace sod::bake {
namespace {

/// Smooth noise from 0 to 255 that repeats with the backdrop, whose size the cell's must divide.
int Cloudy(const Canvas& canvas, Spot at, Spot cell, std::uint32_t seed) {
    const Spot cells{canvas.width() / cell.x, canvas.height() / cell.y};
    const Spot inside{Canvas::Wrap(at.x, canvas.width()), Canvas::Wrap(at.y, canvas.height())};
    const auto knot = [&](int right, int below) {
        return Pick((inside.x / cell.x + right) % cells.x, (inside.y / cell.y + below) % cells.y, seed, 256);
    };
    const auto ease = [](double from, double to, double t) { return from + (to - from) * t * t * (3 - 2 * t); };
    const double across = inside.x % cell.x / double(cell.x);
    const double down = inside.y % cell.y / double(cell.y);
    return static_cast<int>(ease(ease(knot(0, 0), knot(1, 0), across), ease(knot(0, 1), knot(1, 1), across), down));
}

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
            canvas.SetWrapped(centre + x, y, rock[x == -half && half > 0 ? kLight : 2 * x > half ? kShadow : kBase]);
        }
    }

    /// Spreads `count` places over the backdrop, in no rows.
    template <class Draw>
    void Scatter(int count, Draw draw) {
        for (int i = 0; i < count; ++i) {
            draw(Spot{(i * canvas.width() + dice.Roll(0, canvas.width() * 2 / 3)) / count,
                      static_cast<int>(i * 0.618 * canvas.height()) % canvas.height() + dice.Roll(0, 40)});
        }
    }

    Canvas& canvas;
    const Ramp& rock;
    Dice dice;
};

/// How the tops of the masses of rock run.
enum class Ridge : std::uint8_t { Ledges, Mounds, Spires };

/// How many masses stand one before the other from the top of a backdrop to its bottom.
constexpr int kMasses = 6;

/// By how much a mass rises over its own row at each column.
std::vector<int> RidgeOf(const Canvas& canvas, Ridge ridge, std::uint32_t seed) {
    std::vector<int> heights;
    for (int x = 0; x < canvas.width(); ++x) {
        const auto wave = [&](int cell, std::uint32_t octave) {
            return Cloudy(canvas, {x, 0}, {cell, canvas.height()}, seed + octave) - 128;
        };
        double height = 0.62 * wave(160, 0) + 0.22 * wave(64, 1);
        if (ridge == Ridge::Ledges) {
            // Wide treads, and faces that lean a little.
            constexpr double kStep = 11;
            const double level = (height + 0.06 * wave(16, 2)) / kStep;
            const double within = level - std::floor(level);
            height = (std::floor(level) + std::clamp((within - 0.72) / 0.28, 0.0, 1.0)) * kStep + wave(8, 3) / 90.0;
        } else if (ridge == Ridge::Mounds) {
            height += 0.1 * std::abs(wave(32, 2)) + 0.03 * wave(8, 3);
        } else {
            constexpr int kWidth = 32;
            const int at = Canvas::Wrap(x + wave(64, 4) / 16, canvas.width());
            const int luck = Pick(at / kWidth, 0, seed, 40);
            const int tall = 4 + luck * luck / 40;
            const int peak = 6 + Pick(at / kWidth, 1, seed, 20);
            const double side =
                at % kWidth < peak ? at % kWidth / double(peak) : (kWidth - at % kWidth) / double(kWidth - peak);
            height = 0.8 * height + tall * side;
        }
        heights.push_back(static_cast<int>(std::round(height)));
    }
    return heights;
}

/// Large masses of rock, each lit along its top and lost in the dark at its foot, with a few deep hollows.
void DrawMasses(Face& face, Ridge ridge) {
    Canvas& canvas = face.canvas;
    const std::uint32_t seed = face.dice.NewSeed();
    std::array<std::vector<int>, kMasses> ridges;
    for (std::vector<int>& heights : ridges) {
        heights = RidgeOf(canvas, ridge, face.dice.NewSeed());
    }
    const int spacing = canvas.height() / kMasses;
    const Ramp& rock = face.rock;
    const std::array<Rgba, 6> shades{Mix(rock[kBase], rock[kLight], 35),     rock[kBase],
                                     Mix(rock[kBase], rock[kShadow], 50),    rock[kShadow],
                                     Mix(rock[kShadow], rock[kOutline], 50), rock[kOutline]};
    for (int y = 0; y < canvas.height(); ++y) {
        for (int x = 0; x < canvas.width(); ++x) {
            // The mass furthest in front that reaches up to here.
            const auto column = static_cast<std::size_t>(x);
            int mass = 2 * kMasses;
            int depth = -1;
            while (depth < 0) {
                --mass;
                const auto index = static_cast<std::size_t>(Canvas::Wrap(mass, kMasses));
                depth = y - (mass * spacing - ridges[index][column]);
            }
            const int rough = Cloudy(canvas, {x + y / 2, y}, {16, 12}, seed + 1) - 128;
            const int broad = Cloudy(canvas, {x, y}, {80, 48}, seed + 2) - 128;
            const int gloom = depth + rough / 10 + broad / 7;
            const int hollow = Cloudy(canvas, {x, y}, {128, 64}, seed + 3) + rough / 16;
            std::size_t shade = gloom < 12 ? 1 : gloom < 26 ? 2 : gloom < 42 ? 3 : gloom < 62 ? 4 : 5;
            if (hollow > 212) {
                shade = 5;
            } else if (depth == 0 && broad > -40) {
                shade = 0;
            }
            canvas.Set(x, y, shades[shade]);
        }
    }
}

/// Short cracks that wander down, dark with a lit edge.
void DrawCracks(Face& face, int count) {
    face.Scatter(count, [&face](Spot at) {
        const int lean = face.dice.Roll(0, 1) * 2 - 1;
        for (int length = face.dice.Roll(9, 26); length > 0; --length) {
            face.canvas.SetWrapped(at.x, at.y, face.rock[kOutline]);
            at.x += face.dice.OneIn(2) ? lean : 0;
            at.y += face.dice.OneIn(5) ? 0 : 1;
        }
    });
}

/// What hangs or stands: a stem of this half width that sways and thins out.
void DrawStem(Face& face, Spot top, int length, int half, int sway) {
    const std::uint32_t seed = face.dice.NewSeed();
    for (int down = 0; down < length; ++down) {
        const int drift = (Billow(down, 7, 16, 256, seed) - 128) * sway / 128;
        face.Slice(top.x + drift, half * (length - down) / length, top.y + down);
    }
}

void DrawPillars(Face& face) {
    DrawMasses(face, Ridge::Spires);
    DrawCracks(face, 18);
}

void DrawRoots(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(13, [&face](Spot top) {
        for (int root = face.dice.Roll(1, 3); root > 0; --root) {
            const Spot from{top.x + root * face.dice.Roll(4, 8), top.y + face.dice.Roll(0, 6)};
            DrawStem(face, from, face.dice.Roll(18, 56), face.dice.Roll(0, 1), face.dice.Roll(5, 12));
        }
    });
}

void DrawLeaf(Face& face, Spot stalk, int side) {
    Canvas leaf(7, 5);
    leaf.Polygon({{0, 1}, {3, 0}, {6, 2}, {7, 5}, {3, 4}}, kWhite);
    leaf.ShadeAsBody(face.rock);
    face.Stamp(side < 0 ? leaf.FlippedAcross() : leaf, {side < 0 ? stalk.x - 7 : stalk.x + 1, stalk.y});
}

void DrawVines(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(12, [&face](Spot top) {
        const int length = face.dice.Roll(24, 70);
        DrawStem(face, top, length, 0, 2);
        int side = 1;
        for (int y = face.dice.Roll(3, 8); y < length - 4; y += face.dice.Roll(8, 15)) {
            DrawLeaf(face, {top.x, top.y + y}, side = -side);
        }
    });
}

void DrawMounds(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    DrawCracks(face, 20);
}

void DrawLedges(Face& face) {
    DrawMasses(face, Ridge::Ledges);
    DrawCracks(face, 26);
}

void DrawLayers(Face& face) {
    DrawMasses(face, Ridge::Ledges);
    DrawCracks(face, 12);
}

void DrawCrystals(Face& face) {
    DrawMasses(face, Ridge::Spires);
    face.Scatter(9, [&face](Spot place) {
        for (int i = face.dice.Roll(2, 4); i > 0; --i) {
            const int length = face.dice.Roll(9, 24);
            const int half = face.dice.Roll(2, 4);
            const int lean = (i - 2) * face.dice.Roll(2, 4);
            Canvas crystal(2 * half + 24, length);
            const int foot = half + 12;
            const int tip = foot + lean;
            crystal.Polygon({{foot - half, length}, {tip - half, 4}, {tip, 0}, {foot, length}}, face.rock[kBase]);
            crystal.Polygon({{foot, length}, {tip, 0}, {tip + half, 4}, {foot + half, length}}, face.rock[kShadow]);
            face.Stamp(crystal, {place.x + 5 * i, place.y - length});
        }
    });
}

void DrawToadstools(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(11, [&face](Spot place) {
        for (int i = face.dice.Roll(1, 3); i > 0; --i) {
            const int width = face.dice.Roll(7, 21);
            const int length = width / 2 + face.dice.Roll(4, 14);
            Canvas cap(width, width / 2);
            cap.Oval(0, 0, width, width, kWhite);
            cap.ShadeAsBody(face.rock);
            const Spot top{place.x + 12 * i, place.y - length};
            for (int y = 0; y < length; ++y) {
                face.Slice(top.x + width / 2, width > 12 ? 1 : 0, top.y + width / 2 + y);
            }
            face.Stamp(cap, top);
        }
    });
}

void DrawBurrows(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(14, [&face](Spot place) {
        const Spot size{face.dice.Roll(12, 38), face.dice.Roll(9, 22)};
        Canvas burrow(size.x, size.y);
        burrow.Oval(0, 0, size.x, size.y, face.rock[kBase]);
        burrow.Oval(1, 0, size.x - 2, size.y - 2, face.rock[kOutline]);
        face.Stamp(burrow, place);
    });
}

void DrawRibs(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(7, [&face](Spot place) {
        const int ribs = face.dice.Roll(3, 6);
        for (int rib = 0; rib < ribs; ++rib) {
            const int reach = face.dice.Roll(11, 15) - std::abs(2 * rib - ribs);
            for (int x = -reach; x <= reach; ++x) {
                const int y = place.y + 7 * rib + x * x / 20;
                face.canvas.SetWrapped(place.x + x, y, face.rock[kBase]);
                face.canvas.SetWrapped(place.x + x, y + 1, face.rock[kShadow]);
            }
        }
        DrawStem(face, place, 7 * ribs + 4, 1, 1);
    });
}

constexpr std::pair<std::string_view, void (*)(Face&)> kKinds[] = {
    {"pillars", DrawPillars},       {"roots", DrawRoots},       {"vines", DrawVines},   {"ledges", DrawLedges},
    {"layers", DrawLayers},         {"crystals", DrawCrystals}, {"mounds", DrawMounds}, {"burrows", DrawBurrows},
    {"toadstools", DrawToadstools}, {"ribs", DrawRibs},
};

} // namespace

bool DrawCaveShapes(Canvas& face, std::string_view kind, const Ramp& rock, std::uint32_t seed) {
    const auto known = std::ranges::find(kKinds, kind, &std::pair<std::string_view, void (*)(Face&)>::first);
    if (known == std::end(kKinds)) {
        return false;
    }
    Face wrapped{face, rock, Dice(seed)};
    known->second(wrapped);
    return true;
}

} // namespace sod::bake
