// The haze that a sandstorm or a blizzard lays over everything.
#include "content/assets/TextureAssets.h"
#include "framework/runner/GameTime.h"
#include "game/events/Sandstorm.h"
#include "game/state/Weather.h"
#include "render/sky/EventSkies.h"
#include "render/sky/SkyElements.h"
#include "render/sky/Twilight.h"

namespace sod {
namespace {

/// Fades in and out over a second.
class HazeSky final : public CustomSky {
public:
    using Strength = float (*)();
    using Light = Color (*)();

    HazeSky(Vector4 color, float overClouds, Light light, Strength strength)
        : _color(color), _overClouds(overClouds), _light(light), _strength(strength) {}

    void Activate(Vector2, const EffectArguments&) override {
        _isActive = true;
        // `Reset` leaves this flag set, so it must be cleared here. A haze that is called back
        // while it leaves thickens again from its present opacity.
        _isLeaving = false;
    }
    // Only marks the haze; `Update` thins it out and then ends it.
    void Deactivate(const EffectArguments&) override { _isLeaving = true; }
    void Reset() override {
        _opacity = 0;
        _isActive = false;
    }
    bool IsActive() const override { return _isActive; }
    // The strength is capped at 1, so a full sandstorm with a share of 0.7 leaves 0.3 of the
    // clouds.
    float GetCloudAlpha() const override { return 1 - _overClouds * _opacity * Min(_strength(), 1); }

    void Update(const GameTime& gameTime) override {
        if (IsSkyFrozen()) {
            return;
        }
        const float seconds = ToFloat(gameTime.ElapsedGameTime.TotalSeconds());
        if (!_isLeaving) {
            _opacity = Min(_opacity + seconds, 1.0f);
        } else if ((_opacity -= seconds) < 0) {
            // Clears the active flag, by which the manager drops this sky right after the step.
            Reset();
        }
    }

    /// Behind the land, and thickest where the hills stand, so that their outlines show against it.
    void Draw(SpriteBatch& spriteBatch, float, float maxDepth) override {
        // Of the slices of a frame only the one that reaches the far bound passes, so the haze is
        // not laid on several times.
        if (maxDepth < SkyManager::FarthestDepth) {
            return;
        }
        constexpr Rectangle kOnePixel{0, 0, 1, 1};
        // By night one still sees the sky overhead.
        const float overhead = MathHelper::Lerp(0.45f, 0.2f, Main::NightShare());
        const Color low = Color(_color * _light().ToVector4()) * _opacity * _strength();
        const Color high = low * overhead;
        const int middle = Main::screenHeight() / 2;
        Texture2D* plain = TextureAssets::MagicPixel.Value();
        // The upper half ends in the same colour that fills the lower one, so no seam shows at the
        // middle.
        spriteBatch.Draw(plain, Rectangle(0, 0, Main::screenWidth(), middle), kOnePixel,
                         VertexColors(high, high, low, low), 0, Vector2::Zero);
        spriteBatch.Draw(plain, Rectangle(0, middle, Main::screenWidth(), Main::screenHeight() - middle), kOnePixel,
                         low);
    }

private:
    // Its alpha is scaled along with the colour, and so sets how much the haze covers.
    Vector4 _color;
    /// How much of the clouds it swallows.
    float _overClouds;
    Light _light;
    Strength _strength;
    float _opacity = 0;
    bool _isActive = false;
    bool _isLeaving = false;
};

} // namespace

EventSkies::SkyPointer EventSkies::CreateSandstorm() {
    // Full strength is reached at a severity of two thirds. The factor of 0.8 applies to alpha
    // too, so even then a fifth of what lies behind shows through.
    return std::make_unique<HazeSky>(Vector4(0.85f, 0.66f, 0.33f, 1) * 0.8f, 0.7f, Main::SandLight,
                                     [] { return Min(1.0f, Sandstorm::Severity * 1.5f); });
}

EventSkies::SkyPointer EventSkies::CreateBlizzard() {
    // The strength stops at 0.55 once `cloudAlpha` reaches 0.5, so the clouds lose at most 0.6 *
    // 0.55 = 0.33.
    return std::make_unique<HazeSky>(Vector4(0.7f, 0.77f, 0.9f, 1), 0.6f, Main::SnowLight,
                                     [] { return 0.55f * Min(1.0f, Main::cloudAlpha * 2); });
}

} // namespace sod
