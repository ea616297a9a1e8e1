// The release that save files and peers see.
#pragma once

namespace sod::Main {

/// The version written into save files.
inline constexpr int curRelease = 279;
/// The release in the high half, the generator's revision in the low.
inline constexpr std::uint64_t WorldGeneratorVersion = (std::uint64_t{curRelease} << 32) | 1;

inline constexpr const char* assemblyVersionNumber = "1.4.4.9";
inline constexpr const char* versionStringBecauseTheyreTheSame = "v1.4.4.9";
inline constexpr const char* versionNumber = versionStringBecauseTheyreTheSame;
inline constexpr const char* versionNumber2 = versionStringBecauseTheyreTheSame;

} // namespace sod::Main
