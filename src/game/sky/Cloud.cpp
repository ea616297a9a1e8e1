/*
 * Keeps the clouds of the sky: it fills the sky at once on a reset, drifts the clouds with the
 * wind and the view, and steers their number toward the target. UpdateClouds moves the live
 * clouds, makes one sorting pass, and then tries to add one cloud or marks one for fading. A
 * marked cloud keeps its slot until it is transparent or far off the screen, after which addCloud
 * may use the slot again. Sorting swaps whole clouds between slots, so an index refers to the same
 * cloud only until the next pass.
 */
#include "game/sky/Cloud.h"

#include "base/core/Clock.h"
#include "base/core/SharedValue.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/BackdropStyles.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

/// Clouds have a stream of their own, so that watching the sky changes nothing in the world.
UnifiedRandom& CloudRandom() {
    static UnifiedRandom random(Clock::DefaultSeed());
    return random;
}

Vector2 RollPosition() {
    UnifiedRandom& random = CloudRandom();
    const int height = Main::screenHeight();
    // The player's own speed counts as a headwind: running right acts like wind toward the left.
    // The menu leaves the player out.
    const float wind = Main::windSpeedCurrent - (Main::gameMenu() ? 0 : 0.1f * Main::LocalPlayer().velocity.X);

    // The range reaches 500 pixels past the edge the wind blows from and 300 past the others, so
    // more clouds start upwind.
    const int x = random.Next(wind > 0 ? -500 : -300, (wind < 0 ? 500 : 300) + Main::screenWidth());
    // On a screen 1000 high this gives -250 to 149, and one cloud in three is then raised by up to
    // 99 more.
    int y = random.Next(ToInt(-height * 0.25f), ToInt(height * 0.15f));
    if (random.Next(3) == 0) {
        y -= random.Next(ToInt(height * 0.1f));
    }
    return {x, y};
}

/// Picks the kind that suits the weather and the cloud's height. Rain clouds hang higher.
void ChooseKind(Cloud& cloud) {
    UnifiedRandom& random = CloudRandom();
    const double scale = ToDouble(cloud.scale);
    // A fraction of the screen's height, negative above its top edge: Y of -250 on a screen 1000
    // high is -0.25.
    const float height = cloud.position.Y / Main::screenHeight();
    const bool overcast = Main::cloudBGActive >= 1;
    const bool clear = Main::cloudBGActive <= 0 && Main::cloudAlpha == 0;
    const bool midHeight = (scale < 1.15 && height < -0.3f) || (scale < 0.85 && height < 0.15f);

    // This regular kind stays unless a branch below replaces it.
    cloud.type = random.Next(CloudID::Regular4 + 1);
    if ((Main::cloudAlpha > 0 && random.Next(4) != 0) || (overcast && random.Next(2) == 0)) {
        cloud.type = random.Next(CloudID::Cumulonimbus1, CloudID::Cumulonimbus4 + 1);
        // Raised by 300 from scale 1.15, by 150 from scale 1, and not at all below that.
        cloud.position.Y -= (scale >= 1.15 ? 150 : 0) + (scale >= 1 ? 150 : 0);
    } else if (clear && scale < 1 && height < -0.15f && Main::numClouds <= 80) {
        cloud.type = random.Next(CloudID::Cirrus1, CloudID::Cirrus5 + 1);
    } else if (midHeight && (Main::numClouds > 70 || overcast)) {
        cloud.type = random.Next(CloudID::CirroCumulus1, CloudID::CirroCumulus5 + 1);
    } else if (height > -0.15f && random.Next(2) == 0 && Main::numClouds > 20) {
        cloud.type = random.Next(CloudID::Cummulus1, CloudID::Cummulus4 + 1);
    }

    const bool isAnniversary = ReadShared(Main::tenthAnniversaryWorld);
    const int rareOdds = isAnniversary || ReadShared(Main::hungerwildWorld) ? 25 : 150;
    // In an anniversary world the two rolls together give 1/25 + 24/25 * 1/3 = 0.36, so about
    // every third cloud is a rare one.
    if (random.Next(rareOdds) == 0 || (isAnniversary && random.Next(3) == 0)) {
        cloud.type = Cloud::RollRareCloud();
    }
}

bool AcceptRareCloud(int type) {
    switch (type) {
    case CloudID::Rare_EOC1:
    case CloudID::Rare_EOC2:
        return NPC::downedBoss1;
    case CloudID::Rare_BOC:
        return NPC::downedBoss2 && ReadShared(WorldGen::crimson);
    case CloudID::Rare_Skeletron:
        return NPC::downedBoss3;
    case CloudID::Rare_Durezozu:
    case CloudID::Rare_Wyvern:
        return Main::hardMode;
    case CloudID::Rare_Tolvane:
        return CloudRandom().Next(10) == 0;
    default:
        // Kinds up to Rare_BOC without a case of their own pass at once; later ones pass one time
        // in ten, or in every case in a hungerwild world.
        return type <= CloudID::Rare_BOC || ReadShared(Main::hungerwildWorld) || CloudRandom().Next(10) == 0;
    }
}

// The factor steps up sharply at scale 1, which sets a far layer apart from a near one: 0.9 gives
// 0.07 * 1.025² = 0.074, and 1.1 gives 0.19 * 1.025² = 0.2.
float DriftFactor(float scale) {
    const auto squared = [](float value) { return value * value; };
    if (scale < 1) {
        return 0.07f * squared((scale + 0.15f + 1) / 2);
    }
    return scale <= 1.15f ? 0.19f * squared(scale - 0.075f) : 0.23f * squared(scale - 0.15f - 0.075f);
}

/// One pass of a bubble sort: over time the live clouds gather in the low slots, far ones first.
void SortBySize() {
    // Clouds whose scales differ by no more than this keep their order.
    constexpr float kTolerance = 0.02f;
    auto& clouds = Main::cloud;
    for (int i = 0; i < Main::maxClouds; i++) {
        if (!clouds[i].active) {
            continue;
        }
        if (i >= 2 && (!clouds[i - 1].active || clouds[i].scale + kTolerance < clouds[i - 1].scale)) {
            std::swap(clouds[i], clouds[i - 1]);
        }
        // If the swap above left a hole in this slot, the hole is handed on upward here.
        if (i + 1 < Main::maxClouds && (!clouds[i].active || clouds[i].scale - kTolerance > clouds[i + 1].scale)) {
            std::swap(clouds[i], clouds[i + 1]);
        }
    }
}

void FadeOutOne(int liveCount) {
    // Draws only from the low slots, where sorting gathers the live clouds, so it belongs after
    // SortBySize. The count must be above zero. The retries are limited, so the search ends even
    // if it keeps meeting clouds that already fade.
    int slot = CloudRandom().Next(liveCount);
    for (int retry = 0; retry < 100 && Main::cloud[slot].kill; retry++) {
        slot = CloudRandom().Next(liveCount);
    }
    Main::cloud[slot].kill = true;
}

} // namespace

void Cloud::Measure() {
    // Bounds uses these sizes, so they must be measured again after the type or the scale changes.
    width = ToInt(Utils::Width(TextureAssets::Cloud[type]) * scale);
    height = ToInt(Utils::Height(TextureAssets::Cloud[type]) * scale);
}

void Cloud::resetClouds() {
    if (Main::dedServ) {
        return;
    }
    Main::windSpeedCurrent = Main::windSpeedTarget;
    for (Cloud& cloud : Main::cloud) {
        cloud.active = false;
    }
    // Each call may fail on an overlap, so the sky can start with fewer clouds than asked;
    // UpdateClouds tries for the rest, one a tick.
    for (int i = 0; i < Main::numClouds; i++) {
        addCloud();
    }
    for (Cloud& cloud : Main::cloud) {
        cloud.Alpha = 1;
    }
}

void Cloud::addCloud() {
    const auto slot = std::ranges::find(Main::cloud, false, &Cloud::active);
    if (Main::NetHostOnly() || slot == Main::cloud.end()) {
        return;
    }

    UnifiedRandom& random = CloudRandom();
    Cloud& cloud = *slot;
    cloud.kill = false;
    cloud.rSpeed = 0;
    cloud.scale = random.Next(70, 131) * 0.01f;
    cloud.rotation = random.Next(-10, 11) * 0.01f;
    cloud.Measure();
    cloud.spriteDir = random.Next(2) == 0 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    cloud.position = RollPosition();
    ChooseKind(cloud);
    if (ToDouble(cloud.scale) > 1.2) {
        cloud.position.Y += 100;
    }
    cloud.scale = Clamp(cloud.scale, 0.7f, 1.3f);

    // Nobody sees a cloud appear that far off the screen, so it need not fade in.
    const float right = cloud.position.X + cloud.scale * Utils::Width(TextureAssets::Cloud[cloud.type]);
    cloud.Alpha = cloud.position.X > Main::screenWidth() + 400 || right < -400 ? 1 : 0;
    // The search took the first free slot, so all the slots before it are live; later ones are not
    // compared. On an overlap the cloud stays inactive and its slot stays free.
    cloud.active = std::none_of(Main::cloud.begin(), slot,
                                [&](const Cloud& other) { return cloud.Bounds().Intersects(other.Bounds()); });
}

int Cloud::RollRareCloud() {
    const int end = ReadShared(Main::tenthAnniversaryWorld) ? CloudID::Rare_BOC + 1 : CloudID::Count;
    // The loop ends because Rare_Bird, the lowest kind, is accepted whenever it is drawn.
    while (true) {
        if (const int type = CloudRandom().Next(CloudID::Rare_Bird, end); AcceptRareCloud(type)) {
            return type;
        }
    }
}

void Cloud::Update() {
    if (ReadShared(WorldGen::drunkWorldGenText) && Main::gameMenu()) {
        type = CloudID::Rare_Tolvane;
    }
    if (scale == 1) {
        // Keeps a cloud of exactly this scale in the far layer of DriftFactor.
        scale = 0.9999f;
    }

    const float drift = DriftFactor(scale);
    // At scale 0.9, wind 0.5 and a day rate of 1 this is 0.074 * 0.5 * 9, a third of a pixel a
    // tick.
    position.X += drift * Main::windSpeedCurrent * 9 * Main::dayRate;
    position.X -= drift * (Main::screenPosition().X - Main::screenLastPosition().X);

    // Low clouds would hang in front of the sea.
    if (Main::bgAlphaFrontLayer()[Main::BackdropStyle::Ocean] == 1 && position.Y > 200) {
        // Together with the fade below this takes 0.006 a tick, so a full cloud is gone in about
        // 167 ticks instead of 1000.
        kill = true;
        Alpha -= 0.005f * Main::dayRate;
    }
    Alpha = Min(Alpha + (kill ? -0.001f : 0.001f) * Main::dayRate, 1);

    const float right = position.X + scale * Utils::Width(TextureAssets::Cloud[type]);
    // The margin of 600 lies beyond the 500 within which clouds start, so a new one is not removed
    // at once.
    if ((kill && Alpha <= 0) || right < -600 || position.X > Main::screenWidth() + 600) {
        active = false;
    }

    rSpeed = Clamp(rSpeed + CloudRandom().Next(-10, 11) * 0.00002f, -0.0002f, 0.0002f);
    rotation = Clamp(rotation, -0.02f, 0.02f) + rSpeed;
    Measure();

    const bool isCirrus = type >= CloudID::Cirrus1 && type <= CloudID::Cirrus5;
    if (isCirrus && (Main::cloudAlpha > 0 || Main::cloudBGActive >= 1)) {
        kill = true;
    }
}

void Cloud::UpdateClouds() {
    if (Main::dedServ) {
        return;
    }
    int liveCount = 0;
    for (Cloud& cloud : Main::cloud) {
        if (cloud.active) {
            cloud.Update();
            // Fading clouds are not counted, so a replacement can come in while the old one is
            // still visible.
            liveCount += cloud.kill ? 0 : 1;
        }
    }
    SortBySize();

    if (liveCount < Main::numClouds) {
        addCloud();
    } else if (liveCount > Main::numClouds) {
        FadeOutOne(liveCount);
    }
}

} // namespace sod
