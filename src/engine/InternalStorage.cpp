#include "engine/InternalStorage.h"

#ifdef __ANDROID__
#include <SDL_system.h>
#endif

namespace sod::engine {

std::string InternalStorage() {
#ifdef __ANDROID__
    const char* const path = SDL_AndroidGetInternalStoragePath();
    return path != nullptr ? path : "";
#else
    return "";
#endif
}

} // namespace sod::engine
