#pragma once

namespace sod {

/// Copies a file that could not be read aside, as "NAME.bad" and so on: the next save replaces it, and with the right
/// key or a little mending it may yet be read. Failures are logged.
void KeepUnreadableFile(const std::string& path);

} // namespace sod
