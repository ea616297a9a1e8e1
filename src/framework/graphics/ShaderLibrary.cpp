/*
 * Turns packaged shader text into materials and effect passes. Loading goes through one cache that
 * lasts for the run, and a source has its include lines expanded before it is wrapped in a shader.
 * A missing shader becomes either the folder's fallback, when it is wanted for a pass, or a
 * program that discards every pixel. Parameter links then carry effect values into the properties
 * of a material.
 */
#include "framework/graphics/ShaderLibrary.h"

#include "engine/Resources.h"

namespace sod::ShaderLibrary {
namespace {

constexpr std::string_view kInclude = "#include \"";
constexpr std::string_view kIncludeFolder = "EffectShaders/include/";

/// Replaces each include line by its file, the first time that file is named.
std::string ExpandIncludes(std::string_view source, const std::string& owner, std::set<std::string>& included) {
    std::string expanded;
    while (!source.empty()) {
        const std::string_view line = source.substr(0, source.find('\n'));
        // The last line may lack a newline, so the step is capped: for a final "ab" it is 2, not
        // 3.
        source.remove_prefix(std::min(line.size() + 1, source.size()));
        if (!line.starts_with(kInclude)) {
            expanded.append(line).push_back('\n');
            continue;
        }
        const std::string_view rest = line.substr(kInclude.size());
        const std::string name = fmt::format("{}{}", kIncludeFolder, rest.substr(0, rest.find('"')));
        // The name goes into the set before the file is expanded, so files that include each other
        // end instead of recursing forever.
        if (!included.insert(name).second) {
            continue;
        }
        if (const std::optional<std::string> text = engine::Resources::LoadText(name)) {
            expanded += ExpandIncludes(*text, owner, included);
        } else {
            Log::Error("The shader {} includes {}, which is missing", owner, name);
        }
    }
    return expanded;
}

} // namespace

engine::ShaderPtr Load(const std::string& path) {
    // Passes that share a shader object also share its compiled programs.
    static std::unordered_map<std::string, engine::ShaderPtr> loaded;
    // A shader that is not found leaves a null entry behind, so later calls return null without
    // looking for the file again.
    const auto [entry, isNew] = loaded.try_emplace(path);
    if (isNew) {
        if (const std::optional<std::string> source = engine::Resources::LoadText(path + ".glsl")) {
            std::set<std::string> included;
            entry->second =
                std::make_shared<engine::Shader>(engine::Shader{path, ExpandIncludes(*source, path, included)});
        }
    }
    return entry->second;
}

engine::Material RequiredMaterial(const std::string& path) {
    if (engine::ShaderPtr shader = Load(path)) {
        return engine::Material(std::move(shader));
    }
    Log::Error("The shader {} is missing; build the content again", path);
    return engine::Material(std::make_shared<engine::Shader>(engine::Shader{path, "void main() { discard; }"}));
}

void AddPass(Effect& effect, const PassFolder& folder, std::string_view name) {
    std::string path = fmt::format("{}{}", folder.path, name);
    if (!Load(path)) {
        // There are many tile shaders with the same passes; once is enough.
        static std::set<std::string> reported;
        if (reported.insert(path).second) {
            Log::Warning("{}{}", folder.fallbackWarning, name);
        }
        // Only the path changes here; the pass still gets the name that was asked for.
        path = fmt::format("{}{}", folder.path, folder.fallback);
    }
    EffectPassCollection& passes = effect.CurrentTechnique.Passes;
    passes.Add(std::make_unique<EffectPass>(effect, passes.Count(), std::string(name), RequiredMaterial(path)));
}

// The link keeps a reference into the effect's parameters, so the effect must outlive it, while
// Forward reads whatever value the parameter holds at that moment.
ParameterLink::ParameterLink(Effect& effect, std::string_view parameter, std::string_view property, As as)
    : Parameter(*effect.Parameters[parameter]), Property(engine::PropertyToId(property)), _as(as) {}

void ParameterLink::Forward(engine::Material& material) const {
    switch (_as) {
    case As::Float:
        material.SetFloat(Property, Parameter.Float());
        break;
    case As::Color:
        material.SetVector(Property, Parameter.Color());
        break;
    case As::Vector:
        material.SetVector(Property, Parameter.Vector());
        break;
    }
}

} // namespace sod::ShaderLibrary
