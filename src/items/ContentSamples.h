#pragma once

namespace sod::ContentSamples {

/// Has the sample items word their tooltips anew.
void ResetItemTooltips();

} // namespace sod::ContentSamples
