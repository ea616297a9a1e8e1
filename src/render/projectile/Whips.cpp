// Whips: a string through the points of the lash, and the whip's own links along it.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/views/Weapons.h"
#include "game/state/Hsl.h"
#include "game/world/light/Lighting.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"

namespace sod {
namespace {

using namespace ProjectileDrawing;

// Draws a whip in two layers: a tinted string through its control points, then the links of its
// sheet on top. The projectile type selects a look, which joins a string colour, a rule from link
// index to sheet frame, and a function that draws the finished sprite. For each link the rule runs
// first and may leave the link out; otherwise a lit and turned sprite is built and handed to the
// draw function. The frames are the handle at 0, body pieces at 1 to 3 and the tip at 4.
constexpr int kHandle = 0;
constexpr int kTip = 4;
// Negative, so it can't be mistaken for a frame index.
constexpr int kNone = -1;

/// One link of the lash.
struct Link {
    int index;
    // Index of the final link, not the number of links; comparing it with `index` is how the tip
    // is recognised.
    int last;
    /// Where it begins.
    Vector2 place;
    Sprite sprite;
};

struct WhipLook {
    Color string = Color::White;
    /// The frame of a link, or `kNone`.
    int (*frameOf)(int index, int last);
    // A look that names no draw function gets the plain sprite. `frameOf` has no default, so each
    // look has to supply one.
    void (*draw)(Projectile& whip, const Link& link) = [](Projectile&, const Link& link) { link.sprite.DrawUndyed(); };
};

// Which links show, and as what.

int EveryLink(int index, int last) {
    // With `last` at 25, links 1 to 10 use frame 1, 11 to 20 frame 2, 21 to 24 frame 3, and 25 is
    // the tip. The tip is tested first, so a lone link is a tip and not a handle.
    return index == last ? kTip : index == 0 ? kHandle : index <= 10 ? 1 : index <= 20 ? 2 : 3;
}

int EverySecondLink(int index, int last) {
    // The final link is let through even at an odd index; otherwise such a whip would lose its
    // tip.
    return index % 2 == 0 || index == last ? EveryLink(index, last) : kNone;
}

/// The string shows between them.
int SparseLinks(int index, int) {
    // Twenty entries looked up by index alone, so the tip comes at link 19 whatever the length.
    // Links from 20 on are left out.
    constexpr int kFrames[] = {0,     kNone, kNone, 1, kNone, 1, kNone, 1, kNone, 2,
                               kNone, 2,     kNone, 2, kNone, 3, kNone, 3, kNone, kTip};
    return index < ToInt(std::size(kFrames)) ? kFrames[index] : kNone;
}

int CycledLinks(int index, int last) {
    // Body frames run 2, 3, 1, 2 and so on from link 1. Here the handle is tested first, so a lone
    // link is a handle.
    return index == 0 ? kHandle : index == last ? kTip : index % 3 + 1;
}

int EverySecondCycledLink(int index, int last) {
    // Even links still reach each body frame: links 2, 4 and 6 give 3, 2 and 1.
    return index % 2 == 0 || index == last ? CycledLinks(index, last) : kNone;
}

// How they are drawn.

/// The tip grows as the whip cracks.
template <int Tenths>
void DrawWithSwellingTip(Projectile& whip, const Link& link) {
    Sprite sprite = link.sprite;
    sprite.effects = whip.spriteDirection == 1 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    if (link.index == link.last) {
        float timeToFlyOut = 0;
        int segments = 0;
        float range = 0;
        // Fills all three variables by reference; just the flight time is used here.
        Projectile::GetWhipSettings(whip, timeToFlyOut, segments, range);
        const float progress = WhipView{whip}.age() / timeToFlyOut;
        // Rises from 0 at a tenth of the flight to 1 at seven tenths, then falls back to 0 at nine
        // tenths. At progress 0.4 it is 0.5, so with `Tenths` at 15 the tip has scale 1.
        const float crack =
            Utils::GetLerpValue(0.1f, 0.7f, progress, true) * Utils::GetLerpValue(0.9f, 0.7f, progress, true);
        sprite = sprite.AtScale(MathHelper::Lerp(0.5f, Tenths / 10.0f, crack));
    }
    sprite.DrawUndyed();
}

void DrawThorns(Projectile&, const Link& link) {
    link.sprite.AtScale(link.index == 0 ? 1 : link.index == link.last ? 1.1f : 0.8f).DrawUndyed();
}

void DrawInOwnLight(Projectile& whip, const Link& link) {
    // The sprite already carries the light of its place, and that tint is what `GetAlpha`
    // receives.
    link.sprite.Tinted(whip.GetAlpha(link.sprite.color)).DrawUndyed();
}

void DrawRainbow(Projectile& whip, const Link& link) {
    // Each link is 0.05 further round the colour wheel, so twenty links span it once. `Mod` wraps
    // the sum back below 1.
    const Color hue = Main::hslToRgb(Mod(OwnerOf(whip).miscCounterNormalized() * 5 + link.index * 0.05f, 1), 1, 0.5f);
    const int points = link.last + 2;
    // Fades in over the last eight links. With `last` at 19, `points` is 21: link 11 gives 0, link
    // 15 gives 0.5 and the tip gives 1.
    const float tip = Utils::GetLerpValue(points - 10, points - 2, link.index, true);
    link.sprite.Tinted(Color::Lerp(link.sprite.color, Color(hue, ToInt(tip * 127)), 0.5f)).DrawUndyed();
    link.sprite.Tinted(Color(hue, 0) * 0.1f).AtScale(1.2f).DrawUndyed();
    if (link.index == link.last) {
        link.sprite.Tinted(Color(hue, 127) * 0.3f).AtScale(1.4f).DrawUndyed();
    }
}

WhipLook LookOf(int type) {
    switch (type) {
    case ProjectileID::BlandWhip:
        return {Color::White, EveryLink, DrawWithSwellingTip<15>};
    case ProjectileID::MaceWhip:
        return {Color::DarkBlue, EverySecondLink, DrawWithSwellingTip<20>};
    case ProjectileID::ScytheWhip:
        return {Color::Black, EverySecondLink, DrawWithSwellingTip<15>};
    case ProjectileID::SwordWhip:
        return {Color::OrangeRed, SparseLinks};
    case ProjectileID::CoolWhip:
        return {Color::LightBlue, SparseLinks, DrawInOwnLight};
    case ProjectileID::FireWhip:
        return {Color::Firebrick, SparseLinks, DrawInOwnLight};
    case ProjectileID::ThornWhip:
        return {Color::ForestGreen, CycledLinks, DrawThorns};
    case ProjectileID::BoneWhip:
        return {Color::Tan, CycledLinks};
    case ProjectileID::RainbowWhip:
        return {Color::White, EverySecondCycledLink, DrawRainbow};
    default:
        // An unlisted type shows its white string and no links.
        return {Color::White, [](int, int) { return kNone; }};
    }
}

/// The links overlap by two pixels.
void DrawString(const List<Vector2>& points, Color color) {
    const auto& sheet = TextureAssets::FishingLine;
    const Sprite line = Sprite().WholeOf(sheet).Pivoted({Utils::Width(sheet) / 2, 2});
    // Adding 1 to `i` avoids subtracting from an unsigned size. With fewer than two points nothing
    // is drawn.
    for (int i = 0; i + 1 < ToInt(points.size()); i++) {
        // The texture hangs downwards, so a way straight down leaves it unturned; its height is
        // then stretched to cover the gap.
        const Vector2 way = points[i + 1] - points[i];
        line.At(ToScreen(points[i]))
            .Tinted(Lighting::GetColor(points[i].ToTileCoordinates(), color))
            .TurnedTo(way.ToRotation() - MathHelper::PiOver2)
            .AtScale({1.0f, (way.Length() + 2) / Utils::Height(sheet)})
            .DrawUndyed();
    }
}

} // namespace

void Main::DrawWhip(Projectile& projectile) {
    // Kept between calls to reuse its memory, so it must be cleared before each whip or the
    // previous lash would stay in it.
    static List<Vector2> points;
    points.Clear();
    Projectile::FillWhipControlPoints(projectile, points);
    const WhipLook look = LookOf(projectile.type);
    DrawString(points, look.string);

    const auto& sheet = TextureAssets::Projectile[projectile.type];
    // Two empty rows part the frames.
    const int height = Utils::Height(sheet) / 5;
    // The final point just gives the last link its direction: 21 points make 20 links and `last`
    // is 19. With fewer than two points it is negative and the loop never runs.
    const int last = ToInt(points.size()) - 2;
    for (int i = 0; i <= last; i++) {
        const int frame = look.frameOf(i, last);
        if (frame == kNone) {
            continue;
        }
        Sprite sprite = Sprite()
                            .From(sheet)
                            .CentredOn({0, frame * height, Utils::Width(sheet), height - 2})
                            .At(ToScreen(points[i]))
                            .Tinted(LightAt(points[i]))
                            .TurnedTo((points[i + 1] - points[i]).ToRotation() - MathHelper::PiOver2);
        // Raising the handle's pivot by four pixels shifts the handle that far along the lash.
        // This must come before the sprite is copied into the link.
        sprite.origin.Y -= i == 0 ? 4 : 0;
        look.draw(projectile, {i, last, points[i], sprite});
    }
}

} // namespace sod
