/*
 * Declares one sound call, chosen by projectile type and open state.
 */
#pragma once

namespace sod::Main {

void PlayInteractiveProjectileOpenCloseSound(int projType, bool open);

} // namespace sod::Main
