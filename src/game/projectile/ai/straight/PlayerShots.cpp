// The trails, lights and bursts of the straight flyers that players, their minions and the townsfolk fire.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/straight/Members.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/Hsl.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {
namespace {

// Arrows.

void TrailHellfire(Projectile& arrow) {
    // Nothing is rolled here, so smoke and flame both come off on each step.
    Emit(arrow, {.type = DustID::Smoke, .alpha = 100, .scale = 1.6f, .noGravity = true});
    Emit(arrow, {.type = DustID::Torch, .alpha = 100, .scale = 2, .noGravity = true});
}

void TrailHolyLight(Projectile& arrow) {
    if (OneIn(2)) {
        // The second roll picks the colour, so each of the two appears on a quarter of the steps.
        Emit(arrow, {.type = OneIn(2) ? DustID::BlueMagic : DustID::PinkMagic,
                     .speed = arrow.velocity * 0.25f,
                     .alpha = 150,
                     .scale = 0.9f,
                     .pace = 0.25f});
    }
}

void TrailLeaves(Projectile& arrow) {
    if (OneIn(2)) {
        Emit(arrow, {.type = DustID::JunglePlants, .pace = 0.5f, .size = 1.3f, .noGravity = true});
    }
}

void TrailVenom(Projectile& arrow) {
    Dust& drop = Emit(arrow, {.type = DustID::Venom,
                              .alpha = 100,
                              .pace = 0.25f,
                              .push = arrow.velocity * 0.25f,
                              .fadeIn = 1.5f,
                              .noGravity = true});
    // Set after Emit, this replaces the size with 0.1 to 0.9 in tenths, as Next leaves out the 10.
    drop.scale = Main::rand().Next(1, 10) * 0.1f;
}

void TrailColdFlame(Projectile& arrow) {
    // Only the frost arrow is tested for, so another type given this routine would burn with
    // shadowflame.
    const int type = arrow.type == ProjectileID::FrostArrow ? DustID::MagicIce : DustID::Shadowflame;
    Emit(DustArea(arrow).Moved(-arrow.velocity),
         {.type = type, .speed = arrow.velocity, .alpha = 100, .scale = 1.2f, .pace = 0.3f, .noGravity = true});
}

void TrailDragonFire(Projectile& arrow) {
    // A quarter of the steps leave a flame, and half of those, an eighth in all, leave smoke as
    // well.
    if (!OneIn(4)) {
        return;
    }
    if (OneIn(2)) {
        Emit(arrow, {.type = DustID::Smoke, .alpha = 100, .scale = 1.6f, .noGravity = true});
    }

    // An ai[1] of -1 marks the arrow whose flames swell more, to 1.5 instead of 1.22.
    const bool leadsVolley = arrow.ai[1] == -1;
    Emit(arrow, {.type = DustID::Torch,
                 .alpha = 100,
                 .scale = 1.2f,
                 .pace = 2,
                 .push = arrow.velocity,
                 .fadeIn = leadsVolley ? 1.5f : 1.22f,
                 .noGravity = true});
    if (arrow.wet) {
        arrow.Kill();
    }
}

void TrailShimmer(Projectile& arrow) {
    if (!OneIn(8)) {
        return;
    }

    const Vector2 place = arrow.Center() + Main::rand().NextVector2Circular(4, 4);
    // Full saturation at middle lightness gives a pure colour, and the random hue makes each spark
    // differ.
    const Color hue = Main::hslToRgb(Main::rand().NextFloat(), 1, 0.5f);
    Dust& spark = Dust::NewDustPerfect(place, DustID::SparkForLightDisc, arrow.velocity * 1.25f, 0, hue,
                                       0.4f * Main::rand().NextFloat() + 1);
    spark.noGravity = true;
    spark.fadeIn = spark.scale + 0.05f;

    // The copy is made after the spark is finished, so it shares its motion and its lack of
    // gravity. Being white and 0.3 smaller, it leaves the colour showing as a rim.
    Dust& core = Dust::CloneDust(spark);
    core.color = Color::White;
    core.scale -= 0.3f;
}

void TrailBlood(Projectile& arrow) {
    // This takes the mark in localAI[0]. The arrow has no row in the table of launch sounds, so
    // nothing has used it up before.
    if (IsLaunchingLocally(arrow)) {
        Splash(arrow, 2, {.type = DustID::Blood, .size = 0.9f, .fadeIn = 1.3f});
    }
    // The drops lie at a fifth to the whole of one step behind the centre, so the trail has no
    // gaps at any speed. At speed 10 they are 2 pixels apart.
    for (int i = 1; i <= 5; i++) {
        Emit(arrow, {.type = DustID::Blood,
                     .alpha = 100,
                     .pace = 0.125f,
                     .push = arrow.velocity * 0.125f,
                     .place = arrow.Center() - arrow.velocity * (i / 5.0f),
                     .size = 0.9f});
    }
    if (OneIn(2)) {
        // The red is dimmed to between a tenth and four tenths, which leaves a faint glow.
        const Color red = Color::Red * (0.3f * Main::rand().NextFloat() + 0.1f);
        Dust& glow = Dust::NewDustPerfect(arrow.Center() - arrow.velocity * 3, DustID::RainbowMk2,
                                          arrow.velocity * 0.5f, 0, red);
        glow.noGravity = true;
        glow.scale = 0.7f;
    }
}

// Bullets, stingers and fangs.

void TrailSilver(Projectile& bullet) {
    if (OneIn(6)) {
        // Emit returns the dust, which allows its light to be switched off in the same statement.
        Emit(bullet, {.type = DustID::SilverFlame,
                      .speed = bullet.velocity,
                      .alpha = 100,
                      .scale = 1.2f,
                      .pace = 0.2f,
                      .noGravity = true})
            .noLightEmittence = true;
    }
}

void TrailStinger(Projectile& stinger) {
    if (OneIn(2)) {
        Emit(stinger, {.type = DustID::CorruptGibs, .scale = 0.9f, .pace = 0.5f, .noGravity = true});
    }
}

void TrailSplinters(Projectile& thorn) {
    Dust& splinter = Emit(thorn, {.type = DustID::t_LivingWood, .pace = 0.1f, .size = 0.75f, .noGravity = true});
    MoveHalfwayIn(splinter, thorn);
    // The splinter is moved on by a random part of one step, from nothing to the whole. This
    // spreads the splinters along the path instead of bunching them where each step ends.
    splinter.position += thorn.velocity * (Main::rand().Next(0, 101) * 0.01f);
}

void TrailGems(Projectile& geode) {
    // A gem falls on one step in seven and its kind is drawn evenly from seven, so a given kind
    // turns up once in 49 steps on average.
    if (OneIn(7)) {
        const int gem =
            Main::rand().NextFromList({DustID::GemAmethyst, DustID::GemTopaz, DustID::GemSapphire, DustID::GemEmerald,
                                       DustID::GemRuby, DustID::GemDiamond, DustID::GemAmber});
        Emit(DustArea(geode).Moved(-geode.velocity),
             {.type = gem, .scale = 0.7f, .pace = 0, .push = geode.velocity * 0.6f, .fadeIn = 0.8f, .noGravity = true});
    }
}

void TrailFang(Projectile& fang) {
    // No trail gives the fang away before it is fully visible. Its fade takes 50 a step, so from
    // 255 the trail starts on the sixth step, as inFlight comes after the fade.
    if (fang.alpha == 0) {
        Emit(fang, {.type = fang.type == ProjectileID::VenomFang ? DustID::VenomFang : DustID::DryadLeaf,
                    .speed = fang.velocity,
                    .alpha = 100,
                    .scale = 1.2f,
                    .pace = 0.3f,
                    .push = fang.velocity * -0.4f,
                    .noGravity = true});
    }
}

void TrailPulse(Projectile& bolt) {
    // The streak is as faint as the shot. Called from beforeFading, it uses the alpha from before
    // this step's fade.
    DrawStreak(bolt, DustID::PulseBolt);
}

/// The spray shows on the step before the hit.
void SprayBeforeHit(Projectile& bullet) {
    // This is the box as it will stand after the next move, in whole pixels.
    Rectangle next = bullet.Hitbox();
    next.Offset(bullet.velocity.ToPoint());
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // These conditions, with the bullet's own immunity list below, leave out creatures that
        // the bullet would not hurt, so that no spray appears without a hit.
        const bool hittable = npc.active && !npc.dontTakeDamage && !npc.friendly && npc.immune[bullet.owner] == 0;
        if (hittable && next.Intersects(npc.Hitbox()) && bullet.localNPCImmunity[slot] == 0) {
            Emit(Main::rand().Next(15, 31), bullet.Center(),
                 {.type = DustID::Vortex,
                  .alpha = 100,
                  .scale = 0.8f,
                  .pace = 1.6f,
                  .push = bullet.velocity - Vector2::UnitY,
                  .noGravity = true});
            // One spray is enough for a step, even when the box meets several creatures.
            return;
        }
    }
}

void ShowLantern(Projectile& lantern) {
    // The lantern stays as it was spawned until its age reaches 5, and then shows at once with no
    // fade.
    if (AgeOf(lantern) >= 5) {
        lantern.alpha = 0;
    }
}

// The shots of minions and townsfolk.

float& StepsFlown(Projectile& shot) {
    // IsLaunchingLocally marks this same slot, so a shot can use the count or the mark, but not
    // both.
    return shot.localAI[0];
}

Step BurnImpFire(Projectile& fireball) {
    // This must stand before the count is raised, or the sound would not play.
    if (StepsFlown(fireball) == 0) {
        SoundEngine::PlaySound(SoundID::Item20, fireball.position);
    }
    if (++StepsFlown(fireball) <= 3) {
        return Step::Continues;
    }

    // The trail begins on the fourth step, with one flame on steps 4 and 5 and two from the sixth
    // on.
    Emit(StepsFlown(fireball) > 5 ? 2 : 1, DustArea(fireball).Moved({0, 2}),
         {.type = DustID::Torch,
          .speed = fireball.velocity * 0.2f,
          .alpha = 100,
          .scale = 2,
          .pace = 0.3f,
          .noGravity = true,
          .noLight = true});
    // Lava sets wet as well, so it is ruled out: water puts the fire out, lava does not.
    return fireball.wet && !fireball.lavaWet ? KillAndEnd(fireball) : Step::Continues;
}

void ShowCurse(Projectile& skull) {
    // The mark is in localAI[0], so StepsFlown cannot be used for this type.
    if (IsLaunchingLocally(skull)) {
        SoundEngine::PlaySound(SoundID::Item8, skull.position);
        BurstOutward(skull, 3, 5, {.type = DustID::Shadowflame, .scale = 2, .noLight = true});
    }

    // The jaw opens and closes again.
    skull.frameCounter = (skull.frameCounter + 1) % 12;
    // Half the counter runs from 0 to 5, and folding it about 3 gives the frames 0, 1, 2, 3, 2, 1,
    // each for two steps.
    skull.frame = 3 - Abs(3 - skull.frameCounter / 2);
    // The light takes the aura colour of the townsman, so a change there changes the skull too.
    Glow(skull, NPCID::Sets::MagicAuraColor[NPCID::Clothier].ToVector3());
    if (OneIn(3)) {
        Emit(CoreOf(skull).Moved(skull.velocity * -2), {.type = DustID::Shadowflame,
                                                        .speed = skull.velocity * 0.2f,
                                                        .alpha = 100,
                                                        .scale = 2,
                                                        .pace = 0.3f,
                                                        .noGravity = true,
                                                        .noLight = true});
    }
}

void TrailPaint(Projectile& ball) {
    // The hue comes with the shot in ai[1], so the burst and the trail have the same colour.
    const float hue = ball.ai[1];
    const Color paint = Main::hslToRgb(hue, 1, 0.5f, 200);
    const float steps = ++StepsFlown(ball);
    // Nothing shows on the first step. The second brings the sound and the burst, and the trail
    // follows from the third.
    if (steps == 2) {
        SoundEngine::PlaySound(SoundID::Item5, ball.position);
        BurstOutward(ball, 4, 3, {.type = DustID::Snow, .color = paint, .scale = 1.1f});
    } else if (steps > 2) {
        Animate(ball, 1, 3);
        Emit(CoreOf(ball), {.type = DustID::Snow,
                            .color = paint,
                            .scale = 0.9f,
                            .pace = 0,
                            .push = ball.velocity * 0.5f,
                            .place = ball.Center(),
                            .noGravity = true});
    }
}

// Magic.

int PortalOf(const Projectile& bolt) {
    // The number tells the owner's portals apart; it picks the colour and the sound.
    return ToInt(bolt.ai[0]);
}

Color ColorOfPortal(const Projectile& bolt) {
    return {PortalHelper::GetPortalColor(bolt.owner, PortalOf(bolt)), 255};
}

void FlashOnAppearing(Projectile& bolt) {
    // The bolt fades by 15 a step, so on its way down its alpha falls within 1 to 15 exactly once:
    // 30 is too high, 15 fits, and 0 is too low. That makes the flash a single event without a
    // mark. If the rate in the fade table changes, this range must change with it.
    if (bolt.alpha < 1 || bolt.alpha > 15) {
        return;
    }
    for (int i = 0; i < 4; i++) {
        Dust& spark = Emit(bolt.Center(), {.type = DustID::PortalBoltTrail,
                                           .color = ColorOfPortal(bolt),
                                           .place = bolt.Center(),
                                           .size = 1.2f,
                                           .noGravity = true,
                                           .noLight = true});
        // This replaces the velocity that Emit gave: twice that of the bolt, with up to 1 of
        // scatter on each axis.
        spark.velocity = bolt.velocity * 2 + Main::rand().NextVector2Square(-1, 1);
        spark.customData = OwnerOf(bolt);
    }
    SoundEngine::PlaySound(PortalOf(bolt) != 0 ? SoundID::Item114 : SoundID::Item115, bolt.position);
}

void TrailPortalLight(Projectile& bolt) {
    // The light runs three steps ahead of the bolt, and it is there during the fade too; the dust
    // waits until the bolt shows fully.
    Lighting::AddLight(bolt.Center() + bolt.velocity * 3, ColorOfPortal(bolt).ToVector3() * 0.5f);
    Animate(bolt, 4);
    if (bolt.alpha == 0) {
        Emit(bolt.Center(), {.type = DustID::PortalBolt,
                             .color = ColorOfPortal(bolt),
                             .pace = 0,
                             .push = bolt.velocity / 4,
                             .place = bolt.Center(),
                             .size = 0.6f,
                             .noGravity = true});
    }
}

Vector2 AlongFlight(const Projectile& shot, Vector2 offset) {
    // The offset is given as if the shot flew to the right: x lies along the flight and y across
    // it.
    return offset.RotatedBy(ToDouble(shot.velocity.ToRotation()));
}

void TrailSonicBoom(Projectile& wave) {
    wave.spriteDirection = wave.direction;
    StepsFlown(wave)++;
    // The dust fills a box around the centre, 10 pixels either way along the flight and 40 either
    // way across it.
    const Vector2 offset = AlongFlight(wave, Main::rand().NextVector2Square(-0.5f, 0.5f) * Vector2(20, 80));
    Emit(wave.Center(), {.type = DustID::RedTorch,
                         .alpha = 127,
                         .color = Color::TransparentWhite,
                         .pace = 0.3f,
                         .place = wave.Center() + offset,
                         .size = 1.3f,
                         .fadeIn = 1.5f,
                         .noGravity = true,
                         .noLight = true});
}

/// A point of the narrow ring that a bolt seems to come out of.
Vector2 OnGate(const Projectile& shot, int index, int count) {
    // With radii of 1 along the flight and 4 across it, the ring looks like a hoop seen nearly
    // from the side.
    return AlongFlight(shot, OnEllipse(index, count, {1, 4}));
}

/// Shows the shot at once, in one of its looks. False when it shows already.
bool Materialize(Projectile& shot) {
    // Alpha serves as the mark for the first step: it is cleared below, so later calls return
    // false. This works because the two types that call it have no row in the fade table, which
    // would lower alpha before they run.
    if (shot.alpha <= 0) {
        return false;
    }
    shot.alpha = 0;
    shot.scale = 1.1f;
    shot.frame = Main::rand().Next(14);
    return true;
}

void ShowSkyFracture(Projectile& blade) {
    // The light is laid on each step, so it stands before the early return.
    LightLine(blade.Center(), blade.Center() + blade.velocity * 10, 8, Vector3(0.6f, 1.0f, 1.0f) * 0.2f);
    if (!Materialize(blade)) {
        return;
    }

    SoundEngine::PlaySound(SoundID::Item9, blade.Center());
    for (int i = 0; i < 16; i++) {
        const Vector2 offset = OnGate(blade, i, 16);
        Emit(blade.Center(), {.type = DustID::DungeonSpirit,
                              .pace = 0,
                              .push = WithLength(offset, 1),
                              .place = blade.Center() + offset,
                              .size = 1.5f,
                              .noGravity = true});
    }
}

void ShowPage(Projectile& page) {
    constexpr int kLoop = 4;
    LightLine(page.Center(), page.Center() + page.velocity * 10, 8, Vector3(0.4f) * 0.7f);
    // Materialize picks from 14 looks, numbered 0 to 13. The remainder brings them into the 8
    // frames of this sheet, so 8 to 13 become 0 to 5.
    if (Materialize(page)) {
        // The sheet holds two loops and nothing more.
        page.frame %= 2 * kLoop;
        const Vector2 heading = WithLength(page.velocity, 1);
        for (int i = 0; i < 4; i++) {
            const Vector2 offset = OnGate(page, i, 4);
            Dust& spark = Emit(page.Center(), {.type = DustID::BlueMagic,
                                               .pace = 1.4f,
                                               .push = (WithLength(offset, 0.3f) + heading * 3) * 0.7f,
                                               .size = 1.7f,
                                               .noGravity = true});
            // The place is set once the velocity is known: 50 pixels ahead of the page, and five
            // steps further along the spark's own way.
            spark.position = page.Center() + offset + heading * 50 + spark.velocity * 5;
        }
    }

    if (++page.frameCounter >= 4) {
        page.frameCounter = 0;
        // The division keeps the loop and the remainder moves within it, so a page stays with the
        // look it started with: 5 goes to 6, 7 goes back to 4, and 3 back to 0.
        page.frame = page.frame / kLoop * kLoop + (page.frame + 1) % kLoop;
    }
}

/// Fades in quickly, and ends the fade with a ring of dust.
void EmergeThroughGate(Projectile& shot, int dustType) {
    // From an alpha of 255 the fade takes five steps: 200, 145, 90, 35, 0.
    FadeIn(shot, 55);
    // The loop runs only if the fade has just reached zero. Both callers stop calling once alpha
    // is zero; without that check of theirs the ring would come back on each step.
    for (int i = 0; shot.alpha == 0 && i < 16; i++) {
        Emit(shot.Center(), {.type = dustType,
                             .pace = 4,
                             .push = shot.velocity * 0.3f,
                             .place = shot.Center() + OnGate(shot, i, 16),
                             .size = 1.5f,
                             .noGravity = true,
                             .noLight = true});
    }
}

void ShowBlackBolt(Projectile& bolt) {
    // The granite trail waits for the step after the ring, because a step takes one branch or the
    // other.
    if (bolt.alpha > 0) {
        bolt.scale = 1.3f;
        EmergeThroughGate(bolt, DustID::PurpleTorch);
    } else {
        Emit(3, bolt, {.type = DustID::Granite, .pace = 0.3f, .noGravity = true, .noLight = true});
    }
}

struct Phoenix {
    // One beat of the wings is eight frames of five steps. The frame and the flame at the wingtip
    // both derive from it, so they stay in time.
    static constexpr int kWingbeatSteps = 40;
    Projectile& bird;

    // The slots of a projectile are floats, so the handle of the sound is stored in that form and
    // turned back when it is needed.
    float& soundSlot() const { return bird.localAI[0]; }
    float& hasCried() const { return bird.localAI[1]; }
    // A box half as wide and half as high as the bird, around its centre.
    DustArea breast() const { return {bird.Center() - bird.Size() / 4, bird.width / 2, bird.height / 2}; }
};

void ShedAsh(Phoenix phoenix, int tries) {
    for (int i = 0; i < tries; i++) {
        // Three tries in four succeed, so 15 tries give about 11 motes. Smoke stands twice in the
        // list below, which makes it twice as likely as flame.
        if (!OneIn(4)) {
            const int type = Main::rand().NextFromList({DustID::Torch, DustID::Smoke, DustID::Smoke});
            Emit(phoenix.breast(), {.type = type, .pace = 2.3f, .fadeIn = 1.5f, .noGravity = true, .noLight = true});
        }
    }
}

void TraceWingbeat(Phoenix phoenix) {
    const Projectile& bird = phoenix.bird;
    // The tip swings 16 pixels to either side of the bird: it is at the centre at counter 0,
    // furthest out at 10, and back at 20.
    const float wing = std::sin(bird.frameCounter * MathHelper::TwoPi / Phoenix::kWingbeatSteps) * 16;
    const Vector2 tip = bird.Center() + Vector2(0, wing).RotatedBy(ToDouble(bird.rotation));
    // Two flames on each step, 1.2 and 1.7 steps ahead, make the line of the wingtip denser.
    for (const float ahead : {1.2f, 1.7f}) {
        Emit(phoenix.breast(), {.type = DustID::Torch,
                                .pace = 0,
                                .push = WithLength(bird.velocity, 2),
                                .place = tip + bird.velocity * ahead,
                                .size = 1.15f,
                                .fadeIn = 1.4f,
                                .noGravity = true,
                                .noLight = true});
    }
}

Step FlyPhoenix(Projectile& bird) {
    const Phoenix phoenix{bird};
    // The bird dies in whatever sets wet, lava included, unlike the imp's fireball.
    if (bird.wet) {
        return KillAndEnd(bird);
    }

    if (FirstTime(phoenix.hasCried())) {
        phoenix.soundSlot() = SoundEngine::PlayTrackedSound(SoundID::Siege_PhantomPhoenixShot, bird.Center()).ToFloat();
        ShedAsh(phoenix, 15);
    }
    // The cry moves with the bird for as long as it plays. Once it is over the handle is made
    // invalid, so that an old one is not looked up again.
    if (ActiveSound* cry = SoundEngine::GetActiveSound(SlotId::FromFloat(phoenix.soundSlot()))) {
        cry->Position = bird.Center();
    } else {
        phoenix.soundSlot() = SlotId::Invalid.ToFloat();
    }

    // While the bird fades in there is neither ash nor a wing trace; these start on the step after
    // the ring.
    if (bird.alpha > 0) {
        EmergeThroughGate(bird, DustID::Torch);
    } else {
        ShedAsh(phoenix, 2);
        TraceWingbeat(phoenix);
    }
    // This comes after TraceWingbeat, which therefore still uses the counter of the frame last
    // shown.
    bird.frameCounter = (bird.frameCounter + 1) % Phoenix::kWingbeatSteps;
    bird.frame = bird.frameCounter / 5;
    LightLine(bird.Center(), bird.Center() + bird.velocity * 4, 40, {1.0f, 0.6f, 0.2f});
    return Step::Continues;
}

void ShowStaffFireball(Projectile& fireball) {
    // The sparkle belongs to the staff's shot and appears once; the rest of the look is the shared
    // routine below, which runs on each step.
    if (IsLaunchingLocally(fireball)) {
        for (int i = 0; i < 10; i++) {
            Emit(fireball, {.type = DustID::PixieDust,
                            .alpha = 200,
                            .pace = 1.5f,
                            .push = fireball.velocity * 0.3f,
                            .fadeIn = 0.7f})
                .scale *= 0.65f;
        }
    }
    BurnAsDragonFireball(fireball);
}

// Most routines stand in inFlight, after the fade, so they see the alpha of this step. TrailPulse
// and FlashOnAppearing stand before it and see the alpha of the step before. The light field is
// for a fixed glow; the portal bolt, the blade, the page and the phoenix lay their own light
// instead, so they leave it empty.
constexpr FlyerMember kMembers[] = {
    {.type = ProjectileID::HellfireArrow, .inFlight = TrailHellfire},
    {.type = ProjectileID::HolyArrow, .inFlight = TrailHolyLight},
    {.type = ProjectileID::ChlorophyteArrow, .inFlight = TrailLeaves},
    {.type = ProjectileID::VenomArrow, .inFlight = TrailVenom},
    {.type = ProjectileID::FrostArrow, .inFlight = TrailColdFlame},
    {.type = ProjectileID::ShadowFlameArrow, .inFlight = TrailColdFlame},
    {.type = ProjectileID::SiegeZedidArrow, .inFlight = TrailDragonFire},
    {.type = ProjectileID::ShimmerArrow, .inFlight = TrailShimmer},
    {.type = ProjectileID::BloodArrow, .inFlight = TrailBlood, .light = {0.3f, 0.05f, 0.05f}},
    {.type = ProjectileID::SilverBullet, .inFlight = TrailSilver},
    {.type = ProjectileID::HornetStinger, .inFlight = TrailStinger},
    {.type = ProjectileID::SeedlerThorn, .inFlight = TrailSplinters},
    {.type = ProjectileID::Geode, .inFlight = TrailGems},
    {.type = ProjectileID::PoisonFang, .inFlight = TrailFang},
    {.type = ProjectileID::VenomFang, .inFlight = TrailFang},
    {.type = ProjectileID::PulseBolt, .beforeFading = TrailPulse},
    {.type = ProjectileID::MoonlordBullet, .inFlight = SprayBeforeHit},
    {.type = ProjectileID::JackOLantern, .inFlight = ShowLantern, .light = {0.6f, 0.4f, 0.3f}},
    {.type = ProjectileID::ImpFireball, .inFlight = BurnImpFire},
    {.type = ProjectileID::ClothiersCurse, .inFlight = ShowCurse},
    {.type = ProjectileID::PainterPaintball, .inFlight = TrailPaint},
    {.type = ProjectileID::PortalGunBolt, .beforeFading = FlashOnAppearing, .inFlight = TrailPortalLight},
    {.type = ProjectileID::SiegeSquireSonicBoom, .inFlight = TrailSonicBoom, .light = {1.1f, 0.3f, 0.4f}},
    {.type = ProjectileID::SkyFracture, .inFlight = ShowSkyFracture},
    {.type = ProjectileID::BookStaffShot, .inFlight = ShowPage},
    {.type = ProjectileID::BlackBolt, .inFlight = ShowBlackBolt},
    {.type = ProjectileID::SiegePhoenixBowShot, .inFlight = FlyPhoenix},
    {.type = ProjectileID::ApprenticeStaffT3Shot, .inFlight = ShowStaffFireball},
};

} // namespace

// The span points to a constant table and stays valid throughout the program.
std::span<const FlyerMember> PlayerShots() {
    return kMembers;
}

} // namespace sod::ProjectileAI
