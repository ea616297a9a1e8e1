// The chains of hooks, harpoons, flails and traps, and the ropes of thrown coils.

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/world/light/Lighting.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/Tethers.h"

namespace sod {
namespace ProjectileDrawing {
namespace {

using Sheet = Asset<Texture2D>;

/// Longer than any chain reaches. A peer may say that the hand is at the other end of the world.
constexpr int kMostLinks = 150;
/// Links point up.
constexpr float kUprightLink = -1.57f;

/// A link at a point of the world, in the light there.
Sprite LinkAt(Vector2 point, const Sheet& sheet, float rotation) {
    return Sprite{.position = ToScreen(point), .color = LightAt(point), .rotation = rotation}.WholeOf(sheet);
}

/// The way from a projectile to the hand. Each step is taken before its link is drawn.
struct Walk {
    // Begins where the chain is fixed to the head and moves toward the hand. No link is drawn at
    // the starting point itself, so a caller that wants the first link elsewhere shifts the start.
    Vector2 point;
    Vector2 hand;
    // Worked out once from the two fields above, which must therefore stay declared before it.
    // Step keeps to a straight line, so one angle serves the whole chain. A third value in the
    // braces, as in DrawBones, replaces this default.
    float rotation = (hand - point).ToRotation() + kUprightLink;
    /// A long link that passed the hand would otherwise step back and forth over it for ever.
    bool arrived = false;
    int links = 0;

    /// Steps forward unless the hand is nearer than `stop`.
    bool Step(float length, float stop) {
        const float left = point.Distance(hand);
        // The test is written as !(left >= stop) so that a distance that is not a number also ends
        // the walk; left < stop would let it through. A length below 1, as from an empty sheet,
        // would hardly move the point. The count comes last, so it rises only when the other tests
        // pass.
        if (arrived || !(left >= stop) || length < 1 || ++links > kMostLinks) {
            return false;
        }
        // Set before the move, so the step that reaches or passes the hand is still drawn and the
        // next call ends the walk. With 30 left and a length of 40, one link lands 10 beyond the
        // hand and no more follow.
        arrived = length >= left;
        // Moves by exactly `length` along the way: with 100 left and a length of 12, the point
        // covers 0.12 of it and 88 remain. The division needs a `stop` above zero, which keeps
        // `left` from being zero here.
        point += (hand - point) * (length / left);
        return true;
    }
};

// The walk is taken by value and goes on from wherever the caller left it, including its count and
// its arrival. With the default step of 12 and stop of 25, a hand 100 away gets 7 links, the last
// of them 16 short of it.
void DrawLinks(Walk walk, const Sheet& sheet, float step, float stop) {
    while (walk.Step(step, stop)) {
        LinkAt(walk.point, sheet, walk.rotation).Draw();
    }
}

// Chains with a fixed step.

struct FixedChain {
    // Held by address, so that the table below can be a compile-time constant. The asset is read
    // through it when the chain is drawn.
    const Sheet* sheet = &TextureAssets::Chain;
    float step = 12;
    // Larger than the default step, so those chains end short of the hand rather than on it.
    float stop = 25;
};

// Rows that leave out numbers keep the defaults above: Web has a step of 24 but still stops at 25.
// A type without a row gets the plain chain, which is what other hooks and harpoons are drawn
// with.
constexpr auto kFixedChains = ProjectileID::Sets::Factory.CreateGroupedSet<FixedChain>(
    {}, {
            {{&TextureAssets::Chain5, 28, 28}, {ProjectileID::IvyWhip}},
            {{&TextureAssets::Chain8}, {ProjectileID::DualHookBlue}},
            {{&TextureAssets::Chain9}, {ProjectileID::DualHookRed}},
            {{&TextureAssets::Chain15, 24}, {ProjectileID::Web}},
            {{&TextureAssets::Chain20, 26, 26}, {ProjectileID::SkeletronHand}},
            {{&TextureAssets::Chain28, 40, 50}, {ProjectileID::BatHook}},
            {{&TextureAssets::Chain29, 22, 22}, {ProjectileID::WoodHook}},
            {{&TextureAssets::Chain30, 24, 30}, {ProjectileID::CandyCaneHook}},
            {{&TextureAssets::Chain23}, {ProjectileID::ChainKnife}},
            {{&TextureAssets::Chain22}, {ProjectileID::GolemFist}},
            {{&TextureAssets::Chain18}, {ProjectileID::BoxingGlove}},
        });

// The table gives the look and the spacing, while the caller's walk gives the start, the end and
// the tilt. That is how the vine, the bones, the fists and the harpoons share one table.
void DrawFixedChain(const Projectile& projectile, const Walk& walk) {
    const FixedChain& chain = kFixedChains[projectile.type];
    DrawLinks(walk, *chain.sheet, chain.step, chain.stop);
}

void DrawHookChain(Projectile& hook, Vector2 hand) {
    DrawFixedChain(hook, {hook.Center(), hand});
}

void DrawVine(Projectile& hook, Vector2 hand) {
    // The start is moved 8 beyond the centre, away from the hand. With the vine's step of 28 the
    // first link therefore lands 20 from the centre instead of 28.
    DrawFixedChain(hook, {hook.Center() - hook.DirectionTo(hand) * 8, hand});
}

/// The bones are drawn slanted, and run to the owner's body.
void DrawBones(Projectile& hook, Vector2 hand) {
    // The third value replaces the walk's own rotation and adds an eighth of a turn for the
    // slanted picture. The tilt is still measured toward the hand, although the walk ends at the
    // owner's centre.
    DrawFixedChain(hook, {hook.Center(), OwnerOf(hook).Center(), hook.AngleTo(hand) + kUprightLink - 0.785f});
}

void DrawFairyLights(Projectile& hook, Vector2 hand) {
    constexpr Vector3 kBulbs[] = {{0.0f, 0.2f, 0.2f}, {0.1f, 0.2f, 0.0f}, {0.2f, 0.1f, 0.0f}, {0.2f, 0.0f, 0.2f}};
    Walk walk{hook.Center(), hand};
    Vector2 previous = walk.point;
    // One counter picks both the colour of the light and the frame of the bulb, so the two must
    // stay in the same order. It runs 0, 1, 2, 3 and starts again.
    for (int bulb = 0; walk.Step(16, 30); bulb = (bulb + 1) % 4) {
        // The exchange returns the point before this step, so each light falls one link behind the
        // one being drawn. The first is placed at the hook's centre.
        Lighting::AddLight(std::exchange(previous, walk.point), kBulbs[bulb]);
        const Sprite link = LinkAt(walk.point, TextureAssets::Chain31, walk.rotation)
                                .CentredOn(Utils::Frame(TextureAssets::Chain31, 1, 4, 0, bulb));
        link.Draw();
        // The second layer has an alpha of 0, so it is added over the bulb as a glow and does not
        // depend on the light there.
        link.From(TextureAssets::Chain32).Tinted({200, 200, 200, 0}).Draw();
    }
}

// Harpoons and chained fists, which their owner keeps aiming at.

void AimHeldItem(const Projectile& projectile, Vector2 from, Vector2 hand) {
    // While the head is still partly faded, the owner's item keeps its angle. Otherwise this
    // writes to the owner in the middle of drawing.
    if (projectile.alpha == 0) {
        // The vector is turned round when the head is left of the hand, so that the angle suits an
        // item that is mirrored rather than rotated by half a turn. A head level with the hand and
        // 100 to its left gives 0, not pi.
        OwnerOf(projectile).itemRotation = (projectile.Center().X < hand.X ? hand - from : from - hand).ToRotation();
    }
}

/// The chain is fixed to the side that faces the owner, whichever way the head is going.
Walk WalkFromTail(const Projectile& head, Vector2 middle, float tailLength, Vector2 hand) {
    const bool flyingOut = ChainedHeadView{head}.isReeledIn() == 0;
    // Velocity points away from the owner on the way out and back on the return, so the sign
    // changes with it. With a tail of 20, flying right at first and left later, the tail is 20 to
    // the left both times. A head at rest has its tail at `middle`.
    const Vector2 tail = middle + head.velocity.SafeNormalize(Vector2::Zero) * (flyingOut ? -tailLength : tailLength);
    AimHeldItem(head, tail, hand);
    return {tail, hand};
}

void DrawFistChain(Projectile& fist, Vector2 hand) {
    DrawFixedChain(fist, WalkFromTail(fist, fist.Center(), 4, hand));
}

void DrawHarpoonChain(Projectile& harpoon, Vector2 hand) {
    DrawFixedChain(harpoon, WalkFromTail(harpoon, harpoon.position + Vector2(8, 2), 20, hand));
}

// Draws no chain. Its row in kTethers also keeps the piranha from reaching the choice by style in
// DrawChain.
void AimAtPiranha(Projectile& piranha, Vector2 hand) {
    AimHeldItem(piranha, piranha.Center(), hand);
}

/// The chain slackens across the way in which its owner runs toward the blade.
Vector2 Slacken(Vector2 way, float length, Vector2 ownerVelocity, Vector2 toBlade) {
    const auto damping = [length](float speed, float offset) {
        // Slack applies only on an axis where the owner moves toward the blade. It grows with
        // length up to 80 and speed up to 10: at 40 and 5 the factor is 1 - 0.5 * 0.75 * 0.5 =
        // 0.8125, and at both limits it is 0.25.
        return speed * offset > 0 ? 1 - Min(length / 80, 1) * 0.75f * Min(Abs(speed), 10) / 10 : 1;
    };
    // The axes are crossed on purpose: running sideways shortens the vertical part of the way, and
    // rising or falling shortens the horizontal part.
    return way * Vector2(damping(ownerVelocity.Y, toBlade.Y), damping(ownerVelocity.X, toBlade.X));
}

void DrawGuillotineChain(Projectile& blade, Vector2 hand) {
    constexpr float kScale = 0.85f;
    // At least 1, so that the loop makes headway and `left` cannot be zero where it is divided by.
    const float height = ToFloat(Max(Utils::Height(TextureAssets::Chain40), 1));
    Walk walk = WalkFromTail(blade, blade.Center(), 4, hand);
    Vector2 way = hand - walk.point;
    float left = way.Length();
    // Walk::Step cannot serve here, because the direction changes from link to link. The loop
    // therefore keeps its own limit on the count.
    for (int link = 0; left >= 1.5f * height && link < kMostLinks; link++) {
        // Uses the way left by the previous turn of the loop, so the first link goes straight and
        // slack shows from the second on. The way may have been shortened while `left` was not,
        // and then the step is shorter than a scaled link.
        walk.point += way * (kScale * height / left);
        way = hand - walk.point;
        // `left` is still the distance from before this step. Within two links of the hand the way
        // is no longer bent, so the chain closes on it.
        if (left > 2 * height) {
            way = Slacken(way, left, OwnerOf(blade).velocity, blade.Center() - hand);
        }
        LinkAt(walk.point, TextureAssets::Chain40, walk.rotation).AtScale(kScale).Draw();
        left = walk.point.Distance(hand);
    }
}

// Chains whose links touch.

const Sheet& LinkSheetOf(int type) {
    if (type >= ProjectileID::GemHookAmethyst && type <= ProjectileID::GemHookDiamond) {
        // The sheets are counted from 1, so the amethyst hook reads entry 1. This, like the two
        // ranges below, needs the hooks and their sheets to be numbered without gaps and in the
        // same order.
        return TextureAssets::GemChain[type - ProjectileID::GemHookAmethyst + 1];
    }
    if (type >= ProjectileID::TendonHook && type <= ProjectileID::WormHook) {
        return TextureAssets::Chains[ChainID::TendonHook + type - ProjectileID::TendonHook];
    }
    if (type >= ProjectileID::LunarHookSolar && type <= ProjectileID::LunarHookStardust) {
        return TextureAssets::Chains[ChainID::LunarSolar + type - ProjectileID::LunarHookSolar];
    }

    switch (type) {
    case ProjectileID::QueenSlimeHook:
        return TextureAssets::Extra[ExtrasID::QueenSlimeHookRope];
    case ProjectileID::SquirrelHook:
        return TextureAssets::Extra[ExtrasID::SquirrelHookChain];
    case ProjectileID::AmberHook:
        return TextureAssets::Extra[ExtrasID::AmberHookChain];
    case ProjectileID::AntiGravityHook:
        return TextureAssets::Extra[ExtrasID::AntiGravityHookChain];
    case ProjectileID::FishHook:
        return TextureAssets::Chain33;
    case ProjectileID::Anchor:
        return TextureAssets::Chain34;
    case ProjectileID::SlimeHook:
        return TextureAssets::Chain35;
    case ProjectileID::TrackHook:
        return TextureAssets::Chain36;
    case ProjectileID::Flairon:
        return TextureAssets::Chain37;
    default:
        // Serves the static hook, and also any type given to DrawHookRope or DrawTouchingLinks
        // without a case of its own.
        return TextureAssets::Chains[ChainID::StaticHook];
    }
}

void DrawHookRope(Projectile& hook, Vector2 hand) {
    const Sheet& sheet = LinkSheetOf(hook.type);
    const float step = ToFloat(Utils::Height(sheet));
    const float stop = hook.type == ProjectileID::QueenSlimeHook ? 8 : 25;
    Walk walk{hook.Center(), hand};
    // These two heads are large enough to cover the first link.
    if (hook.type == ProjectileID::QueenSlimeHook || hook.type == ProjectileID::SquirrelHook) {
        // The step is taken without drawing. If the hand is too near, it fails here, and DrawLinks
        // then fails at the same distance and draws nothing.
        walk.Step(step, stop);
    }
    DrawLinks(walk, sheet, step, stop);
}

/// How far behind the head's centre its chain is fixed.
constexpr auto kShanks = ProjectileID::Sets::Factory.CreateFloatSet(0, {{ProjectileID::AntiGravityHook, 20},
                                                                        {ProjectileID::Anchor, 14},
                                                                        {ProjectileID::ThornHook, 8},
                                                                        {ProjectileID::WormHook, 10}});

void DrawTouchingLinks(Projectile& hook, Vector2 hand) {
    const int type = hook.type;
    const bool lunar = type >= ProjectileID::LunarHookSolar && type <= ProjectileID::LunarHookStardust;
    const Sheet& sheet = LinkSheetOf(type);
    // The anti-gravity hook's sheet is a column of 4 frames, each held for 7 counts: a count of 14
    // shows frame 2. The count must stay below 28 to remain on the sheet.
    const Rectangle source = type == ProjectileID::AntiGravityHook
                                 ? Utils::Frame(sheet, 1, 4, 0, ToInt(HookView{hook}.chainAnimation()) / 7)
                                 : Utils::Frame(sheet);
    const float step = ToFloat(source.Height);

    Vector2 start = hook.Center();
    if (kShanks[type] != 0) {
        start -= Spoke(hook.rotation + kUprightLink, kShanks[type]);
        // Backs off half a link, so that the first step brings the link's centre half a link past
        // the shank. With a step of 20 it goes from -10 to +10, and its edge meets the shank.
        start -= start.DirectionTo(hand) * (step / 2);
    }

    // Stopping at one more than a step means that no link passes the hand.
    for (Walk walk{start, hand}; walk.Step(step, step + 1);) {
        Sprite link = LinkAt(walk.point, sheet, walk.rotation).CentredOn(source);
        if (type == ProjectileID::SlimeHook) {
            link.color *= hook.Opacity();
        } else if (type == ProjectileID::AntiGravityHook || lunar) {
            // Uses the same rule as the hook itself, so the chain fades and whitens along with its
            // head.
            link.color = hook.GetAlpha(link.color);
        } else if (type == ProjectileID::IlluminantHook) {
            // This chain gives off light of its own and is drawn in plain white, whatever light
            // falls on it.
            Lighting::AddLight(walk.point, 0.2f, 0, 0.175f);
            link.color = Color::White;
        }

        link.Draw();
        if (lunar) {
            link.From(TextureAssets::Chains[ChainID::LunarSolarGlow + type - ProjectileID::LunarHookSolar])
                .Tinted(HalfAlpha(Color::White))
                .Draw();
        }
    }
}

// Tethers that do not run to the hand.

const Sheet& RopeSheetOf(int type, int parity) {
    switch (type) {
    case ProjectileID::VineRopeCoil:
        return parity == 0 ? TextureAssets::Chain38 : TextureAssets::Chain39;
    case ProjectileID::SilkRopeCoil:
        return TextureAssets::Chains[ChainID::SilkRope + parity];
    case ProjectileID::WebRopeCoil:
        return TextureAssets::Chains[ChainID::WebRope + parity];
    default:
        return TextureAssets::Chain16;
    }
}

/// The rope unrolls behind the coil, and hangs ever more heavily.
void DrawUnrollingRope(Projectile& coil, Vector2) {
    constexpr int kFullLength = 30;
    const float age = RopeCoilView{coil}.age();
    // The rope grows to its full 30 links in 17 ticks: at an age of 8.5 there are 15. The clamp
    // keeps the count within the array below.
    const int links = ToInt(Clamp(age / 17, 0, 1) * kFullLength);
    const float gravity = Min(age / 30, 1) * 0.4f;

    // One more point than links, since link i runs from point i to point i + 1.
    Array<Vector2, kFullLength + 1> points{};
    points[0] = coil.position + coil.Size() / 2;
    for (int i = 0; i < links; i++) {
        // Each link trails against the coil's velocity and is pulled down more the further back it
        // is. Once gravity has reached 0.4, the tenth link gets 4 added to its Y.
        const Vector2 way = Vector2(0, (i + 1) * gravity) - coil.velocity;
        // A link is 5.6 long unless the way is very short: (0, 0.4) gives 2.24. A way of zero
        // gives a link of no length instead of a division by zero.
        points[i + 1] = points[i] + way.SafeNormalize(Vector2::Zero) * (5.6f * Min(Abs(way.X) + Abs(way.Y), 1));
    }
    // Drawn from the loose end toward the coil, so that nearer links lie on top. Parity is counted
    // from the loose end too, which keeps its sheet as the rope grows.
    for (int i = links - 1; i >= 0; i--) {
        const float rotation = points[i].AngleTo(points[i + 1]) + kUprightLink;
        LinkAt(points[i], RopeSheetOf(coil.type, (links - 1 - i) % 2), rotation).AtScale(0.8f).Draw();
    }
}

void DrawTrapChain(Projectile& spear, Vector2) {
    const Vector2 anchor(TrapSpearView{spear}.rootX(), TrapSpearView{spear}.rootY());
    // The speed is taken off, so the chain ends a tick's travel short of the spear.
    const float length = spear.Distance(anchor) - spear.velocity.Length();
    if (length <= 0 || TrapSpearView{spear}.hasRoot() <= 0) {
        return;
    }

    const Rectangle whole = Utils::Frame(TextureAssets::Chain17);
    // Shows the bottom `length` rows of the sheet, hung by their top middle from the anchor. On a
    // sheet 200 high, a length of 60 shows rows 140 to 200. The light is read at the spear, not at
    // the anchor.
    LinkAt(anchor, TextureAssets::Chain17, spear.rotation)
        .Showing({0, ToInt(whole.Height - length), whole.Width, ToInt(length)})
        .Pivoted({whole.Width / 2, 0})
        .Tinted(LightAt(spear.position))
        .Draw();
}

// Flails.

constexpr auto kFlailChains = ProjectileID::Sets::Factory.CreateGroupedSet<const Sheet*>(
    &TextureAssets::Chain3, {
                                {&TextureAssets::Chain2, {ProjectileID::BallOHurt}},
                                {&TextureAssets::Chain6, {ProjectileID::Sunfury}},
                                {&TextureAssets::Chain7, {ProjectileID::TheDaoofPow}},
                                {&TextureAssets::Chain13, {ProjectileID::TheMeatball}},
                                {&TextureAssets::Chain19, {ProjectileID::FlowerPow}},
                                {&TextureAssets::Chain41, {ProjectileID::Mace}},
                                {&TextureAssets::Chain43, {ProjectileID::FlamingMace}},
                            });

/// The chain of a flaming mace cools toward the hand.
Sprite Heated(const Sprite& link, int index) {
    // Links are counted from the head. The first four are white, the next two have channels of at
    // least 140, and the rest are the plain mace's chain in the light of the place.
    if (index <= 3) {
        return link.Tinted(Color::White);
    }
    if (index <= 5) {
        const Color light = link.color;
        return link.From(TextureAssets::Chain42)
            .Tinted({Max(light.R, 140), Max(light.G, 140), Max(light.B, 140), light.A});
    }
    return link.From(TextureAssets::Chain41);
}

// A row here takes precedence over the choice by style in DrawChain. Types without one hold null
// and fall through to it.
constexpr auto kTethers = ProjectileID::Sets::Factory.CreateGroupedSet<void (*)(Projectile&, Vector2)>(
    nullptr,
    {
        {DrawUnrollingRope,
         {ProjectileID::RopeCoil, ProjectileID::VineRopeCoil, ProjectileID::SilkRopeCoil, ProjectileID::WebRopeCoil}},
        {DrawTrapChain, {ProjectileID::SpearTrap}},
        {DrawVine, {ProjectileID::IvyWhip}},
        {DrawBones, {ProjectileID::SkeletronHand}},
        {DrawFairyLights, {ProjectileID::ChristmasHook}},
        {DrawHookRope,
         {ProjectileID::QueenSlimeHook, ProjectileID::SquirrelHook, ProjectileID::AmberHook,
          ProjectileID::GemHookAmethyst, ProjectileID::GemHookTopaz, ProjectileID::GemHookSapphire,
          ProjectileID::GemHookEmerald, ProjectileID::GemHookRuby, ProjectileID::GemHookDiamond}},
        {DrawTouchingLinks,
         {ProjectileID::FishHook, ProjectileID::Anchor, ProjectileID::SlimeHook, ProjectileID::TrackHook,
          ProjectileID::Flairon, ProjectileID::AntiGravityHook, ProjectileID::TendonHook, ProjectileID::ThornHook,
          ProjectileID::IlluminantHook, ProjectileID::WormHook, ProjectileID::LunarHookSolar,
          ProjectileID::LunarHookVortex, ProjectileID::LunarHookNebula, ProjectileID::LunarHookStardust,
          ProjectileID::StaticHook}},
        {DrawFistChain, {ProjectileID::ChainKnife, ProjectileID::GolemFist, ProjectileID::BoxingGlove}},
        {DrawGuillotineChain, {ProjectileID::ChainGuillotine}},
        {AimAtPiranha, {ProjectileID::MechanicalPiranha}},
    });

} // namespace

// `hand` is a copy, so the owner's vertical drawing offset can be added without touching the
// caller's point. Flails ignore it and find the arm for themselves.
void DrawChain(Projectile& projectile, Vector2 hand) {
    hand.Y += OwnerOf(projectile).gfxOffY;
    if (const auto draw = kTethers[projectile.type]) {
        draw(projectile, hand);
    } else if (projectile.aiStyle == ProjectileStyle::Hook) {
        DrawHookChain(projectile, hand);
    } else if (projectile.aiStyle == ProjectileStyle::Harpoon) {
        DrawHarpoonChain(projectile, hand);
    } else if (projectile.aiStyle == ProjectileStyle::Flail) {
        Main::DrawProj_FlailChains(projectile);
    }
}

} // namespace ProjectileDrawing

void Main::DrawProj_FlailChains(const Projectile& flail) {
    using namespace ProjectileDrawing;
    const bool fleshy = flail.type == ProjectileID::DripplerFlail;
    const Sheet& sheet = fleshy ? TextureAssets::Extra[ExtrasID::DripplerFlail] : *kFlailChains[flail.type];
    const int frames = fleshy ? 6 : 1;
    // The fleshy links overlap by 2: a sheet 120 high with 6 frames gives 120 / 6 - 2 = 18. The
    // floor of 1 keeps the links from piling up on one spot.
    const float step = ToFloat(Max(Utils::Height(sheet) / frames - (fleshy ? 2 : 0), 1));

    const Vector2 arm = GetPlayerArmPosition(flail);
    // The chain ends 4 short of the arm. If the flail is nearer than that, the way is zero, and a
    // single link is drawn at its centre.
    const Vector2 way = arm.MoveTowards(flail.Center(), 4) - flail.Center();
    const Vector2 direction = way.SafeNormalize(Vector2::Zero);
    // Unlike a Walk, this starts on the head's centre and may pass the end by up to half a step. A
    // way of 100 with a step of 18 gives 7 links, the last at 108.
    for (int index = 0; index * step < way.Length() + step / 2 && index < kMostLinks; index++) {
        const Sprite link =
            LinkAt(flail.Center() + direction * (index * step), sheet, direction.ToRotation() + MathHelper::PiOver2)
                .CentredOn(Utils::Frame(sheet, 1, frames, 0, index % frames));
        (flail.type == ProjectileID::FlamingMace ? Heated(link, index) : link).DrawUndyed();
    }
}

} // namespace sod
