#pragma once

namespace sod {

class LocalUser;

namespace engine {
class Camera;
}

/// Applies one screen filter to a camera's picture.
class ScreenPostProcessor {
public:
    static List<ScreenPostProcessor*> AttachedTo(engine::Camera* camera);
    /// These bracket each user's draw.
    static void BeginUpdate();
    static void EndUpdate();

    LocalUser* Owner = nullptr;
};

} // namespace sod
