// The small animals.
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/frames/Animator.h"

namespace sod::Frames {
namespace {

void Bunny(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(sheet.isRising() ? 4 : 6);
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        sheet.Stride(0, sheet.lastFrame(), 6, sheet.speed() + 1);
    }
}

void Scurry(Animator sheet, int first, int last) {
    sheet.StepPast(6, 0.5f * sheet.speed() + 1);
    sheet.Wrap(last, first);
}

void Squirrel(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(sheet.isRising() ? 2 : 4);
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        Scurry(sheet, 1, sheet.lastFrame() - 1);
    }
}

void Mouse(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.isMotionless()) {
        sheet.StepPast(8);
        sheet.Wrap(1);
    } else {
        Scurry(sheet, 2, sheet.lastFrame());
    }
}

/// The sheet holds four looks of three frames each.
void Penguin(Animator sheet) {
    const int look = ToInt(PenguinView{sheet.npc}.look());
    const int first = look >= 2 && look <= 4 ? (look - 1) * 3 : 0;
    sheet.FaceDirectionOnGround();
    sheet.Count(sheet.speed());
    if (sheet.isMotionless()) {
        sheet.Hold(first);
    } else if (sheet.inAir() || !sheet.ShowBand(sheet.counter(), {{6, first}, {12, first + 1}, {15, first + 2}})) {
        sheet.Hold(first + 2);
    }
}

void Bird(Animator sheet) {
    sheet.FaceDirection();
    sheet.Tilt();
    if (sheet.isMotionless()) {
        sheet.Hold(4);
        return;
    }
    sheet.StepAt(4);
    sheet.Wrap(sheet.lastFrame() - 1);
}

void PerchOrFlap(Animator sheet) {
    sheet.Tilt();
    if (sheet.isMotionless()) {
        sheet.Hold(0);
        return;
    }
    sheet.StepPast(4);
    sheet.Confine(1, 4);
}

void Parrot(Animator sheet) {
    if (sheet.speed() > 0.5f) {
        sheet.FaceVelocity();
    }
    PerchOrFlap(sheet);
}

/// Its sheet faces the other way.
void Raven(Animator sheet) {
    NPC& npc = sheet.npc;
    if (!sheet.inAir()) {
        npc.spriteDirection = -npc.direction;
    } else if (sheet.speed() > 0.5f) {
        npc.spriteDirection = -SignOf(npc.velocity.X);
    }
    PerchOrFlap(sheet);
}

constexpr RuleTable kRules = MakeRules({
    {Bunny,
     {NPCID::Bunny, NPCID::CorruptBunny, NPCID::BunnySlimed, NPCID::BunnyXmas, NPCID::GoldBunny, NPCID::CrimsonBunny,
      NPCID::PartyBunny, NPCID::ExplosiveBunny, NPCID::GemBunnyAmethyst, NPCID::GemBunnyTopaz, NPCID::GemBunnySapphire,
      NPCID::GemBunnyEmerald, NPCID::GemBunnyRuby, NPCID::GemBunnyDiamond, NPCID::GemBunnyAmber}},
    {Squirrel,
     {NPCID::Squirrel, NPCID::SquirrelRed, NPCID::SquirrelGold, NPCID::GemSquirrelAmethyst, NPCID::GemSquirrelTopaz,
      NPCID::GemSquirrelSapphire, NPCID::GemSquirrelEmerald, NPCID::GemSquirrelRuby, NPCID::GemSquirrelDiamond,
      NPCID::GemSquirrelAmber}},
    {Mouse, {NPCID::Mouse, NPCID::GoldMouse}},
    {Penguin, {NPCID::Penguin, NPCID::PenguinBlack, NPCID::CorruptPenguin, NPCID::CrimsonPenguin}},
    {Bird, {NPCID::Bird, NPCID::BirdBlue, NPCID::BirdRed, NPCID::GoldBird}},
    {Parrot, {NPCID::Parrot}},
    {Raven, {NPCID::Raven}},
});

} // namespace

const RuleTable& CritterRules() {
    return kRules;
}

} // namespace sod::Frames
