// The whole texture, centred on the hitbox: flails, staffs, stabs, rockets, portals and steered missiles.

#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

// Draws a projectile from its whole texture by looking up a drawing function for its type and
// handing it a centred sprite. Types without an entry in the table are drawn plainly. The sprite
// arrives by value, so each function may turn, scale or recolour its copy freely, and the order of
// its draw calls decides what lies on top. Nothing is kept between calls: movement comes from the
// projectile's own state or from this clock, which makes one full turn in radians for each unit of
// the global time.
float Clock() {
    return Main::GlobalTimeWrappedHourly * MathHelper::TwoPi;
}

/// 0 at rest and 1 at full speed.
float PaceOf(const Projectile& missile) {
    // Speed 8 and above counts as full, and speed 4 gives 0.5.
    return Utils::GetLerpValue(0, 8, missile.velocity.Length(), true);
}

void DrawPlain(DrawnProjectile&, Sprite sprite) {
    sprite.Draw();
}

// Swaps texture, frame and tint on an already posed sprite, so pivot, turn and flips have to be
// set before the call for the mask to line up.
void DrawGlowMask(const Sprite& sprite, int id, Color color) {
    sprite.From(TextureAssets::GlowMask[id]).Showing(Utils::Frame(TextureAssets::GlowMask[id])).Tinted(color).Draw();
}

// Those that only pivot elsewhere, or wear a glow mask.

void DrawAntiGravityHook(DrawnProjectile&, Sprite sprite) {
    // Keeps the pivot centred across the width and sets it four pixels below the top edge, so the
    // hook turns about that point.
    sprite.Pivoted({sprite.origin.X, 4}).Draw();
}

void DrawDrone(DrawnProjectile&, Sprite sprite) {
    sprite.Pivoted({sprite.origin.X, 14}).Draw();
}

void DrawJavelin(DrawnProjectile&, Sprite sprite) {
    sprite.Pivoted({6, 6}).Draw();
}

void DrawSquirrelHook(DrawnProjectile& drawn, Sprite sprite) {
    // Strict comparison: a hook exactly above or below its owner is not flipped.
    const bool rightOfOwner = drawn.projectile.Center().X > OwnerOf(drawn.projectile).Center().X;
    sprite.effects = rightOfOwner ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    sprite.Moved({1, -1}).Draw();
}

void DrawPaperAirplane(DrawnProjectile& drawn, Sprite sprite) {
    sprite.effects = drawn.projectile.spriteDirection < 1 ? SpriteEffects::FlipVertically : SpriteEffects::None;
    sprite.Draw();
}

void DrawStab(DrawnProjectile& drawn, Sprite sprite) {
    // Takes an eighth of a turn off when facing right and adds it when facing left.
    sprite.TurnedTo(sprite.rotation - drawn.projectile.spriteDirection * MathHelper::PiOver4).Draw();
}

void DrawVortexRocket(DrawnProjectile&, Sprite sprite) {
    sprite.Draw();
    DrawGlowMask(sprite, GlowMaskID::VortexBeaterRocket, {127, 127, 127, 0});
}

void DrawLunarHook(DrawnProjectile& drawn, Sprite sprite) {
    sprite.Draw();
    // The offset from the first hook picks the mask, so the four hook ids and the four mask ids
    // must each be consecutive and in the same order.
    DrawGlowMask(sprite, GlowMaskID::LunarHookSolar + drawn.projectile.type - ProjectileID::LunarHookSolar,
                 HalfAlpha(Color::White));
}

// Steered missiles.

void DrawMagicMissile(DrawnProjectile& drawn, Sprite sprite) {
    const float pace = PaceOf(drawn.projectile);
    // At rest the sprite stands unturned; it swings into its real rotation as it speeds up.
    sprite.rotation *= pace;
    // At rest both scales get a factor of 0.6. At full speed the factors are 0.9 and 0.48, which
    // stretches the missile along its own X axis.
    sprite.scale *= Vector2::Lerp(Vector2::One, {1.5f, 0.8f}, pace) * 0.6f;
    sprite.Draw();

    // The factor swings between 0.6 and 1.4, and the ring's radius follows the resulting scale, so
    // the ring spreads as its copies grow.
    const Sprite pulse = sprite.Tinted({80, 80, 80, 0}).Scaled(1 + std::cos(Clock()) * 0.4f);
    pulse.DrawRing(4, Spoke(sprite.rotation, pulse.scale.X * 2));
    // Drawn a second time so that the ring doesn't cover the body.
    sprite.Draw();
}

void DrawFlamelash(DrawnProjectile& drawn, Sprite sprite) {
    const Projectile& flame = drawn.projectile;
    const float pace = PaceOf(flame);
    // `oldPos` holds a top left corner, so half the size is added to reach the centre, and half a
    // step of velocity is taken off. The animation frame replaces the whole texture chosen by the
    // caller.
    sprite = sprite.CentredOn(drawn.frame()).At(ToScreen(flame.oldPos[0] + flame.Size() / 2 - flame.velocity / 2));
    // The quarter turn is removed before scaling by pace, so a resting flame stands upright
    // whatever its rotation.
    sprite.rotation = pace * (sprite.rotation - MathHelper::PiOver2);
    sprite.scale.X *= MathHelper::Lerp(1, 0.8f, pace);
    sprite.Draw();

    // The ring opens over the first six units of age. At age 3 growth is 0.5 and the radius is 2.
    const float growth = Utils::GetLerpValue(0, 6, FlameJetView{flame}.age(), true);
    sprite.Tinted(HalfAlpha(Color::White) * 0.75f).AtScale(growth).DrawRing(4, Spoke(sprite.rotation, growth * 4));
}

/// The orb shows only while it lingers; in flight it is all ribbon.
void DrawRainbowOrb(DrawnProjectile& drawn, Sprite sprite) {
    // Reversed bounds make this fall with distance: 0 pixels gives 1, 8 gives 0.75, and 32 or more
    // gives 0, which shrinks the orb to nothing.
    const float stillness = Utils::GetLerpValue(32, 0, drawn.BackTo(12).Length(), true);
    const Sprite core = sprite.TurnedTo(0).Scaled(stillness).Tinted(Color::TransparentWhite);
    const Sprite halo = core.Scaled(1.4f);
    const float radius = std::cos(Clock()) * 0.4f + halo.scale.X * 2;
    for (int i = 0; i < 6; i++) {
        // The same fraction sets both hue and angle, so each colour keeps its place among the six
        // while the clock carries the whole ring round.
        const float hue = i / 6.0f;
        halo.Moved(Spoke(Clock() + hue * MathHelper::TwoPi, radius))
            .Tinted({Main::hslToRgb(hue, 1, 0.5f) * 0.3f, 0})
            .Draw();
    }
    // Two passes over the same place make the core stronger than the halo around it.
    core.Draw();
    core.Draw();
}

// Weapons.

void DrawFlail(DrawnProjectile& drawn, Sprite sprite) {
    const Projectile& ball = drawn.projectile;
    const bool thrown = FlailView{ball}.phase() == 1;
    // Reaches back one velocity per step in this phase, up to five, so a fresh throw has no trail
    // longer than its flight. At 10 pixels a step and 3 steps it is 30 pixels long.
    const Vector2 tail = ball.velocity * -ToFloat(Min(ToInt(FlailView{ball}.phaseSteps()), 5));
    const Sprite blur = sprite.Tinted(Color(sprite.color, 127) * 0.5f);
    // The phase test sits in the loop condition, so outside the throw no copy is drawn. Copies run
    // from the far end to the ball, leaving the nearer and stronger ones on top.
    for (int i = 1; thrown && i <= 8; i++) {
        const float nearness = i / 8.0f;
        // The fourth copy lies halfway along the tail with a scale factor of about 0.86; the
        // eighth lies on the ball itself.
        blur.Moved(tail * (1 - nearness)).Faded(nearness).Scaled(MathHelper::Lerp(0.5f, 1, nearness) * 1.15f).Draw();
    }
    sprite.Draw();
}

// Poses a staff so that it turns about a point eight pixels outside a corner of its frame. A frame
// 60 wide facing right has its pivot at X 68, and one facing left at -8. Callers need the returned
// sprite, since the one they pass is left unchanged.
Sprite HeldByItsEnd(const Projectile& staff, Sprite sprite) {
    const float gravity = OwnerOf(staff).gravDir;
    sprite.origin = {staff.spriteDirection == 1 ? sprite.source.Width + 8 : -8,
                     gravity != 1 ? sprite.source.Height + 8 : -8};
    // Under reversed gravity the art is flipped, and the quarter turn makes up for the diagonal
    // the flip has changed.
    if (gravity == -1) {
        sprite.effects |= SpriteEffects::FlipVertically;
        sprite.rotation -= staff.spriteDirection * MathHelper::PiOver2;
    }
    return sprite;
}

void DrawGhastlyStaff(DrawnProjectile& drawn, Sprite sprite) {
    sprite = HeldByItsEnd(drawn.projectile, sprite);
    sprite.Draw();
    DrawGlowMask(sprite, GlowMaskID::MonkStaffT2, HalfAlpha(Color::White));
}

void DrawDragonStaff(DrawnProjectile& drawn, Sprite sprite) {
    const Projectile& staff = drawn.projectile;
    // Just the swung form is held by its end; the other keeps the centred pivot.
    const bool swung = staff.type == ProjectileID::MonkStaffT3_Alt;
    if (swung) {
        sprite = HeldByItsEnd(staff, sprite);
    }
    sprite.Draw();

    const Asset<Texture2D>& sheet = TextureAssets::GlowMask[GlowMaskID::MonkStaffT3];
    const int clock = swung ? OwnerOf(staff).itemAnimation : ToInt(MonkStaffView{staff}.age());
    // Each of the three frames lasts three ticks: a clock of 7 gives 7 % 9 / 3, which is frame 2.
    const Sprite glow = sprite.From(sheet)
                            .Showing(Utils::Frame(sheet, 1, 3, 0, clock % 9 / 3))
                            .TurnedTo(staff.rotation)
                            .Tinted(HalfAlpha(Color::White) * (swung ? 0.75f : 0.5f));
    // The faded ring goes down first, so the sharp glow stays readable on top.
    glow.Faded(0.5f).DrawRing(4, Spoke(staff.rotation, 2));
    glow.Draw();
}

void DrawCatHead(DrawnProjectile& drawn, Sprite sprite) {
    // The ribbon comes first so that the head covers its near end.
    DrawRainbowRibbon(drawn);
    sprite.Draw();
}

// Portals and the attacks of bosses.

void DrawTowerMark(DrawnProjectile& drawn, Sprite sprite) {
    DrawMarkerBeam(drawn, sprite.color);
    sprite.Draw();
}

/// Dark discs turning against each other, under a glowing sprite.
void DrawVortex(DrawnProjectile& drawn, Sprite sprite) {
    const int type = drawn.projectile.type;
    const bool bloody = type == ProjectileID::BloodNautilusTears;
    const float angle = sprite.rotation;
    Sprite disc =
        sprite.WholeOf(TextureAssets::Extra[bloody ? ExtrasID::BloodNautilusCallForHelp : ExtrasID::VortexBlack]);
    // This type turns its disc about the sprite's pivot instead of the disc texture's own.
    if (type == ProjectileID::NebulaArcanum) {
        disc.origin = sprite.origin;
    }

    // Stays between 0.85 and 1.05, and varies both the tint and the size of the first disc.
    const float wobble = std::sin(angle * 0.75f) * 0.1f + 0.95f;
    // Darkens the colour but puts the original alpha back, because blending towards opaque black
    // would also raise the alpha of a fading portal.
    const Color shadow(Color::Lerp(sprite.color, Color::Black, 0.5f), int{sprite.color.A});
    disc.Mirrored()
        .Tinted(shadow * wobble)
        .TurnedTo(0.35f - angle)
        .AtScale(0.6f + sprite.scale.X * 0.6f * wobble)
        .Draw();
    // Each chain works on a copy, so `disc` itself stays unmirrored for the last dark layer, which
    // turns the other way at half the speed.
    disc.Mirrored().TurnedTo(-angle).Draw();
    if (!bloody) {
        sprite.Mirrored().Tinted(HalfAlpha(sprite.color * 0.8f)).TurnedTo(angle * -0.7f).Draw();
    }
    disc.Faded(0.8f).TurnedTo(angle * 0.5f).Scaled(0.9f).Draw();
    // Zero alpha lets this top layer add light over the discs under premultiplied blending.
    sprite.Tinted({sprite.color, 0}).TurnedTo(bloody ? 0 : angle).Draw();
}

/// The mist is one projectile, and each volley of six shards that it sends out another.
void DrawIceMist(DrawnProjectile& drawn, Sprite sprite) {
    const Projectile& mist = drawn.projectile;
    if (IceMistView{mist}.isVolley() == 1) {
        sprite.Draw();
        return;
    }

    const Asset<Texture2D>& sheet = TextureAssets::Extra[ExtrasID::CultistIceshard];
    // Runs from 0 towards 720 pixels over 45 units of age and then starts again. At age 60 the
    // remainder is 15, so the shards are 240 pixels out.
    const float reach = 720 * Mod(IceMistView{mist}.age(), 45) / 45;
    for (int i = 0; i < 6; i++) {
        // Shards stand a sixth of a turn apart, counted from the direction of flight. With three
        // frames in rotation, opposite shards such as 0 and 3 look alike.
        const float angle = mist.velocity.ToRotation() + MathHelper::TwoPi * i / 6;
        sprite.From(sheet)
            .CentredOn(Utils::Frame(sheet, 1, 3, 0, i % 3))
            .At(ToScreen(mist.Center()) + Spoke(angle - MathHelper::PiOver2, reach))
            .TurnedTo(angle + MathHelper::Pi)
            .Draw();
    }
}

void DrawRitual(DrawnProjectile&, Sprite sprite) {
    // Turned against the main sprite, so the two spin in opposite directions.
    const Sprite ring = sprite.WholeOf(TextureAssets::Extra[ExtrasID::CultistRitual]).TurnedTo(-sprite.rotation);
    // The large pair is drawn first; the small pair would otherwise be covered by it.
    for (const float size : {1.0f, 0.42f}) {
        sprite.Scaled(size).Draw();
        ring.Scaled(size).Draw();
    }
}

void DrawQueenStinger(DrawnProjectile& drawn, Sprite sprite) {
    sprite.Draw();
    const Sprite shadow = sprite.Tinted(Color(80, 80, 80) * 0.3f).Scaled(1.5f);
    for (int i = 0; i < 4; i++) {
        // The copies trail at 0, 1.25, 2.5 and 3.75 steps of velocity behind the stinger.
        shadow.Moved(drawn.projectile.velocity * (i * -1.25f)).Faded(0.7f).Draw();
    }
    for (int i = 0; i < 3; i++) {
        shadow.Moved(Spoke(sprite.rotation + i * MathHelper::PiOver2, shadow.scale.X * 2)).Faded(0.9f).Draw();
    }
    // The second pass puts the stinger back on top of its shadows.
    sprite.Draw();
}

// Indexed directly by projectile type. A new look needs a function with this signature and an
// entry naming its types; anything not listed falls back to `DrawPlain`.
constexpr auto kLooks = ProjectileID::Sets::Factory.CreateGroupedSet<void (*)(DrawnProjectile&, Sprite)>(
    DrawPlain,
    {
        {DrawAntiGravityHook, {ProjectileID::AntiGravityHook}},
        {DrawDrone, {ProjectileID::VaskelsDrone}},
        {DrawJavelin, {ProjectileID::SiegeJavelinHostile, ProjectileID::SiegeJavelinHostileT3}},
        {DrawSquirrelHook, {ProjectileID::SquirrelHook}},
        {DrawPaperAirplane, {ProjectileID::PaperAirplaneA, ProjectileID::PaperAirplaneB}},
        {DrawStab,
         {ProjectileID::CopperShortswordStab, ProjectileID::TinShortswordStab, ProjectileID::IronShortswordStab,
          ProjectileID::LeadShortswordStab, ProjectileID::SilverShortswordStab, ProjectileID::TungstenShortswordStab,
          ProjectileID::GoldShortswordStab, ProjectileID::PlatinumShortswordStab}},
        {DrawVortexRocket, {ProjectileID::VortexBeaterRocket}},
        {DrawLunarHook,
         {ProjectileID::LunarHookSolar, ProjectileID::LunarHookVortex, ProjectileID::LunarHookNebula,
          ProjectileID::LunarHookStardust}},
        {DrawMagicMissile, {ProjectileID::MagicMissile}},
        {DrawFlamelash, {ProjectileID::Flamelash}},
        {DrawRainbowOrb, {ProjectileID::RainbowRodBullet}},
        {DrawFlail,
         {ProjectileID::BallOHurt, ProjectileID::BlueMoon, ProjectileID::Sunfury, ProjectileID::TheDaoofPow,
          ProjectileID::TheMeatball, ProjectileID::DripplerFlail, ProjectileID::FlowerPow}},
        {DrawGhastlyStaff, {ProjectileID::MonkStaffT2}},
        {DrawDragonStaff, {ProjectileID::MonkStaffT3, ProjectileID::MonkStaffT3_Alt}},
        {DrawCatHead, {ProjectileID::Meowmere}},
        {DrawTowerMark, {ProjectileID::StardustTowerMark}},
        {DrawVortex,
         {ProjectileID::VortexVortexLightning, ProjectileID::VortexVortexPortal, ProjectileID::MoonlordTurret,
          ProjectileID::BloodNautilusTears, ProjectileID::NebulaArcanum}},
        {DrawIceMist, {ProjectileID::CultistBossIceMist}},
        {DrawRitual, {ProjectileID::CultistRitual}},
        {DrawQueenStinger, {ProjectileID::QueenBeeStinger}},
    });

} // namespace

void DrawWholeTexturePath(DrawnProjectile& drawn) {
    // The frame passed on is the full texture, so a function for an animated sheet has to choose
    // its own frame.
    kLooks[drawn.projectile.type](drawn, drawn.Centred(Utils::Frame(drawn.texture())));
}

} // namespace sod::ProjectileDrawing
