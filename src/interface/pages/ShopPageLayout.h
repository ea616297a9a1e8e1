#pragma once

#include "game/npc/shops/ShopPage.h"

namespace sod {

/// For the current user.
ShopPageLayout DescribeShopPage();

} // namespace sod
