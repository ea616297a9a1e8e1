#pragma once

// Players are drawn in two groups: those on furniture behind the creatures, the rest over the projectiles.

namespace sod::Main {

/// Sorts the players in range into the groups. The local player comes last in its group.
void RefreshPlayerDrawOrder();

void DrawPlayers_BehindNPCs();
void DrawPlayers_AfterProjectiles();

/// Draws and advances the flames that circle players under the inferno effect.
void DrawInfernoRings();

} // namespace sod::Main
