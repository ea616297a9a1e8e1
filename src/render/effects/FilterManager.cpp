/*
 * Keeps the list of running full-screen filters, fades them and draws the screen through them.
 * Activation puts a filter in the list, and Update moves its opacity and drops it once it is out
 * of use. Within a frame, BeginCapture directs drawing into a target and EndCapture passes that
 * picture through the filters into the final one. UpdateFilters hands them to ScreenPostProcessor
 * instead. Both ways use at most the last sixteen filters in the list.
 */
#include "render/effects/FilterManager.h"

#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/RenderTarget2D.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/runner/GameTime.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/View.h"
#include "render/effects/ScreenPostProcessor.h"

namespace sod {
namespace {

// Opacity gained or lost per second, so a full fade takes one second.
constexpr float OPACITY_RATE = 1;
constexpr std::size_t kFilterLimit = 16;

void ClearTarget(RenderTarget2D* target, Color clearColor) {
    GraphicsDevice& device = Deref(GraphicsDevice::Instance);
    device.SetRenderTarget(target);
    device.Clear(clearColor);
}

/// Draws one target into another, through the filter if there is one.
void CopyPicture(RenderTarget2D* source, RenderTarget2D* target, Color clearColor, Filter* filter,
                 const std::optional<Matrix>& flip) {
    ClearTarget(target, clearColor);
    SpriteBatch& batch = Deref(Main::spriteBatch);
    // In immediate mode the draw happens under the pass that Apply sets after Begin. Culling is
    // off because a mirroring matrix reverses the winding of the quad.
    batch.Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend, SamplerState::LinearClamp,
                DepthStencilState::Default, RasterizerState::CullNone, nullptr, flip);
    if (filter) {
        filter->Apply();
    }
    batch.Draw(source, Vector2::Zero, filter ? Main::ColorOfTheSkies : Color::White);
    batch.End();
}

} // namespace

void Filter::Activate(Vector2 position, const EffectArguments&) {
    _shader->UseGlobalOpacity(Opacity).UseTargetPosition(position);
    Active = true;
}

void Filter::Update(const GameTime& gameTime) {
    _shader->UseGlobalOpacity(Opacity).Update(gameTime);
}

std::span<Filter* const> FilterManager::WithinLimit() const {
    // With 20 filters in the list these are entries 4 to 19.
    return std::span(_activeFilters).last(std::min(_activeFilters.size(), kFilterLimit));
}

void FilterManager::OnActivate(Filter& effect, Vector2) {
    const auto listed = std::ranges::find(_activeFilters, &effect);
    if (listed == _activeFilters.end()) {
        // A new filter starts invisible, while one that is still fading out keeps its opacity and
        // rises again from there.
        effect.Opacity = 0;
    } else if (effect.Active) {
        return;
    } else {
        _activeFilters.erase(listed);
    }
    const auto peer = std::ranges::find_if(_activeFilters,
                                           [&](const Filter* other) { return other->Priority() >= effect.Priority(); });
    _activeFilters.insert(peer == _activeFilters.end() ? peer : peer + 1, &effect);
}

void FilterManager::Update(const GameTime& gameTime) {
    const float fade = ToFloat(gameTime.ElapsedGameTime.TotalSeconds()) * OPACITY_RATE;
    const std::size_t overLimit = _activeFilters.size() - WithinLimit().size();
    for (std::size_t i = 0; i < _activeFilters.size(); i++) {
        Filter& filter = *_activeFilters[i];
        // An active filter beyond the limit fades out too, and returns once there is room.
        const bool takesPart = i >= overLimit;
        if (takesPart) {
            filter.Update(gameTime);
        }
        filter.Opacity =
            filter.Active && takesPart ? Min(filter.Opacity + fade, 1.0f) : Max(filter.Opacity - fade, 0.0f);
    }
    // Waits for the loop to end, as removal would shift the indexes that `overLimit` refers to.
    std::erase_if(_activeFilters, [](const Filter* filter) { return !filter->IsInUse(); });
}

void FilterManager::Reset() {
    for (Filter* filter : _activeFilters) {
        filter->Active = false;
        filter->Opacity = 0;
    }
    _activeFilters.clear();
}

void FilterManager::UpdateFilters() {
    if (!ScreenPostProcessor::Enabled()) {
        return;
    }
    for (Filter* filter : WithinLimit()) {
        if (filter->IsVisible()) {
            ScreenPostProcessor::AddFilter(*filter);
        }
    }
}

void FilterManager::BeginCapture(RenderTarget2D* screenTarget1, Color clearColor) {
    // Stored so that EndCapture acts on the same answer later in the frame.
    _captureThisFrame = CanCapture();
    if (_captureThisFrame) {
        ClearTarget(screenTarget1, clearColor);
    }
}

void FilterManager::EndCapture(RenderTarget2D* finalTexture, RenderTarget2D* screenTarget1,
                               RenderTarget2D* screenTarget2, Color clearColor) {
    if (!_captureThisFrame) {
        return;
    }
    RenderTarget2D* current = screenTarget1;
    RenderTarget2D* spare = screenTarget2;
    // Filters work on an upright picture, which is turned over again at the end.
    std::optional<Matrix> flip;
    if (Main::LocalPlayer().gravDir == -1) {
        flip = Main::GameViewMatrix.EffectMatrix();
        CopyPicture(current, spare, clearColor, nullptr, Matrix::Invert(*flip));
        std::swap(current, spare);
    }
    // Each filter waits until the next is found, so the last draws straight into `finalTexture`.
    // With two, the first copies target 1 to 2 and the second copies 2 to the final one; with
    // none, the picture is copied unfiltered.
    Filter* pending = nullptr;
    for (Filter* filter : WithinLimit()) {
        if (!filter->IsVisible()) {
            continue;
        }
        if (pending) {
            CopyPicture(current, spare, clearColor, pending, std::nullopt);
            std::swap(current, spare);
        }
        pending = filter;
    }
    CopyPicture(current, finalTexture, clearColor, pending, flip);
    // Empties the texture slots, since a target still bound as a texture cannot be drawn into.
    Deref(GraphicsDevice::Instance).Textures.Fill(nullptr);
    OnPostDraw.Raise();
}

} // namespace sod
