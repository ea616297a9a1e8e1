/*
 * Lets other code shut the toggles' expanded filter, as GUIInstance::ClosePopups does.
 */
#pragma once

namespace sod {

class GUIAccessoryInfoToggles {
public:
    void CloseExpandedFilter();
};

} // namespace sod
