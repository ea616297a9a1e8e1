// What furniture puts on show: framed items, racked weapons, dishes, outfits, and a few glows.
#include "base/utils/Angles.h"
#include "base/utils/ColorMath.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "game/state/CritterCages.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/requests/SlotRequests.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "render/scene/ItemFrames.h"
#include "render/scene/ItemIcon.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/SpecialDraws.h"

namespace sod {
namespace {

/// Null when the cell has no entity, or one of another kind.
template <class Entity>
Entity* EntityAt(int x, int y) {
    // The lookup is by one exact cell, so callers must pass the cell under which the entity is
    // stored.
    const auto found = TileEntity::ByPosition.find(TileEntity::GetKey(x, y));
    return found == TileEntity::ByPosition.end() ? nullptr : dynamic_cast<Entity*>(found->second.get());
}

/// Null when there is nothing on show.
template <class Holder>
const Item* HeldItem(const TileDrawInfo& draw) {
    const Holder* holder = EntityAt<Holder>(draw.x, draw.y);
    // The result points into the entity itself, so it lasts no longer than the entity does.
    return holder && !holder->item.IsAir() ? &holder->item : nullptr;
}

// Lets each entity of one kind draw itself, in a batch that the guard ends on every way out.
// Immediate mode sends each sprite off as it is drawn, so state that an entity changes between
// sprites takes effect at once. Anchors without a matching entity are skipped.
template <class Entity>
void DrawOutfits(TileDrawing::TileCounterType kind) {
    SpriteBatch& batch = *Main::spriteBatch;
    BeginWorldBatch(batch, SpriteSortMode::Immediate);
    const ScopeGuard end([&batch] { batch.End(); });
    for (const Point anchor : TileDrawing::SpecialPoints(kind)) {
        if (Entity* entity = EntityAt<Entity>(anchor.X, anchor.Y)) {
            entity->Draw(anchor.X, anchor.Y);
        }
    }
}

void DrawLitItem(const TileDrawInfo& draw, const Item& item, Texture2D* texture, SpritePose pose) {
    const Color light = Lighting::GetColor(draw.x, draw.y);
    Color itemLight = light;
    float pulse = 1;
    // Light and pulse go in as the plain light of the cell and 1, and may come back changed for
    // the first pass.
    ItemSlot::GetItemLight(itemLight, pulse, item);

    pose.scale *= pulse;
    pose.Draw(draw.spriteBatch, texture, itemLight);
    // A tinted item gets a second pass on top, which starts from the unaltered light of the cell
    // and not from itemLight.
    if (item.color != Color()) {
        pose.Draw(draw.spriteBatch, texture, item.GetColor(light));
    }
}

void DrawFramedItem(const TileDrawInfo& draw, const Item& item) {
    ItemSlot::DrawItemIcon(item, ItemSlot::Context::InWorld, draw.spriteBatch, draw.CellCorner() + Vector2(16, 16),
                           item.scale, 20, Lighting::GetColor(draw.x, draw.y));
}

void DrawRackedWeapon(const TileDrawInfo& draw, const Item& item) {
    constexpr float kRackSize = 40;
    Texture2D* texture = nullptr;
    Rectangle frame;
    Main::GetItemDrawFrame(item.type, texture, frame);

    // Shrinks long weapons but never enlarges short ones: with a longer side of 80 the fit is 40 /
    // 80 = 0.5, with 30 it is 40 / 40 = 1. The inner maximum also keeps the divisor from being 0.
    const float fit = kRackSize / Max(ToFloat(Max(frame.Width, frame.Height)), kRackSize);
    // The origin is the middle of the picture, so weapons of any size stay centred on the same
    // spot. From a frameX of 54, three columns of 18, the picture is mirrored.
    DrawLitItem(draw, item, texture,
                {.position = draw.CellCorner() + Vector2(24, 24),
                 .source = frame,
                 .origin = {frame.Width / 2, frame.Height / 2},
                 .scale = fit * item.scale,
                 .effects = draw.tileCache.frameX() >= 54 ? SpriteEffects::FlipHorizontally : SpriteEffects::None});
}

void DrawDish(const TileDrawInfo& draw, const Item& item) {
    // The picture has to be requested before its value is read. One that is still null is passed
    // over, since its size is needed below.
    Main::LoadItem(item.type);
    Texture2D* texture = TextureAssets::Item[item.type].Value();
    if (!texture) {
        return;
    }

    // The last of a food's three pictures shows it served.
    const int pictures = ItemID::Sets::IsFood[item.type] ? 3 : 1;
    // The pictures are stacked, and the last index follows from their number: row 2 of 3 for food,
    // row 0 of 1 for the rest.
    const Rectangle frame = Utils::Frame(*texture, 1, pictures, 0, pictures - 1);
    DrawLitItem(draw, item, texture,
                {.position = draw.CellCorner() + Vector2(8, 18),
                 .source = frame,
                 .origin = {frame.Width / 2, frame.Height},
                 .effects = draw.tileCache.frameX() == 0 ? SpriteEffects::FlipHorizontally : SpriteEffects::None});
}

void DrawSunOrb(const TileDrawInfo& draw) {
    if (Texture2D* orb = TextureAssets::SunOrb.Value()) {
        const int pulse = Main::mouseTextColor;
        // Alpha 0 makes a premultiplied colour add to what is behind it, so the orb glows and
        // covers nothing.
        draw.spriteBatch.Draw(orb, draw.CellCorner() + Vector2(8, -36), Color(pulse, pulse, pulse, 0),
                              Main::sunCircle(), Vector2(orb->Width / 2, orb->Height / 2), 1);
    }
}

void DrawLunarStationGlow(const TileDrawInfo& draw) {
    constexpr int kTicksPerFrame = 60;
    Texture2D* sheet = TextureAssets::GlowMask[GlowMaskID::LunarCraftingStation].Value();
    if (!sheet) {
        return;
    }

    // Each frame fades into the next over 60 ticks. At 150 ticks frame is 2 and fade 0.5, so rows
    // 2 and 3 are both drawn at half strength; after row 3 the remainder leads back to row 0.
    const int ticks = Main::tileFrame[TileID::LunarCraftingStation];
    const int frame = ticks / kTicksPerFrame;
    const float fade = ToFloat(ticks % kTicksPerFrame) / kTicksPerFrame;
    const Vector2 position = draw.CellCorner() + Vector2(0, 10);
    draw.spriteBatch.Draw(sheet, position, Utils::Frame(*sheet, 1, 4, 0, frame), Color::White * (1 - fade));
    draw.spriteBatch.Draw(sheet, position, Utils::Frame(*sheet, 1, 4, 0, (frame + 1) % 4), Color::White * fade);
}

void DrawEmpressButterfly(const TileDrawInfo& draw) {
    constexpr int kCopies = 6;
    constexpr int kRareButterflies = 8;
    Main::critterCage = true;
    const int variation = GetWaterAnimalCageFrame(draw.x, draw.y, draw.tileCache.frameX(), draw.tileCache.frameY());
    const SpritePose pose{.position = draw.CellCorner() + Vector2(0, 2),
                          .source = {0, Main::butterflyCageFrame(kRareButterflies, variation) * 34, 32, 32}};
    Texture2D* sheet = TextureAssets::Extra[ExtrasID::EmpressButterflyJar].Value();

    pose.Draw(draw.spriteBatch, sheet, Color::White);
    for (int copy = 0; copy < kCopies; copy++) {
        // One share sets both direction and hue: copy 3 has 0.5, which moves it 4 pixels to the
        // left and puts its hue half way round the colour circle from copy 0.
        const float share = ToFloat(copy) / kCopies;
        const Color hue = Main::hslToRgb(std::fmod(share + Main::GlobalTimeWrappedHourly, 1.0f), 1, 0.5f);
        pose.Moved(Utils::ToRotationVector2(share * MathHelper::TwoPi) * 4)
            .Draw(draw.spriteBatch, sheet, Utils::MultiplyRGBA(Color(127, 127, 127, 0), hue) * 0.5f);
    }
    pose.Draw(draw.spriteBatch, sheet, Color(255, 255, 255, 0) * 0.1f);
}

} // namespace

void DrawSpecialTilesLegacy(TileDrawInfo& draw, std::span<const Point> points) {
    const auto drawHeld = [&draw](const Item* item, void (*drawItem)(const TileDrawInfo&, const Item&)) {
        if (item) {
            drawItem(draw, *item);
        }
    };

    for (const Point point : points) {
        // MoveTo has to come first: the switch and the helpers read the type, frame and position
        // of the current cell from draw.
        draw.MoveTo(point.X, point.Y);
        switch (draw.typeCache) {
        case TileID::LihzahrdAltar:
            DrawSunOrb(draw);
            break;
        case TileID::ItemFrame:
            drawHeld(HeldItem<TEItemFrame>(draw), DrawFramedItem);
            break;
        case TileID::LunarCraftingStation:
            DrawLunarStationGlow(draw);
            break;
        case TileID::WeaponsRack2:
            drawHeld(HeldItem<TEWeaponsRack>(draw), DrawRackedWeapon);
            break;
        case TileID::FoodPlatter:
            drawHeld(HeldItem<TEFoodPlatter>(draw), DrawDish);
            break;
        case TileID::EmpressButterflyJar:
            DrawEmpressButterfly(draw);
            break;
        default:
            break;
        }
    }
}

void DrawEntities_HatRacks() {
    // The entity type and the kind of point have to match, or the cast in EntityAt yields null and
    // nothing is drawn.
    DrawOutfits<TEHatRack>(TileDrawing::TileCounterType::HatRack);
}

void DrawEntities_DisplayDolls() {
    DrawOutfits<TEDisplayDoll>(TileDrawing::TileCounterType::DisplayDoll);
}

} // namespace sod
