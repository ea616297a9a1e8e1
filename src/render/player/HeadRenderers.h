// Outlined heads by way of render targets. No such target is ever prepared, so these only take requests: maps and lists
// draw heads with `IPlayerRenderer::DrawPlayerHead`, or straight from their textures.
#pragma once

#include "content/assets/Asset.h"
#include "framework/graphics/DrawData.h"
#include "render/effects/ARenderTargetContentByRequest.h"

#include <vector>

namespace sod {

class Camera;
class Entity;
class Player;

/// Where the copies that outline a head go, in steps.
inline constexpr Vector2 kOuterOutlineRing[] = {{-2, 0}, {-1, -1}, {-1, 1}, {0, -2}, {0, 2}, {1, -1}, {1, 1}, {2, 0}};
inline constexpr Vector2 kInnerOutlineRing[] = {{-1, 0}, {0, -1}, {0, 1}, {1, 0}};

class AnOutlinedDrawRenderTargetContent : public ARenderTargetContentByRequest {
public:
    void UseColor(Color color) { _borderColor = color; }
    virtual void DrawTheContent(SpriteBatch& spriteBatch) = 0;

protected:
    void HandleUseReqest(GraphicsDevice&, SpriteBatch&) override {}

    int width = 84;
    int height = 84;
    Color _borderColor = Color::White;
};

class PlayerHeadDrawRenderTargetContent : public AnOutlinedDrawRenderTargetContent {
public:
    /// The player is borrowed for the frame.
    void UsePlayer(const Player& player) { _player = &player; }
    void DrawTheContent(SpriteBatch& spriteBatch) override;

private:
    const Player* _player = nullptr;
};

class NPCHeadDrawRenderTargetContent : public AnOutlinedDrawRenderTargetContent {
public:
    void SetTexture(Texture2D* texture);
    void DrawTheContent(SpriteBatch& spriteBatch) override;

private:
    Texture2D* _theTexture = nullptr;
};

class MapHeadRenderer : public INeedRenderTargetContent {
public:
    bool IsReady() const override { return !_anyDirty; }
    void PrepareRenderTarget(GraphicsDevice& device, SpriteBatch& spriteBatch) override;
    void Reset() override;

    void DrawPlayerHead(Camera& camera, const Player& player, Vector2 position, float alpha = 1, float scale = 1,
                        Color borderColor = {});
    /// Puts a dark and a coloured outline under the entries of the head being drawn.
    void CreateOutlines(float alpha, float scale, Color borderColor);

private:
    void RenderDrawData(const Player& player);

    bool _anyDirty = false;
    Array<PlayerHeadDrawRenderTargetContent, 255> _playerRenders;
    std::vector<DrawData> _drawData;
};

class NPCHeadRenderer : public INeedRenderTargetContent {
public:
    explicit NPCHeadRenderer(std::span<const Asset<Texture2D>> heads) : _matchingArray(heads) {
        NPCHeadRenderer::Reset();
    }

    bool IsReady() const override { return false; }
    void PrepareRenderTarget(GraphicsDevice& device, SpriteBatch& spriteBatch) override;
    void Reset() override;

    void DrawWithOutlines(const Entity& entity, int headId, Vector2 position, Color color, float rotation, float scale,
                          SpriteEffects effects);

private:
    std::span<const Asset<Texture2D>> _matchingArray;
    std::vector<std::unique_ptr<NPCHeadDrawRenderTargetContent>> _contents;
};

namespace Main {

inline std::shared_ptr<NPCHeadRenderer> TownNPCHeadRenderer;
inline std::shared_ptr<NPCHeadRenderer> BossNPCHeadRenderer;
inline const std::shared_ptr<MapHeadRenderer> MapPlayerRenderer = std::make_shared<MapHeadRenderer>();

} // namespace Main

} // namespace sod
