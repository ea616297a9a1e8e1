// How each walking pet stands, steps and jumps, and how it falls. A few also do something of their own.

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Gore.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/companions/walkers/Walker.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

#include <ranges>

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// What moves the legs on, where it is not a share of the speed across.
constexpr float kBySpeed = 0;
// A marker, not a share. StepOf compares it exactly, so real shares in the table have to stay
// above 0.
constexpr float kEvenly = -1;

/// Whom it looks at while it stands. Some sheets are drawn the other way round.
enum class Gaze { Ahead, AtOwner, AtOwnerMirrored, AsOwner };

// One row of the table that PoseByGait reads. Frames are counted from 0, and a row names only what
// differs from these defaults.
struct Gait {
    // Shown while velocity.Y is negative, which is upwards.
    int rising = 1;
    int falling = 1;
    // The frames of a step.
    int first = 0;
    // Inclusive: Cycle wraps only once the frame has passed it.
    int last = 0;
    /// Where it begins anew, if not with the first.
    std::optional<int> again{};
    // The frame changes when the counter exceeds this, so a pace of 6 with a step of 1 gives seven
    // updates to a frame.
    int pace = 6;
    /// The share of the speed across that moves the legs on.
    float stride = 1;
    /// Below this speed it stands.
    float slowest = 0.8f;
    /// Frames 0 to this one show it breathing.
    int idle = 0;
    Gaze gaze = Gaze::Ahead;
    /// It may fall a little on a slope without being taken for airborne.
    bool ignoresSlopes = false;
};

// clang-format off
constexpr auto kGaits = Sets::Factory.CreateGroupedSet<Gait>({}, {
    {{.rising = 4, .falling = 6, .last = 6}, {Bunny}},
    {{.last = 2}, {Penguin}},
    {{.rising = 0, .falling = 0, .last = 5, .slowest = 0.1f}, {Turtle}},
    {{.first = 2, .last = 11, .slowest = 0.1f}, {Truffle}},
    {{.first = 2, .last = 8, .ignoresSlopes = true}, {BabyDino}},
    {{.rising = 2, .falling = 2, .last = 3, .ignoresSlopes = true}, {BabySnowman}},
    {{.rising = 7, .falling = 7, .first = 1, .last = 6, .ignoresSlopes = true}, {Squashling}},
    {{.first = 2, .last = 5, .pace = 8, .ignoresSlopes = true}, {BlackCat}},
    {{.first = 2, .last = 5, .slowest = 0.1f}, {CursedSapling}},
    {{.first = 2, .last = 9}, {BabyGrinch}},
    {{.rising = 5, .falling = 5, .last = 4}, {MiniMinotaur}},
    {{.first = 2, .last = 7, .ignoresSlopes = true}, {BabyFaceMonster}},
    {{.rising = 0, .falling = 0, .first = 1, .last = 5, .ignoresSlopes = true}, {SugarGlider}},

    {{.rising = 4, .falling = 4, .first = 4, .last = 10, .stride = kEvenly, .slowest = 0, .idle = 3,
      .gaze = Gaze::AtOwnerMirrored}, {FennecFox}},
    {{.rising = 7, .falling = 7, .first = 4, .last = 12, .stride = kEvenly, .slowest = 0, .idle = 3,
      .gaze = Gaze::AtOwnerMirrored}, {Plantero}},
    {{.first = 2, .last = 9, .pace = 3, .stride = kBySpeed, .slowest = 0, .gaze = Gaze::AtOwnerMirrored},
     {DynamiteKitten}},
    {{.rising = 3, .falling = 6, .last = 6, .stride = 0.75f, .slowest = 0,
      .gaze = Gaze::AtOwnerMirrored}, {VoltBunny}},
    {{.rising = 10, .falling = 10, .first = 1, .last = 9, .pace = 7, .stride = kBySpeed, .slowest = 0,
      .gaze = Gaze::AtOwner}, {VuzizoRir}},
    {{.rising = 9, .falling = 10, .first = 1, .last = 8, .stride = kBySpeed, .slowest = 0, .gaze = Gaze::AtOwner},
     {PigPet}},
    {{.rising = 4, .falling = 4, .first = 5, .last = 12, .stride = kBySpeed, .slowest = 0, .idle = 3,
      .gaze = Gaze::AtOwner}, {JunimoPet}},
    {{.last = 5, .stride = kBySpeed, .slowest = 0, .gaze = Gaze::AtOwnerMirrored}, {BlueChickenPet}},
    {{.first = 2, .last = 11, .stride = kBySpeed, .slowest = 0, .gaze = Gaze::AtOwnerMirrored}, {Bunbrel}},
    {{.first = 2, .last = 9, .stride = kBySpeed, .slowest = 0, .gaze = Gaze::AtOwnerMirrored}, {CavelingGardener}},

    {{.rising = 9, .last = 8, .again = 2, .stride = 0.5f, .slowest = 0, .gaze = Gaze::AtOwner},
     {ZezavOrEzavoviPet}},
    {{.first = 2, .last = 7, .pace = 4, .stride = 0.3f, .slowest = 0, .gaze = Gaze::AtOwner},
     {DezazudiPet, EverscreamPet}},
    {{.first = 2, .last = 8, .pace = 4, .stride = 0.3f, .slowest = 0, .gaze = Gaze::AsOwner}, {GolemPet}},
    {{.first = 2, .last = 9, .pace = 4, .stride = 0.3f, .slowest = 0, .gaze = Gaze::AtOwner},
     {MartianPet, SiegeOgrePet}},
});
// clang-format on

bool IsStill(const Projectile& pet) {
    // Goes by place, not velocity, so a pet held back by a wall counts as still. A pure rise or
    // fall counts as still too, which is why callers test velocity.Y as well.
    return pet.position.X == pet.oldPosition.X;
}

int SpeedOf(const Projectile& pet) {
    // Includes the vertical speed and has no lower bound: a speed of 0.3 gives 0, and a Cycle with
    // that step does not advance its counter.
    return ToInt(pet.velocity.Length());
}

void LookAt(Projectile& pet, const Player& owner, Gaze gaze) {
    const int side = owner.Center().X < pet.Center().X ? -1 : 1;
    switch (gaze) {
    case Gaze::Ahead:
        break;
    case Gaze::AtOwner:
        pet.spriteDirection = side;
        break;
    case Gaze::AtOwnerMirrored:
        pet.spriteDirection = -side;
        break;
    case Gaze::AsOwner:
        pet.spriteDirection = owner.direction;
        break;
    }
}

/// How the legs of the light-footed go faster in steps.
int PaceOf(const Projectile& pet, int usual) {
    // Both types here step evenly, so their speed shows only in this pace. At speed 3 the fox gets
    // 4, a new frame every five updates, and Plantero gets 2, one every three.
    const float speed = pet.velocity.Length();
    switch (pet.type) {
    case FennecFox:
        return speed > 4 ? 3 : speed > 2 ? 4 : 5;
    case Plantero:
        return speed > 4 ? 1 : speed > 2 ? 2 : 3;
    default:
        return usual;
    }
}

int StepOf(const Projectile& pet, float stride) {
    // The markers are tested before the value is used as a share. A share of 0.5 at 4 across gives
    // 3, by way of StrideOf.
    return stride == kEvenly ? 1 : stride == kBySpeed ? SpeedOf(pet) : StrideOf(pet, stride);
}

void StepOnSnow(const Projectile& snowman) {
    // A strip as wide as the snowman that starts 2 above its feet, so the flakes seem to come from
    // the ground it treads on.
    Emit({{snowman.position.X, snowman.Bottom().Y - 2}, snowman.width, 6},
         {.type = DustID::Snow, .pace = 0.3f, .noGravity = true, .noLight = true});
}

void Reappear(Projectile& pet) {
    // An alpha of 0 is fully visible, so from then on neither the fade nor the sparks run.
    if (pet.alpha <= 0) {
        return;
    }
    if (pet.type == VuzizoRir) {
        // The sparks take on the pet's own velocity, so they keep up with it while drifting
        // upwards and a little to either side.
        Emit(pet, {.type = DustID::Torch,
                   .scale = 1.2f,
                   .pace = 0,
                   .push = pet.velocity + Vector2(Main::rand().NextFloat() - 0.5f, -0.5f - Main::rand().NextFloat()),
                   .noGravity = !OneIn(3)});
    }
    FadeIn(pet, 5);
}

// Tests run from airborne to still to walking, and the first that fits sets the frame. What is
// left, a pet that moves but no faster than its slowest speed, gets the standing frame without
// turning to its owner.
void PoseByGait(const Walker& walker) {
    Projectile& pet = walker.pet;
    const Gait& gait = kGaits[pet.type];
    const float fall = pet.velocity.Y;
    // Walking down a slope gives a small downward speed. At 0.5 a BabyDino goes on walking, while
    // a Bunny shows its falling frame. Any upward speed counts as airborne for both.
    if (gait.ignoresSlopes ? fall < 0 || fall > 0.8f : fall != 0) {
        Show(pet, fall < 0 ? gait.rising : gait.falling);
    } else if (IsStill(pet) && pet.type != CursedSapling) {
        LookAt(pet, walker.owner, gait.gaze);
        if (gait.idle > 0) {
            // A pet that stops on a walking frame above the idle run is put back to 0 at once by
            // Cycle's wrap.
            Cycle(pet, 0, gait.idle, 1, 5);
        } else {
            Show(pet, 0);
        }
    } else if (Abs(pet.velocity.X) > gait.slowest || gait.slowest == 0) {
        // A slowest speed of 0 lets the legs move at any speed. With a first frame of 2, a pet
        // leaving frame 0 jumps straight to 2. ZezavOrEzavoviPet plays 0 to 8 once and then
        // repeats 2 to 8.
        Cycle(pet, gait.first, gait.last, StepOf(pet, gait.stride), PaceOf(pet, gait.pace),
              gait.again.value_or(gait.first));
        if (pet.type == BabySnowman) {
            StepOnSnow(pet);
        }
    } else {
        Show(pet, 0);
    }
    if (IsAnyOf(pet.type, {Truffle, VuzizoRir})) {
        Reappear(pet);
    }
    // Gravity comes after the pose, which needs velocity.Y as it was left on the ground. Applied
    // before, it would make a standing pet look airborne.
    walker.Fall(0.4f, pet.type == CursedSapling ? 14 : 10);
}

// Those with poses of their own.

void PoseLizard(const Walker& walker) {
    Projectile& lizard = walker.pet;
    if (lizard.velocity.Y != 0) {
        lizard.rotation = lizard.velocity.X * 0.1f;
        // Rising adds 3 a time and passes 6 on the third update, while falling takes seven updates
        // for each frame.
        Cycle(lizard, 6, 9, lizard.velocity.Y < 0 ? 3 : 1, 6);
    } else if (!IsStill(lizard) && Abs(lizard.velocity.X) > 0.1f) {
        Cycle(lizard, 0, 5, StrideOf(lizard), 6);
    } else {
        Show(lizard, 0);
    }
    walker.Fall(0.1f, 4);
}

void PoseParrot(const Walker& walker) {
    Projectile& parrot = walker.pet;
    if (parrot.velocity.Y == 0 && IsStill(parrot)) {
        // Turns the parrot through direction, where LookAt would set spriteDirection.
        parrot.direction = walker.owner.Center().X < parrot.Center().X ? -1 : 1;
        parrot.rotation = 0;
        Show(parrot, 0);
    } else {
        parrot.rotation = parrot.velocity.X * 0.075f;
        // Frames 1 to 4 serve for all movement, on the ground as in the air. Frame 0 is kept for
        // rest.
        Cycle(parrot, 1, 4, 1, 6);
    }
    walker.Fall(0.1f, 4);
}

void PoseSapling(const Walker& walker) {
    Projectile& sapling = walker.pet;
    if (sapling.velocity.Y != 0) {
        sapling.rotation = sapling.velocity.X * 0.05f;
        // A single speed for rising and falling, unlike the lizard's.
        Cycle(sapling, 7, 11, 1, 6);
    } else if (Abs(sapling.velocity.X) > 0.1f) {
        Cycle(sapling, 0, 6, StrideOf(sapling), 6);
    } else {
        Show(sapling, 0);
    }
    walker.Fall();
}

void PosePuppy(const Walker& walker) {
    Projectile& puppy = walker.pet;
    if (puppy.velocity.Y != 0) {
        // Both are also frames of the walk, so a puppy that lands and stands still plays on from
        // there to the end of the step.
        Show(puppy, puppy.velocity.Y < 0 ? 2 : 4);
    } else if (!IsStill(puppy) && Abs(puppy.velocity.X) > 0.8f) {
        Cycle(puppy, 1, 6, StrideOf(puppy, 0.75f), 6);
    } else if (puppy.frame > 0) {
        // It finishes its step.
        Cycle(puppy, 0, 6, 2, 6);
    } else {
        // Frame 0 is the rest pose. Keeping the counter at 0 gives the next walk a full first
        // interval.
        puppy.frameCounter = 0;
    }
    walker.Fall();
}

void PoseImp(const Walker& walker) {
    Projectile& imp = walker.pet;
    // The same slot as Walker's attackTimer, which minions use. A pet that is also a minion could
    // not count its rest here.
    float& idleSteps = imp.localAI[0];
    if (imp.velocity.Y != 0) {
        idleSteps = 0;
        Show(imp, 12);
    } else if (!IsStill(imp)) {
        idleSteps = 0;
        const float speed = imp.velocity.Length();
        Cycle(imp, 13, 18, 1, speed > 5 ? 2 : speed > 3 ? 3 : 4);
    } else {
        LookAt(imp, walker.owner, Gaze::AtOwnerMirrored);
        // Breathes for 400 still updates, then plays frames 5 to 11 once. Moving or leaving the
        // ground starts the count again.
        if (++idleSteps <= 400) {
            Cycle(imp, 0, 4, 1, 6);
        } else {
            // Has to be read before Cycle, which wraps 11 to 5. That wrap is the only sign that
            // the run has ended, as it also begins with frame 5.
            const bool wasLast = imp.frame == 11;
            // Frame 9 is held for 26 updates, the others for eight.
            Cycle(imp, 5, 11, 1, imp.frame == 9 ? 25 : 7);
            if (wasLast && imp.frame == 5) {
                idleSteps = 0;
                Show(imp, 0);
            }
        }
    }
    walker.Fall();
}

void RestAsPanda(Projectile& panda) {
    float& idleSteps = panda.localAI[0];
    if (panda.frame == 0) {
        // The chance is drawn only after 300 still updates, and then on each one, so the wait
        // varies from one time to the next.
        if (++idleSteps > 300 && OneIn(50)) {
            // A long stretch, or a blink.
            Show(panda, Main::rand().Next(2) == 1 ? 3 : 1);
        }
    } else if (panda.frame <= 11) {
        idleSteps = 0;
        // Two separate runs share this branch: 1 to 2, and 3 to 11. Each returns to frame 0 after
        // its own last frame.
        const int last = panda.frame <= 2 ? 2 : 11;
        if (++panda.frameCounter > 5) {
            Show(panda, panda.frame == last ? 0 : panda.frame + 1);
        }
    } else if (panda.frame != 13) {
        // From the jump or the walk it goes through frame 13, held for nine updates, before it
        // sits down in frame 0.
        Show(panda, 13);
    } else if (++panda.frameCounter >= 9) {
        Show(panda, 0);
    }
}

void PosePanda(const Walker& walker) {
    Projectile& panda = walker.pet;
    if (panda.velocity.Y != 0) {
        panda.localAI[0] = 0;
        Show(panda, 12);
    } else if (IsStill(panda)) {
        LookAt(panda, walker.owner, Gaze::AtOwnerMirrored);
        RestAsPanda(panda);
    } else {
        panda.localAI[0] = 0;
        const float speed = panda.velocity.Length();
        // Frame 13 leads into the walk and is left out of the repeats, which run from 14 to 19.
        Cycle(panda, 13, 19, 1, speed > 4 ? 2 : speed > 2 ? 1 : 3, 14);
    }
    walker.Fall();
}

void PoseWerewolf(const Walker& walker) {
    Projectile& wolf = walker.pet;
    if (wolf.velocity.Y != 0) {
        Show(wolf, 4);
    } else if (!IsStill(wolf)) {
        const float speed = wolf.velocity.Length();
        // Step and pace both grow with speed, so the legs do not race. At speed 2 the counter goes
        // 2, 4, 6 and the frame changes every third update; at 5 it goes 5, 10 and changes every
        // second.
        Cycle(wolf, 5, 17, SpeedOf(wolf), speed < 1 ? 2 : speed < 3 ? 4 : 8);
    } else {
        LookAt(wolf, walker.owner, Gaze::AtOwnerMirrored);
        // Frame 6 links movement to rest: any other frame above 3 is sent to it, and after six
        // updates it gives way to the breathing frames 0 to 3.
        if (wolf.frame == 6) {
            if (++wolf.frameCounter >= 6) {
                Show(wolf, 0);
            }
        } else if (wolf.frame > 3) {
            Show(wolf, 6);
        } else {
            Cycle(wolf, 0, 3, 1, 5);
        }
    }
    walker.Fall();
}

void PoseRoyalSlime(const Walker& walker) {
    Projectile& slime = walker.pet;
    // Comes before the branches, so the slime faces its owner in mid-jump too.
    LookAt(slime, walker.owner, Gaze::AtOwner);
    if (slime.velocity.Y < 0) {
        Cycle(slime, 0, 4, 1, 2);
    } else if (slime.velocity.Y > 0) {
        // Settles on frame 2 and holds it for the rest of the fall. Lower frames climb to it one
        // by one, higher ones drop to it directly.
        if (slime.frame != 2 && ++slime.frameCounter > 2) {
            Show(slime, slime.frame < 2 ? slime.frame + 1 : 2);
        }
    } else if (slime.frame != 0) {
        // After landing it plays on from where it was, through frame 5, and stops once the wrap
        // brings it to 0.
        Cycle(slime, 0, 5, 1, 3);
    }
    // Gravity is left out while it swims, as it would work against the rise.
    if (!walker.Swim()) {
        walker.Fall();
    }
}

void PoseLanternBearer(const Walker& walker) {
    Projectile& pet = walker.pet;
    float& idleSteps = pet.localAI[0];
    if (pet.velocity.Y != 0) {
        idleSteps = 0;
        Show(pet, 4);
    } else if (!IsStill(pet)) {
        idleSteps = 0;
        Cycle(pet, 5, 12, SpeedOf(pet), 6);
    } else {
        LookAt(pet, walker.owner, Gaze::AtOwner);
        idleSteps++;
        if (idleSteps >= 218) {
            // A random restart varies the pause. From 60, the next gesture begins 141 updates
            // later.
            idleSteps = ToFloat(Main::rand().Next(100));
        }
        // Counts 201 to 217 show frames 1 to 3: at 207, 7 / 6 + 1 gives 2. Up to 200 it stays on
        // frame 0.
        Show(pet, idleSteps > 200 ? ToInt(idleSteps - 200) / 6 + 1 : 0);
    }
    walker.Fall();
}

void CrouchAndSpring(Walker& walker) {
    // Counter steps from landing to leap. Divided by 3 they give the crouching frames 0 to 3.
    constexpr int kCrouched = 12;
    Projectile& eye = walker.pet;
    if (eye.velocity.Y != 0) {
        eye.frame = eye.velocity.Y < 0 ? 5 : 4;
        // A fall leaves 3 in the counter, so the first update on the ground makes it 4 and shows
        // frame 1, skipping frame 0.
        eye.frameCounter = eye.velocity.Y < 0 ? 0 : 3;
        walker.Fall();
        return;
    }
    eye.frameCounter = eye.frame > 5 ? 0 : eye.frameCounter;
    eye.velocity.X *= IsStill(eye) ? 1 : 0.8f;
    // The cap keeps it crouched and ready for as long as it has no wish to move.
    eye.frameCounter = Min(eye.frameCounter + 1, kCrouched);
    if (eye.frameCounter < kCrouched) {
        eye.frame = eye.frameCounter / 3;
    } else if (!IsStill(eye) && walker.WantsToMove()) {
        eye.velocity = {eye.velocity.X * 2, -6.1f};
        Show(eye, 4);
        for (int i = 0; i < 4; i++) {
            Dust& drop = Emit({{eye.position.X, eye.Bottom().Y - 2}, eye.width, 4}, {.type = DustID::Blood});
            // The leap is already in eye.velocity here, so the drops fly along with it at a lower
            // speed.
            drop.velocity = (drop.velocity + eye.velocity) * 0.4f;
        }
    }
    walker.Fall();
}

void DropCoins(const Projectile& mimic) {
    // The limit is drawn again on each pass. Three coins are certain, a fourth has a chance of two
    // in three, and there are never more than five.
    for (int count = 0; count < Main::rand().Next(3) + 3; count++) {
        // The minus sign throws them away from the side given by spriteDirection.
        const float across = Main::rand().Next(1, 10) * 0.3f * -mimic.spriteDirection;
        const float up = Main::rand().Next(4) * 0.3f + 2;
        Gore::NewGore({mimic.position.X, mimic.Center().Y - 10}, {across, -up}, GoreID::ShadowMimicCoins);
    }
}

void PoseMimic(const Walker& walker) {
    constexpr float kOpens = 800;
    Projectile& mimic = walker.pet;
    float& idleSteps = mimic.localAI[0];
    // Raises the frame by one every so many updates and then holds the last. A frame already above
    // the last is pulled down to it.
    const auto climbTo = [&](int last, int steps) {
        if (++mimic.frameCounter >= steps) {
            Show(mimic, Min(mimic.frame + 1, last));
        }
    };
    if (mimic.velocity.Y != 0) {
        idleSteps = 0;
        climbTo(5, 6);
    } else if (Abs(mimic.velocity.X) < 1) {
        if (idleSteps > kOpens) {
            climbTo(3, 4);
            idleSteps++;
            // The lid is fully up by about 812. Testing for exactly 820 drops the coins once in
            // each opening.
            if (mimic.frame == 3 && idleSteps == 820) {
                DropCoins(mimic);
            }
            // Back at 0 with the lid still up, the next updates take the branch below, which
            // closes it frame by frame.
            idleSteps = idleSteps > 850 ? 0 : idleSteps;
        } else if (mimic.frame != 0) {
            // Rest is counted only from frame 0, so closing never adds to the wait.
            idleSteps = 0;
            if (++mimic.frameCounter >= 5) {
                Show(mimic, mimic.frame > 5 ? 5 : mimic.frame - 1);
            }
        } else {
            Show(mimic, 0);
            idleSteps++;
        }
    }
    walker.Fall();
}

void ClimbOrWalk(const Walker& walker) {
    Projectile& spider = walker.pet;
    // With fewer than two of the cells behind it walled, the spider walks and falls. Otherwise it
    // climbs, and no gravity is applied.
    if (walker.CountWallsBehind() < 2) {
        spider.rotation = 0;
        spider.spriteDirection = -spider.direction;
        walker.Resize(30);
        if (spider.velocity.Y < 0 || spider.velocity.Y > 0.8f) {
            Show(spider, 4);
        } else if (!IsStill(spider) && Abs(spider.velocity.X) > 0.8f) {
            Cycle(spider, 0, 3, StrideOf(spider), 6);
        } else {
            Show(spider, 0);
        }
        walker.Fall();
        return;
    }

    walker.Resize(34);
    const Vector2 way = walker.owner.Center() - spider.Center();
    if (way.Length() < 120) {
        // Near its owner it brakes by a tenth each update. Multiplying alone would never reach 0,
        // hence the cut-off below.
        spider.velocity *= 0.9f;
        if (ManhattanLength(spider.velocity) < 0.1f) {
            spider.velocity = Vector2::Zero;
        }
    } else {
        BlendVelocity(spider, WithLength(way, 4), 10);
        spider.spriteDirection = spider.direction;
        // Turning the velocity round by direction gives level travel the same angle either way,
        // half a turn, and spriteDirection does the mirroring.
        spider.rotation = (spider.velocity * ToFloat(-spider.direction)).ToRotation();
    }
    Climb(spider, 5, 10, 6);
}

/// A chest on legs, which opens while someone looks into it.
struct StoragePet {
    Projectile& pet;
    // With isOpening this makes three states: both 0 is closed, isOpening alone is the lid
    // lifting, and both set is open. They are kept in the pet, so they last between updates.
    float& isOpen() const { return pet.localAI[0]; }
    float& isOpening() const { return pet.localAI[1]; }

    bool IsAnyPlayerTrackingThisProjectile() const {
        // One player looking in is enough to keep it open, whoever owns it.
        return std::ranges::any_of(std::views::iota(0, 255), [&](int index) {
            const Player& player = Main::player[index];
            return player.active && player.piggyBankProjTracker.IsTracking(pet);
        });
    }

    /// True once the frame has been shown for that many steps.
    bool HasShown(int steps) const { return ++pet.frameCounter >= steps; }

    void StandOpen() const {
        constexpr int kLifting = 13;
        constexpr int kOpen = 14;
        if (isOpen() != 0) {
            Cycle(pet, kOpen, kOpen + 4, 1, 6);
        } else if (isOpening() == 0) {
            isOpening() = 1;
            Show(pet, kLifting);
            // The update that starts the lift counts as the first, so the lid is seen lifting for
            // six updates before frame 14.
            pet.frameCounter = 1;
        } else if (pet.frame = kLifting; HasShown(7)) {
            isOpen() = 1;
            Show(pet, kOpen);
        }
    }

    void StandClosed() const {
        constexpr int kClosing = 19;
        isOpen() = 0;
        // Runs once after an opening, even one broken off halfway, so that the closing frame
        // starts with a fresh counter.
        if (isOpening() == 1) {
            isOpening() = 0;
            pet.frameCounter = 0;
        }
        // Takes in the lifting and open frames, so a lid at any height closes through frame 19.
        if (pet.frame >= 12 && pet.frame <= kClosing) {
            pet.frame = kClosing;
            if (HasShown(7)) {
                Show(pet, 0);
            }
        } else {
            // Here the counter spans the whole loop of 24 updates instead of a single frame: 13 /
            // 6 shows frame 2.
            pet.frameCounter = pet.frameCounter >= 23 ? 0 : pet.frameCounter + 1;
            pet.frame = pet.frameCounter / 6;
        }
    }

    void Stand() const {
        // The step is finished before the lid may move, even when a player is already looking in.
        if (pet.frame >= 5 && pet.frame <= 11) {
            // It finishes its step.
            if (HasShown(4)) {
                Show(pet, pet.frame == 11 ? 0 : pet.frame + 1);
            }
        } else if (IsAnyPlayerTrackingThisProjectile()) {
            StandOpen();
        } else {
            StandClosed();
        }
    }
};

void PoseStorage(const Walker& walker) {
    const StoragePet storage{walker.pet};
    if (walker.pet.velocity.Y == 0 && IsStill(walker.pet)) {
        if (!walker.isScripted) {
            LookAt(walker.pet, walker.owner, Gaze::AtOwner);
        }
        storage.Stand();
    } else {
        // Moving shuts it at once. Both flags are cleared so that the next opening begins with the
        // lift.
        storage.isOpen() = storage.isOpening() = 0;
        if (walker.pet.velocity.Y != 0) {
            Show(walker.pet, 4);
        } else {
            // At least 2, so the legs keep going at a crawl, with a new frame every fourth update.
            Cycle(walker.pet, 5, 12, Max(SpeedOf(walker.pet), 2), 6);
        }
    }
    walker.Fall();
}

} // namespace

int StrideOf(const Projectile& pet, float share) {
    // The 1 added keeps the legs moving when the share comes to 0.
    return ToInt(Abs(pet.velocity.X) * share) + 1;
}

// Clears the counter as well, so calling it on every update holds a frame for good. To change the
// frame and keep the count, set pet.frame directly.
void Show(Projectile& pet, int frame) {
    pet.frame = frame;
    pet.frameCounter = 0;
}

void Cycle(Projectile& pet, int first, int last, int step, int pace, int again) {
    // At most one frame per call, and what exceeds the pace is dropped. With step 2 and pace 6 the
    // counter goes 2, 4, 6, 8 and the frame changes on the fourth call.
    pet.frameCounter += step;
    if (pet.frameCounter > pace) {
        Show(pet, pet.frame + 1);
    }
    // Also brings in a pet that comes from another pose, at once and without waiting for the pace.
    if (pet.frame < first) {
        pet.frame = first;
    } else if (pet.frame > last) {
        pet.frame = again;
    }
}

void Climb(Projectile& spider, int first, int last, int pace) {
    // A frame from the walk, such as 0, becomes the last one before the count goes on.
    spider.frame = spider.frame < first ? last : spider.frame;
    Cycle(spider, first, last, ToInt(ManhattanLength(spider.velocity)), pace);
}

void Cycle(Projectile& pet, int first, int last, int step, int pace) {
    Cycle(pet, first, last, step, pace, first);
}

// A type without a case is posed by its row in kGaits, so a new pet with a plain walk needs no
// function here.
void PoseWalkingPet(Walker& walker) {
    switch (walker.pet.type) {
    case PetLizard:
        return PoseLizard(walker);
    case Parrot:
        return PoseParrot(walker);
    case Sapling:
        return PoseSapling(walker);
    case Puppy:
        return PosePuppy(walker);
    case EyeSpring:
        return CrouchAndSpring(walker);
    case BabyImp:
        return PoseImp(walker);
    case BabyRedPanda:
        return PosePanda(walker);
    case BabyWerewolf:
        return PoseWerewolf(walker);
    case KingSlimePet:
    case QueenSlimePet:
        return PoseRoyalSlime(walker);
    case RuruzedivPet:
        return PoseLanternBearer(walker);
    case ShadowMimic:
        return PoseMimic(walker);
    case Spider:
        return ClimbOrWalk(walker);
    case LugboxPet:
        return PoseStorage(walker);
    default:
        return PoseByGait(walker);
    }
}

} // namespace sod::ProjectileAI
