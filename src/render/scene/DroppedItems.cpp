/*
 * Draws the items that lie in the world. For each one, DrawItem gets a texture and a frame, places
 * and colours the sprite, and then lays the auras, the item and its glows over one another in that
 * order. Drawing also moves the state on: it advances an animation counter for the item's slot and
 * may leave sparkling dust. Both follow the ticks of the frame, so that the pace does not hang on
 * the frame rate. The main batch has to be open.
 */
#include "render/scene/DroppedItems.h"

#include "content/assets/ItemGlow.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TextureIDs.h"
#include "framework/runner/OncePerFrame.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/items/DroppedItemSlots.h"
#include "game/items/ItemSize.h"
#include "game/state/DrawAnimation.h"
#include "game/state/GameRandom.h"
#include "game/state/ItemAnimations.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/world/light/Lighting.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/ItemIcon.h"
#include "render/scene/SceneState.h"

namespace sod::Main {
namespace {

// The position is the centre on the screen, since half the frame is the origin, so turning and
// scaling leave the centre in place.
struct ItemSprite {
    Texture2D* texture = nullptr;
    Rectangle frame;
    Vector2 position;
    float rotation = 0;
    float scale = 1;

    void Draw(Color color, Vector2 offset = Vector2::Zero) const {
        spriteBatch->Draw(texture, position + offset, frame, color, rotation, frame.Size() / 2, scale);
    }
};

// Relies on the coins having consecutive ids, as do the lookups of their textures and their dust.
bool IsCoin(int type) {
    return type >= ItemID::CopperCoin && type <= ItemID::PlatinumCoin;
}

void DrawItem_AnimateSlot(int slot, int gameFramesPerSpriteFrame, int spriteFramesAmount) {
    // Each slot has its own turn, so that one item does not use up another's.
    static Array<OncePerFrame, maxItems + 1> turns;
    if (turns[slot].IsDue()) {
        // With 6 ticks and 8 frames the counter runs from 0 to 47. Two ticks after 47 it is at 1,
        // so no tick is lost at the wrap.
        itemFrameCounter[slot] =
            (itemFrameCounter[slot] + ticksInFrame) % (gameFramesPerSpriteFrame * spriteFramesAmount);
    }
}

/// The texture and the frame, and one tick of the slot's animation.
ItemSprite DrawItem_GetBasics(int type, int slot) {
    // The ids in this range share one picture. The animation is still looked up by the real type.
    const int pictured = type >= ItemID::Shellphone && type <= ItemID::ShellphoneHell ? ItemID::ShellphoneDummy : type;
    LoadItem(pictured);
    Texture2D* texture = TextureAssets::Item[pictured].Value();
    const DrawAnimation* animation = itemAnimations[type].get();

    if (IsCoin(type)) {
        texture = TextureAssets::Coin[type - ItemID::CopperCoin].Value();
        animation = &_coinOnWorldAnimation();
        DrawItem_AnimateSlot(slot, 6, 8);
    } else if (type == ItemID::MonkStaffT3) {
        // The item itself shows its whole texture. The counter runs on regardless, for the glow
        // that DrawGlowsAndMarkers draws from it.
        animation = nullptr;
        DrawItem_AnimateSlot(slot, 5, 3);
    } else if (animation && type == ItemID::FallenStar) {
        DrawItem_AnimateSlot(slot, animation->TicksPerFrame, 2 * animation->FrameCount - 1);
    } else if (animation && (ItemID::Sets::AnimatesAsSoul[type] || ItemID::Sets::NebulaPickup[type])) {
        DrawItem_AnimateSlot(slot, animation->TicksPerFrame, animation->FrameCount);
    } else {
        // The slot may have held something animated before.
        itemFrameCounter[slot] = 0;
    }
    return {.texture = texture,
            .frame =
                animation ? animation->GetFrame(Deref(texture), itemFrameCounter[slot]) : Utils::Frame(Deref(texture))};
}

void Sparkle(const Item& lying, Color light) {
    const bool sparkles = IsCoin(lying.type) || lying.type == ItemID::Heart || lying.type == ItemID::ManaCrystal;
    // An item that an earlier view has shown does not sparkle again for this one.
    if (!sparkles || gamePaused || !IsWindowActive() || light.R <= 60 || IsInEarlierView(lying.Center())) {
        return;
    }
    // Brightness and speed both raise the chance. In full light the limit is 255 / 50 = 5, so a
    // resting item sparkles on 5 of 500 rolls. At a speed of 3 it is 35 of 500.
    if (rand().Next(500) - (Abs(lying.velocity.X) + Abs(lying.velocity.Y)) * 10 >= light.R / 50) {
        return;
    }
    Dust& glint = IsCoin(lying.type) ? Dust::NewDustDirect(lying.position, lying.width, lying.height,
                                                           DustID::CopperCoin + lying.type - ItemID::CopperCoin)
                                     : Dust::NewDustDirect(lying.position, lying.width, lying.height,
                                                           DustID::TintableDustLighted, 0, 0, 254, Color::White, 0.5f);
    glint.velocity = Vector2::Zero;
}

/// Two rings of copies that circle the item and breathe once in `period` seconds.
void DrawAura(const Item& lying, const ItemSprite& sprite, float period, float outerStep, Color outer, Color inner) {
    // Rises from 0 to 2 within a period, and the next line folds it. With a period of 4, second 3
    // gives 1.5, which folds to 0.5 and makes a breath of 0.75. The breath stays between 0.5 and
    // 1.
    const float phase = std::fmod(GlobalTimeWrappedHourly, period) / (period / 2);
    const float breath = (phase >= 1 ? 2 - phase : phase) * 0.5f + 0.5f;
    const float turns = lying.timeSinceItemSpawned / 240.0f + GlobalTimeWrappedHourly * 0.04f;
    const auto ring = [&](float radius, float step, Color color) {
        // The step is a part of a full turn, so 0.25 gives four copies and 0.34 gives three.
        for (float along = 0; along < 1; along += step) {
            sprite.Draw(color, Vector2(0, radius * breath).RotatedBy(ToDouble((turns + along) * MathHelper::TwoPi)));
        }
    };
    ring(8, outerStep, outer);
    ring(4, 0.34f, inner);
}

void DrawAuras(const Item& lying, const ItemSprite& sprite) {
    if (ItemID::Sets::BossBag[lying.type]) {
        DrawAura(lying, sprite, 4, 0.25f, {90, 70, 255, 50}, {140, 120, 255, 77});
    } else if (lying.type == ItemID::ManaCloakStar) {
        DrawAura(lying, sprite, 5, 0.34f, {30, 30, 155, 60}, {60, 60, 127, 57});
        sprite.Draw({255, 255, 255, 128});
    } else if (lying.type == ItemID::FallenStar) {
        DrawAura(lying, sprite, 5, 0.25f, {50, 50, 255, 50}, {120, 120, 255, 127});
    }
}

void DrawGlowsAndMarkers(const Item& lying, int slot, const ItemSprite& sprite, Color color) {
    ItemSprite glow = sprite;
    if (Texture2D* mask = GlowOver(Deref(sprite.texture), lying.glowMask); mask && lying.type != ItemID::SpiritFlame) {
        glow.texture = mask;
        glow.Draw(lying.type == ItemID::FishingBobberGlowingRainbow ? DiscoColor() : Color(250, 250, 250, lying.alpha));
    }

    // Lies 0.45 of the frame from the centre towards the lower right and turns with the item. For
    // a frame of 20 by 20 at scale 1 that is (9, 9).
    const Vector2 corner =
        sprite.position + sprite.frame.Size().RotatedBy(ToDouble(sprite.rotation)) * (0.45f * lying.scale);
    if (ItemID::Sets::TrapSigned[lying.type]) {
        spriteBatch->Draw(TextureAssets::Wire.Value(), corner, Rectangle(4, 58, 8, 8), color, 0, Vector2(4), 1.0f);
    }
    if (lying.type == ItemID::MonkStaffT3) {
        glow.texture = TextureAssets::GlowMask[GlowMaskID::MonkStaffT3Item].Value();
        // The counter runs from 0 to 14 for this item, which gives the rows 0 to 2.
        glow.frame = Utils::Frame(Deref(glow.texture), 1, 3, 0, itemFrameCounter[slot] / 5, 0, -2);
        glow.Draw(Color(255, 255, 255, 63) * 0.75f);
    }
    if (ItemID::Sets::DrawUnsafeIndicator[lying.type]) {
        const auto& skull = TextureAssets::Extra[ExtrasID::UnsafeIndicator];
        spriteBatch->Draw(skull.Value(), corner - Vector2(4 * sprite.scale), color, sprite.rotation,
                          Utils::Size(skull) / 2, 1);
    }
}

} // namespace

void DrawItem(Item& lying, int whoami) {
    // An instanced item is shown only to the player that it is reserved for.
    if (!lying.active || lying.IsAir() || (lying.instanced && lying.playerIndexTheItemIsReservedFor != myPlayer())) {
        return;
    }
    ItemSprite sprite = DrawItem_GetBasics(lying.type, whoami);
    const bool isLargeGem =
        (lying.type >= ItemID::LargeAmethyst && lying.type <= ItemID::LargeDiamond) || lying.type == ItemID::LargeAmber;
    const float size = isLargeGem ? 1 : GetSizeOutsideSlot(lying.type);
    // Puts the foot of the picture on the foot of the item's box. With a box 16 high and a frame
    // of 32 at size 1, the centre is at 0 and the lower edge at 16.
    sprite.position =
        lying.position - screenPosition() + Vector2(lying.width / 2, lying.height - size * sprite.frame.Height / 2.0f);
    sprite.rotation = lying.shimmered ? 0 : lying.velocity.X * 0.2f;

    const Color light = Lighting::GetColor(lying.Center().ToTileCoordinates());
    // Fades the item as it shimmers: a time of 0.25 leaves 0.75, and from 1 on nothing is left.
    const float solidity = Clamp(1 - lying.shimmerTime, 0.0f, 1.0f);
    Color color = (lying.shimmered ? Color::White : lying.GetAlpha(light)) * solidity;
    ItemSlot::GetItemLight(color, sprite.scale, lying);
    sprite.scale *= size;
    // One roll for each tick, so a slow frame rate does not make sparkles rarer.
    for (int tick = 0; tick < ticksInFrame; tick++) {
        Sparkle(lying, light);
    }
    DrawAuras(lying, sprite);

    // Comes after the auras and replaces both colour and scale, so that the gem pulses. A
    // mouseTextColor of 200 gives a scale of 1.
    if (isLargeGem) {
        color = Color(250, 250, 250, mouseTextColor / 2) * solidity;
        sprite.scale = mouseTextColor / 1000.0f + 0.8f;
    }
    sprite.Draw(color);
    if (lying.shimmered) {
        // With premultiplied blending, an alpha of 0 adds light and covers nothing, so the item
        // shines brighter.
        sprite.Draw({color, 0});
    }
    if (lying.color != Color{}) {
        sprite.Draw(lying.GetColor(light));
    }
    DrawGlowsAndMarkers(lying, whoami, sprite, color);
}

void DrawItems() {
    for (int i = 0; i < maxItems; i++) {
        // The index doubles as the slot of the animation counter, so the two have to stay the
        // same.
        DrawItem(item[i], i);
    }
}

} // namespace sod::Main
