#include "engine/SystemInfo.h"

#include <SDL_cpuinfo.h>

namespace sod {

int engine::SystemInfo::MemoryMegabytes() {
    return SDL_GetSystemRAM();
}

} // namespace sod
