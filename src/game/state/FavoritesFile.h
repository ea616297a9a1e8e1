// Which save files a user has marked as favourites.
#pragma once

namespace sod {

/// Marks are kept by the kind of save, "Player" or "World", and by its file name with the extension.
class FavoritesFile {
public:
    /// Does not read the file.
    FavoritesFile(std::string path, bool isCloudSave) : Path(std::move(path)), IsCloudSave(isCloudSave) {}

    bool IsFavorite(const std::string& type, const std::string& fileName) const;
    /// Both save at once, and throw if that fails.
    void SaveFavorite(const std::string& type, const std::string& fileName, bool favorite);
    void ClearEntry(const std::string& type, const std::string& fileName);

    void Save() const;
    /// A missing file has no favourites; an unreadable one is logged, kept as ".bad" and changes nothing.
    void Load();

    const std::string Path;
    const bool IsCloudSave;

private:
    using Marks = std::map<std::string, std::map<std::string, bool>>;

    Marks _data;
};

namespace Main {

inline FavoritesFile CloudFavoritesData{"/favorites.json", true};

} // namespace Main

} // namespace sod
