// The besiegers: most have a walk that follows the distance they cover, and a run of frames for what they do.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/EmoteID.h"
#include "content/ids/NPCID.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Events.h"
#include "game/npc/frames/Animator.h"
#include "game/state/Chance.h"

namespace sod::Frames {
namespace {

/// A run of frames that ends on its last one. It starts over when the ticks left are at their highest, as a new attack
/// begins.
struct Action {
    int first;
    int last;
    // The value of throwing() that marks a new attack. Act compares it for equality, so it has to
    // be the exact number the countdown starts from, such as 29 for Goblin.
    float start;
    // Ticks that each frame stays before the next one. The last frame ignores it and stays.
    double step = 6;
};

// Plays the run once and stays on its last frame. With {10, 13, 29}, frames 10, 11 and 12 last six
// ticks each and 13 is then held until the caller goes back to walking or throwing() is 29 again.
void Act(Animator sheet, const Action& action) {
    NPC& npc = sheet.npc;
    npc.spriteDirection = npc.direction;
    // A frame outside the run means that the walk was showing until now. The test on the start
    // value is needed as well, because an attack that follows straight on another still finds the
    // sheet on a frame of the run.
    if (sheet.frame() < action.first || sheet.frame() > action.last || BesiegerView{npc}.throwing() == action.start) {
        sheet.Hold(action.first);
    }
    sheet.Count();
    // The check against the last frame keeps the run from stepping into whatever the sheet holds
    // after it.
    if (sheet.counter() >= action.step && sheet.frame() < action.last) {
        sheet.counter() = 0;
        sheet.Skip(1);
    }
}

/// A frame for every eight pixels.
struct March {
    int standing;
    /// In the air, or sliding backwards.
    int offBalance;
    int first = 0;
    int frames = 8;
};

// Picks one of three cases, in this order: off balance, standing, walking. The counter holds
// distance here and not ticks, so the legs keep pace with the ground at whatever speed the NPC
// moves.
void Walk(Animator sheet, const March& march) {
    NPC& npc = sheet.npc;
    // In the air the sprite keeps the side it faced when it left the ground.
    if (!sheet.inAir()) {
        npc.spriteDirection = npc.direction;
    }
    if (sheet.inAir() || sheet.isTurning()) {
        sheet.Hold(march.offBalance);
    } else if (sheet.isStanding()) {
        sheet.Hold(march.standing);
    } else {
        sheet.Count(sheet.speed());
        // Eight frames make a cycle of 64 pixels. An attack can leave a count far beyond that, so
        // anything out of range goes back to zero before it is turned into a frame; a count of 20
        // gives the third frame, first + 2.
        if (sheet.counter() < 0 || sheet.counter() >= march.frames * 8) {
            sheet.counter() = 0;
        }
        sheet.Show(march.first + ToInt(sheet.counter() / 8));
    }
}

bool IsStriking(const NPC& npc) {
    return BesiegerView{npc}.strike() > 0;
}

// Both values have to be above zero. With a strike but no throw under way, the callers go on with
// their walk.
bool IsThrowing(const NPC& npc) {
    return BesiegerView{npc}.strike() > 0 && BesiegerView{npc}.throwing() > 0;
}

// Rotation and facing are set again on each call, so the portal is drawn upright and unmirrored
// whatever else has changed them, while the whole sheet loops at six ticks a frame.
void Portal(Animator sheet) {
    sheet.npc.rotation = 0;
    sheet.npc.spriteDirection = 1;
    sheet.StepAt(6);
    sheet.Wrap(sheet.lastFrame());
}

void Goblin(Animator sheet) {
    if (IsStriking(sheet.npc)) {
        Act(sheet, {10, 13, 29});
    } else {
        Walk(sheet, {.standing = 9, .offBalance = 8});
    }
}

void Javelinist(Animator sheet) {
    if (IsThrowing(sheet.npc)) {
        Act(sheet, {10, 13, 89});
    } else {
        Walk(sheet, {.standing = 9, .offBalance = 8});
    }
}

void Bomber(Animator sheet) {
    if (IsThrowing(sheet.npc)) {
        Act(sheet, {10, 16, 41});
    } else {
        Walk(sheet, {.standing = 0, .offBalance = 1, .first = 2});
    }
}

/// Holds its open mouth.
void Drakin(Animator sheet) {
    constexpr int kBreathing = 14;
    if (IsThrowing(sheet.npc)) {
        // The step is chosen anew on each call from the frame now showing. Frames 10 to 13 take 5
        // ticks each and 14 takes 35, so the closing frame 15 comes after 55 ticks of a run that
        // starts at 59.
        Act(sheet, {10, 15, 59, sheet.frame() == kBreathing ? 35.0 : 5.0});
    } else {
        Walk(sheet, {.standing = 9, .offBalance = 1, .first = 2});
    }
}

void Skeleton(Animator sheet) {
    Walk(sheet, {.standing = 0, .offBalance = 8});
}

/// Sways, rears up, and then stands in its aura.
void WitherBeast(Animator sheet) {
    NPC& npc = sheet.npc;
    if (!IsStriking(npc)) {
        Walk(sheet, {.standing = 6, .offBalance = 4, .frames = 7});
        return;
    }
    npc.spriteDirection = npc.direction;
    if (sheet.frame() < 5 || sheet.frame() > 16) {
        sheet.counter() = 0;
    }
    sheet.Count();
    const int ticks = ToInt(sheet.counter());
    if (ticks < 120) {
        // Six rounds of four frames, 7 to 10, at five ticks each. At tick 47 the rest is 7, which
        // gives frame 8.
        sheet.Show(7 + ticks % 20 / 5);
    } else if (!sheet.ShowBand(ticks, {{125, 11}, {130, 12}, {135, 13}})) {
        sheet.Show(14);
    }
    if (ticks >= 270) {
        // Keeps the count circling between 260 and 270. It can't grow without end, and it stays
        // far enough above 135 that the rearing up is not played again.
        sheet.counter() -= 10;
    }
}

void KoboldRunner(Animator sheet) {
    constexpr int kBurning = 8;
    NPC& npc = sheet.npc;
    // The sheet has two walks of eight frames. The value 1 selects the one from frame 8, with its
    // own frames for standing and for losing balance; other values select the one from frame 0,
    // unless the kobold strikes while the value is 0.
    if (BesiegerView{npc}.throwing() == 1) {
        Walk(sheet, {.standing = 8, .offBalance = 17, .first = 8});
    } else if (BesiegerView{npc}.throwing() != 0 || !IsStriking(npc)) {
        Walk(sheet, {.standing = 0, .offBalance = 16});
    } else {
        npc.spriteDirection = npc.direction;
        // A walk may leave the sheet on this same frame with distance still in the counter, so the
        // frame alone doesn't tell that the pose has begun. A count above 2 restarts it too.
        if (sheet.frame() != kBurning || sheet.counter() > 2) {
            sheet.Hold(kBurning);
        }
        if (sheet.counter() == 0) {
            // The counter serves as a flag here: nothing counts it up during this pose, so it
            // stays at 1 and the bubble appears once.
            sheet.counter() = 1;
            EmoteBubble::NewBubble(EmoteID::EmotionAlert, WorldUIAnchor(npc), 60);
        }
    }
}

// Hands back the dust itself, so that a caller can go on changing it, as KoboldGlider does with
// the velocity of its sparks.
Dust& Ember(Vector2 at, int alpha, float scale, float fadeIn) {
    Dust& ember = Dust::NewDustDirect(at, 0, 0, DustID::Torch, 0, 0, alpha);
    ember.scale = scale;
    ember.fadeIn = fadeIn;
    ember.noGravity = true;
    ember.noLight = true;
    return ember;
}

/// The powder that the glider carries smokes the more, the sooner it has been lit.
void TrailEmbers(Animator sheet, Vector2 powder) {
    const NPC& npc = sheet.npc;
    // Where the powder was a few ticks ago: its present place, moved back by the distance covered
    // since oldPos[3].
    const Vector2 before = powder + npc.oldPos[3] - npc.position;
    const double ticks = sheet.counter();
    // KoboldGlider stops resetting the counter at its lit frame, so this is the time since that
    // frame was reached. After 200 ticks each of the two embers has a chance of one in three;
    // after 600 both are certain.
    const int odds = ticks > 600 ? 1 : ticks > 300 ? 2 : ticks > 180 ? 3 : ticks > 60 ? 4 : 5;
    for (int ember = 0; ember < 2; ++ember) {
        if (OneIn(odds)) {
            // The two embers land a tenth and two tenths of the way from the old place to the new
            // one, so they trail behind the glider.
            Ember(Vector2::Lerp(before, powder, ember / 10.0f + 0.1f), 50, 0.3f, 1.5f);
        }
    }
}

void KoboldGlider(Animator sheet) {
    constexpr int kLit = 9;
    NPC& npc = sheet.npc;
    sheet.FaceVelocity();
    // A sprite that faces left is mirrored, so half a turn is added to keep it upright. Flying
    // straight left gives pi plus pi, a full turn, which is the same as level.
    const float heading = npc.velocity.ToRotation() + (npc.velocity.X < 0 ? MathHelper::Pi : 0);
    // The glider leans into its heading by at most 0.02 radians a tick and doesn't snap to it.
    npc.rotation = Utils::AngleTowards(npc.rotation, heading, 0.02f);
    if (DivingFlyerView{npc}.state() == 0) {
        sheet.StepAt(6);
        sheet.Wrap(1);
        return;
    }

    if (sheet.frame() < 2) {
        sheet.Hold(2);
    }
    // The offset is mirrored with the sprite and then turned with it, so that the point stays on
    // the same spot of the drawing.
    const Vector2 powder = npc.Center() + Vector2(npc.spriteDirection * 56, -30).RotatedBy(ToDouble(npc.rotation));
    sheet.Count();
    // Frames 2 to 4 last 4 ticks and 5 to 8 last 8, so the lit frame comes 44 ticks after frame 2.
    // There the stepping ends and the counter runs on for TrailEmbers.
    if (sheet.counter() >= (sheet.frame() < 5 ? 4 : 8) && sheet.frame() < kLit) {
        sheet.counter() = 0;
        sheet.Skip(1);
        // The frame is part of the loop's condition, so the eight sparks fly just on the tick that
        // steps onto the lit frame.
        for (int spark = 0; sheet.frame() == kLit && spark < 8; ++spark) {
            Ember(powder, 100, 0.6f, 1.2f).velocity *= 3;
        }
    }
    if (sheet.frame() >= kLit && DivingFlyerView{npc}.state() < 3) {
        TrailEmbers(sheet, powder);
    }
}

void Wyvern(Animator sheet) {
    constexpr float kDiving = 2;
    NPC& npc = sheet.npc;
    sheet.FaceVelocity();
    if (DivingFlyerView{npc}.state() == kDiving) {
        // In a dive the body follows the velocity at once, unlike the glider's slow turn; the half
        // turn again allows for the mirrored sprite.
        npc.rotation = npc.velocity.ToRotation() + (npc.velocity.X < 0 ? MathHelper::Pi : 0);
        sheet.Show(4);
        return;
    }
    sheet.Tilt();
    sheet.StepAt(6);
    sheet.Wrap(3);
}

/// Shows one of `frames` for `step` ticks each, and starts over at `restart`.
struct Spell {
    int first;
    int last;
    int step;
    int restart;
    // This only refers to its numbers and doesn't own them, so the array behind it has to outlive
    // the spell. DarkMage keeps its lists static for that reason.
    std::initializer_list<int> frames;
};

/// The mage's and the ogre's sheets have several columns, so their frame's Y is a number and not a place.
void DarkMage(Animator sheet) {
    constexpr int kSize = 80;
    static constexpr std::initializer_list<int> kBolt{5, 6, 7, 5, 6, 7, 5, 6, 7, 8, 9, 10, 11, 12};
    static constexpr std::initializer_list<int> kHeal{13, 14, 15, 16, 17, 18, 19, 20, 18, 19, 20, 21, 22, 23, 24, 25};
    static constexpr std::initializer_list<int> kRaise{26, 27, 28, 29, 26, 27, 28, 29, 26, 27, 28, 29,
                                                       30, 31, 32, 33, 34, 35, 36, 37, 38, 39, 40};
    static constexpr Spell kSpells[] = {{5, 13, 7, 5, kBolt}, {13, 25, 8, 14, kHeal}, {26, 40, 8, 26, kRaise}};

    NPC& npc = sheet.npc;
    npc.frame.Width = kSize;
    npc.frame.Height = kSize;
    const int spellIndex = ToInt(DarkMageView{npc}.spell());
    // Besides choosing the idle loop, this keeps an index outside 0 to 2 from reaching the spell
    // table.
    if (!IsStriking(npc) || spellIndex < 0 || spellIndex > 2) {
        // The 1 keeps the loop going at rest, at eight ticks a frame; a speed of 10 doubles the
        // pace.
        sheet.Count(npc.velocity.Length() * 0.1f + 1);
        if (sheet.counter() < 0 || sheet.counter() >= 40) {
            sheet.counter() = 0;
        }
        npc.frame.Y = ToInt(sheet.counter() / 8);
        return;
    }

    const Spell& spell = kSpells[spellIndex];
    npc.spriteDirection = npc.direction;
    // The count left by the idle loop or by another spell would otherwise start this one in the
    // middle of its list.
    if (npc.frame.Y < spell.first || npc.frame.Y > spell.last) {
        sheet.counter() = 0;
    }
    sheet.Count();
    // For the first spell a count of 65 gives slot 9, which is frame 8. At 98 the slot is 14, one
    // past the end of the list, and the spell starts over.
    const int slot = ToInt(sheet.counter()) / spell.step;
    if (slot >= std::ssize(spell.frames)) {
        sheet.counter() = 0;
        npc.frame.Y = spell.restart;
    } else {
        npc.frame.Y = spell.frames.begin()[slot];
    }
}

// Ticks for each frame of the smash. Frames 11 to 19 add up to 40 ticks, after which OgreBlow
// stays on 20.
int SmashStep(int frame) {
    return frame == 13 || frame == 19 ? 8 : frame == 14 || frame == 18 ? 2 : 4;
}

int PoundStep(int frame) {
    switch (frame) {
    case 37:
    case 38:
        return 7;
    case 42:
        return 6;
    case 45:
        return 8;
    case 46:
        return 4;
    case 47:
        return 26;
    default:
        return 5;
    }
}

void OgreBlow(Animator sheet) {
    NPC& npc = sheet.npc;
    int& frame = npc.frame.Y;
    // Begins a blow when the frame belongs to something else, and clears the count so that the
    // walk's distance isn't taken for ticks.
    const auto enter = [&](int first, int last, int start) {
        if (frame < first || frame > last) {
            frame = start;
            sheet.counter() = 0;
        }
    };
    // The limit is the last frame that may still be left. Passing 19 for the smash lets it reach
    // 20 and stay there.
    const auto advance = [&](int step, int last, int next) {
        if (sheet.counter() >= step && frame <= last) {
            sheet.counter() = 0;
            frame = next;
        }
    };
    npc.spriteDirection = npc.direction;
    if (BesiegerView{npc}.throwing() == 0) {
        enter(11, 20, 11);
        sheet.Count();
        advance(SmashStep(frame), 19, frame + 1);
    } else if (BesiegerView{npc}.throwing() == 1) {
        enter(21, 38, 21);
        sheet.Count();
        advance(5, 37, frame + 1);
    } else {
        // The leap starts at 39, inside its range, and ends on the two frames before that: 47
        // leads back to 37, then 38. As 38 is never counted, it holds until the blow is over.
        enter(37, 47, 39);
        // It stays at the top of its leap until it lands.
        if (frame != 38 && !(frame == 46 && sheet.inAir())) {
            sheet.Count();
        }
        advance(PoundStep(frame), 47, frame == 47 ? 37 : frame + 1);
    }
}

void Ogre(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.frame.Width = 80;
    // Comes before the test for the air, so that a leap that is part of a blow keeps the blow's
    // frames and doesn't fall to frame 43.
    if (IsStriking(npc)) {
        OgreBlow(sheet);
        return;
    }
    if (sheet.inAir()) {
        sheet.counter() = 0;
        npc.frame.Y = 43;
        return;
    }
    npc.spriteDirection = npc.direction;
    if (sheet.isStanding()) {
        sheet.counter() = 0;
        npc.frame.Y = 0;
        return;
    }
    sheet.Count(sheet.speed());
    if (sheet.counter() < 0 || sheet.counter() >= 60) {
        sheet.counter() = 0;
    }
    // Frame 0 is for standing, so the walk uses 1 to 10. A count of 59 gives 9, plus 1 is frame
    // 10.
    npc.frame.Y = ToInt(sheet.counter() / 6) + 1;
}

/// Opens its mouth, breathes for a while, and shuts it again.
void Breathe(Animator sheet, int ticks, int opens, int shuts) {
    if (ticks >= opens + 6 && ticks < shuts) {
        sheet.Show(9 + ticks / 3 % 2);
    } else {
        // The stretch between opens + 6 and shuts never gets here, so the two bands for frame 8
        // don't meet. The huge last limit catches all later ticks.
        sheet.ShowBand(ticks, {{5, 5},
                               {ToDouble(opens), 6},
                               {ToDouble(opens + 3), 7},
                               {ToDouble(opens + 6), 8},
                               {ToDouble(shuts + 5), 8},
                               {ToDouble(shuts + 10), 7},
                               {1e9, 0}});
    }
}

// The frame comes from the dragon's own state and ticks and not from a count kept here, so the
// picture can't drift from what the dragon does.
void Dragon(Animator sheet) {
    const int ticks = ToInt(SiegeDragonView{sheet.npc}.ticks());
    switch (ToInt(SiegeDragonView{sheet.npc}.state())) {
    case 3:
        sheet.counter() = ticks;
        Breathe(sheet, ticks, 34, 98);
        break;
    case 4:
        sheet.counter() = ticks;
        Breathe(sheet, ticks, 54, 123);
        break;
    case 5:
        sheet.Show(3);
        break;
    case 6:
        sheet.counter() = ticks;
        sheet.ShowBand(ticks,
                       {{8, 1}, {16, 2}, {24, 3}, {32, 4}, {40, 3}, {48, 4}, {56, 3}, {64, 2}, {72, 1}, {1e9, 0}});
        break;
    default:
        sheet.Show(0);
        break;
    }
}

constexpr RuleTable kRules = MakeRules({
    {Portal, {NPCID::SiegeLanePortal}},
    {Dragon, {NPCID::SiegeZedid}},
    {Goblin, {NPCID::SiegeGoblinT1, NPCID::SiegeGoblinT2, NPCID::SiegeGoblinT3}},
    {Bomber, {NPCID::SiegeGoblinBomberT1, NPCID::SiegeGoblinBomberT2, NPCID::SiegeGoblinBomberT3}},
    {Wyvern, {NPCID::SiegeWyvernT1, NPCID::SiegeWyvernT2, NPCID::SiegeWyvernT3}},
    {Javelinist, {NPCID::SiegeJavelinstT1, NPCID::SiegeJavelinstT2, NPCID::SiegeJavelinstT3}},
    {DarkMage, {NPCID::SiegeDarkMageT1, NPCID::SiegeDarkMageT3}},
    {Skeleton, {NPCID::SiegeSkeletonT1, NPCID::SiegeSkeletonT3}},
    {WitherBeast, {NPCID::SiegeWitherBeastT2, NPCID::SiegeWitherBeastT3}},
    {Drakin, {NPCID::SiegeDrakinT2, NPCID::SiegeDrakinT3}},
    {KoboldRunner, {NPCID::SiegeKoboldWalkerT2, NPCID::SiegeKoboldWalkerT3}},
    {KoboldGlider, {NPCID::SiegeKoboldFlyerT2, NPCID::SiegeKoboldFlyerT3}},
    {Ogre, {NPCID::SiegeOgreT2, NPCID::SiegeOgreT3}},
});

} // namespace

// The table is a constant that lives as long as the program, so callers may keep the reference.
const RuleTable& SiegeRules() {
    return kRules;
}

} // namespace sod::Frames
