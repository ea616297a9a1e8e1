// Columns of sand, the dryad's rings of leaves and the snake charmer's coil.

#include "content/ids/ProjectileID.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

/// Each slice is turned further than the one below, and the whole column turns.
void DrawSandColumn(const DrawnProjectile& drawn) {
    constexpr Color kSand{212, 192, 100};
    constexpr float kSliceHeight = 5.1f;
    const Projectile& column = drawn.projectile;
    const float age = AgeingView{column}.age();
    // The column fades in over the first 30 units of age, holds at 1, then fades out over 60. With
    // the limit of 240, age 15 gives 0.5 and age 270 gives 0.5 again.
    const float fadesFrom = column.type == ProjectileID::SandnadoFriendly ? 840 : 240;
    const float strength =
        age > fadesFrom ? MathHelper::Lerp(1, 0, (age - fadesFrom) / 60) : Clamp(age / 30, 0.0f, 1.0f);

    const Point cell = column.Center().ToTileCoordinates();
    int top = 0;
    int bottom = 0;
    // The search up and down from the centre's cell is limited to 15 in each direction. The cells
    // just inside top and bottom then become the ends of the column.
    Collision::ExpandVertically(cell.X, cell.Y, top, bottom, 15, 15);
    const Vector2 foot = Point(cell.X, bottom - 1).ToWorldCoordinates();
    const float height = foot.Y - Point(cell.X, top + 1).ToWorldCoordinates().Y;

    Sprite slice = drawn.Centred(Utils::Frame(drawn.texture()));
    slice.effects = SpriteEffects::None;
    // A height of zero or less draws nothing, which also keeps the division by height away from
    // zero.
    for (float rise = 0; rise < height; rise += kSliceHeight) {
        // The last slice may reach past the top, so the share is capped at 1; beyond that the
        // density below would turn negative.
        const float along = Min((rise + kSliceHeight) / height, 1.0f);
        // Sand is densest halfway up: shares of 0.25 and 0.75 both give 0.5, and 1 gives 0.
        const float density = along <= 0.5f ? 2 * along : 2 - 2 * along;
        slice.At(ToScreen(foot - Vector2(0.0f, rise)))
            .Tinted(HalfAlpha(kSand * density) * strength)
            .TurnedTo(MathHelper::TwoPi * (rise + kSliceHeight) / -20 - age * MathHelper::TwoPi / 100)
            .AtScale(along + 0.85f)
            .Draw();
    }
}

// DrawLeaf reads only the radius. The count bounds the loops in DrawWard, where the spacing
// repeats it as a literal, so change both together.
struct LeafRing {
    int leaves;
    float radius;
};

void DrawLeaf(const DrawnProjectile& drawn, const LeafRing& ring, float angle, int frame) {
    Projectile& ward = drawn.projectile;
    // Angle 0 lies straight above the centre. The same angle turns the picture, so each leaf keeps
    // its top pointing outwards.
    const Vector2 place = ward.Center() + Vector2(0, -ring.radius).RotatedBy(ToDouble(angle));
    Sprite leaf = drawn.Centred(Utils::Frame(drawn.texture(), 1, 5, 0, frame % 5));
    leaf.effects = SpriteEffects::None;
    leaf.At(ToScreen(place)).TurnedTo(angle).Tinted(HalfAlpha(ward.GetAlpha(LightAt(place)))).Draw();
}

/// It opens, holds, and at last bursts outwards.
float WardRadius(float age) {
    // Age 200 gives 450. From age 300 this passes 600, and the cap below holds it there until the
    // burst, which starts from the same 600.
    const float opened = age < 100 ? 300 : MathHelper::Lerp(300, 600, (age - 100) / 200);
    return age < 500 ? Min(opened, 600.0f) : MathHelper::Lerp(600, 1200, (age - 500) / 100);
}

void DrawWard(const DrawnProjectile& drawn) {
    const Projectile& ward = drawn.projectile;
    const float radius = WardRadius(DryadsWardView{ward}.age());
    // The picture changes every 6 units of age, and adding the leaf's index puts neighbours on
    // different frames.
    const int frame = ToInt(DryadsWardView{ward}.age() / 6);
    const LeafRing inner{10, radius / 3};
    for (int i = 0; i < inner.leaves; i++) {
        DrawLeaf(drawn, inner, ward.rotation + ToFloat(i) * MathHelper::TwoPi / 10, frame + i);
    }
    // It turns twice as fast, the other way.
    const LeafRing outer{20, radius};
    for (int i = 0; i < outer.leaves; i++) {
        DrawLeaf(drawn, outer, 2 * (ToFloat(i) * MathHelper::TwoPi / 20 - ward.rotation), frame + i);
    }
}

void DrawCoil(const DrawnProjectile& drawn) {
    constexpr float kHidden = 2;
    Projectile& coil = drawn.projectile;
    const auto cellAt = [&](int column, int row) { return Utils::Frame(drawn.texture(), 5, 2, column, row, -2, -2); };
    const Rectangle first = cellAt(coil.frame, 0);
    const Vector2 lift(0.0f, coil.gfxOffY);
    // The pivot is the middle of the top edge, so the y given to draw is where a piece begins.
    const Sprite sprite = drawn.Centred(first).Pivoted({first.Width / 2, 0});
    const auto draw = [&](Rectangle part, float y) {
        const Vector2 place(coil.Top().X, y);
        const Color light = LightAt(place + Vector2(first.Width / 2, part.Height / 2));
        sprite.Showing(part).At(ToScreen(place) + lift).Tinted(coil.GetAlpha(light)).Draw();
    };

    constexpr float kLongest = 110 * kTileSize;
    const float foot = Min(SnakeRopeView{coil}.footY(), coil.position.Y + kLongest);
    // Leaves room for the end piece, which is as tall as a segment.
    const float bottom = foot + 12 - ToFloat(first.Height);
    Rectangle segment = first;
    // A hidden coil skips the segments but still gets its end piece. The height test prevents an
    // endless loop, as y would never advance.
    for (float y = coil.position.Y; SnakeRopeView{coil}.phase() != kHidden && first.Height > 0 && y < bottom;
         y += ToFloat(first.Height)) {
        // The last segment is cut to what remains: with 15 pixels left, only its upper 15 are
        // shown.
        segment.Height = Min(first.Height, ToInt(bottom - y));
        draw(segment, y);
        // Only the topmost segment uses row 0; those below it use row 1.
        segment.Y = cellAt(coil.frame, 1).Y;
    }
    // Starts 2 pixels higher, so it overlaps the last segment and leaves no seam.
    draw(cellAt(4, 0), bottom - 2);
}

} // namespace

// Every type without a case of its own is drawn as a sand column, so a new kind needs its case
// here.
void DrawColumnOrRing(DrawnProjectile& drawn) {
    switch (drawn.projectile.type) {
    case ProjectileID::DryadsWardCircle:
        DrawWard(drawn);
        break;
    case ProjectileID::MysticSnakeCoil:
        DrawCoil(drawn);
        break;
    default:
        DrawSandColumn(drawn);
        break;
    }
}

} // namespace sod::ProjectileDrawing
