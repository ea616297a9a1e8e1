#pragma once

namespace sod {

namespace FinalFractalHelper {

/// The item type of a sword whose look a phantom blade can take.
int GetRandomProfileIndex();

} // namespace FinalFractalHelper

} // namespace sod
