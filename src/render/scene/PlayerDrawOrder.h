#pragma once

// Players are drawn in two groups: those on furniture behind the creatures, the rest over the projectiles.

namespace sod::Main {

/// Sorts the players in range into the groups. The local player comes last in its group.
void RefreshPlayerDrawOrder();

void DrawPlayers_BehindNPCs();
void DrawPlayers_AfterProjectiles();

/// The flames that circle players under the inferno effect.
void DrawInfernoRings();
/// Moves them on by a tick.
void AnimateInfernoRings();
/// Likewise the outlines of some armour, which throb, and the images of whoever is about to dodge.
void AnimateAfterimages();

} // namespace sod::Main
