#include "engine/graphics/Graphics.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/GlBackend.h"

namespace sod::engine::Graphics {
namespace {

constexpr Float4 kBlack = {0, 0, 0, 1};

/// The two textures between which the image effects of one viewport size pass the picture.
using EffectTargets = std::array<TexturePtr, 2>;

struct State {
    RecordingBackend recording;
    std::unique_ptr<GlBackend> gl;
    bool rasterizing = true;
    TexturePtr frame;
    bool frameRasterized = false;
    std::vector<EffectTargets> effectTargets;
    FrameRecord record;
    std::vector<DrawCall> targetDraws;
    std::vector<Camera*> screenCameras;
};

State& TheState() {
    // Never destroyed: by then the context may be gone.
    [[clang::no_destroy]] static State state;
    return state;
}

Backend& ActiveBackend() {
    State& state = TheState();
    return IsRasterizing() ? static_cast<Backend&>(*state.gl) : state.recording;
}

PropertyId MainTexture() {
    static const PropertyId id = PropertyToId("_MainTex");
    return id;
}

PixelRect WholeOf(const Texture& texture) {
    return {0, 0, texture.width(), texture.height()};
}

PixelRect AreaOf(const ViewportRect& viewport, const Texture& target) {
    const auto edge = [](float fraction, int size) {
        return static_cast<int>(std::lround(std::fmin(std::fmax(fraction, 0.0f), 1.0f) * static_cast<float>(size)));
    };
    const int left = edge(viewport.x, target.width());
    const int bottom = edge(viewport.y, target.height());
    return {left, bottom, edge(viewport.x + viewport.width, target.width()) - left,
            edge(viewport.y + viewport.height, target.height()) - bottom};
}

/// Appends what the camera sees, in drawing order, and returns the appended part.
std::span<const DrawCall> CollectDraws(const Camera& camera, std::vector<DrawCall>& draws) {
    const std::size_t first = draws.size();
    for (const MeshRenderer* renderer : MeshRenderer::All()) {
        if (!renderer->active || !camera.Sees(renderer->layer)) {
            continue;
        }
        for (std::size_t i = 0; i < renderer->subMeshes().size(); i++) {
            draws.push_back({&camera, renderer, renderer->materials()[i].get(), renderer->subMeshes()[i], i});
        }
    }
    const std::span<DrawCall> added = std::span(draws).subspan(first);
    std::ranges::sort(added, {}, [](const DrawCall& call) {
        return std::tuple(call.material->renderQueue, call.renderer->revision(), call.index);
    });
    return added;
}

EffectTargets EffectTargetsFor(PixelRect area) {
    std::vector<EffectTargets>& kept = TheState().effectTargets;
    for (const EffectTargets& targets : kept) {
        if (targets[0]->width() == area.width && targets[0]->height() == area.height) {
            return targets;
        }
    }
    return kept.emplace_back(EffectTargets{Texture::CreateRenderTarget(area.width, area.height),
                                           Texture::CreateRenderTarget(area.width, area.height)});
}

/// Runs the picture through the camera's effects, using the spare texture, and returns where it ends up.
TexturePtr WithImageEffects(const Camera& camera, EffectTargets targets) {
    auto& [picture, spare] = targets;
    for (const ImageEffect& effect : camera.imageEffects) {
        if (!effect.enabled || !effect.render) {
            continue;
        }
        const int blitsBefore = TheState().record.blits;
        effect.render(picture, spare);
        if (TheState().record.blits != blitsBefore) {
            std::swap(picture, spare);
        }
    }
    return picture;
}

void DrawMeshes(const Camera& camera, Texture& target, PixelRect area, std::vector<DrawCall>& draws) {
    if (camera.clearColor) {
        ActiveBackend().Clear(target, area, *camera.clearColor);
    }
    ActiveBackend().Draw(target, area, camera, CollectDraws(camera, draws));
}

/// Where a processor draws, working in place takes a quarter of the time that reading the picture from a texture does.
void Finish(Material& finish, const TexturePtr& picture, Texture& target, PixelRect area) {
    static const Keyword inPlace = KeywordOf("_IN_PLACE");
    if (ActiveBackend().CanDrawInPlace()) {
        finish.EnableKeyword(inPlace);
    } else {
        finish.DisableKeyword(inPlace);
        finish.SetTexture(MainTexture(), picture);
    }
    ActiveBackend().Cover(target, area, finish);
}

void RenderCamera(const Camera& camera, Texture& target, std::vector<DrawCall>& draws) {
    const PixelRect area = AreaOf(camera.viewport, target);
    if (area.width < 1 || area.height < 1) {
        return;
    }
    const bool inPlace = ActiveBackend().CanDrawInPlace();
    TexturePtr picture;
    if (std::ranges::any_of(camera.imageEffects, &ImageEffect::enabled) || (camera.finish && !inPlace)) {
        const EffectTargets targets = EffectTargetsFor(area);
        const PixelRect whole = WholeOf(*targets[0]);
        if (!camera.clearColor) {
            ActiveBackend().Copy(target, area, *targets[0], whole);
        }
        DrawMeshes(camera, *targets[0], whole, draws);
        picture = WithImageEffects(camera, targets);
        if (!camera.finish || inPlace) {
            ActiveBackend().Copy(*picture, whole, target, area);
        }
    } else {
        DrawMeshes(camera, target, area, draws);
    }
    if (camera.finish) {
        Finish(*camera.finish, picture, target, area);
    }
}

} // namespace

void StartGl() {
    StopGl();
    TheState().gl = std::make_unique<GlBackend>();
}

void StopGl() {
    TheState().gl.reset();
    TheState().frameRasterized = false;
}

bool IsGlStarted() {
    return TheState().gl != nullptr;
}

void SetRasterizing(bool on) {
    TheState().rasterizing = on;
}

bool IsRasterizing() {
    return IsGlStarted() && TheState().rasterizing;
}

void RenderFrame(int width, int height) {
    State& state = TheState();
    state.record.draws.clear();
    state.record.blits = 0;
    if (IsRasterizing()) {
        state.gl->BeginFrame();
    }
    if (width < 1 || height < 1) {
        return;
    }
    if (!state.frame || state.frame->width() != width || state.frame->height() != height) {
        state.frame = Texture::CreateRenderTarget(width, height);
        state.frameRasterized = false;
        state.effectTargets.clear();
    }
    state.screenCameras.clear();
    std::ranges::copy_if(Camera::All(), std::back_inserter(state.screenCameras),
                         [](const Camera* camera) { return camera->active && !camera->target; });
    std::ranges::sort(state.screenCameras, {}, &Camera::depth);

    ActiveBackend().Clear(*state.frame, WholeOf(*state.frame), kBlack);
    for (Camera* camera : state.screenCameras) {
        RenderCamera(*camera, *state.frame, state.record.draws);
    }
    state.frameRasterized = IsRasterizing();
}

void RenderToTarget(Camera& camera) {
    if (camera.target) {
        TheState().targetDraws.clear();
        RenderCamera(camera, *camera.target, TheState().targetDraws);
    }
}

void Ready(Texture& texture) {
    if (IsRasterizing()) {
        TheState().gl->Ready(texture);
    }
}

bool ReadyLater(const TexturePtr& texture) {
    if (texture->kind() != Texture::Kind::File) {
        return true;
    }
    if (IsRasterizing()) {
        TheState().gl->ReadyLater(texture);
    }
    return !texture->device.stale || !TheState().frameRasterized;
}

void PresentFrame() {
    if (TheState().frameRasterized) {
        TheState().gl->Present(*TheState().frame);
    }
}

Image ReadFrame() {
    if (!TheState().frameRasterized) {
        return {};
    }
    Image image = ReadTexture(*TheState().frame);
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) {
        image.pixels[alpha] = 255;
    }
    return image;
}

Image ReadTexture(Texture& renderTarget) {
    return IsGlStarted() ? TheState().gl->Read(renderTarget) : Image{};
}

const FrameRecord& LastFrame() {
    return TheState().record;
}

DriverWork TotalWork() {
    return IsGlStarted() ? TheState().gl->Work() : DriverWork{};
}

void Blit(const TexturePtr& source, const TexturePtr& destination, Material& material) {
    material.SetTexture(MainTexture(), source);
    ActiveBackend().Cover(*destination, WholeOf(*destination), material);
    TheState().record.blits++;
}

std::string CheckProgram(const Material& material) {
    return IsGlStarted() ? TheState().gl->CheckProgram(material) : "OpenGL is not started";
}

} // namespace sod::engine::Graphics
