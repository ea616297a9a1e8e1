/*
 * Answers the quick action queries: each heal, mana, buff and mount check returns false, and the
 * NPC under the mouse is null, so callers must test that pointer.
 */
#include "gui/hud/GUIQuickActionButton.h"

namespace sod {

// The texture and rectangle are output references that stay as the caller set them, so initialise
// both before the call.
void GUIQuickActionButton::GetIconFrame(QuickActionButton_Layout::QuickActionControl, Texture2D*&, Rectangle&) {
    Pending();
}

void GUIQuickActionButton::LoadContent(ContentManager&) {
    Pending();
}

void GUIQuickActionButton::Draw(QuickActionButton_Layout::QuickActionControl, const QuickActionButton_Layout&, bool,
                                float&) {
    Pending();
}

NPC* GUIQuickActionButton::GetMouseNPC() {
    Pending();
    return {};
}

bool GUIQuickActionButton::CanHeal(Player&, const Item*) {
    Pending();
    return {};
}

bool GUIQuickActionButton::CanMana(Player&, const Item*) {
    Pending();
    return {};
}

bool GUIQuickActionButton::CanBuff(Player&) {
    Pending();
    return {};
}

bool GUIQuickActionButton::CanMount(Player&, const Item*) {
    Pending();
    return {};
}

bool GUIQuickActionButton::IsMounted(Player&) {
    Pending();
    return {};
}

} // namespace sod
