#pragma once

#include <string>

/// Where the program's files are. Paths have no trailing separator.
namespace sod::engine::Folders {

/// The folder that holds the running executable.
std::string Program();

/// The baked content: "Content" beside the program, or beside its folder as in a build tree.
std::string Content();

/// The folder of everything the program keeps: $XDG_DATA_HOME/sodhaven, by default ~/.local/share/sodhaven.
std::string UserData();

/// The engine's own corner of `UserData`, where the stored settings are.
std::string PersistentData();

/// For tests and tools. An empty path brings the default back.
void OverrideContent(std::string path);
void OverrideUserData(std::string path);

} // namespace sod::engine::Folders
