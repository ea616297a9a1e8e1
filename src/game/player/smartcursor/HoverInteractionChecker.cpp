/*
 * Handles pointing at and right-clicking a hitbox in the world that is not a tile.
 * AttemptInteraction fixes the sequence of range check, hover test, hover effect and click, and
 * asks the virtual methods for what differs between objects. The gate of the potion of return
 * supplies those answers, and TryGetGateHitbox computes its hitbox.
 */
#include "game/player/smartcursor/HoverInteractionChecker.h"

#include "base/utils/Geometry.h"
#include "content/ids/ItemID.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"

namespace sod {

AHoverInteractionChecker::HoverStatus AHoverInteractionChecker::AttemptInteraction(Player& player, Rectangle hitbox) {
    // Reach is measured to the closest point of the hitbox, so a large object is usable as soon as
    // one edge is near enough.
    const Point nearest = Utils::ClosestPointInRect(hitbox, player.Center()).ToTileCoordinates();
    if (!player.IsInTileInteractionRange(nearest.X, nearest.Y, TileReachCheckSettings::Simple())) {
        return HoverStatus::NotSelectable;
    }

    const Vector2 onScreen = Main::ReverseGravitySupport(Vector2(Main::mouseX(), Main::mouseY()));
    // The zoom must be undone before the screen position is added, because the hitbox is in world
    // coordinates.
    const Vector2 cursor =
        Vector2::Transform(onScreen, Matrix::Invert(Main::GameViewMatrix.ZoomMatrix())) + Main::screenPosition();
    const bool contains = hitbox.Contains(ToInt(cursor.X), ToInt(cursor.Y));
    // An override replaces the cursor test, but an interface under the mouse vetoes both.
    const bool hovering = AttemptOverridingHoverStatus(player, hitbox).value_or(contains) && !player.lastMouseInterface;
    const bool mouseOnly = !Main::SmartCursorIsUsed() && !PlayerInput::UsingGamepad();
    if (!hovering) {
        return mouseOnly ? HoverStatus::NotSelectable : HoverStatus::SelectableButNotSelected;
    }

    Main::HasInteractibleObjectThatIsNotATile = true;
    // An override alone does not show the effect; the cursor has to be inside the hitbox.
    if (contains) {
        DoHoverEffect(player, hitbox);
    }
    if (PlayerInput::UsingGamepad()) {
        player.GamepadEnableGrappleCooldown();
    }
    if (Main::mouseRight() && Main::mouseRightRelease() && !ShouldBlockInteraction(player, hitbox)) {
        // The click is used up before the interaction runs, so that holding the button does not
        // repeat it.
        Main::mouseRightRelease() = false;
        player.releaseUseTile = false;
        player.tileInteractionHappened = true;
        player.tileInteractAttempted = true;
        PerformInteraction(player, hitbox);
    }
    // With a plain mouse the result is NotSelectable even after a successful click, so it must not
    // be read as a sign that nothing happened.
    return mouseOnly ? HoverStatus::NotSelectable : HoverStatus::Selected;
}

std::optional<bool> PotionOfReturnGateInteractionChecker::AttemptOverridingHoverStatus(Player&, Rectangle) {
    // An empty result leaves the decision to the cursor test; this override can force a hover but
    // not prevent one.
    return Main::SmartInteractPotionOfReturn() ? std::optional(true) : std::nullopt;
}

void PotionOfReturnGateInteractionChecker::DoHoverEffect(Player& player, Rectangle) {
    player.noThrow = 2;
    player.cursorItemIconEnabled = true;
    player.cursorItemIconID = ItemID::PotionOfReturn;
}

bool PotionOfReturnGateInteractionChecker::ShouldBlockInteraction(Player&, Rectangle) {
    return Player::BlockInteractionWithProjectiles() != 0;
}

void PotionOfReturnGateInteractionChecker::PerformInteraction(Player& player, Rectangle) {
    player.DoPotionOfReturnReturnToOriginalUsePosition();
}

bool PotionOfReturnHelper::TryGetGateHitbox(const Player& player, Rectangle& homeHitbox) {
    const std::optional<Vector2>& home = player.PotionOfReturnHomePosition;
    // For a home at (1000, 500) the gate is centred on (1000, 479) and spans 988 to 1012 across
    // and 459 to 499 down. Without a home the rectangle is empty.
    homeHitbox = home ? Utils::CenteredRectangle(*home + Vector2(0, -21), Vector2(24, 40)) : Rectangle();
    return home.has_value();
}

} // namespace sod
