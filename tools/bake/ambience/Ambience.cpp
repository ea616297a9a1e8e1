// What crosses the sky in the distance: sheets of one column, facing right, with a clear row of art pixels below each.
#include "bake/creatures/Sheets.h"
#include "bake/kit/Chance.h"

#include <cmath>
#include <functional>
#include <numbers>

namespace sod::bake {
namespace {

using creatures::Creature;

constexpr double kTurn = 2 * std::numbers::pi;

std::string Sheet(const std::string& name) {
    return "Backgrounds/Ambience/" + name;
}

// Calls draw with 0 to count - 1. The number need not be a moment in time: the balloon sheets use
// it as a colour.
std::vector<Canvas> Frames(int count, const std::function<Canvas(int frame)>& draw) {
    std::vector<Canvas> frames;
    for (int frame = 0; frame < count; ++frame) {
        frames.push_back(draw(frame));
    }
    return frames;
}

void AddSheet(Tray& tray, const std::string& name, const std::vector<Canvas>& frames) {
    tray.Add(Sheet(name), Stacked(frames, 1));
}

/// The nearest whole number.
int At(double value) {
    return static_cast<int>(std::lround(value));
}

/// All frames cut to the box that holds every one of them.
std::vector<Canvas> Fitted(const std::vector<Canvas>& frames) {
    const creatures::Extent extent = creatures::ExtentOf(frames);
    std::vector<Canvas> fitted;
    for (const Canvas& frame : frames) {
        // Half the width serves as the origin both across and down, so a frame's origin must lie
        // as far from the top as from the left. One shared box keeps a creature from jumping
        // between frames.
        const int origin = frame.width() / 2;
        fitted.push_back(
            frame.Cropped(origin - extent.side, origin - extent.above, 2 * extent.side, extent.above + extent.below));
    }
    return fitted;
}

// One sheet made from a creature's own frames. They repeat to fill the rows: with first 1 and
// count 5, row 7 shows frame 1 + 7 % 5 = 3.
struct CreatureSheet {
    const char* name;
    const char* creature;
    int rows;
    /// The creature's frames that show it in flight.
    int first = 0;
    int count = 1;
    /// Clockwise quarter turns that make it face right; none for one that is drawn facing left.
    int turns = 0;
    double size = 1;
};

constexpr CreatureSheet kCreatures[] = {
    {"Bat1", "CaveBat", 10, 0, 4},
    {"Bat2", "GiantBat", 10, 0, 4, 0, 0.9},
    {"Bat3", "CaveBat", 10, 0, 4, 0, 0.75},
    {"HellBat1", "Hellbat", 10, 0, 4},
    {"HellBat2", "Lavabat", 10, 0, 4},
    {"Vulture", "Vulture", 10, 1, 5},
    {"Seagull", "Seagull", 9, 11, 4},
    {"Gastropod", "Gastropod", 1},
    {"EOC", "VazarUdivora", 3, 0, 3, 3, 0.45},
    {"EOS1", "EaterofSouls", 4, 0, 2, 3, 1.3},
    {"EOS2", "EaterofSouls", 4, 0, 2, 3, 1.1},
    {"EOS3", "EaterofSouls", 4, 0, 2, 3, 0.9},
    {"Crimera1", "Crimera", 3, 0, 2, 3, 1.3},
    {"Crimera2", "Crimera", 3, 0, 2, 3, 1.1},
    {"Crimera3", "Crimera", 3, 0, 2, 3, 0.9},
};

// The creature comes by value because resizing changes its puppet; the next sheet of the same
// creature must start from full size again.
std::vector<Canvas> FramesOf(Creature creature, double size) {
    creature.puppet.Resize(size);
    return creature.puppet.Frames(creature.facts.frames);
}

void AddCreatures(Tray& tray, const std::function<const Creature&(std::string_view)>& find) {
    for (const CreatureSheet& row : kCreatures) {
        const std::vector<Canvas> poses = Fitted(FramesOf(find(row.creature), row.size));
        AddSheet(tray, row.name, Frames(row.rows, [&](int frame) {
                     // at() throws if the table asks for a frame that the creature does not have.
                     const Canvas& pose = poses.at(static_cast<std::size_t>(row.first + frame % row.count));
                     // Three clockwise quarter turns take a creature that looks down past left and
                     // up to the right.
                     return row.turns == 0 ? pose.FlippedAcross() : pose.Turned(row.turns);
                 }));
    }
}

/// A head in profile drags its body along in waves.
Canvas DrawWyvern(int frame, const Canvas& head, const Canvas& body, const Canvas& tail) {
    constexpr int kSegments = 7;
    constexpr int kStep = 14;
    Canvas wyvern(kSegments * kStep + 40, 52);
    // From the tail to the head, so that a piece overlaps the one behind it and the head lies on
    // top.
    for (int segment = kSegments; segment >= 0; --segment) {
        const Canvas& piece = segment == 0 ? head : segment == kSegments ? tail : body;
        const Canvas turned = piece.Turned(1);
        // Neighbouring segments are 0.9 radians apart, which bends the body into a wave that
        // swings seven art pixels up and down. Five frames make one full turn, so the sheet must
        // have five for the loop to close.
        const double wave = std::sin(segment * 0.9 + frame * kTurn / 5) * 7;
        wyvern.Draw(turned, wyvern.width() - 22 - segment * kStep - turned.width() / 2,
                    At(26 + wave) - turned.height() / 2);
    }
    return wyvern;
}

/// A white horse with wings, which beat once in the whole sheet.
Canvas DrawPegasus(int frame, int frames, const Canvas& horse) {
    const Ramp feathers = Ramp::Around(Hex(0xe4eefc));
    const double beat = std::sin(frame * kTurn / frames);
    const auto wing = [&](int root, int shade) {
        // As large as the whole picture, so that both wings can be drawn at 0, 0. The horse stands
        // at 6, 20, which leaves 20 rows above and below for the tips.
        Canvas plumes(horse.width() + 12, horse.height() + 40);
        const int shoulderY = 20 + horse.height() / 2 - 2;
        // The swing grows outwards: 17 rows at the tip, 8 halfway and 3 near the root. At a beat
        // of 1 the tip is 21 rows above the shoulder, at -1 it is 13 below.
        const int tipY = At(shoulderY - 4 - beat * 17);
        plumes.Polygon({{root, shoulderY},
                        {root - 8, At(shoulderY - 6 - beat * 8)},
                        {root - 22, tipY},
                        {root - 19, tipY + 6},
                        {root - 10, At(shoulderY + 2 - beat * 3)},
                        {root - 3, shoulderY + 4}},
                       feathers[shade]);
        plumes.Outline(feathers[kOutline]);
        return plumes;
    };
    Canvas pegasus(horse.width() + 12, horse.height() + 40);
    // The far wing goes behind the horse, in shadow and five columns ahead; the near one goes over
    // it.
    pegasus.Draw(wing(horse.width() / 2 + 12, kShadow), 0, 0);
    pegasus.Draw(horse, 6, 20);
    pegasus.Draw(wing(horse.width() / 2 + 7, kLight), 0, 0);
    return pegasus;
}

/// Geese in a wedge that points right.
Canvas DrawFlock(int frame) {
    constexpr int kArm = 5;
    const Rgba feather = Hex(0x3c4660);
    const Rgba belly = Hex(0xb8c0cc);
    Canvas flock(kArm * 22 + 14, kArm * 12 + 12);
    for (int bird = -kArm; bird <= kArm; ++bird) {
        const int x = flock.width() - 8 - std::abs(bird) * (bird < 0 ? 10 : 9);
        const int y = flock.height() / 2 + bird * 5;
        // The beat depends on the distance from the leader, so it runs along both arms, and it
        // repeats after four frames.
        const int beat = std::array{-3, -1, 2, 0}[static_cast<std::size_t>((frame + std::abs(bird)) % 4)];
        flock.Line({x - 4, y}, {x + 3, y}, feather);
        flock.Line({x - 2, y + 1}, {x + 1, y + 1}, belly);
        flock.Line({x, y}, {x - 2, y + beat}, feather, 2);
        flock.Line({x - 2, y + beat}, {x - 5, y + beat * 2}, feather);
        flock.Set(x + 4, y, Hex(0xe8a030));
    }
    return flock;
}

Canvas DrawAirship(int frame) {
    Canvas ship(116, 70);
    Canvas hull(116, 70);
    hull.Oval(10, 4, 96, 38, kWhite);
    hull.ShadeAsBody(Ramp::Around(Hex(0xd8b888)), 5);
    for (const int seam : {30, 48, 66, 84}) {
        for (int y = 5; y < 41; ++y) {
            // Seams bow away from the middle of the hull at 58, most at half height: the one at 84
            // by 3 columns at row 23, and by none at the top and bottom.
            const int bulge = At((seam - 58) * 0.12 * std::cos((y - 23) * 0.085));
            if (hull.Filled(seam + bulge, y)) {
                hull.Blend(seam + bulge, y, Hex(0x9c4434));
                hull.Blend(seam + bulge + 1, y, Hex(0xb85840));
            }
        }
    }
    const Ramp fin = Ramp::Around(Hex(0xb04838));
    ship.Polygon({{14, 14}, {2, 3}, {2, 17}, {16, 23}}, fin[kBase]);
    ship.Polygon({{14, 32}, {2, 43}, {2, 29}, {16, 23}}, fin[kShadow]);
    ship.Draw(hull, 0, 0);
    for (const int rope : {42, 56, 70}) {
        ship.Line({rope, 40}, {rope + (56 - rope) / 5, 52}, Hex(0x4c3424));
    }
    Canvas gondola(116, 70);
    gondola.Polygon({{32, 51}, {84, 51}, {78, 62}, {40, 62}}, kWhite);
    gondola.ShadeAsBody(Ramp::Around(Hex(0x8e5a36)), 2);
    for (int window = 0; window < 4; ++window) {
        gondola.Rect(44 + window * 9, 54, 4, 4, Hex(0xffe08c));
    }
    ship.Draw(gondola, 0, 0);
    // Half the length of the propeller, seen from the side as it turns. The index does not wrap,
    // so frame must be 0 to 3.
    const int blade = std::array{7, 5, 2, 5}[static_cast<std::size_t>(frame)];
    ship.Rect(30, 55, 4, 2, Hex(0x585c68));
    ship.Line({29, 56 - blade}, {29, 56 + blade}, Hex(0xd8dce4), 2);
    ship.Outline(Hex(0x3c2430));
    return ship;
}

Canvas DrawAirBalloon(int colour, int size) {
    constexpr std::array kColours{0xd84444u, 0xecac28u, 0x3cac50u, 0x406cd8u, 0x844cccu};
    Canvas balloon(size + 4, size + size / 2 + 6);
    Canvas bag(size + 4, size + size / 2 + 6);
    bag.Oval(2, 1, size, size, kWhite);
    bag.Polygon({{4 + size / 8, size * 3 / 4},
                 {size - size / 8, size * 3 / 4},
                 {size / 2 + 5, size * 9 / 8},
                 {size / 2 - 1, size * 9 / 8}},
                kWhite);
    bag.ShadeAsBody(Ramp::Around(Hex(kColours[static_cast<std::size_t>(colour)])), std::max(2, size / 10));
    for (int y = 0; y < bag.height(); ++y) {
        for (int x = 0; x < bag.width(); ++x) {
            // Gores: stripes that meet at the top and at the mouth.
            const double middle = size / 2.0 + 2;
            // Half the width of the round bag at this row. The floor of 0.02 keeps the root, by
            // which the next line divides, above zero beyond the circle.
            const double half = size / 2.0 * std::sqrt(std::max(0.02, 1 - std::pow((y - middle + 1) / middle, 2)));
            // Five stripes fit across the width, numbered 98 to 102, with 100 in the middle; 99
            // and 101 turn pale. The added 100 keeps the number positive on the left side too.
            const int gore = static_cast<int>(std::floor((x - middle) / half * 2.5 + 100.5));
            if (bag.Filled(x, y) && gore % 2 != 0) {
                bag.Set(x, y, Mix(bag.At(x, y), Hex(0xfff4dc), 60));
            }
        }
    }
    const int basket = size * 5 / 4;
    balloon.Line({size / 2 - 1, size}, {size / 2 - 1, basket}, Hex(0x4c3424));
    balloon.Line({size / 2 + 4, size}, {size / 2 + 4, basket}, Hex(0x4c3424));
    balloon.Draw(bag, 0, 0);
    balloon.Rect(size / 2 - 2, basket, 8, std::max(3, size / 7), Hex(0xa57242));
    balloon.Rect(size / 2 - 2, basket, 8, 1, Hex(0xdcb274));
    balloon.Outline(Hex(0x342438));
    return balloon;
}

/// A handful of small flyers that weave around one another, back where they began after the last frame.
struct Reach {
    int x;
    int y;
};

// What DrawDance needs for one sheet. draw paints one flyer around x, y and is told the frame and
// the flyer's number, from which it takes pose and colour.
struct Dancers {
    int frames;
    int count;
    Reach reach;
    std::uint32_t seed;
    std::function<void(Canvas& picture, int x, int y, int frame, int dancer)> draw;
};

std::vector<Canvas> DrawDance(const Dancers& dance) {
    return Frames(dance.frames, [&](int frame) {
        Canvas picture(dance.reach.x * 2 + 14, dance.reach.y * 2 + 14);
        for (int dancer = 0; dancer < dance.count; ++dancer) {
            const double phase = Pick(dancer, 1, dance.seed, 628) / 100.0;
            const double turn = kTurn * frame / dance.frames;
            // A flyer's home is within 0.7 of the reach from the middle and its path within 0.3 of
            // it, which together stay inside the reach. Home and phase depend on seed and dancer
            // but not on the frame, so they hold for the whole sheet.
            const double homeX = (Pick(dancer, 2, dance.seed, 200) / 100.0 - 1) * dance.reach.x * 0.7;
            const double homeY = (Pick(dancer, 3, dance.seed, 200) / 100.0 - 1) * dance.reach.y * 0.7;
            const int x = At(picture.width() / 2.0 + homeX + std::cos(turn + phase) * dance.reach.x * 0.3);
            // Twice as fast up and down as sideways, which makes a figure of eight. Whole turns
            // per sheet bring the flyer back to its start.
            const int y = At(picture.height() / 2.0 + homeY + std::sin(turn * 2 + phase) * dance.reach.y * 0.3);
            dance.draw(picture, x, y, frame, dancer);
        }
        return picture;
    });
}

void DrawButterfly(Canvas& picture, int x, int y, Rgba wing, int frame) {
    // The wings open and close over four frames, from 3 art pixels a side to 1.
    const int spread = std::array{3, 2, 1, 2}[static_cast<std::size_t>(frame % 4)];
    for (const int side : {-1, 1}) {
        picture.Line({x + side, y - 1}, {x + side * spread, y - 2}, wing, 2);
        picture.Line({x + side, y + 1}, {x + side * spread, y + 1}, Mix(wing, kInk, 25));
    }
    picture.Line({x, y - 2}, {x, y + 2}, Hex(0x2c2030));
}

void DrawPixie(Canvas& picture, int x, int y, Rgba light, int frame) {
    picture.Oval(x - 4, y - 4, 9, 9, light.WithAlpha(70));
    picture.Oval(x - 2, y - 2, 5, 5, light);
    picture.Set(x, y, kWhite);
    const int lift = frame % 2 == 0 ? -2 : 1;
    picture.Line({x - 2, y - 1}, {x - 5, y + lift - 1}, Hex(0xe4f8fc), 2);
    picture.Line({x + 2, y - 1}, {x + 5, y + lift - 1}, Hex(0xe4f8fc), 2);
}

/// A kite on the loose, tumbling a little, with its tail behind it.
Canvas DrawKite(int frame, int frames) {
    const double turn = kTurn * frame / frames;
    // The nose points up by half a radian on average and sways. One and three waves per sheet are
    // whole numbers, so the last frame leads back to the first.
    const double tilt = 0.5 + std::sin(turn) * 0.35 + std::sin(turn * 3) * 0.1;
    Canvas kite(64, 46);
    // Turns the kite's own measures, along towards the nose and across towards the right side,
    // into picture coordinates around 44, 18. The sine is subtracted because rows count downwards,
    // so a positive tilt lifts the nose.
    const auto place = [&](double along, double across) {
        return Spot{At(44 + along * std::cos(tilt) + across * std::sin(tilt)),
                    At(18 - along * std::sin(tilt) + across * std::cos(tilt))};
    };
    Spot last = place(-13, 0);
    for (int knot = 1; knot <= 10; ++knot) {
        // A knot hangs on the one before, three columns further left, and the knot number delays
        // the ripple so that it travels away from the kite.
        const Spot next{last.x - 3, At(last.y + 1 + std::sin(turn * 6 - knot * 0.9) * 2.2)};
        kite.Line(last, next, Hex(0xf4e8c8));
        if (knot % 3 == 0) {
            kite.Rect(next.x - 1, next.y - 1, 3, 3, Hex(0x406cd8));
        }
        last = next;
    }
    const Spot nose = place(10, 0);
    const Spot tail = place(-13, 0);
    const Spot left = place(2, -8);
    const Spot right = place(2, 8);
    kite.Polygon({nose, left, tail}, Hex(0xf07464));
    kite.Polygon({nose, right, tail}, Hex(0xf4d03c));
    kite.Line(nose, tail, Hex(0x5c3a26));
    kite.Line(left, right, Hex(0x5c3a26));
    kite.Outline(Hex(0x48121c));
    return kite;
}

/// The game turns it so that its head, which is at the top here, leads.
Canvas DrawMeteor(int frame) {
    constexpr std::array kFire{Hex(0xfffac8), Hex(0xfed048), Hex(0xfc8c20), Hex(0xd8400c), Hex(0x7c1410)};
    Canvas meteor = Painted(22, 58, [&](int x, int y) {
        // 0 at row 10, where the round head ends, and 1 at row 56; above row 10 it is negative and
        // counts as 0.
        const double along = (y - 10) / 46.0;
        const double across = std::abs(x - 10.5) / (9.5 - std::max(0.0, along) * 7);
        // The noise moves 16 of its 64 rows a frame, so four frames bring it back to the start.
        // The mask also keeps the row from going below 0.
        const double flicker = Billow(x * 3, (y * 2 - frame * 16) & 63, 8, 64, 9) / 255.0;
        const double cold = std::max(0.0, along) + across * 0.45 + flicker * 0.4;
        const bool inside = y >= 10 ? across < 1 : std::hypot(x - 10.5, y - 10) < 9.5;
        return inside && cold < 1.1 ? kFire[static_cast<std::size_t>(std::clamp(At(cold * 4), 0, 4))].WithAlpha(
                                          At(270 - std::max(0.0, along) * 190))
                                    : kClear;
    });
    Canvas rock(22, 58);
    rock.Oval(4, 4, 13, 12, kWhite);
    rock.ShadeAsBody(Ramp::Around(Hex(0x964a50)), 3);
    meteor.Draw(rock, 0, 0);
    return meteor;
}

Canvas DrawSlimeBalloon(int colour, const Canvas& slime) {
    // At least 13, so that the balloon, seven wide on either side, has space even over a narrow
    // slime.
    const int middle = std::max(13, slime.width() / 2 + 1);
    Canvas picture(middle * 2, 30 + slime.height());
    Canvas balloon(picture.width(), picture.height());
    balloon.Oval(middle - 7, 1, 14, 16, kWhite);
    balloon.Polygon({{middle - 2, 16}, {middle + 2, 16}, {middle + 2, 19}, {middle - 2, 19}}, kWhite);
    const Rgba paint = Hue(colour * 360 / 7);
    balloon.ShadeAsBody(Ramp::Around(Mix(paint, Hex(0x806080), 25)), 2);
    balloon.Outline(Mix(paint, kInk, 75));
    picture.Line({middle, 19}, {middle, 31}, Hex(0xf4f0e4));
    // The slime's hue is three of the seven steps ahead of its balloon's, so the two differ:
    // balloon 5 goes with slime hue 1, which is 51 degrees.
    picture.Draw(slime.Tinted(Hue(((colour + 3) % 7) * 360 / 7), 45), middle - slime.width() / 2, 30);
    picture.Draw(balloon, 0, 0);
    return picture;
}

void BakeAmbience(Tray& tray) {
    const std::vector<Creature> all = creatures::AllCreatures(tray.art());
    const Entry user{.place = "tools/bake/ambience/Ambience.cpp"};
    const auto find = [&](std::string_view name) -> const Creature& {
        return creatures::CreatureNamed(all, name, user);
    };
    AddCreatures(tray, find);
    AddSheet(tray, "Wyvern", Frames(5, [&](int frame) {
                 return DrawWyvern(frame, find("WyvernHead").Still(), find("WyvernBody").Still(),
                                   find("WyvernTail").Still());
             }));
    const std::vector<Canvas> gallop = Fitted(FramesOf(find("Unicorn"), 1));
    AddSheet(tray, "Pegasus", Frames(11, [&](int frame) {
                 // Takes frames 2 to 12 of the unicorn, mirrored to face right.
                 return DrawPegasus(frame, 11, gallop.at(static_cast<std::size_t>(frame + 2)).FlippedAcross());
             }));
    AddSheet(tray, "BirdsVShape", Frames(4, DrawFlock));
    AddSheet(tray, "FlyingShip", Frames(4, DrawAirship));
    AddSheet(tray, "AirBalloons_Large", Frames(5, [](int colour) { return DrawAirBalloon(colour, 44); }));
    AddSheet(tray, "AirBalloons_Small", Frames(5, [](int colour) { return DrawAirBalloon(colour, 26); }));
    // Both 42s must agree, or the kite would jump where the sheet starts again.
    AddSheet(tray, "LostKite", Frames(42, [](int frame) { return DrawKite(frame, 42); }));
    AddSheet(tray, "Meteor", Frames(4, DrawMeteor));
    AddSheet(tray, "SlimeBalloons",
             Frames(7, [&](int colour) { return DrawSlimeBalloon(colour, find("BlueSlime").Still()); }));

    constexpr std::array kWings{Hex(0xf49030), Hex(0x6cb4f4), Hex(0xf8e868), Hex(0xe878c0), Hex(0x88dc70)};
    constexpr std::array kDayLights{Hex(0xffe070), Hex(0xff9cc8), Hex(0xb0f0ff)};
    constexpr std::array kNightLights{Hex(0xb088ff), Hex(0x60d0ff), Hex(0xff78e0)};
    // first shifts the colours between swarms, and adding the dancer to the frame keeps neighbours
    // from beating in step.
    const auto butterflies = [&](int first) {
        return [&kWings, first](Canvas& picture, int x, int y, int frame, int dancer) {
            DrawButterfly(picture, x, y, kWings[static_cast<std::size_t>((dancer + first) % 5)], frame + dancer);
        };
    };
    const auto pixies = [](const std::array<Rgba, 3>& lights) {
        // Holds a reference to the caller's array, which must last until the sheet is drawn.
        return [&lights](Canvas& picture, int x, int y, int frame, int dancer) {
            DrawPixie(picture, x, y, lights[static_cast<std::size_t>(dancer % 3)], frame + dancer);
        };
    };
    AddSheet(tray, "ButterflySwarm1", DrawDance({17, 8, {38, 20}, 5, butterflies(0)}));
    AddSheet(tray, "ButterflySwarm2", DrawDance({19, 12, {44, 26}, 11, butterflies(2)}));
    AddSheet(tray, "PixiePosse1", DrawDance({25, 6, {36, 22}, 3, pixies(kDayLights)}));
    AddSheet(tray, "PixiePosse2", DrawDance({25, 6, {36, 22}, 7, pixies(kNightLights)}));
}

std::vector<std::string> Inputs() {
    // The shared list is copied, then extended by the code and art folders of the creatures that
    // this family draws.
    std::vector<std::string> inputs = creatures::kCreatureInputs;
    inputs.insert(inputs.end(), {"tools/bake/creatures", "assets/art/creatures"});
    return inputs;
}

const FamilyRegistration kAmbience{{.name = "ambience", .bake = BakeAmbience, .inputs = Inputs()}};

} // namespace
} // namespace sod::bake
