// One frame of the sheet, centred on the hitbox: most pets, minions and sentries, and some shots. Many of them stand,
// hover or pivot in their own way, and lay something under or over the frame.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Pulses.h"
#include "game/state/TypeProperties.h"
#include "render/player/AnimatedTextures.h"
#include "render/projectile/CentredFrames.h"
#include "render/scene/EntitySprites.h"

namespace sod::ProjectileDrawing {

using namespace ProjectileID;

namespace {

// Draws a projectile as one frame centred on its hitbox, with changes chosen by its type.
// DrawCentredFramedPath builds the sprite, runs the type's function from kArrangements, draws the
// frame and hands the same sprite to DrawOverFrame. An arrangement edits that sprite in place, so
// a new position, pivot, colour or source also reaches the overlays. Whatever an arrangement draws
// itself lies under the frame, because it runs first. Flips are read from the sprite's effects,
// which an arrangement may already have changed.
bool FacesLeft(const Sprite& sprite) {
    return HasFlag(sprite.effects, SpriteEffects::FlipHorizontally);
}

/// Shows one of several frames that lie side by side.
void ShowColumn(const DrawnProjectile& drawn, Sprite& sprite, int columns, int column) {
    sprite = sprite.CentredOn(Utils::Frame(drawn.texture(), columns, 1, column, 0));
}

/// From -1 to 1 and back, in time with the brightness of texts.
float Bob() {
    // Two full waves fit into a brightness of 0 to 255: 255 gives cos(4 pi) = 1, and about 191
    // gives cos(3 pi) = -1.
    return std::cos(Main::mouseTextColor / 255.0f * MathHelper::TwoPi * 2);
}

// Where it stands or hovers.

void StandOnFeet(DrawnProjectile& drawn, Sprite& sprite) {
    sprite.position = ToScreen(drawn.projectile.Bottom()) + Vector2(0, drawn.projectile.gfxOffY);
    // The pivot sits 4 pixels above the frame's lower edge, so at scale 1 the lowest rows sink
    // below the hitbox's bottom.
    sprite.origin = {sprite.source.Width / 2, sprite.source.Height - 4};
}

void ArrangeFrog(DrawnProjectile& drawn, Sprite& sprite) {
    // Half the height leads from the hitbox's centre to its bottom. Unlike StandOnFeet, this keeps
    // the rest of the position as it was.
    sprite.position.Y += ToFloat(drawn.projectile.height / 2);
    sprite.origin = {sprite.source.Width / 2, sprite.source.Height - 4};
}

void ArrangeFlinx(DrawnProjectile& drawn, Sprite& sprite) {
    // Puts the frame's lower edge 4 pixels below the hitbox while the pivot stays in the middle.
    // With a hitbox 30 high and a frame 40 high the shift is 15 - 20 + 4 = -1, and the edge lands
    // at -1 + 20 = 19, against 15 for the hitbox.
    sprite.position.Y += drawn.projectile.height / 2 - sprite.source.Height * 0.5f + 4;
}

void ArrangeBird(DrawnProjectile&, Sprite& sprite) {
    // A larger origin moves the picture left, so the bird shifts one pixel towards the side it
    // faces.
    sprite.origin = {sprite.origin.X + (FacesLeft(sprite) ? 1 : -1), ToFloat(sprite.source.Height - 2)};
}

void HangLower(DrawnProjectile&, Sprite& sprite) {
    sprite.origin.Y -= 4;
}

void Hover(const DrawnProjectile& drawn, Sprite& sprite) {
    const float reach = drawn.projectile.isAPreviewDummy ? 0.5f : 2;
    // Y grows downwards: with a reach of 2 the offset runs from -6 to 2, in a preview from -1.5 to
    // 0.5.
    sprite.position.Y += Bob() * 2 * reach - reach;
}

void ArrangeHoverer(DrawnProjectile& drawn, Sprite& sprite) {
    Hover(drawn, sprite);
    HangLower(drawn, sprite);
}

/// Three sheets side by side: two of flight, and one in which it bounces.
void ArrangeMoth(DrawnProjectile& drawn, Sprite& sprite) {
    const Projectile& moth = drawn.projectile;
    const int frames = Main::projFrames[moth.type];
    // The frame number counts through all three sheets: dividing by the rows gives the sheet, the
    // remainder gives the row.
    sprite = sprite.CentredOn(Utils::Frame(drawn.texture(), 3, frames, moth.frame / frames, moth.frame % frames));
    // The bob grows with the wait and is full from 100 on; at 0 just the constant lift of 2 pixels
    // remains.
    sprite.position.Y += Bob() * 4 * Clamp(BouncingMothView{moth}.wait() / 100, 0.0f, 1.0f) - 2;
    constexpr int kHops[] = {2, 6, 8, 10, 10, 6, 2};
    const int hop = moth.frame % frames - 5;
    // Rows 5 to 11 of the third sheet take their drop from kHops, deepest at 10 pixels in rows 8
    // and 9. The bounds on hop also guard the array.
    if (moth.frame > frames * 2 && hop >= 0 && hop < 7) {
        sprite.position.Y += ToFloat(kHops[hop]);
    }
    HangLower(drawn, sprite);
}

void ArrangeCat(DrawnProjectile&, Sprite& sprite) {
    // Cuts off the two lowest rows of the frame; the pivot still comes from the full height.
    sprite.source.Height -= 2;
}

// Other frames and pivots.

void ArrangeSpore(DrawnProjectile& drawn, Sprite& sprite) {
    Projectile& spore = drawn.projectile;
    // Smoke uses columns 3 to 5. This changes the projectile itself and not a copy, so its
    // animation goes on from 3.
    if (SporeView{spore}.isSmoke() == 1 && spore.frame < 3) {
        spore.frame = 3;
    }
    ShowColumn(drawn, sprite, 6, spore.frame);
}

void ArrangePortal(DrawnProjectile&, Sprite& sprite) {
    // The pivot lies 6 pixels from the right edge, so the gate turns about that side and not about
    // its middle.
    sprite.origin = {ToFloat(sprite.source.Width - 6), sprite.origin.Y - 1};
    sprite.source.Height -= 2;
}

void ArrangeSantaBomb(DrawnProjectile& drawn, Sprite& sprite) {
    ShowColumn(drawn, sprite, 5, ToInt(OrnamentView{drawn.projectile}.look()));
}

void ArrangeSeed(DrawnProjectile& drawn, Sprite& sprite) {
    ShowColumn(drawn, sprite, 4, drawn.projectile.frame);
}

void ArrangeScarab(DrawnProjectile&, Sprite& sprite) {
    sprite.origin.Y = ToFloat(sprite.source.Height - 12);
}

void ArrangeShield(DrawnProjectile&, Sprite& sprite) {
    sprite.origin.X += 14;
}

void ArrangeForestSpirit(DrawnProjectile& drawn, Sprite& sprite) {
    float timeSinceFall = 0;
    float fall = 0;
    drawn.projectile.AI_192_GetJuminoFall(timeSinceFall, fall);
    sprite.position.Y += fall - 4;
    // Starts white and settles into the lit colour: at 0 all white, at 5 half, at 10 the colour it
    // had before.
    sprite.color =
        Color::Lerp(sprite.color, Color::White * drawn.projectile.Opacity(), Utils::Remap(timeSinceFall, 0, 10, 1, 0));
}

void ArrangeIceBlast(DrawnProjectile& drawn, Sprite& sprite) {
    const Projectile& blast = drawn.projectile;
    const int frames = Main::projFrames[blast.type];
    sprite = sprite.CentredOn(Utils::Frame(drawn.texture(), frames, 4, blast.frame % frames, blast.frame / frames));
    // The glow fades with the square of its freshness: age 15 gives 0.5, so 0.25 * 0.3 = 0.075.
    // Its zero alpha makes the ring add light.
    const float fresh = Utils::Remap(AgeingView{blast}.age(), 0, 30, 1, 0);
    const Color glow(drawn.projectile.GetAlpha(Color::White) * (fresh * fresh * 0.3f), 0);
    sprite.Tinted(glow).DrawRing(4, Spoke(blast.rotation, 2 * blast.scale));
}

// Stardust.

void HalveAlpha(DrawnProjectile&, Sprite& sprite) {
    sprite.color = HalfAlpha(sprite.color);
}

void ArrangeGuardian(DrawnProjectile& drawn, Sprite& sprite) {
    // Drawing goes on while the game is paused, so without this check the guardian would keep
    // shaking.
    if (!Main::gamePaused && StardustGuardianView{drawn.projectile}.phase() == 2) {
        sprite.position += Main::rand().NextVector2Circular(2, 2);
    }
    sprite.color = Main::CurrentDrawnEntityShader != 0 ? Color(sprite.color, 127) : HalfAlpha(sprite.color);
}

// Ballistas. The bow turns on a stand that does not.

void ArrangeBallista(DrawnProjectile& drawn, Sprite& sprite) {
    const Projectile& ballista = drawn.projectile;
    if (ballista.spriteDirection == -1) {
        // Toggling both flips amounts to half a turn. It has to come before the stand and the
        // pivot, which both read the result.
        sprite.effects ^= SpriteEffects::FlipHorizontally | SpriteEffects::FlipVertically;
    }
    // The tier runs from 0 to 2 and also picks the stand's texture, so both runs of ids must stay
    // in order without gaps.
    const int tier = ballista.type - SiegeBallistraTowerT1;
    Sprite stand = sprite.WholeOf(TextureAssets::Extra[ExtrasID::SiegeBallistraTowerT1 + tier])
                       .At(ToScreen(ballista.Bottom()) + Vector2(0, ballista.gfxOffY))
                       .TurnedTo(0)
                       .AtScale(1);
    stand.origin = {stand.source.Width * 0.5f, ToFloat(stand.source.Height - 2)};
    stand.effects = sprite.effects & SpriteEffects::FlipHorizontally;
    stand.Draw();

    const float side = FacesLeft(sprite) ? 1 : -1;
    sprite.origin.X += side;
    sprite.position.Y += tier == 0 ? 3 : tier == 1 ? -1 : 1;
    // Flips do not mirror the origin, so the extra shift has to change sign with them. Facing left
    // and upright, the origin moves by 1 + 4 = 5 across and 4 down.
    if (tier == 2) {
        sprite.origin += Vector2(4 * side, HasFlag(sprite.effects, SpriteEffects::FlipVertically) ? -4 : 4);
    }
}

/// Shards that wear the moving pattern of their owner's storm.
void ArrangeTitaniumShard(DrawnProjectile& drawn, Sprite& sprite) {
    const Projectile& shard = drawn.projectile;
    auto& pattern = *TextureAssets::RenderTargets::PlayerTitaniumStormBuff;
    // Stays set until DrawCentredFramedPath has drawn the frame and clears it.
    Main::spriteBatch->OverloadedEffectPass = pattern.GetRenderEffect();
    // The slot number sets the phase, so shards circle at a radius of 4 pixels out of step with
    // each other.
    sprite.position += Utils::ToRotationVector2(shard.whoAmI + Main::GlobalTimeWrappedHourly * 8) * 4;
    pattern.Request();
    // Until the pattern has been rendered, the shard keeps the frame of its own sheet.
    if (pattern.IsReady()) {
        sprite.texture = pattern.GetTarget();
        sprite = sprite.CentredOn(Utils::Frame(*sprite.texture, Main::projFrames[shard.type], 1, shard.frame, 0));
    }
}

using Arrange = void (*)(DrawnProjectile&, Sprite&);

constexpr auto kArrangements = Sets::Factory.CreateGroupedSet<Arrange>(
    [](DrawnProjectile&, Sprite&) {},
    {
        {StandOnFeet,
         {SiegeFlameBurstTowerT1, SiegeFlameBurstTowerT2, SiegeFlameBurstTowerT3, SiegeExplosiveTrapT1,
          SiegeExplosiveTrapT2, SiegeExplosiveTrapT3}},
        {ArrangeFrog, {VampireFrog}},
        {ArrangeFlinx, {FlinxMinion}},
        {ArrangeBird, {BabyBird}},
        {HangLower, {SuspiciousTentacle, VazArUdivoraPet}},
        {ArrangeHoverer, {FairyQueenPet, DurezozuPet, IceQueenPet}},
        {ArrangeMoth, {DadazudIdu}},
        {ArrangeCat, {SiegePetGato}},
        {ArrangeSpore, {TruffleSpore}},
        {ArrangePortal, {PortalGunGate}},
        {ArrangeSantaBomb, {SantaBombs}},
        {ArrangeSeed, {DandelionSeed}},
        {ArrangeScarab, {ScarabBomb}},
        {ArrangeShield, {BouncingShield}},
        {ArrangeForestSpirit, {JuminoStardropAnimation}},
        {ArrangeIceBlast, {RuruzedivRangedProjectile}},
        {HalveAlpha, {StardustDragon1, StardustDragon2, StardustDragon3, StardustDragon4}},
        {ArrangeGuardian, {StardustGuardian}},
        {ArrangeBallista, {SiegeBallistraTowerT1, SiegeBallistraTowerT2, SiegeBallistraTowerT3}},
        {ArrangeTitaniumShard, {TitaniumStormShard}},
        {[](DrawnProjectile& drawn, Sprite& sprite) {
             // Hovering comes first because the petals are placed from the sprite's position and
             // must move with the body.
             Hover(drawn, sprite);
             DrawUnderZavuzez(drawn, sprite);
         },
         {ZavuzezMinion}},
        {DrawUnderJellyfish, {StardustJellyfishSmall}},
        {DrawUnderRocket, {Celeb2Rocket, Celeb2RocketExplosive, Celeb2RocketLarge, Celeb2RocketExplosiveLarge}},
        {DrawUnderCrystalBlast, {RainbowCrystalExplosion}},
        {DrawUnderMark, {SandnadoHostileMark}},
        {DrawUnderLantern, {ReleaseLantern}},
        {DrawUnderStar, {UpbeatStar, SparkleGuitar}},
        {DrawUnderFractal, {FirstFractal}},
    });

} // namespace

void DrawCentredFramedPath(DrawnProjectile& drawn) {
    Sprite sprite = drawn.Centred(drawn.frame());
    kArrangements[drawn.projectile.type](drawn, sprite);
    sprite.Draw();
    // Cleared before the overlays, which would otherwise be drawn with the effect a titanium shard
    // sets.
    Main::spriteBatch->OverloadedEffectPass = nullptr;
    DrawOverFrame(drawn, sprite);
}

} // namespace sod::ProjectileDrawing
