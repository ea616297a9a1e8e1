/*
 * Builds two scenes by chaining timed steps on a stage. Each returns its length as a fixed number
 * that does not follow the chain.
 */
#include "unwired/render/sky/credits/SpareScenes.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"

namespace sod::Credits {

int SantaItemExample(const Stage& stage) {
    stage.Npc(NPCID::SantaClaus, 0, {-76, 0})
        .Show(ItemID::GuideVoodooDoll, 30)
        .Wait(10)
        .Show(ItemID::GreenPresent, 30)
        .Wait(10)
        .Show(ItemID::DirtBlock, 30)
        .Wait(10);
    return 170;
}

int GuideEmotingAtRainbowPanel(const Stage& stage) {
    stage
        .Sprite(0, {0, -60},
                {.texture = Segments::ExtraTexture(ExtrasID::HallowBossGradient),
                 .origin = {0.5f, 0.5f},
                 .scale = Vector2(0.25f)})
        .Then(Actions::Sprites::Fade(0))
        .Then(Actions::Sprites::Fade(1, 60))
        .Wait(60)
        .Vanish(60);
    // Fading in, waiting and vanishing take 60 each, which makes 180; a changed step needs a
    // changed sum.
    return 180;
}

} // namespace sod::Credits
