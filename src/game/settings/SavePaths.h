#pragma once

namespace sod::Main {

/// The current user's save folder. The first call is what makes that user's files available for writing.
const std::string& SavePath();
/// Where the saves of earlier releases are.
std::string OldSavePath();
/// The folder of the current user's world files.
std::string WorldPath();

} // namespace sod::Main
