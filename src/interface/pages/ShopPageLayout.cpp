/*
 * Picks the horizontal or the other shop order to match how the page icons are laid out, or
 * returns a default description while no interface is active.
 */
#include "interface/pages/ShopPageLayout.h"

#include "interface/core/GUIInstance.h"
#include "interface/layouts/Shop_Layout.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {

ShopPageLayout DescribeShopPage() {
    if (GUIInstance::Active == nullptr) {
        return {};
    }
    const Shop_Layout& layout = Shop_Layout::Instance();
    const bool isHorizontal = GUIInstance::Active->GUIPageIcons->UseHorizontalPages();
    return {isHorizontal, isHorizontal ? layout.BartenderShopOrderHorizontal : layout.BartenderShopOrder};
}

} // namespace sod
