/*
 * Keeps the list of active skies, steps and draws them, and folds their effects on tile colour and
 * cloud opacity into single values. Activation puts a sky at the end of the list, and it leaves
 * when its own update reports it inactive or when everything is reset. Slices of a frame share the
 * depth reached so far, which only moves nearer until it is set anew, so they must be requested
 * from far to near.
 */
#include "render/sky/SkyManager.h"

#include "framework/graphics/RenderStates.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"

namespace sod {

void SkyManager::Update(const GameTime& gameTime) {
    for (int tick = 0; tick < Max(Main::dayRate, 1); tick++) {
        // The iterator moves on before the sky is stepped, because removing the sky erases the
        // node that it stood on.
        for (auto next = _activeSkies.begin(); next != _activeSkies.end();) {
            const auto current = next++;
            CustomSky& sky = **current;
            sky.Update(gameTime);
            if (!sky.IsActive()) {
                _activeSkies.remove(&sky);
            }
        }
    }
}

void SkyManager::Reset() {
    for (const auto& [name, sky] : _effects) {
        sky->Reset();
    }
    _activeSkies.clear();
}

void SkyManager::DrawDepthRange(SpriteBatch& spriteBatch, float minDepth, float maxDepth) {
    spriteBatch.End();
    spriteBatch.Begin(SpriteSortMode::Deferred, BlendState::AlphaBlend, SamplerState::AnisotropicClamp,
                      DepthStencilState::Default, RasterizerState::CullNone);
    for (CustomSky* sky : _activeSkies) {
        sky->Draw(spriteBatch, minDepth, maxDepth);
    }
}

void SkyManager::DrawToDepth(SpriteBatch& spriteBatch, float minDepth) {
    // After a slice down to depth 6, a request for 8 draws nothing, so no depth is drawn twice.
    if (minDepth < _lastDepth) {
        DrawDepthRange(spriteBatch, minDepth, _lastDepth);
        _lastDepth = minDepth;
    }
}

void SkyManager::DrawRemainingDepth(SpriteBatch& spriteBatch) {
    DrawDepthRange(spriteBatch, -FarthestDepth, _lastDepth);
    _lastDepth = -FarthestDepth;
}

Color SkyManager::ProcessTileColor(Color color) const {
    for (const CustomSky* sky : _activeSkies) {
        color = sky->OnTileColor(color);
    }
    return color;
}

float SkyManager::ProcessCloudAlpha() const {
    float alpha = 1;
    for (const CustomSky* sky : _activeSkies) {
        alpha *= sky->GetCloudAlpha();
    }
    return Clamp(alpha, 0.0f, 1.0f);
}

void SkyManager::OnActivate(CustomSky& effect, Vector2) {
    // Removing it first keeps a sky that is activated again from being listed, stepped and drawn
    // twice.
    _activeSkies.remove(&effect);
    _activeSkies.push_back(&effect);
}

Vector2 ProjectFromSky(Vector2 worldPosition, Vector2 depthScale) {
    const Vector2 half(Main::screenWidth() / 2, Main::screenHeight() / 2);
    return (worldPosition - Main::screenPosition() - half) * depthScale + half;
}

Vector2 WrapAroundSky(Vector2 screenPoint) {
    // `fmod` keeps the sign, so negative results are moved up by one turn: -700 becomes -200, then
    // 3800, and ends as 3300.
    const float x = std::fmod(screenPoint.X + 500, 4000.0f);
    return {(x < 0 ? x + 4000 : x) - 500, screenPoint.Y};
}

bool IsInSkyView(Vector2 screenPoint) {
    return Rectangle(-1000, -1000, 4000, 4000).Contains(screenPoint.ToPoint());
}

} // namespace sod
