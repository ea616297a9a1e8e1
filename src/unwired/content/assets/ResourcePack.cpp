/*
 * Opens a resource pack from a zip archive or a folder and gives both the same interface. Whether
 * `_zipFile` holds an archive decides where each lookup and read goes. The constructor reads the
 * manifest at once, so a constructed pack has its name, author and version, while the icon and the
 * content source are made on first request and then kept.
 */
#include "unwired/content/assets/ResourcePack.h"

#include "content/assets/AssetLoaders.h"
#include "content/assets/AssetRepository.h"
#include "content/assets/ContentSource.h"
#include "content/assets/FileSources.h"
#include "engine/Files.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/GameServiceContainer.h"
#include "unwired/content/assets/VanillaContentValidator.h"
#include <filesystem>
#include <nlohmann/json.hpp>

namespace sod {
namespace {

constexpr const char* ICON_FILE_NAME = "icon.png";
constexpr const char* PACK_FILE_NAME = "pack.json";

} // namespace

ResourcePack::ResourcePack(GameServiceContainer& services, const std::string& path)
    : FullPath(path), FileName(std::filesystem::path(path).filename()), _services(services) {
    // Whatever counts as a file is opened as an archive, whatever its extension; otherwise the
    // path must be a folder.
    if (engine::Files::Exists(path)) {
        _zipFile.emplace(path);
    } else if (!std::filesystem::is_directory(path)) {
        throw FileNotFoundException("Unable to find file or folder for resource pack at: " + path);
    }
    LoadManifest();
}

bool ResourcePack::HasFile(const std::string& fileName) const {
    return _zipFile ? _zipFile->Contains(fileName) : engine::Files::Exists(FullPath + "/" + fileName);
}

std::vector<std::uint8_t> ResourcePack::OpenStream(const std::string& fileName) const {
    return _zipFile ? _zipFile->Extract(fileName) : engine::Files::Read(FullPath + "/" + fileName);
}

void ResourcePack::LoadManifest() {
    if (!HasFile(PACK_FILE_NAME)) {
        throw FileNotFoundException(
            fmt::format("Resource Pack at \"{0}\" must contain a {1} file.", FullPath, PACK_FILE_NAME));
    }
    try {
        const nlohmann::json manifest = nlohmann::json::parse(OpenStream(PACK_FILE_NAME));
        // `at` throws on a missing key and `get_to` on a wrong type, so these three texts are
        // required.
        manifest.at("Name").get_to(Name);
        manifest.at("Description").get_to(Description);
        manifest.at("Author").get_to(Author);
        // "Version" must be present, but either number may be left out: {"Major": 2} gives 2.0.
        Version = {manifest.at("Version").value("Major", 0), manifest.at("Version").value("Minor", 0)};
    } catch (const nlohmann::json::exception& failure) {
        // Turns JSON errors alone into one that names the pack; a failure to read the file passes
        // through unchanged.
        throw InvalidDataException(
            fmt::format("The {} of {} is damaged: {}", PACK_FILE_NAME, FullPath, failure.what()));
    }
}

Texture2D* ResourcePack::Icon() {
    if (!_icon && HasFile(ICON_FILE_NAME)) {
        _icon =
            Deref(_services.GetService<AssetReaderCollection>()).Read<Texture2D>(OpenStream(ICON_FILE_NAME), ".png");
    }
    // The pack keeps hold of its own icon, so callers borrow the pointer. The default is not
    // stored in `_icon`.
    return _icon ? _icon.get()
                 : Deref(_services.GetService<AssetRepository>())
                       .Request<Texture2D>("Images/UI/DefaultResourcePackIcon")
                       .Value();
}

std::shared_ptr<IContentSource> ResourcePack::GetContentSource() {
    if (!_contentSource) {
        if (_zipFile) {
            _contentSource = std::make_shared<ZipContentSource>(FullPath, "Content");
        } else {
            _contentSource = std::make_shared<FileSystemContentSource>(FullPath + "/Content");
        }
        // `Instance` is read once, when the source is made; a validator set later takes effect
        // only after `Refresh`.
        _contentSource->ContentValidator = VanillaContentValidator::Instance;
    }
    return _contentSource;
}

} // namespace sod
