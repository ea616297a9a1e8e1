/*
 * Fits the shared outfit page to a hat rack. The base class asks these overrides which stand it
 * serves, what identifies the page, which columns to lay out and what may go in them. Nothing is
 * stored here, as the answers come from the layout, the navigators and the item at hand.
 */
#include "interface/pages/GUIHatRack.h"

#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "game/world/tileentities/TEHatRack.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/HatRack_Layout.h"
#include "interface/navigation/pages/GUIControllerHatRack.h"
#include "interface/pages/PageContext.h"

namespace sod {

namespace Context = ItemSlot::Context;

bool GUIHatRack::Shows(const OutfitStand& stand) const {
    // The cast gives null for a stand of another kind, so the page declines it.
    return dynamic_cast<const TEHatRack*>(&stand) != nullptr;
}

GUIControllerOutfit* GUIHatRack::Navigator() const {
    return Page::Navigators().HatRack();
}

OutfitPage::Kind GUIHatRack::Traits() const {
    HatRack_Layout& layout = HatRack_Layout::Instance();
    return {PageCategory::HatRack, TileID::HatRack, MessageID::TEHatRackItemSync, layout.Title, layout.RemoveButton};
}

List<OutfitPage::Column> GUIHatRack::Columns() const {
    constexpr int kDyeFrame = 1;
    constexpr int kHatFrameStep = 6;
    HatRack_Layout& layout = HatRack_Layout::Instance();
    // Hats come first and their dyes second, and both use the hat's scales so that the pairs line
    // up in size. The fields go by position and must keep the order of OutfitPage::Column.
    return {{layout.Hat, Context::HatRackHat, false, 0, layout.HatScale, layout.HatHighlightScale, 0, kHatFrameStep},
            {layout.HatDye, Context::HatRackDye, true, 0, layout.HatScale, layout.HatHighlightScale, kDyeFrame, 0}};
}

bool GUIHatRack::CanBeEquiped(const Item& item) {
    // Slot 0 counts as headgear; a negative value means the item is not worn on the head.
    return item.headSlot >= 0;
}

bool GUIHatRack::CanBeStored(int context, const Item& item, int /*slot*/) const {
    // A dye must come singly, so a stack of three is refused. Contexts other than the rack's two
    // are refused whatever the item is.
    return context == Context::HatRackDye ? item.dye > 0 && item.stack == 1
                                          : context == Context::HatRackHat && item.headSlot >= 0;
}

} // namespace sod
