/*
 * Creates gore, moves it and works out its colour, with the pieces living in the slots of
 * Main::gore. NewGore fills the first inactive slot and tunes it by type, then by kind; the other
 * two creators go through it. Update advances one piece: most kinds get a motion rule that changes
 * the velocity and then a mover that applies it, while clouds and sparks have routines of their
 * own. Alpha runs against opacity, so 0 is fully shown and 255 ends a piece. A goreTime of 0 makes
 * new pieces start out not sticky, though a few types set that again.
 */
#include "game/entities/Gore.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/GoreID.h"
#include "framework/services/NetMode.h"
#include "game/entities/GorePool.h"
#include "game/items/ChildSafety.h"
#include "game/particles/GoreKinds.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/collision/Slopes.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

using namespace GoreKinds;

bool IsThinSmoke(int type) {
    return IsAmong(type, GoreID::SilverPuff1, 3);
}

bool IsSmoke(int type) {
    return IsAmong(type, GoreID::Puff1, 3) || IsAmong(type, GoreID::Smoke1, 3) || type == GoreID::DarkSmoke ||
           IsAmong(type, GoreID::SandPuff1, 3) || IsThinSmoke(type) || IsAmong(type, GoreID::FartCloud1, 3) ||
           IsAmong(type, GoreID::PirateShip9, 2);
}

bool IsStar(int type) {
    return type == GoreID::YellowStar || type == GoreID::BlueStar;
}

/// Puts the middle of the sprite's width, and a share of its height, on a point.
void Anchor(Gore& gore, const Texture2D& texture, Vector2 point, float shareOfHeight) {
    // Uses the scale of this moment, so the scale must be final before the call.
    gore.position = point - Vector2(texture.Width / 2, texture.Height * shareOfHeight) * gore.scale;
}

// Only the first matching branch applies. The position and velocity passed in are the caller's
// own, while gore.velocity already holds the random kick from NewGore.
void SetUpByType(Gore& gore, int type, Vector2 position, Vector2 velocity) {
    UnifiedRandom& random = Main::rand();
    const Texture2D* texture = TextureAssets::Gore[type].Value();
    if (IsDrip(type)) {
        gore.SetNumFrames(DripRow::Count);
        gore.behindTiles = true;
        gore.timeLeft = Gore::goreTime * 3;
    } else if (IsStar(type)) {
        gore.alpha = 100;
        gore.scale = 0.7f;
        gore.light = 1;
    } else if (IsNote(type)) {
        // Drops the random kick, so notes start exactly as the caller asked.
        gore.velocity = velocity;
    } else if (type == GoreID::ChumBucket || type == GoreID::ChumBucketFloatingChunks) {
        gore.SetNumFrames(4);
    } else if (type == GoreID::MaggotZombieMaggotPieces || type == GoreID::ShadowMimicCoins) {
        gore.SetNumFrames(3);
    } else if (IsBubble(type) && texture != nullptr) {
        Anchor(gore, *texture, position, 1);
        gore.velocity.Y *= random.Next(90, 150) * 0.01f;
        gore.velocity.X *= random.Next(40, 90) * 0.01f;
        // Picks one of four sets of types, 0, 5, 10 or 15 further on. From here gore.type can
        // differ from `type`, which SetUpByKind still receives unchanged.
        gore.type += random.Next(4) * 5;
        // A goreTime of 0 would leave an empty range, so fixed limits stand in. Otherwise a
        // goreTime of 600 gives 300 to 1199.
        gore.timeLeft =
            Gore::goreTime == 0 ? random.Next(150, 600) : random.Next(Gore::goreTime / 2, Gore::goreTime * 2);
        gore.sticky = true;
    } else if (IsBalloon(type)) {
        gore.sticky = true;
        gore.Frame = SpriteFrame(1, 3, 0, random.Next(3));
        gore.frameCounter = ToByte(random.Next(5));
    }
}

// Runs after SetUpByType, so what it sets here wins.
void SetUpByKind(Gore& gore, int type, Vector2 position, Vector2 velocity) {
    UnifiedRandom& random = Main::rand();
    const Texture2D* texture = TextureAssets::Gore[type].Value();
    switch (const Kind kind = KindOf(type)) {
    case Kind::Sail:
        // Replaces the caller's velocity and the kick. Y is drawn from the span of a full turn, 0
        // to two pi.
        gore.velocity = {(random.NextFloat() - 0.5f) * 3, random.NextFloat() * MathHelper::TwoPi};
        break;
    case Kind::Leaf:
        gore.velocity = {random.NextFloat() - 0.5f, random.NextFloat() * MathHelper::TwoPi};
        // A tree's leaves come in a column for each paint.
        gore.Frame = SpriteFrame(type == GoreID::Pages || type == GoreID::PageScrap ? 1 : 32, 8, 0, random.Next(8));
        gore.frameCounter = ToByte(random.Next(8));
        break;
    case Kind::ChimneySmoke:
        gore.sticky = false;
        if (texture != nullptr) {
            gore.alpha = 150;
            gore.velocity = velocity;
            Anchor(gore, *texture, position, 0.5f);
            gore.timeLeft = random.Next(Gore::goreTime / 2, Gore::goreTime + 1);
        }
        break;
    case Kind::FloorCloud:
    case Kind::AirborneCloud:
    case Kind::FogCloud:
        // The cloud starts all but unseen: GetAlpha is left with an opacity of 1 out of 255.
        gore.alpha = 254;
        gore.timeLeft = kind == Kind::FloorCloud ? 300 : kind == Kind::AirborneCloud ? 240 : 480;
        break;
    case Kind::Sparks:
        gore.SetNumFrames(3);
        gore.timeLeft = random.Next(6) + 10;
        gore.sticky = false;
        if (texture != nullptr) {
            Anchor(gore, *texture, position, 0.5f);
        }
        break;
    case Kind::Plain:
        break;
    }
}

void Tumble(Gore& gore) {
    gore.velocity.Y += 0.2f;
    gore.rotation += gore.velocity.X * 0.05f;
}

// The first matching branch wins, so the order of the tests matters. Sails, chimney smoke and
// bubbles match none of them and keep their velocity for their own movers.
void ApplyMotionRule(Gore& gore, Kind kind) {
    const int type = gore.type;
    if (IsSmoke(type) || IsStar(type)) {
        gore.velocity *= 0.98f;
        gore.scale -= IsStar(type) ? 0.01f : 0.007f;
        // An alpha of 255 makes Update retire the piece. Smoke of scale 1 loses 0.007 a tick and
        // gets here after 129 ticks, a star from 0.7 after about 60.
        if (gore.scale < 0.1f) {
            gore.scale = 0.1f;
            gore.alpha = 255;
        }
    } else if (type == GoreID::Heart) {
        // From 0, this alone reaches 255 in 51 ticks.
        gore.alpha += 5;
        gore.velocity *= 0.95f;
        gore.rotation = gore.velocity.X * 0.1f;
    } else if (IsNote(type)) {
        // The floor is exactly 0.01, which is why the next line can test for equality and end the
        // note's time.
        gore.scale = Max(gore.scale - 0.001f, 0.01f);
        gore.timeLeft = gore.scale == 0.01f ? 0 : gore.timeLeft;
        gore.sticky = false;
        gore.rotation = gore.velocity.X * 0.1f;
    } else if (IsDrip(type)) {
        AnimateDrip(gore);
    } else if (type == GoreID::ChumBucket) {
        SinkChum(gore);
    } else if (type == GoreID::ChumBucketFloatingChunks) {
        FloatChum(gore);
    } else if (IsAmong(type, GoreID::ConfettiRed, 7)) {
        // Confetti.
        gore.velocity *= 0.98f;
        // Tumble adds its 0.2 on top of this. Against the 2% drag, the fall levels off near 10,
        // where the loss equals the gain.
        gore.velocity.Y += gore.velocity.Y < gore.scale ? 0.05f : 0;
        gore.rotation += gore.velocity.Y <= 0.1f ? 0 : gore.velocity.X > 0 ? 0.01f : -0.01f;
        Tumble(gore);
    } else if (kind == Kind::Leaf) {
        AnimateLeaf(gore);
    } else if (IsBalloon(type)) {
        RaiseBalloon(gore);
    } else if (type == GoreID::ShadowMimicCoins) {
        GlitterCoins(gore);
    } else if (kind == Kind::Plain && !IsBubble(type)) {
        Tumble(gore);
    }

    // Stands outside the chain because it corrects the result of whichever branch ran, undoing any
    // turn made there.
    if (IsAmong(type, GoreID::BrownPuff1, 3)) {
        gore.rotation = 0;
        gore.velocity.X *= 0.95f;
    }
}

// Pieces that are not sticky pass through tiles and just fade. Sticky ones collide, and their
// velocity comes back cut to what the tiles allow. Update adds the velocity to the position
// afterwards, so it must not be added here too.
void RestAndFade(Gore& gore) {
    if (!gore.sticky) {
        gore.alpha += 2 * GoreID::Sets::DisappearSpeedAlpha[gore.type];
        return;
    }
    const bool isSpit = IsAmong(gore.type, GoreID::OgreSpit1, 3);
    // The collision box is a square, rounded down twice: a short side of 15 at scale 1.2 gives 13,
    // then 15. Spit uses 3 before scaling, whatever its sprite.
    const int side = ToInt((isSpit ? 3 : ToInt(ShortSide(gore) * 0.9f)) * gore.scale);
    const Vector2 wanted = Collision::TileCollision(gore.position, gore.velocity, side, side);
    const Vector4 slid = Collision::SlopeCollision(gore.position, wanted, side, side, 0, IsBalloon(gore.type));
    gore.position = {slid.X, slid.Y};
    gore.velocity = {slid.Z, slid.W};
    // No vertical speed left after the collision counts as lying on something, and only then is
    // the sideways slide braked.
    if (gore.velocity.Y == 0) {
        gore.velocity.X = Brake(gore.velocity.X, isSpit ? 0.94f : 0.97f);
    }
    Age(gore);
}

void Shine(const Gore& gore) {
    const Texture2D* texture = TextureOf(gore);
    const Vector2 size = texture ? Utils::Size(*texture) : Vector2(32);
    const Vector3 hue = gore.type == GoreID::YellowStar ? Vector3(1, 0.8f, 0.3f)
                        : gore.type == GoreID::BlueStar ? Vector3(0.3f, 0.6f, 1)
                                                        : Vector3::One;
    // The light sits in the middle of the scaled sprite and dims as the piece shrinks: a yellow
    // star at 0.7 gives 0.7, 0.56 and 0.21.
    Lighting::AddLight(gore.position + size * (gore.scale / 2), hue * (gore.light * gore.scale));
}

} // namespace

void Gore::SetNumFrames(uint8_t rows) {
    Frame = SpriteFrame(Frame.ColumnCount, rows, Frame.CurrentColumn, Frame.CurrentRow);
}

// Measures the current frame, not the whole sheet. Without a texture the answer is 1, so the size
// does not become zero.
float Gore::Width() const {
    const Texture2D* texture = TextureOf(*this);
    return texture ? scale * Frame.GetSourceRectangle(*texture).Width : 1;
}

float Gore::Height() const {
    const Texture2D* texture = TextureOf(*this);
    return texture ? scale * Frame.GetSourceRectangle(*texture).Height : 1;
}

Rectangle Gore::AABBRectangle() const {
    return TextureOf(*this) ? Rectangle(ToInt(position.X), ToInt(position.Y), ToInt(Width()), ToInt(Height()))
                            : Rectangle(0, 0, 1, 1);
}

// Returns the slot used, or Refused when there is no free slot, the game is paused or generating a
// world, this is a host only, the type is -1, or the piece ends up outside the world.
int Gore::NewGore(Vector2 Position, Vector2 Velocity, int Type, float Scale) {
    const int index = ToInt(std::ranges::find(Main::gore, false, &Gore::active) - Main::gore.begin());
    if (WorldGen::gen || Main::NetHostOnly() || Main::gamePaused || Type == -1 || index >= Refused) {
        return Refused;
    }

    UnifiedRandom& random = Main::rand();
    Gore& gore = Main::gore[index];
    gore = Gore{.active = true, .type = Type, .position = Position, .velocity = Velocity, .scale = Scale};
    // A random kick of 1 to 3 upward and up to 2 to either side. It comes before the set-up so
    // that types needing another velocity can overwrite it.
    gore.velocity.Y -= random.Next(10, 31) * 0.1f;
    gore.velocity.X += random.Next(-20, 21) * 0.1f;
    gore.sticky = goreTime != 0 && !IsSmoke(Type) && !IsStar(Type);
    gore.alpha = goreTime != 0 && IsThinSmoke(Type) ? 100 : 0;

    // Dangerous gore becomes a puff of smoke at half the speed and skips the set-up, which would
    // otherwise go by the original type.
    if (!ChildSafety::Disabled() && ChildSafety::DangerousGore(Type)) {
        gore.type = random.Next(GoreID::Puff1, GoreID::Puff1 + 3);
        gore.scale = random.NextFloat() * 0.5f + 0.5f;
        gore.velocity /= 2;
    } else {
        SetUpByType(gore, Type, Position, Velocity);
        SetUpByKind(gore, Type, Position, Velocity);
    }
    // Checked last because the set-up may have moved the piece. A piece outside is switched off,
    // which frees its slot.
    return gore.DeactivateIfOutsideOfWorld() ? Refused : index;
}

// A refused piece still yields a reference, to the slot at Refused. Main::gore must have that
// element, and NewGore never hands it out.
Gore& Gore::NewGoreDirect(Vector2 Position, Vector2 Velocity, int Type, float Scale) {
    return Main::gore[NewGore(Position, Velocity, Type, Scale)];
}

Gore& Gore::NewGorePerfect(Vector2 Position, Vector2 Velocity, int Type, float Scale) {
    Gore& gore = NewGoreDirect(Position, Velocity, Type, Scale);
    // Overwrites the random kick and any anchoring by the set-up, but keeps the frame, scale and
    // lifetime chosen there.
    gore.position = Position;
    gore.velocity = Velocity;
    return gore;
}

void Gore::Update() {
    if (Main::NetHostOnly() || !active || (sticky && DeactivateIfOutsideOfWorld())) {
        return;
    }
    constexpr float kTopSpeed = 32;
    // Keeps the direction: (48, 64) has length 80 and becomes (19.2, 25.6).
    if (sticky && velocity.Length() > kTopSpeed) {
        velocity *= kTopSpeed / velocity.Length();
    }

    const Kind kind = KindOf(type);
    // Relies on the order of the enum, with the clouds and sparks from FloorCloud on. They return
    // here, so the motion rules, the alpha check and the light below don't apply to them.
    if (kind >= Kind::FloorCloud) {
        return kind == Kind::Sparks ? UpdateSparks(*this) : UpdateCloud(*this);
    }
    // frameCounter serves as a mark that the random frame has been chosen, so it is picked once
    // and then kept.
    if ((type == GoreID::MaggotZombieMaggotPieces || type == GoreID::ShadowMimicCoins) && frameCounter == 0) {
        frameCounter = 1;
        SetFrame(ToByte(Main::rand().Next(3)));
    }

    ApplyMotionRule(*this, kind);
    if (kind == Kind::Sail) {
        MoveSail(*this);
    } else if (kind == Kind::Leaf) {
        MoveLeaf(*this);
    } else {
        // Chimney smoke drifts first and then goes on to RestAndFade, as it is neither bubble nor
        // drip. Sails and leaves skip the shared position step below, so their movers have to do
        // it.
        if (kind == Kind::ChimneySmoke) {
            DriftChimneySmoke(*this);
        }
        (IsBubble(type) ? DriftBubble : IsDrip(type) ? LandDrip : RestAndFade)(*this);
        position += velocity;
    }

    active = active && alpha < 255;
    if (light > 0) {
        Shine(*this);
    }
}

// An alpha of 100 leaves a fully opaque colour with 155, and dims it to 155/255 of its brightness.
// Stars lose only the alpha and keep their brightness. Hearts and lava drips ignore both the given
// colour and their own alpha.
Color Gore::GetAlpha(Color newColor) const {
    const int opacity = Clamp(255 - alpha, 0, 255);
    const int faded = Clamp(newColor.A - alpha, 0, 255);
    if (IsStar(type)) {
        return {newColor, faded};
    }
    if (type == GoreID::Heart || type == GoreID::LavaDrip) {
        return {Color::White, type == GoreID::Heart ? 50 : 200};
    }
    if (IsNote(type) || type == GoreID::LightningBunnySparks) {
        return {opacity, opacity, opacity, IsNote(type) ? opacity / 2 : opacity};
    }
    return {newColor * (opacity / 255.0f), IsAmong(type, GoreID::FogMachineCloud1, 3) ? Min(faded, 20) : faded};
}

// Can switch a piece off but never on. The result tells only whether the position is outside, even
// for a piece that was already inactive.
bool Gore::DeactivateIfOutsideOfWorld() {
    const Point cell = position.ToTileCoordinates();
    const bool outside = !WorldGen::InWorld(cell.X, cell.Y);
    active = active && !outside;
    return outside;
}

} // namespace sod
