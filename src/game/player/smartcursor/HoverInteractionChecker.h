#pragma once

namespace sod {

class Player;

/// Lets the player point at and use something that is neither a tile nor an entity.
class AHoverInteractionChecker {
public:
    enum class HoverStatus { NotSelectable, SelectableButNotSelected, Selected };

    virtual ~AHoverInteractionChecker() = default;
    /// Shows the hover effect, and uses the thing on a click. The result says how to outline it.
    HoverStatus AttemptInteraction(Player& player, Rectangle hitbox);

protected:
    virtual std::optional<bool> AttemptOverridingHoverStatus(Player& player, Rectangle hitbox) = 0;
    virtual void DoHoverEffect(Player& player, Rectangle hitbox) = 0;
    virtual bool ShouldBlockInteraction(Player& player, Rectangle hitbox) = 0;
    virtual void PerformInteraction(Player& player, Rectangle hitbox) = 0;
};

class PotionOfReturnGateInteractionChecker final : public AHoverInteractionChecker {
    std::optional<bool> AttemptOverridingHoverStatus(Player& player, Rectangle hitbox) override;
    void DoHoverEffect(Player& player, Rectangle hitbox) override;
    bool ShouldBlockInteraction(Player& player, Rectangle hitbox) override;
    void PerformInteraction(Player& player, Rectangle hitbox) override;
};

namespace PotionOfReturnHelper {
/// The gate that a potion of return left at the player's home; false when there is none.
bool TryGetGateHitbox(const Player& player, Rectangle& homeHitbox);
} // namespace PotionOfReturnHelper

} // namespace sod
