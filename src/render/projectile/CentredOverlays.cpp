// Glows, echoes and moving parts that lie over a centred frame.

#include "base/random/FastRandom.h"
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Companions.h"
#include "game/state/Colors.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/state/TypeProperties.h"
#include "game/world/light/Lighting.h"
#include "render/projectile/CentredFrames.h"
#include "render/projectile/DrawProjectiles.h"

namespace sod::ProjectileDrawing {

using namespace ProjectileID;

namespace {

// Lays glows, echoes and separately moving parts over a frame that has just been drawn.
// DrawOverFrame picks the overlay by type and passes types it does not list to DrawLimbs, which
// draws nothing for those it does not know either. The overlays start from copies of the arranged
// sprite, so they follow its position, pivot and scale unless they replace them. Some rely on the
// underlays having cut the sheet into columns before. Colours with zero alpha, like this one, add
// light instead of covering what lies below.
constexpr Color kGlow{255, 255, 255, 0};

// Swaps the texture and keeps the source and pivot, so a mask must have the same layout as the
// sheet it covers.
void DrawMask(const Sprite& sprite, int mask, Color color) {
    sprite.From(TextureAssets::GlowMask[mask]).Tinted(color).Draw();
}

// Sentries.

void DrawTowerFlame(const Projectile& tower, const Sprite& sprite) {
    // Swells from 0 to 2 and back once every 100 units of the cycle. It drives both distance and
    // strength: at 0 the four copies lie 2 pixels out at full tint, at 50 they coincide at half
    // tint.
    const float swell = std::cos(SiegeSentryView{tower}.cycle() / 100 * MathHelper::TwoPi) + 1;
    // Halving the offset maps ids that lie two apart to neighbouring masks: an offset of 4 gives
    // the third one.
    const int mask = GlowMaskID::SiegeFlameBurstTowerT1 + (tower.type - SiegeFlameBurstTowerT1) / 2;
    sprite.From(TextureAssets::GlowMask[mask])
        .Tinted(Color(140, 100, 40, 0) * (swell * 0.25f + 0.5f))
        .DrawRing(4, {swell, 0.0f});
}

void DrawCrystalEchoes(const Projectile& crystal, const Sprite& sprite) {
    // Breathes between 5 and 7 pixels once every 60 units of the cycle.
    const float radius = std::cos(SiegeSentryView{crystal}.cycle() / 60 * MathHelper::TwoPi) + 6;
    sprite.Faded(0.2f).DrawRing(4, {0.0f, radius});
}

void DrawPortalHalos(const Sprite& sprite) {
    const Sprite halo = sprite.Tinted({sprite.color, 0}).TurnedTo(sprite.rotation - MathHelper::PiOver2);
    halo.WholeOf(TextureAssets::Extra[ExtrasID::PortalGateHalo2]).Faded(0.3f).Draw();
    halo.WholeOf(TextureAssets::Extra[ExtrasID::PortalGateHalo]).Faded(0.13f).Scaled(0.9f).Draw();
}

// Stardust.

/// A burst of fists around the guardian's punch.
void DrawProj_StardustGuardianPunching(const Projectile& guardian) {
    // The fists are not stored anywhere: six new ones are rolled at each draw, so they would keep
    // flickering while the game is paused.
    if (Main::gamePaused) {
        return;
    }
    auto& random = Main::rand();
    // Starts 20 pixels behind the guardian's centre, so that the fists seem to come from its body.
    const Vector2 base =
        guardian.Center() - Utils::ToRotationVector2(guardian.rotation) * (20.0f * guardian.spriteDirection);
    const Sprite fist = Sprite().WholeOf(TextureAssets::Extra[ExtrasID::StardustJellyfishSmall]);
    for (int i = 0; i < 6; i++) {
        const float age = random.NextFloat();
        // Rises until age 0.3, stays full until 0.5 and falls to 0 at 1. An age of 0.75 gives 1 *
        // 0.5 = 0.5.
        const float strength = Utils::GetLerpValue(0, 0.3f, age, true) * Utils::GetLerpValue(1, 0.5f, age, true);
        const float reach = random.NextFloat() * 0.5f + 1;
        // Strays at most 0.04 of a turn, about 14 degrees, to either side of the punch. Facing
        // left adds half a turn.
        const float angle = random.NextFloatDirection() * MathHelper::TwoPi * 0.04f + guardian.rotation +
                            (guardian.direction == 1 ? 0 : MathHelper::Pi);
        // Between 36 pixels, for the shortest reach at age 0, and 64, for the longest at age 1.
        const float distance = reach * 16 + MathHelper::Lerp(0, 20, age) + 20;
        const Vector2 place = base + Utils::ToRotationVector2(angle) * distance + random.NextVector2Circular(20, 20);
        const Sprite glow = fist.At(ToScreen(place))
                                .TurnedTo(angle + MathHelper::PiOver2)
                                .AtScale(0.8f * reach * MathHelper::Lerp(0.6f, 1, strength));
        glow.Tinted(Color(255, 255, 255, 127) * (strength * 0.5f)).DrawUndyed();
        glow.Tinted(HalfAlpha(Color::White * strength) * 0.5f).Scaled(0.8f).DrawUndyed();
    }
}

void DrawStardust(const Projectile& minion, const Sprite& sprite) {
    // The ring widens with the owner's ghostFade, up to 5 pixels for a value of 1; at 0 it would
    // lie exactly on the body, so it is left out.
    if (const float fade = OwnerOf(minion).ghostFade; fade != 0) {
        sprite.Faded(0.1f).DrawRing(4, {0.0f, fade * 5});
    }
    // The punch belongs to phase 2, but the fists wait for frame 14 of the animation.
    if (minion.type == StardustGuardian && StardustGuardianView{minion}.phase() == 2 && minion.frame >= 14) {
        DrawProj_StardustGuardianPunching(minion);
    }
}

// Others.

/// The pupil looks where the behaviour says, and widens with its mood.
void DrawPupil(const Projectile& tentacle, const Sprite& sprite) {
    constexpr float kFollowing = 1;
    // One number carries two values: its whole turns tell the mode, and the rest is the direction
    // plus pi. A look of 3.5 pi is one whole turn, so the reach is 7, and the remaining 1.5 pi
    // gives an angle of pi / 2.
    const float look = TentaclePetView{tentacle}.look();
    // Packed in the same way: the whole part sets the pupil's size, the fraction how far it moves
    // out. An expression of 2.5 gives a scale of 1.04 and half the reach.
    const float level = std::floor(TentaclePetView{tentacle}.expression());
    const float openness = TentaclePetView{tentacle}.expression() - level;
    const float reach = std::trunc(look / MathHelper::TwoPi) == kFollowing ? 7 : 5;
    const float angle = std::fmod(look, MathHelper::TwoPi) - MathHelper::Pi;
    Sprite pupil = sprite.WholeOf(TextureAssets::Extra[ExtrasID::SuspiciousTentacle]);
    // The angle already says where the pupil goes, so it must not be mirrored with the body.
    pupil.effects = SpriteEffects::None;
    pupil.Moved(Spoke(angle, openness * reach * tentacle.scale)).AtScale(1 + 0.02f * level).Draw();
}

/// Her flower opens and changes its colour as she grows.
void DrawFlower(const Projectile& ghost, const Sprite& sprite) {
    const int growth = OwnerOf(ghost).ownedProjectileCounts[ZavuzezCounter];
    Vector3 hue(0, 1, 0.6f);
    if (growth >= 4 && growth <= 6) {
        hue = Main::rgbToHsl(Color::HotPink) + Vector3(-0.05f, 0, 0.1f);
    }
    // Every three steps of growth turn the hue back by 0.13; the integer division gives 0 for 1 to
    // 3, 1 for 4 to 6 and 2 for 7 to 9. Adding 1 first keeps the hue from going negative: growth 7
    // gives 1 - 0.26 = 0.74.
    hue.X = std::fmod(1 + hue.X - 0.13f * ((growth - 1) / 3), 1.0f);
    Rectangle column = sprite.source;
    // Column 0 is the body, as DrawUnderZavuzez set it, and 1 to 3 are the flower's stages. Growth
    // 1, 2 and 3 show columns 1, 2 and 3, and growth 4 starts again at 1.
    column.X += column.Width * ((growth + 2) % 3 + 1);
    sprite.Showing(column).Tinted(Lighting::GetColor(ghost.Center().ToTileCoordinates(), Main::hslToRgb(hue))).Draw();
}

void DrawRocketGlow(const Projectile& rocket, const Sprite& sprite) {
    Rectangle glow = sprite.source;
    // DrawUnderRocket left the source on the first of three columns; one width further lies the
    // glow.
    glow.X += glow.Width;
    sprite.Showing(glow).Tinted({rocket.GetCeleb2Color(), 80}).Draw();
}

} // namespace

void DrawOverFrame(const DrawnProjectile& drawn, const Sprite& sprite) {
    const Projectile& shot = drawn.projectile;
    // Half the transparency is taken from the glow's brightness. At alpha 255 this is 127, so the
    // channels below end at 0 or 1 and do not go negative.
    const int dim = shot.alpha / 2;
    switch (shot.type) {
    case StardustJellyfishSmall:
        return DrawMask(sprite, GlowMaskID::StardustJellyfishSmall, kGlow);
    case NebulaEye:
        return DrawMask(sprite, GlowMaskID::NebulaEye, kGlow);
    case TruffleSpore:
        return DrawMask(sprite, GlowMaskID::TruffleSpore, {127 - dim, 127 - dim, 127 - dim, 0});
    case StardustCellMinion:
        return DrawMask(sprite, GlowMaskID::StardustCellMinion, {128 - dim, 128 - dim, 128 - dim, 0});
    case StardustCellMinionShot:
        return DrawMask(sprite, GlowMaskID::StardustCellMinionShot, {128 - dim, 128 - dim, 128 - dim, 0});
    case SiegeExplosiveTrapT1:
    case SiegeExplosiveTrapT2:
    case SiegeExplosiveTrapT3:
        // Relies on the three trap types and their masks being numbered in the same order without
        // gaps.
        return DrawMask(sprite, GlowMaskID::SiegeExplosiveTrapT1 + shot.type - SiegeExplosiveTrapT1,
                        {255, 255, 255, 127});
    case ScarabBomb:
        // The mask shows just while the bomb lies completely still.
        if (shot.velocity == Vector2::Zero) {
            DrawMask(sprite, GlowMaskID::ScarabBomb, Colors::AlphaDarken(Color::White));
        }
        return;
    case Celeb2Rocket:
    case Celeb2RocketExplosive:
    case Celeb2RocketLarge:
    case Celeb2RocketExplosiveLarge:
        return DrawRocketGlow(shot, sprite);
    case RainbowCrystalExplosion:
        // An upright copy crosses the turned frame and makes a star, as DrawUnderCrystalBlast does
        // at twice the size.
        return sprite.TurnedTo(0).Draw();
    case SandnadoHostileMark:
        // Narrower and shorter than the sand-coloured copy from DrawUnderMark, which therefore
        // shows as a rim around it.
        return sprite.TurnedTo(0).AtScale(sprite.scale * Vector2(1, 8)).Draw();
    case SiegeFlameBurstTowerT1:
    case SiegeFlameBurstTowerT2:
    case SiegeFlameBurstTowerT3:
        return DrawTowerFlame(shot, sprite);
    case RainbowCrystal:
        return DrawCrystalEchoes(shot, sprite);
    case StardustGuardian:
    case StardustDragon1:
    case StardustDragon2:
    case StardustDragon3:
    case StardustDragon4:
        return DrawStardust(shot, sprite);
    case PortalGunGate:
        return DrawPortalHalos(sprite);
    case SuspiciousTentacle:
        return DrawPupil(shot, sprite);
    case ZavuzezMinion:
        return DrawFlower(shot, sprite);
    default:
        return DrawLimbs(drawn, sprite);
    }
}

// Parts that move on their own.

namespace {

// What arms and hands share while one pet is drawn. It holds references, so it must not outlive
// the call it is made for; the clock is read once, so all limbs move by the same time.
struct Jointed {
    const DrawnProjectile& drawn;
    const Sprite& body;
    float clock = Main::GlobalTimeWrappedHourly;

    /// A limb from a further row of the sheet, which ignores how the body is turned.
    Sprite Limb(int row) const {
        // The limbs' rows count among the type's frames, so the height of a row comes out right
        // for them too.
        const int frames = Main::projFrames[drawn.projectile.type];
        Sprite limb = body.Showing(Utils::Frame(drawn.texture(), 1, frames, 0, row)).TurnedTo(0);
        limb.effects = SpriteEffects::None;
        return limb;
    }
};

void DrawPumpkinGlow(const Sprite& body) {
    const Sprite glow = body.From(TextureAssets::GlowMask[GlowMaskID::DurezozuPet]);
    for (int i = 0; i < 2; i++) {
        // Whole steps from -10 to 10 become shifts of up to 1 pixel. They are rolled anew at each
        // draw, which makes the light flicker around the steady copy on top.
        const float x = Main::rand().Next(-10, 11) * 0.1f;
        const float y = Main::rand().Next(-10, 11) * 0.1f;
        glow.Moved({x, y}).Tinted({150, 150, 150, 100}).Draw();
    }
    glow.Tinted(Color::White).Draw();
}

/// Four arms hang beside the skull, and whirl around it once it spins.
void DrawArms(const Jointed& skull) {
    struct Arm {
        Vector2 side;
        // Speed of the sway; the sign sets its direction, so no two arms move alike.
        float sway;
        float rotation;
        bool mirrored;
        bool lower;
    };
    constexpr Arm kArms[] = {{{1, 1}, 4, -0.35f, false, false},
                             {{-1, 1}, -3, 0.35f, true, false},
                             {{1, 1}, 2, 0.35f, false, true},
                             {{-1, 1}, -1, -0.35f, true, true}};
    const Projectile& pet = skull.drawn.projectile;
    const auto& mask = TextureAssets::GlowMask[GlowMaskID::ZirarozodUdorePet];
    skull.body.From(mask).Tinted(Colors::AlphaDarken(Color::White)).Draw();
    // A preview shows the skull and its glow without arms.
    if (pet.isAPreviewDummy) {
        return;
    }
    // 0 leaves the arms at rest and 1 has them fully in orbit; values between blend the two
    // places.
    const float whirl = SkullPetView{pet}.limbs() / 100;
    const Vector2 shoulder = Vector2(28, -16) + pet.velocity * 1.5f;
    for (int i = 0; i < 4; i++) {
        const Arm& arm = kArms[i];
        // Tripling the angle also triples the spacing to three quarters of a turn, which still
        // spreads the arms evenly: 0, 270, 180 and 90 degrees.
        const float angle = (skull.clock * 2 + i * MathHelper::PiOver2) * 3;
        const Vector2 orbit = Spoke(angle, 28);
        // The side mirrors the place for the left arms. Lower arms hang at a fixed 16 pixels, so
        // vertical speed moves just the upper ones.
        const Vector2 rest =
            Vector2(shoulder.X, arm.lower ? 16.0f : shoulder.Y) * arm.side + Spoke(arm.sway * skull.clock, 4);
        // Places blend smoothly, but the rotation jumps from the resting to the orbiting angle
        // once the whirl passes one half.
        Sprite limb = skull.Limb(7 + i)
                          .Moved(whirl == 1 ? orbit : Vector2::Lerp(rest, orbit, whirl))
                          .TurnedTo(whirl > 0.5f ? angle : arm.rotation);
        if (arm.mirrored && whirl != 1) {
            limb.effects = SpriteEffects::FlipHorizontally;
        }
        limb.Draw();
        // Among the arms, just the second has a glowing part in the mask.
        if (i == 1) {
            limb.From(mask).Tinted(Colors::AlphaDarken(Color::White)).Draw();
        }
    }
}

/// Two hands clap beside the jaw.
void DrawHands(const Jointed& skull) {
    constexpr int kSpinningFrame = 6;
    const Projectile& pet = skull.drawn.projectile;
    if (pet.isAPreviewDummy) {
        return;
    }
    const int pose = ToInt(SkullPetView{pet}.limbs());
    const bool spins = pet.frame == kSpinningFrame;
    // Subtracted on the left and added on the right, so the hands mirror each other. At a speed of
    // 4 to the right, each comes 6 pixels closer to the jaw.
    const Vector2 sway = Spoke(skull.clock * 2, 4) - pet.velocity * 1.5f;
    // The poses run against each other through rows 7 to 9: pose 0 shows 7 and 9, pose 1 shows 8
    // twice, pose 2 shows 9 and 7. While the skull spins, both hands keep row 7.
    skull.Limb(spins ? 7 : 7 + pose).Moved(Vector2(-30, 0) - sway).Draw();
    skull.Limb(spins ? 7 : 9 - pose).Moved(Vector2(30, 0) + sway + Spoke(skull.clock, 3)).Mirrored().Draw();
}

void DrawCandle(const Projectile& ghost, const Sprite& body) {
    // The wick lies 5 pixels to the side it faces and 10 up, and turns with the body.
    const Vector2 wick = Vector2(ghost.spriteDirection * 5, -10).RotatedBy(ToDouble(ghost.rotation));
    const Sprite flame = body.WholeOf(TextureAssets::Flames[5]).Tinted({100, 100, 100, 0}).AtScale(1).Moved(wick);
    // Four units of flicker share a seed, so the flame holds its shape for a while. Negative
    // values are cut to 0, because converting them to an unsigned number is undefined.
    uint64_t seed = static_cast<uint64_t>(Max(CandlePetView{ghost}.flicker() * 0.25f, 0.0f));
    for (int i = 0; i < 5; i++) {
        const float x = Utils::RandomInt(seed, -10, 11) * 0.15f;
        // Reaches upwards far more than downwards, so the copies form a tongue.
        const float y = Utils::RandomInt(seed, -10, 1) * 0.35f;
        flame.Moved({x, y}).Draw();
    }
}

/// The rays are projectiles of their own, but lie over the head.
void DrawRays(const Projectile& head) {
    // Runs after the head's own frame, which is what puts the rays on top. Both owner and type are
    // compared, so the rays of other players are left to their own heads.
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& ray = Main::projectile[slot];
        if (ray.active && ray.owner == head.owner && ray.type == MedusaHeadRay) {
            Main::DrawProj(slot);
        }
    }
}

} // namespace

void DrawLimbs(const DrawnProjectile& drawn, const Sprite& sprite) {
    switch (drawn.projectile.type) {
    case DurezozuPet:
        return DrawPumpkinGlow(sprite);
    case ZirarozodUdorePet:
        return DrawArms({drawn, sprite});
    case SkeletronPet:
        return DrawHands({drawn, sprite});
    case SiegePetGhost:
        return DrawCandle(drawn.projectile, sprite);
    case MedusaHead:
        return DrawRays(drawn.projectile);
    }
}

} // namespace sod::ProjectileDrawing
