// The pets that never walk: each hovers in its own way beside its owner.

#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "game/dyes/GameShaders.h"
#include "game/projectile/ai/companions/walkers/Walker.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TypeProperties.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

/// The pet's way to the place where it wants to be.
struct Way {
    // Leads from the pet to the goal, so it can be added to the position or used as a speed that
    // arrives in one tick.
    Vector2 offset;
    // Measured once, on construction. It does not follow the pet when a step moves it later in the
    // tick.
    float distance;

    explicit Way(Vector2 to) : offset(to), distance(to.Length()) {}
    Vector2 AtSpeed(float speed) const { return WithLength(offset, speed); }
};

// Changes the mode but does not end the tick: the caller goes on to steer and pose as usual.
void Settle(const Walker& walker, const Way& way, float radius) {
    if (way.distance < radius && CanLandBeside(walker.pet, walker.owner)) {
        walker.Enter(Walker::Mode::Walks);
        // Limits just the rise. A speed of -9 becomes -6, while a falling pet keeps its speed.
        walker.pet.velocity.Y = Max(walker.pet.velocity.Y, -6.0f);
    }
}

void TeleportIfLost(const Walker& walker, const Way& way, int dustType) {
    if (way.distance <= kTeleportDistance) {
        return;
    }
    Projectile& pet = walker.pet;
    // The dust comes first, so that it marks the place the pet leaves and not the one where it
    // appears.
    for (int i = 0; i < 12; i++) {
        const float x = 1 - Main::rand().NextFloat() * 2;
        const float y = 1 - Main::rand().NextFloat() * 2;
        Emit(pet, {.type = dustType, .pace = 0, .push = {x, y}, .noGravity = true}).noLightEmittence = true;
    }
    pet.SetCenter(walker.owner.Center());
    pet.velocity = Vector2::Zero;
    // Only the owner's machine announces the jump. An update that is already due is kept.
    pet.netUpdate |= IsOwnedHere(pet);
}

// Looks at each axis alone, so (2, 2) is not fast although it is longer than 2.
bool IsFast(const Projectile& pet) {
    return Abs(pet.velocity.X) > 2 || Abs(pet.velocity.Y) > 2;
}

// The velocity to steer for and the size of the steps towards it. A step of 0.1 gives the same
// extra help in turning, one of 0.01 gives none.
struct Approach {
    Vector2 wanted;
    float acceleration;

    /// Gentle steps are not helped along when they must turn the pet around.
    float turn() const { return acceleration > 0.05f ? acceleration : 0; }
};

/// How the two small heads come near: slowly at the end.
Approach ApproachAsHead(Projectile& pet, const Way& way, float speed) {
    if (way.distance >= 150) {
        return {way.AtSpeed(speed), way.distance > 300 ? 0.2f : 0.1f};
    }
    // Close by, speed fades by 1 percent a tick while it is still high, since steps of 0.01 alone
    // would take too long to slow the pet.
    pet.velocity *= IsFast(pet) ? 0.99f : 1;
    // Clamps each axis, so the goal speed shrinks with the last pixels: an offset of (100, -1)
    // asks for (2, -1).
    return {Vector2::Clamp(way.offset, Vector2(-2.0f), Vector2(2.0f)), 0.01f};
}

void HoverAsEater(const Walker& walker) {
    Projectile& pet = walker.pet;
    const Way way(walker.owner.Center() - pet.Center());
    Settle(walker, way, 300);
    const Approach approach = ApproachAsHead(pet, way, 7);
    TeleportIfLost(walker, way, DustID::CorruptPlants);
    // One axis at a time, so it moves in straight runs.
    const bool across = Abs(approach.wanted.X) > Abs(approach.wanted.Y);
    // The shorter axis is given its present speed as the goal, so nothing is steered there.
    // Wanting (5, 3), the pet changes just its speed across.
    const Vector2 wanted =
        across ? Vector2(approach.wanted.X, pet.velocity.Y) : Vector2(pet.velocity.X, approach.wanted.Y);
    SteerTowards(pet, wanted, approach.acceleration, Vector2(approach.turn()));
    // The sprite points down at angle 0, so a quarter turn is taken off the heading.
    pet.rotation = pet.velocity.ToRotation() - 1.57f;
    Cycle(pet, 0, 1, 1, 6);
}

void HoverAsSkull(const Walker& walker) {
    // The mood rises until the skull spins for a while. One left behind is in that mood at once.
    constexpr float kExcited = 10000;
    // The mood grows by 0 to 9 a tick, about 4.5 on average. That makes some 2200 ticks of calm
    // and then about 440 of spinning.
    constexpr float kSpent = 12000;
    constexpr float kFullTurn = 6.28f;
    Projectile& pet = walker.pet;
    float& mood = pet.localAI[0];
    float& spin = pet.localAI[1];
    const Way way(walker.owner.Center() - pet.Center());
    // Set before the speed is chosen, so a skull left behind flies at 14 instead of 3 on this very
    // tick. It is set again on each tick beyond 500 pixels, so the spin cannot run out before the
    // skull is near.
    mood = way.distance > 500 ? kExcited : mood;
    Settle(walker, way, 300);
    const Approach approach = ApproachAsHead(pet, way, mood >= kExcited ? 14 : 3);
    TeleportIfLost(walker, way, DustID::Bone);
    SteerTowards(pet, approach.wanted, approach.acceleration, Vector2(approach.turn()));

    mood += Main::rand().Next(10);
    if (mood > kExcited) {
        // The side is chosen once, from the flight at the start, and held. A change of course does
        // not reverse the spin.
        spin = spin != 0 ? spin : pet.velocity.X < 0 ? -1 : 1;
        pet.rotation += 0.25f * spin;
        mood = mood > kSpent ? 0 : mood;
    } else {
        spin = 0;
        // The turn per tick is limited by the speed, so a skull that hangs still keeps its angle
        // instead of swinging upright.
        const float step = ManhattanLength(pet.velocity) * 0.01f;
        pet.rotation += Clamp(pet.velocity.X * 0.1f - pet.rotation, -step, step);
    }
    // No tick turns it by a full circle, so taking off one turn is enough to keep the angle within
    // bounds.
    pet.rotation -= pet.rotation > kFullTurn ? kFullTurn : pet.rotation < -kFullTurn ? -kFullTurn : 0;
}

// The many that glide behind their owner's shoulder.

Vector2 ShoulderOf(const Walker& walker) {
    // Returns the way from the pet to the shoulder, not a place in the world. Multiplying by minus
    // the owner's direction puts the goal behind the back.
    const Player& owner = walker.owner;
    const Vector2 way = owner.Center() - walker.pet.Center();
    const int side = owner.direction;
    if (walker.pet.type == SharkPup) {
        const float wave = std::sin(owner.miscCounter / 60.0f * MathHelper::TwoPi);
        // The bob is added just within 50 pixels of the resting place, so it does not disturb the
        // flight there.
        const bool near = (way + Vector2(-70 * side, -60)).Length() <= 50;
        // Above 0.5 the second term pulls the wave back: 0.5 gives 4, 0.75 gives 2 and 1 gives 0,
        // while -1 gives the full -8. The motion is thus uneven, with a second dip at the top of
        // the wave.
        const float bob = near ? wave * 8 - Utils::GetLerpValue(0.5f, 1, wave, true) * 8 : 0;
        return way + Vector2(-70.0f * side, bob - 60);
    }
    Vector2 jitter{};
    if (!IsAnyOf(walker.pet.type, {DukeFishronPet, MoonLordPet})) {
        // A new draw of -10 to 20 pixels per axis on each tick keeps these pets restless. Y is
        // drawn before X, and swapping the lines would change the random sequence.
        jitter.Y = ToFloat(Main::rand().Next(-10, 21));
        jitter.X = ToFloat(Main::rand().Next(-10, 21));
    }
    return way + jitter + Vector2(-60 * side, -60);
}

struct Glide {
    /// Beyond 400 pixels, and nearer.
    float farSpeed;
    // At exactly 400 pixels the far speed already applies.
    float speed;
    int teleportDust;
};

// The first entry serves pets without a row, here DukeFishronPet, MoonLordPet and SiegeZedidPet.
// In each row the far speed comes first.
constexpr auto kGlides = Sets::Factory.CreateGroupedSet<Glide>(
    {12, 9, DustID::Water}, {
                                {{14, 14, DustID::t_Honey}, {BabyHornet, QueenBeePet}},
                                {{6, 6, DustID::Water}, {ZephyrFish}},
                                {{5, 5, DustID::Water}, {SharkPup}},
                                {{10, 6, DustID::Smoke}, {LilHarpy}},
                                {{10, 6, DustID::VilePowder}, {GlitteryButterfly}},
                            });

// Picks the step by distance, larger when further away. GlideBehind replaces it once the pet has
// arrived.
float GlideAcceleration(int type, float distance) {
    const bool swims = type == ZephyrFish || type == SharkPup;
    const float usual = distance < 100 ? 0.1f : swims ? 0.3f : 0.4f;
    // Beyond the teleport distance the pet is moved to its owner on the same tick, so no extra
    // haste is given.
    const bool far = distance > 400 && distance <= kTeleportDistance;
    switch (type) {
    case BabyHornet:
    case QueenBeePet:
        return distance > 300 ? 0.6f : usual;
    case ZephyrFish:
        return distance > 300 ? 0.4f : usual;
    case SharkPup:
        return distance > 300 ? 0.6f : distance < 40 ? 0.1f : 0.3f;
    case LilHarpy:
        return usual;
    case GlitteryButterfly:
        return far ? 0.5f : usual;
    default:
        // For these pets the steps are 0.1 below 100 pixels, 0.4 up to 200, 0.5 up to 400 and 0.7
        // beyond.
        return far ? 0.7f : distance > 200 && distance <= 400 ? 0.5f : usual;
    }
}

void PoseGlider(Projectile& pet, float distance) {
    switch (pet.type) {
    case BabyHornet:
        Cycle(pet, 0, 3, 1, 2);
        break;
    case ZephyrFish:
        Cycle(pet, 0, 3, 1, 5);
        break;
    case LilHarpy:
        Cycle(pet, distance > 400 ? 6 : 0, distance > 400 ? 9 : 5, 1, 4);
        break;
    case GlitteryButterfly:
        pet.frameCounter = (pet.frameCounter + 1) % 20;
        // The counter runs from 0 to 19 and yields 0, 1, 2, 3. Turning 3 into 1 makes the wings go
        // 0, 1, 2, 1 without a jump.
        pet.frame = pet.frameCounter / 5 == 3 ? 1 : pet.frameCounter / 5;
        break;
    case SharkPup:
        // Uses frames 0 to 3 in water and 4 to 7 out of it.
        Cycle(pet, pet.wet ? 0 : 4, pet.wet ? 3 : 7, 1, 5);
        break;
    case SiegeZedidPet:
        Cycle(pet, distance > 200 ? 6 : 0, distance > 200 ? 11 : 5, 1, distance > 200 ? 2 : 3);
        break;
    default:
        Cycle(pet, 0, Main::projFrames[pet.type] - 1, 1, pet.type == DukeFishronPet ? 5 : 3);
        break;
    }
}

void GlideBehind(const Walker& walker) {
    Projectile& pet = walker.pet;
    const Player& owner = walker.owner;
    const Way way(ShoulderOf(walker));
    const Glide& glide = kGlides[pet.type];
    Settle(walker, way, 100);

    Approach approach{way.AtSpeed(way.distance < 400 ? glide.speed : glide.farSpeed),
                      GlideAcceleration(pet.type, way.distance)};
    // SharkPup gets no jitter, so it can come within 2 pixels. The others chase a goal that jumps
    // about and count as arrived at 50.
    const bool arrives = way.distance < (pet.type == SharkPup ? 2 : 50);
    if (arrives) {
        pet.velocity *= !IsFast(pet) ? 1 : pet.type == DukeFishronPet ? 0.95f : 0.99f;
        // The offset itself becomes the goal speed, and the small step lets the pet float in
        // slowly.
        approach = {way.offset, 0.01f};
    }
    // Turning round gets twice as much help vertically as across.
    SteerTowards(pet, approach.wanted, approach.acceleration, Vector2(approach.turn(), approach.turn() * 2));
    if (Abs(pet.velocity.X) > 0.25f) {
        pet.direction = pet.velocity.X > 0 ? -1 : 1;
    }
    pet.spriteDirection = pet.direction;
    pet.rotation = pet.velocity.X * 0.05f;
    // Comes after the steering, so the speed of a teleported pet stays at zero for this tick.
    TeleportIfLost(walker, way, glide.teleportDust);
    PoseGlider(pet, way.distance);

    if (pet.type == SharkPup) {
        // A shark in place beside a slow owner looks the way the owner does. The minus matches the
        // rule above, where flying right gives -1.
        if (owner.velocity.Length() < 2 && way.distance < 10) {
            pet.direction = pet.spriteDirection = -owner.direction;
        }
        pet.rotation = 0.05f * pet.velocity.X + 0.05f * Abs(pet.velocity.Y);
    }
}

void HoverAsMask(const Walker& walker) {
    Projectile& pet = walker.pet;
    const int side = walker.owner.direction;
    const Way way(walker.owner.Center() + Vector2(-2, -60) - pet.Center());
    Settle(walker, way, 200);
    TeleportIfLost(walker, way, DustID::Grass);
    // Within 4 pixels it takes the rest of the way in one move, which lands exactly and prevents
    // trembling about the goal.
    if (way.distance < 4) {
        pet.velocity = way.offset;
    } else {
        const bool far = way.distance > 350;
        const float acceleration = far ? 0.2f : 0.1f;
        SteerTowards(pet, way.AtSpeed(far ? 10 : 4), acceleration, Vector2(acceleration));
    }
    pet.spriteDirection = 1;
    pet.direction = -side;
    pet.rotation = pet.velocity.Y * 0.05f * side;

    // The frame changes on each seventh tick. The ticks between leave here.
    if (++pet.frameCounter < 7) {
        return;
    }
    pet.frameCounter = 0;
    if (way.distance < 50) {
        // Near the owner it turns through all 8 frames, one way or the other by the owner's side.
        // Adding 8 keeps the remainder from going negative: 0 with side 1 becomes 7.
        pet.frame = (pet.frame - side + 8) % 8;
    } else {
        // It looks the way it flies.
        const int wanted = pet.velocity.X < 0 ? 2 : 6;
        // Goes one frame at a time, so the mask turns its face instead of snapping: from 5 to 2
        // takes three changes.
        pet.frame += pet.frame < wanted ? 1 : pet.frame > wanted ? -1 : 0;
    }
}

// The wisp drifts where the player's keys send it, and rushes after one who is far.

Vector2 WispPlace(const Player& owner) {
    // Left wins when both keys are held, and on the next line down wins over up.
    const float across = owner.controlLeft ? -120 : owner.controlRight ? 120 : 0;
    const float up = owner.controlDown ? 120 : owner.controlUp ? -180 : -60;
    return owner.Center() + Vector2(across, up + owner.gfxOffY);
}

void FaceWispsWay(Projectile& wisp) {
    if (Abs(wisp.velocity.X) > 0.5f) {
        wisp.direction = wisp.velocity.X > 0 ? -1 : 1;
    }
    wisp.spriteDirection = wisp.direction;
}

void Drift(Projectile& wisp, const Way& way, const Player& owner) {
    const auto steer = [](float& speed, float goal, float step) {
        if (speed < goal) {
            speed += step;
            // Extra braking while the speed still points the wrong way: -3 becomes -2.8 and then
            // -2.772.
            speed *= speed < 0 ? 0.99f : 1;
        } else if (speed > goal) {
            speed -= step;
            speed *= speed > 0 ? 0.99f : 1;
        }
    };
    FaceWispsWay(wisp);
    float step = 0.2f;
    if (way.distance < 10) {
        wisp.velocity = way.offset;
        wisp.rotation = way.offset.X * 0.05f;
        wisp.direction = -owner.direction;
        // Puts the wisp exactly on its place. The step must become 0 too, or the steering below
        // would start it moving again.
        if (way.distance < 5) {
            wisp.position += wisp.velocity;
            wisp.velocity = Vector2::Zero;
            step = 0;
        }
    }
    const Vector2 wanted = way.AtSpeed(5);
    steer(wisp.velocity.X, wanted.X, step);
    steer(wisp.velocity.Y, wanted.Y, step);
    // At rest the tilt set above is kept.
    if (wisp.velocity != Vector2::Zero) {
        wisp.rotation = wisp.velocity.X * 0.05f;
    }
    Cycle(wisp, 0, 4, 1, 3);
}

void Rush(Projectile& wisp, const Way& way, const Player& owner) {
    // Covers the last 12 pixels in one tick, so a rushing wisp does not overshoot.
    wisp.velocity = way.distance < 12 ? way.offset : way.AtSpeed(12);
    FaceWispsWay(wisp);
    // Spins faster with the speed across: at 12 pixels a tick it turns by half a radian.
    wisp.rotation -= (Abs(wisp.velocity.X) * 0.025f + 0.2f) * wisp.spriteDirection;
    Cycle(wisp, 5, 9, 1, 3);
    for (int i = 0; i < 2; i++) {
        Emit({wisp.position + Vector2(3, 4), 14, 14},
             {.type = DustID::UltraBrightTorch, .pace = 0.2f, .size = 1.25f, .noGravity = true})
            .shader = GameShaders::Armor.GetSecondaryShader(owner.cLight, &owner);
    }
}

void HoverAsWisp(const Walker& walker) {
    Projectile& wisp = walker.pet;
    const Player& owner = walker.owner;
    float& isRushing = wisp.localAI[0];
    const Way way(WispPlace(owner) - wisp.Center());
    // Jumps straight onto the place, but the measured distance stays as it was, so this tick still
    // counts as far and the wisp is rushing afterwards.
    if (way.distance > 1000) {
        wisp.position += way.offset;
    }
    if (isRushing == 1) {
        // A rush begins beyond 200 pixels but ends just within 10, and then only beside an owner
        // who is nearly still. The wide gap keeps the wisp from switching back and forth. Vertical
        // movement is allowed on a mount that can fly.
        const bool ownerRests = ManhattanLength(owner.velocity) < 5 &&
                                (owner.velocity.Y == 0 || (owner.mount.Active() && owner.mount.CanFly()));
        isRushing = way.distance < 10 && ownerRests ? 0 : 1;
        Rush(wisp, way, owner);
    } else {
        isRushing = way.distance > 200 ? 1 : 0;
        Drift(wisp, way, owner);
    }
}

// Two skulls with limbs of their own, whose drawing reads `localAI[0]`.

void Spin(Projectile& skull) {
    skull.rotation += 0.5f;
    skull.rotation -= skull.rotation > MathHelper::TwoPi ? MathHelper::TwoPi : 0;
    Show(skull, 6);
    // For SkeletronPet the value is a pose, reset here. For the other it grows by 3 a tick and
    // reaches 100 after 34.
    skull.localAI[0] = skull.type == SkeletronPet ? 0 : Min(skull.localAI[0] + 3, 100.0f);
}

void Chatter(Projectile& skull) {
    float& limbs = skull.localAI[0];
    // Turns back to upright by 5 percent a tick, from 3 radians in about 80. Spin leaves no
    // negative angle, so the test against 0.05 suffices.
    skull.rotation = skull.rotation * 0.95f < 0.05f ? 0 : skull.rotation * 0.95f;
    if (skull.type == SkeletronPet) {
        // Goes through the poses 0, 1, 2, 1, ten ticks each. The counter must be read before it
        // moves on, as 39 is the last value before it returns to 0.
        switch (skull.frameCounter) {
        case 9:
            limbs = 0;
            break;
        case 19:
        case 39:
            limbs = 1;
            break;
        case 29:
            limbs = 2;
            break;
        }
    } else {
        limbs = Max(limbs - 3, 0.0f);
    }
    skull.frameCounter = skull.frameCounter >= 39 ? 0 : skull.frameCounter + 1;
    // A new frame each five ticks, from 0 to 5. Frame 6, left over from spinning, goes to 0.
    if (skull.frameCounter % 5 == 0) {
        skull.frame = skull.frame >= 5 ? 0 : skull.frame + 1;
    }
}

void HoverAsBossSkull(const Walker& walker) {
    Projectile& skull = walker.pet;
    const Player& owner = walker.owner;
    const Way way(owner.Center() + Vector2(-30 * owner.direction, -65) - skull.Center());
    if (way.distance < 150 && CanLandBeside(skull, owner)) {
        skull.velocity.Y = Max(skull.velocity.Y, -6.0f);
    }
    TeleportIfLost(walker, way, skull.type == SkeletronPet ? DustID::BoneTorch : DustID::RedTorch);
    if (way.distance < 10) {
        // Drifts to a stop, losing a tenth of the speed per tick until under 0.5, where it halts.
        skull.velocity *= 0.9f;
        skull.velocity = skull.velocity.Length() < 0.5f ? Vector2::Zero : skull.velocity;
    } else {
        const bool far = way.distance > 150;
        const float acceleration = far ? 0.2f : 0.15f;
        SteerTowards(skull, way.AtSpeed(far ? 12 : 8), acceleration, Vector2(acceleration));
    }
    skull.direction = -owner.direction;
    skull.spriteDirection = owner.direction;
    // Uses the distance from the start of the tick, so a skull that has just teleported still
    // spins once more.
    if (way.distance >= 150) {
        Spin(skull);
    } else {
        Chatter(skull);
    }
}

using HoverStep = void (*)(const Walker&);

// The type is the index. Null marks the types that do not hover, which IsHoverer relies on, so a
// new hoverer needs just a row here.
constexpr auto kHoverers = Sets::Factory.CreateGroupedSet<HoverStep>(
    nullptr, {
                 {HoverAsEater, {BabyEater}},
                 {HoverAsSkull, {BabySkeletronHead}},
                 {GlideBehind,
                  {BabyHornet, ZephyrFish, SharkPup, LilHarpy, GlitteryButterfly, QueenBeePet, DukeFishronPet,
                   MoonLordPet, SiegeZedidPet}},
                 {HoverAsMask, {TikiSpirit}},
                 {HoverAsWisp, {Wisp}},
                 {HoverAsBossSkull, {SkeletronPet, ZirarozodUdorePet}},
             });

} // namespace

bool IsHoverer(int type) {
    return kHoverers[type] != nullptr;
}

// Call this for types that pass IsHoverer, since the entry is called without a test. Collision is
// switched off first, so the pet passes through tiles on its way.
void Hover(Walker& walker) {
    walker.pet.tileCollide = false;
    kHoverers[walker.pet.type](walker);
}

} // namespace sod::ProjectileAI
