#pragma once

namespace sod {

/// Who or what is cutting a tile.
enum class TileCuttingContext { Unknown, AttackMelee, AttackProjectile, TilePlacement };

} // namespace sod
