#pragma once

// Characters drawn into boxes of the interface.

namespace sod {

class Player;
class Projectile;

namespace CharacterPreview {

/// Empty-handed, as large as fits `size`.
void DrawPlayerUI(Player& player, Vector2 origin, Vector2 size);
/// With any hair.
void DrawHead(const Player& player, int hair, Vector2 position, float scale);
/// The same in a standard slot whose corner is `cell`.
void DrawHeadInSlot(const Player& player, int hair, Vector2 cell, float scale);
/// Poses the character standing, or in the step that the clock has come to.
void UpdateAnim(Player& player, bool animated);
/// `position` is at the owner's feet.
void DrawPet(const std::shared_ptr<Player>& player, Projectile& pet, Vector2 position, bool animated);

} // namespace CharacterPreview

} // namespace sod
