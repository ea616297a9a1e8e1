/*
 * Works out which picture of the press belongs to a moment of its animation, and makes the sparks,
 * without keeping any state.
 */
#include "interface/creative/ResearchPress.h"

#include "game/particles/Particles.h"
#include "game/state/GameRandom.h"
#include "interface/elements/UIPanel.h"

namespace sod {

int ResearchPress::FrameAt(float progress) {
    // It closes fast, stays shut, and opens again.
    constexpr float kStarts[] = {0.06666667f, 0.13333334f, 0.20000002f, 0.26666668f, 0.7f, 0.8f, 0.9f};
    // Counts the starts already reached: progress 0 gives frame 1, 0.5 has passed four and gives
    // 5, and 0.9 or more gives 8, the last one.
    return 1 + ToInt(std::ranges::upper_bound(kStarts, progress) - std::begin(kStarts));
}

std::vector<std::shared_ptr<IParticle>> ResearchPress::MakeSparks() {
    constexpr int kSparks = 15;
    const Asset<Texture2D> texture = RequestInterfaceTexture("UI/Creative/Research_Spark");
    std::vector<std::shared_ptr<IParticle>> sparks;
    for (int spark = 0; spark < kSparks; spark++) {
        const Vector2 way = Main::rand().NextVector2Circular(4, 3);
        // Up is negative, so a random Y of 1.5 or -1.5 both become -3.5, and gravity then pulls
        // the spark back.
        const auto particle = std::make_shared<CreativeSacrificeParticle>(
            texture, std::nullopt, Vector2(way.X, -Abs(way.Y) - 2), Vector2::Zero);
        particle->AccelerationPerFrame = {0, 0.1635f};
        particle->ScaleOffsetPerFrame = -1 / 60.0f;
        sparks.push_back(particle);
    }
    return sparks;
}

} // namespace sod
