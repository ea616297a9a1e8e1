// What the lists of saves know of any save file.
#pragma once

#include "game/entities/FileMetadata.h"

namespace sod {

class FavoritesFile;

/// The entry of a world or a character. Entries are owned by `shared_ptr`s, which `SetAsActive` relies on.
class FileData : public std::enable_shared_from_this<FileData> {
public:
    virtual ~FileData() = default;

    /// Makes this the entry that is played, loaded and saved.
    virtual void SetAsActive() = 0;
    virtual void MoveToCloud() = 0;
    virtual void MoveToLocal() = 0;

    std::string GetFileName(bool includeExtension = true) const;
    void UpdatePath(std::string path) { Path = std::move(path); }
    void SetFavorite(bool favorite, bool saveChanges = true);
    void ToggleFavorite() { SetFavorite(!IsFavorite); }

    /// Empty while the entry has no file.
    std::string Path;
    bool IsCloudSave = false;
    FileMetadata Metadata;
    std::string Name;
    /// "World" or "Player".
    std::string Type;
    bool IsFavorite = false;

protected:
    explicit FileData(std::string type) : Type(std::move(type)) {}
    /// Looks the favourite mark up.
    FileData(std::string type, std::string path, bool isCloud);

    /// Moves the file to a path of the other store, and its favourite mark with it. Without a cloud, does nothing.
    void MoveToOtherStore(const std::string& targetPath);

private:
    FavoritesFile& Favorites() const;
};

} // namespace sod
