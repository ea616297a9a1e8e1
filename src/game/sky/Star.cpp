/*
 * Runs the stars of the night on a fixed field of 1920 by 1200. SpawnStars fills the first slots
 * and sets how many are in use. From there a star goes from in place to falling to hidden:
 * StarFall picks one and starts it, and Update moves it until it has left the field. UpdateStars
 * replaces the hidden ones once a day, from midday on, and NightSetup rolls the night's boost and
 * clears its count of falls.
 */
#include "game/sky/Star.h"

#include "base/random/FastRandom.h"
#include "game/state/Backgrounds.h"
#include "game/state/GameRandom.h"
#include "game/state/MenuState.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr int kSkyWidth = 1920;
constexpr int kSkyHeight = 1200;
constexpr float kFullTurn = 6.28f;

std::span<Star> StarsInUse() {
    return {&Main::star[0], static_cast<std::size_t>(Main::numStars)};
}

bool IsInPlace(const Star& star) {
    return !star.hidden && !star.falling;
}

/// The loneliest of ten columns for the star in a slot.
int FindGap(FastRandom& random, int slot) {
    int best = 0;
    int bestDistance = -2000;
    for (int attempt = 0; attempt < 10; attempt++) {
        const int x = random.Next(kSkyWidth + 1);
        // Wider than the field, so any other star in place lowers it. With stars at 120 and 500,
        // column 100 scores 20 and column 900 scores 400, so 900 is preferred.
        int distance = 2000;
        for (const Star& other : StarsInUse()) {
            if (&other != &Main::star[slot] && IsInPlace(other)) {
                distance = Min(distance, ToInt(Abs(x - other.position.X)));
            }
        }
        if (slot == 0 || distance > bestDistance) {
            best = x;
            bestDistance = distance;
        }
    }
    return best;
}

Star RollStar(FastRandom& random, int x) {
    const auto eitherWay = [&](float speed) { return random.Next(2) == 0 ? -speed : speed; };
    Star star;
    star.position = Vector2(x, random.Next(kSkyHeight + 1));
    star.rotation = random.Next(628) * 0.01f;
    star.scale = random.Next(70, 130) * 0.006f;
    star.type = random.Next(0, Main::maxStarTypes);
    star.twinkle = random.Next(60, 101) * 0.01f;
    star.twinkleSpeed = eitherWay(random.Next(30, 110) * 0.0001f);
    star.rotationSpeed = eitherWay(random.Next(5, 50) * 0.0001f);
    // One star in forty is twice as large, and twinkles and turns at half speed.
    if (random.Next(40) == 0) {
        star.scale *= 2;
        star.twinkleSpeed /= 2;
        star.rotationSpeed /= 2;
    }
    return star;
}

void Twinkle(Star& star, float pace) {
    star.twinkle += pace * star.twinkleSpeed;
    if (star.twinkle > 1 || star.twinkle < 0.6f) {
        // Without the clamp a star could still be out of range on the next tick and reverse again,
        // and so stick at the limit.
        star.twinkle = Clamp(star.twinkle, 0.6f, 1.0f);
        star.twinkleSpeed = -star.twinkleSpeed;
    }
}

} // namespace

void Star::SpawnStars(int index) {
    FastRandom random = FastRandom::CreateWithRandomSeed();
    const int count = random.Next(200, Main::maxStars);
    if (index >= 0) {
        Main::star[index] = RollStar(random, FindGap(random, index));
        // A replaced star starts fully faded, and the number in use stays as it is.
        Main::star[index].fadeIn = 1;
        return;
    }
    for (int i = 0; i < count; i++) {
        Main::star[i] = RollStar(random, random.Next(kSkyWidth + 1));
    }
    Main::numStars = count;
}

void Star::Update() {
    if (falling && !hidden) {
        fallTime += Main::dayRate;
        // The fall hardly follows the rate of time: a day rate of 1 gives a factor of 1, and 60
        // gives only 1.59.
        position += fallSpeed * (Main::dayRate + 99.0f) / 100;
        hidden = position.Y > 1500 || (Main::starGame && position.Length() > 99999);
        Twinkle(*this, 3);
        rotation += 0.5f;
    } else {
        // At a day rate of 1 the fade from 1 to 0 takes 1620 ticks.
        fadeIn = Max(fadeIn - 10.0f * Main::dayRate / 16200, 0);
        Twinkle(*this, 1);
        rotation += rotationSpeed;
    }

    if (rotation > kFullTurn) {
        rotation -= kFullTurn;
    } else if (rotation < 0) {
        rotation += kFullTurn;
    }
}

void Star::UpdateStars() {
    if (!Main::dayTime) {
        dayCheck = false;
    } else if (!dayCheck && Main::time >= Main::dayLength / 2) {
        // The night's fallen stars come back while nobody can see them.
        dayCheck = true;
        for (int i = 0; i < Main::numStars; i++) {
            if (Main::star[i].hidden) {
                SpawnStars(i);
            }
        }
    }
    for (Star& star : StarsInUse()) {
        star.Update();
    }
}

void Star::NightSetup() {
    const bool festive = Main::tenthAnniversaryWorld;
    starfallBoost = 1;
    // An ordinary night has a chance of 0.1 for a boost of 3 to 5, and 0.9 / 3 = 0.3 for one of 1
    // to 1.5. Festive worlds have 0.2 and 0.4.
    if (Main::rand().Next(festive ? 5 : 10) == 0) {
        starfallBoost = Main::rand().Next(300, 501) * 0.01f;
    } else if (Main::rand().Next(festive ? 2 : 3) == 0) {
        starfallBoost = Main::rand().Next(100, 151) * 0.01f;
    }
    starFallCount = 0;
}

void Star::StarFall(float positionX) {
    starFallCount++;
    // Maps the world's width onto the field: the middle of the world becomes 960.
    const float x = positionX / Main::rightWorld * kSkyWidth;
    Star* nearest = nullptr;
    for (Star& star : StarsInUse()) {
        if (IsInPlace(star) && (nearest == nullptr || Abs(star.position.X - x) < Abs(nearest->position.X - x))) {
            nearest = &star;
        }
    }
    // With no star left in place, only the count has changed.
    if (nearest != nullptr) {
        nearest->Fall();
    }
}

void Star::Fall() {
    fallTime = 0;
    falling = true;
    fallSpeed.Y = Main::rand().Next(700, 1001) * 0.01f;
    fallSpeed.X = Main::rand().Next(-400, 401) * 0.01f;
}

} // namespace sod
