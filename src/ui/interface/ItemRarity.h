#pragma once

namespace sod {

namespace ItemRarity {

Color GetColor(int rarity);

} // namespace ItemRarity

} // namespace sod
