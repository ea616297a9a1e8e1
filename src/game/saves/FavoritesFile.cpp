#include "game/state/FavoritesFile.h"

#include <nlohmann/json.hpp>

#include "framework/services/FileUtilities.h"
#include "framework/services/UnreadableFiles.h"

namespace sod {

bool FavoritesFile::IsFavorite(const std::string& type, const std::string& fileName) const {
    const auto files = _data.find(type);
    return files != _data.end() && files->second.contains(fileName) && files->second.at(fileName);
}

void FavoritesFile::SaveFavorite(const std::string& type, const std::string& fileName, bool favorite) {
    _data[type][fileName] = favorite;
    Save();
}

void FavoritesFile::ClearEntry(const std::string& type, const std::string& fileName) {
    if (const auto files = _data.find(type); files != _data.end()) {
        files->second.erase(fileName);
        Save();
    }
}

void FavoritesFile::Save() const {
    const std::string text = nlohmann::json(_data).dump(2, ' ', false, nlohmann::json::error_handler_t::replace);
    FileUtilities::WriteAllBytes(Path, std::vector<std::uint8_t>(text.begin(), text.end()), IsCloudSave);
}

void FavoritesFile::Load() {
    if (!FileUtilities::Exists(Path, IsCloudSave)) {
        _data.clear();
        return;
    }
    try {
        const std::vector<std::uint8_t> bytes = FileUtilities::ReadAllBytes(Path, IsCloudSave);
        const nlohmann::json document = bytes.empty() ? nlohmann::json() : nlohmann::json::parse(bytes);
        _data = document.is_null() ? Marks() : document.get<Marks>();
    } catch (const std::exception&) {
        Log::Message("Unable to load favorites.json file ({0} : {1})", Path, IsCloudSave ? "Cloud Save" : "Local Save");
        if (!IsCloudSave) {
            KeepUnreadableFile(Path);
        }
    }
}

} // namespace sod
