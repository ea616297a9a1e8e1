// The pets that float at a fixed place by their owner's head. One of them watches the world with its eye.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/TreasureSense.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// Light.

void LightBoth(const Projectile& pet, const Player& owner, Vector3 ownersLight, Vector3 petsLight, float petsWidth) {
    // Each body is lit across its width and along the way it covers in six steps at its present
    // velocity, so the light runs ahead of a fast mover.
    LightLine(owner.Center(), owner.Center() + owner.velocity * 6, 40, ownersLight);
    LightLine(owner.Left(), owner.Right(), 40, ownersLight);
    LightLine(pet.Center(), pet.Center() + pet.velocity * 6, petsWidth, petsLight);
    LightLine(pet.Left(), pet.Right(), 20, petsLight);
}

void ShineAround(const Projectile& pet, const Player& owner) {
    switch (pet.type) {
    case SuspiciousTentacle: {
        constexpr Vector3 kLight = Vector3(0.5f, 0.9f, 1) * 2;
        LightBoth(pet, owner, kLight, kLight, 20);
        break;
    }
    case FairyQueenPet: {
        constexpr Vector3 kLight = Vector3(1, 0.6f, 1) * 1.5f;
        LightBoth(pet, owner, kLight * 0.75f, kLight * 1.5f, 30);
        break;
    }
    case DurezozuPet: {
        constexpr Vector3 kLight = Vector3(1, 0.7f, 0.05f) * 1.5f;
        LightBoth(pet, owner, kLight * 0.75f, kLight * 1.5f, 30);
        break;
    }
    }
}

// Movement.

/// Where it floats, ahead of its owner. Those that are out together take different places.
Vector2 PlaceOf(int type, const Player& owner) {
    // Places are in pixels, with positive X ahead of the owner and negative Y above. The owner's
    // counts decide, so a pet moves over when the one it gives way to appears, and back when that
    // one goes.
    const auto isOut = [&](int other) { return owner.ownedProjectileCounts[other] > 0; };
    switch (type) {
    case SuspiciousTentacle:
        return {30, -20};
    case VazArUdivoraPet:
        return {isOut(SuspiciousTentacle) ? -30 : 30, -20};
    case TwinsPet:
        return {30, isOut(SuspiciousTentacle) ? -70 : -50};
    case FairyQueenPet:
        return {-36, -50};
    case DurezozuPet:
        return {isOut(TwinsPet) ? -30 : 30, -60};
    case IceQueenPet:
        return {isOut(FairyQueenPet) ? 30 : -30, -50};
    default:
        return {isOut(FairyQueenPet) ? 40 : -40, -40};
    }
}

/// Covers a tenth of the way in each step.
void Follow(Projectile& pet, const Player& owner) {
    // The direction, 1 or -1, mirrors X alone, so the place stays ahead of the owner when the
    // owner turns.
    const Vector2 place = PlaceOf(pet.type, owner) * Vector2(owner.direction, 1);
    const Vector2 goal = owner.MountedCenter() + place;
    // Measured before the jump and not refreshed, while the way is taken after it. Otherwise a gap
    // of 2000 pixels would become a velocity of 200.
    const float distance = pet.Distance(goal);
    if (distance > 1000) {
        pet.SetCenter(owner.Center() + place);
    }
    const Vector2 way = goal - pet.Center();
    // This matters only when the pet is exactly at its goal, since any remaining way replaces the
    // velocity just below.
    pet.velocity *= distance < 4 ? 0.25f : 1;
    if (way != Vector2::Zero) {
        // From 100 pixels off it moves 10, then 9 from 90, and so on. The last 4 pixels are
        // covered in one step, or it would creep up without arriving.
        pet.velocity = way.Length() < 4 ? way : way * 0.1f;
    }
    // These three face the way they fly while far off. Nearer, and for the other pets, the owner's
    // direction set earlier in the step stands.
    if (distance > 50 && (pet.type == FairyQueenPet || pet.type == IceQueenPet || pet.type == DadazudIdu)) {
        pet.direction = pet.spriteDirection = pet.velocity.X < 0 ? -1 : 1;
    }
}

// Poses.

/// True in a step in which the next frame is due.
bool Advances(Projectile& pet, int steps) {
    // The counter is shared by all poses. If a pose with a shorter interval takes over, a counter
    // already past its limit makes the next frame due at once.
    if (++pet.frameCounter < steps) {
        return false;
    }
    pet.frameCounter = 0;
    return true;
}

/// Goes on from the first frame of flight, and loops from another.
void FlapInFlight(Projectile& pet, int first, int again, int end, int steps) {
    if (Advances(pet, steps)) {
        // With 6, 10 and 16, a pet on resting frame 3 jumps to 6, runs to 15 and then repeats 10
        // to 15.
        pet.frame = pet.frame < first ? first : pet.frame + 1 >= end ? again : pet.frame + 1;
    }
}

float HeadingOf(const Projectile& pet) {
    // A rotation of 0 points right, so the quarter turn makes the top of the sprite lead: flying
    // straight up gives 0.
    return pet.velocity.ToRotation() + MathHelper::PiOver2;
}

void PoseInHaste(Projectile& pet) {
    const int frames = Main::projFrames[pet.type];
    switch (pet.type) {
    case SuspiciousTentacle:
        EaseRotation(pet, HeadingOf(pet));
        Animate(pet, 4);
        break;
    case VazArUdivoraPet:
        // Set outright and by the same formula as at rest, so the tilt doesn't jump when the pet
        // passes between the two poses.
        pet.rotation = pet.velocity.X * 0.125f;
        FlapInFlight(pet, 6, 10, 16, 3);
        break;
    case TwinsPet:
        EaseRotation(pet, HeadingOf(pet));
        FlapInFlight(pet, 6, 6, 18, 3);
        break;
    case DurezozuPet:
        EaseRotation(pet, HeadingOf(pet));
        FlapInFlight(pet, 8, 8, frames, 4);
        break;
    case FairyQueenPet:
    case IceQueenPet: {
        const bool isFairy = pet.type == FairyQueenPet;
        EaseRotation(pet, pet.velocity.X * 0.1f);
        // The dust is tied to the frame change, which makes it one puff in three steps.
        if (Advances(pet, 3)) {
            pet.frame = (pet.frame + 1) % frames;
            Emit(pet, {.type = isFairy ? DustID::PinkTorch : DustID::Ice,
                       .alpha = 50,
                       .scale = isFairy ? 2.0f : 1.0f,
                       .noGravity = true});
        }
        break;
    }
    default:
        EaseRotation(pet, pet.velocity.X * 0.05f);
        Animate(pet, 4, frames * 2);
        break;
    }
}

/// The moth rests three or four tiles above flat ground, and bounces there now and then. Its frames are three sheets:
/// two of flight and one of the bounce.
struct BouncingMoth {
    Projectile& pet;
    /// Steps until it rests, or until it bounces again.
    float& wait() const { return pet.localAI[0]; }
    int frames() const { return Main::projFrames[pet.type]; }

    bool CanRest() const {
        const Point middle = pet.Center().ToTileCoordinates();
        // It must be all but still, and the world check comes before tiles are read by these
        // coordinates.
        if (pet.velocity.Length() > 0.01f || !WorldGen::InWorld(middle.X, middle.Y)) {
            return false;
        }
        // The middle's own row and the three below must be free and the fourth below solid. Only
        // the column under the middle is tested.
        for (int row = 0; row < 4; row++) {
            if (WorldGen::SolidTileAllowBottomSlope(middle.X, middle.Y + row)) {
                return false;
            }
        }
        return WorldGen::SolidTileAllowBottomSlope(middle.X, middle.Y + 4);
    }

    void Bounce() const {
        constexpr int kLandingFrame = 31;
        // Kept at 0 so that the countdown in Rest stays at or below zero and calls this again in
        // each step until the last frame is done.
        wait() = 0;
        // Lifts a flight frame to the first frame of the third sheet, and leaves a bounce under
        // way alone.
        pet.frame = Max(pet.frame, frames() * 2);
        if (!Advances(pet, pet.frame > 30 ? 3 : 2)) {
            return;
        }
        if (pet.frame == kLandingFrame) {
            SoundEngine::PlaySound(SoundID::GlommerBounce, pet.Bottom());
        }
        if (++pet.frame >= frames() * 3) {
            // The next bounce comes after 200 to 349 steps of rest.
            wait() = ToFloat(Main::rand().Next(150) + 200);
            pet.frame = 0;
        }
    }

    void Rest() const {
        const bool rests = CanRest();
        // Any step in which it can't rest starts the wait anew, so the first bounce needs 300
        // resting steps in a row.
        wait() = rests ? wait() - 1 : 300;
        if (rests && wait() <= 0) {
            Bounce();
        } else {
            Animate(pet, 4, frames() * 2);
        }
    }
};

void PoseAtRest(Projectile& pet) {
    if (pet.type == VazArUdivoraPet) {
        pet.rotation = pet.velocity.X * 0.125f;
    } else {
        SettleRotation(pet);
    }
    switch (pet.type) {
    case SuspiciousTentacle:
        Animate(pet, 6);
        break;
    case VazArUdivoraPet:
    case TwinsPet:
        // A run of flight frames ends first.
        if (Advances(pet, 5)) {
            const int end = pet.type == TwinsPet ? 18 : Main::projFrames[pet.type];
            pet.frame++;
            // Frames 0 to 5 are the resting loop. A pet that slows down on frame 12 plays on to
            // the end of its flight frames before it returns to 0.
            pet.frame = pet.frame == 6 || pet.frame >= end ? 0 : pet.frame;
        }
        break;
    case DurezozuPet:
        if (Advances(pet, 5)) {
            pet.frame++;
            if (pet.frame == 8 || pet.frame >= Main::projFrames[pet.type]) {
                // At the end of either run, one time in 15 the frames from 8 on are played, and
                // otherwise the loop from 0 to 7.
                pet.frame = OneIn(15) ? 8 : 0;
            }
        }
        break;
    case FairyQueenPet:
    case IceQueenPet:
        Animate(pet, 5);
        break;
    default:
        BouncingMoth{pet}.Rest();
        break;
    }
}

// The tentacle's eye.

constexpr int kOreReach = 17;

// A view of one pet's state, built anew in each step. The accessors return references into the
// projectile's own slots, which is how the values last between steps.
struct Tentacle {
    Projectile& pet;
    const Player& owner;

    /// Steps since it saw ore; 0 when it remembers none.
    float& oreMemory() const { return pet.ai[0]; }
    float& oreAngle() const { return pet.ai[1]; }
    /// The mood, in full turns, and the angle of the look.
    float& look() const { return pet.localAI[0]; }
    /// The expression, and as its fraction how far the eye is open.
    float& expression() const { return pet.localAI[1]; }
};

void SenseOre(const Tentacle& tentacle) {
    Projectile& pet = tentacle.pet;
    // A sighting sets the memory to 1, so it is forgotten 59 steps later unless ore is seen again.
    if (tentacle.oreMemory() > 0 && ++tentacle.oreMemory() >= 60) {
        tentacle.oreMemory() = tentacle.oreAngle() = 0;
    }
    if (!OneIn(15) || pet.Distance(tentacle.owner.Center()) >= ToFloat(Main::screenWidth())) {
        return;
    }
    const Point middle = pet.Center().ToTileCoordinates();
    // Keeps the whole square inside the world: the lowest column read is 1 and the highest is
    // maxTilesX - 1.
    const int middleX = Clamp(middle.X, kOreReach + 1, Main::maxTilesX - kOreReach - 1);
    const int middleY = Clamp(middle.Y, kOreReach + 1, Main::maxTilesY - kOreReach - 1);
    float nearest = std::numeric_limits<float>::infinity();
    for (int x = middleX - kOreReach; x <= middleX + kOreReach; x++) {
        for (int y = middleY - kOreReach; y <= middleY + kOreReach; y++) {
            // One draw serves two choices: 0 to 3 lets the tile be looked at, which is half of
            // them, and 0 or 1 also makes its ore sparkle.
            const int draw = Main::rand().Next(8);
            if (draw > 3 || Vector2(x - middleX, y - middleY).Length() >= kOreReach) {
                continue;
            }
            const Tile tile = Main::tile(x, y);
            if (!tile.active() || !Main::IsTileSpelunkable(tile)) {
                continue;
            }
            const Vector2 ore(x * kTileSize + 8, y * kTileSize + 8);
            // Each nearer find overwrites the angle, so the scan ends with the nearest ore among
            // the tiles drawn.
            if (pet.Distance(ore) < nearest) {
                nearest = pet.Distance(ore);
                tentacle.oreMemory() = 1;
                tentacle.oreAngle() = pet.AngleTo(ore);
            }
            if (draw <= 1) {
                Emit({Vector2(x, y) * kTileSize, 16, 16},
                     {.type = DustID::TreasureSparkle, .alpha = 150, .scale = 0.3f, .pace = 0.1f, .fadeIn = 0.75f});
            }
        }
    }
}

struct Gaze {
    // The order matters, because the mood's number is stored in look() as whole turns.
    enum Mood { Idle, Following, Enemy, Critter, Ore };

    Mood mood = Idle;
    float angle = 0;
    int expression = 0;
    bool wide = true;
    float ease = 0.1f;
};

// The first match wins: a fast owner, then the nearest enemy, then the nearest critter, then
// remembered ore, then the way the owner faces.
Gaze ChooseGaze(const Tentacle& tentacle) {
    const Projectile& pet = tentacle.pet;
    const float ownersSpeed = tentacle.owner.velocity.Length();
    if (ownersSpeed > 3) {
        return {Gaze::Following, pet.AngleTo(pet.Center() + tentacle.owner.velocity), -10};
    }

    const NPC* enemy = nullptr;
    const NPC* critter = nullptr;
    // The starting distances double as limits of sight, as only something nearer than them is
    // taken.
    float enemyDistance = 500;
    float critterDistance = 300;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (!npc.active || !npc.chaseable || npc.dontTakeDamage || npc.immortal) {
            continue;
        }
        const bool isCritter = npc.friendly || npc.lifeMax <= 5;
        // A reference, so that the assignment below updates the record of the right kind.
        float& nearest = isCritter ? critterDistance : enemyDistance;
        if (const float distance = pet.Distance(npc.Center()); distance < nearest) {
            nearest = distance;
            (isCritter ? critter : enemy) = &npc;
        }
    }
    if (enemy != nullptr) {
        return {Gaze::Enemy, pet.AngleTo(enemy->Center()), -12};
    }
    if (critter != nullptr) {
        return {Gaze::Critter, pet.AngleTo(critter->Center()), 6};
    }
    if (tentacle.oreMemory() > 0) {
        return {Gaze::Ore, tentacle.oreAngle(), 10, false};
    }
    return {Gaze::Idle, tentacle.owner.direction == 1 ? 0 : 3.1416028f, 0, false, 0.12f};
}

float MovedTowards(float value, float goal, float step) {
    return value < goal ? Min(value + step, goal) : Max(value - step, goal);
}

void MoveEye(const Tentacle& tentacle) {
    // Undoes the packing done below. Mood 2 with angle 0 is stored as 4 pi + pi; the remainder by
    // a full turn is pi, and taking pi off gives 0 again.
    const float oldAngle = Mod(tentacle.look(), MathHelper::TwoPi) - MathHelper::Pi;
    // Rounding down also splits negative values rightly: -9.5 is level -10 with the eye half open.
    const float level = std::floor(tentacle.expression());
    const float openness = tentacle.expression() - level;
    const Gaze gaze = ChooseGaze(tentacle);
    if (gaze.mood == Gaze::Ore && OneIn(10)) {
        const Vector2 pupil = tentacle.pet.Center() + Utils::ToRotationVector2(oldAngle) * (6 * openness);
        Emit({pupil - Vector2(4, 4), 8, 8},
             {.type = DustID::TreasureSparkle, .alpha = 150, .scale = 0.3f, .pace = 0.1f, .fadeIn = 0.75f});
    }

    // Blending directions and not angles lets the eye turn the short way across the jump between
    // pi and -pi.
    const Vector2 look =
        Vector2::Lerp(Utils::ToRotationVector2(oldAngle), Utils::ToRotationVector2(gaze.angle), gaze.ease);
    tentacle.look() = static_cast<float>(gaze.mood) * MathHelper::TwoPi + look.ToRotation() + MathHelper::Pi;
    const float opened = gaze.wide ? openness + 0.05f : MovedTowards(openness, 0.75f, 0.05f);
    // The level goes one unit a step towards its goal, so 0 to -12 takes 12 steps. Openness stops
    // at 0.999, since a full 1 would carry over into the level.
    tentacle.expression() = level + SignOf(gaze.expression - level) + Clamp(opened, 0.0f, 0.999f);
}

} // namespace

void AI_124_FloatingPet(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    if (owner.dead) {
        projectile.Kill();
        return;
    }
    LiveByBuff(projectile);
    projectile.direction = projectile.spriteDirection = owner.direction;
    ShineAround(projectile, owner);
    Follow(projectile, owner);
    // Follow sets a tenth of the way as velocity, so more than 6 means that the place is over 60
    // pixels off.
    if (projectile.velocity.Length() > 6) {
        PoseInHaste(projectile);
    } else {
        PoseAtRest(projectile);
    }
    if (projectile.type == SuspiciousTentacle) {
        const Tentacle tentacle{projectile, owner};
        // Sensing goes first, so the eye can turn to new ore in the same step.
        SenseOre(tentacle);
        MoveEye(tentacle);
    }
}

} // namespace sod::ProjectileAI
