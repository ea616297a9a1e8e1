#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The packaged resources: the files of the content folder, named by their path in it ("Localisation/en-US/Hud.json").
/// A leading "Content/" is optional, either slash will do, and a name cannot reach outside the folder.
namespace sod::engine::Resources {

/// The file behind a name, or nothing. A name without its extension finds the first file that adds one.
std::optional<std::string> Find(std::string_view name);

bool Exists(std::string_view name);
std::optional<std::vector<std::uint8_t>> LoadBytes(std::string_view name);
std::optional<std::string> LoadText(std::string_view name);

/// The names, with extensions and sorted, of every resource in or below a folder.
std::vector<std::string> List(std::string_view folder);

} // namespace sod::engine::Resources
