/*
 * Answers every request, whatever the name or mode, with one static empty asset per type, so the
 * result is never null.
 */
#include "content/assets/AssetRepository.h"

namespace sod {

class Texture2D;

template <class T>
Asset<T>* AssetRepository::Request(std::string_view, AssetRequestMode) {
    Pending();
    static Asset<T> empty;
    return &empty;
}

// The template's body is in this source file, so the instantiation that other files link to is
// made here.
template Asset<Texture2D>* AssetRepository::Request(std::string_view, AssetRequestMode);

} // namespace sod
