#pragma once

#include "content/assets/ZipArchive.h"

namespace sod {

class GameServiceContainer;
class IContentSource;
class Texture2D;

struct ResourcePackVersion {
    int Major = 0;
    int Minor = 0;

    auto operator<=>(const ResourcePackVersion&) const = default;
    std::string GetFormattedVersion() const { return fmt::format("{}.{}", Major, Minor); }
};

/// A folder or zip archive of replacement content: "pack.json", perhaps "icon.png", and a folder "Content".
class ResourcePack {
public:
    /// Throws, naming the pack, when it or its manifest is missing or damaged.
    ResourcePack(GameServiceContainer& services, const std::string& path);

    bool HasFile(const std::string& fileName) const;
    std::vector<std::uint8_t> OpenStream(const std::string& fileName) const;
    /// The pack's own, or else the default one.
    Texture2D* Icon();
    std::shared_ptr<IContentSource> GetContentSource();
    /// Has the next `GetContentSource` list the files again.
    void Refresh() { _contentSource.reset(); }

    const std::string FullPath;
    const std::string FileName;
    std::string Name;
    std::string Description;
    std::string Author;
    ResourcePackVersion Version;
    bool IsEnabled = false;
    int SortingOrder = 0;

private:
    void LoadManifest();

    GameServiceContainer& _services;
    std::optional<ZipArchive> _zipFile;
    std::shared_ptr<Texture2D> _icon;
    std::shared_ptr<IContentSource> _contentSource;
};

} // namespace sod
