/*
 * Fades full-screen overlays in and out and draws the visible ones of a layer. OnActivate enters
 * an overlay in the list of its priority and sends the others there into their fade-out; Update
 * then moves each opacity and drops the overlays that have become Inactive. Mode is the state
 * shared by the overlay, Fade and the manager, so an overlay that is not Inactive should be in a
 * list.
 */
#include "render/effects/OverlayManager.h"

#include "content/assets/AssetRepository.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/GameTime.h"
#include "game/state/Backgrounds.h"
#include "game/state/View.h"
#include "render/scene/DrawSteps.h"

namespace sod {
namespace {

// Opacity per second, so a full fade takes one second and an update of 0.1 seconds moves it by
// 0.1.
constexpr float OPACITY_RATE = 1;

void Fade(Overlay& overlay, float amount) {
    switch (overlay.Mode) {
    case OverlayMode::FadeIn:
    case OverlayMode::Active:
        // The clamp makes the exact comparison below dependable: 0.95 + 0.1 becomes exactly 1, and
        // the mode turns to Active.
        overlay.Opacity = Min(overlay.Opacity + amount, 1.0f);
        if (overlay.Opacity == 1) {
            overlay.Mode = OverlayMode::Active;
        }
        break;
    case OverlayMode::FadeOut:
        overlay.Opacity = Max(overlay.Opacity - amount, 0.0f);
        if (overlay.Opacity == 0) {
            overlay.Mode = OverlayMode::Inactive;
        }
        break;
    case OverlayMode::Inactive:
        break;
    }
}

} // namespace

SimpleOverlay::SimpleOverlay(std::string_view textureName, std::unique_ptr<ScreenShaderData> shader,
                             EffectPriority priority, RenderLayers layer)
    : Overlay(priority, layer),
      _texture(Deref(Main::Assets).Request<Texture2D>(textureName, AssetRequestMode::ImmediateLoad)),
      _shader(std::move(shader)) {}

SimpleOverlay::SimpleOverlay(std::string_view textureName, std::string shaderName, EffectPriority priority,
                             RenderLayers layer)
    : SimpleOverlay(textureName, std::make_unique<ScreenShaderData>(std::move(shaderName)), priority, layer) {}

void SimpleOverlay::Activate(Vector2 position, const EffectArguments&) {
    TargetPosition = position;
    Mode = OverlayMode::FadeIn;
}

void SimpleOverlay::Deactivate(const EffectArguments&) {
    // Only the manager ends a fade, and it does not know of an inactive overlay.
    if (Mode != OverlayMode::Inactive) {
        Mode = OverlayMode::FadeOut;
    }
}

void SimpleOverlay::Draw(SpriteBatch& spriteBatch) {
    // Takes effect for the next quad because the manager begins its batch in Immediate mode. A
    // deferred batch would draw at End, when a later overlay has already applied its own shader.
    _shader->UseGlobalOpacity(Opacity).UseTargetPosition(TargetPosition).Apply();
    spriteBatch.Draw(_texture.Value(), Rectangle(0, 0, Main::screenWidth(), Main::screenHeight()), Tint());
}

Color SimpleOverlay::Tint() const {
    return Main::ColorOfTheSkies;
}

void SimpleOverlay::Update(const GameTime& gameTime) {
    // Visibility goes by the shader's opacity, which would otherwise stay at 0 once it was drawn at 0.
    _shader->UseGlobalOpacity(Opacity).Update(gameTime);
}

// Must see the mode from before the overlay's Activate sets FadeIn; otherwise it would return
// early and the overlay would never be listed.
void OverlayManager::OnActivate(Overlay& overlay, Vector2) {
    if (overlay.Mode == OverlayMode::FadeIn || overlay.Mode == OverlayMode::Active) {
        return;
    }
    std::vector<Overlay*>& peers = _activeOverlays[static_cast<int>(overlay.Priority())];
    // Only an inactive overlay starts from 0. One caught at 0.4 while fading out climbs again from
    // 0.4, without a jump.
    if (overlay.Mode == OverlayMode::Inactive) {
        overlay.Opacity = 0;
    }
    // An overlay that is fading out is still listed. Without this it would be in the list twice
    // and fade at double speed.
    std::erase(peers, &overlay);
    for (Overlay* peer : peers) {
        peer->Mode = OverlayMode::FadeOut;
    }
    peers.push_back(&overlay);
}

void OverlayManager::Update(const GameTime& gameTime) {
    const float amount = ToFloat(gameTime.ElapsedGameTime.TotalSeconds()) * OPACITY_RATE;
    for (std::vector<Overlay*>& overlays : _activeOverlays) {
        for (Overlay* overlay : overlays) {
            overlay->Update(gameTime);
            Fade(*overlay, amount);
        }
        // Removal waits until the loop is over, since erasing inside it would invalidate its
        // iterators.
        std::erase_if(overlays, [](const Overlay* overlay) { return overlay->Mode == OverlayMode::Inactive; });
    }
}

void OverlayManager::Reset() {
    for (std::vector<Overlay*>& overlays : _activeOverlays) {
        for (Overlay* overlay : overlays) {
            // Back to Inactive, or OnActivate would take the overlay for a running one and not
            // list it again.
            overlay->Mode = OverlayMode::Inactive;
            overlay->Opacity = 0;
        }
        overlays.clear();
    }
}

void OverlayManager::Draw(SpriteBatch& spriteBatch, RenderLayers layer) {
    bool begun = false;
    for (const std::vector<Overlay*>& overlays : _activeOverlays) {
        for (Overlay* overlay : overlays) {
            if (overlay->Layer() != layer || !overlay->IsVisible()) {
                continue;
            }
            // The batch begins with the first visible overlay, so a layer without one leaves the
            // sprite batch untouched.
            if (!std::exchange(begun, true)) {
                spriteBatch.Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend, SamplerState::LinearClamp,
                                  DepthStencilState::Default, RasterizerState::CullNone, nullptr, Main::Transform());
            }
            overlay->Draw(spriteBatch);
        }
    }
    if (!begun) {
        return;
    }
    spriteBatch.End();
    // The plain sprites need a batch without the overlays' shaders. They therefore lie over all of
    // the layer's overlay pictures, even those of a higher priority.
    BeginWorldBatch(spriteBatch);
    for (const std::vector<Overlay*>& overlays : _activeOverlays) {
        for (Overlay* overlay : overlays) {
            if (overlay->Layer() == layer && overlay->IsVisible()) {
                overlay->DrawSprites(spriteBatch);
            }
        }
    }
    spriteBatch.End();
}

} // namespace sod
