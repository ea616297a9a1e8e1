/*
 * Shows full-screen filters through the image effects of a camera. Once an update, BeginUpdate
 * empties the current user's filter list, AddFilter pairs each filter with the next processor, and
 * EndUpdate enables the processors that were taken. The engine later calls RenderImage on them,
 * and each call takes the next filter in the list through a counter in the user's state, so
 * filters are drawn in the order they were added. The processors themselves are made once per
 * camera by AttachedTo and used again every frame.
 */
#include "render/effects/ScreenPostProcessor.h"

#include "engine/graphics/Graphics.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/Texture2D.h"
#include "game/state/LocalUserGameState.h"
#include "render/effects/FilterManager.h"

namespace sod {
namespace {

constexpr int kProcessorsPerCamera = 8;

List<ScreenPostProcessor*>& InstancesOf(bool interface) {
    LocalUserGameState& state = LocalUserGameState::Current();
    return interface ? state.ScreenPostProcessor_UIInstances : state.ScreenPostProcessor_Instances;
}

// Passes on what the filter left in device slots 1 to 3. An empty slot is set to null, or the
// material would keep the texture of an earlier draw.
void BindExtraTextures(engine::Material& material) {
    static const engine::PropertyId slotIds[] = {engine::PropertyToId("_SecondaryTex"),
                                                 engine::PropertyToId("_ThirdTex"), engine::PropertyToId("_ForthTex")};
    static const engine::PropertyId imageSize1Id = engine::PropertyToId("_ImageSize1");
    const auto& textures = Deref(GraphicsDevice::Instance).Textures;
    for (int slot = 1; slot <= 3; slot++) {
        material.SetTexture(slotIds[slot - 1], textures[slot] ? textures[slot]->EmberBindTexture() : nullptr);
    }
    const Texture2D* first = textures[1];
    // Without a texture the size is all ones, so a shader that divides by it does not divide by
    // zero.
    material.SetVector(imageSize1Id, first ? engine::Float4{ToFloat(first->Width), ToFloat(first->Height), 0, 0}
                                           : engine::Float4{1, 1, 1, 1});
}

} // namespace

List<ScreenPostProcessor*> ScreenPostProcessor::AttachedTo(engine::Camera* camera) {
    // A deque does not move its elements when it grows at the end, so the pointers bound into the
    // camera's effects and handed to callers stay valid. A vector would break them.
    static std::map<engine::Camera*, std::deque<ScreenPostProcessor>> attached;
    List<ScreenPostProcessor*> processors;
    if (!camera) {
        return processors;
    }
    std::deque<ScreenPostProcessor>& owned = attached[camera];
    while (owned.size() < kProcessorsPerCamera) {
        // The order is the index that the push below gives the effect: on a camera with two
        // effects, the first processor drives imageEffects[2]. Effects before it must therefore
        // never be removed or moved.
        ScreenPostProcessor& processor = owned.emplace_back(*camera, static_cast<int>(camera->imageEffects.size()));
        camera->imageEffects.push_back({.render = std::bind_front(&ScreenPostProcessor::RenderImage, &processor)});
    }
    for (ScreenPostProcessor& processor : owned) {
        // Asking again for the same camera returns the same processors, switched off until the
        // next EndUpdate.
        processor.SetActive(false);
        processors.Add(&processor);
    }
    return processors;
}

bool& ScreenPostProcessor::Enabled() {
    return LocalUserGameState::Current().ScreenPostProcessor_Enabled;
}

void ScreenPostProcessor::BeginUpdate() {
    LocalUserGameState& state = LocalUserGameState::Current();
    state.ScreenPostProcessor_Filters.Clear();
    state.ScreenPostProcessor_countUpdate = 0;
}

void ScreenPostProcessor::AddFilter(Filter& filter) {
    LocalUserGameState& state = LocalUserGameState::Current();
    List<ScreenPostProcessor*>& processors = InstancesOf(Main::gameMenu());
    // A processor and a filter are taken together, so the counter also tells the length of the
    // filter list.
    if (state.ScreenPostProcessor_countUpdate < processors.Count()) {
        processors[state.ScreenPostProcessor_countUpdate++]->_state = &state;
        state.ScreenPostProcessor_Filters.Add(&filter);
    }
}

void ScreenPostProcessor::EndUpdate() {
    LocalUserGameState& state = LocalUserGameState::Current();
    // Rendering starts again at the first filter.
    state.ScreenPostProcessor_renderCheck = 0;
    List<ScreenPostProcessor*>& used = InstancesOf(Main::gameMenu());
    // With three filters and eight processors, 0 to 2 are switched on and 3 to 7 off.
    for (int index = 0; index < used.Count(); index++) {
        used[index]->SetActive(index < state.ScreenPostProcessor_countUpdate);
    }
    // On entering or leaving the menus, the other camera would otherwise go on with its last
    // filters.
    for (ScreenPostProcessor* unused : InstancesOf(!Main::gameMenu())) {
        unused->SetActive(false);
    }
}

void ScreenPostProcessor::RenderImage(const engine::TexturePtr& source, const engine::TexturePtr& destination) {
    if (!_state || _state->ScreenPostProcessor_renderCheck >= _state->ScreenPostProcessor_Filters.Count()) {
        return;
    }
    const UserStateScope user(*_state);
    // A filter with nothing to do binds no pass, and must not be drawn with whichever was bound before.
    EffectPass::BoundEffect = nullptr;
    // The counter moves on even if the filter binds no pass, so the next processor still gets the
    // next filter.
    _state->ScreenPostProcessor_Filters[_state->ScreenPostProcessor_renderCheck++]->Apply();
    if (EffectPass* pass = EffectPass::BoundEffect) {
        pass->ApplyValuesToMaterial(pass->_material);
        BindExtraTextures(pass->_material);
        engine::Graphics::Blit(source, destination, pass->_material);
    }
}

} // namespace sod
