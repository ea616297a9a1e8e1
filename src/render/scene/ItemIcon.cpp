/*
 * Draws an item's icon in up to three layers that share one frame, centre and scale: the picture,
 * its colour tint and a glow. The scale shrinks large frames to the limit and then takes in the
 * item's pulse, which also dims the light. The GetItemLight overloads all end in the one that
 * takes a type and a scale, so a special light is defined there once for all callers.
 */
#include "render/scene/ItemIcon.h"

#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/Item.h"
#include "game/state/DrawAnimation.h"
#include "game/state/ItemAnimations.h"
#include "game/state/Pulses.h"
#include "game/state/requests/SlotRequests.h"

namespace sod::ItemSlot {

float DrawItemIcon(const Item& item, int context, SpriteBatch& spriteBatch, Vector2 center, float scale,
                   float sizeLimit, Color environmentColor) {
    // The range test relies on the ids of the shellphone's variants being consecutive.
    const bool isShellphone = item.type >= ItemID::Shellphone && item.type <= ItemID::ShellphoneHell;
    const int pictured = context == Context::InWorld && isShellphone ? ItemID::ShellphoneDummy : item.type;
    Main::LoadItem(pictured);
    Texture2D& texture = Deref(TextureAssets::Item[pictured].Value());
    const auto& animation = Main::itemAnimations[pictured];
    const Rectangle frame = animation ? animation->GetFrame(texture) : Utils::Frame(texture);

    Color light;
    float finalScale = 1;
    DrawItem_GetColorAndScale(item, scale, environmentColor, sizeLimit, frame, light, finalScale);
    const auto drawLayer = [&](TextureRef layer, Color color) {
        spriteBatch.Draw(layer, center, frame, color, 0, frame.Size() * 0.5f, finalScale);
    };

    drawLayer(texture, item.GetAlpha(light));
    if (item.color != Color::Transparent) {
        // In the hotbar the tint is worked out from a fully opaque environment colour, so a faded
        // slot does not weaken it at this point.
        drawLayer(texture,
                  item.GetColor(context == Context::HotbarItem ? Color(environmentColor, 255) : environmentColor));
    }
    if (item.type >= ItemID::FishingBobberGlowingStar && item.type <= ItemID::FishingBobberGlowingRainbow) {
        // The glow masks must stay in the same order as the bobbers, since the distance from the
        // first bobber picks the mask.
        const int glow = GlowMaskID::FishingBobberGlowingStar + item.type - ItemID::FishingBobberGlowingStar;
        drawLayer(TextureAssets::GlowMask[glow].Value(),
                  item.type == ItemID::FishingBobberGlowingRainbow ? Main::DiscoColor() : Color::White);
    }
    return finalScale;
}

void DrawItem_GetColorAndScale(const Item& item, float scale, Color environmentColor, float sizeLimit, Rectangle frame,
                               Color& itemLight, float& finalDrawScale) {
    itemLight = environmentColor;
    float lightScale = 1;
    GetItemLight(itemLight, lightScale, item);

    const float longestSide = ToFloat(Max(frame.Width, frame.Height));
    // A frame of 40 by 20 with a limit of 32 is scaled by 0.8. Smaller frames are not enlarged to
    // fill the limit.
    finalDrawScale = (longestSide > sizeLimit ? sizeLimit / longestSide : 1) * scale * lightScale;
}

void GetItemLight(Color& currentColor, float& scale, int type) {
    // Other types leave colour and scale as the caller set them, and the check guards the set
    // lookup below.
    if (type < 0 || type >= ItemID::Count) {
        return;
    }

    if (IsAnyOf(type, {ItemID::RainbowBrick, ItemID::RainbowBrickWall, ItemID::RainbowMossBlock,
                       ItemID::RainbowMossBlockWall, ItemID::RainbowMoss})) {
        currentColor = Main::DiscoColor();
    }
    // This is tested apart from the rainbow colour, so a rainbow item in the pulse set does both;
    // the moss is held steady.
    if (type != ItemID::RainbowMoss && ItemID::Sets::ItemIconPulse[type]) {
        scale = Main::essScale;
        currentColor *= scale;
    } else if (IsAnyOf(type, {ItemID::Heart, ItemID::Star, ItemID::ManaCloakStar})) {
        // A gentler pulse: an essScale of 0.8 gives 0.95.
        scale = Main::essScale * 0.25f + 0.75f;
        currentColor *= scale;
    }
}

void GetItemLight(Color& currentColor, float& scale, const Item& item) {
    GetItemLight(currentColor, scale, item.type);
}

void GetItemLight(Color& currentColor, int type) {
    // The scale is dropped here, but the colour still carries the pulse.
    float scale = 1;
    GetItemLight(currentColor, scale, type);
}

void GetItemLight(Color& currentColor, const Item& item) {
    GetItemLight(currentColor, item.type);
}

} // namespace sod::ItemSlot
