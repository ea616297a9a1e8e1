// The alien skies around the celestial pillars, and the dark of the last boss.
#include "content/assets/AssetRepository.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/runner/GameTime.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "render/sky/EventSkies.h"
#include "render/sky/SkyBodies.h"
#include "render/sky/SkyElements.h"

namespace sod {
namespace {

// The step is taken per Update, not per second. From kFirstOpacity a fade is complete after 100
// updates: 0.002 + 100 * 0.01 = 1.002, cut to 1.
constexpr float kFadeStep = 0.01f;
// Must lie above kGone, so that a sky deactivated before its first Update still counts as active
// until its fade has run down.
constexpr float kFirstOpacity = 0.002f;
constexpr float kGone = 0.001f;

Asset<Texture2D> Request(const std::string& name) {
    // Loads at once rather than in the background, because drawing reads the pictures' sizes as
    // well as the pictures.
    return Deref(Main::Assets).Request<Texture2D>("Images/Misc/" + name, AssetRequestMode::ImmediateLoad);
}

// Halves are whole numbers: a picture 71 wide has its centre at 35. As the origin of a draw it
// lets the picture turn and grow about its middle.
Vector2 CentreOf(const Texture2D& texture) {
    return {texture.Width / 2, texture.Height / 2};
}

/// Fades in while it is active and out afterwards.
class FadingSky : public CustomSky {
public:
    // Puts the opacity back to kFirstOpacity whatever it was, so each activation runs the whole
    // fade. The position and the arguments are not used.
    void Activate(Vector2, const EffectArguments&) override {
        _fadeOpacity = kFirstOpacity;
        _isActive = true;
    }
    // Leaves the opacity alone: Update takes it down from there, and IsActive holds until it has
    // gone. Reset ends the sky at once instead.
    void Deactivate(const EffectArguments&) override { _isActive = false; }
    void Reset() override {
        _isActive = false;
        _fadeOpacity = 0;
    }
    bool IsActive() const override { return _isActive || _fadeOpacity > kGone; }
    void Update(const GameTime&) override {
        _fadeOpacity = _isActive ? Min(1.0f, _fadeOpacity + kFadeStep) : Max(0.0f, _fadeOpacity - kFadeStep);
    }

protected:
    bool _isActive = false;
    float _fadeOpacity = 0;
};

/// A black backdrop with a coloured picture, a planet, and a field of things between the layers of the land.
class PillarSky : public FadingSky {
public:
    explicit PillarSky(std::string folder) : _folder(std::move(folder)) {}

    void OnLoad() override {
        _planetTexture = Request(_folder + "/Planet");
        _bgTexture = Request(_folder + "/Background");
    }
    // The elements are made anew at each activation, so that places derived from the size of the
    // world fit the present one.
    void Activate(Vector2 position, const EffectArguments& arguments) override {
        FadingSky::Activate(position, arguments);
        Populate();
    }
    // Paints one slice of depth, so that land can be drawn between two calls. The backdrop belongs
    // to the slice that holds FarthestDepth. The upper bound counts and the lower does not, so two
    // adjoining slices cannot both paint it.
    void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) override {
        if (maxDepth >= SkyManager::FarthestDepth && minDepth < SkyManager::FarthestDepth) {
            DrawBackdrop(spriteBatch);
        }
        // With the top of the view at Y 1500 the elements have (1500 - 1000) / 1000 = 0.5 of their
        // strength, and from 2000 downwards all of it.
        DrawElements(spriteBatch, minDepth, maxDepth, Min(1.0f, (Main::screenPosition().Y - 1000) / 1000));
    }
    Color OnTileColor(Color inColor) const override {
        // At full fade a tile goes halfway to white: a channel of 0.2 becomes 0.6.
        return Color(Vector4::Lerp(inColor.ToVector4(), Vector4::One, _fadeOpacity * 0.5f));
    }
    float GetCloudAlpha() const override { return (1 - _fadeOpacity) * 0.3f + 0.7f; }

protected:
    // Runs at each activation, so it must replace the old elements and not add to them. A list
    // that is drawn through InDepthWindow has to be left sorted by SortFarthestFirst.
    virtual void Populate() = 0;
    /// `height` dims them as the view nears the top of the world.
    virtual void DrawElements(SpriteBatch& batch, float minDepth, float maxDepth, float height) = 0;

    UnifiedRandom _random;
    /// Whether the picture is at full strength before the fade is.
    bool _picturesEarly = true;

private:
    void DrawBackdrop(SpriteBatch& batch) {
        // The black goes first and covers what was drawn before; the picture and the planet then
        // lie on top of it.
        batch.Draw(TextureAssets::BlackTile.Value(), WholeScreen(), Color::Black * _fadeOpacity);
        Main::HideSunAndMoon(_fadeOpacity);
        const float altitude = (Main::screenPosition().Y - 800) / 1000;
        // With a fade of 0.5 and an altitude of 2 the first form gives Min(1, 1.0) = 1, the second
        // 1 * 0.5 = 0.5.
        const float strength = _picturesEarly ? Min(1.0f, _fadeOpacity * altitude) : Min(1.0f, altitude) * _fadeOpacity;
        // The picture slides at a tenth of the view's speed. With the surface 5000 pixels below
        // the top of the view it starts at (5000 - 2400) * 0.1 = 260. From a distance of 2400
        // downwards it stays at 0 and fills the screen.
        const int top =
            Max(0, ToInt((Main::worldSurface * kTileSize - ToDouble(Main::screenPosition().Y) - 2400) * 0.1));
        batch.Draw(_bgTexture.Value(), Rectangle(0, top, Main::screenWidth(), Main::screenHeight()),
                   Color::White * strength);

        const Vector2 zenith(Main::maxTilesX * 8, ToFloat(Main::worldSurface * 0.5));
        const Vector2 middle(Main::screenWidth() / 2, Main::screenHeight() / 2);
        // Each 100 pixels of travel shift the planet by one pixel the other way, which makes it
        // look very distant.
        batch.Draw(_planetTexture.Value(), middle + Vector2(-200) + (zenith - Main::screenPosition()) * 0.01f,
                   std::nullopt, Color::White * 0.9f * _fadeOpacity, 0, CentreOf(Deref(_planetTexture.Value())), 1);
    }

    std::string _folder;
    Asset<Texture2D> _planetTexture;
    Asset<Texture2D> _bgTexture;
};

template <class Element>
void SortFarthestFirst(std::vector<Element>& elements) {
    // Far elements come first, so that nearer ones are painted over them. Equal depths keep the
    // order in which they were made.
    std::ranges::stable_sort(elements, std::ranges::greater(), &Element::depth);
}

/// Shafts of light in which rocks rise.
class NebulaSky final : public PillarSky {
public:
    NebulaSky() : PillarSky("NebulaSky") {}

    void OnLoad() override {
        PillarSky::OnLoad();
        _beamTexture = Request("NebulaSky/Beam");
        for (int rock = 0; rock < 3; rock++) {
            _rockTextures[rock] = Request("NebulaSky/Rock_" + std::to_string(rock));
        }
    }

private:
    static constexpr int kPillars = 40;

    struct LightPillar {
        Vector2 position;
        float depth;
    };

    void Populate() override {
        _pillars.clear();
        for (int index = 0; index < kPillars; index++) {
            LightPillar& pillar = _pillars.emplace_back();
            // Spreads the shafts evenly from 20000 pixels left of the world to its right edge,
            // each moved by up to 20 pixels either way.
            pillar.position.X = ToFloat(index) / kPillars * ToFloat(Main::maxTilesX * kTileSize + 20000) +
                                _random.NextFloat() * 40 - 20 - 20000;
            pillar.position.Y = _random.NextFloat() * 200 - 2000;
            pillar.depth = _random.NextFloat() * 8 + 7;
        }
        SortFarthestFirst(_pillars);
    }

    void DrawElements(SpriteBatch& batch, float minDepth, float maxDepth, float height) override {
        for (const LightPillar& pillar : InDepthWindow(std::span(_pillars), minDepth, maxDepth, &LightPillar::depth)) {
            const DepthScale scale{pillar.depth};
            const Vector2 point = ProjectFromSky(pillar.position, scale);
            if (!IsInSkyView(point)) {
                continue;
            }
            const float width = scale.X() * 450;
            batch.Draw(_beamTexture.Value(), point, std::nullopt, Color::White * 0.2f * height * _fadeOpacity, 0,
                       Vector2::Zero, Vector2(width / 70, width / 45));
            // The phase is the pillar's index in the sorted list. This needs the loop's reference
            // to point into _pillars itself and not to a copy.
            DrawRocks(batch, point, width, ToFloat(&pillar - _pillars.data()), height);
        }
    }

    void DrawRocks(SpriteBatch& batch, Vector2 top, float width, float phase, float height) {
        int picture = 0;
        // Steps of 0.03 make 34 rocks in a shaft. None of them is stored: place, clock and phase
        // give its whole state, so Update has nothing to do for them.
        for (float place = 0; place <= 1; place += 0.03f) {
            // The clock lifts a rock by 0.02 of the shaft per unit, so a climb takes 50 units, and
            // fmod then starts it again. The sine of the phase keeps the shafts from moving in
            // step.
            const float risen = std::fmod(place + Main::GlobalTimeWrappedHourly * 0.02f + std::sin(phase), 1.0f);
            const float low = 1 - risen;
            Texture2D& rock = Deref(_rockTextures[picture].Value());
            // The sine of place scatters the rocks over the width of the beam but stays the same
            // during a climb, so they rise straight. At low = 1 a rock is 2000 pixels down and
            // brightest; at low = 0 it has reached the top and faded out, so its leap back down
            // does not show there.
            batch.Draw(rock, top + Vector2(width / 2 + width / 2 * std::sin(place * 1582), low * 2000), std::nullopt,
                       Color::White * low * height * _fadeOpacity, low * 20, CentreOf(rock), 0.9f);
            picture = (picture + 1) % 3;
        }
    }

    Asset<Texture2D> _beamTexture;
    Array<Asset<Texture2D>, 3> _rockTextures;
    std::vector<LightPillar> _pillars;
};

/// Meteors that fall to the left.
class SolarSky final : public PillarSky {
public:
    SolarSky() : PillarSky("SolarSky") {}

    void OnLoad() override {
        PillarSky::OnLoad();
        _meteorTexture = Request("SolarSky/Meteor");
    }
    void Update(const GameTime& gameTime) override {
        PillarSky::Update(gameTime);
        // Goes by elapsed time, not by updates: a sixtieth of a second moves a meteor 20 pixels
        // left and 20 down.
        const float way = ToFloat(gameTime.ElapsedGameTime.TotalSeconds()) * 1200;
        for (Meteor& meteor : _meteors) {
            meteor.position += Vector2(-way, way);
            // Below the surface a meteor begins again at the top. X goes back as well, or each
            // round would carry it farther to the left.
            if (ToDouble(meteor.position.Y) > Main::worldSurface * kTileSize) {
                meteor.position = {meteor.startX, -10000};
            }
        }
    }

private:
    static constexpr int kMeteors = 150;
    static constexpr int kFrames = 4;
    static constexpr int kTicksPerFrame = 3;

    struct Meteor {
        Vector2 position;
        float depth;
        int frameCounter;
        float scale;
        float startX;
    };

    void Populate() override {
        _meteors.clear();
        for (int index = 0; index < kMeteors; index++) {
            Meteor& meteor = _meteors.emplace_back();
            meteor.position.X =
                ToFloat(index) / kMeteors * ToFloat(Main::maxTilesX * kTileSize) + _random.NextFloat() * 40 - 20;
            // The span of these heights equals the length of a fall from -10000 to the surface. So
            // the meteors are spread over one whole round and keep coming instead of falling in
            // waves.
            meteor.position.Y = -10000 - _random.NextFloat() * ToFloat(Main::worldSurface * kTileSize + 10000);
            // Two of three meteors are near, at depths from 1.8 to 4.8; the others lie between 4.8
            // and 9.8.
            const bool near = _random.Next(3) != 0;
            meteor.depth = near ? _random.NextFloat() * 3 + 1.8f : _random.NextFloat() * 5 + 4.8f;
            meteor.frameCounter = _random.Next(kFrames * kTicksPerFrame);
            meteor.scale = _random.NextFloat() * 0.5f + 1;
            meteor.startX = meteor.position.X;
        }
        SortFarthestFirst(_meteors);
    }

    void DrawElements(SpriteBatch& batch, float minDepth, float maxDepth, float height) override {
        Texture2D& texture = Deref(_meteorTexture.Value());
        const int frameHeight = texture.Height / kFrames;
        for (Meteor& meteor : InDepthWindow(std::span(_meteors), minDepth, maxDepth, &Meteor::depth)) {
            // A counter of 7 gives frame 7 / 3 = 2. It runs on here and not in Update, even for
            // meteors off the screen, so the pace of the animation depends on how often their
            // slice is drawn.
            const int frame = meteor.frameCounter / kTicksPerFrame;
            meteor.frameCounter = (meteor.frameCounter + 1) % (kFrames * kTicksPerFrame);
            const DepthScale scale{meteor.depth};
            const Vector2 point = ProjectFromSky(meteor.position, scale);
            if (IsInSkyView(point)) {
                batch.Draw(texture, point, Rectangle(0, frame * frameHeight, texture.Width, frameHeight),
                           Color::White * height * _fadeOpacity, 0, Vector2::Zero, scale.X() * 5 * meteor.scale);
            }
        }
    }

    Asset<Texture2D> _meteorTexture;
    std::vector<Meteor> _meteors;
};

/// Stars that twinkle, each at its own pace.
class StardustSky final : public PillarSky {
public:
    StardustSky() : PillarSky("StarDustSky") {}

    void OnLoad() override {
        PillarSky::OnLoad();
        for (int star = 0; star < 2; star++) {
            _starTextures[star] = Request("StarDustSky/Star " + std::to_string(star));
        }
    }

private:
    static constexpr int kColumns = 200;
    static constexpr int kRows = 10;

    struct Star {
        Vector2 position;
        float depth;
        int textureIndex;
        float sinOffset;
        float alphaFrequency;
        float alphaAmplitude;
    };

    void Populate() override {
        _stars.clear();
        for (int column = 0; column < kColumns; column++) {
            for (int row = 0; row < kRows; row++) {
                Star& star = _stars.emplace_back();
                // The stars stand in a plain grid. Their random depths break it up once
                // ProjectFromSky has placed them.
                star.position = {ToFloat(column) / kColumns * ToFloat(Main::maxTilesX) * kTileSize,
                                 ToFloat(row) / kRows * ToFloat(Main::worldSurface * kTileSize + 2000) - 1000};
                star.depth = _random.NextFloat() * 8 + 1.5f;
                star.textureIndex = _random.Next(_starTextures.Length());
                star.sinOffset = _random.NextFloat() * 6.28f;
                star.alphaAmplitude = _random.NextFloat() * 5;
                star.alphaFrequency = _random.NextFloat() + 1;
            }
        }
        SortFarthestFirst(_stars);
    }

    void DrawElements(SpriteBatch& batch, float minDepth, float maxDepth, float height) override {
        const float time = Main::GlobalTimeWrappedHourly;
        for (const Star& star : InDepthWindow(std::span(_stars), minDepth, maxDepth, &Star::depth)) {
            const DepthScale scale{star.depth, 1.1f};
            const Vector2 point = ProjectFromSky(star.position, scale);
            if (!IsInSkyView(point)) {
                continue;
            }
            // The product swings between 0 and twice the amplitude and is cut at 1. With an
            // amplitude of 5 a sine of -0.9 gives 0.5 and anything from -0.8 up full light, so the
            // star winks out briefly. With 0.2 it never passes 0.4.
            const float glow =
                Clamp(star.alphaAmplitude * (1 + std::sin(star.alphaFrequency * time + star.sinOffset)), 0.0f, 1.0f);
            // A finer shimmer between 1.0 and 1.2, five times as fast as the glow.
            const float flicker = 1.1f - 0.1f * std::sin(star.sinOffset + star.alphaFrequency * time * 5);
            Texture2D& texture = Deref(_starTextures[star.textureIndex].Value());
            batch.Draw(texture, point, std::nullopt, Color::White * height * glow * 0.8f * flicker * _fadeOpacity, 0,
                       CentreOf(texture), (glow * 0.3f + 0.7f) * (scale.X() * 0.5f + 0.5f));
        }
    }

    Array<Asset<Texture2D>, 2> _starTextures;
    std::vector<Star> _stars;
};

/// Lightning without end.
class VortexSky final : public PillarSky {
public:
    VortexSky() : PillarSky("VortexSky") { _picturesEarly = false; }

    void OnLoad() override {
        PillarSky::OnLoad();
        _boltTexture = Request("VortexSky/Bolt");
        _flashTexture = Request("VortexSky/Flash");
    }
    void Update(const GameTime& gameTime) override {
        PillarSky::Update(gameTime);
        // The new wait is counted down in the same update, so a 1 strikes again at the next update
        // and a 4 after four. Next leaves out its upper bound of 5. The bolts must exist by now,
        // which Activate sees to.
        if (_ticksUntilNextBolt < 1) {
            _ticksUntilNextBolt = _random.Next(1, 5);
            Strike();
        }
        _ticksUntilNextBolt--;
        for (Bolt& bolt : _bolts) {
            bolt.life = Max(bolt.life - 1, 0);
        }
    }

private:
    // More than can live at once: no more than one bolt strikes per update and each lasts 30
    // updates, so at most 30 are alive.
    static constexpr int kBolts = 500;
    static constexpr int kBoltLife = 30;

    /// Dead without life.
    struct Bolt {
        Vector2 position;
        float depth = 0;
        int life = 0;
    };

    void Populate() override { _bolts.assign(kBolts, {}); }

    void Strike() {
        // A bolt without life is free for reuse. If none were, the last one would be overwritten,
        // so the list must not be empty.
        const auto free = std::ranges::find(_bolts, 0, &Bolt::life);
        Bolt& bolt = free == _bolts.end() ? _bolts.back() : *free;
        bolt.position.X = _random.NextFloat() * ToFloat(Main::maxTilesX * kTileSize + 4000) - 2000;
        bolt.position.Y = _random.NextFloat() * 500;
        bolt.depth = _random.NextFloat() * 8 + 2;
        bolt.life = kBoltLife;
    }

    void DrawElements(SpriteBatch& batch, float minDepth, float maxDepth, float height) override {
        for (const Bolt& bolt : _bolts) {
            // Reused bolts get new depths, so this list is not sorted and each bolt is tested for
            // itself.
            if (bolt.life == 0 || bolt.depth <= minDepth || bolt.depth >= maxDepth) {
                continue;
            }
            const DepthScale scale{bolt.depth};
            const Vector2 point = ProjectFromSky(bolt.position, scale);
            if (IsInSkyView(point)) {
                // Update ages a bolt in the very update in which it strikes, so drawing sees no
                // life above 29. Of 29, 28 and 27 just 28 is even, and the flash shows once.
                const bool flashes = bolt.life > 26 && bolt.life % 2 == 0;
                batch.Draw((flashes ? _flashTexture : _boltTexture).Value(), point, std::nullopt,
                           Color::White * height * (ToFloat(bolt.life) / kBoltLife) * _fadeOpacity, 0, Vector2::Zero,
                           scale.X() * 5);
            }
        }
    }

    Asset<Texture2D> _boltTexture;
    Asset<Texture2D> _flashTexture;
    int _ticksUntilNextBolt = 0;
    std::vector<Bolt> _bolts;
};

// One sky for two uses. For a player it fades like any FadingSky and is equally dark everywhere.
// For the boss it switches at once, and the distance to the core decides at each draw how dark it
// is.
class MoonLordSky final : public FadingSky {
public:
    explicit MoonLordSky(bool forPlayer) : _forPlayer(forPlayer) {}

    void Activate(Vector2, const EffectArguments&) override {
        _isActive = true;
        _fadeOpacity = _forPlayer ? kFirstOpacity : 1;
    }
    void Deactivate(const EffectArguments&) override {
        _isActive = false;
        // With the opacity at 0 IsActive turns false right away, while a player's sky lives on
        // until it has faded.
        if (!_forPlayer) {
            _fadeOpacity = 0;
        }
    }
    void Update(const GameTime& gameTime) override {
        if (_forPlayer) {
            FadingSky::Update(gameTime);
        }
    }
    void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) override {
        // The slice around depth 0 takes the black, so it lies over skies drawn before it in
        // farther slices.
        if (minDepth < 0 && maxDepth >= 0) {
            spriteBatch.Draw(TextureAssets::BlackTile.Value(), WholeScreen(), Color::Black * GetIntensity());
        }
    }
    Color OnTileColor(Color inColor) const override {
        constexpr Vector4 kPaleBlue{0.5f, 0.8f, 1, 1};
        return Color(Vector4::Lerp(kPaleBlue, inColor.ToVector4(), 1 - GetIntensity()));
    }
    // Goes by the fade and not by GetIntensity: while the boss's sky is active the clouds are gone
    // at any distance from it.
    float GetCloudAlpha() const override { return 1 - _fadeOpacity; }

private:
    static constexpr float kFullWithin = 3000;

    /// The boss's dark is full near its core and ends at twice that distance.
    float GetIntensity() const {
        if (_forPlayer) {
            return _fadeOpacity;
        }
        const int core = NPC::FindFirstNPC(NPCID::MoonLordCore);
        // Without a core there is no dark, even while the sky is active.
        if (core < 0) {
            return 0;
        }
        const float distance = Vector2::Distance(Main::LocalPlayer().Center(), Main::npc[core].Center());
        // Up to 3000 pixels give 1, 4500 give 0.5, and 6000 or more give 0.
        return 1 - Clamp((distance - kFullWithin) / kFullWithin, 0.0f, 1.0f);
    }

    bool _forPlayer;
};

} // namespace

namespace EventSkies {

// The new sky has neither pictures nor elements yet: OnLoad requests the first and Activate makes
// the second, so both must run before it is drawn. The same holds for the other pillars.
SkyPointer CreateNebula() {
    return std::make_unique<NebulaSky>();
}

SkyPointer CreateSolar() {
    return std::make_unique<SolarSky>();
}

SkyPointer CreateStardust() {
    return std::make_unique<StardustSky>();
}

SkyPointer CreateVortex() {
    return std::make_unique<VortexSky>();
}

SkyPointer CreateMoonLord(bool forPlayer) {
    return std::make_unique<MoonLordSky>(forPlayer);
}

} // namespace EventSkies
} // namespace sod
