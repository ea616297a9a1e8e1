// The trail of the standard sprite path: copies of the sprite at old positions, fading and changing in size.

#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Weapons.h"
#include "game/state/GameRandom.h"
#include "game/state/Palette.h"
#include "game/state/TypeProperties.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/StandardPath.h"

namespace sod::ProjectileDrawing {
namespace {

// Says which old positions get a copy and how the copies change with age. A positive step draws
// from young to old, and a negative one from old to young, so that younger copies lie on top. The
// defaults draw ages 5 down to 1.
struct Trail {
    // The ages drawn: from `first` in steps of `step`, short of `end`.
    int first = 5;
    int step = -1;
    int end = 0;
    /// The scale that a copy of age `scaleAge` has.
    float farScale = 2.6f;
    // Sets the slope, not a limit: copies older than this go on past farScale.
    float scaleAge = 15;
    /// Turns each older copy by this part of the rotation.
    float twist = 0;
};

// The loop starts at 0 and must stay above 0, so it ends before the first copy.
constexpr Trail kNoTrail{.first = 0};

// Values stand in the order of Trail's fields, and those left out keep their defaults. {1, 2, 8,
// 0.4f} draws ages 1, 3, 5 and 7, shrinking towards 0.4, and {60, -15, 0, 1, 60} draws 60, 45, 30
// and 15. A type that is not listed gets the default trail. No entry reaches age 0, which Aged
// relies on when it divides.
constexpr auto kTrails = ProjectileID::Sets::Factory.CreateGroupedSet<Trail>(
    {},
    {
        {{1, 1, 3, 8}, {ProjectileID::SkyFracture}},
        {{1, 1, 5, 0.2f}, {ProjectileID::PhantasmalSphere}},
        {{1, 1, 5, 0.4f}, {ProjectileID::SiegeDarkMageBolt}},
        {{1, 1, 5, 1}, {ProjectileID::MoonlordBullet}},
        {{1, 1, 5, 2.6f},
         {ProjectileID::MonkStaffT2Ghast, ProjectileID::InsanityShadowFriendly, ProjectileID::InsanityShadowHostile}},
        {{1, 1, 7, 0.2f}, {ProjectileID::PhantasmalBolt, ProjectileID::ClothiersCurse}},
        {{1, 1, 8, 0.3f}, {ProjectileID::PortalGunBolt}},
        {{1, 1, 8, 0.75f}, {ProjectileID::SiegeSquireSonicBoom}},
        {{1, 1, 10, 0.7f, 15, 0.2f}, {ProjectileID::BoneGloveProj}},
        {{1, 1, 10, 1}, {ProjectileID::MoonlordArrow}},
        {{1, 1, 20, 1}, {ProjectileID::MoonlordArrowTrail}},
        {{1, 2, 8, 0.4f},
         {ProjectileID::SiegeFlameBurstTowerT1Shot, ProjectileID::SiegeFlameBurstTowerT2Shot,
          ProjectileID::SiegeFlameBurstTowerT3Shot}},
        {{1, 2, 8, 0.5f}, {ProjectileID::BrainScramblerBolt, ProjectileID::MonkStaffT3_AltShot}},
        {{1, 2, 8, 1},
         {ProjectileID::MiniSharkron, ProjectileID::MartianTurretBolt, ProjectileID::NebulaBolt,
          ProjectileID::SiegeLightningBugZap, ProjectileID::ThunderSpearShot, ProjectileID::BloodArrow,
          ProjectileID::MoonLordPet, ProjectileID::SiegeZedidPet}},
        {{1, 2, 10, 0.6f}, {ProjectileID::Meteor1, ProjectileID::Meteor2, ProjectileID::Meteor3}},
        {{1, 2, 10, 0.7f, 15, 0.2f}, {ProjectileID::MechanicWrench, ProjectileID::CombatWrench}},
        {{1, 2, 10, 1}, {ProjectileID::RayGunnerLaser, ProjectileID::MartianWalkerLaser}},
        {{1, 3, 9, 0.5f}, {ProjectileID::StarWrath, ProjectileID::SiegeBallistraProj}},
        {{1, 3, 10, 0.5f}, {ProjectileID::PhantasmalEye}},
        {{1, 3, 20, 0.5f}, {ProjectileID::Daybreak}},
        {{5, -1, 0, 1}, {ProjectileID::RockGolemRock}},
        {{6, -1, 0, 1.5f},
         {ProjectileID::StormTigerTier1, ProjectileID::StormTigerTier2, ProjectileID::StormTigerTier3}},
        {{9, -2, 0, 0.5f}, {ProjectileID::SiegePhoenixBowShot, ProjectileID::SiegeZedidArrow}},
        {{10, -2, 0, 1.3f}, {ProjectileID::HorsemanPumpkin}},
        {{12, -1, 0, 1.4f}, {ProjectileID::Smolstar}},
        {{18, -1, 0, 1}, {ProjectileID::BloodNautilusShot}},
        {{18, -2, 0, 1}, {ProjectileID::WhiteTigerPounce}},
        {{18, -2, 0, 1.3f}, {ProjectileID::BoulderStaffOfEarth, ProjectileID::SuperStarSlash, ProjectileID::Muramasa}},
        {{18, -3, 0, 1.3f}, {ProjectileID::BladeOfGrass}},
        {{19, -1, 0, 0.5f}, {ProjectileID::ThunderStaffShot}},
        {{19, -1, 0, 0.7f, 20}, {ProjectileID::FairyQueenMagicItemShot}},
        {{19, -1, 0, 1.4f}, {ProjectileID::ScytheWhipProj}},
        {{19, -3, 0, 0.5f}, {ProjectileID::SiegeZedidFireball, ProjectileID::ApprenticeStaffT3Shot}},
        {{39, -1, 0, 1.4f, 40}, {ProjectileID::HallowBossRainbowStreak}},
        {{60, -15, 0, 1, 60}, {ProjectileID::FinalFractal}},
        {{79, -1, 0, 1, 10}, {ProjectileID::HallowBossLastingRainbow}},
        {kNoTrail, {ProjectileID::BlackBolt}},
    });

Trail TrailOf(const Projectile& shot) {
    if (shot.type == ProjectileID::ChargedBlasterOrb) {
        // The trail grows with the orb: scale 1 gives length 8 and step 2, so ages 1, 3, 5 and 7.
        // Max keeps the step at 1 for small orbs, since a length below 4 would give step 0 and an
        // endless loop.
        const int length = ToInt(shot.scale * 8);
        return {1, Max(length / 4, 1), length, 0.3f};
    }
    if (shot.type == ProjectileID::DeadlySphere) {
        // Only its three kinds of dash leave a trail.
        const float attack = ChargingMinionView{shot}.phase();
        // Phase 6 draws ages 1 to 7, and phases 7 and 8 draw ages 1 to 3. Phase 7 does not twist
        // its copies.
        return attack >= 6 && attack <= 8 ? Trail{1, 1, attack == 6 ? 8 : 4, 1, 15, attack == 7 ? 0 : 0.2f} : kNoTrail;
    }
    return ProjectileID::Sets::IsAGolfBall[shot.type] ? kNoTrail : kTrails[shot.type];
}

// Changes the light before TrailColor passes it through GetAlpha, so the projectile's own
// colouring still applies on top of the tint.
Color TrailLight(int type, Color light) {
    switch (type) {
    case ProjectileID::SiegeLightningBugZap:
    case ProjectileID::ThunderStaffShot:
    case ProjectileID::ThunderSpearShot:
    case ProjectileID::MiniSharkron:
    case ProjectileID::MartianTurretBolt:
        return Color::Lerp(light, Color::Blue, 0.5f);
    case ProjectileID::BrainScramblerBolt:
        return Color::Lerp(light, Color::LimeGreen, 0.5f);
    case ProjectileID::Meteor1:
    case ProjectileID::Meteor2:
    case ProjectileID::Meteor3:
        return Color::Lerp(light, Color::Red, 0.5f);
    case ProjectileID::MoonlordArrow:
    case ProjectileID::MoonlordArrowTrail:
        // Keeps the light's colour and replaces its alpha.
        return {light, 127};
    case ProjectileID::BoulderStaffOfEarth:
        // Ignores the light, so this trail looks the same in the dark.
        return {60, 60, 60, 60};
    case ProjectileID::SiegeDrakinShot:
        return Color::Purple;
    case ProjectileID::BloodShot:
        return Color::Crimson * 0.5f;
    case ProjectileID::BloodNautilusShot:
        return light * 0.5f;
    default:
        return light;
    }
}

/// The colour of the whole trail, before each copy's age tells on it.
Color TrailColor(Projectile& shot, Color light) {
    const Color lit = shot.GetAlpha(TrailLight(shot.type, light));
    // Stays at 1 until the last 20 ticks and then falls to 0: 5 ticks left give 0.25.
    const float dying = Utils::GetLerpValue(0, 20, shot.timeLeft, true);
    switch (shot.type) {
    case ProjectileID::HallowBossLastingRainbow: {
        const Color rainbow = shot.AI_173_GetColor() * 0.4f;
        // Alpha is cut twice, by 0.4 with the colour and then by 0.6, so the rainbow covers less
        // than its brightness suggests.
        return {rainbow, ToInt(rainbow.A * 0.6f)};
    }
    case ProjectileID::HallowBossRainbowStreak:
        return HalfAlpha(shot.AI_171_GetColor()) * dying;
    case ProjectileID::FairyQueenMagicItemShot:
        return shot.GetFairyQueenWeaponsColor(0.5f) * dying;
    case ProjectileID::BatOfLight:
        return shot.AI_156_GetColor();
    case ProjectileID::Smolstar:
        return HalfAlpha(HalfAlpha(shot.GetFloatingDaggerMinionGlowColor()));
    case ProjectileID::StormTigerTier1:
    case ProjectileID::StormTigerTier2:
    case ProjectileID::StormTigerTier3: {
        // The trail shows the speed: nothing at rest, and full strength from a speed of 6. At 3
        // the colour is a quarter of the way to white and at half strength.
        const float pace = Utils::GetLerpValue(0, 6, shot.velocity.Length(), true);
        return Color(Color::Lerp(lit, Color::White, pace * 0.5f), 0) * pace;
    }
    case ProjectileID::WhiteTigerPounce: {
        // Rises over the first 0.3 of the leap, stays at 1, and falls again from 0.7 to the end.
        // At 1 the blend below has gone over to TransparentWhite entirely.
        const float leap = Utils::GetLerpValue(0, 0.3f, StormTigerView{shot}.leapProgress(), true) *
                           Utils::GetLerpValue(1, 0.7f, StormTigerView{shot}.leapProgress(), true);
        return Color::Lerp(Color(Main::OurFavoriteColor, 0) * leap, Color::TransparentWhite, leap);
    }
    case ProjectileID::InsanityShadowFriendly:
    case ProjectileID::InsanityShadowHostile:
        return Color::Black * shot.Opacity();
    default:
        return lit;
    }
}

/// From the flame's colour through that of its embers to black.
Color Cool(Color flame, Color embers, float progress) {
    // A progress of 0.25 is halfway from flame to embers, and 0.75 halfway from embers to black.
    return progress < 0.5f ? Color::Lerp(flame, embers, progress * 2)
                           : Color::Lerp(embers, Color::Black, progress * 2 - 1);
}

/// Older copies of some types lose channels, and so change their hue.
Color Aged(int type, Color color, int age, const Trail& trail) {
    // Age 1 leaves the divided channels as they are, and age 4 turns a green of 200 into 50. Age
    // must not be 0.
    const auto [r, g, b, a] = color;
    switch (type) {
    case ProjectileID::RayGunnerLaser:
        return {r, g / age, b / age, a};
    case ProjectileID::SiegeLightningBugZap:
        return {r, g / age, b, a};
    case ProjectileID::MartianWalkerLaser:
        return {r / age, g / age, b, a};
    case ProjectileID::MoonlordArrowTrail:
        return {r / age, g, b, a / age};
    case ProjectileID::SiegeSquireSonicBoom:
        // The youngest copy is treated as if it were of age 2, so it too loses half of its green,
        // blue and alpha.
        age = Max(age, 2);
        [[fallthrough]];
    case ProjectileID::SiegePhoenixBowShot:
    case ProjectileID::SiegeZedidArrow:
    case ProjectileID::Meteor1:
    case ProjectileID::Meteor2:
    case ProjectileID::Meteor3:
        return {r, g / age, b / age, a / age};
    case ProjectileID::SiegeZedidFireball:
        // Counts on a trail that runs from old to young, where `first` is the greatest age. The
        // copy of age 19 has progress 1 and is black.
        return Cool(color, Color::Purple, ToFloat(age) / trail.first);
    case ProjectileID::ApprenticeStaffT3Shot:
        return Cool(color, {128, 0, 255, 180}, ToFloat(age) / trail.first);
    default:
        return color;
    }
}

/// The trail of the reaper's spirit flickers in black and violet.
void Flicker(Sprite& copy, float strength) {
    // The caller has seeded this generator, so the look depends on the number and order of the
    // draws below.
    UnifiedRandom& random = Main::_tempSeededRandom();
    copy.color = Color::Black;
    // About one copy in three stays black. The others lie between a fifth of the way to white and
    // nearly white.
    if (random.Next(3) != 0) {
        copy.color = Color::Lerp({106, 90, 205, 127}, Color::White, random.NextFloat() * 0.8f + 0.2f);
    }
    copy.color *= strength;
    copy.position += random.NextVector2Circular(8, 8);
}

/// Each copy of these types shows the frame after the last one's.
void NextFrame(int type, Rectangle& source) {
    // The caller passes the same rectangle for the whole trail, so the steps add up from copy to
    // copy.
    if (type == ProjectileID::ScytheWhipProj) {
        source.Y = Mod(source.Y + source.Height, source.Height * Main::projFrames[type]);
    } else if (type == ProjectileID::BladeOfGrass) {
        // The seven frames are 2 pixels apart. With a height of 40 the stride is 42, and from the
        // last frame at 252 the sum of 294 wraps to 0.
        source.Y = (source.Y + source.Height + 2) % ((source.Height + 2) * 7);
    }
}

/// `nearness` grows from 0 at the far end of the trail.
void FadeCopy(const Projectile& shot, Sprite& copy, int age, int nearness) {
    const int length = ProjectileID::Sets::TrailCacheLength[shot.type];
    // Measured against the length of the position cache, not of the drawn trail. A cache of 20 and
    // a nearness of 18 give 0.6.
    copy.color *= nearness / (length * 1.5f);
    if (shot.type == ProjectileID::ScytheWhipProj) {
        // Replaces the colour, so the fade above has no effect here. Full strength is reached at
        // three quarters of the cache length.
        Flicker(copy, Utils::GetLerpValue(0, length * 0.75f, nearness, true));
    } else if (shot.type == ProjectileID::BladeOfGrass) {
        // The light is taken where the copy lies, not where the projectile is now. White light has
        // a length of about 1.73, so full light gives a factor close to 1.
        copy.color *= LightAt(shot.oldPos[age] + shot.Size() / 2).ToVector3().Length() / 1.74f;
    } else if (shot.type == ProjectileID::FinalFractal) {
        // Also replaces the faded colour. The copy is as present as the sword was `age` ticks ago:
        // a sword of age 30 gives its copy of age 15 a presence of 0.75.
        copy.color = Color::White * Utils::GetLerpValue(0, length, nearness, true) * shot.Opacity() *
                     PhantomSwordPresence(PhantomSwordView{shot}.age() - age);
    }
}

void PoseCopy(const Projectile& shot, Sprite& copy, int age, const Trail& trail) {
    const int mode = ProjectileID::Sets::TrailingMode[shot.type];
    // Read before the flip may be replaced below, so the twist follows the sprite's present
    // facing.
    const int way = HasFlag(copy.effects, SpriteEffects::FlipHorizontally) ? -1 : 1;
    // Age 1 gets no twist. At a twist of 0.2, age 3 adds 0.4 of the rotation, the other way round
    // when flipped.
    copy.rotation += (age - 1) * shot.rotation * trail.twist * way;
    // From scale 1 towards 0.5 at age 15, a copy of age 3 has scale 0.9.
    copy.scale = Vector2(MathHelper::Lerp(shot.scale, trail.farScale, age / trail.scaleAge));

    const bool remembersPose = mode >= 2 && mode <= 4;
    if (remembersPose) {
        // Adds the difference from the present rotation instead of setting the old one, which
        // keeps any turn the sprite had beyond the projectile's own.
        copy.rotation += shot.oldRot[age] - shot.rotation;
        copy.effects = shot.oldSpriteDirection[age] == -1 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    }
}

} // namespace

// Rises from 0 to 1 over ages 0 to 20, holds until 60, and is gone at 68. Age 64 gives 0.5.
float PhantomSwordPresence(float age) {
    return Utils::GetLerpValue(0, 20, age, true) * Utils::GetLerpValue(68, 60, age, true);
}

// One trail and one colour are chosen for the projectile, and each copy is then aged, faded and
// posed from the finished sprite. Aging comes before fading, because fading replaces the colour
// for some types.
void DrawAfterimages(const DrawnProjectile& drawn, const Sprite& sprite) {
    Projectile& shot = drawn.projectile;
    const Trail trail = TrailOf(shot);
    const Color color = TrailColor(shot, drawn.projLightColor);

    // These keep the pictures of their trails beside or below their own.
    Rectangle source = sprite.source;
    if (shot.type == ProjectileID::HallowBossLastingRainbow) {
        source.X += source.Width;
    } else if (shot.type == ProjectileID::Smolstar || shot.type == ProjectileID::ScytheWhipProj) {
        source.Y += source.Height;
    }
    if (shot.type == ProjectileID::ScytheWhipProj) {
        // Seeded once, before the loop: the same timeLeft repeats the same flicker, while the
        // copies still differ from one another.
        Main::_tempSeededRandom().SetSeed(shot.timeLeft);
    }

    const bool outward = trail.step > 0;
    // The test turns round with the step, as `end` is left out in both directions.
    for (int age = trail.first; outward ? age < trail.end : age > trail.end; age += trail.step) {
        // Skips ages beyond the cache and slots that are still zero because no position has been
        // stored. It must go on rather than stop, since a trail drawn from old to young meets the
        // empty slots first.
        if (age >= shot.oldPos.Count() || shot.oldPos[age] == Vector2::Zero) {
            continue;
        }

        // Runs before the copy is made, so even the first copy drawn is one frame on. Skipped ages
        // do not advance the frame.
        NextFrame(shot.type, source);
        Sprite copy = sprite.Moved(drawn.BackTo(age)).Showing(source).Tinted(Aged(shot.type, color, age, trail));
        // With ages 18 down to 1 the oldest copy gets nearness 0 and the youngest 17. With ages 1
        // to 7 and end 8 they get 1 and 7.
        FadeCopy(shot, copy, age, (outward ? trail.end : trail.first) - age);
        PoseCopy(shot, copy, age, trail);
        copy.Draw();
    }
}

} // namespace sod::ProjectileDrawing
