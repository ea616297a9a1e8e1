/*
 * Draws quick action buttons, finds their icons, tests whether the cursor is over them, and
 * answers whether a player can heal, restore mana, take a buff or mount. These are free functions
 * with no state declared here: the caller supplies the layout and owns the scale and expansion
 * values, which are passed by reference so that a call can change them.
 */
#pragma once

#include "gui/widgets/GUIButton.h"
#include "gui/widgets/QuickActionButton_Layout.h"

namespace sod {

class Player;
class NPC;
class Item;
class ContentManager;

namespace GUIQuickActionButton {

// Both results come back through the reference arguments, texture and srcRect.
void GetIconFrame(QuickActionButton_Layout::QuickActionControl action, Texture2D*& texture, Rectangle& srcRect);

void LoadContent(ContentManager& content);

void Draw(QuickActionButton_Layout::QuickActionControl action, const QuickActionButton_Layout& layout, bool pressed,
          float& scale);

NPC* GetMouseNPC();

bool CanHeal(Player& player, const Item* item);

bool CanMana(Player& player, const Item* item);

bool CanBuff(Player& player);

bool CanMount(Player& player, const Item* item);

bool IsMounted(Player& player);

// The normal backing's texture is the one used for the test, even while the button is drawn
// pressed.
inline bool IsCursorOver(Vector2 position, const QuickActionButton_Layout& layout) {
    return GUIButton::IsCursorOver(position, layout, layout.BackingNormal.Texture());
}

// The expanded value is the caller's own variable, which the test may update, so a temporary can't
// be passed.
inline bool IsCursorOverExpanded(Vector2 position, const QuickActionButton_Layout& layout, float& expanded) {
    return GUIButton::IsCursorOverExpanded(position, layout, layout.BackingNormal.Texture(), expanded);
}

} // namespace GUIQuickActionButton

} // namespace sod
