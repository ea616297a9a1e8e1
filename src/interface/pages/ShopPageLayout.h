#pragma once

#include "game/items/shops/ShopPage.h"

namespace sod {

/// For the current user.
ShopPageLayout DescribeShopPage();

} // namespace sod
