// Stars that fall from the sky, out of weapons and out of cloaks. They pass through what is above the place they were
// called down to.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Views.h"
#include "game/state/RandomUtils.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

// Each step of AI_005 settles whether the star collides with tiles, plays its sound when due,
// updates its alpha, turns it and sheds a trail chosen by type. The Star view gives names to two
// slots whose meaning depends on the type: ai[1] is a height or a flag, localAI[0] a pulse
// direction or a sum of turns. ChooseCollision and Twinkle must therefore sort out the type before
// they touch either slot.
constexpr int kStarGore = 16;
constexpr int kSmallStarGore = 17;

// A view that holds only a reference, so writing through a const Star still changes the
// projectile, and copies of it share the same state.
struct Star {
    Projectile& shot;

    /// From this height down it collides with tiles.
    float& fallLine() const { return shot.ai[1]; }
    /// The stars of the night collide as soon as they have once been clear of tiles.
    float& hasBeenClear() const { return shot.ai[1]; }
    // The sign of the change in alpha: 1 makes the star fainter, -1 brighter, and 0 means not
    // started.
    float& pulse() const { return shot.localAI[0]; }
    // Shares its slot with pulse(). That works because Pulses() gives each type only one of the
    // two uses.
    float& spin() const { return shot.localAI[0]; }

    bool IsOfTheNight() const {
        return shot.type == ProjectileID::FallingStar || shot.type == ProjectileID::StarCannonStar;
    }
    // Tests a range of ids, so a new id placed between these two would count as a cloak star as
    // well.
    bool IsFromCloak() const {
        return shot.type >= ProjectileID::ManaCloakStar && shot.type <= ProjectileID::StarCloakStar;
    }
    bool Pulses() const { return IsOfTheNight() || shot.type == ProjectileID::HallowStar; }
};

// Y grows downward, and the types measure from different edges. With a line at 1000 and a height
// of 24, Starfury collides once position.Y is 976, HallowStar past 1000 and the others past 988.
// The |= keeps a collision that is already on; only Starfury is set afresh each step and can lose
// it again.
void ChooseCollision(Star star) {
    Projectile& shot = star.shot;
    if (star.IsOfTheNight()) {
        if (star.hasBeenClear() == 0 && !Collision::SolidCollision(shot.position, shot.width, shot.height)) {
            star.hasBeenClear() = 1;
            // The flag lives in ai[1] and has just changed, so the other machines need to hear of
            // it.
            shot.netUpdate = true;
        }
        shot.tileCollide |= star.hasBeenClear() != 0;
    } else if (shot.type == ProjectileID::Starfury) {
        shot.tileCollide = shot.Bottom().Y >= star.fallLine();
    } else if (shot.type == ProjectileID::HallowStar) {
        shot.tileCollide |= shot.position.Y > star.fallLine();
    } else {
        shot.tileCollide |= shot.Center().Y > star.fallLine();
    }
}

void Twinkle(Star star, float turn) {
    Projectile& shot = star.shot;
    if (!star.Pulses()) {
        // This is the lowest alpha allowed: 150, or 100 for cloak stars, until the centre reaches
        // the fall line, and 0 from there on. The star gets clearer by 15 a step but stays partly
        // transparent while above the line.
        const int faintest = shot.Center().Y >= star.fallLine() ? 0 : star.IsFromCloak() ? 100 : 150;
        shot.alpha = Max(shot.alpha - 15, faintest);
        star.spin() += turn;
        return;
    }

    // A pulse of 0 would leave alpha unchanged forever.
    if (star.pulse() == 0) {
        star.pulse() = 1;
    }
    // Alpha swings between 0 and 200 by 25 a step. From 0 it reaches 200 after eight steps; the
    // ninth gives 225, which is cut to 200 and turns the pulse around. The way down works alike,
    // so a cycle takes 18 steps.
    shot.alpha += ToInt(star.pulse() * 25);
    if (shot.alpha > 200) {
        shot.alpha = 200;
        star.pulse() = -1;
    } else if (shot.alpha < 0) {
        shot.alpha = 0;
        star.pulse() = 1;
    }
}

void ShedStar(const Projectile& shot, int type) {
    Gore::NewGore(shot.position, shot.velocity * 0.2f, type);
}

void ShedGlint(const Projectile& shot) {
    Emit(shot, {.type = DustID::PinkMagic, .speed = shot.velocity * 0.5f, .alpha = 150, .scale = 1.2f});
}

void TrailStarfury(Projectile& shot) {
    if (IsNearScreen(shot) && OneIn(20)) {
        ShedStar(shot, Main::rand().Next(kStarGore, kSmallStarGore + 1));
    }
    if (OneIn(4)) {
        Dust& glint = Emit(
            shot,
            {.type = DustID::GemAmethyst, .alpha = 127, .pace = 0.7f, .push = shot.velocity * 0.3f, .noGravity = true});
        // Half of the glints start four steps of flight further back, which stretches the trail.
        if (OneIn(2)) {
            glint.position -= shot.velocity * 4;
        }
    }
}

void TrailNightStar(Projectile& shot) {
    if (IsNearScreen(shot) && OneIn(6)) {
        // Repeated entries act as weights: three in four are small stars. The anniversary world
        // draws again with the weights reversed.
        int type = Main::rand().NextFromList({kStarGore, kSmallStarGore, kSmallStarGore, kSmallStarGore});
        if (Main::tenthAnniversaryWorld) {
            type = Main::rand().NextFromList({kStarGore, kStarGore, kStarGore, kSmallStarGore});
        }
        ShedStar(shot, type);
    }
    shot.light = 0.9f;
    // The second draw is made only when the first fails, so the anniversary odds are 1/20 + 19/20
    // * 1/15, about one in nine.
    if (OneIn(20) || (Main::tenthAnniversaryWorld && OneIn(15))) {
        ShedGlint(shot);
    }
}

void TrailManaStar(Projectile& shot) {
    if (IsNearScreen(shot) && OneIn(6)) {
        ShedStar(shot, kSmallStarGore);
    }
    // Adding the height to the rotation makes the glow circle the star as it falls, at 12 units
    // times its scale.
    const float angle = shot.rotation + shot.position.Y / 200;
    const Vector2 place = shot.Center() + Vector2(0, shot.scale * 12).RotatedBy(ToDouble(angle)) - shot.velocity * 0.5f;
    for (int i = 0; i < 3; i++) {
        const Vector2 speed = shot.velocity * (0.2f * ToFloat(i));
        // Each of the three speeds, 0, 0.2 and 0.4 of the star's own, gets a blue mote and then a
        // smaller white one in the same place, six motes a step.
        for (const auto& [color, scale] : {std::pair{Color::Blue, 1.0f}, std::pair{Color::White, 0.4f}}) {
            Dust& glow = Dust::NewDustPerfect(place, DustID::RainbowMk2, speed, 0, color, scale);
            glow.noLight = true;
            glow.noGravity = true;
        }
    }
}

void TrailCloakStar(Projectile& shot) {
    if (IsNearScreen(shot) && OneIn(24)) {
        ShedStar(shot, Main::rand().NextFromList({kStarGore, kSmallStarGore}));
    }
    if (OneIn(3)) {
        Emit(shot, {.type = DustID::GemAmethyst, .alpha = 127, .pace = 0.5f, .noGravity = true});
    }
}

// Also called by TrailWrath, so a change here shows on some StarWrath shots too.
void TrailHallowStar(Projectile& shot) {
    shot.light = 0.9f;
    if (OneIn(10)) {
        ShedGlint(shot);
    }
    if (OneIn(20)) {
        ShedStar(shot, Main::rand().Next(kStarGore, kSmallStarGore + 1));
    }
}

void TrailWrath(Projectile& shot) {
    if (OneIn(16)) {
        // A random turn of up to a quarter circle either way, then the turn into flight direction,
        // so the glint leaves from the front half of the star.
        const Vector2 side = Utils::RotatedByRandom(Vector2::UnitX, ToDouble(MathHelper::PiOver2))
                                 .RotatedBy(ToDouble(shot.velocity.ToRotation()));
        Emit(shot, {.type = DustID::PinkMagic,
                    .alpha = 150,
                    .scale = 1.2f,
                    .pace = 0,
                    .push = side * 0.66f,
                    .place = shot.Center() + side * 12});
    }
    if (OneIn(48)) {
        Gore& star = Gore::NewGoreDirect(shot.Center(), shot.velocity * 0.2f, kStarGore);
        star.velocity = star.velocity * 0.66f + shot.velocity * 0.3f;
    }
    // ChooseCollision reads the same slot as a height, so a StarWrath with the value 1 also
    // collides as soon as its centre is below 1.
    if (Star{shot}.fallLine() == 1) {
        TrailHallowStar(shot);
    }
}

void ShowTrail(Projectile& shot) {
    switch (shot.type) {
    case ProjectileID::Starfury:
        TrailStarfury(shot);
        break;
    case ProjectileID::FallingStar:
    case ProjectileID::StarCannonStar:
        TrailNightStar(shot);
        break;
    case ProjectileID::ManaCloakStar:
        TrailManaStar(shot);
        break;
    case ProjectileID::StarVeilStar:
    case ProjectileID::StarCloakStar:
        TrailCloakStar(shot);
        break;
    case ProjectileID::HallowStar:
        TrailHallowStar(shot);
        break;
    case ProjectileID::StarWrath:
        TrailWrath(shot);
        break;
    default:
        break;
    }
}

} // namespace

void AI_005(Projectile& projectile) {
    // The stars that lie in wait for a careless player go out at dawn.
    if (projectile.type == ProjectileID::FallingStar && projectile.damage == 1000 && Main::dayTime &&
        !Main::remixWorld) {
        // The step goes on after this, so sound and trail can still appear once more.
        projectile.Kill();
    }
    const Star star{projectile};
    ChooseCollision(star);
    if (projectile.soundDelay == 0) {
        // Waits 20 to 59 counts until the next sound, so that stars in a group drift out of time.
        projectile.soundDelay = 20 + Main::rand().Next(40);
        SoundEngine::PlaySound(SoundID::Item9, projectile.position);
    }

    // Faster stars spin faster, toward the side they face: a velocity of (3, 10) gives 13 * 0.01 =
    // 0.13 radians a step.
    const float turn = ManhattanLength(projectile.velocity) * 0.01f * ToFloat(projectile.direction);
    Twinkle(star, turn);
    if (projectile.type == ProjectileID::StarWrath) {
        PointAlongFlight(projectile, -MathHelper::PiOver2);
    } else {
        projectile.rotation += turn;
    }
    ShowTrail(projectile);
}

} // namespace sod::ProjectileAI
