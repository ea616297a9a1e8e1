#include "content/assets/TextureAssets.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/Texture2D.h"
#include "game/camera/Camera.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "render/player/PlayerDrawHeadSet.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/player/PlayerDrawLayers.h"
#include "render/player/PlayerRenderer.h"
#include "render/player/SettingsForCharacterPreview.h"
#include "support/BootedGame.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using namespace ArmorIDs;

class PlayerDrawing : public testing::Test {
protected:
    PlayerDrawing() {
        player.socialIgnoreLight = true;
        player.lastVisualizedSelectedItem.SetDefaults(ItemID::WoodenBow);
    }

    std::span<DrawData> Collect(float shadow = 0) {
        set = {};
        set.BoringSetup(player, cache, dust, gore, {100, 100}, shadow, 0, {});
        PlayerDrawLayers::DrawPlayer_UseNormalLayers(set);
        return set.Entries();
    }

    std::vector<DrawData> EntriesOf(const Asset<Texture2D>& texture) {
        std::vector<DrawData> found;
        std::ranges::copy_if(Collect(), std::back_inserter(found),
                             [&](const DrawData& entry) { return entry.texture == texture.Value(); });
        return found;
    }

    static testing::AssertionResult AllInsideTheirImages(std::span<const DrawData> entries) {
        for (const DrawData& entry : entries) {
            if (!entry.texture) {
                return testing::AssertionFailure() << "an image is absent";
            }
            if (!Rectangle(0, 0, entry.texture->Width, entry.texture->Height).Contains(entry.sourceRect)) {
                return testing::AssertionFailure() << entry.sourceRect.ToString() << " leaves an image of "
                                                   << entry.texture->Width << " by " << entry.texture->Height;
            }
        }
        return testing::AssertionSuccess();
    }

    /// Wears each id in turn, standing, aiming, jumping and walking.
    template <class Id>
    void Sweep(const char* name, Id& slot, int count, std::pair<int, int> unused = {}) {
        const ScopedValue restore(slot, slot);
        for (int id = 1; id < count; id++) {
            if (id >= unused.first && id <= unused.second) {
                continue;
            }
            slot = static_cast<Id>(id);
            for (const int pose : {0, 3, 5, 19}) {
                player.bodyFrame.Y = player.legFrame.Y = pose * 56;
                player.itemAnimation = pose == 3 ? 9 : 0;
                EXPECT_TRUE(AllInsideTheirImages(Collect())) << name << " " << id << " in pose " << pose;
            }
            PlayerDrawHeadSet head;
            head.BoringSetup(player, cache, 0, 0, 1, 1);
            PlayerDrawHeadLayers::DrawPlayer_UseHeadLayers(head);
            EXPECT_TRUE(AllInsideTheirImages(head.Entries())) << name << " " << id << " on a head";
        }
    }

    BootedGame game;
    Player player;
    PlayerDrawSet set;
    std::vector<DrawData> cache{1024};
    List<int> dust;
    List<int> gore;
};

TEST_F(PlayerDrawing, ArmsTurnWithWhatTheyAim) {
    struct Case {
        int item;
        int turnedPieces;
    };
    // The back hand is drawn behind a bow, and its fingers over it.
    player.itemAnimation = 9;
    player.itemRotation = 0.4f;
    player.bodyFrame.Y = 3 * 56;
    for (const auto& [item, turnedPieces] :
         {Case{ItemID::WoodenBow, 3}, Case{ItemID::Musket, 2}, Case{ItemID::Spear, 2}, Case{ItemID::RubyStaff, 1},
          Case{ItemID::IronPickaxe, 0}}) {
        player.lastVisualizedSelectedItem.SetDefaults(item);
        const std::vector<DrawData> skin = EntriesOf(TextureAssets::Players(0, PlayerTextureID::ArmSkin));
        EXPECT_EQ(std::ranges::count(skin, player.itemRotation, &DrawData::rotation), turnedPieces) << item;
    }
}

TEST_F(PlayerDrawing, OnlyAPoleIsHeldWithoutThePictureOfItsLine) {
    for (const int type :
         {ItemID::Torch, ItemID::Candle, ItemID::Glowstick, ItemID::Umbrella, ItemID::WoodFishingPole}) {
        Item item;
        item.SetDefaults(type);
        item.holdStyle = ItemHoldStyleID::HoldFront;
        item.clientClone(player.lastVisualizedSelectedItem);
        const std::vector<DrawData> held = EntriesOf(TextureAssets::Item[type]);
        ASSERT_FALSE(held.empty()) << type;
        EXPECT_EQ(held[0].sourceRect.Width < held[0].texture->Width, type == ItemID::WoodFishingPole) << type;
    }
}

TEST_F(PlayerDrawing, EverythingThatCanBeWornHasItsPicture) {
    player.velocity.Y = 1;
    Sweep("variant", player.skinVariant, PlayerVariantID::Count);
    Sweep("hair", player.hair, Main::maxHairStyles);
    Sweep("head", player.head, Head::Count);
    Sweep("body", player.body, Body::Count, {Body::BeetleShell + 1, Body::Gi - 1});
    Sweep("legs", player.legs, Legs::Count);
    Sweep("hand on", player.handon, HandOn::Count);
    Sweep("hand off", player.handoff, HandOff::Count);
    Sweep("back", player.back, Back::Count);
    Sweep("front", player.front, Front::Count);
    Sweep("shoe", player.shoe, Shoe::Count);
    Sweep("waist", player.waist, Waist::Count);
    Sweep("shield", player.shield, Shield::Count);
    Sweep("neck", player.neck, Neck::Count);
    Sweep("face", player.face, Face::Count);
    Sweep("balloon", player.balloon, Balloon::Count);
    Sweep("beard", player.beard, Beard::Count);
    Sweep("wings", player.wings, Wing::Count);
}

TEST_F(PlayerDrawing, SittingLegsAreThreeStripsThatStepForward) {
    const auto& pants = TextureAssets::Players(0, PlayerTextureID::Pants);
    const Vector2 standing = EntriesOf(pants).at(0).position;
    set.isSitting = true;
    set.DrawDataCacheCount = 0;
    PlayerDrawLayers::DrawSittingLegs(set, pants, Color::White, 0);

    ASSERT_EQ(set.DrawDataCacheCount, 3);
    const Rectangle strips[] = {{0, 46, 40, 10}, {0, 44, 40, 2}, {0, 42, 40, 2}};
    for (int i = 0; i < 3; i++) {
        EXPECT_EQ(cache[i].sourceRect, strips[i]);
        EXPECT_EQ(cache[i].position, standing + Vector2((6 - 2 * i) * player.direction, 42));
    }
}

TEST_F(PlayerDrawing, PlayersSeeThemselvesInTheDeepestDark) {
    player.socialIgnoreLight = false;
    Main::gameMenu() = false;
    for (const bool isOneself : {false, true}) {
        player.whoAmI = Main::myPlayer() + !isOneself;
        Collect();
        EXPECT_EQ(set.colorEyeWhites.R > 0, isOneself);
    }
}

TEST_F(PlayerDrawing, AfterimagesShowNoSkinAndGiveOffNoDust) {
    player.socialIgnoreLight = false;
    player.burned = true;
    Collect(0.5f);
    EXPECT_EQ(set.colorHead, Color::Transparent);
    EXPECT_EQ(dust.Count(), 0);
    Collect();
    EXPECT_EQ(dust.Count(), 1);
}

TEST_F(PlayerDrawing, ARaisedShieldHasARingAndAParryOneMoreCopy) {
    player.shield = Shield::CobaltShield;
    const auto& shield = TextureAssets::AccShield[Shield::CobaltShield];
    EXPECT_EQ(EntriesOf(shield).size(), 1u);
    player.shieldRaised = true;
    EXPECT_EQ(EntriesOf(shield).size(), 5u);
    player.shieldParryTimeLeft = 20;
    EXPECT_EQ(EntriesOf(shield).at(5).scale, Vector2(2.5f));
}

TEST_F(PlayerDrawing, DyesAndAfterimagesLeaveTheBatchEndedAndPlain) {
    player.position = Main::screenPosition() + Vector2(100);
    player.body = Body::NebulaBreastplate;
    player.cBody = 1;
    player.skinDyePacked = PackShader(PaintID::RedPaint, PlayerDrawHelper::ShaderConfiguration::TilePaintID);
    player.armorEffectDrawShadow = player.armorEffectDrawShadowSubtle = player.shadowDodge = true;
    player.shadowDodgeCount = 1;
    player.electrified = player.iceBarrier = player.setForbidden = player.frozen = true;
    EXPECT_TRUE(AllInsideTheirImages(Collect()));

    Camera camera;
    Player* const players[] = {&player};
    Main::PlayerRenderer().DrawPlayers(camera, players);
    EXPECT_EQ(player.shadowDodgeCount, 1);
    ASSERT_FALSE(Main::spriteBatch->IsBegun());

    Main::spriteBatch->Begin();
    Main::PlayerRenderer().DrawPlayerHead(camera, player, {50, 50}, 1, 2, Color::White);
    Main::spriteBatch->End();
    EXPECT_EQ(Main::spriteBatch->OverloadedEffectPass, nullptr);
    EXPECT_EQ(EffectPass::BoundEffect, Main::pixelShader()->CurrentTechnique.Passes[0]);
}

TEST_F(PlayerDrawing, AHeadOnAMapOrPageStaysInPlaceWhenItsOwnerIsDead) {
    const auto places = [this] {
        PlayerDrawHeadSet head;
        head.BoringSetup(player, cache, 0, 0, 1, 1);
        PlayerDrawHeadLayers::DrawPlayer_UseHeadLayers(head);
        std::vector<std::pair<Vector2, float>> found;
        for (const DrawData& entry : head.Entries()) {
            found.emplace_back(entry.position, entry.rotation);
        }
        return found;
    };
    const auto alive = places();
    ASSERT_FALSE(alive.empty());
    player.headPosition = {70, -30};
    player.headRotation = 2;
    EXPECT_EQ(places(), alive);
}

TEST(CharacterPreviewSettings, ABouncingLoopRunsThereAndBack) {
    const SettingsForCharacterPreview settings{.Selected = {2, 4, 1, true}};
    Projectile pet;
    for (const int frame : {3, 4, 5, 4, 3, 2, 3}) {
        settings.ApplyTo(pet, true);
        EXPECT_EQ(pet.frame, frame);
    }
}

} // namespace
} // namespace sod
