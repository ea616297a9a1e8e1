#pragma once

namespace sod {

class Camera;
class Player;

class IPlayerRenderer {
public:
    virtual ~IPlayerRenderer() = default;

    /// Draws players in the world, with their afterimages. Begins and ends the batches that it needs.
    virtual void DrawPlayers(Camera& camera, std::span<Player* const> players) = 0;
    /// Draws an outlined head at a screen position. The main batch must be begun, and is left in immediate mode.
    virtual void DrawPlayerHead(Camera& camera, Player& player, Vector2 position, float alpha = 1, float scale = 1,
                                Color borderColor = {}) = 0;
    /// Draws one image of a player, whose hitbox has its corner at a world position, scaled about the feet. The main
    /// batch must be begun, and is left in either mode.
    virtual void DrawPlayer(Camera& camera, Player& player, Vector2 position, float rotation, Vector2 rotationOrigin,
                            float shadow = 0, float scale = 1, std::span<Vector2> positionalOffsets = {}) = 0;
};

namespace Main {

IPlayerRenderer& PlayerRenderer();

/// Draws the gates that potions of return leave behind.
IPlayerRenderer& PotionOfReturnRenderer();

} // namespace Main
} // namespace sod
