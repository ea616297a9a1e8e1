#pragma once

#include "base/core/Array.h"
#include "content/ids/TorchID.h"

namespace sod::TorchID {

/// By torch style, the dust that its flame throws.
extern const Array<int, Count> Dust;

/// The light of a torch style, where 1 is full brightness and more is allowed. An unknown style gives none.
/// The lights are a constant table, so this may be called at any time.
void TorchColor(int torchID, float& R, float& G, float& B);

} // namespace sod::TorchID
