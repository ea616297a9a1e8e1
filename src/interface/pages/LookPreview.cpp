/*
 * Shows the local player's own looks without armour, by drawing a copy that is brought up to date
 * on every Draw. The copy is created on first use and then kept.
 */
#include "interface/pages/LookPreview.h"

#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {

Player& LookPreview::Refresh() {
    if (!clonePlayer) {
        clonePlayer = std::make_shared<Player>();
    }
    const Player& player = Main::LocalPlayer();
    // Looks are copied field by field on top of what clientClone carries over. Armour is cleared
    // before PlayerFrame so that the frame is worked out for the bare outfit, and the real player
    // keeps its armour.
    Player& clone = player.clientClone(*clonePlayer);
    clone.hair = player.hair;
    clone.hairColor = player.hairColor;
    clone.skinColor = player.skinColor;
    clone.eyeColor = player.eyeColor;
    clone.shirtColor = player.shirtColor;
    clone.underShirtColor = player.underShirtColor;
    clone.pantsColor = player.pantsColor;
    clone.shoeColor = player.shoeColor;
    clone.skinVariant = player.skinVariant;
    clone.armor.Clear();
    clone.PlayerFrame();
    return clone;
}

void LookPreview::Draw(const Panel_Layout& place) {
    constexpr Vector2 kCharacterDrawOffset{-10.0f, 4.0f};
    GUIPanel::Draw(place);
    // The character is drawn as in the main menu; the flag returns to its former value when Draw
    // ends.
    const ScopedValue asInMenu(Main::gameMenu(), true);
    CharacterPreview::DrawPlayerUI(Refresh(), LayoutCalculator::GetAnchoredPosition(place) + kCharacterDrawOffset,
                                   place.Size);
}

} // namespace sod
