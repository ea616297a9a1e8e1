/*
 * Answers small questions about how a player is drawn: whether a held item or football shows,
 * which colour a sprite takes and which colour chat uses. Apart from DisplayDollUpdate, which
 * advances a counter unless the game is paused, the functions only read the player.
 */
#include "game/player/simulation/Appearance.h"
#include "base/utils/AnyOf.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/PlayerIDs.h"
#include "game/entities/Item.h"
#include "game/player/movement/Body.h"
#include "game/state/FrameState.h"
#include "game/state/Palette.h"

namespace sod {

bool ShouldDrawFootball(const Player& player) {
    const bool throwing = player.HeldItem().type == ItemID::Football && player.itemAnimation > 0;
    return player.hasFootball && !player.pulley && !player.compositeBackArm.enabled && !throwing;
}

bool IsVisibleCapeBad(int frontSlot) {
    namespace Front = ArmorIDs::Front;
    return IsAnyOf(frontSlot, {Front::CrimsonCloak, Front::MysteriousCape, Front::RedCape, Front::WinterCape,
                               Front::ManaCloak, Front::HunterCloak});
}

bool IsColorfulDye(int dye) {
    // Both bounds are checked before the lookup, so zero, negative and too large dyes give false.
    return dye > 0 && dye < ItemID::Sets::ColorfulDyeValues.Count() && ItemID::Sets::ColorfulDyeValues[dye];
}

bool Player::CanVisuallyHoldItem(const Item& item) const {
    switch (item.holdStyle) {
    case ItemHoldStyleID::HoldGolfClub:
        return !isPettingAnimal && !pulley && gravDir == 1 && Motion::OnGround(*this) && !mount.Active();
    case ItemHoldStyleID::HoldGuitar:
    case ItemHoldStyleID::HoldLamp:
        return !isPettingAnimal;
    default:
        return true;
    }
}

void Player::DisplayDollUpdate() {
    if (!Main::gamePaused) {
        UpdateMiscCounter();
    }
}

Color Player::GetImmuneAlpha(Color newColor, float alphaReduction) const {
    if (shimmerTransparency >= 0.8f || immuneAlpha > 125) {
        return Color::Transparent;
    }
    const float solidity = 1 - Max(shimmerTransparency, 0);
    // Shimmer fades by the cube, so a transparency of 0.5 leaves 0.125 of the colour;
    // GetImmuneAlphaPure fades evenly and leaves 0.5, without the cut-off above.
    return newColor * ((255 - immuneAlpha) / 255.0f * (1 - Max(alphaReduction, 0)) * solidity * solidity * solidity);
}

Color Player::GetImmuneAlphaPure(Color newColor, float alphaReduction) const {
    return newColor * ((255 - immuneAlpha) / 255.0f * (1 - Max(alphaReduction, 0)) * (1 - Max(shimmerTransparency, 0)));
}

Color Player::GetDeathAlpha(Color newColor) const {
    // An immuneAlpha of 100 adds 90 to red, 50 to green and blue, and 40 to alpha.
    const auto raise = [this](int channel, double share) { return Max(channel + ToInt(share * immuneAlpha), 0); };
    return {raise(newColor.R, 0.9), raise(newColor.G, 0.5), raise(newColor.B, 0.5), Min(raise(newColor.A, 0.4), 255)};
}

Color Player::ChatColor() const {
    if (difficulty == PlayerDifficultyID::Hardcore) {
        return Main::hcColor;
    }
    return difficulty == PlayerDifficultyID::MediumCore ? Main::mcColor : Color::White;
}

} // namespace sod
