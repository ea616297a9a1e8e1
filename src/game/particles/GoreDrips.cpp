// Drips from ceilings, chum in water, and spilt coins.

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/particles/GoreKinds.h"
#include "game/sky/SceneRequests.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::GoreKinds {
namespace {

/// How slowly a liquid drips. The last three are ticks to a row.
struct DripPace {
    // Multiplies the random wait in Form, so honey at 4 hangs four times as long as water at 1.
    // Sand drips ignore it and take 4 ticks a row.
    int formingFactor;
    float gravity;
    int lettingGo;
    int falling;
    int splashing;
};

DripPace PaceOf(int type) {
    switch (type) {
    case GoreID::LavaDrip:
        return {2, 0.175f, 16, 9, 8};
    case GoreID::HoneyDrip:
        return {4, 0.15f, 24, 12, 24};
    default:
        return {1, 0.2f, 8, type == GoreID::SandDrip ? 9 : 6, 4};
    }
}

// AnimateDrip raises the counter once a call. True comes back only on the call that changes the
// row, so a caller can hang a one-time action on it.
bool NextRowAfter(Gore& gore, int ticks) {
    if (gore.frameCounter < ticks) {
        return false;
    }
    gore.frameCounter = 0;
    gore.Frame.CurrentRow++;
    return true;
}

void Form(Gore& gore, const DripPace& pace) {
    const Point cell = gore.position.ToTileCoordinates();
    // A drip needs a block over it, so mining the ceiling away removes it while it still forms.
    if (WorldGen::InWorld(cell.X, cell.Y - 1) && !Main::tile(cell.X, cell.Y - 1).active()) {
        gore.active = false;
    }
    // Rows 0 to 2 wait 24 to 279 ticks, row 3 waits 24 to 119 and row 4 waits 4, each times the
    // forming factor. The roll is made afresh on each call, so a low roll can end a row early.
    const int wait = gore.frame() <= 3 ? Main::rand().Next(gore.frame() == 3 ? 96 : 256) + 24 : 4;
    if (NextRowAfter(gore, IsSandDrip(gore.type) ? 4 : wait * pace.formingFactor) &&
        gore.frame() == DripRow::LettingGo) {
        // The hanging drip does not fall itself. On reaching row 5 it makes a second gore that
        // falls, and plays out its own last rows on the ceiling.
        Gore& drop = Gore::NewGoreDirect(gore.position, gore.velocity, gore.type);
        // Row 9 is the last falling row, so the next row change reaches 10 and AnimateDrip sends
        // the drop back to row 7.
        drop.SetFrame(DripRow::Splashing - 1);
        drop.velocity = Vector2::Zero;
    }
}

/// False when the drip is splashing already.
bool StartSplash(Gore& gore, bool inLiquid) {
    if (gore.frame() >= DripRow::Splashing) {
        return false;
    }
    gore.SetFrame(DripRow::Splashing);
    // Ticks left over from falling would cut the first splash row short.
    gore.frameCounter = 0;
    if (gore.type != GoreID::LavaDrip && gore.type != GoreID::HoneyDrip && !IsSandDrip(gore.type)) {
        SoundEngine::PlaySound(SoundID::Drip, gore.position + Vector2(8), inLiquid ? 2 : Main::rand().Next(2));
    }
    return true;
}

int LiquidAt(Vector2 position) {
    const Point cell = position.ToTileCoordinates();
    return Main::tile(cell.X, cell.Y).liquid();
}

// Searches from the cell above downwards, so the topmost wet cell of the three gives the line.
// With none wet, it is the bottom edge of the gore.
float ChumFloatingChunk_GetWaterLine(const Gore& gore, Point cell) {
    for (int y = cell.Y - 1; y <= cell.Y + 1; y++) {
        if (const int amount = Main::tile(cell.X, y).liquid(); amount > 0) {
            // Liquid fills a cell from below. In row 10 an amount of 128 puts the line at 176 - 8
            // = 168.
            return (y + 1) * 16 - amount / 16;
        }
    }
    return gore.position.Y + gore.Height();
}

void Dissolve(Gore& gore, float rate) {
    // The counter serves as a flag here: zero means that no picture has been picked yet.
    if (gore.frameCounter == 0) {
        gore.frameCounter = 1;
        gore.SetFrame(ToByte(Main::rand().Next(4)));
    }
    gore.scale -= rate;
    // The scale stops at 0.1 so that it never reaches zero or turns negative. From 1, a rate of
    // 0.002 takes about 450 ticks to get there.
    if (gore.scale < 0.1f) {
        gore.scale = 0.1f;
        gore.alpha = 255;
    }
    gore.rotation += gore.velocity.X * 0.1f;
}

} // namespace

void AnimateDrip(Gore& gore) {
    const DripPace pace = PaceOf(gore.type);
    gore.alpha = IsSandDrip(gore.type) || ToDouble(gore.position.Y) < Main::worldSurface * 16 + 8 ? 0 : 100;
    gore.frameCounter++;

    if (gore.frame() < DripRow::LettingGo) {
        Form(gore, pace);
    } else if (gore.frame() < DripRow::Falling) {
        NextRowAfter(gore, pace.lettingGo);
        // Row 7 ends the drip on the ceiling, as the drop from Form has taken over.
        gore.active = gore.frame() < DripRow::Falling;
    } else if (gore.frame() < DripRow::Splashing) {
        gore.velocity.Y = Clamp(gore.velocity.Y + pace.gravity, 0.5f, 12.0f);
        // Falling loops through rows 7 to 9 however deep the drop is. Only StartSplash leaves a
        // gore on row 10.
        if (NextRowAfter(gore, pace.falling) && gore.frame() == DripRow::Splashing) {
            gore.SetFrame(DripRow::Falling);
        }
    } else {
        NextRowAfter(gore, pace.splashing);
        gore.velocity = Vector2::Zero;
        gore.active = gore.frame() < DripRow::Count;
    }
}

void LandDrip(Gore& gore) {
    constexpr Array<int, DripRow::Count> kLavaGlow{1, 2, 3, 4, 5, 4, 2, 5, 5, 5, 5, 4, 3, 2, 1};
    // AnimateDrip can leave the row at 15, one past the end of the glow table.
    if (gore.type == GoreID::LavaDrip && gore.frame() < DripRow::Count) {
        Lighting::AddLight(gore.position + Vector2(8), Vector3(1, 0.5f, 0.1f) * (0.06f * kLavaGlow[gore.frame()]));
    }

    // Stores the speed that the tiles allow and keeps the one asked for, so a difference between
    // them means that something was hit.
    const Vector2 wanted = std::exchange(gore.velocity, Collision::TileCollision(gore.position, gore.velocity, 16, 14));
    if (gore.velocity != wanted) {
        StartSplash(gore, false);
    } else if (Collision::WetCollision(gore.position + gore.velocity, 16, 14)) {
        // StartSplash is true once per drop, which keeps the ripple from repeating on each splash
        // tick.
        if (StartSplash(gore, true)) {
            SceneRequests::Ripple(gore.position + Vector2(8));
        }
        const Vector2 foot = gore.position + Vector2(8, 14);
        if (const int amount = LiquidAt(foot); amount > 0) {
            gore.velocity = Vector2::Zero;
            // Sets the top of the drip on the liquid's surface: a foot in row 20 with an amount of
            // 160 gives 320 - 10 = 310.
            gore.position.Y = foot.ToTileCoordinates().Y * 16 - amount / 16;
        }
    }
}

void SinkChum(Gore& gore) {
    Dissolve(gore, 0.002f);
    if (LiquidAt(gore.position + Vector2(6, -6)) > 0) {
        gore.velocity.Y += 0.005f;
        const float speed = gore.velocity.Length();
        // A fast plunge is cut to a tenth at once, a middling speed loses 2% a tick, and a crawl
        // of 0.1 or less is left to build up again.
        gore.velocity *= speed > 1 ? 0.1f : speed > 0.1f ? 0.98f : 1;
    } else {
        gore.velocity.Y += 0.2f;
        gore.velocity *= gore.velocity.Y < 0 ? 0.92f : 1;
    }
}

void FloatChum(Gore& gore) {
    const Vector2 centre = CentreOf(gore);
    Dissolve(gore, 0.0005f);
    Vector2& velocity = gore.velocity;
    if (LiquidAt(centre) == 0) {
        velocity.X *= (velocity.Y == 0 ? 0.95f : 1) * 0.98f;
        velocity.Y = Min(velocity.Y + 0.3f, 15.9f);
        return;
    }

    // Negative while the surface is above the centre, since Y grows downwards.
    const float toSurface = ChumFloatingChunk_GetWaterLine(gore, centre.ToTileCoordinates()) - centre.Y;
    velocity *= Vector2(0.9f, velocity.Y > 0 ? 0.5f : 1);
    // Above the line the chunk drops exactly onto it. Below, it rises 0.1 faster each tick up to a
    // speed of 8, but by no more than the distance left, so it does not leap out.
    velocity.Y = toSurface >= 0 ? toSurface : Max(Max(velocity.Y - 0.1f, -8), toSurface);
    if (Main::rand().Next(270) == 0) {
        Gore& crumb = Gore::NewGoreDirect(gore.position + Vector2(0, 6), {}, GoreID::ChumBucket, gore.scale * 0.7f);
        crumb.velocity = {Main::rand().NextFloatDirection() * 0.5f, Main::rand().NextFloat()};
    }
}

void GlitterCoins(Gore& gore) {
    // Caps the time left at 8 on each call, however long the gore was given.
    gore.timeLeft = Min(gore.timeLeft, 8);
    gore.velocity.X = Abs(gore.velocity.X * 0.95f) <= 0.1f ? 0 : gore.velocity.X * 0.95f;
    if (gore.alpha < 100 && gore.velocity != Vector2::Zero && Main::rand().Next(5) == 0) {
        // The frame is subtracted from the dust type, so each frame glints with a dust of its own.
        Dust& glint = Dust::NewDustDirect(gore.position + Vector2(6, 4), 4, 4, DustID::GoldCoin - gore.frame());
        glint.alpha = 255;
        glint.scale = 0.8f;
        glint.velocity = Vector2::Zero;
    }
    gore.rotation = 0;
    gore.velocity.Y += 0.2f;
}

} // namespace sod::GoreKinds
