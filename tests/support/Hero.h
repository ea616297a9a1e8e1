#pragma once

#include "game/entities/PlayerPool.h"
#include "support/EnglishTexts.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {

/// The local player, alive in the middle of an empty world.
class HeroTest : public testing::Test {
protected:
    HeroTest() {
        LoadEnglish();
        hero.active = true;
        hero.name = "Hero";
        hero.position = Vector2(200 * 16, 100 * 16);
    }

    SmallWorld world;
    Player& hero = Main::LocalPlayer();
};

} // namespace sod
