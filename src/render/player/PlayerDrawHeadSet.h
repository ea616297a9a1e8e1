// A player's head alone, always upright, for maps and lists.
#pragma once

#include "render/player/PlayerDrawSet.h"

namespace sod {

struct PlayerDrawHeadSet {
    int DrawDataCount = 0;
    /// The caller's.
    std::span<sod::DrawData> DrawData;
    const Player* drawPlayer = nullptr;
    int cHead = 0, cFace = 0, cFaceHead = 0, cFaceFlower = 0, cUnicornHorn = 0, cAngelHalo = 0, cBeard = 0;
    int skinVar = 0;
    int hairShaderPacked = 0;
    int skinDyePacked = 0;
    float scale = 1;
    Color colorEyeWhites, colorEyes, colorHair, colorHead, colorArmorHead, colorDisplayDollSkin;
    SpriteEffects playerEffect = SpriteEffects::None;
    Vector2 headVect;
    /// The standing pose.
    Rectangle bodyFrameMemory;
    bool fullHair = false, hatHair = false, hideHair = false;
    bool helmetIsTall = false, helmetIsOverFullHair = false, helmetIsNormal = false;
    bool drawUnicornHorn = false, drawAngelHalo = false;
    Vector2 Position, hairOffset, helmetOffset;

    /// Fills a fresh set for a head at (X, Y) on the screen.
    void BoringSetup(const Player& player, std::span<sod::DrawData> drawData, float X, float Y, float alpha,
                     float headScale);

    Rectangle HairFrame() const {
        return {bodyFrameMemory.X, bodyFrameMemory.Y, bodyFrameMemory.Width, bodyFrameMemory.Height - 1};
    }
    std::span<sod::DrawData> Entries() const { return DrawData.first(DrawDataCount); }
    /// An entry that there is no room for is dropped.
    void AddDrawData(const sod::DrawData& entry);
};

namespace PlayerDrawHeadLayers {

/// Runs every layer of the head, from the back to the front.
void DrawPlayer_UseHeadLayers(PlayerDrawHeadSet& set);
/// Draws the entries into the main batch, which must be in immediate mode for dyes to show.
void DrawPlayer_RenderAllLayers(PlayerDrawHeadSet& set);
/// The same for any entries of this player.
void RenderEntries(const Player& player, std::span<const DrawData> entries);

} // namespace PlayerDrawHeadLayers
} // namespace sod
