#pragma once

#include <string_view>

#include "framework/graphics/Effect.h"

namespace sod::ShaderLibrary {

/// The packaged shader at a path without its extension, with its `#include` lines filled in; null when there is
/// none. Main thread only.
engine::ShaderPtr Load(const std::string& path);

/// A folder of shaders named after their passes.
struct PassFolder {
    std::string_view path;
    /// What stands in for a missing shader, and how that is reported.
    std::string_view fallback;
    std::string_view fallbackWarning;
};

/// Appends a pass to the effect's technique.
void AddPass(Effect& effect, const PassFolder& folder, std::string_view name);
/// The material of a shader that the game cannot do without; a missing one is logged and draws nothing.
engine::Material RequiredMaterial(const std::string& path);

/// How a parameter of an effect reaches a property of its materials.
class ParameterLink {
public:
    enum class As { Float, Color, Vector };

    ParameterLink(Effect& effect, std::string_view parameter, std::string_view property, As as);

    void Forward(engine::Material& material) const;

    const EffectParameter& Parameter;
    const engine::PropertyId Property;

private:
    As _as;
};

} // namespace sod::ShaderLibrary
