// The sagging lines of yo-yos and fishing poles.

#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/entities/Mount.h"
#include "game/entities/Player.h"
#include "game/entities/views/Objects.h"
#include "game/world/light/Lighting.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/Tethers.h"
#include "render/scene/EntitySprites.h"

namespace sod {
namespace ProjectileDrawing {
namespace {

// Lays a hanging line as a chain of short textured links, walking from the hand or pole tip
// towards a projectile. DrawYoyoString and DrawProj_FishingLine each fill a Line with their
// colour, slack and start, and DrawLine does the walk for both. After each step the way still to
// go is measured afresh and bent by Sag, so the curve comes out of many small turns and not from a
// formula for the whole line. For fishing, the selected item picks a Pole, which gives the tip and
// the colour.
constexpr float kLinkLength = 12;
// At 12 pixels a link this allows 3600 pixels of walking, and it ends the loop for a line that
// circles without coming close to its knot.
constexpr int kMostLinks = 300;

// Both callers use designated initialisers, so the fields must keep this order.
struct Line {
    /// The first link starts here.
    Vector2 start;
    Color color;
    /// Dims the colour after it is lit.
    float brightness = 1;
    float shiftX = 0;
    /// A line of 0 is taut, and one below 0 bows upward.
    float slack = 1;
    /// A string stiffens more as it shortens, and its first link is not stepped forward.
    bool isString = false;

    /// One that is longer can only be somebody's trick, and would take long to draw.
    float Longest() const { return isString ? 1000 : 3000; }
};

/// Bends the way still to go. A fast end straightens the line.
Vector2 Sag(Vector2 way, float length, const Projectile& end, const Line& line) {
    // Sag grows with the length of the way up to 80 pixels. At 40 it is half for a fishing line,
    // and a quarter for a string, which multiplies by reach twice.
    const float reach = Min(length / 80, 1);
    const float stillness = 1 - Min(Abs(end.velocity.X) + Abs(end.velocity.Y), 16) / 16;
    float sag = reach * 0.3f * stillness * line.slack * (line.isString ? reach : 1);
    // When the end is level or higher, its sideways speed picks the bend. At rest a sag of 0.3
    // becomes -0.15, which flattens the way so that the climb comes late; from a speed of 3 on,
    // the factor is 0.5, doubled back to 1.
    if (way.Y <= 0) {
        sag *= Min(Abs(end.velocity.X) / 3, 1) - 0.5f;
        sag *= sag > 0 ? 2 : 1;
    }
    return way * Vector2(1 - sag, 1 + sag);
}

void DrawLine(const Projectile& end, const Line& line) {
    const Vector2 size = Utils::Size(TextureAssets::FishingLine);
    const Vector2 knot = end.position + end.Size() * Vector2(0.5f, 0.1f);
    Vector2 point = line.start;
    Vector2 way = end.position + end.Size() / 2 - point;
    // Written as a negated test so that a NaN length, which fails every comparison, also returns
    // here.
    if (!(way.Length() <= line.Longest())) {
        return;
    }

    for (int link = 0; link < kMostLinks && !way.HasNaNs(); link++) {
        const float length = way.Length();
        // A fishing line steps before its first link is drawn, so its caller must start it one
        // link further back.
        if (link > 0 || !line.isString) {
            point += way.SafeNormalize(Vector2::Zero) * kLinkLength;
        }
        way = length > kLinkLength ? Sag(knot - point, length, end, line) : knot - point;

        // The length was measured before this step. The last link is cut to it less 8, so a length
        // of 18 shows 10 rows of the texture.
        const bool last = length < 20;
        Sprite{.texture = TextureAssets::FishingLine.Value(),
               .position = ToScreen(point) + size / 2 + Vector2(line.shiftX, 0),
               .source = {0, 0, ToInt(size.X), ToInt(last ? length - 8 : kLinkLength)},
               .color = Lighting::GetColor(point.ToTileCoordinates(), line.color) * line.brightness,
               .rotation = way.ToRotation() - 1.57f,
               .origin = {size.X / 2, 0.0f}}
            .Draw();
        if (last) {
            break;
        }
    }
}

struct Pole {
    int item = ItemID::None;
    /// Forward and up from the hand.
    Vector2 tip{};
    Color line{200, 200, 200, 100};
};

constexpr Pole kPoles[] = {
    {ItemID::WoodFishingPole, {43, 36}},
    {ItemID::ReinforcedFishingPole, {43, 34}},
    {ItemID::FiberglassFishingPole, {46, 34}},
    {ItemID::FisherofSouls, {43, 34}, {203, 190, 210, 100}},
    {ItemID::GoldenFishingRod, {43, 30}, {100, 180, 230, 100}},
    {ItemID::MechanicsRod, {43, 30}, {250, 90, 70, 100}},
    {ItemID::SittingDucksFishingRod, {43, 30}},
    {ItemID::Fleshcatcher, {47, 36}, {183, 77, 112, 100}},
    {ItemID::HotlineFishingHook, {47, 32}, {255, 226, 116, 100}},
    {ItemID::BloodFishingRod, {44, 32}, {200, 100, 100, 100}},
    {ItemID::ScarabFishingRod, {44, 32}, {100, 100, 200, 100}},
};

Pole PoleOf(const Player& angler) {
    const Pole* found = std::ranges::find(kPoles, angler.inventory[angler.selectedItem].type, &Pole::item);
    // An item that is not in the table gets the default Pole, whose None makes TipOf skip the
    // offsets.
    return found != std::end(kPoles) ? *found : Pole{};
}

Vector2 TipOf(const Pole& pole, const Player& angler, Vector2 hand) {
    // A pole is held by the rider, not by the wolf.
    Vector2 tip = (IsOnWolf(angler) ? angler.MountedCenter() : hand) + Vector2(0, angler.gfxOffY);
    if (pole.item != ItemID::None) {
        // The line's left edge is tied there, on either side.
        tip.X += pole.tip.X * angler.direction - (angler.direction < 0 ? Utils::Width(TextureAssets::FishingLine) : 0);
        // Under reversed gravity the sign turns, so 36 up becomes 36 down.
        tip.Y -= pole.tip.Y * angler.gravDir;
    }
    if (angler.gravDir == -1) {
        tip.Y -= 12;
    }
    return tip;
}

} // namespace

void DrawYoyoString(const Projectile& yoyo, Vector2 hand) {
    Player& owner = OwnerOf(yoyo);
    const Vector2 finger = hand + Vector2(0, owner.gfxOffY);
    const Vector2 way = yoyo.Center() - finger;
    if (!yoyo.counterweight) {
        // To the left the way is reversed, so that a way of (-10, 0) gives an angle of 0 and not
        // half a turn.
        owner.itemRotation = (yoyo.Center().X < owner.Center().X ? -way : way).ToRotation();
    }
    // A zero way has no direction to normalise.
    if (way == Vector2::Zero) {
        return;
    }

    DrawLine(yoyo, {.start = finger - Vector2::Normalize(way) * 1.2f,
                    .color = Main::TryApplyingPlayerStringColor(owner.stringColor, {255, 255, 255, 102}),
                    .brightness = 0.5f,
                    .shiftX = -6,
                    .slack = 0.5f,
                    .isString = true});
}

} // namespace ProjectileDrawing

Vector2 Main::DrawProj_FishingLine(const Projectile& bobber, Vector2 hand) {
    using namespace ProjectileDrawing;
    const Player& angler = OwnerOf(bobber);
    const Pole pole = PoleOf(angler);
    const Vector2 tip = TipOf(pole, angler, hand);
    const Vector2 start = angler.RotatedRelativePoint(tip + Vector2(8, 8)) - Vector2(8, 8);
    const Vector2 way = bobber.position + bobber.Size() / 2 - start;
    // A tension of 100 gives a slack of 0, and 150 gives -0.5.
    const float tension = BobberView{bobber}.tension() / 100;
    if (way != Vector2::Zero) {
        DrawLine(bobber, {.start = start - Vector2::Normalize(way) * kLinkLength,
                          .color = TryApplyingPlayerStringColor(angler.stringColor, pole.line),
                          .slack = 1 - tension});
    }
    return tip;
}

} // namespace sod
