// How each walking pet flies back to its owner, and what it leaves in the air.

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Gore.h"
#include "game/projectile/ai/companions/walkers/Walker.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TypeProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

/// The part of a trail's speed that the dust keeps.
constexpr float kTrailPace = 0.2f;

// Ways to set spriteDirection from the speed across. Back and AheadWhenFast hold the old side at
// 0.5 or less, so a pet that hovers does not flicker. The other three decide on each tick.
enum class Facing { Back, Ahead, AheadMirrored, AheadWhenFast, Right };

// Picks the formula in TiltOf. What a row's amount means depends on it: a factor, a limit or an
// angle in radians.
enum class Tilt {
    /// By the speed across, times an amount.
    Lean,
    /// The same, but never by more than the amount.
    SlightLean,
    /// By the speed downwards.
    Dive,
    /// Head first, with a sprite that stands upright.
    Headlong,
    /// Along the flight, with a sprite that faces left and is turned by the amount when it is mirrored.
    Sideways,
    /// Along the flight, with a sprite that faces right.
    Forwards,
};

// Stands for the highest frame of the pet's own sheet, which FlapByFrames looks up in projFrames.
constexpr int kLastFrame = -1;

// One row of the table below. Rows are filled by position, so a field added or moved in the middle
// shifts the values of the rows. A pet without a row gets these defaults: it runs through its
// whole sheet and leans by a tenth of its speed.
struct Flight {
    int first = 0;
    int last = kLastFrame;
    int pace = 4;
    Tilt tilt = Tilt::Lean;
    // For Forwards this is not read.
    float amount = 0.1f;
    Facing facing = Facing::Back;
    // Frames to advance at a time. BabyDino takes 1 here and 2 while it rises.
    int step = 1;
    /// The step while it rises.
    int climb = 0;
};

// Angle 0 points right, so a sprite drawn upright needs a quarter turn to fly head first.
constexpr float kUpright = MathHelper::PiOver2;

// clang-format off
constexpr auto kFlights = Sets::Factory.CreateGroupedSet<Flight>({}, {
    {{7, 7, 4, Tilt::Sideways, 3.14f}, {Bunny}},
    {{3, kLastFrame, 3, Tilt::Lean, 0.125f}, {Penguin}},
    {{6, 15, 6, Tilt::Lean, 0.1f, Facing::Back, 3}, {Turtle}},
    {{6, 9, 6, Tilt::Lean, 0.1f, Facing::Back, 3}, {PetLizard}},
    {{1, 4, 6, Tilt::Lean, 0.075f}, {Parrot}},
    {{7, 11, 6, Tilt::Headlong, 1.58f, Facing::Back, 3}, {Sapling}},
    {{9, 12, 5, Tilt::Dive, 0.05f, Facing::Back, 1, 2}, {BabyDino}},
    {{6, 7, 4, Tilt::Headlong, 1.58f}, {EyeSpring}},
    {{4, 6, 6, Tilt::Lean, 0.05f}, {BabySnowman}},
    {{7, 12, 2, Tilt::Headlong, 1.58f}, {Squashling}},
    {{6, 10, 5, Tilt::Lean, 0.05f}, {BlackCat}},
    {{6, 9, 1, Tilt::Headlong, 1.58f}, {CursedSapling}},
    {{7, 10, 1, Tilt::Lean, 0.1f}, {Puppy}},
    {{10, 13, 6, Tilt::Lean, 0.05f}, {BabyGrinch}},
    {{6, 9, 1, Tilt::Lean, 0.1f, Facing::AheadWhenFast}, {MiniMinotaur}},
    {{8, 11, 5, Tilt::Dive, 0.05f, Facing::Back, 1, 2}, {BabyFaceMonster}},
    {{6, 9, 7, Tilt::Dive, 0.05f}, {SugarGlider}},
    {{11, 16, 4, Tilt::Lean, 0.025f}, {FennecFox}},
    {{19, 22, 4, Tilt::Lean, 0.025f}, {BabyImp}},
    {{21, 25, 4, Tilt::Lean, 0.025f}, {BabyRedPanda}},
    {{13, 18, 4, Tilt::Headlong, kUpright}, {Plantero}},
    {{10, 13, 4, Tilt::Sideways, MathHelper::Pi}, {DynamiteKitten}},
    {{18, 23, 4, Tilt::Lean, 0.025f}, {BabyWerewolf}},
    {{6, 13, 4, Tilt::Headlong, kUpright}, {ShadowMimic}},
    {{7, 10, 4, Tilt::Sideways, MathHelper::Pi}, {VoltBunny}},
    {{6, 11, 4, Tilt::Headlong, kUpright}, {KingSlimePet, QueenSlimePet}},
    {{9, kLastFrame, 3, Tilt::Headlong, kUpright, Facing::Ahead}, {ZezavOrEzavoviPet}},
    {{9, kLastFrame, 3, Tilt::Lean, 0.025f, Facing::Ahead}, {DezazudiPet}},
    {{9, kLastFrame, 3, Tilt::Headlong, kUpright, Facing::Right}, {GolemPet}},
    {{8, kLastFrame, 3, Tilt::Headlong, kUpright, Facing::Right}, {EverscreamPet}},
    {{10, kLastFrame, 3, Tilt::Forwards, 0, Facing::Ahead}, {MartianPet}},
    {{10, kLastFrame, 3, Tilt::Lean, 0.125f, Facing::Ahead}, {SiegeOgrePet}},
    {{13, 16, 4, Tilt::SlightLean, 0.4f, Facing::Ahead}, {RuruzedivPet}},
    {{11, 11, 4, Tilt::SlightLean, 0.4f, Facing::Ahead}, {PigPet}},
    {{4, 4, 4, Tilt::Headlong, kUpright, Facing::Ahead}, {LugboxPet}},
    {{13, 15, 5, Tilt::SlightLean, 0.4f, Facing::Ahead}, {JunimoPet}},
    {{6, 9, 4, Tilt::SlightLean, 0.4f, Facing::AheadMirrored}, {BlueChickenPet}},
    {{12, 15, 3, Tilt::SlightLean, 0.35f, Facing::AheadMirrored}, {Bunbrel}},
    {{10, 14, 3, Tilt::SlightLean, 0.35f, Facing::AheadMirrored}, {CavelingGardener}},
});
// clang-format on

void Face(Projectile& pet, Facing facing) {
    const float across = pet.velocity.X;
    switch (facing) {
    case Facing::Back:
    case Facing::AheadWhenFast:
        if (Abs(across) > 0.5f) {
            // The two cases are mirror images. Flying right, Back gives -1 and AheadWhenFast gives
            // 1.
            pet.spriteDirection = (across > 0) == (facing == Facing::AheadWhenFast) ? 1 : -1;
        }
        break;
    case Facing::Ahead:
        // With no speed across, this gives -1, and the mirrored case below gives 1.
        pet.spriteDirection = across > 0 ? 1 : -1;
        break;
    case Facing::AheadMirrored:
        pet.spriteDirection = across > 0 ? -1 : 1;
        break;
    case Facing::Right:
        pet.spriteDirection = 1;
        break;
    }
}

// Reads spriteDirection, so Face must have run on the same tick.
float TiltOf(const Projectile& pet, Tilt tilt, float amount) {
    const float heading = pet.velocity.ToRotation();
    switch (tilt) {
    case Tilt::Lean:
        return pet.velocity.X * amount;
    case Tilt::SlightLean:
        // The factor is fixed here and the amount is the limit: with 0.4, the lean stops growing
        // at a speed of 16.
        return Clamp(pet.velocity.X * 0.025f, -amount, amount);
    case Tilt::Dive:
        // The direction flips the sign, so that a dive tips a mirrored sprite the mirrored way.
        return pet.velocity.Y * amount * pet.direction;
    case Tilt::Headlong:
        return heading + amount;
    case Tilt::Sideways:
        // Flying left, the heading is half a turn. Adding another half brings the mirrored sprite
        // back to level instead of upside down.
        return pet.spriteDirection == -1 ? heading : heading + amount;
    case Tilt::Forwards:
        return pet.velocity.X < 0 ? heading + MathHelper::Pi : heading;
    }
    // Reached just by a value outside the enum.
    return 0;
}

/// A hat or a crown stays behind when the pet takes off.
void LoseHeadgear(const Projectile& pet, int lastOnGround, int lastInFlight) {
    // A frame in this span means the pet was already flying, so the item drops on the first tick
    // of a flight and not on each one. The bounds must match the table: Plantero flies with frames
    // 13 to 18, hence 12 and 18.
    if (pet.frame > lastOnGround && pet.frame <= lastInFlight) {
        return;
    }
    const int gore = pet.type == Plantero       ? GoreID::PlanteroSombrero
                     : pet.type == KingSlimePet ? GoreID::KingSlimePetCrown
                                                : GoreID::QueenSlimePetCrown;
    // It starts at the top of the pet and keeps half its speed.
    Gore::NewGore({pet.Center().X, pet.position.Y}, pet.velocity * 0.5f, gore);
}

void FlapByFrames(Projectile& pet, const Flight& flight) {
    // A sheet of 14 frames ends at 13, as frames count from 0.
    const int last = flight.last == kLastFrame ? Main::projFrames[pet.type] - 1 : flight.last;
    // The climbing step counts just for rows that set one. Negative speed is upwards.
    const int step = flight.climb > 0 && pet.velocity.Y < 0 ? flight.climb : flight.step;
    switch (pet.type) {
    case SugarGlider:
        // The extra last argument, 8 for the frames 6 to 9, is the one difference from the default
        // case.
        Cycle(pet, flight.first, last, step, flight.pace, last - 1);
        break;
    case BabySnowman:
        // It curls up, and stays so.
        pet.frame = pet.frame > last ? flight.first : pet.frame;
        Cycle(pet, flight.first, last, step, flight.pace, last);
        break;
    case ShadowMimic:
    case RuruzedivPet:
        // On take-off the frame still belongs to the ground poses, so the flight is entered at a
        // chosen frame. ShadowMimic starts at 8, partway through its 6 to 13. Once inside the span
        // this is skipped.
        if (pet.frame < flight.first) {
            Show(pet, pet.type == ShadowMimic ? 8 : flight.first);
        }
        Cycle(pet, flight.first, last, step, flight.pace);
        break;
    default:
        Cycle(pet, flight.first, last, step, flight.pace);
    }
}

/// Dust that drifts against the flight. Fire rises from it.
DustLook Trail(const Projectile& pet, int type, float lift) {
    // Only the part across is reversed. A pet flying at (10, -4) gives (-5, -2), of which a fifth
    // is kept, and the lift is added upwards.
    return {.type = type,
            .speed = pet.velocity * Vector2(-0.5f, 0.5f),
            .pace = kTrailPace,
            .push = {0, -lift},
            .noGravity = true};
}

void ShedFire(const Projectile& pet) {
    // Subtracting the speed puts the fire one tick behind. This first area stands for
    // DynamiteKitten and is replaced for the others.
    DustArea area(pet.Center() - Vector2(4, 4) - pet.velocity, 10, 10);
    if (pet.type == Penguin) {
        // The flame must stay on the penguin's back, so its offset is mirrored with the sprite and
        // turned with the body.
        const Vector2 pack = Vector2(pet.spriteDirection * 12, 4).RotatedBy(ToDouble(pet.rotation));
        area = {pet.Center() + pack - Vector2(5, 5), 10, 10};
    } else if (pet.type != DynamiteKitten) {
        // The offset leads to the corner of a box 15 wide. For EverscreamPet the box lies about
        // the centre, for MartianPet it hangs down from the middle.
        const Vector2 engine(-8, pet.type == EverscreamPet ? -8 : 0);
        area = {pet.Center() + engine - pet.velocity * 0.25f, 15, 15};
    }
    // One puff in four is smoke, the rest are flames.
    DustLook look = Trail(pet, OneIn(4) ? DustID::Smoke : DustID::Torch, 0.2f);
    look.scale = 1.3f;
    Emit(area, look);
}

void ShedShadow(const Projectile& mimic) {
    // Unlike the fire, this starts one tick ahead of the pet.
    Dust& dust = Emit({mimic.Center() - Vector2(4, 4) + mimic.velocity, 8, 8}, Trail(mimic, DustID::Shadowflame, 0.2f));
    // Two statements fix the order of the random draws. As arguments of one constructor call they
    // could be evaluated in either order.
    const float x = Main::rand().Next(-10, 10) * 0.2f;
    const float y = Main::rand().Next(-10, 10) * 0.2f;
    dust.velocity += Vector2(x, y);
}

// The result is half of what is passed: 30 gives -15 to 14.5 on each axis, in steps of half a
// pixel.
Vector2 RandomOffset(int reach) {
    const float x = Main::rand().Next(-reach, reach) * 0.5f;
    const float y = Main::rand().Next(-reach, reach) * 0.5f;
    return {x, y};
}

void ShedLeaf(const Projectile& plant) {
    if (!OneIn(6)) {
        return;
    }
    const Point middle = plant.Center().ToTileCoordinates();
    const Tile below = Framing::GetTileSafely(middle.X, middle.Y + 1);
    // A leaf appears just where it has room to fall, with neither ground nor liquid in the tile
    // below.
    if (!WorldGen::SolidTile(below) && below.liquid() == 0) {
        Gore& leaf = Gore::NewGoreDirect(plant.Center() + RandomOffset(30), Vector2::Zero, GoreID::TreeLeaf_Normal);
        leaf.velocity = plant.velocity * -0.2f;
        leaf.Frame.CurrentColumn = 0;
        leaf.timeLeft = 1;
    }
}

void ShedSpark(const Projectile& bunny) {
    // The roll covers both effects, so a gore spark and a dust spark come together or not at all.
    if (!OneIn(3)) {
        return;
    }
    const Vector2 place = bunny.Center() + RandomOffset(20) - Vector2(10, 10);
    Gore::NewGore(place, bunny.velocity * 0.1f, GoreID::LightningBunnySparks, 0.5f + Main::rand().NextFloat());
    // With a pace of 0 the speed comes from the push alone. At 6 pixels a tick to the right, the
    // spark goes left at about 1.5, give or take 1 in a random direction.
    Emit({bunny.Center() - bunny.velocity * 1.5f - Vector2(7, 7), 15, 15},
         {.type = DustID::Electric,
          .pace = 0,
          .push = (Main::rand().NextVector2CircularEdge(2, 2) - bunny.velocity * 0.5f) * 0.5f,
          .size = 0.65f,
          .noGravity = true});
}

void Blaze(const Projectile& sapling) {
    Lighting::AddLight(sapling.Center(), {0.9f, 0.6f, 0.2f});
    const DustArea heart(sapling.Center() - Vector2(4, 4), 8, 8);
    // The second round is set half a tick back along the path, which fills the gap that a fast
    // sapling would leave between two ticks.
    for (int i = 0; i < 2; i++) {
        Dust& flame = Emit(heart, {.type = DustID::Torch, .alpha = 100, .pace = kTrailPace, .noGravity = true});
        // Makes the flame 1.8 to 2.7 times as large.
        flame.scale *= Main::rand().Next(10) * 0.1f + 1.8f;
        flame.position -= sapling.velocity * (0.5f * i);
        Dust& smoke = Emit(heart, {.type = DustID::Smoke,
                                   .alpha = 100,
                                   .scale = 0.5f,
                                   .pace = 0.05f,
                                   .fadeIn = Main::rand().Next(5) * 0.1f + 1});
        smoke.position -= sapling.velocity * (0.5f * i);
    }
}

/// It flaps the harder, the steeper it climbs.
void ShedWingPuff(const Projectile& pig) {
    // This is 1 straight up and 0 in level flight. A pig at rest has no direction, and UnitX then
    // stands in, so it sheds nothing.
    const float climb = -pig.velocity.SafeNormalize(Vector2::UnitX).Y;
    // The chance runs from just over 0.3 in a slight climb to 0.6 straight up. At 45 degrees it is
    // about 0.51.
    if (climb <= 0 || Main::rand().NextFloat() >= 0.3f * climb + 0.3f) {
        return;
    }
    Dust& puff = Emit(pig, {.type = DustID::Cloud,
                            .speed = pig.velocity * Vector2(0.7f, 1.2f),
                            .alpha = 150,
                            .scale = 0.6f,
                            .fadeIn = 1,
                            .noGravity = true});
    const float x = Main::rand().NextFloatDirection() * 30;
    const float y = Main::rand().NextFloatDirection() * 10;
    // Replaces just the speed across and leaves the vertical one from Emit. With the factor below,
    // 0.21 of the pig's speed remains.
    puff.velocity.X = pig.velocity.X * 0.3f;
    puff.position = pig.Top() + Vector2(x, y - 10);
    puff.velocity *= 0.7f;
    // Comes after the speed is final, so the puff starts two ticks along its own path.
    puff.position += puff.velocity * 2;
}

} // namespace

// Poses the pet in a fixed order. The headgear test needs the frame of the last tick, so it
// precedes the flapping, and the tilt needs the side chosen by Face.
void PoseFlyingPet(Walker& walker) {
    Projectile& pet = walker.pet;
    // The spider has no use for the table: it curls into one frame and rolls, its angle adding up
    // with the speed across.
    if (pet.type == Spider) {
        Show(pet, 11);
        walker.Resize(54);
        pet.rotation += pet.velocity.X * 0.01f;
        return;
    }
    if (pet.type == Plantero) {
        LoseHeadgear(pet, 12, 18);
    } else if (IsAnyOf(pet.type, {KingSlimePet, QueenSlimePet})) {
        LoseHeadgear(pet, 5, 11);
    }
    const Flight& flight = kFlights[pet.type];
    Face(pet, flight.facing);
    FlapByFrames(pet, flight);
    pet.rotation = TiltOf(pet, flight.tilt, flight.amount);
}

// Pets without a case leave nothing behind. For the penguin the place of the fire depends on its
// present rotation and side.
void ShedFlightTrail(const Walker& walker) {
    const Projectile& pet = walker.pet;
    switch (pet.type) {
    case Bunny: {
        // No lift, as this cloud should not rise like fire.
        DustLook cloud = Trail(pet, DustID::Cloud, 0);
        cloud.alpha = 50;
        cloud.scale = 1.7f;
        Emit({pet.Center() - Vector2(4, 4) - pet.velocity, 8, 8}, cloud);
        break;
    }
    case Penguin:
    case DynamiteKitten:
    case EverscreamPet:
    case MartianPet:
        ShedFire(pet);
        break;
    case ShadowMimic:
        ShedShadow(pet);
        break;
    case Plantero:
        ShedLeaf(pet);
        break;
    case VoltBunny:
        ShedSpark(pet);
        break;
    case CursedSapling:
        Blaze(pet);
        break;
    case PigPet:
        ShedWingPuff(pet);
        break;
    }
}

} // namespace sod::ProjectileAI
