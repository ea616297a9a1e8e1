// The backdrops and the moving props of the credits' scenes, and the farm's portal.
#include "bake/creatures/Sheets.h"
#include "bake/kit/Chance.h"
#include "bake/kit/Puff.h"
#include "bake/objects/Drawing.h"

#include <cmath>
#include <functional>
#include <numbers>

namespace sod::bake {
namespace {

using creatures::Creature;

constexpr double kTurn = 2 * std::numbers::pi;
constexpr int kWidth = 200;
constexpr int kHeight = 184;
/// The actors' feet are that far above a backdrop's bottom edge, which its mask hides.
constexpr int kDepth = 104;
constexpr int kFinaleDepth = 46;

// Rounds to the nearest whole number, halves away from zero: 1.5 gives 2 and -1.5 gives -2.
int At(double value) {
    return static_cast<int>(std::lround(value));
}

std::string Extra(int number) {
    return Numbered("Extra_", number);
}

// `draw` gets the frames from 0 to `frames` - 1. A drawing that loops divides by its own frame
// count, so that has to agree with the one given here.
void AddStrip(Tray& tray, int extra, int frames, const std::function<Canvas(int frame)>& draw) {
    std::vector<Canvas> strip;
    for (int frame = 0; frame < frames; ++frame) {
        strip.push_back(draw(frame));
    }
    tray.Add(Extra(extra), Stacked(strip));
}

// What stands in the scenes.

Canvas DrawTree(const Ramp& bark, const Ramp& leaves, Dice dice) {
    // The dice come by value, so the height and the crown depend on the seed alone and the
    // caller's dice do not move.
    const int height = dice.Roll(44, 60);
    Canvas tree(40, height);
    tree.Rect(17, height - 24, 6, 24, bark[kBase]);
    tree.Rect(17, height - 24, 2, 24, bark[kLight]);
    tree.Rect(22, height - 24, 1, 24, bark[kShadow]);
    // The crown's box ends 8 rows below the top of the trunk and is drawn after it, so no gap
    // shows between them.
    DrawPuff(tree, {3, 0, 34, height - 16}, 9, leaves, dice);
    return tree;
}

Canvas DrawPine(const Ramp& leaves, Dice dice) {
    const int height = dice.Roll(40, 58);
    Canvas pine(28, height);
    pine.Rect(12, height - 8, 4, 8, Hex(0x5a3a28));
    // From the lowest tier up, so that each tier overlaps the one beneath it.
    for (int tier = 3; tier >= 0; --tier) {
        const int top = tier * (height - 20) / 4;
        const int half = 5 + tier * 3;
        pine.Polygon({{14, top}, {14 - half, top + 18}, {14 + half, top + 18}}, leaves[kBase]);
        pine.Polygon({{14, top}, {14 - half, top + 18}, {14 - half / 3, top + 18}}, leaves[kLight]);
    }
    pine.OutlineInOwnShades();
    return pine;
}

Canvas DrawPalm(const Ramp& leaves) {
    Canvas palm(52, 58);
    for (int y = 14; y < 58; ++y) {
        // A slow sine bends the trunk by at most 5 pixels to the right and leaves its top at
        // column 24, under the leaves.
        const int x = At(24 + std::sin((y - 14) / 22.0) * 5);
        palm.Rect(x, y, 4, 1, y % 5 == 0 ? Hex(0xa07430) : Hex(0xc49644));
    }
    for (int leaf = 0; leaf < 7; ++leaf) {
        // Angles from 1.05 to 1.95 times pi. As y grows downwards, they fan out above the trunk
        // from left to right.
        const double angle = std::numbers::pi * (1.05 + leaf * 0.15);
        Spot last{26, 14};
        for (int step = 1; step <= 6; ++step) {
            // The square of the step makes the tip droop: at step 6 it pulls down by about 16
            // pixels, against a rise of at most 18.
            const Spot next{At(26 + std::cos(angle) * step * 4),
                            At(14 + std::sin(angle) * step * 3 + step * step * 0.45)};
            palm.Line(last, next, leaves[leaf % 2 == 0 ? kBase : kLight], step < 5 ? 3 : 1);
            last = next;
        }
    }
    palm.OutlineInOwnShades();
    return palm;
}

Canvas DrawMushroom(Dice dice) {
    const int height = dice.Roll(26, 54);
    Canvas shroom(34, height);
    shroom.Rect(14, 8, 6, height - 8, Hex(0xb8e8ff));
    shroom.Rect(18, 8, 2, height - 8, Hex(0x64a4fa));
    // The cap has its own canvas, so that cutting the oval off below row 10 and shading the rest
    // leave the stem alone. The stem starts at row 8 and so reaches up under the cap.
    Canvas cap(34, height);
    cap.Oval(1, 0, 32, 20, kWhite);
    cap.Rect(0, 11, 34, 12, kClear);
    cap.ShadeAsBody(Ramp::Around(Hex(0x3e6ce4)), 3);
    shroom.Draw(cap, 0, 0);
    for (int spot = 0; spot < 4; ++spot) {
        shroom.Oval(6 + spot * 6, 3 + spot % 2 * 3, 3, 3, Hex(0xd8f4ff));
    }
    return shroom;
}

Canvas DrawSpike(const Ramp& rock, Dice dice) {
    const int height = dice.Roll(16, 34);
    // Taller spikes are wider too: a height of 16 gives a half width of 6, and 34 gives 9.
    const int half = 4 + height / 6;
    Canvas spike(half * 2 + 2, height);
    spike.Polygon({{half, 0}, {0, height}, {half * 2 + 1, height}}, kWhite);
    spike.ShadeAsBody(rock, 2);
    return spike;
}

Canvas DrawCrystal(Dice dice) {
    Canvas crystal(26, 30);
    for (int shard = 0; shard < 3; ++shard) {
        const int x = 6 + shard * 7;
        const int top = dice.Roll(0, 14);
        const Ramp glass = Ramp::Around(Hue(190 + shard * 55));
        crystal.Polygon({{x, top}, {x - 4, top + 6}, {x - 3, 30}, {x + 3, 30}, {x + 4, top + 6}}, glass[kBase]);
        // The same left edge as the shard but a narrower foot, so the glint covers only its left
        // part.
        crystal.Polygon({{x, top}, {x - 4, top + 6}, {x - 3, 30}, {x - 1, 30}}, glass[kGlint]);
    }
    crystal.OutlineInOwnShades();
    return crystal;
}

Canvas DrawFlag() {
    Canvas flag(18, 40);
    flag.Rect(4, 0, 2, 40, Hex(0xf4f0e4));
    flag.Polygon({{6, 1}, {17, 6}, {6, 11}}, Hex(0xd84444));
    flag.Oval(0, 37, 11, 3, Hex(0x1c4028));
    return flag;
}

Canvas DrawFurniture(const ArtBook& art, const Entry& scene, const std::vector<std::string>& words, int frame = 0) {
    const auto ramp = [&](std::size_t index, const char* usual) {
        // The first two words are the drawing and its place, so ramps start at the third. A word
        // that is left out gives the usual ramp; a list with only a name takes all four.
        return words.size() > index + 2 ? art.RampOf(words[index + 2], scene) : art.RampOf(usual);
    };
    const objects::Look look{.name = words[0],
                             .drawing = words[0],
                             .ramps = {ramp(0, "wood"), ramp(1, "iron"), ramp(2, "red"), ramp(3, "fire")},
                             .grain = "boards"};
    return objects::Draw(art, look, {.frame = frame}, 56, 64).body.Trimmed();
}

Canvas DrawThing(const ArtBook& art, const Entry& scene, const std::vector<std::string>& words, std::uint32_t seed) {
    const auto ramp = [&](std::size_t index, const char* usual) {
        // Here the index counts from the first word, so 2 is the first ramp, unlike in
        // DrawFurniture.
        return art.RampOf(words.size() > index ? words[index] : usual, scene);
    };
    const std::string& kind = words[0];
    // A kind that is not listed here is taken as the name of a furniture drawing.
    return kind == "tree"      ? DrawTree(ramp(2, "bark"), ramp(3, "leaf"), Dice(seed))
           : kind == "pine"    ? DrawPine(ramp(2, "pine"), Dice(seed))
           : kind == "palm"    ? DrawPalm(ramp(2, "leaf"))
           : kind == "shroom"  ? DrawMushroom(Dice(seed))
           : kind == "spike"   ? DrawSpike(ramp(2, "stone"), Dice(seed))
           : kind == "crystal" ? DrawCrystal(Dice(seed))
           : kind == "flag"    ? DrawFlag()
                               : DrawFurniture(art, scene, words);
}

// What is behind them.

Rgba WallAt(std::string_view pattern, const Ramp& ramp, int x, int y) {
    if (pattern == "boards") {
        const int board = y / 8;
        // Boards are 8 rows high, the last of them the seam. Their joints are 48 apart and shift
        // by 23 with each board: at column 0 on the first, at 25 on the second.
        const bool seam = y % 8 == 7 || (x + board * 23) % 48 == 0;
        return Mix(ramp[seam ? kOutline : kShadow], kInk, seam ? 30 : 25 + Pick(x / 6, board, 5, 8));
    }
    if (pattern == "bricks") {
        const int course = y / 6;
        // Every other course is moved by 6, half a brick, so that the joints do not line up.
        const bool joint = y % 6 == 5 || (x + course % 2 * 6) % 12 == 0;
        return Mix(ramp[joint ? kOutline : kShadow], kInk,
                   joint ? 30 : 25 + Pick((x + course % 2 * 6) / 12, course, 6, 14));
    }
    // Any other pattern gives rough rock: a coarse relief with a finer one at half its weight.
    // Dividing before multiplying makes the ink go in steps; a relief of 200 gives 3 * 6 = 18 on
    // top of 25.
    const int relief = Billow(x, y, 16, 256, 4) * 2 / 3 + Billow(x, y, 8, 256, 9) / 3;
    return Mix(ramp[relief > 150 ? kShadow : kOutline], kInk, 25 + relief / 64 * 6);
}

Rgba HorizonAt(std::string_view pattern, const Ramp& land, int x, int y, int ground) {
    const Rgba sky = Mix(Hex(0x5a9cec), Hex(0xc8e8fc), y * 100 / ground);
    // Gives the row of the ridge's top in a column. The long sine takes it from `lift` to `lift` +
    // `height` above the ground, and the short one roughens it by up to 1.5.
    const auto ridge = [&](int period, int height, int lift, double phase) {
        return ground - lift -
               At((std::sin(x * kTurn / period + phase) + 1) * height / 2 + std::sin(x * 0.21 + phase) * 1.5);
    };
    if (pattern == "sea") {
        const bool glint = (x * 3 + y * 7) % 23 < 3 && y % 3 == 0;
        // The sea fills the last 19 rows above the ground and goes from 5 percent of the lighter
        // blue at the shore to 95 at the horizon.
        return y > ground - 20 ? glint ? Hex(0xc8ecff) : Mix(Hex(0x2c7ce0), Hex(0x64b0f4), (ground - y) * 5) : sky;
    }
    // The near ridge is tested first, so it hides the far one. The far one is mixed with more sky,
    // which makes it look distant.
    if (y > ridge(160, 18, 4, 1.0)) {
        return Mix(land[kBase], sky, 35);
    }
    return y > ridge(110, 30, 14, 2.6) ? Mix(land[kShadow], sky, 62) : sky;
}

// `depth` counts rows from the surface, where 0 is the top one. Ink adds one percent per row and
// stops at 60, so that deep ground keeps some colour.
Rgba GroundAt(const Ramp& ground, bool outdoors, int x, int depth) {
    if (outdoors) {
        const Ramp soil = Ramp::Around(Hex(0x8f5e3c));
        // The height of the grass is picked per column, which gives it a ragged lower edge.
        const int blade = 3 + Pick(x, 0, 12, 3);
        const bool pebble = Pick(x / 3, depth / 2, 8, 14) == 0;
        return depth < blade ? ground[depth == 0   ? kGlint
                                      : depth == 1 ? kLight
                                                   : kBase]
                             : Mix(soil[pebble ? kLight : kBase], kInk, std::min(depth, 60));
    }
    // A floor of boards 8 rows high, with joints 32 apart that shift by 17 from one board to the
    // next.
    const bool seam = depth % 8 == 7 || (x + depth / 8 * 17) % 32 == 0;
    return Mix(ground[depth == 0 ? kGlint : seam ? kOutline : kBase], kInk, std::min(depth, 60));
}

void DrawThings(Canvas& picture, const ArtBook& art, const Entry& scene, int ground) {
    // Words from the fifth on are things, written as kind:across^lift:ramps, where the lift may be
    // left out. Later things are drawn over earlier ones.
    for (int word = 4; word < scene.WordCount(); ++word) {
        const std::vector<std::string> parts = objects::Split(scene.Word(word), ':');
        // The place is required: a word without a colon makes `at` throw.
        const std::vector<std::string> place = objects::Split(parts.at(1), '^');
        const int lift = place.size() > 1 ? scene.ToNumber(place[1]) : 0;
        // The seed comes from the whole word. Adding other things leaves this one's form alone,
        // but changing its own place or ramps may give it another.
        const Canvas thing = DrawThing(art, scene, parts, SeedOf(scene.Word(word)));
        // The number is measured from the middle of the picture to the middle of the thing. In a
        // picture 200 wide, -30 puts a thing 40 wide at 100 - 30 - 20 = 50.
        picture.Draw(thing, picture.width() / 2 + scene.ToNumber(place[0]) - thing.width() / 2,
                     ground - lift - thing.height());
    }
}

Canvas DrawBackdrop(const ArtBook& art, const Entry& scene) {
    const std::string& kind = scene.Word(0);
    const Ramp back = art.RampOf(scene.Word(1), scene);
    const Ramp front = art.RampOf(scene.Word(2), scene);
    const std::string& pattern = scene.Word(3);
    const int ground = kHeight - kDepth;
    Canvas picture(kWidth, kHeight);
    // An "over" scene gets only its things, with nothing painted behind them.
    if (kind != "over") {
        picture = Painted(kWidth, kHeight, [&](int x, int y) {
            // Only "sky" has grass and soil. A kind that is neither "sky" nor "wall" shows the
            // horizon above a floor of boards.
            return y >= ground      ? GroundAt(front, kind == "sky", x, y - ground)
                   : kind == "wall" ? WallAt(pattern, back, x, y)
                                    : HorizonAt(pattern, back, x, y, ground);
        });
    }
    DrawThings(picture, art, scene, ground);
    return picture;
}

/// The finale has no mask, so it fades out by itself.
Canvas DrawFinale(const ArtBook& art, const Entry& scene) {
    constexpr int kFinaleWidth = 260;
    constexpr int kAbove = 76;
    // Only the second word is read as a ramp here. The things still start at the fifth, so the
    // words between have to be present.
    const Ramp grass = art.RampOf(scene.Word(1), scene);
    Canvas picture = Painted(kFinaleWidth, kAbove + kFinaleDepth, [&](int x, int y) {
        return y >= kAbove ? GroundAt(grass, true, x, y - kAbove) : HorizonAt("hills", grass, x, y, kAbove);
    });
    DrawThings(picture, art, scene, kAbove);
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            const int side = std::min(x, picture.width() - 1 - x) * 7;
            // The nearest edge decides. Opacity is full from 37 columns in at the sides, 43 rows
            // from the top and 37 from the bottom.
            const int edge = std::min({side, y * 6, (picture.height() - 1 - y) * 7, 255});
            picture.Set(x, y, picture.At(x, y).WithAlpha(edge));
        }
    }
    return picture;
}

/// White where a backdrop is seen. It fades towards its edges, and just below the floor.
Canvas DrawMask() {
    return Painted(kWidth, kHeight, [](int x, int y) {
        const double side = std::min(x, kWidth - 1 - x) / 28.0;
        const double top = y / 20.0;
        // The ground starts at row 80. The light is full down to row 94 and gone at row 120.
        const double bottom = (kHeight - kDepth + 40 - y) / 26.0;
        const double light = std::clamp(side, 0.0, 1.0) * std::clamp(top, 0.0, 1.0) * std::clamp(bottom, 0.0, 1.0);
        // A smooth step: it starts and ends level, so no line shows where the fade begins. A light
        // of 0.5 gives 128, which becomes 50 percent.
        const int level = At(light * light * (3 - 2 * light) * 255);
        return Mix(kBlack, kWhite, level * 100 / 255);
    });
}

// Props that move.

Canvas DrawBalloons(int frame) {
    constexpr std::array kColours{0xd84444u, 0xf4d03cu, 0x406cd8u, 0x3cac50u, 0xf07cb4u};
    Canvas bunch(40, 52);
    for (int balloon = 0; balloon < 5; ++balloon) {
        // The sway repeats after 4 frames, the length of the strip. The offset of 0.3 turns keeps
        // neighbours from swaying together.
        const int x = 8 + balloon * 6 + At(std::sin(kTurn * (frame / 4.0 + balloon * 0.3)) * 1.5);
        // The middle balloon is highest: from left to right the rows are 12, 13, 4, 13, 12.
        const int y = 4 + std::abs(balloon - 2) * 4 + balloon % 2 * 5;
        bunch.Line({x, y + 8}, {20, 50}, Hex(0xf4f0e4));
        // Each balloon is shaded on a canvas of its own, or the shading would take the bunch for
        // one body. It then covers the upper end of its string.
        Canvas bag(40, 52);
        bag.Oval(x - 5, y - 4, 11, 13, kWhite);
        bag.ShadeAsBody(Ramp::Around(Hex(kColours[static_cast<std::size_t>(balloon)])), 2);
        bunch.Draw(bag, 0, 0);
    }
    bunch.Rect(18, 48, 5, 4, Hex(0x7e5230));
    return bunch;
}

/// A whirl of light; `fade` makes its rim soft.
Canvas DrawWhirl(int width, int height, int frame, int frames, Rgba inner, Rgba outer) {
    return Painted(width, height, [&](int column, int row) {
        const double x = (column + 0.5) / width * 2 - 1;
        const double y = (row + 0.5) / height * 2 - 1;
        const double reach = std::hypot(x, y);
        // Three arms, wound by the distance from the middle. The phase makes one full turn over
        // `frames`, so the last frame leads back into the first.
        const double arm = std::sin(std::atan2(y, x) * 3 + reach * 7 - kTurn * frame / frames);
        return reach > 1 ? kClear : Mix(inner, outer, At(std::clamp(reach * 0.8 + arm * 0.25, 0.0, 1.0) * 100));
    });
}

Canvas DrawBonePile() {
    Canvas pile(34, 15);
    Dice dice(5);
    for (int bone = 0; bone < 26; ++bone) {
        const int y = dice.Roll(1, 13);
        // The lower a bone lies, the wider it may stray, which heaps the pile up: 4 to either side
        // at row 1, 16 at row 13.
        const int half = 3 + y;
        const int x = 17 + dice.Roll(-half, half);
        const int lean = dice.Roll(-2, 2);
        pile.Line({x - 3, y}, {x + 3, y + lean}, Hex(bone % 3 == 0 ? 0xa89a74 : 0xe8dfbc), 2);
    }
    pile.Oval(12, 3, 8, 7, Hex(0xfbf7e4));
    pile.Rect(14, 6, 1, 2, kInk);
    pile.Rect(17, 6, 1, 2, kInk);
    pile.OutlineInOwnShades();
    return pile;
}

/// On a sheet of its own, with room around it and its feet on the bottom edge.
Canvas Standing(const Canvas& person, int width, int height, int shift = 0, int sink = 0) {
    Canvas frame(width, height);
    // A positive `shift` moves the person to the right, and a positive `sink` puts the feet below
    // the bottom edge.
    frame.Draw(person, width / 2 - person.width() / 2 + shift, height - person.height() + sink);
    return frame;
}

Canvas DrawScavenger(const Canvas& merchant, int frame) {
    // He bends down, throws bones behind him, and straightens up again.
    constexpr std::array kBend{0, 2, 5, 8, 10, 11, 12, 11, 10, 8, 5, 3, 1, 0};
    // The table has 14 entries, so `frame` has to stay below 14, the length of the strip.
    const int bend = kBend[static_cast<std::size_t>(frame)];
    const int waist = merchant.height() / 2 + 2;
    Canvas picture(44, 34);
    const int left = 22 - merchant.width() / 2;
    picture.Draw(merchant.Cropped(0, waist, merchant.width(), merchant.height() - waist), left,
                 34 - (merchant.height() - waist));
    // The legs stay where they are, and the upper half slides over them, left and down by two
    // thirds of the bend: 8 pixels each way at the deepest, 12.
    picture.Draw(merchant.Cropped(0, 0, merchant.width(), waist), left - bend * 2 / 3,
                 34 - merchant.height() + bend * 2 / 3);
    if (frame >= 5 && frame <= 8) {
        // The condition above keeps the index within 0 to 3. The bone's far end goes from row 32
        // up to 24 and back to 28.
        const int swing = std::array{0, 4, 8, 4}[static_cast<std::size_t>(frame - 5)];
        picture.Line({10, 24}, {3 + swing / 2, 32 - swing}, Hex(0xe8dfbc), 2);
    }
    return picture;
}

Canvas DrawDryadAsTree(const Canvas& dryad, int frame) {
    // Goes from 0 to 100 over frames 0 to 8; a strip of another length needs another divisor here.
    const int grown = frame * 100 / 8;
    const Ramp bark = Ramp::Around(Hex(0x8a5c38));
    Canvas picture(52, 66);
    // In frames 2 to 4 the dryad and the tree are both there. Her tint grows by 22 percent a frame
    // up to 88, and the trunk turns opaque at frame 4.
    if (frame < 5) {
        picture.Draw(dryad.Tinted(bark[kBase], frame * 22), 26 - dryad.width() / 2, 66 - dryad.height());
    }
    if (frame > 1) {
        // The trunk grows from 21 pixels at frame 2 to 44 at frame 8.
        const int trunk = 14 + grown * 30 / 100;
        picture.Rect(23, 66 - trunk, 7, trunk, bark[kBase].WithAlpha(frame < 4 ? 150 : 255));
        picture.Rect(23, 66 - trunk, 2, trunk, bark[kLight].WithAlpha(frame < 4 ? 150 : 255));
        picture.Polygon({{23, 60}, {18, 66}, {35, 66}, {30, 60}}, bark[kShadow]);
        const int size = 10 + grown * 36 / 100;
        // Starts from the same seed in each frame, so that the crown grows rather than being
        // thrown anew.
        Dice dice(7);
        DrawPuff(picture, {26 - size / 2, 66 - trunk - size * 2 / 3, size, size * 9 / 10}, 8,
                 Ramp::Around(Hex(0x56a83c)), dice);
    }
    return picture;
}

Canvas DrawMender(const Canvas& steampunker, int frame) {
    // Turned round and moved 4 to the left, which leaves room on the right for the arm, the wrench
    // and the sparks.
    Canvas picture = Standing(steampunker.FlippedAcross(), 48, 34, -4, 0);
    // First she only looks; then the wrench turns and sparks fly.
    const int reach = frame < 2 ? 3 : 7 + frame % 3;
    // The hand goes through four rows over and over, and works 3 pixels higher from frame 15 on.
    const int hand = 20 + frame % 4 - (frame > 14 ? 3 : 0);
    picture.Line({26, 21}, {27 + reach, hand}, Hex(0xc07850), 2);
    picture.Line({27 + reach, hand}, {32 + reach, hand - 2}, Hex(0xc6d2e0), 2);
    if (frame >= 2) {
        // Seeded by the frame, so the sparks jump from one frame to the next but come out the same
        // in every bake.
        Dice dice(static_cast<std::uint32_t>(frame));
        for (int spark = 0; spark < 6; ++spark) {
            const int x = 36 + dice.Roll(-2, 9);
            const int y = hand - 2 + dice.Roll(-6, 7);
            picture.Set(x, y, Hex(spark % 2 == 0 ? 0xfff4a0 : 0xfc9c2c));
        }
    }
    return picture;
}

Canvas DrawPatient(const Canvas& cyborg, int frame) {
    Canvas picture = Standing(frame == 0 ? cyborg.Tinted(Hex(0x3c4458), 45) : cyborg, 40, 34);
    // Frame 0 is the broken state, darkened and with wires hanging out; frame 1 is the plain
    // figure.
    if (frame == 0) {
        picture.Line({17, 20}, {12, 25}, Hex(0xd84444));
        picture.Line({18, 21}, {13, 28}, Hex(0x48c8e8));
        picture.Rect(17, 18, 5, 5, kInk);
    }
    return picture;
}

void AddPortal(Tray& tray) {
    const Rgba light = Hex(0xfff0b0);
    const Rgba leaf = Hex(0x58a848);
    Canvas door = DrawWhirl(64, 80, 0, 8, Hex(0x243c70), leaf);
    door.Outline(Hex(0x8f5e3c));
    tray.Add(Extra(247), door);
    AddStrip(tray, 248, 8, [](int frame) {
        return Painted(64, 80, [frame](int x, int y) {
            // Over 8 frames the cloud moves by 64 pixels, the full width of the picture.
            const int cloud = Billow(x + frame * 8, y, 16, 64, 3);
            // Brightness rises by 6 for each column, so the left side is dark and the right one
            // bright, and the cloud frays the border between them.
            const int level = std::clamp((x - 10) * 6 + cloud - 90, 0, 255);
            return Mix(kBlack, kWhite, level * 100 / 255);
        });
    });
    AddStrip(tray, 249, 8, [&](int frame) {
        const Canvas whirl = DrawWhirl(64, 80, frame, 8, light, leaf);
        return Painted(64, 80, [&](int x, int y) {
            const double reach = std::hypot((x - 31.5) / 32, (y - 39.5) / 40);
            // The middle is see-through, and the opacity rises to about 115 at 0.82 of the way
            // out. Beyond that the rim keeps the whirl's own colours.
            return reach > 0.82 ? whirl.At(x, y) : whirl.At(x, y).WithAlpha(At(reach * 140));
        });
    });
}

void BakeCredits(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& scene : art.Catalogue("credits")) {
        const bool isFinale = scene.Word(0) == "finale";
        // A scene's name in the catalogue is the number of its image, so it has to be numeric.
        tray.Add(Extra(scene.ToNumber(scene.name)), isFinale ? DrawFinale(art, scene) : DrawBackdrop(art, scene));
    }
    tray.AddTexels(Extra(216), DrawMask());

    // Stands in for a catalogue line where one is asked for, so that a failed lookup points to
    // this source file.
    const Entry user{.place = "tools/bake/credits/Credits.cpp"};
    const auto furniture = [&](const char* drawing, int frames, int extra) {
        AddStrip(tray, extra, frames, [&](int frame) {
            const Canvas picture = DrawFurniture(art, user, {drawing}, frame);
            // Trimmed frames can differ in size as the flames move. Putting each on the same 32 by
            // 30 canvas keeps the feet in place.
            return Standing(picture, 32, 30);
        });
    };
    furniture("campfire", 8, 226);
    furniture("fireplace", 8, 239);
    AddStrip(tray, 238, 4, DrawBalloons);
    AddStrip(tray, 240, 8, [](int frame) { return DrawWhirl(26, 36, frame, 8, Hex(0xf4d8ff), Hex(0x7830bc)); });
    tray.Add(Extra(227), DrawBonePile());

    // The creatures are made once, and each strip below then works from a still picture of its
    // actor.
    const std::vector<Creature> all = creatures::AllCreatures(art);
    const auto still = [&](std::string_view name) { return creatures::CreatureNamed(all, name, user).Still(); };
    const Canvas merchant = still("SkeletonMerchant");
    const Canvas dryad = still("Dryad");
    const Canvas steampunker = still("Steampunker");
    const Canvas cyborg = still("Cyborg");
    // The counts here are tied to the drawings: 14 is the length of the bend table, and with 9 the
    // dryad's tree is fully grown in the last frame.
    AddStrip(tray, 228, 14, [&](int frame) { return DrawScavenger(merchant, frame); });
    AddStrip(tray, 215, 9, [&](int frame) { return DrawDryadAsTree(dryad, frame); });
    AddStrip(tray, 230, 21, [&](int frame) { return DrawMender(steampunker, frame); });
    AddStrip(tray, 229, 2, [&](int frame) { return DrawPatient(cyborg, frame); });
    AddPortal(tray);
}

std::vector<std::string> Inputs() {
    std::vector<std::string> inputs = creatures::kCreatureInputs;
    // The scenes also use the creatures' puppets and the objects' drawings, so the code and art of
    // both are listed as well.
    inputs.insert(inputs.end(),
                  {"tools/bake/creatures", "assets/art/creatures", "tools/bake/objects", "assets/art/objects"});
    return inputs;
}

// Built during start-up from `kCreatureInputs`, an inline variable in a header included above,
// which is therefore initialised first.
const FamilyRegistration kCredits{{.name = "credits", .bake = BakeCredits, .inputs = Inputs()}};

} // namespace
} // namespace sod::bake
