#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake {

/// A food drawn by name as it is in the eater's hand: with a bite out of it at the side of the mouth, or half drunk.
/// The sprite's header says which of its colours stay whole (`plate=`), which are drunk (`drink=`) down to what share
/// (`level=`) and leave what colour (`empty=`), or that it shows no difference (`closed=yes`).
Canvas HalfEaten(const ArtBook& art, const std::string& sprite);

} // namespace sod::bake
