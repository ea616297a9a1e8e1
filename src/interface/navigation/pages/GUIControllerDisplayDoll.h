/*
 * Fits the outfit navigation to the display doll, alone or in a group.
 */
#pragma once

#include "interface/navigation/pages/GUIControllerOutfit.h"

namespace sod {

class GUIControllerDisplayDoll : public GUIControllerOutfit {
public:
    GUIControllerDisplayDoll();

protected:
    // Lets the derived page pass its own order of columns.
    explicit GUIControllerDisplayDoll(std::span<const Column> columns);
};

class GUIControllerDisplayDoll4Page final : public OutfitInGroup<GUIControllerDisplayDoll> {
public:
    GUIControllerDisplayDoll4Page();
};

} // namespace sod
