#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/graphics/Texture.h"

namespace sod::engine {

/// A shader property's name as a small number.
enum class PropertyId : int {};
PropertyId PropertyToId(std::string_view name);

/// A preprocessor symbol that selects a variant of a shader, as one bit.
enum class Keyword : std::uint32_t {};
Keyword KeywordOf(std::string_view name);

/// The GLSL fragment source of one pass; assets/shaders/README.md says how it is written.
struct Shader {
    std::string name;
    std::string source;
};
using ShaderPtr = std::shared_ptr<const Shader>;

/// A shader with the values to draw it with. Blending is always premultiplied, so a colour of alpha 0 adds.
class Material {
public:
    explicit Material(ShaderPtr shader) : _shader(std::move(shader)) {}

    const ShaderPtr& shader() const { return _shader; }

    void SetFloat(PropertyId id, float value) { SetVector(id, {value, 0, 0, 0}); }
    void SetVector(PropertyId id, const Float4& value);
    void SetTexture(PropertyId id, const TexturePtr& texture);
    /// The value last set, or null.
    const Float4* FindVector(PropertyId id) const;
    Texture* FindTexture(PropertyId id) const;
    /// Whether the shader's source names the property.
    bool HasProperty(std::string_view name) const;

    void EnableKeyword(Keyword keyword) { _keywords |= static_cast<std::uint32_t>(keyword); }
    void DisableKeyword(Keyword keyword) { _keywords &= ~static_cast<std::uint32_t>(keyword); }
    /// The names of the enabled keywords.
    std::vector<std::string> KeywordNames() const;
    std::uint32_t keywordBits() const { return _keywords; }

    /// A camera draws lower queues first, and equal ones in the order their meshes were set.
    int renderQueue = 3000;

private:
    ShaderPtr _shader;
    std::uint32_t _keywords = 0;
    std::vector<std::pair<PropertyId, Float4>> _vectors;
    std::vector<std::pair<PropertyId, TexturePtr>> _textures;
};
using MaterialPtr = std::shared_ptr<Material>;

} // namespace sod::engine
