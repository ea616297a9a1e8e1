#pragma once

namespace sod::RestoredSaves {

/// The file was damaged, and its backup has taken its place.
void Note(const std::string& path);
/// Whether that has happened to the file and nobody has been told yet.
bool Take(const std::string& path);

} // namespace sod::RestoredSaves
