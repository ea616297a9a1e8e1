#pragma once

#include "bake/kit/Canvas.h"

#include <string>
#include <string_view>

namespace sod::bake {

/// All of these throw `BakeError`, naming the file.
std::string ReadFile(const std::string& path);
/// Creates the folders and replaces the file atomically; one that already holds `bytes` is left untouched.
void WriteFile(const std::string& path, std::string_view bytes);
/// The files at or below `root`/`path`, relative to `root` and sorted; none when it does not exist.
std::vector<std::string> ListFiles(const std::string& root, const std::string& path);

/// A PNG file's bytes, with straight alpha.
std::string EncodePng(const Canvas& picture);

/// Appends a number in little-endian order, the order of every machine the game runs on.
template <typename Number>
void Append(std::string& bytes, Number value) {
    bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
}

} // namespace sod::bake
