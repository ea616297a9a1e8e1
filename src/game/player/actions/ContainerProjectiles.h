#pragma once

namespace sod {
class Projectile;
}

namespace sod::Main {

// Each handles the cursor and a tap, and returns 0 for no selection, 1 for highlighted and 2 for selected.
int TryInteractingWithVoidLens(Projectile& lens);
int TryInteractingWithMoneyTrough(Projectile& bank);

void PlayInteractiveProjectileOpenCloseSound(int projType, bool open);

} // namespace sod::Main
