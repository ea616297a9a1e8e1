// Arrows, darts, spears and festive throws, which end in splinters, leaves or ice.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

void PlayGrass(const Projectile& shot) {
    SoundEngine::PlaySound(SoundID::Grass, shot.position);
}

void PlayIce(const Projectile& shot) {
    Play(shot, SoundID::Item27);
}

struct Row {
    std::initializer_list<int> types;
    void (*sound)(const Projectile&);
    int count;
    DustLook dust;
};

const Row kRows[] = {
    {{WoodenArrowFriendly, WoodenArrowHostile, PoisonDart, VenomDartTrap}, PlayDig, 10, {.type = DustID::Wood}},
    {{PoisonDartTrap, PygmySpear}, PlayDig, 5, {.type = DustID::Wood}},
    {{Leaf, ChlorophyteArrow}, PlayGrass, 5, {.type = DustID::JunglePlants}},
    {{ChlorophyteOrb}, nullptr, 25, {.type = DustID::LeafCrystal, .pace = 1.5f, .size = 1.5f, .noGravity = true}},
    {{FrostShard}, PlayIce, 3, {.type = DustID::Snow, .size = 0.7f, .noGravity = true, .noLight = true}},
};

/// The dust that is laid back along a line of flight.
struct FlightLine {
    Vector2 way;
    float start;
    float step;
    Vector2 push;
};

void SplinterAlong(const Projectile& shot, int count, const FlightLine& line, const DustLook& look) {
    Vector2 corner = shot.position + line.way * line.start;
    for (int i = 0; i < count; i++) {
        Dust& splinter = Emit({corner, shot.width, shot.height}, look);
        MoveHalfwayIn(splinter, shot);
        splinter.velocity = (splinter.velocity + line.push) / 2;
        splinter.noGravity = true;
        corner -= line.way * line.step;
    }
}

void SplinterJavelin(const Projectile& javelin) {
    PlayDig(javelin);
    SplinterAlong(javelin, 20,
                  {.way = javelin.oldVelocity.SafeNormalize(Vector2::Zero),
                   .start = 16,
                   .step = 8,
                   .push = javelin.oldVelocity * 0.4f},
                  {.type = DustID::Tin});
}

/// The way that an upright sprite points.
Vector2 PointsAlong(const Projectile& shot) {
    return Utils::ToRotationVector2(shot.rotation - MathHelper::PiOver2);
}

void SplinterBone(const Projectile& javelin) {
    const Vector2 way = PointsAlong(javelin);
    PlayDig(javelin);
    SplinterAlong(javelin, 20, {.way = way, .start = 16, .step = 8, .push = way * 2}, {.type = DustID::Tin});
}

void SplinterTentacle(const Projectile& spike) {
    const Vector2 way = PointsAlong(spike);
    SplinterAlong(spike, 6, {.way = way, .start = 8, .step = 4, .push = way},
                  {.type = DustID::TintableDust, .color = {10, 10, 10, 150}});
}

void SplinterStake(const Projectile& stake) {
    PlayDig(stake);
    for (int i = 0; i < 20; i++) {
        const bool drops = OneIn(2);
        Emit(stake, {.type = DustID::Wood,
                     .pace = drops ? 0.75f : 2.25f,
                     .push = stake.oldVelocity * (drops ? -0.25f : -0.75f),
                     .size = drops ? 0.8f : 1.3f,
                     .noGravity = !drops});
    }
}

void ShatterNorthPoleSpear(const Projectile& spear) {
    PlayIce(spear);
    for (int i = 4; i < 31; i++) {
        Emit({spear.oldPosition - spear.oldVelocity * (30 / ToFloat(i)), 8, 8}, {.type = DustID::SnowflakeIce,
                                                                                 .speed = spear.oldVelocity,
                                                                                 .alpha = 100,
                                                                                 .scale = 1.2f,
                                                                                 .pace = 0.5f,
                                                                                 .noGravity = true});
    }
}

void ShatterBauble(const Projectile& bauble) {
    constexpr Array kColors{Color::Red, Color::Green, Color::Purple, Color::Gold, Color::White};
    const int kind = ToInt(OrnamentView{bauble}.look());
    Color color = kColors[kind > 0 && kind < 5 ? kind : 0];
    color.A = 100;
    PlayIce(bauble);
    for (int i = 0; i < 30; i++) {
        const bool floats = i < 10;
        Emit(bauble, {.type = DustID::Silver,
                      .color = color,
                      .pace = (1 + Main::rand().NextFloat()) * (floats ? 0.5f : 1.0f),
                      .noGravity = floats});
    }
}

bool DieByTable(const Projectile& shot) {
    for (const Row& row : kRows) {
        if (std::ranges::find(row.types, shot.type) != row.types.end()) {
            if (row.sound != nullptr) {
                row.sound(shot);
            }
            Emit(row.count, shot, row.dust);
            return true;
        }
    }
    return false;
}

} // namespace

bool DieInSplinters(Projectile& shot) {
    switch (shot.type) {
    case JavelinFriendly:
    case JavelinHostile:
        SplinterJavelin(shot);
        return true;
    case BoneJavelin:
        SplinterBone(shot);
        return true;
    case TentacleSpike:
        SplinterTentacle(shot);
        return true;
    case CrystalLeafShot:
        PlayGrass(shot);
        for (int i = 0; i < 15; i++) {
            Emit(shot, {.type = DustID::LeafCrystal,
                        .push = shot.oldVelocity * Main::rand().NextFloat(),
                        .size = 1.5f,
                        .noGravity = true});
        }
        return true;
    case BloodArrow:
        PlayDig(shot);
        for (int i = 0; i < 20; i++) {
            Emit(shot, {.type = DustID::Blood, .pace = 1.5f, .size = 1 + Main::rand().NextFloat() * 0.5f});
        }
        return true;
    case Stake:
        SplinterStake(shot);
        return true;
    case RottenEgg:
        PlayDig(shot);
        for (int i = 0; i < 10; i++) {
            Emit(shot, {.type = DustID::Web, .noGravity = OneIn(2)});
        }
        return true;
    case PineNeedleHostile:
    case PineNeedleFriendly:
        Emit(6, shot, {.type = DustID::PineNeedle, .size = shot.scale, .noGravity = true});
        return true;
    case NorthPoleSpear:
        ShatterNorthPoleSpear(shot);
        return true;
    case NorthPoleSnowflake:
        Emit(8, shot,
             {.type = DustID::SnowflakeIce,
              .alpha = 50,
              .pace = 0.75f,
              .push = shot.velocity * -0.025f,
              .noGravity = true});
        return true;
    case SantaBombs:
        ShatterBauble(shot);
        return true;
    case OrnamentHostile:
        PlayIce(shot);
        Emit(20, shot,
             {.type = OrnamentView{shot}.look() == 1 ? DustID::TintableDust : DustID::Gold, .noGravity = true});
        return true;
    case OrnamentFriendly:
        PlayIce(shot);
        Emit(20, shot, {.type = DustID::GemRuby - ToInt(OrnamentView{shot}.look()), .size = 0.8f, .noLight = true});
        return true;
    default:
        return DieByTable(shot);
    }
}

} // namespace sod
