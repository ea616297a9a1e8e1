/*
 * Covers the state a Player carries from tick to tick: effects and their reset, the pose history,
 * loadouts, conversations, and the radial menus. The fixture takes player 0 of a small world, and
 * the tests set fields and then call the same update methods as the simulation. Input is faked by
 * writing the trigger sets and the stick in PlayerInput. Trigger flags stay set until they are
 * changed, so a second update sees the same press again.
 */
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/player/HairstyleUnlocksHelper.h"
#include "game/player/simulation/Tick.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldModes.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

class PlayerRecord : public testing::Test {
protected:
    SmallWorld world;
    Player& player = Main::player[0];
};

TEST_F(PlayerRecord, ResettingClearsEffectsAndKeepsTheRest) {
    player.meleeCrit = 50;
    player.petFlagPigPet = true;
    player.ownedProjectileCounts[ProjectileID::Bomb] = 2;
    player.statLifeMax = 240;
    // Counts down instead of being cleared, so 3 becomes 2.
    player.forcedGravity = 3;
    player.wingTime = 20;
    Player::tileRangeX() = 9;
    // The tile range is static and shared, so resetting a display doll must leave it at 9. Only
    // the reset of a real player below puts it back to 5.
    player.isDisplayDollOrInanimate = true;
    player.ResetEffects();
    EXPECT_EQ(player.meleeCrit, 4);
    EXPECT_FALSE(player.petFlagPigPet);
    EXPECT_EQ(player.ownedProjectileCounts[ProjectileID::Bomb], 0);
    EXPECT_EQ(player.statLifeMax2, 240);
    EXPECT_EQ(player.forcedGravity, 2);
    EXPECT_EQ(player.wingTime, 20);
    EXPECT_EQ(Player::tileRangeX(), 9);
    player.isDisplayDollOrInanimate = false;
    player.ResetEffects();
    EXPECT_EQ(Player::tileRangeX(), 5);
}

TEST_F(PlayerRecord, ShimmerFadesInOverFiftyFourTicks) {
    int ticks = 0;
    for (; player.shimmerTransparency < 0.8f; ++ticks) {
        // The reset clears this flag, so it has to be set again before each tick.
        player.shimmering = true;
        player.ResetEffects();
    }
    EXPECT_EQ(ticks, 54);
    player.ResetEffects();
    // One tick without shimmer takes 0.015 from the cap of 0.8. Rising by the same step, 53 ticks
    // reach only 0.795, which is why 54 are needed.
    EXPECT_FLOAT_EQ(player.shimmerTransparency, 0.785f);
}

TEST_F(PlayerRecord, ALockedAccessorySlotIsShownWhileItHoldsSomething) {
    player.extraAccessory = true;
    // An item left in the slot keeps it visible in a world that does not allow its use. The Master
    // world then allows two.
    player.armor[19].type = ItemID::Gel;
    player.ResetEffects();
    EXPECT_EQ(player.extraAccessorySlots, 1);
    EXPECT_EQ(player.extraAccessorySlotsUse, 0);
    Main::SetGameMode(GameModeID::Master);
    player.ResetEffects();
    EXPECT_EQ(player.extraAccessorySlotsUse, 2);
}

TEST_F(PlayerRecord, PointsTurnAboutAPivotAboveTheFeet) {
    player.gfxOffY = 3;
    EXPECT_EQ(player.RotatedRelativePoint({5, 6}), Vector2(5, 9));
    player.gfxOffY = 0;
    player.fullRotation = MathHelper::Pi;
    const Vector2 turnedFeet = player.RotatedRelativePoint(player.Bottom());
    EXPECT_NEAR(turnedFeet.X, 10, 0.001);
    // Half a turn takes the feet from 42 to 34, so the pivot is at 38, four pixels above them.
    EXPECT_NEAR(turnedFeet.Y, 34, 0.001);
}

TEST_F(PlayerRecord, TheRingKeepsTheLastSixtyPoses) {
    for (int tick = 0; tick < 61; ++tick) {
        player.position.X = tick;
        player.UpdateAdvancedShadows();
    }
    EXPECT_EQ(player.GetAdvancedShadow(0).Position.X, 60);
    // With 61 poses the first one, at X 0, has been overwritten. Index 0 is the newest and 59 the
    // oldest.
    EXPECT_EQ(player.GetAdvancedShadow(59).Position.X, 1);
}

TEST_F(PlayerRecord, TheClosestPlayerIsLivingIfAnyIs) {
    EXPECT_EQ(Player::FindClosest({900, 0}, 2, 2), 0);
    for (const int slot : {2, 3, 4}) {
        Main::player[slot].active = true;
        Main::player[slot].dead = true;
        Main::player[slot].position.X = slot * 100;
    }
    // With nobody alive the first active slot is chosen, although slot 4 is nearer. Once players 2
    // and 3 live, distance decides between them, and the dead player 4 is ignored.
    EXPECT_EQ(Player::FindClosest({900, 0}, 2, 2), 2);
    Main::player[2].dead = Main::player[3].dead = false;
    EXPECT_EQ(Player::FindClosest({900, 0}, 2, 2), 3);
}

TEST_F(PlayerRecord, TheReversedSettingSwapsTheDoubleTaps) {
    player.setVortex = true;
    Main::ReversedUpDownArmorSetBonuses() = true;
    // With the setting reversed, tap 0 does what tap 1 would otherwise do, and the Vortex stealth
    // waits for tap 1.
    player.KeyDoubleTap(0);
    EXPECT_TRUE(player.holdUpJump);
    EXPECT_FALSE(player.vortexStealthActive);
    player.KeyDoubleTap(1);
    EXPECT_TRUE(player.vortexStealthActive);
}

TEST_F(PlayerRecord, ALoadoutSwapsWithWhatIsWornAndSavesIn280Bytes) {
    player.dye[9].SetDefaults(ItemID::RedDye);
    player.hideVisibleAccessory[3] = true;
    // Swapping trades both ways: the dye goes into loadout 0 and the player gets its empty slots.
    // The bytes then bring the dye back through loadout 1.
    player.Loadouts[0].Swap(player);
    EXPECT_TRUE(player.dye[9].IsAir());
    BinaryWriter writer;
    player.Loadouts[0].Serialize(writer);
    EXPECT_EQ(writer.Length(), 280);
    BinaryReader reader(writer.Bytes());
    player.Loadouts[1].Deserialize(reader, 0);
    player.Loadouts[1].Swap(player);
    EXPECT_EQ(player.dye[9].type, ItemID::RedDye);
    EXPECT_TRUE(player.hideVisibleAccessory[3]);
}

TEST_F(PlayerRecord, AConversationEndsWhenAnotherCreatureTakesTheSpeakersSlot) {
    NPC& speaker = Main::npc[3];
    // talkNPC is a slot number, so it would silently carry over to whatever moves in. The Probe is
    // active and just as near, yet the talk has to end.
    for (const auto& [type, listens] : {std::pair(NPCID::Guide, 3), std::pair(NPCID::Probe, -1)}) {
        speaker.SetDefaults(type);
        speaker.active = true;
        // Puts the speaker within reach, so that distance cannot be what ends the talk.
        speaker.position = player.position;
        player.talkNPC = 3;
        Motion::UpdateContacts(player);
        EXPECT_EQ(player.talkNPC, listens);
    }
}

TEST_F(PlayerRecord, TheDpadTogglesAndBindsASlotOnce) {
    SelectionRadial& radial = player.DpadRadial;
    radial.Bind(5, 0);
    // Binding an item again moves it, so it leaves direction 0 and is held once.
    radial.Bind(5, 1);
    EXPECT_THAT(radial.Bindings, testing::ElementsAre(-1, 5, -1, -1));
    PlayerInput::Triggers().JustPressed[TriggerNames::DpadRadial2] = true;
    radial.Update();
    EXPECT_EQ(radial.SelectedItem(), 5);
    EXPECT_EQ(radial.GetDrawMode(5), 2);
    // The press is still flagged, so this update counts as a second one and switches the selection
    // off.
    radial.Update();
    EXPECT_EQ(radial.SelectedItem(), -1);
    // Changing the binding of an item that is already bound removes it.
    radial.ChangeBinding(5);
    EXPECT_EQ(radial.GetSlotBinding(5), -1);
}

TEST_F(PlayerRecord, OnlyTheQuickRadialForgetsWhenTheStickIsCentred) {
    PlayerInput::Triggers().Current[TriggerNames::RadialHotbar] = true;
    PlayerInput::Triggers().Current[TriggerNames::RadialQuickbar] = true;
    const auto selectionsAt = [&](Vector2 stick) {
        PlayerInput::GamepadThumbstickLeft = stick;
        player.CircularRadial.Update();
        player.QuicksRadial.Update();
        return std::pair(player.CircularRadial.SelectedBinding(), player.QuicksRadial.SelectedBinding());
    };
    EXPECT_EQ(selectionsAt({0, -1}), std::pair(0, 0));
    // Position 0 is at the top and numbers run around the ring, so straight down is 5 in the large
    // radial and 2 in the quick one.
    EXPECT_EQ(selectionsAt({0, 1}), std::pair(5, 2));
    // A slight tilt chooses nothing new, but it does not count as centred either.
    EXPECT_EQ(selectionsAt({0.1f, 0}), std::pair(5, 2));
    EXPECT_EQ(selectionsAt({0, 0}), std::pair(5, -1));
}

TEST_F(PlayerRecord, TheQuickRadialActsOnceItIsLetGo) {
    player.inventory[20].SetDefaults(ItemID::LesserHealingPotion);
    player.statLife = 10;
    PlayerInput::GamepadThumbstickLeft = {1, 0};
    PlayerInput::MiscSettingsTEMP::HotbarRadialShouldBeUsed = false;
    // The first pass holds the button and only selects; the second releases it and drinks the
    // potion. Low life makes sure there is something to heal.
    for (const bool held : {true, false}) {
        PlayerInput::Triggers().Current[TriggerNames::RadialQuickbar] = held;
        PlayerInput::Triggers().JustReleased[TriggerNames::RadialQuickbar] = !held;
        Motion::UpdateHotbarSelection(player);
        EXPECT_EQ(player.inventory[20].IsAir(), !held);
    }
}

TEST_F(PlayerRecord, TheRabbitLingersOnItsSleepingFrame) {
    RabbitOrderFrameHelper rabbit;
    rabbit.ChangeToAIState(RabbitOrderFrameHelper::AIState_Resting);
    std::map<int, int> shown;
    for (; rabbit.DisplayFrame != 0; rabbit.Update()) {
        ++shown[rabbit.DisplayFrame];
    }
    // Indexing the map gives 0 for a frame that was never shown, so a skipped frame fails here
    // too.
    EXPECT_EQ(shown[13], 121);
    EXPECT_EQ(shown[16], 9);
}

TEST_F(PlayerRecord, BossesUnlockHairOnlyInTheirWorld) {
    HairstyleUnlocksHelper helper;
    helper.UpdateUnlocks();
    EXPECT_EQ(helper.AvailableHairstyles.Count(), 80);
    NPC::downedMartians = NPC::downedMoonlord = NPC::downedPlantBoss = true;
    Main::hairWindow() = true;
    helper.UpdateUnlocks();
    EXPECT_EQ(helper.AvailableHairstyles.Count(), Main::numberOfHairstyles);
    // In the menu no world is loaded, so the boss flags are ignored even though they are still
    // set.
    Main::gameMenu() = true;
    helper.UpdateUnlocks();
    EXPECT_EQ(helper.AvailableHairstyles.Count(), 150);
    // These flags are static, so they are cleared for the tests that follow.
    NPC::downedMartians = NPC::downedMoonlord = NPC::downedPlantBoss = false;
}

} // namespace
} // namespace sod
