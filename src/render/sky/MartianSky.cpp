// The fleet of saucers over a martian invasion.
#include "content/assets/TextureAssets.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "render/sky/EventSkies.h"
#include "render/sky/SkyElements.h"

namespace sod {
namespace {

constexpr int kFrames = 3;
constexpr int kTicksPerFrame = 4;

// A saucer lives through one behavior after another. Its picture, depth and scale are set once in
// GenerateUfos, while AssignNewBehavior renews the place, motion and timing.
struct Ufo {
    int picture = 0;
    int glow = 0;
    float depth = 0;
    float scale = 1;

    // What it does until its time is up: it hovers if it has no speed, and else zips across the sky.
    Vector2 position;
    Vector2 speed;
    float rotation = 0;
    float opacity = 0;
    int ticks = 0;
    int maxTicks = 0;

    int frame = 0;
    bool isActive = false;

    // Half of the behaviors hover for 120 to 239 ticks, the others fly for 400 to 499. Opacity
    // returns to 0 here, so the jump to a new place isn't seen.
    void AssignNewBehavior(UnifiedRandom& random) {
        const bool zips = random.Next(2) == 0;
        position.X = ToFloat(random.NextDouble() * Main::maxTilesX * kTileSize);
        position.Y = ToFloat(random.NextDouble() * 5000);
        speed = {};
        rotation = 0;
        opacity = 0;
        ticks = 0;
        if (!zips) {
            maxTicks = random.Next(120, 240);
            return;
        }
        const float pace = ToFloat(random.NextDouble() * 5 + 10);
        rotation = ToFloat(random.NextDouble() * 0.6 - 0.3);
        // Flying left, it keeps its tilt.
        const float heading = rotation + (random.Next(2) == 0 ? MathHelper::Pi : 0);
        // Turning the heading by half a circle reverses the flight but keeps it on the line of the
        // tilt: with a tilt of 0.2 the saucer flies right and slightly down, or left and slightly
        // up.
        speed = Vector2(std::cos(heading), std::sin(heading)) * pace;
        maxTicks = random.Next(400, 500);
    }

    /// False once its time is up.
    bool Update() {
        // Ticks 0 to 9 raise the opacity to 1, and the last ten calls, up to and including
        // maxTicks, bring it back to 0.
        if (ticks < 10) {
            opacity += 0.1f;
        } else if (ticks > maxTicks - 10) {
            opacity -= 0.1f;
        }
        position += speed;
        return ticks++ != maxTicks;
    }
};

class MartianSky final : public CustomSky {
public:
    void Activate(Vector2, const EffectArguments&) override {
        GenerateUfos();
        _activeUfos = 0;
        _joined = 0;
        _active = true;
        _leaving = false;
    }
    void Deactivate(const EffectArguments&) override { _leaving = true; }
    void Reset() override { _active = false; }
    bool IsActive() const override { return _active; }

    void Update(const GameTime&) override {
        if (IsSkyFrozen()) {
            return;
        }
        for (Ufo& ufo : _ufos) {
            if (!ufo.isActive) {
                continue;
            }
            ufo.frame = (ufo.frame + 1) % (kFrames * kTicksPerFrame);
            if (ufo.Update()) {
                continue;
            }
            // A saucer finishes its behavior and fades out before it leaves, so Deactivate never
            // cuts one off in mid-flight.
            if (_leaving) {
                ufo.isActive = false;
                _activeUfos--;
            } else {
                ufo.AssignNewBehavior(_random);
            }
        }
        // One saucer joins per tick, so the fleet gathers gradually and the fades don't all
        // coincide. Once the sky is leaving, nobody new joins.
        if (!_leaving && _joined < _ufos.size()) {
            Ufo& next = _ufos[_joined++];
            next.isActive = true;
            next.AssignNewBehavior(_random);
            _activeUfos++;
        }
        // A leaving sky stays active until the count of saucers under way reaches 0, so each
        // change of isActive in Update needs its matching change of _activeUfos.
        _active = !_leaving || _activeUfos > 0;
    }

    void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) override {
        constexpr float kLowestView = 10000;
        if (Main::screenPosition().Y > kLowestView) {
            return;
        }
        const Color tint = SkyTint();
        for (const Ufo& ufo : InDepthWindow(std::span(_ufos), minDepth, maxDepth, &Ufo::depth)) {
            const DepthScale depthScale{ufo.depth};
            const Vector2 point = ProjectFromSky(ufo.position, depthScale);
            if (!ufo.isActive || !IsInSkyView(point)) {
                continue;
            }
            Texture2D& texture = Deref(TextureAssets::Extra[ufo.picture].Value());
            const int height = texture.Height / kFrames;
            const Rectangle source(0, height * (ufo.frame / kTicksPerFrame), texture.Width, height);
            const float scale = depthScale.X() * 5 * ufo.scale;
            spriteBatch.Draw(texture, point, source, tint * ufo.opacity, ufo.rotation, Vector2::Zero, scale);
            // The glow uses plain white instead of the sky's tint, so the lights stay bright when
            // the sky is dark. Frame, place and scale must match the hull's.
            spriteBatch.Draw(TextureAssets::GlowMask[ufo.glow].Value(), point, source, Color::White * ufo.opacity,
                             ufo.rotation, Vector2::Zero, scale);
        }
    }

private:
    /// One in sixteen is a small one, far away.
    void GenerateUfos() {
        // The fleet grows with the width of the world: 4200 tiles give 256 saucers, of which the
        // first 16 take the far depths from 6.6 to 10.6, and the others lie between 1.6 and 6.6.
        const int count = ToInt(ToFloat(Main::maxTilesX) / 4200 * 256);
        _ufos.clear();
        for (int index = 0; index < count; index++) {
            if (index < count / 16) {
                _ufos.push_back({.picture = 5, .glow = 90, .depth = ToFloat(Main::rand().NextDouble() * 4 + 6.6)});
            } else {
                _ufos.push_back(
                    {.picture = 6, .glow = 91, .depth = ToFloat(Main::rand().NextDouble() * 5 + 1.6), .scale = 0.5f});
            }
        }
        // The deepest come first, so nearer saucers are drawn over farther ones. Update lets them
        // join in list order, so the farthest also appear first.
        std::ranges::stable_sort(_ufos, std::ranges::greater(), &Ufo::depth);
    }

    std::vector<Ufo> _ufos;
    UnifiedRandom _random;
    std::size_t _joined = 0;
    int _activeUfos = 0;
    bool _active = false;
    bool _leaving = false;
};

} // namespace

EventSkies::SkyPointer EventSkies::CreateMartians() {
    return std::make_unique<MartianSky>();
}

} // namespace sod
