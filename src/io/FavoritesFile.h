// Which save files a user has marked as favourites.
#pragma once

namespace sod {

class FavoritesFile {
public:
    /// Does not read the file.
    FavoritesFile(std::string path, bool isCloudSave) : Path(std::move(path)), IsCloudSave(isCloudSave) {}

    void Load();
    void Save();

    const std::string Path;
    const bool IsCloudSave;
};

namespace Main {

inline FavoritesFile CloudFavoritesData{"/favorites.json", true};

} // namespace Main

} // namespace sod
