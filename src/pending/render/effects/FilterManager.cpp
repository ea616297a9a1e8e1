/*
 * Lookup by name that yields null for any name, so callers need a null check.
 */
#include "render/effects/FilterManager.h"

namespace sod {

Filter* FilterManager::Find(const std::string&) {
    Pending();
    return nullptr;
}

} // namespace sod
