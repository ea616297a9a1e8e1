#pragma once

#include "interface/pages/OutfitPage.h"

namespace sod {

/// The page of a mannequin: three pieces of armour and five accessories.
class GUIDisplayDoll final : public OutfitPage {
public:
    enum EquipmentItemType { Armour, ArmourDye, Accessory, AccessoryDye };

    static bool CanBeEquiped(const Item& item);
    /// The slot that an accessory would go to, or -1.
    int CanBeEquipedAccessory(const Item& item) const;
    bool CanBeStored(int context, const Item& item, int slot) const override;

private:
    Kind Traits() const override;
    List<Column> Columns() const override;
    GUIControllerOutfit* Navigator() const override;
    bool Shows(const OutfitStand& stand) const override;
};

} // namespace sod
