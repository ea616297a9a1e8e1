#include "bake/kit/Chance.h"
#include "bake/map/MapArt.h"

#include <functional>

namespace sod::bake {
namespace {

constexpr int kWidth = 115;
constexpr int kHeight = 65;

/// What the things that stand in a picture are painted with.
struct Stand {
    Canvas& canvas;
    const Ramp& ramp;
    int x;
    /// The row just below their feet.
    int ground;
    Dice& dice;
};

/// Rolling ground from one side to the other; gives the top of each column.
std::vector<int> DrawLand(Canvas& canvas, int top, int relief, Rgba color, Rgba rim, std::uint32_t seed) {
    constexpr int kPeriod = 240;
    std::vector<int> tops;
    for (int x = 0; x < kWidth; ++x) {
        tops.push_back(top - Billow(x, 0, 24, kPeriod, seed) * relief / 256);
        canvas.Rect(x, tops.back(), 1, kHeight, color);
        canvas.Set(x, tops.back(), rim);
    }
    return tops;
}

void DrawTree(Stand s) {
    const int height = s.dice.Roll(10, 16);
    s.canvas.Rect(s.x, s.ground - height, 2, height, s.ramp[kOutline]);
    s.canvas.Oval(s.x - 5, s.ground - height - 6, 12, 11, s.ramp[kShadow]);
    s.canvas.Oval(s.x - 4, s.ground - height - 6, 8, 7, s.ramp[kBase]);
}

void DrawPine(Stand s) {
    const int height = s.dice.Roll(12, 18);
    for (int tier = 0; tier < 3; ++tier) {
        const int top = s.ground - height + tier * height / 4;
        const int half = 3 + tier * 2;
        s.canvas.Polygon({{s.x, top}, {s.x + half, top + height / 2}, {s.x - half, top + height / 2}},
                         s.ramp[tier == 0 ? kBase : kShadow]);
    }
}

void DrawPalm(Stand s) {
    const int height = s.dice.Roll(12, 17);
    const Spot top{s.x + 3, s.ground - height};
    s.canvas.Line({s.x, s.ground}, top, s.ramp[kOutline], 2);
    for (const Spot tip : {Spot{-8, 2}, {-6, -3}, {0, -5}, {6, -3}, {8, 2}}) {
        s.canvas.Line(top, {top.x + tip.x, top.y + tip.y}, s.ramp[kBase], 2);
    }
}

void DrawCactus(Stand s) {
    const int height = s.dice.Roll(9, 14);
    const Rgba color = s.ramp[kOutline];
    s.canvas.Rect(s.x, s.ground - height, 3, height, color);
    s.canvas.Rect(s.x - 4, s.ground - height + 4, 2, 5, color);
    s.canvas.Rect(s.x - 4, s.ground - height + 8, 5, 2, color);
    s.canvas.Rect(s.x + 5, s.ground - height + 2, 2, 5, color);
    s.canvas.Rect(s.x + 2, s.ground - height + 6, 5, 2, color);
}

void DrawMushroom(Stand s) {
    const int height = s.dice.Roll(9, 18);
    s.canvas.Rect(s.x, s.ground - height, 2, height, s.ramp[kLight]);
    s.canvas.Oval(s.x - 6, s.ground - height - 4, 14, 9, s.ramp[kBase]);
    s.canvas.Rect(s.x - 6, s.ground - height + 1, 14, 4, kClear);
    s.canvas.Rect(s.x - 3, s.ground - height - 2, 3, 1, s.ramp[kGlint]);
}

void DrawThorn(Stand s) {
    const int height = s.dice.Roll(9, 20);
    const int lean = s.dice.Roll(-5, 5);
    s.canvas.Polygon({{s.x - 3, s.ground}, {s.x + lean, s.ground - height}, {s.x + 3, s.ground}}, s.ramp[kShadow]);
}

void DrawRib(Stand s) {
    const int height = s.dice.Roll(10, 18);
    s.canvas.Line({s.x, s.ground}, {s.x - 4, s.ground - height / 2}, s.ramp[kLight], 2);
    s.canvas.Line({s.x - 4, s.ground - height / 2}, {s.x + 3, s.ground - height}, s.ramp[kLight], 2);
}

void DrawTomb(Stand s) {
    const int height = s.dice.Roll(6, 10);
    s.canvas.Oval(s.x, s.ground - height, 7, 7, s.ramp[kLight]);
    s.canvas.Rect(s.x, s.ground - height + 3, 7, height - 3, s.ramp[kLight]);
    s.canvas.Rect(s.x + 2, s.ground - height + 3, 3, 1, s.ramp[kOutline]);
}

void DrawCrystal(Stand s) {
    const int height = s.dice.Roll(8, 16);
    const int lean = s.dice.Roll(-4, 4);
    const Spot tip{s.x + lean, s.ground - height};
    s.canvas.Polygon({{s.x - 2, s.ground}, {tip.x - 2, tip.y + 4}, tip, {tip.x + 3, tip.y + 4}, {s.x + 3, s.ground}},
                     s.ramp[kLight]);
    s.canvas.Line({s.x, s.ground}, {tip.x, tip.y + 2}, s.ramp[kGlint]);
}

void DrawRock(Stand s) {
    const int height = s.dice.Roll(4, 12);
    s.canvas.Polygon(
        {{s.x - 5, s.ground}, {s.x - 1, s.ground - height}, {s.x + 2, s.ground - height + 1}, {s.x + 6, s.ground}},
        s.ramp[kShadow]);
}

/// Hangs from the roof.
void DrawIcicle(Stand s) {
    const int length = s.dice.Roll(8, 20);
    s.canvas.Polygon({{s.x - 3, 6}, {s.x + 3, 6}, {s.x, 8 + length}}, s.ramp[kShadow]);
    DrawRock(s);
}

void DrawVine(Stand s) {
    const int length = s.dice.Roll(12, 30);
    for (int y = 4; y < length; ++y) {
        s.canvas.Rect(s.x + (y / 3 % 2), y, 1, 1, s.ramp[kBase]);
        if (y % 4 == 0) {
            s.canvas.Rect(s.x - 1, y, 3, 1, s.ramp[kShadow]);
        }
    }
    DrawRock(s);
}

void DrawWeb(Stand s) {
    const int reach = s.dice.Roll(8, 14);
    const Rgba thread = s.ramp[kLight].WithAlpha(140);
    for (const Spot way : {Spot{-1, 0}, {1, 0}, {0, 1}, {-1, 1}, {1, 1}}) {
        s.canvas.Line({s.x, 12}, {s.x + way.x * reach, 12 + way.y * reach}, thread);
    }
    for (int ring = 3; ring < reach; ring += 4) {
        s.canvas.Line({s.x - ring, 12}, {s.x, 12 + ring}, thread);
        s.canvas.Line({s.x, 12 + ring}, {s.x + ring, 12}, thread);
    }
}

void DrawColumn(Stand s) {
    s.canvas.Rect(s.x - 3, 8, 7, s.ground - 8, s.ramp[kShadow]);
    s.canvas.Rect(s.x - 2, 8, 2, s.ground - 8, s.ramp[kBase]);
    s.canvas.Rect(s.x - 5, 8, 11, 2, s.ramp[kLight]);
    s.canvas.Rect(s.x - 5, s.ground - 2, 11, 2, s.ramp[kBase]);
}

void DrawComb(Stand s) {
    for (int row = 0; row < 5; ++row) {
        const int x = s.x + row % 2 * 4;
        s.canvas.Oval(x - 4, 12 + row * 6, 7, 7, s.ramp[kShadow]);
        s.canvas.Oval(x - 3, 13 + row * 6, 5, 5, s.ramp[kLight]);
    }
}

void DrawFlame(Stand s) {
    const int height = s.dice.Roll(5, 11);
    s.canvas.Polygon({{s.x - 3, s.ground}, {s.x, s.ground - height}, {s.x + 3, s.ground}}, Hex(0xf08028));
    s.canvas.Polygon({{s.x - 1, s.ground}, {s.x, s.ground - height / 2}, {s.x + 2, s.ground}}, Hex(0xfcd060));
}

void DrawStar(Stand s) {
    const int y = s.dice.Roll(3, 50);
    s.canvas.Set(s.x, y, kWhite);
    s.canvas.Rect(s.x - 1, y, 3, 1, s.ramp[kLight]);
    s.canvas.Rect(s.x, y - 1, 1, 3, s.ramp[kGlint]);
}

void DrawWave(Stand s) {
    const int y = s.ground - s.dice.Roll(2, 14);
    s.canvas.Rect(s.x - 6, y, 12, 1, s.ramp[kLight]);
    s.canvas.Rect(s.x - 3, y - 1, 6, 1, s.ramp[kGlint]);
}

/// A wall of blocks with an arch.
void DrawBricks(Stand s) {
    for (int row = 0; row < 9; ++row) {
        const int shift = row % 2 * 4;
        s.canvas.Rect(s.x - 8 + shift, 6 + row * 5, 7, 4, s.ramp[kOutline]);
    }
    s.canvas.Oval(s.x - 4, s.ground - 18, 9, 9, kInk);
    s.canvas.Rect(s.x - 4, s.ground - 14, 9, 14, kInk);
}

struct Motif {
    std::string_view name;
    void (*draw)(Stand);
    int spacing;
};

constexpr Motif kMotifs[] = {
    {"trees", DrawTree, 13},    {"pines", DrawPine, 12},         {"palms", DrawPalm, 17},
    {"cacti", DrawCactus, 19},  {"mushrooms", DrawMushroom, 15}, {"thorns", DrawThorn, 9},
    {"ribs", DrawRib, 12},      {"tombs", DrawTomb, 14},         {"crystals", DrawCrystal, 10},
    {"rocks", DrawRock, 12},    {"icicles", DrawIcicle, 11},     {"vines", DrawVine, 10},
    {"webs", DrawWeb, 24},      {"columns", DrawColumn, 21},     {"combs", DrawComb, 13},
    {"lava", DrawFlame, 8},     {"stars", DrawStar, 5},          {"waves", DrawWave, 7},
    {"bricks", DrawBricks, 20},
};

Canvas DrawBackdrop(const ArtBook& art, const Entry& entry) {
    const bool cave = entry.Word(0) == "cave";
    const Ramp air = art.RampOf(entry.Word(1), entry);
    const Ramp far = art.RampOf(entry.Word(2), entry);
    const Ramp near = art.RampOf(entry.Word(3), entry);
    const auto* motif = std::ranges::find(kMotifs, std::string_view(entry.Word(4)), &Motif::name);
    if (motif == std::end(kMotifs)) {
        entry.Fail("nothing is called " + entry.Word(4));
    }
    Dice dice(SeedOf(entry.name));
    // Bands of air grow lighter towards the ground, and darker in a cave.
    Canvas picture = Painted(kWidth, kHeight, [&](int, int y) {
        const int band = y * 5 / kHeight;
        return air[cave ? 3 - band : band + 1];
    });
    const Rgba haze = air[cave ? kBase : kLight];
    DrawLand(picture, 44, 16, Mix(far[kBase], haze, 60), Mix(far[kLight], haze, 50), dice.NewSeed());
    DrawLand(picture, 50, 10, Mix(far[kShadow], haze, 30), Mix(far[kBase], haze, 25), dice.NewSeed());

    Canvas things(kWidth, kHeight);
    Canvas land(kWidth, kHeight);
    const std::vector<int> tops = DrawLand(land, 58, 6, near[kShadow], near[kLight], dice.NewSeed());
    for (int x = 4; x < kWidth - 2; x += motif->spacing) {
        const int place = std::min(x + dice.Roll(0, 4), kWidth - 1);
        motif->draw({things, near, place, tops[static_cast<std::size_t>(place)] + 1, dice});
    }
    picture.Draw(things, 0, 0);
    picture.Draw(land, 0, 0);
    if (cave) {
        Canvas roof(kWidth, kHeight);
        DrawLand(roof, 58, 5, near[kOutline], near[kShadow], dice.NewSeed());
        picture.Draw(roof.FlippedDown(), 0, 0);
    }
    return picture;
}

} // namespace

void BakeMapBackdrops(Tray& tray) {
    for (const Entry& entry : tray.art().Catalogue("backdrops")) {
        tray.Add("MapBG" + entry.name, DrawBackdrop(tray.art(), entry));
    }
}

} // namespace sod::bake
