#pragma once

#include <optional>
#include <string>

#include "base/collections/Ref.h"
#include "content/assets/Asset.h"
#include "framework/graphics/DrawData.h"
#include "framework/graphics/Effect.h"

namespace sod {

class Entity;

/// Names one pass of a shared effect and holds the values to draw it with. The values live in the effect once
/// applied, so the shader data applied last wins. Main thread only.
class ShaderData {
public:
    /// The box may be null, and must outlive the shader data.
    ShaderData(Ref<Effect*>* shader, std::string passName) : _shader(shader), _passName(std::move(passName)) {}
    virtual ~ShaderData() = default;

    Effect* Shader() const { return _shader ? _shader->Value : nullptr; }
    /// The named pass, or the effect's first when it has none of that name.
    EffectPass& Pass();

    virtual void Apply(const Entity*, const std::optional<DrawData>&) {}
    /// Makes the pass the bound one.
    virtual void Apply() { Pass().Apply(); }

protected:
    /// Loads an image now.
    static Asset<Texture2D> RequestImage(std::string_view path);

    /// Skips a parameter that the effect does not have.
    template <class Value>
    void Set(std::string_view parameter, const Value& value) {
        Deref(Shader()).Parameters.Set(parameter, value);
    }
    /// Puts the texture, if there is one, in a slot of the device and its size in that slot's "uImageSize".
    void SetImage(int slot, Texture2D* texture, Vector2 sizeScale = Vector2::One);
    void SetImage(int slot, const Asset<Texture2D>& image) { SetImage(slot, image.Value()); }
    /// Writes the two colours, the opacity and the time.
    void SetTint(float opacity);
    /// Writes which part of which texture is drawn; a small square when there is no draw.
    void SetSource(const std::optional<DrawData>& drawData);
    void SetWorldPosition(const std::optional<DrawData>& drawData);

    Vector3 _uColor = Vector3::One;
    Vector3 _uSecondaryColor = Vector3::One;
    float _uOpacity = 1;

private:
    Ref<Effect*>* _shader;
    std::string _passName;
    EffectPass* _effectPass = nullptr;
};

/// The setters that every family has; they return the family's own type, so that calls chain.
template <class Family>
class TintedShaderData : public ShaderData {
public:
    using ShaderData::ShaderData;

    Family& UseColor(float r, float g, float b) { return UseColor(Vector3(r, g, b)); }
    Family& UseColor(Color color) { return UseColor(color.ToVector3()); }
    Family& UseColor(Vector3 color) { return With(_uColor, color); }
    Family& UseSecondaryColor(float r, float g, float b) { return UseSecondaryColor(Vector3(r, g, b)); }
    Family& UseSecondaryColor(Color color) { return UseSecondaryColor(color.ToVector3()); }
    Family& UseSecondaryColor(Vector3 color) { return With(_uSecondaryColor, color); }
    Family& UseOpacity(float opacity) { return With(_uOpacity, opacity); }

protected:
    template <class Value>
    Family& With(Value& field, const Value& value) {
        field = value;
        return static_cast<Family&>(*this);
    }
};

} // namespace sod
