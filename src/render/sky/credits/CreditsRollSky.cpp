#include "framework/runner/GameTime.h"
#include "game/sky/SceneRequests.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "render/sky/SkyCatalog.h"
#include "render/sky/SkyManager.h"
#include "render/sky/credits/CreditsRollComposer.h"

namespace sod {
namespace {

constexpr const char* kName = "CreditsRoll";

/// Plays the credits in front of the backdrop, in a world or behind the main menu.
class CreditsRollSky final : public CustomSky {
public:
    int AmountOfTimeNeededForFullPlay() {
        EnsureSegmentsAreMade();
        return _endTime;
    }

    void Activate(Vector2, const EffectArguments&) override {
        _isActive = _wantsToBeSeen = true;
        if (_opacity == 0) {
            EnsureSegmentsAreMade();
            _currentTime = 0;
        }
    }
    void Deactivate(const EffectArguments&) override { _wantsToBeSeen = false; }
    bool IsActive() const override { return _isActive; }
    void Reset() override {
        _currentTime = 0;
        _isActive = _wantsToBeSeen = false;
    }

    void Update(const GameTime& gameTime) override {
        // Skies are updated once for every tick of world time, which can run fast. Nobody reads that fast.
        const bool isSameUpdate = std::exchange(_lastUpdate, gameTime.TotalGameTime) == gameTime.TotalGameTime;
        if (Main::gamePaused || !Main::hasFocus || isSameUpdate) {
            return;
        }
        _currentTime++;
        const float step = 1.0f / (Main::gameMenu() ? 15 : 120);
        _opacity = Clamp(_opacity + (_wantsToBeSeen ? step : -step), 0.0f, 1.0f);
        if (_opacity == 0 && !_wantsToBeSeen) {
            _isActive = false;
        } else if (!Main::CanPlayCreditsRoll() || _currentTime >= _endTime) {
            Deref(SkyManager::Instance).Deactivate(kName);
        }
    }

    void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) override {
        constexpr float kWorldDepth = 1;
        constexpr float kMenuHeight = 300;
        if (minDepth > kWorldDepth || maxDepth < kWorldDepth) {
            return;
        }
        const Vector2 middle = Vector2(Main::screenWidth(), Main::screenHeight()) / 2;
        const GameAnimationSegment info{
            spriteBatch, {middle.X, Main::gameMenu() ? kMenuHeight : middle.Y}, _currentTime, _opacity};
        for (const auto& segment : Main::gameMenu() ? _segmentsInMainMenu : _segmentsInGame) {
            segment->Draw(info);
        }
    }

private:
    /// They take long, and few users ever see them.
    void EnsureSegmentsAreMade() {
        if (_segmentsInGame.empty() || _segmentsInMainMenu.empty()) {
            _segmentsInGame.clear();
            _segmentsInMainMenu.clear();
            _endTime = CreditsRollComposer::FillSegments(_segmentsInGame, true);
            _endTime = CreditsRollComposer::FillSegments(_segmentsInMainMenu, false);
        }
    }

    int _endTime = 0;
    int _currentTime = 0;
    TimeSpan _lastUpdate;
    AnimationSegments _segmentsInGame;
    AnimationSegments _segmentsInMainMenu;
    bool _isActive = false;
    bool _wantsToBeSeen = false;
    float _opacity = 0;
};

} // namespace

std::unique_ptr<CustomSky> SkyCatalog::CreateCreditsRoll() {
    return std::make_unique<CreditsRollSky>();
}

std::optional<int> SceneRequests::CreditsRollLength() {
    const SkyManager* skies = SkyManager::Instance;
    auto* sky = skies ? dynamic_cast<CreditsRollSky*>((*skies)[kName]) : nullptr;
    return sky ? std::optional(sky->AmountOfTimeNeededForFullPlay()) : std::nullopt;
}

} // namespace sod
