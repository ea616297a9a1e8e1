/*
 * Runs the falling body pieces, the explosions and the white flash of a boss's death. ThrowPieces,
 * AddExplosion and RequestLight fill file-wide state, Update advances it, and the Draw functions
 * only read it. The pieces, explosions and flash requests are shared by the local users, whereas
 * the whiteness is kept for each user. A flash lasts only while it is requested again for each
 * tick, because Update takes the gathered requests away.
 */
#include "game/events/MoonlordDeathDrama.h"

#include "content/assets/AssetInitializer.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/PerUser.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr int kExplosionFrames = 7;
constexpr float kWhiteningStep = 0.02f;
constexpr float kDazzleDistance = 2000;

// The top edge is not tested, so a piece flung above the world lives on until gravity brings it
// back down.
bool HasLeftWorld(Vector2 position) {
    constexpr float kMargin = 480;
    return position.Y > Main::maxTilesY * kTileSize - kMargin || position.X < kMargin ||
           position.X >= Main::maxTilesX * kTileSize - kMargin;
}

struct MoonlordPiece {
    Asset<Texture2D> texture;
    Vector2 origin;
    Vector2 position;
    Vector2 velocity;
    float rotation;
    float rotationVelocity;

    void Update() {
        // Gravity comes before the move, so a new piece already falls a little in its first
        // update. Nothing caps the speed, while the spin loses one percent per update.
        velocity.Y += 0.3f;
        rotation += rotationVelocity;
        rotationVelocity *= 0.99f;
        position += velocity;
    }

    bool Dead() const { return HasLeftWorld(position); }

    /// The mean of the light around it.
    Color GetLight() const {
        // Five tiles to each side of the middle one make 11 by 11, so the sum is divided by 121
        // samples and never by zero.
        constexpr int kReach = 5;
        Vector3 sum;
        int samples = 0;
        const Point middle = position.ToTileCoordinates();
        for (int x = middle.X - kReach; x <= middle.X + kReach; ++x) {
            for (int y = middle.Y - kReach; y <= middle.Y + kReach; ++y) {
                sum += Lighting::GetColor(x, y).ToVector3();
                ++samples;
            }
        }
        return Color(sum / samples);
    }

    void Draw(SpriteBatch& batch) const {
        batch.Draw(texture.Value(), position - Main::screenPosition(), std::nullopt, GetLight(), rotation, origin,
                   1.0f);
    }
};

struct MoonlordExplosion {
    Asset<Texture2D> texture;
    Vector2 position;
    int frameSpeed;
    int frameCounter = 0;

    void Update() { ++frameCounter; }
    // With a frameSpeed of 2 it lives for 7 * 2 = 14 updates. The last counter that is drawn is
    // 13, and 13 / 2 gives frame 6, the last of the strip.
    bool Dead() const { return HasLeftWorld(position) || frameCounter >= kExplosionFrames * frameSpeed; }

    void Draw(SpriteBatch& batch) const {
        const Rectangle frame = Utils::Frame(texture, 1, kExplosionFrames, 0, frameCounter / frameSpeed);
        batch.Draw(texture.Value(), position - Main::screenPosition(), frame, Color(255, 255, 255, 127), 0,
                   frame.Size() / 2, 1.0f);
    }
};

List<MoonlordPiece> _pieces;
List<MoonlordExplosion> _explosions;
/// Where flashes were asked for since the last update.
struct Flash {
    List<Vector2> sources;
    float strength = 0;
};

// Requests gather here between updates: every source is kept, but only the greatest strength.
Flash requested;
/// What was asked for in the last tick.
Flash shown;
PerUser<float> whitening;

/// Not loaded where nothing is drawn.
Asset<Texture2D> Picture(const char* name) {
    // The empty asset still goes into the lists, so pieces move and expire without a picture.
    // DrawAll skips them by asking IsLoaded.
    if (Main::Assets == nullptr) {
        return {};
    }
    return Main::Assets->Request<Texture2D>(std::string("Images/Misc/MoonExplosion/") + name,
                                            AssetRequestMode::ImmediateLoad);
}

template <class T>
void UpdateAll(List<T>& things) {
    // The dead are removed in the same pass that moves them, so drawing never meets an explosion
    // whose counter has run past its last frame.
    for (T& thing : things) {
        thing.Update();
    }
    things.RemoveAll([](const T& thing) { return thing.Dead(); });
}

template <class T>
void DrawAll(const List<T>& things, SpriteBatch& batch) {
    Rectangle view{ToInt(Main::screenPosition().X), ToInt(Main::screenPosition().Y), Main::screenWidth(),
                   Main::screenHeight()};
    // A thing is judged by its position alone, so the margin keeps large pictures visible while
    // their position is already off the screen.
    view.Inflate(500, 500);
    for (const T& thing : things) {
        if (view.Contains(ToInt(thing.position.X), ToInt(thing.position.Y)) && thing.texture.IsLoaded()) {
            thing.Draw(batch);
        }
    }
}

} // namespace

void MoonlordDeathDrama::ThrowPieces(Vector2 coreCenter, int dramaSeed) {
    struct Throw {
        const char* picture;
        Vector2 origin;
        Vector2 offset;
        float speed;
    };
    constexpr Throw kThrows[] = {{"Spine", {64, 150}, {0, 50}, 6},
                                 {"Shoulder", {40, 120}, {50, -120}, 10},
                                 {"Torso", {192, 252}, {0, 0}, 8},
                                 {"Head", {138, 185}, {0, -200}, 12}};
    // The same seed gives the same throw. Each piece takes its angle first and its spin second, so
    // a change in the order of draws or of the table changes what a seed yields.
    UnifiedRandom random(dramaSeed);
    for (const Throw& piece : kThrows) {
        // The angle lies within 45 degrees of Pi, which turns the downward vector upward. A draw
        // of 0.5 gives exactly Pi, so the head starts at about (0, -12).
        const float angle = random.NextFloat() * MathHelper::PiOver2 - MathHelper::PiOver4 + MathHelper::Pi;
        const float spin = random.NextFloat() * 0.1f - 0.05f;
        _pieces.Add({Picture(piece.picture), piece.origin, coreCenter + piece.offset,
                     Vector2(0, 1).RotatedBy(ToDouble(angle)) * piece.speed, 0, spin});
    }
}

void MoonlordDeathDrama::AddExplosion(Vector2 spot) {
    // The upper bound is exclusive, so a frame lasts 2 or 3 updates and the whole explosion 14 or
    // 21.
    _explosions.Add({Picture("Explosion"), spot, Main::rand().Next(2, 4)});
}

void MoonlordDeathDrama::RequestLight(float light, Vector2 spot) {
    requested.sources.Add(spot);
    // Requests do not add up: 0.4 and 1.5 in one tick give a strength of 1.
    requested.strength = Max(requested.strength, Min(light, 1));
}

void MoonlordDeathDrama::Update() {
    // The shared lists must advance once per tick, however many local users are updated. The part
    // below runs for each user.
    if (Main::IsPrimaryUser()) {
        UpdateAll(_pieces);
        UpdateAll(_explosions);
        shown = std::exchange(requested, {});
    }
    const Vector2 viewer = Main::LocalPlayer().Center();
    // One near source is enough, and the strength is then the greatest of all the requests,
    // whichever source it came from.
    const bool isNear =
        std::ranges::any_of(shown.sources, [&](Vector2 spot) { return viewer.Distance(spot) < kDazzleDistance; });
    float& white = whitening.Mine();
    // The step is limited, so going from clear to full white takes about 50 updates. The last step
    // is the exact remainder, so the value comes back to zero and DrawWhite can stop drawing.
    white += Clamp((isNear ? shown.strength : 0) - white, -kWhiteningStep, kWhiteningStep);
}

void MoonlordDeathDrama::DrawPieces(SpriteBatch& spriteBatch) {
    DrawAll(_pieces, spriteBatch);
}

void MoonlordDeathDrama::DrawExplosions(SpriteBatch& spriteBatch) {
    DrawAll(_explosions, spriteBatch);
}

void MoonlordDeathDrama::DrawWhite(SpriteBatch& spriteBatch) {
    if (const float white = whitening.Mine(); white != 0) {
        spriteBatch.Draw(TextureAssets::MagicPixel.Value(),
                         Rectangle(-2, -2, Main::screenWidth() + 4, Main::screenHeight() + 4), Rectangle(0, 0, 1, 1),
                         Color::White * white);
    }
}

} // namespace sod
