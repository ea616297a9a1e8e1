// Lanterns and balloons that rise through the sky, and slimes that fall from it.
#include "content/assets/AssetRepository.h"
#include "content/assets/TextureAssets.h"
#include "game/entities/PlayerPool.h"
#include "game/events/LanternNight.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "render/sky/EventSkies.h"
#include "render/sky/PartySky.h"
#include "render/sky/SkyColor.h"
#include "render/sky/SkyElements.h"

namespace sod {
namespace {

/// Above this height, in pixels, what rises has left the sky.
constexpr float kTopOfSky = 300;

// One slot of a sky's list, in world pixels with Y growing downward, so rising means a negative
// speed. An inactive slot stays in the list and is skipped until it is filled again.
struct Drifter {
    Vector2 position;
    float depth = 0;
    float speed = 0;
    int sheet = 0;
    int variant = 0;
    int frameCounter = 0;
    bool active = false;

    // Of a lantern: how long its flame still lifts it, and did at first.
    int flameTicks = 0;
    // Lift divides by this, so a lantern must pass through ResetOne before its first update.
    int fullFlameTicks = 0;
};

/// Things that rise until the event is over. Those that reach the top begin again below, or are gone for good once it
/// is leaving.
class RisingSky : public CustomSky {
public:
    // Passing false throws away the whole list and builds a new one.
    void OnLoad() override { Generate(false); }
    void Activate(Vector2, const EffectArguments&) override {
        // This has to read _active before the next line sets it. A sky that is still up keeps its
        // drifters where they are and only fills empty slots, while one that was down starts with
        // a fresh list.
        Generate(_active);
        _active = true;
        _leaving = false;
    }
    void Deactivate(const EffectArguments&) override { _leaving = true; }
    void Reset() override { _active = false; }
    bool IsActive() const override { return _active; }

    void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) override {
        // Nothing is drawn once the top of the screen is below the surface, or while the sky is
        // fully faded out.
        if (Main::worldSurface * kTileSize < ToDouble(Main::screenPosition().Y) || _opacity <= 0) {
            return;
        }
        for (const Drifter& drifter : InDepthWindow(std::span(_drifters), minDepth, maxDepth, &Drifter::depth)) {
            if (drifter.active) {
                DrawOne(spriteBatch, drifter);
            }
        }
    }

protected:
    /// Gives the element of that index a new look, pace and depth.
    virtual void ResetOne(Drifter& drifter, float order) = 0;
    /// Once an element has begun again below.
    virtual void AfterReturn(Drifter& /*drifter*/) {}
    virtual void DrawOne(SpriteBatch& batch, const Drifter& drifter) = 0;

    // A full fade takes about 100 calls, and the clamp lets callers go on asking for the same
    // direction.
    void Fade(bool in) { _opacity = Clamp(_opacity + (in ? 0.01f : -0.01f), 0.0f, 1.0f); }

    /// From 0 for the first element to 1 for one past the last.
    float OrderOf(const Drifter& drifter) const {
        // The index comes from the element's address, so the argument must be a reference into
        // _drifters and never a copy. With 300 drifters, the one at index 75 gets 0.25.
        return ToFloat(&drifter - _drifters.data()) / ToFloat(_drifters.size());
    }

    /// Calls `move` for each element, and sees to those that have left the sky.
    template <class Move>
    void Rise(Move move) {
        for (Drifter& drifter : _drifters) {
            if (!drifter.active) {
                continue;
            }
            move(drifter);
            // Y shrinks on the way up, so a drifter at or below this line is still in the sky and
            // needs nothing more.
            if (drifter.position.Y >= kTopOfSky) {
                continue;
            }
            if (_leaving) {
                drifter.active = false;
            } else {
                // ResetOne leaves the position alone, so the drifter is placed separately: at a
                // random column, 1600 pixels below the surface, from where it has to climb into
                // the sky again.
                ResetOne(drifter, OrderOf(drifter));
                drifter.position = {_random.Next(0, Main::maxTilesX) * kTileSize,
                                    ToInt(Main::worldSurface * kTileSize + 1600)};
                AfterReturn(drifter);
            }
        }
        _active = true;
    }

    // A slot's place in the list decides its depth on each reset, so the list must not be
    // reordered or resized while drifters are under way.
    std::vector<Drifter> _drifters;
    UnifiedRandom _random;
    float _opacity = 0;

private:
    void Generate(bool onlyMissing) {
        if (!onlyMissing) {
            // The number of drifters follows the height of the world: 1200 tiles give 300. The new
            // slots are all inactive, so the loop below fills each of them.
            _drifters.assign(static_cast<std::size_t>(Main::maxTilesY / 4), {});
        }
        for (Drifter& drifter : _drifters) {
            if (!drifter.active) {
                drifter.position = PlaceAboveView(_random);
                ResetOne(drifter, OrderOf(drifter));
                drifter.active = true;
            }
        }
    }

    bool _active = false;
    bool _leaving = false;
};

class LanternSky final : public RisingSky {
public:
    void Update(const GameTime&) override {
        if (IsSkyFrozen()) {
            return;
        }
        // The fade follows the lantern night itself and not _leaving, which only decides whether
        // lanterns that reach the top come back.
        Fade(LanternNight::LanternsUp());
        // Still air counts as a light breeze, so that lanterns drift even without wind.
        const float wind = Main::windSpeedCurrent == 0 ? 0.1f : Main::windSpeedCurrent;
        Rise([&](Drifter& lantern) {
            lantern.position.Y += Sway(lantern) * 0.25f;
            lantern.position.Y += lantern.speed * Lift(lantern) * kSlowDown;
            // Faster climbers and later slots, which are nearer, drift more. In still air the
            // first factor is 0.2; at speed -2 the first slot moves 0.2 * 5 * 0.5 * 1.5 / 2.5 =
            // 0.3 pixels a tick, and the last almost 0.5.
            lantern.position.X += (wind + 0.1f) * (3 - lantern.speed) * kSlowDown * (OrderOf(lantern) + 1.5f) / 2.5f;
            lantern.flameTicks = Max(0, lantern.flameTicks - 1);
        });
    }

private:
    // It halves the climb in Update and doubles the burning time in ResetOne, so changing it
    // alters the pace but hardly the height a flame can lift a lantern.
    static constexpr float kSlowDown = 0.5f;
    static constexpr int kVariants = 3;
    static constexpr int kSheet = 134;

    // It depends on the place and not on time: the value swings between -1 and 1 and repeats about
    // every 754 pixels of X. Update bobs the lantern with it and DrawOne tilts it, so the two
    // motions stay in step.
    static float Sway(const Drifter& lantern) { return std::sin(lantern.position.X / 120); }
    /// In the end it only drifts.
    static float Lift(const Drifter& lantern) { return ToFloat(lantern.flameTicks) / ToFloat(lantern.fullFlameTicks); }

    void ResetOne(Drifter& lantern, float order) override {
        // The first slot is the farthest at 6.0, and the last comes close to 1.6.
        lantern.depth = (1 - order) * 4.4f + 1.6f;
        lantern.speed = ToFloat(_random.NextDouble() * -2.5 - 1.5);
        lantern.variant = _random.Next(kVariants);
        // The flame lasts from 4000 to 6398 ticks. Both fields start equal, so the lift begins at
        // its full value of 1 and falls evenly to 0.
        lantern.flameTicks = lantern.fullFlameTicks = ToInt(ToFloat(_random.Next(1200) + 2000) / kSlowDown);
    }

    void DrawOne(SpriteBatch& batch, const Drifter& lantern) override {
        constexpr DepthStrength kStrengths[] = {{5, 0.3f}, {4.5f, 0.4f}, {4, 0.5f}, {3.5f, 0.6f},
                                                {3, 0.7f}, {2.5f, 0.8f}, {2, 0.9f}, {0, 1}};
        constexpr Color kPaper{250, 120, 60, 120};
        const float strength = StrengthAt(kStrengths, lantern.depth);
        // The enlarged scale serves both the projection and the size of the picture, so the two
        // have to change together.
        const Vector2 scale = Vector2(DepthScale{lantern.depth}) * 1.2f;
        const Vector2 point = WrapAroundSky(ProjectFromSky(lantern.position, scale));
        if (!IsInSkyView(point)) {
            return;
        }
        Texture2D& texture = Deref(TextureAssets::Extra[kSheet].Value());
        const int width = texture.Width / kVariants;
        const Rectangle source(width * lantern.variant, 0, width, texture.Height);
        const Vector2 origin = Vector2(source.Size()) / 2;
        const float wind = Main::windSpeedCurrent < 0 ? -1 : 1;
        // The tilt stays within a quarter of a radian and is mirrored when the wind blows to the
        // left.
        const float rotation = wind * Sway(lantern) * 0.25f;

        const float wave = std::sin(MathHelper::TwoPi * std::fmod(Main::GlobalTimeWrappedHourly, 6.0f) / 6);
        // The wave moves the brightness of the glow between 0.24 and 0.4 before opacity and depth
        // are applied. With premultiplied blending, an alpha of 0 makes the glow add light instead
        // of covering what is behind it.
        const Color glow = Color(255, 255, 255, 0) * _opacity * strength * (wave * 0.2f + 0.8f) * 0.4f;
        // The step is slightly more than a third, so that the loop ends after three copies at 0,
        // 0.3334 and 0.6668. With 0.3333 a fourth would be drawn at 0.9999, almost on top of the
        // first.
        for (float turn = 0; turn < 1; turn += 0.3334f) {
            const Vector2 offset = Vector2(0, 2).RotatedBy(ToDouble(turn * MathHelper::TwoPi + rotation)) * wave;
            batch.Draw(texture, point + offset, source, glow, rotation, origin, scale.X * 2);
        }
        // The paper goes on last, so that it lies over its own glow.
        batch.Draw(texture, point, source, kPaper * strength * _opacity, rotation, origin, scale.X * 2);
    }
};

class BalloonSky final : public RisingSky {
public:
    void Update(const GameTime&) override {
        // While time stands still, the balloons move once in a tick all the same.
        if (!PartySky::MultipleSkyWorkaroundFix && Main::dayRate == 0) {
            return;
        }
        // Clearing the flag uses up the one pass allowed while dayRate is 0. Further calls return
        // early until the flag is set again, even if this one stops at the frozen check below.
        PartySky::MultipleSkyWorkaroundFix = false;
        if (IsSkyFrozen()) {
            return;
        }
        Fade(Main::LocalPlayer().townNPCs > 0 || Main::sceneMetrics().PartyMonolithCount > 0);
        Rise([](Drifter& balloon) {
            // The counter runs from 0 to 41, and DrawOne divides it by 14 to get frame 0, 1 or 2.
            balloon.frameCounter = (balloon.frameCounter + 1) % (kFrames * kTicksPerFrame);
            balloon.position.Y += balloon.speed;
            // Without wind a balloon rises straight up. With wind, the quicker it climbs the more
            // it is carried: at speed -2 it moves five times the wind speed a tick.
            balloon.position.X += Main::windSpeedCurrent * (3 - balloon.speed);
        });
    }

private:
    static constexpr int kVariants = 3;
    static constexpr int kFrames = 3;
    static constexpr int kTicksPerFrame = 14;
    static constexpr int kFirstSheet = 69;
    static constexpr int kRareSheet = 2;

    void ResetOne(Drifter& balloon, float order) override {
        balloon.depth = order * 1.75f + 1.6f;
        balloon.speed = ToFloat(_random.NextDouble() * -2.5 - 1.5);
        balloon.sheet = _random.Next(2);
        balloon.variant = _random.Next(kVariants);
        TryRareSheet(balloon);
    }
    /// Those that rise again are rare more often.
    void AfterReturn(Drifter& balloon) override { TryRareSheet(balloon); }

    // ResetOne calls this, and AfterReturn calls it again, so a returning balloon has two chances
    // of one in 30, about 6.6 percent together. A failed roll leaves the sheet as it was, so the
    // second cannot undo the first.
    void TryRareSheet(Drifter& balloon) {
        if (_random.Next(30) == 0) {
            balloon.sheet = kRareSheet;
        }
    }

    void DrawOne(SpriteBatch& batch, const Drifter& balloon) override {
        constexpr DepthStrength kStrengths[] = {{3, 0.54f}, {2.5f, 0.63f}, {2, 0.72f}, {1.5f, 0.81f}, {0, 0.9f}};
        const DepthScale scale{balloon.depth};
        const Vector2 point = WrapAroundSky(ProjectFromSky(balloon.position, scale));
        if (!IsInSkyView(point)) {
            return;
        }
        Texture2D& texture = Deref(TextureAssets::Extra[kFirstSheet + balloon.sheet].Value());
        const int width = texture.Width / kVariants;
        const int height = texture.Height / kFrames;
        // The sheet holds variants side by side and frames from top to bottom.
        const Rectangle source(width * balloon.variant, height * (balloon.frameCounter / kTicksPerFrame), width,
                               height);
        batch.Draw(texture, point, source, SkyTint() * 0.8f * StrengthAt(kStrengths, balloon.depth) * _opacity, 0,
                   Vector2::Zero, scale.X() * 2);
    }
};

// Works the other way round from RisingSky: slimes fall until they pass the surface, then start
// again above the world. There is no fade, so after Deactivate the sky stays active until the last
// slime has landed.
class SlimeSky final : public CustomSky {
public:
    void OnLoad() override {
        for (int sheet = 0; sheet < _textures.Length(); sheet++) {
            // The pictures are numbered from 1, while the array and Drifter::sheet count from 0.
            _textures[sheet] = Deref(Main::Assets)
                                   .Request<Texture2D>("Images/Misc/Sky_Slime_" + std::to_string(sheet + 1),
                                                       AssetRequestMode::ImmediateLoad);
        }
        GenerateSlimes();
    }
    void Activate(Vector2, const EffectArguments&) override {
        GenerateSlimes();
        _isActive = true;
        _isLeaving = false;
    }
    void Deactivate(const EffectArguments&) override { _isLeaving = true; }
    void Reset() override { _isActive = false; }
    bool IsActive() const override { return _isActive; }

    void Update(const GameTime&) override {
        if (IsSkyFrozen()) {
            return;
        }
        for (Drifter& slime : _slimes) {
            if (!slime.active) {
                continue;
            }
            // The counter runs from 0 to 23, six ticks for each of the four frames.
            slime.frameCounter = (slime.frameCounter + 1) % (kFrames * kTicksPerFrame);
            slime.position.Y += slime.speed;
            if (ToDouble(slime.position.Y) <= Main::worldSurface * kTileSize) {
                continue;
            }
            if (_isLeaving) {
                slime.active = false;
            } else {
                // The start lies 100 pixels above the top of the world, so the slime falls into
                // the sky instead of appearing in it.
                slime.position = {_random.Next(0, Main::maxTilesX) * kTileSize, -100};
                ResetSlime(slime);
            }
        }
        // Slots are only switched off while leaving, so this ends the sky once the last slime is
        // down.
        if (std::ranges::none_of(_slimes, &Drifter::active)) {
            _isActive = false;
        }
    }

    void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) override {
        constexpr float kLowestView = 10000;
        if (Main::screenPosition().Y > kLowestView) {
            return;
        }
        constexpr DepthStrength kStrengths[] = {{3, 0.48f}, {2.5f, 0.56f}, {2, 0.64f}, {1.5f, 0.72f}, {0, 0.8f}};
        const Color tint = SkyTint() * 0.8f;
        for (const Drifter& slime : InDepthWindow(std::span(_slimes), minDepth, maxDepth, &Drifter::depth)) {
            const DepthScale scale{slime.depth};
            const Vector2 point = WrapAroundSky(ProjectFromSky(slime.position, scale));
            if (!slime.active || !IsInSkyView(point)) {
                continue;
            }
            Texture2D& texture = Deref(_textures[slime.sheet].Value());
            const int height = texture.Height / kFrames;
            const Rectangle source(0, height * (slime.frameCounter / kTicksPerFrame), texture.Width, height);
            spriteBatch.Draw(texture, point, source, tint * StrengthAt(kStrengths, slime.depth), 0, Vector2::Zero,
                             scale.X() * 2);
        }
    }

private:
    static constexpr int kFrames = 4;
    static constexpr int kTicksPerFrame = 6;

    void GenerateSlimes() {
        _slimes.assign(static_cast<std::size_t>(Main::maxTilesY / 6), {});
        for (Drifter& slime : _slimes) {
            slime.position = PlaceAboveView(_random);
            ResetSlime(slime);
            slime.active = true;
        }
    }

    void ResetSlime(Drifter& slime) {
        slime.speed = ToFloat(_random.NextDouble() * 3 + 5);
        // The depth grows with the slot, from 1.6 to almost 3.35. As in OrderOf, the index comes
        // from the address, so the slime must be an element of _slimes.
        slime.depth = ToFloat(&slime - _slimes.data()) / ToFloat(_slimes.size()) * 1.75f + 1.6f;
        slime.sheet = _random.Next(2);
        // The rarest kind is rolled first, and the one in 30 applies only if that fails. Both
        // replace the sheet and speed chosen above: usual slimes fall at 5 to 8 pixels a tick,
        // sheet 3 at 6 to 9 and sheet 2 at 6 to 8.
        if (_random.Next(60) == 0) {
            slime.sheet = 3;
            slime.speed = ToFloat(_random.NextDouble() * 3 + 6);
            slime.depth += 0.5f;
        } else if (_random.Next(30) == 0) {
            slime.sheet = 2;
            slime.speed = ToFloat(_random.NextDouble() * 2 + 6);
        }
    }

    Array<Asset<Texture2D>, 4> _textures;
    std::vector<Drifter> _slimes;
    UnifiedRandom _random;
    bool _isActive = false;
    bool _isLeaving = false;
};

} // namespace

namespace EventSkies {

SkyPointer CreateLanterns() {
    return std::make_unique<LanternSky>();
}

SkyPointer CreateParty() {
    return std::make_unique<BalloonSky>();
}

SkyPointer CreateSlimeRain() {
    return std::make_unique<SlimeSky>();
}

} // namespace EventSkies
} // namespace sod
