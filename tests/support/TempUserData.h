/*
 * Gives a test its own directory under the system's temporary path as user data folder, and
 * reloads the stored settings after each switch of folder, on the way in and on the way out.
 */
#pragma once

#include <cstdlib>
#include <filesystem>

#include "engine/Folders.h"
#include "engine/StoredSettings.h"

namespace sod {

/// Points the save folder at an empty one, which goes when the scope ends.
class TempUserData {
public:
    TempUserData() : _path(std::filesystem::temp_directory_path() / "sodhaven-test-XXXXXX") {
        // The call replaces the X's in place, so _path holds the real name from here on.
        if (mkdtemp(_path.data()) == nullptr) {
            throw IOException("Could not create " + _path);
        }
        engine::Folders::OverrideUserData(_path);
        engine::StoredSettings::Reload();
    }
    TempUserData(const TempUserData&) = delete;
    TempUserData& operator=(const TempUserData&) = delete;

    ~TempUserData() {
        engine::Folders::OverrideUserData("");
        engine::StoredSettings::Reload();
        std::filesystem::remove_all(_path);
    }

    const std::string& Path() const { return _path; }

private:
    std::string _path;
};

} // namespace sod
