#pragma once

#include "engine/graphics/Camera.h"

namespace sod {

class Filter;
class LocalUser;
class LocalUserGameState;

/// One of a camera's places for a filter. Each frame the filters to show take the first places, on the world camera
/// or, in the menus, on the interface camera. The static operations work on the current user. Main thread only.
class ScreenPostProcessor {
public:
    /// The camera's processors, which it gets when first asked; none for null. The camera must last for the run.
    static List<ScreenPostProcessor*> AttachedTo(engine::Camera* camera);

    /// The user's setting.
    static bool& Enabled();
    static void BeginUpdate();
    /// Drops the filter when every place is taken.
    static void AddFilter(Filter& filter);
    /// Switches on the places that were taken, and the others off.
    static void EndUpdate();

    ScreenPostProcessor(engine::Camera& camera, int order) : _camera(camera), order(order) {}

    /// The user whose camera carries it.
    LocalUser* Owner = nullptr;

private:
    void SetActive(bool active) { _camera.imageEffects[order].enabled = active; }
    void RenderImage(const engine::TexturePtr& source, const engine::TexturePtr& destination);

    engine::Camera& _camera;
    int order;
    /// The state of the user who last gave it a filter: the engine renders outside the per-user loop.
    LocalUserGameState* _state = nullptr;
};

} // namespace sod
