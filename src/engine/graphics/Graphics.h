#pragma once

#include <string>
#include <vector>

#include "engine/graphics/Image.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/MeshRenderer.h"

namespace sod::engine {

class Camera;

/// One sub-mesh as a camera drew it. The pointers hold until the meshes change.
struct DrawCall {
    const Camera* camera = nullptr;
    const MeshRenderer* renderer = nullptr;
    const Material* material = nullptr;
    SubMesh range;
    /// Its place among the renderer's sub-meshes.
    std::size_t index = 0;
};

struct FrameRecord {
    /// In drawing order.
    std::vector<DrawCall> draws;
    int blits = 0;
};

/// What OpenGL has been asked to do since it was started.
struct DriverWork {
    std::int64_t drawCalls = 0;
    /// Of meshes and textures.
    std::int64_t uploadedBytes = 0;
    /// The images whose decoding held a frame up, and the last of them.
    int awaitedImages = 0;
    std::string lastAwaitedImage;
};

/// Turns cameras and meshes into frames. Every frame is recorded; it is also rasterised while OpenGL is started and
/// rasterising is on. Main thread only.
namespace Graphics {

/// Starts rasterising with the OpenGL ES 3.0 context that is current on this thread. May come at any time: textures
/// and meshes made earlier are uploaded when first drawn.
void StartGl();
/// Frees what lives in the context; call it before the context is destroyed.
void StopGl();
bool IsGlStarted();

/// Pauses or resumes rasterising. Switch it on before the game draws a frame that will be read back, because cameras
/// with a target render in the middle of the game's drawing.
void SetRasterizing(bool on);
bool IsRasterizing();

/// Lets every active screen camera draw a frame of this size in pixels, off screen.
void RenderFrame(int width, int height);
/// Draws what the camera sees into its target, if it has one.
void RenderToTarget(Camera& camera);
/// Decodes and uploads a texture ahead of the first frame that shows it. Nothing while no frames are rasterised.
void Ready(Texture& texture);
/// The same without a wait, for the texture of a file that may soon be seen: a worker decodes it, and a later frame
/// uploads it. Once nobody has foreseen or seen it for some minutes, its memory is freed until it is wanted again.
/// Returns whether it can be drawn without a wait. The first frame to be rasterised waits for everything.
bool ReadyLater(const TexturePtr& texture);
/// Copies the last frame, if it was rasterised, to the window's back buffer, ready to be swapped.
void PresentFrame();
/// The last frame as it is shown, opaque; empty when it was not rasterised.
Image ReadFrame();
/// The pixels of a render target as they are now; empty without OpenGL.
Image ReadTexture(Texture& renderTarget);
/// What the last `RenderFrame` drew.
const FrameRecord& LastFrame();
DriverWork TotalWork();

/// Replaces `destination` by one quad drawn with the material, whose "_MainTex" becomes `source`.
void Blit(const TexturePtr& source, const TexturePtr& destination, Material& material);

/// Builds the material's program; returns the compiler's complaint, or nothing when it is sound. Needs OpenGL.
std::string CheckProgram(const Material& material);

} // namespace Graphics
} // namespace sod::engine
