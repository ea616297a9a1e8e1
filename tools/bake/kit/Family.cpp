#include "bake/kit/Family.h"

#include "bake/kit/Disk.h"

#include <set>

namespace sod::bake {
namespace {

std::map<std::string, Family>& Registry() {
    static std::map<std::string, Family> families;
    return families;
}

/// "…/tools/bake/trees/Tops.cpp" gives "trees".
std::string FolderOf(std::string_view source) {
    constexpr std::string_view kBakerRoot = "tools/bake/";
    source.remove_prefix(source.rfind(kBakerRoot) + kBakerRoot.size());
    return std::string(source.substr(0, source.find('/')));
}

std::size_t HashOf(const Canvas& picture) {
    const std::span<const std::byte> bytes = std::as_bytes(picture.pixels());
    return std::hash<std::string_view>{}({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

} // namespace

FamilyRegistration::FamilyRegistration(Family family, std::source_location definedAt) {
    const std::string folder = FolderOf(definedAt.file_name());
    family.inputs.insert(family.inputs.begin(), {"tools/bake/kit", "tools/bake/oven", "tools/bake/" + folder,
                                                 "assets/art/palette.art", "assets/art/" + folder});
    const std::string name = family.name;
    Registry().emplace(name, std::move(family));
}

const std::map<std::string, Family>& Families() {
    return Registry();
}

Tray::Tray(const Family& family, std::string root) : family_(family), root_(std::move(root)) {
    std::set<std::string> parsed;
    for (const std::string& input : family.inputs) {
        for (const std::string& file : ListFiles(root_, input)) {
            if (file.ends_with(".art") && parsed.insert(file).second) {
                art_.Parse(Read(file), file);
            }
        }
    }
}

void Tray::RequireInput(const std::string& path) const {
    const auto covers = [&path](const std::string& input) { return path == input || path.starts_with(input + "/"); };
    if (std::ranges::none_of(family_.inputs, covers)) {
        throw BakeError(path + ": is not among the inputs of the family '" + family_.name + "'");
    }
}

std::string Tray::Read(const std::string& path) const {
    RequireInput(path);
    return ReadFile(root_ + "/" + path);
}

std::vector<std::string> Tray::List(const std::string& folder) const {
    RequireInput(folder);
    return ListFiles(root_, folder);
}

void Tray::Store(const std::string& name, BakedImage image) {
    if (!images_.emplace(name, std::move(image)).second) {
        throw BakeError("the image '" + name + "' is added twice");
    }
}

void Tray::AddTexels(const std::string& name, Canvas texels) {
    if (texels.pixels().empty()) {
        throw BakeError("the image '" + name + "' has no size");
    }
    const std::size_t hash = HashOf(texels);
    for (auto [known, end] = imagesByHash_.equal_range(hash); known != end; ++known) {
        if (*known->second.pixels == texels) {
            Store(name, known->second);
            return;
        }
    }
    const Rgba meanColor = texels.MeanColor();
    const BakedImage image{std::make_shared<const Canvas>(std::move(texels)), meanColor};
    imagesByHash_.emplace(hash, image);
    Store(name, image);
}

void Tray::AddNamedSprites() {
    constexpr std::string_view kPrefix = "Images/";
    for (const auto& [name, sprite] : art_.sprites()) {
        if (name.starts_with(kPrefix)) {
            const Canvas texels = art_.Paint(name).Scaled(sprite.header.Number("scale", 2));
            for (const std::string& image : ExpandBraces(sprite.header, name.substr(kPrefix.size()))) {
                AddTexels(image, texels);
            }
        }
    }
}

void Tray::Alias(const std::string& name, const std::string& original) {
    if (!Has(original)) {
        throw BakeError("'" + name + "' cannot be an alias of '" + original + "', which was not added");
    }
    Store(name, images_.at(original));
}

void Tray::SetMainColor(const std::string& name, Rgba color) {
    if (!Has(name)) {
        throw BakeError("the image '" + name + "' was not added");
    }
    images_.at(name).mainColor = color;
}

void Tray::AddFile(const std::string& path, std::string bytes) {
    if (!files_.emplace(path, std::move(bytes)).second) {
        throw BakeError("the file '" + path + "' is added twice");
    }
}

} // namespace sod::bake
