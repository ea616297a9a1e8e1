#pragma once

#include <string>
#include <vector>

#include "engine/graphics/Material.h"

namespace sod::engine {

class GlTextures;

/// One variant of a shader, linked with the engine's vertex stage.
class GlProgram {
public:
    explicit GlProgram(const Material& material);
    ~GlProgram();
    GlProgram(const GlProgram&) = delete;
    GlProgram& operator=(const GlProgram&) = delete;

    /// Why the program could not be built; empty when it is usable.
    const std::string& error() const { return _error; }

    /// Makes the program current with the material's values; what the material leaves unset reads as zero. A vertex
    /// at p lands at `p * transform[0, 1] + transform[2, 3]` in clip space. May change the bound framebuffer.
    void Use(const Material& material, const Float4& transform, GlTextures& textures, Texture& absent) const;

private:
    struct Uniform {
        PropertyId id;
        int location;
        unsigned type;
    };

    void Attach(unsigned stage, const std::string& source);
    void FindUniforms();

    /// Keeps the address by which programs are looked up from being reused.
    ShaderPtr _shader;
    unsigned _program;
    int _transformLocation = -1;
    std::vector<Uniform> _uniforms;
    std::string _error;
};

} // namespace sod::engine
