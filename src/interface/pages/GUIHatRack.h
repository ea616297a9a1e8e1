/*
 * Declares the hat rack's version of the outfit page, which supplies the answers the base class
 * needs and keeps no state of its own.
 */
#pragma once

#include "interface/pages/OutfitPage.h"

namespace sod {

/// The page of a hat rack.
class GUIHatRack final : public OutfitPage {
public:
    // Hat is 0 and HatDye 1, the order in which Columns lists them.
    enum EquipmentItemType { Hat, HatDye };

    static bool CanBeEquiped(const Item& item);
    bool CanBeStored(int context, const Item& item, int slot) const override;

private:
    Kind Traits() const override;
    List<Column> Columns() const override;
    GUIControllerOutfit* Navigator() const override;
    bool Shows(const OutfitStand& stand) const override;
};

} // namespace sod
