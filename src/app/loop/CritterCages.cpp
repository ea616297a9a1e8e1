// The little lives of caged critters. Every kind has 25 independent variants, of which a placed cage shows one.
#include "game/state/CritterCages.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"

namespace sod::Main {
namespace {

/// One variant of one kind, whose counter has already been advanced for this tick.
struct Critter {
    // References into the cage tables, so a Critter passed by value still changes its own cage,
    // and the const methods can write through them.
    int& frame;
    int& counter;

    bool At(std::initializer_list<int> frames) const { return std::ranges::count(frames, frame) > 0; }
    bool Between(int first, int last) const { return frame >= first && frame <= last; }

    /// True, and the counter starts over, once the frame has shown that long.
    bool Held(int ticks) const {
        // The counter was advanced before the rules ran, so a limit of 5 fires on the fifth tick
        // after the last reset. A true result has used up the wait, so the caller must act on it.
        if (counter < ticks) {
            return false;
        }
        counter = 0;
        return true;
    }

    /// Like `Held`, against a limit that is drawn afresh every tick.
    bool Waited(int least, int most) const { return Held(rand().Next(least, most) + 1); }

    /// Runs through the frames up to `last`, and then goes to `then`.
    void Play(int ticks, int last, int then) const {
        if (Held(ticks)) {
            frame = frame == last ? then : frame + 1;
        }
    }

    /// Like `Play`, but with one chance in `odds` goes to `rarely` instead.
    void Play(int ticks, int last, int then, int odds, int rarely) const {
        if (!Held(ticks)) {
            return;
        }
        if (frame != last) {
            frame++;
        } else {
            frame = OneIn(odds) ? rarely : then;
        }
    }

    /// Goes to the frame of the first chance that comes up, each given as odds and frame, or else to `otherwise`.
    void Choose(std::initializer_list<std::pair<int, int>> chances, int otherwise) const {
        // The order matters, since a later chance is drawn only when those before it have failed:
        // odds of 6 and 3 give 1/6, then 5/18, and leave 5/9 for `otherwise`.
        for (const auto& [odds, next] : chances) {
            if (OneIn(odds)) {
                frame = next;
                return;
            }
        }
        frame = otherwise;
    }

    /// Alternates between an even frame and the next; true at each change.
    bool Flutter() const {
        if (!Held(5)) {
            return false;
        }
        // Pairs 0 with 1 and 6 with 7, so a pair has to begin on an even frame.
        frame ^= 1;
        return true;
    }

    /// Goes to the frame that `jumps` gives for this one, or else to the next.
    void Advance(std::initializer_list<std::pair<int, int>> jumps) const {
        // The last frame of every sequence needs a jump of its own, or the frame would run on past
        // it.
        const auto jump = std::ranges::find(jumps, frame, &std::pair<int, int>::first);
        frame = jump == jumps.end() ? frame + 1 : jump->second;
    }

    /// Shows `frames` in turn by the counter; the first lasts a tick longer than the others.
    void Loop(std::initializer_list<int> frames, int ticks) const {
        const int period = static_cast<int>(frames.size()) * ticks;
        frame = frames.begin()[Max(counter % period - 1, 0) / ticks];
    }
};

/// Mostly a twitch, sometimes a nibble, now and then a run to the other side.
void LeaveRest(Critter critter, int twitch, int nibble, int run) {
    // The limit is redrawn every tick, so a wait typically ends after some 65 ticks and rarely
    // comes near 900. One time in three the rest simply begins again, because the counter has been
    // reset by then.
    if (!critter.Waited(30, 900) || OneIn(3)) {
        return;
    }
    const int roll = rand().Next(7);
    // Of seven rolls one runs, two nibble and four twitch.
    critter.frame = roll == 0 ? run : roll <= 2 ? nibble : twitch;
}

void Bunny(Critter bunny) {
    if (bunny.frame == 0) {
        LeaveRest(bunny, 1, 2, 4);
    } else if (bunny.frame == 11) {
        LeaveRest(bunny, 12, 12, 13);
    } else if (bunny.At({1, 12})) {
        // The current frame is passed as the last one, so the twitch returns straight to the rest
        // below it, 1 to 0 and 12 to 11.
        bunny.Play(10, bunny.frame, bunny.frame - 1);
    } else if (bunny.frame <= 3) {
        bunny.Play(10, 3, 0);
    } else {
        // A run from 4 stops at 11, because that frame is caught above as the other rest. A run
        // from 13 goes through 21 and comes back to 0.
        bunny.Play(5, 21, 0);
    }
}

void Squirrel(Critter squirrel) {
    // The two sides use the same layout, nine frames apart, so the rules below are written
    // relative to the side's rest.
    const int rest = squirrel.frame < 9 ? 0 : 9;
    if (squirrel.frame == rest) {
        LeaveRest(squirrel, rest + 1, rest + 2, rest + 4);
    } else if (squirrel.frame == rest + 1) {
        squirrel.Play(10, rest + 1, rest);
    } else if (squirrel.frame <= rest + 3) {
        // The nibble repeats its two frames four times in five, and otherwise returns to rest.
        squirrel.Play(5, rest + 3, rest + 2, 5, rest);
    } else {
        // Frames 4 to 8 lead on to the rest at 9, and 13 to 17 back to the one at 0.
        squirrel.Play(5, 17, 0);
    }
}

void Duck(Critter duck) {
    const int rest = duck.frame < 12 ? 0 : 12;
    if (duck.At({rest, rest + 4})) {
        const bool upright = duck.frame == rest;
        // The upright pose is left two times in three once the wait is over, the other pose only
        // one time in five.
        if (duck.Waited(45, 2700) && (upright ? !OneIn(3) : OneIn(5))) {
            duck.Choose({{6, rest + 5}, {3, upright ? rest + 4 : rest}}, rest + 1);
        }
    } else if (duck.frame <= 3) {
        duck.Play(5, 3, 1, 5, 0);
    } else if (duck.Between(13, 15)) {
        duck.Play(5, 15, 12, 5, 13);
    } else {
        // Frames 5 to 11 cross to the rest at 12, and 17 to 23 return to 0.
        duck.Play(5, 23, 0);
    }
}

void Grebe(Critter grebe) {
    if (grebe.At({0, 7})) {
        const bool left = grebe.frame == 0;
        if (!grebe.Held(rand().Next(300, 400))) {
            return;
        }
        // One time in three the bird starts a gesture, either of its side's two with even chance.
        // Otherwise it sets off for the other side, from 0 through 1 to 6 or from 7 through 8 to
        // 13.
        if (OneIn(3)) {
            grebe.Choose({{2, left ? 22 : 25}}, left ? 14 : 18);
        } else {
            grebe.frame++;
        }
    } else if (grebe.frame >= 25) {
        grebe.Play(5, 27, 25, 5, 7);
    } else if (grebe.frame >= 22) {
        grebe.Play(5, 24, 22, 5, 0);
    } else if (grebe.Held(grebe.At({16, 20}) ? rand().Next(480, 600) : 5)) {
        // Frames 16 and 20 are long pauses in the middle of a gesture, and the rest pass in 5
        // ticks. Frame 6 needs no jump, since the next one is the rest at 7.
        grebe.Advance({{13, 0}, {17, 0}, {21, 7}});
    }
}

void Seagull(Critter gull) {
    if (gull.At({0, 14})) {
        const bool left = gull.frame == 0;
        if (gull.Held(rand().Next(180, 250))) {
            gull.Choose({{left ? 3 : 2, left ? 9 : 15}}, left ? 1 : 19);
        }
    } else if (gull.Between(9, 13) && gull.counter < 78) {
        gull.Loop({9, 10, 11, 12, 13, 12, 11, 12, 13, 12, 11, 10, 9}, 6);
    } else if (gull.Between(15, 18) && gull.counter < 66) {
        gull.Loop({15, 16, 17, 18, 17, 16, 17, 18, 17, 16, 15}, 6);
    } else if (gull.Held(6)) {
        gull.Advance({{8, 14}, {15, 14}, {9, 0}, {26, 0}});
    }
}

void Bird(Critter bird) {
    if (bird.frame == 0) {
        if (bird.Waited(30, 2700) && !OneIn(3)) {
            bird.Choose({{3, 1}}, 2);
        }
    } else if (bird.frame == 1) {
        // Unlike Waited, this keeps the counter when the chance fails, so the next tick tries
        // again instead of starting a new wait.
        if (bird.counter > rand().Next(900, 18000) && OneIn(3)) {
            bird.frame = bird.counter = 0;
        }
    } else if (bird.frame == 6) {
        if (bird.Waited(45, 2700) && !OneIn(3)) {
            bird.Choose({{6, 7}, {6, 11}}, 6);
        }
    } else if (bird.frame == 14) {
        if (bird.Waited(5, 600)) {
            bird.Choose({{20, 16}, {20, 4}}, 15);
        }
    } else if (bird.frame == 15) {
        bird.Play(10, 15, 14);
    } else if (bird.frame <= 10 && bird.frame >= 7) {
        bird.Play(5, 10, 0);
    } else if (bird.frame <= 5) {
        // Frame 3 goes to 4, or one time in three to 13. Frames 4 and 5 merely step on, and end in
        // the pause at 6.
        bird.Play(5, 3, 4, 3, 13);
    } else {
        // Frames 11 to 13 lead into the pause at 14, and 16 to 18 go back to 0.
        bird.Play(5, 18, 0);
    }
}

void Macaw(Critter macaw) {
    if (macaw.At({0, 6})) {
        const bool left = macaw.frame == 0;
        if (macaw.Waited(300, 2700) && !OneIn(3)) {
            macaw.Choose({{3, left ? 1 : 11}}, left ? 16 : 7);
        }
    } else if (macaw.Between(7, 10)) {
        macaw.Play(7, 10, 7, 3, 6);
    } else if (macaw.frame >= 16) {
        macaw.Play(7, 19, 16, 3, 0);
    } else {
        // Frames 1 to 5 cross to the rest at 6, and 11 to 15 return to 0.
        macaw.Play(6, 15, 0);
    }
}

void Scorpion(Critter scorpion) {
    if (scorpion.At({0, 3, 4, 7})) {
        if (!scorpion.Waited(30, 3600)) {
            return;
        }
        // Frames 3 and 7 end a turn and move on to 4 and 0 after their wait. The rests at 0 and 4
        // are kept two times in three.
        if (scorpion.At({3, 7})) {
            scorpion.Advance({{7, 0}});
        } else if (!OneIn(3)) {
            return;
        } else if (scorpion.frame == 0) {
            scorpion.Choose({{7, 1}, {4, 8}, {3, 7}}, 14);
        } else {
            scorpion.Choose({{5, 5}, {3, 3}}, 16);
        }
    } else if (scorpion.frame == 11) {
        if (scorpion.Waited(45, 5400)) {
            scorpion.Choose({{6, 12}}, 11);
        }
    } else if (scorpion.frame < 14) {
        // Several short runs share this line, and each stops at a pause caught above: 1 and 2 at
        // 3, 5 and 6 at 7, 8 to 10 at 11. Only 12 and 13 reach the return to 0.
        scorpion.Play(10, 13, 0);
    } else if (scorpion.Flutter() && OneIn(5)) {
        scorpion.frame = scorpion.frame < 16 ? 0 : 4;
    }
}

void Penguin(Critter penguin) {
    const int rest = penguin.frame < 8 ? 0 : 8;
    if (penguin.frame == rest) {
        if (penguin.Waited(30, rest == 0 ? 1800 : 3600) && OneIn(2)) {
            // The second chance goes straight to the last pose of the other side: 15 from rest 0,
            // and 23 % 16 = 7 from rest 8.
            penguin.Choose({{10, rest + 4}, {7, (rest + 15) % 16}, {3, rest + 2}}, rest + 1);
        }
    } else if (penguin.frame == rest + 7) {
        if (penguin.Waited(10, rest == 0 ? 3600 : 1800) && OneIn(2)) {
            penguin.Advance({{15, 0}});
        }
    } else if (penguin.At({rest + 2, rest + 3})) {
        penguin.Play(5, rest + 3, rest + 2, 3, rest);
    } else {
        // Frame rest + 1 falls back to rest, while rest + 4 to rest + 6 step on to the pause at
        // rest + 7.
        penguin.Play(10, rest + 1, rest);
    }
}

void Turtle(Critter turtle) {
    if (!turtle.Held(turtle.At({0, 15, 31}) ? rand().Next(180, 250) : 8)) {
        return;
    }
    // At 15 one time in three plays the short gesture 30 to 32, which returns to 15. Otherwise the
    // turtle goes on through 29 to 0.
    if (turtle.frame == 15) {
        turtle.Choose({{3, 30}}, 16);
    } else {
        turtle.Advance({{29, 0}, {32, 15}});
    }
}

void Seahorse(Critter seahorse) {
    int ticks = seahorse.frame >= 25 ? 6 : 7;
    if (seahorse.At({4, 9, 17, 22})) {
        ticks = 10;
    } else if (seahorse.At({0, 13})) {
        ticks = rand().Next(220, 340);
    }
    if (!seahorse.Held(ticks)) {
        return;
    }
    // Half the time the long way round, 1 to 24, and half the time 25 to 33. Both end at 0.
    if (seahorse.frame == 0) {
        seahorse.Choose({{2, 25}}, 1);
    } else {
        seahorse.Advance({{24, 0}, {33, 0}});
    }
}

/// The counter runs through one of four gestures of 40 ticks, and waits at the start of each.
void Owl(Critter owl) {
    constexpr Array<int, 16> kGestures = {0, 1, 2, 1, 0, 7, 6, 7, 0, 8, 9, 10, 0, 12, 13, 14};
    // Undoing the step holds the counter at the start of the gesture, for 80 ticks on average.
    if (owl.counter % 40 == 1 && !OneIn(80)) {
        owl.counter--;
    }
    // Jumping at 38 to a gesture drawn at random keeps the counter at 158 or less, inside the 16
    // entries of 10 ticks.
    if (owl.counter % 40 == 38) {
        owl.counter = rand().Next(4) * 40;
    }
    owl.frame = kGestures[owl.counter / 10];
}

template <int Least, int Most>
void Snail(Critter snail) {
    if (snail.frame >= 19) {
        // Frames 19 and 20 are rests that last longer than the other frames: limits of 45 and 3600
        // become 60 and 7200. After a wait, one time in four the snail either crawls on from 2 or
        // changes to the other rest.
        if (snail.Waited(Least + 15, Most * 2) && OneIn(4)) {
            snail.Choose({{3, 2}}, snail.frame == 19 ? 20 : 19);
        }
    } else if (snail.frame >= 14) {
        snail.Play(5, 18, 20);
    } else if (!snail.Waited(Least, Most)) {
        return;
    } else if (snail.frame == 8) {
        snail.Choose({{2, 14}}, 9);
    } else if (snail.frame == 1) {
        // The second chance is drawn after the first, so 19 comes up 1/3 of the time, 20 comes up
        // 2/9 and 2 the remaining 4/9.
        snail.Choose({{3, 19}, {3, 20}}, 2);
    } else {
        snail.Advance({{13, 0}});
    }
}

void Frog(Critter frog) {
    if (frog.At({0, 6})) {
        if (frog.Waited(45, 3600)) {
            // The offsets serve both sides. From 0 a jump starts at 1 and the loop at 12; from 6
            // they start at 7 and 18.
            frog.Choose({{10, frog.frame + 1}}, frog.frame + 12);
        }
    } else if (frog.frame >= 18) {
        frog.Play(5, 23, 18, 3, 6);
    } else if (frog.frame >= 12) {
        frog.Play(5, 17, 12, 3, 0);
    } else {
        // A jump from 1 ends at 6, caught above as the other rest, and one from 7 goes through 11
        // back to 0.
        frog.Play(5, 11, 0);
    }
}

void Mouse(Critter mouse) {
    if (mouse.frame <= 1) {
        if (mouse.Flutter()) {
            // The chance is drawn only at a change of frame, and failing it leaves the frame that
            // Flutter has just set.
            mouse.Choose({{15, 4}}, mouse.frame);
        }
    } else if (mouse.frame <= 3) {
        if (mouse.Flutter()) {
            mouse.Choose({{15, 8}, {15, 12}}, mouse.frame);
        }
    } else if (mouse.frame == 17) {
        // The loop 14 to 17 repeats until one chance in twenty lets it out through 18 and 19 to 0.
        mouse.Play(5, 17, 14, 20, 18);
    } else if (mouse.Held(5)) {
        mouse.Advance({{7, 2}, {11, 0}, {19, 0}});
    }
}

void Worm(Critter worm) {
    if (worm.Held(rand().Next(30, 91)) && OneIn(4)) {
        // Frames 0 to 8 and 9 to 18 are two stretches. At the end of either the worm repeats it or
        // changes to the other with even chance.
        if (worm.frame == 8) {
            worm.Choose({{2, 0}}, 9);
        } else if (worm.frame == 18) {
            worm.Choose({{2, 9}}, 0);
        } else {
            worm.frame++;
        }
    }
}

void Grasshopper(Critter hopper) {
    if (!hopper.At({0, 1, 6, 7})) {
        hopper.Play(5, 11, 0);
    } else if (hopper.Flutter() && OneIn(15)) {
        // The leap from one side ends on the other: 2 to 5 lead to 6, and 8 to 11 lead back to 0.
        hopper.frame = hopper.frame < 6 ? 2 : 8;
    }
}

void Maggot(Critter maggot) {
    if (!maggot.Held(maggot.At({0, 6, 18}) ? rand().Next(100, 140) : 8)) {
        return;
    }
    if (maggot.frame == 0) {
        // The detour from 13 to 23 joins the main loop again at 6, half way through.
        maggot.Choose({{3, 13}}, 1);
    } else {
        maggot.Advance({{12, 0}, {23, 6}});
    }
}

void Ladybug(Critter ladybug) {
    int ticks = rand().Next(10, 12);
    if (ladybug.frame == 18) {
        ticks = rand().Next(160, 241);
    } else if (ladybug.At({3, 7, 17})) {
        ticks = rand().Next(198, 206);
    } else if (ladybug.Between(8, 16)) {
        ticks = 5;
    }
    // The limits above are drawn afresh every tick, so the pauses mostly end near the lower bound.
    // Frames 8 to 16 pass fastest, at 5 ticks each.
    if (!ladybug.Held(ticks)) {
        return;
    }
    if (ladybug.At({2, 5})) {
        ladybug.Choose({{3, 17}}, ladybug.frame + 1);
    } else if (ladybug.At({3, 12})) {
        // One time in three the fast frames from 13 on, otherwise the slow ones from 4. The branch
        // below makes the same split between 8 and 0.
        ladybug.frame = rand().Next(3) == 2 ? 13 : 4;
    } else if (ladybug.At({7, 16})) {
        ladybug.frame = rand().Next(3) == 2 ? 8 : 0;
    } else if (ladybug.frame == 18) {
        ladybug.Choose({{2, 13}}, 4);
    } else {
        ladybug.frame++;
    }
}

void Rat(Critter rat) {
    int ticks = rat.frame >= 12 ? 180 : 5;
    if (rat.At({0, 4})) {
        ticks = rand().Next(40, 70);
    } else if (rat.Between(8, 11)) {
        ticks = rand().Next(70, 110);
    }
    if (!rat.Held(ticks)) {
        if (rat.frame >= 12) {
            // Nine entries of 10 ticks make 90, so the gesture plays twice within the 180 ticks,
            // and it stands at 12 when they end.
            rat.Loop({12, 13, 14, 15, 16, 15, 14, 13, 12}, 10);
        } else if (rat.frame >= 8 && rat.counter % 10 == 0) {
            // Swaps 8 with 9, or 10 with 11, every 10 ticks while the wait goes on.
            rat.frame ^= 1;
        }
    } else if (rat.frame == 0 && OneIn(2)) {
        rat.Choose({{3, 8}}, 12);
    } else if (rat.frame == 4) {
        rat.Choose({{2, 10}}, 5);
    } else {
        // A wait that ends on 8 or 10 steps to the odd frame of the pair and waits once more. Only
        // 9 and 11 lead out, to 0 and 4.
        rat.Advance({{7, 0}, {9, 0}, {12, 0}, {11, 4}, {16, 0}});
    }
}

void WaterStrider(Critter strider) {
    if (strider.At({0, 8})) {
        if (strider.Held(rand().Next(110, 210))) {
            // Each side picks evenly between crossing over and a gesture of three frames, whose
            // middle frame is held for long.
            strider.Choose({{2, strider.frame == 0 ? 16 : 19}}, strider.frame + 1);
        }
    } else if (strider.Held(strider.At({17, 20}) ? rand().Next(150, 260) : 5)) {
        strider.Advance({{15, 0}, {18, 0}, {21, 8}});
    }
}

/// All jars play one loop, each from a frame of its own.
void AnimateFairyJars() {
    Critter{fairyJarFrame[0], ++fairyJarFrameCounter[0]}.Play(6, 11, 0);
    for (int jar = 1; jar < cageFrames; jar++) {
        // Only jar 0 keeps time. Jar 8 is divisible by 2 and by 8, so it runs 8 + 1 + 1 = 10
        // frames ahead.
        fairyJarFrame[jar] = (fairyJarFrame[0] + jar + (jar % 2 == 0) + (jar % 5 == 0) + (jar % 8 == 0)) % 12;
    }
}

/// Modes 1 to 3 swim fast, slowly and by fits; the others at an even pace, with a visit to the glass now and then.
void Fish(Critter fish, std::uint8_t& mode) {
    // The pace is copied before the mode may change, so a new mode takes effect from the next
    // tick.
    const int pace = mode;
    const bool even = pace == 0 || pace == 4;
    // An even swimmer changes mode only within its main loop, so a visit to the glass is never cut
    // short.
    if ((!even || fish.frame <= 10) && OneIn(pace == 1 ? 900 : 3600)) {
        mode = ToByte(rand().Next(5));
    }
    if (!even) {
        // A change of mode can catch the fish past the end of its loop.
        if (!fish.Held(pace == 1 ? 5 : pace == 2 ? 20 : rand().Next(5, 3600))) {
            return;
        }
        // The visit belongs to the even pace, so the mode has to change along with the frame.
        if (fish.frame == 10 && OneIn(20)) {
            fish.frame = 11;
            mode = 0;
        } else {
            fish.Advance({{10, 1}, {16, 4}});
        }
    } else if (fish.frame <= 10) {
        // One time in twelve the loop ends in the visit at 11. Frames 12 and 13 then alternate
        // until one chance in twenty leads through 14 to 16 back into the loop at 4.
        fish.Play(10, 10, 1, 12, 11);
    } else if (fish.At({12, 13})) {
        fish.Play(10, 13, 12, 20, 14);
    } else {
        fish.Play(10, 16, 4);
    }
}

/// The last digit of the mode is the pace; modes from 10 fly backwards.
void Butterfly(Critter butterfly, std::uint8_t& mode) {
    constexpr int kBackwards = 10;
    constexpr int kHalf = 8;
    if (OneIn(3600)) {
        mode = ToByte(rand().Next(5));
        mode += OneIn(2) ? kBackwards : 0;
    }
    // Pace 0 redraws its limit of 3 to 15 every tick, which makes it irregular. Mode 13 flies
    // backwards at the pace of mode 3, 10 ticks a frame.
    const Array<int, 5> paces = {rand().Next(3, 16), 3, 5, 10, 15};
    if (!butterfly.Held(paces[mode % kBackwards])) {
        return;
    }
    const bool backwards = mode >= kBackwards;
    if (!backwards) {
        butterfly.Advance({{7, 0}, {15, 8}});
    } else if (butterfly.At({0, kHalf})) {
        butterfly.frame = butterfly.frame == 0 ? 7 : 14;
    } else {
        butterfly.frame--;
    }
    // The frames at which the butterfly may change are listed for both halves. Flipping the bit of
    // 8 turns 1 into 9, 4 into 12 and 6 into 14, and back.
    if (!butterfly.At({1, 4, 6, 9, 12, 14})) {
        return;
    }
    if (OneIn(backwards ? 20 : 10)) {
        butterfly.frame ^= kHalf;
    } else if (backwards && OneIn(6)) {
        // Subtracting keeps the pace and changes only the direction. It happens only for modes
        // from 10 up, so the byte cannot go below zero.
        mode -= kBackwards;
    }
}

/// Frames 1, 5 and 9 are places to hover at, each followed by its three wing beats.
void Dragonfly(Critter fly) {
    constexpr int kJustArrived = 100;
    constexpr Array<int, 4> kBeats = {1, 2, 3, 2};
    if (fly.frame == 0) {
        if (fly.counter >= 300 && OneIn(60)) {
            fly.counter = 0;
            fly.frame = rand().NextFromList({1, 5, 9});
        }
    } else if (!fly.At({1, 5, 9})) {
        // Finds the place that a wing beat belongs to: frame 7 gives 6 / 4 * 4 + 1 = 5. The beats
        // then show 6, 7, 8, 7, at 4 ticks each.
        const int place = (fly.frame - 1) / 4 * 4 + 1;
        fly.frame = place + kBeats[fly.counter / 4 % 4];
        if (fly.counter >= 40 && OneIn(30)) {
            // A counter this high makes the next tick pass the check for 100 below, so the fly
            // moves on at once. One that arrives from elsewhere has a counter of 0 and starts
            // beating after 6 ticks.
            fly.counter = kJustArrived;
            fly.frame = place;
        }
    } else if (fly.Held(kJustArrived)) {
        fly.frame = fly.frame == 1 ? rand().NextFromList({0, 5, 5, 9, 9}) : 1;
    } else if (fly.Held(6)) {
        fly.frame++;
    }
}

void Jellyfish(Critter jelly, std::uint8_t& mode) {
    enum : std::uint8_t { Drifting, Charging, Sparking, Calming };
    // The changes of mode come before the wait, so that the new mode's limit already applies in
    // this tick.
    if (mode == Drifting && OneIn(1800)) {
        mode = Charging;
    }
    if (mode == Sparking && OneIn(60)) {
        mode = Calming;
    }
    if (!jelly.Held(mode == Drifting   ? rand().Next(10, 20)
                    : mode == Sparking ? rand().Next(4, 9)
                                       : rand().Next(15, 25))) {
        return;
    }
    if (mode == Drifting) {
        // Drifting loops through 0 to 3, and sparking below alternates between 7 and 8.
        jelly.Advance({{3, 0}});
    } else if (mode == Sparking) {
        jelly.Advance({{8, 7}});
    } else if (++jelly.frame > 6 && mode == Charging) {
        mode = Sparking;
    } else if (jelly.frame > 9) {
        jelly.frame = 3;
        mode = Drifting;
    }
}

void Animate(CageFrames& frames, CageFrames& counters, void (*rules)(Critter)) {
    for (int variant = 0; variant < cageFrames; variant++) {
        // The increment in front yields the counter itself, so the Critter refers to the table's
        // element and the rules can reset it.
        rules({frames[variant], ++counters[variant]});
    }
}

template <int Species, class Rules>
void Animate(Array2D<int, Species, cageFrames>& frames, Array2D<int, Species, cageFrames>& counters, Rules rules) {
    for (int species = 0; species < Species; species++) {
        for (int variant = 0; variant < cageFrames; variant++) {
            // The indices are passed along for rules that keep more state for each cage, such as a
            // mode, or that differ by species.
            rules(Critter{frames(species, variant), ++counters(species, variant)}, species, variant);
        }
    }
}

} // namespace

void AnimateTiles_CritterCages() {
    // While the flag is down, all frames and counters stand still and later go on from where they
    // were.
    if (!critterCage) {
        return;
    }
    Animate(bunnyCageFrame, bunnyCageFrameCounter, Bunny);
    Animate(squirrelCageFrame, squirrelCageFrameCounter, Squirrel);
    Animate(squirrelCageFrameOrange, squirrelCageFrameCounterOrange, Squirrel);
    Animate(mallardCageFrame, mallardCageFrameCounter, Duck);
    Animate(duckCageFrame, duckCageFrameCounter, Duck);
    Animate(grebeCageFrame, grebeCageFrameCounter, Grebe);
    Animate(seagullCageFrame, seagullCageFrameCounter, Seagull);
    Animate(birdCageFrame, birdCageFrameCounter, Bird);
    Animate(blueBirdCageFrame, blueBirdCageFrameCounter, Bird);
    Animate(redBirdCageFrame, redBirdCageFrameCounter, Bird);
    Animate(macawCageFrame, macawCageFrameCounter, Macaw);
    Animate(scorpionCageFrame, scorpionCageFrameCounter, [](Critter scorpion, int, int) { Scorpion(scorpion); });
    Animate(penguinCageFrame, penguinCageFrameCounter, Penguin);
    Animate(turtleCageFrame, turtleCageFrameCounter, Turtle);
    Animate(seahorseCageFrame, seahorseCageFrameCounter, Seahorse);
    Animate(owlCageFrame, owlCageFrameCounter, Owl);
    Animate(snailCageFrame, snailCageFrameCounter, Snail<45, 3600>);
    Animate(snail2CageFrame, snail2CageFrameCounter, Snail<30, 2700>);
    Animate(frogCageFrame, frogCageFrameCounter, Frog);
    Animate(mouseCageFrame, mouseCageFrameCounter, Mouse);
    Animate(wormCageFrame, wormCageFrameCounter, Worm);
    Animate(slugCageFrame, slugCageFrameCounter, [](Critter slug, int species, int) {
        constexpr Array<int, 3> kLastFrames = {23, 30, 33};
        // The three species share one rule and differ only in where their loop ends. The limit of
        // 5 to 14 ticks is redrawn every tick.
        slug.Play(rand().Next(5, 15), kLastFrames[species], 0);
    });
    Animate(grasshopperCageFrame, grasshopperCageFrameCounter, Grasshopper);
    Animate(maggotCageFrame, maggotCageFrameCounter, Maggot);
    Animate(ladybugCageFrame, ladybugCageFrameCounter, Ladybug);
    Animate(ratCageFrame, ratCageFrameCounter, Rat);
    Animate(waterStriderCageFrame, waterStriderCageFrameCounter, WaterStrider);
    AnimateFairyJars();
    // Fish needs a mode for each bowl, which the Animate for a single kind does not pass, so the
    // bowls have a loop of their own.
    for (int bowl = 0; bowl < cageFrames; bowl++) {
        Fish({fishBowlFrame[bowl], ++fishBowlFrameCounter[bowl]}, fishBowlFrameMode[bowl]);
    }
    Animate(lavaFishBowlFrame, lavaFishBowlFrameCounter, [](Critter fish) { fish.Play(rand().Next(3) + 5, 26, 0); });
    Animate(butterflyCageFrame, butterflyCageFrameCounter, [](Critter butterfly, int species, int variant) {
        Butterfly(butterfly, butterflyCageMode(species, variant));
    });
    Animate(dragonflyJarFrame, dragonflyJarFrameCounter, [](Critter fly, int, int) { Dragonfly(fly); });
    Animate(jellyfishCageFrame, jellyfishCageFrameCounter,
            [](Critter jelly, int species, int variant) { Jellyfish(jelly, jellyfishCageMode(species, variant)); });
}

} // namespace sod::Main
