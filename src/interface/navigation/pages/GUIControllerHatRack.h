/*
 * Fits the outfit navigation to the hat rack, alone or in a group.
 */
#pragma once

#include "interface/navigation/pages/GUIControllerOutfit.h"

namespace sod {

class GUIControllerHatRack : public GUIControllerOutfit {
public:
    GUIControllerHatRack();

protected:
    // The base keeps only a span, so the array behind `columns` must outlive the controller.
    explicit GUIControllerHatRack(std::span<const Column> columns);
};

class GUIControllerHatRack4Page final : public OutfitInGroup<GUIControllerHatRack> {
public:
    GUIControllerHatRack4Page();
};

} // namespace sod
