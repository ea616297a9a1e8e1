/*
 * Load and Save each call Pending() and open no file themselves.
 */
#include "io/FavoritesFile.h"

#include "common/core/Pending.h"

namespace sod {

void FavoritesFile::Load() {
    Pending();
}

void FavoritesFile::Save() {
    Pending();
}

} // namespace sod
