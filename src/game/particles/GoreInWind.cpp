// Gore that rides the air: clouds, smoke, bubbles, balloons, sails and leaves.

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/particles/GoreKinds.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/Slopes.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::GoreKinds {
namespace {

/// What swings down keeps its phase in the vertical velocity, and this value once it has come to rest.
constexpr float kLanded = -1;

// The small collision box of a leaf starts 4 pixels right of its position. Add this before a
// collision test and take it off again before storing the position.
constexpr Vector2 kLeafContact(4, 0);

// Advances the phase, in radians, and turns it into a step of length 1. The downward part is never
// negative: at 0 degrees the step is straight down, at 90 it is (-1, 0), purely sideways. The
// phase has to stay at zero or above, since a negative value reads as landed.
Vector2 Swing(Gore& gore, float degrees) {
    gore.velocity.Y += degrees * MathHelper::Pi / 180;
    return {-std::sin(gore.velocity.Y), Abs(std::cos(gore.velocity.Y))};
}

bool IsAboveSurface(const Gore& gore) {
    return ToDouble(gore.position.Y) < Main::worldSurface * kTileSize;
}

void RideWind(Gore& gore, float lift) {
    // Blends 50 parts of the old speed with one part of the new, so the gore eases towards twice
    // the wind speed instead of jumping to it.
    gore.velocity.X = (gore.velocity.X * 50 + Main::windSpeedCurrent * 2 + Main::rand().Next(-10, 11) * 0.1f) / 51;
    if (KindOf(gore.type) == Kind::ChimneySmoke) {
        // Smoke blown to the left climbs faster: a sideways speed of -1 adds 0.2 to the lift.
        lift -= Min(gore.velocity.X, 0) * 0.2f;
    }
    gore.velocity.Y = (gore.velocity.Y * 50 - lift + Main::rand().Next(-10, 11) * 0.2f) / 51;
}

// Takes off 0.7 ticks a call on average (0.5 + 0.1 + 0.1), so that gore made together does not
// vanish together.
void CountDownRandomly(Gore& gore) {
    gore.timeLeft -= Main::rand().Next(2) == 0 ? 1 : 0;
    gore.timeLeft -= Main::rand().Next(50) == 0 ? 5 : 0;
    gore.timeLeft -= Main::rand().Next(100) == 0 ? 10 : 0;
}

/// Empty while the texture is not loaded.
Rectangle BoxOf(const Gore& gore) {
    const Vector2 size = Utils::Size(TextureAssets::Gore[gore.type]) * gore.scale;
    return {ToInt(gore.position.X), ToInt(gore.position.Y), ToInt(size.X), ToInt(size.Y)};
}

// Gives the first match by index, or null. An empty box, as with a texture not yet loaded, touches
// nobody.
const Player* PlayerTouching(Rectangle box) {
    for (int i = 0; box.Width > 0 && i < Main::maxActivePlayers; i++) {
        if (const Player& player = Main::player[i]; player.active && !player.dead && box.Intersects(player.Hitbox())) {
            return &player;
        }
    }
    return nullptr;
}

void Burst(const Gore& gore, int dustType, float speed) {
    const Rectangle box = BoxOf(gore);
    // The amount of dust follows the width: a box 20 pixels wide gives 16, an empty one none.
    for (int i = 0; i < box.Width * 0.8f; i++) {
        Dust& dust = Dust::NewDustDirect(gore.position, box.Width, box.Height, dustType);
        dust.velocity *= speed;
        dust.noGravity = true;
        dust.alpha = 100;
        dust.scale = gore.scale;
    }
}

/// Whether a small box a little below a point dips into the liquid of a cell.
bool TouchesLiquid(Point cell, Vector2 corner, int side) {
    const int amount = Main::tile(cell.X, cell.Y).liquid();
    // Only the filled lower part of the cell counts. An amount of 128 leaves the lower 8 of its 16
    // pixels.
    const Rectangle liquid(cell.X * 16, cell.Y * 16 + amount / 16, 16, 16 - amount / 16);
    return amount > 0 && liquid.Intersects(Rectangle(ToInt(corner.X), ToInt(corner.Y) + 6, side, side));
}

void FallAsLeaf(Gore& gore) {
    const Vector2 wanted = Swing(gore, 1) + Vector2(IsAboveSurface(gore) ? Main::windSpeedCurrent * 4 : 0, 0);
    const Vector2 start = gore.position + kLeafContact;
    // Tiles cut the step first and slopes then adjust the result. X and Y of the answer are the
    // corrected corner, Z and W the corrected step.
    const Vector4 slid = Collision::SlopeCollision(start, Collision::TileCollision(start, wanted, 4, 4), 4, 4, 1);
    const Vector2 contact(slid.X, slid.Y);
    const Vector2 step(slid.Z, slid.W);
    gore.position = contact - kLeafContact;

    const Point cell = CentreOf(gore).ToTileCoordinates();
    gore.active = WorldGen::InWorld(cell.X, cell.Y);
    // A step that comes back changed has met a tile or slope. Overwriting the phase makes MoveLeaf
    // choose RestAsLeaf from the next tick.
    if (step != wanted || TouchesLiquid(cell, contact, 4)) {
        gore.velocity.Y = kLanded;
    }
    gore.position += step;
    gore.rotation = step.ToRotation() + MathHelper::PiOver2;
}

void RestAsLeaf(Gore& gore) {
    const Vector2 contact = gore.position + kLeafContact;
    const Point cell = (contact + Vector2(1.5f)).ToTileCoordinates();
    gore.active = WorldGen::InWorld(cell.X, cell.Y);
    if (!TouchesLiquid(cell, contact, 3)) {
        gore.velocity.X = 0;
        // With the ground gone, a small positive phase sets the leaf falling again. Its time is
        // zeroed as well, so it fades on the way down.
        if (!WorldGen::SolidTile(cell.X, cell.Y + 1)) {
            gore.velocity.Y = 0.1f;
            gore.timeLeft = 0;
            gore.alpha += 20;
        }
        return;
    }

    const Tile tile = Main::tile(cell.X, cell.Y);
    if (tile.lava()) {
        gore.active = false;
        for (int i = 0; i < 5; i++) {
            Dust::NewDust(gore.position, 3, 3, DustID::Smoke, 0, -0.2f);
        }
    }
    // Wind moves a floating leaf only above the surface and not on honey. The upward part only
    // affects the collision test and the rotation, as the position changes in X alone.
    const Vector2 drift(tile.honey() || !IsAboveSurface(gore) ? 0 : Main::windSpeedCurrent, -0.2f);
    const Vector2 step = Collision::TileCollision(contact, drift, 3, 3);
    gore.rotation = step.ToRotation() + MathHelper::PiOver2;
    // Y is left at kLanded, which keeps the leaf in the resting branch.
    gore.velocity.X = Brake(step.X, 0.94f);
    gore.position.X += gore.velocity.X;
}

} // namespace

const Texture2D* TextureOf(const Gore& gore) {
    return TextureAssets::Gore[gore.type].Value();
}

int ShortSide(const Gore& gore) {
    const Texture2D* texture = TextureOf(gore);
    // An unloaded texture counts as 32 pixels, so the collision box still has a size.
    return texture ? Min(texture->Width, texture->Height) : 32;
}

Vector2 CentreOf(const Gore& gore) {
    return gore.position + Vector2(gore.Width(), gore.Height()) / 2;
}

void Age(Gore& gore) {
    if (gore.timeLeft >= 1) {
        gore.timeLeft -= GoreID::Sets::DisappearSpeed[gore.type];
    } else {
        gore.alpha += GoreID::Sets::DisappearSpeedAlpha[gore.type];
    }
}

float Brake(float speed, float factor) {
    // Multiplying alone would never bring the speed to zero. At 0.01 a factor of 0.94 gives
    // 0.0094, which becomes 0.
    return Abs(speed * factor) < 0.01f ? 0 : speed * factor;
}

void UpdateCloud(Gore& gore) {
    gore.timeLeft -= GoreID::Sets::DisappearSpeed[gore.type];
    const Point cell = (gore.position + Vector2(15, 0)).ToTileCoordinates();
    bool thinning = WorldGen::SolidTile(cell);
    // The alpha down to which the cloud thickens; lower is denser. It moves by 1 at a time, on one
    // tick in `odds` on average.
    int densest = 225;
    int odds = 2;
    if (KindOf(gore.type) == Kind::FloorCloud) {
        // A floor cloud must have a solid tile in one of the two cells below it, or it starts to
        // thin out.
        const bool hasFloor = WorldGen::SolidTile(cell.X, cell.Y + 1) || WorldGen::SolidTile(cell.X, cell.Y + 2);
        thinning |= !hasFloor || gore.timeLeft <= 30;
        gore.velocity.X = Main::windSpeedCurrent * 0.4f;
        densest = 220;
        odds = 1;
    } else if (KindOf(gore.type) == Kind::AirborneCloud) {
        thinning |= gore.timeLeft <= 60;
        gore.rotation = gore.velocity.ToRotation();
        densest = 240;
        odds = 5;
    } else {
        thinning |= gore.timeLeft <= 240;
    }

    // Thinning wins over thickening. When neither applies the alpha stays as it is.
    if ((thinning || gore.alpha > densest) && (odds == 1 || Main::rand().Next(odds) == 0)) {
        gore.alpha += thinning ? 1 : -1;
    }
    gore.active = gore.timeLeft > 0 && gore.alpha < 255;
    gore.position += gore.velocity;
}

void UpdateSparks(Gore& gore) {
    if (gore.frameCounter == 0) {
        gore.frameCounter = 1;
        gore.SetFrame(ToByte(Main::rand().Next(3)));
    }
    gore.timeLeft -= GoreID::Sets::DisappearSpeed[gore.type];
    gore.active = gore.timeLeft >= 1;
    // Fades over the last 15 ticks: alpha is 0 at 15 left and 170 at 5. The light below shrinks in
    // step, to a third at 5.
    gore.alpha = ToInt(255 - 255.0f * gore.timeLeft / 15);
    Lighting::AddLight(CentreOf(gore), Vector3(0.4f, 1, 1) * (gore.scale * (255 - gore.alpha) / 255));
    gore.position += gore.velocity;
}

void AnimateLeaf(Gore& gore) {
    // For a leaf this velocity is the phase of its swing, so one that has landed or barely begun
    // to fall holds its frame.
    if (gore.frameCounter++ >= 7 && gore.velocity.Y > 0.2f) {
        gore.frameCounter = 0;
        // Frames come in groups of four and a leaf stays in its own: 6 goes to 7, and 7 back to 4.
        gore.SetFrame(ToByte(gore.frame() / 4 * 4 + (gore.frame() + 1) % 4));
    }
}

void RaiseBalloon(Gore& gore) {
    gore.rotation = 0;
    gore.velocity.X *= 0.98f;
    // A tiny downward speed is the cue for lift-off, which throws the balloon up at 0.5 to 3.5.
    if (gore.velocity.Y > 0 && gore.velocity.Y < 0.001f) {
        gore.velocity.Y = Main::rand().NextFloat() * -3 - 0.5f;
    }
    // Pushes only until the speed passes 1 upwards. A faster launch is kept, not slowed.
    gore.velocity.Y -= gore.velocity.Y > -1 ? 0.1f : 0;
    gore.scale += gore.scale < 1 ? 0.1f : 0;
    if (gore.frameCounter++ >= 7) {
        gore.frameCounter = 0;
        gore.SetFrame(ToByte((gore.frame() + 1) % 3));
    }
}

void DriftChimneySmoke(Gore& gore) {
    // Smoke thickens towards an alpha of 100 early in its life, and thins by 1 to 6 a tick once
    // fewer than 60 ticks are left.
    if (gore.timeLeft < 60) {
        gore.alpha += Main::rand().Next(1, 7);
    } else if (gore.alpha > 100) {
        gore.alpha -= Main::rand().Next(1, 4);
    }
    RideWind(gore, 0.35f);
    gore.rotation = gore.velocity.X * 0.6f;

    const Player* passer = PlayerTouching(BoxOf(gore));
    if (passer != nullptr) {
        // Faster passers scatter the smoke harder: a speed of 5 doubles the dust's own speed.
        Burst(gore, DustID::Smoke, (passer->velocity.Length() + 1) / 3);
    }
    if (passer != nullptr || gore.timeLeft < 1 || gore.alpha > 255) {
        gore.alpha = 255;
    } else {
        CountDownRandomly(gore);
    }
}

void DriftBubble(Gore& gore) {
    // Set on each call, so 255 below is reached only on the tick that pops the bubble.
    gore.alpha = 50;
    RideWind(gore, 0.25f);
    gore.rotation = gore.velocity.X * 0.3f;

    const Rectangle box = BoxOf(gore);
    // Until the texture is loaded the box is empty, and the bubble passes through blocks.
    const bool hitsBlock = box.Width > 0 && Collision::SolidCollision(gore.position, box.Width, box.Height);
    if (gore.timeLeft >= 1 && !hitsBlock && PlayerTouching(box) == nullptr) {
        CountDownRandomly(gore);
    } else {
        gore.alpha = 255;
        // Types come in runs of five sizes to a colour, so the eighth, with an offset of 7, takes
        // the second dust type.
        Burst(gore, DustID::BlueSparkle + (gore.type - GoreID::GlassBubble1) / 5, 1);
    }
}

void MoveSail(Gore& gore) {
    if (gore.velocity.Y < 0) {
        const int side = ToInt(gore.scale * ToInt(ShortSide(gore) * 0.9f));
        gore.velocity.X = Brake(Collision::TileCollision(gore.position, {gore.velocity.X, 0.6f}, side, side).X, 0.97f);
    } else {
        const int side = ToInt(gore.scale * ShortSide(gore));
        // The sail turns 3 degrees a tick, a quarter swing in 30 ticks, and moves up to 4 pixels
        // sideways and 6 down.
        const Vector2 wanted = Swing(gore, 3) * Vector2(4, 6);
        const Vector2 step = Collision::TileCollision(gore.position, wanted, side, side);
        // Any change to the step counts as landing, and the negative value selects the other
        // branch from the next tick.
        gore.velocity.Y = step == wanted ? gore.velocity.Y : kLanded;
        gore.position += step;
        gore.rotation = step.ToRotation() + MathHelper::Pi;
    }
    Age(gore);
}

// The sign of the vertical velocity picks the state. Ageing comes last, so a leaf whose time
// RestAsLeaf has just zeroed begins to fade on the same tick.
void MoveLeaf(Gore& gore) {
    (gore.velocity.Y < 0 ? RestAsLeaf : FallAsLeaf)(gore);
    Age(gore);
}

} // namespace sod::GoreKinds
