#pragma once

namespace sod::engine {

/// Whether the machine has a sound card or a sound server by now. Asks neither the mixer nor its libraries.
bool HasSoundOutput();

} // namespace sod::engine
