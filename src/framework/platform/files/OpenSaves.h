#pragma once

#include <span>
#include <string>

/// Which saves this program has open. Another game or server on the same folder leaves those alone, and they count as
/// closed again when the program ends, however it does. Main thread only.
namespace sod::OpenSaves {

/// Opens these, and closes all others. False if another program has any of them open.
bool KeepOnly(std::span<const std::string> paths);
bool IsOpenElsewhere(const std::string& path);

/// Whether the settings and achievements are this game's. Of several on one folder they are the first one's; the others
/// leave them alone even when it has ended, since they know nothing of its changes.
bool MayWriteSettings();

} // namespace sod::OpenSaves
