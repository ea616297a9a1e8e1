/*
 * Pins the colours that hair dyes compute from a player's state and the numbers by which dyes are
 * looked up. The hair tests call each colour method directly with one fixed base colour, changing
 * the hero or the clock in between. The other test reads the armor and hair shader sets, then
 * applies the team dye for a player whose team is out of range.
 */
#include "content/ids/ItemID.h"
#include "game/dyes/GameShaders.h"
#include "game/dyes/LegacyHairDyes.h"
#include "game/entities/Item.h"
#include "game/state/Palette.h"
#include "game/state/WorldTime.h"
#include "support/BootedGame.h"
#include "support/Hero.h"

namespace sod {
namespace {

class HairDyesTest : public HeroTest {
protected:
    Color Dyed(LegacyHairShaderData::ColorProcessingMethod method) {
        bool lighting = true;
        // The base colour has an odd alpha of 40, so a result shows whether the method kept it or
        // set its own.
        return method(hero, Color(1, 2, 3, 40), lighting);
    }
};

TEST_F(HairDyesTest, HairShowsHowThePlayerFares) {
    hero.statLife = hero.statLifeMax2 = 400;
    EXPECT_EQ(Dyed(LegacyHairDyes::Life), Color(255, 20, 20, 40));
    // Equipment can take all of it away.
    hero.statLifeMax2 = hero.statManaMax2 = 0;
    // With a maximum of zero a plain division would fail, yet both methods must still return a
    // colour.
    EXPECT_EQ(Dyed(LegacyHairDyes::Life), Color(20, 20, 20, 40));
    EXPECT_EQ(Dyed(LegacyHairDyes::Mana), Color(250, 255, 255, 40));

    EXPECT_EQ(Dyed(LegacyHairDyes::Money), Color(226, 118, 76, 40));
    hero.inventory[50].SetDefaults(ItemID::PlatinumCoin);
    hero.inventory[50].stack = 2;
    EXPECT_EQ(Dyed(LegacyHairDyes::Money), Color(161, 172, 173, 255));

    Main::dayTime = true;
    Main::time = 27000;
    EXPECT_EQ(Dyed(LegacyHairDyes::TimeOfDay), Color(255, 255, 0, 40));

    // The stored colour is within one of the expected result on each channel, so a single call is
    // enough to reach it.
    hero.hairDyeColor = Color(27, 217, 94, 255);
    EXPECT_EQ(Dyed(LegacyHairDyes::Biome), Color(28, 216, 94, 255));
    // No team has this number, so the base colour comes back unchanged.
    hero.team = 200;
    EXPECT_EQ(Dyed(LegacyHairDyes::Team), Color(1, 2, 3, 40));
}

// Characters and messages hold these numbers.
TEST(DyesTest, EveryDyeKeepsItsNumber) {
    const BootedGame game;
    const std::pair<int, int> dyes[] = {
        {ItemID::RedDye, 1},    {ItemID::PinkandSilverDye, 48}, {ItemID::BrownAndSilverDye, 52},
        {ItemID::BlackDye, 53}, {ItemID::TeamDye, 85},          {ItemID::VoidDye, 120}};
    for (const auto& [item, number] : dyes) {
        EXPECT_EQ(GameShaders::Armor.GetShaderIdFromItemId(item), number);
    }
    EXPECT_EQ(GameShaders::Hair.GetShaderIdFromItemId(ItemID::LifeHairDye), 1);
    EXPECT_EQ(GameShaders::Hair.GetShaderIdFromItemId(ItemID::TwilightHairDye), 12);
    // Armor and hair dyes are numbered apart: RedDye is 1 in the armor set but unknown to the hair
    // set, which answers -1.
    EXPECT_EQ(GameShaders::Hair.GetShaderIdFromItemId(ItemID::RedDye), -1);

    // A stranger's team, as a message can bring it, is no team.
    Player stranger;
    stranger.team = 77;
    ArmorShaderData* team = GameShaders::Armor.GetShaderFromItemId(ItemID::TeamDye);
    team->Apply(&stranger, std::nullopt);
    EXPECT_EQ(EffectPass::BoundEffect->Name, "Default");
    // An unknown team must select the same shader as having no player at all.
    EXPECT_EQ(team->GetSecondaryShader(&stranger), team->GetSecondaryShader(nullptr));
}

} // namespace
} // namespace sod
