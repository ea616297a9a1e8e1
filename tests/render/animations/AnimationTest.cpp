#include "game/events/CreditsRollEvent.h"
#include "render/animations/Actions.h"
#include "render/sky/credits/CreditsRollComposer.h"
#include "support/BootedGame.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace sod {
namespace {

using Segments::LooseSprite;
namespace Sprites = Actions::Sprites;

/// Shows what the actor is at each time, in place of a picture.
class Probe final : public AnimationSegmentWithActions<LooseSprite> {
public:
    Probe() : AnimationSegmentWithActions(100) {}
    void Draw(const GameAnimationSegment&) override {}
    std::optional<LooseSprite> At(int time) {
        _sprite = {};
        ProcessActions(time);
        return IsShown(time) ? std::optional(_sprite) : std::nullopt;
    }

private:
    LooseSprite& GetActor() override { return _sprite; }
    LooseSprite _sprite;
};

TEST(AnimationTest, ActionsFollowTheTimeAloneAndStayInForce) {
    Probe probe;
    probe.Then(Sprites::SimulateGravity({2, 0}, {}, 0, 30)).With(Sprites::Fade(0, 60));
    probe.Then(Sprites::Wait(20)).With(Sprites::LoopFrames({3, 1}, 4, 20));
    EXPECT_EQ(probe.DedicatedTimeNeeded(), 50);
    EXPECT_FALSE(probe.At(99));
    EXPECT_FALSE(probe.At(151));
    EXPECT_EQ(probe.At(150)->position.X, 60);
    EXPECT_EQ(probe.At(150)->frame.Y, 3);
    // Going back in time shows what was there before.
    EXPECT_EQ(probe.At(115)->position.X, 30);
    EXPECT_EQ(probe.At(115)->opacity, 0.75f);
    EXPECT_EQ(probe.At(115)->frame.Y, 0);
}

TEST(AnimationTest, APanningWithoutADurationJumps) {
    const Segments::Panning slow{0.5f, -0.25f, 100, 200};
    EXPECT_EQ(slow.GetPanAmount(50), -0.25f);
    EXPECT_EQ(slow.GetPanAmount(200), 0);
    const Segments::Panning still{};
    EXPECT_EQ(still.GetPanAmount(0), 0);
}

TEST(AnimationTest, TheCreditsTakeAsLongInAWorldAsInTheMenu) {
    const BootedGame game;
    AnimationSegments inGame;
    AnimationSegments inMenu;
    const int length = CreditsRollComposer::FillSegments(inGame, true);
    EXPECT_EQ(length, CreditsRollComposer::FillSegments(inMenu, false));
    EXPECT_EQ(inGame.size(), inMenu.size());
    AnimationSegments party;
    EXPECT_EQ(CreditsRollComposer::FillSegments_Test(party), 807);
    EXPECT_LT(party.size(), 30u);
    // The event that plays them cannot run for longer.
    constexpr int kLongest = 28800;
    EXPECT_LE(length, kLongest);
    // Nor do they begin again for the guests of a server that knows no better.
    CreditsRollEvent::SetRemainingTimeDirect(kLongest);
    EXPECT_EQ(CreditsRollEvent::_creditsRollRemainingTime, length);
}

} // namespace
} // namespace sod
