#pragma once

namespace sod {

class Camera;
class Player;

class IPlayerRenderer {
public:
    virtual ~IPlayerRenderer() = default;

    /// Begins and ends the batches that it needs.
    virtual void DrawPlayers(Camera& camera, std::span<Player* const> players) = 0;
    /// Into the batch that the caller has begun.
    virtual void DrawPlayer(Camera& camera, Player& drawPlayer, Vector2 position, float rotation,
                            Vector2 rotationOrigin, float shadow = 0, float scale = 1) = 0;
};

namespace Main {

IPlayerRenderer& PlayerRenderer();

/// Draws the gates that potions of return leave behind.
IPlayerRenderer& PotionOfReturnRenderer();

} // namespace Main
} // namespace sod
