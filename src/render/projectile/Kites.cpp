// Kites: a sagging line up from the hand, tails that trail in the wind, and the kite itself.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TextureIDs.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/TypeProperties.h"
#include "game/state/Weather.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"
#include "render/projectile/Tethers.h"

namespace sod {
namespace {

using namespace ProjectileID;
using namespace ProjectileDrawing;

// Link pictures run downward while an angle of 0 points right, so this is taken off to lay a link
// along its direction.
constexpr float kQuarterTurn = MathHelper::PiOver2;

// How one kind of kite looks. A row of kKites that names a type replaces the default row entirely,
// and fields it leaves out take the values given here: tailTurn is a quarter turn in those rows
// but 0 in the default one.
struct KiteLook {
    int tails = 1;
    int tailSheet = 0;
    // Pictures side by side on the tail sheet. DrawTail divides by this, so a look with tails must
    // set it; the kites with none can leave it 0.
    int frames = 0;
    // Counts the knot as well, so 11 points make 10 pieces of tail.
    int points = 0;
    /// The ticks from one point of a tail to the next.
    int step = 5;
    /// How far the wind pushes each point.
    float push = 0;
    // The longest a link may be; where the path bunches up, links come out shorter.
    float link = 0;
    /// From this point on the links are as long as `lateLink`.
    int lateFrom = 100;
    float lateLink = 0;
    /// Where the tail is tied, from the middle of the kite's rear edge.
    Vector2 knot{};
    /// How far the kite is turned.
    float turn = 0;
    float tailTurn = kQuarterTurn;
    /// What follows when the frames run out.
    int restart = 0;
    // Whether a line is drawn beneath the tail's pictures, from point to point.
    bool lineAlongTail = true;
};

constexpr float kTilt = 0.2617994f;

// clang-format off
constexpr auto kKites = Sets::Factory.CreateGroupedSet<KiteLook>(
    {.tailSheet = ExtrasID::KiteRibbons, .frames = 15, .points = 11, .push = 8, .link = 10, .knot = {-14, -2},
     .tailTurn = 0}, {
    {{.tailSheet = ExtrasID::KiteRibbonsWyvern, .frames = 12, .points = 13, .push = 12, .link = 22, .lateFrom = 10,
      .lateLink = 8, .knot = {-8, -6}, .turn = 0.3926991f}, {KiteWyvern}},
    {{.tailSheet = ExtrasID::KiteRibbonsBoneSerpent, .frames = 7, .points = 8, .push = 12, .link = 22,
      .knot = {-20, -6}, .turn = kTilt}, {KiteBoneSerpent}},
    {{.tailSheet = ExtrasID::KiteRibbonsWorldFeeder, .frames = 6, .points = 7, .push = 30, .link = 40,
      .knot = {-16, -10}, .turn = kTilt}, {KiteWorldFeeder}},
    {{.tailSheet = ExtrasID::KiteRibbonsCrawltipede, .frames = 6, .points = 7, .push = 30, .link = 40,
      .knot = {-16, -10}, .turn = kTilt}, {KiteCrawltipede}},
    {{.tailSheet = ExtrasID::KiteRibbonsManEater, .frames = 4, .points = 17, .step = 4, .push = 8, .link = 10,
      .knot = {-14, -4}, .turn = kTilt, .restart = 2}, {KiteManEater}},
    {{.tailSheet = ExtrasID::KiteRibbonsAngryTrapper, .frames = 4, .points = 17, .step = 4, .push = 8, .link = 10,
      .knot = {-14, -4}, .turn = kTilt, .restart = 2}, {KiteAngryTrapper}},
    {{.tails = 3, .tailSheet = ExtrasID::KiteRibbonsJellyfishBlue, .frames = 2, .points = 7, .push = 10, .link = 10,
      .knot = {-14, -4}, .turn = kTilt, .lineAlongTail = false}, {KiteJellyfishBlue}},
    {{.tails = 3, .tailSheet = ExtrasID::KiteRibbonsJellyfishPink, .frames = 2, .points = 7, .push = 10, .link = 10,
      .knot = {-14, -4}, .turn = kTilt, .lineAlongTail = false}, {KiteJellyfishPink}},
    {{.tails = 4, .tailSheet = ExtrasID::KiteRibbonsEyeball, .frames = 2, .points = 7, .push = 10, .link = 10,
      .knot = {-14, -4}, .turn = kTilt, .lineAlongTail = false}, {KiteWanderingEye}},
    {{.tailSheet = ExtrasID::KiteRibbonsShark, .frames = 3, .points = 4, .push = 50, .link = 60, .lateFrom = 3,
      .lateLink = 40, .knot = {-24, -20}, .turn = kTilt}, {KiteShark}},
    {{.tailSheet = ExtrasID::KiteRibbonsSandShark, .frames = 3, .points = 4, .push = 50, .link = 60, .lateFrom = 3,
      .lateLink = 40, .knot = {-24, -20}, .turn = kTilt}, {KiteSandShark}},
    {{.tailSheet = ExtrasID::KiteRibbonsGoldfish, .frames = 2, .points = 3, .push = 20, .link = 30,
      .knot = {-24, -16}, .turn = kTilt}, {KiteGoldfish}},
    {{.tailSheet = ExtrasID::KiteRibbonsKoi, .frames = 3, .points = 4, .push = 30, .link = 42, .lateFrom = 2,
      .lateLink = 50, .knot = {-24, -8}, .turn = kTilt}, {KiteKoi}},
    {{.tailSheet = ExtrasID::KiteRibbonsSpectrum, .frames = 8, .points = 9, .push = 12, .link = 22,
      .knot = {-14, -36}, .turn = kTilt, .lineAlongTail = false}, {KiteSpectrum}},
    {{.tails = 0}, {KiteBunny, KitePigron, KiteBunnyCorrupt, KiteBunnyCrimson, KiteUnicorn}},
});
// clang-format on

Sprite LineLink() {
    const auto& sheet = TextureAssets::FishingLine;
    // Pivoted near the top, so a link starts at its place and extends from there.
    return Sprite().WholeOf(sheet).Pivoted({Utils::Width(sheet) / 2, 2});
}

/// A slow kite hangs on a slack line.
Vector2 Sag(Vector2 way, float length, Vector2 velocity) {
    // The smaller of the two speeds: a kite moving purely along one axis counts as 0 here.
    const float across = Min(Abs(velocity.X), Abs(velocity.Y));
    const float speed = Min(Abs(velocity.X) + Abs(velocity.Y), 16.0f);
    // A still kite with at least 80 units of line left gets the full 0.3. The sag shrinks with
    // less line and is gone at a speed of 16.
    float sag = Max(Min(length / 80, 1.0f) * (1 - speed / 16) * 0.3f, 0.0f);
    if (way.Y <= 0) {
        // On the way up, a still kite turns 0.3 into -0.15, which flattens the line instead of
        // steepening it. Once both speeds reach 3, halving and doubling cancel out and the full
        // 0.3 is back.
        sag *= Min(across / 3, 1.0f) - 0.5f;
        sag *= sag > 0 ? 2 : 1;
    }
    return way * Vector2(1 - sag, 1 + sag);
}

/// Draws from the hand up to the kite, and returns the direction of the last link.
Vector2 DrawLine(const Projectile& kite) {
    constexpr float kLink = 12;
    constexpr float kLastLink = 20;
    const Vector2 end = kite.Center();
    const Vector2 hand = Main::GetPlayerArmPosition(kite);
    // Without this, a kite in the hand would have no direction to follow.
    if (end == hand) {
        return {};
    }
    // Starts one link behind the hand, because the loop steps before it draws; the first link then
    // begins exactly at the hand.
    Vector2 place = hand - (end - hand).SafeNormalize(Vector2::Zero) * kLink;
    Vector2 way = end - place;
    const Sprite link = LineLink().Tinted(LightAt(end));
    // What the batch holds already lies over the line.
    const ScopedValue<bool> beneath(Main::spriteBatch->BatchDefferedHeadInsert, true);
    // A line this long has left every screen.
    for (int i = 0; i < 1000; i++) {
        const float left = way.Length();
        // Written this way round so that a length that is not a number ends the loop too.
        if (!(left > 0)) {
            break;
        }
        place += way * (kLink / left);
        // The direction is taken afresh from the new place, so a bend by Sag steers only the next
        // step and the line still finds the kite.
        way = end - place;
        if (left > kLink) {
            way = Sag(way, left, kite.velocity);
        }
        Sprite drawn = link.At(ToScreen(place)).TurnedTo(way.ToRotation() - kQuarterTurn);
        if (left < kLastLink) {
            // The last link is cut to fit: with 15 left it is drawn 7 high.
            drawn.source.Height = ToInt(left - 8);
            drawn.Draw();
            break;
        }
        drawn.Draw();
    }
    return way;
}

struct Kite {
    const DrawnProjectile& drawn;
    const KiteLook& look;
    Sprite body;

    const Projectile& projectile() const { return drawn.projectile; }
    /// The knot at some age, given where it is on a kite that faces right.
    Vector2 KnotAt(Vector2 centre, int facing, float rotation, Vector2 knot) const {
        // Half the width plus the knot's offset, mirrored by facing: a kite 60 wide with a knot at
        // -14 is tied 16 units to one side or the other. The offset then turns with the kite.
        const Vector2 offset((body.source.Width * 0.5f + knot.X) * facing, knot.Y);
        return centre + offset.RotatedBy(ToDouble(look.turn * projectile().spriteDirection + rotation));
    }
};

// Sets one of several tails apart from the others, so they do not lie on top of each other.
struct Tail {
    /// From the first knot.
    Vector2 shift;
    float lift;
};

// Indexed by the tail's number, and the largest look has four. A look with more tails needs more
// rows here.
constexpr Tail kTails[] = {{{0, 0}, 0}, {{-8, -8}, 0.5f}, {{-4, -4}, 1}, {{-12, -12}, 1.5f}};

/// A tail follows the places where the kite has been, blown aside by the wind.
List<Vector2> TailPoints(const Kite& kite, const Tail& tail, float sway) {
    const Projectile& projectile = kite.projectile();
    const KiteLook& look = kite.look;
    const Vector2 knot = look.knot + tail.shift;
    // Even in still air half of the push remains.
    const float push = look.push * MathHelper::Lerp(0.5f, 1, Abs(Main::windSpeedCurrent));
    const float wave = ToFloat(std::sin(Main::timeForVisualEffects / 300 * ToDouble(MathHelper::TwoPi)));
    const Vector2 drift = Vector2(push * projectile.spriteDirection, sway * wave + tail.lift) * 2;

    List<Vector2> points;
    points.Add(kite.KnotAt(projectile.Center(), projectile.spriteDirection, projectile.rotation, knot));
    for (int i = 1; i < look.points; i++) {
        // Tails longer than the recorded history keep following its oldest entry.
        const int age = Min(i * look.step, ToInt(projectile.oldPos.size()) - 1);
        const Vector2 previous = points[i - 1];
        // A zero position stands for no history yet. The point repeats the previous one, so a new
        // kite's tail starts bunched at the knot and unrolls as it flies.
        if (projectile.oldPos[age] == Vector2::Zero) {
            points.Add(previous);
            continue;
        }
        const Vector2 target = kite.KnotAt(projectile.oldPos[age] + projectile.Size() / 2,
                                           projectile.oldSpriteDirection[age], projectile.oldRot[age], knot) +
                               drift * (i + 1.0f);
        const Vector2 pull = previous - target;
        const float longest = i >= look.lateFrom ? look.lateLink : look.link;
        // Shortens the pull to the longest link allowed and leaves shorter ones alone: a pull of
        // 25 with a link of 10 is cut by 15. Each point hangs on the one before, so the order from
        // knot to tip matters.
        points.Add(previous - pull.MoveTowards(Vector2::Zero, Max(pull.Length() - longest, 0.0f)));
    }
    return points;
}

void DrawTail(const Kite& kite, const List<Vector2>& points) {
    const KiteLook& look = kite.look;
    const int last = ToInt(points.size()) - 1;
    const Sprite line = LineLink().Tinted(kite.body.color);
    for (int i = last; i > 0 && look.lineAlongTail; i--) {
        const Vector2 way = points[i] - points[i - 1];
        // Very short stretches are left out, repeated points among them, which have no direction.
        if (way.Length() >= 2) {
            line.At(ToScreen(points[i - 1]))
                .TurnedTo(way.ToRotation() - kQuarterTurn)
                .AtScale({1.0f, way.Length() / line.source.Height})
                .Draw();
        }
    }

    const auto& sheet = TextureAssets::Extra[look.tailSheet];
    // The whole width of one picture; two columns are left out when it is shown, so a sheet of 150
    // with 15 frames shows 8 of every 10.
    const int width = Utils::Width(sheet) / look.frames;
    const float turn = look.tailTurn * kite.projectile().spriteDirection - kQuarterTurn;
    int frame = look.frames - 1;
    // From the tip, which gets the last picture, to the knot, so pieces nearer the kite lie on
    // top. With 15 frames and 11 points, pictures 14 down to 5 are used.
    for (int i = last; i > 0; i--) {
        kite.body.From(sheet)
            .CentredOn({frame * width, 0, width - 2, Utils::Height(sheet)})
            .At(ToScreen(points[i]))
            .TurnedTo(turn + (points[i] - points[i - 1]).ToRotation())
            .Draw();
        // A longer tail than its sheet repeats part of it: 4 frames with a restart of 2 give 3, 2,
        // 1, 0, 2, 1, 0 and so on.
        frame = frame == 0 ? look.restart : frame - 1;
    }
}

} // namespace

void Main::DrawKite(Projectile& projectile) {
    const DrawnProjectile drawn(projectile);
    const KiteLook& look = kKites[projectile.type];
    const int frames = projFrames[projectile.type];
    Sprite body = drawn.Centred(Utils::Frame(drawn.texture(), frames, 1, projectile.frame, 0))
                      .At(ToScreen(projectile.Center()))
                      .TurnedTo(look.turn * projectile.spriteDirection + projectile.rotation);
    body.effects = projectile.spriteDirection == 1 ? SpriteEffects::None : SpriteEffects::FlipHorizontally;

    // The line comes first because its last direction decides how the tails sway; the body comes
    // last, to cover the knots.
    const Vector2 lastLink = DrawLine(projectile);
    const float wind = Abs(windSpeedCurrent);
    const bool isLevel = lastLink.Y >= -0.02f && lastLink.Y < 1;
    // With the last link nearly level, tails hang still up to a wind of 0.2 and sway fully from
    // 0.5; 0.35 gives half. Otherwise the sway is the wind itself. A kite in the hand returns a
    // zero link and counts as level.
    const float sway = isLevel ? Utils::GetLerpValue(0.2f, 0.5f, wind, true) : wind;
    const Kite kite{drawn, look, body};
    for (int i = 0; i < look.tails; i++) {
        DrawTail(kite, TailPoints(kite, kTails[i], sway));
    }
    body.Draw();
}

} // namespace sod
