#pragma once

#include <map>

#include "engine/graphics/Backend.h"
#include "engine/graphics/GlProgram.h"
#include "engine/graphics/GlTextures.h"

namespace sod::engine {

/// Rasterises with OpenGL ES 3.0. Its context must be current for as long as it lives.
class GlBackend final : public Backend {
public:
    GlBackend();
    ~GlBackend() override;

    void Clear(Texture& target, PixelRect area, const Float4& color) override;
    void Draw(Texture& target, PixelRect area, const Camera& camera, std::span<const DrawCall> calls) override;
    void Cover(Texture& target, PixelRect area, const Material& material) override;
    void Copy(Texture& source, PixelRect from, Texture& target, PixelRect to) override;
    bool CanDrawInPlace() const override { return _canDrawInPlace; }

    /// Copies the frame to the window's back buffer.
    void Present(Texture& frame);
    Image Read(Texture& renderTarget);
    std::string CheckProgram(const Material& material) { return ProgramFor(material, false).error(); }
    void Ready(Texture& texture) { _textures.Prepare(texture); }
    void ReadyLater(const TexturePtr& texture) { _textures.Foresee(texture); }
    void BeginFrame() { _textures.BeginFrame(); }
    DriverWork Work() const {
        return {_drawCalls, _meshBytes + _textures.uploadedBytes(), _textures.awaitedFiles(),
                _textures.lastAwaitedFile()};
    }

private:
    const GlProgram& ProgramFor(const Material& material, bool isTurned);
    void UploadMesh(std::span<const Vertex> vertices, std::span<const std::uint16_t> indices);
    void DrawRange(unsigned framebuffer, const Material& material, const Float4& transform, SubMesh range,
                   bool isTurned = false);

    GlTextures _textures;
    /// Sampled in place of a texture that a material lacks: transparent.
    TexturePtr _absent = Texture::Create(1, 1);
    std::map<std::pair<const Shader*, std::uint32_t>, GlProgram> _programs;
    bool _canDrawInPlace = false;
    unsigned _vertexArray = 0;
    unsigned _vertexBuffer = 0;
    unsigned _indexBuffer = 0;
    std::int64_t _drawCalls = 0;
    std::int64_t _meshBytes = 0;
};

} // namespace sod::engine
