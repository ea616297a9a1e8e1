#include "game/entities/FileData.h"

#include "framework/services/FileUtilities.h"
#include "game/state/FavoritesFile.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

FileData::FileData(std::string type, std::string path, bool isCloud)
    : Path(std::move(path)), IsCloudSave(isCloud), Type(std::move(type)) {
    IsFavorite = Favorites().IsFavorite(Type, GetFileName());
}

std::string FileData::GetFileName(bool includeExtension) const {
    return FileUtilities::GetFileName(Path, includeExtension);
}

void FileData::SetFavorite(bool favorite, bool saveChanges) {
    IsFavorite = favorite;
    if (saveChanges) {
        Favorites().SaveFavorite(Type, GetFileName(), IsFavorite);
    }
}

void FileData::MoveToOtherStore(const std::string& targetPath) {
    const bool moved =
        IsCloudSave ? FileUtilities::MoveToLocal(Path, targetPath) : FileUtilities::MoveToCloud(Path, targetPath);
    if (!moved) {
        return;
    }
    // The entry follows its file first, so that it stays true if a favourites file cannot be written.
    FavoritesFile& oldFavorites = Favorites();
    const std::string oldName = GetFileName();
    IsCloudSave = !IsCloudSave;
    Path = targetPath;
    oldFavorites.ClearEntry(Type, oldName);
    Favorites().SaveFavorite(Type, GetFileName(), IsFavorite);
}

FavoritesFile& FileData::Favorites() const {
    return IsCloudSave ? Main::CloudFavoritesData : Main::LocalFavoriteData();
}

} // namespace sod
