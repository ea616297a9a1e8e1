#include "engine/Resources.h"

#include <algorithm>
#include <filesystem>

#include "engine/Files.h"
#include "engine/Folders.h"

namespace sod::engine::Resources {
namespace {

namespace fs = std::filesystem;

/// Tried first, because listing a folder of thousands of images for each of them would be slow.
constexpr const char* kUsualExtensions[] = {"", ".png", ".json", ".txt", ".bytes", ".wav", ".glsl"};

std::optional<fs::path> PathOf(std::string_view name) {
    std::string relative(name);
    std::ranges::replace(relative, '\\', '/');
    if (relative.starts_with("Content/")) {
        relative.erase(0, relative.find('/') + 1);
    }
    const fs::path normal = fs::path(relative).lexically_normal();
    if (normal.is_absolute() || (!normal.empty() && *normal.begin() == "..")) {
        return std::nullopt;
    }
    return Folders::Content() / normal;
}

std::optional<std::string> FindWithAnyExtension(const fs::path& path) {
    std::optional<std::string> first;
    std::error_code missingFolder;
    for (const fs::directory_entry& entry : fs::directory_iterator(path.parent_path(), missingFolder)) {
        if (entry.path().stem() == path.filename() && entry.is_regular_file() && (!first || entry.path() < *first)) {
            first = entry.path();
        }
    }
    return first;
}

} // namespace

std::optional<std::string> Find(std::string_view name) {
    const std::optional<fs::path> path = PathOf(name);
    if (!path) {
        return std::nullopt;
    }
    for (const char* extension : kUsualExtensions) {
        if (std::string file = path->string() + extension; Files::Exists(file)) {
            return file;
        }
    }
    // Every image is asked for layers that it seldom has.
    return path->extension() == ".png" ? std::nullopt : FindWithAnyExtension(*path);
}

bool Exists(std::string_view name) {
    return Find(name).has_value();
}

std::optional<std::vector<std::uint8_t>> LoadBytes(std::string_view name) {
    const std::optional<std::string> file = Find(name);
    return file ? std::optional(Files::Read(*file)) : std::nullopt;
}

std::optional<std::string> LoadText(std::string_view name) {
    const std::optional<std::string> file = Find(name);
    return file ? std::optional(Files::ReadText(*file)) : std::nullopt;
}

std::vector<std::string> List(std::string_view folder) {
    std::vector<std::string> names;
    if (const std::optional<fs::path> path = PathOf(folder)) {
        const fs::path root = Folders::Content();
        std::error_code missingFolder;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(*path, missingFolder)) {
            if (entry.is_regular_file()) {
                names.push_back(entry.path().lexically_relative(root));
            }
        }
    }
    std::ranges::sort(names);
    return names;
}

} // namespace sod::engine::Resources
