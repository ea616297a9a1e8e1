/*
 * Builds the fixed set of engine cameras on the first lookup and finds them by name from then on.
 * The accessors for one user form the name from a kind and a user number and go through `Find`, so
 * the names given in `Scene` and in the accessors must agree. Depths order the cameras that share
 * the screen, and layer masks choose what each one sees.
 */
#include "framework/graphics/SceneCameras.h"

#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/ShaderLibrary.h"

namespace sod::SceneCameras {
namespace {

constexpr int kUserCount = 4;
// With four users the world cameras take depths 0 to 3, the magnifiers share 4, and the interface
// cameras take 5 to 8.
constexpr int kMagnifierDepth = kUserCount;
constexpr int kFirstInterfaceDepth = kMagnifierDepth + 1;
constexpr engine::Float4 kBlack = {0, 0, 0, 1};

// User 0 has the bare name and the others count from 2, so user 1 gives "UICamera_2".
std::string UserCameraName(std::string_view kind, int user) {
    return user == 0 ? std::string(kind) : fmt::format("{}_{}", kind, user + 1);
}

struct Scene {
    // A deque leaves its elements in place when it grows, so references to earlier cameras stay
    // valid while more are added.
    std::deque<engine::Camera> cameras;

    engine::Camera& Add(std::string name, bool active, int depth, std::initializer_list<int> layers) {
        engine::Camera& camera = cameras.emplace_back(std::move(name));
        camera.active = active;
        camera.depth = depth;
        for (const int layer : layers) {
            // Each layer is one bit of the mask: layers 3 and 5 give 8 + 32 = 40. Layer numbers
            // must stay below 32.
            camera.layerMask |= 1u << layer;
        }
        return camera;
    }

    Scene() {
        for (int user = 0; user < kUserCount; user++) {
            Add(UserCameraName("MainCamera", user), user == 0, user,
                {EngineLayer::WorldOf(user), EngineLayer::WaterOf(user)})
                .clearColor = kBlack;
            Add(UserCameraName("UICamera", user), user == 0, kFirstInterfaceDepth + user,
                {EngineLayer::InterfaceOf(user)});
            Add(UserCameraName("MagnifyCamera", user), false, kMagnifierDepth,
                {EngineLayer::WorldOf(user), EngineLayer::WaterOf(user), EngineLayer::MagnifierOf(user)})
                .clearColor = kBlack;
            Add(UserCameraName("WaterRenderTargetCamera", user), false, 0, {EngineLayer::WaterOf(user)}).clearColor =
                engine::Float4{};
            // Has no clear colour here, since `DistortionRenderTargetManager` sets one, or none,
            // before each pass.
            Add(UserCameraName("DistortionRenderTargetCamera", user), false, 0, {EngineLayer::DistortionOf(user)});
        }
        Add("OffscreenCamera", false, 0, {EngineLayer::Offscreen});
    }
};

} // namespace

engine::Camera* Find(std::string_view name) {
    static Scene scene;
    const auto found = std::ranges::find(scene.cameras, name, &engine::Camera::name);
    return found == scene.cameras.end() ? nullptr : &*found;
}

// A user outside 0 to 3 forms a name that no camera has, and `Find` then returns null.
engine::Camera& World(int user) {
    return Deref(Find(UserCameraName("MainCamera", user)));
}

engine::Camera& Interface(int user) {
    return Deref(Find(UserCameraName("UICamera", user)));
}

engine::Camera& Magnifier(int user) {
    return Deref(Find(UserCameraName("MagnifyCamera", user)));
}

engine::Camera& WaterTarget(int user) {
    return Deref(Find(UserCameraName("WaterRenderTargetCamera", user)));
}

engine::Camera& DistortionTarget(int user) {
    return Deref(Find(UserCameraName("DistortionRenderTargetCamera", user)));
}

engine::MaterialPtr LiftedShadows() {
    // Made once and shared, so a change to the returned material shows wherever it is used.
    static const auto material =
        std::make_shared<engine::Material>(ShaderLibrary::RequiredMaterial("EffectMaterials/Screen_LiftShadows"));
    return material;
}

void Aim(engine::Camera& camera, Vector2 centre, int width, int height) {
    // Whole-number division: a width of 5 gives a half of 2, so the camera reaches from -2 to 3.
    const Vector2 half(width / 2, height / 2);
    camera.x = centre.X;
    camera.y = centre.Y;
    camera.projection = {.left = -half.X, .right = width - half.X, .bottom = height - half.Y, .top = -half.Y};
}

} // namespace sod::SceneCameras
