/*
 * Lays out the credits on one timeline by adding segments with growing start times. Each part
 * rolls its names and then plays its scene, if it has one, and both report how long they took so
 * that the next part can start behind them. The returned time is the length of the whole show.
 */
#include "render/sky/credits/CreditsRollComposer.h"

#include "content/localization/Language.h"
#include "render/sky/credits/Stage.h"

namespace sod {
namespace {

using namespace Credits;

constexpr int kTicksBetweenLines = 80;
constexpr int kTicksBetweenParts = 210;

/// Returns how long after the first line the last one is.
int TextRoll(const Stage& stage, std::string_view category) {
    const List<LocalizedText> lines = Language::FindAll("CreditsRollCategory_" + std::string(category));
    for (int line = 0; line < lines.Count(); line++) {
        // The lines share one anchor and differ in their start times, 80 ticks apart. Three lines
        // start at 0, 80 and 160, and the function returns 160.
        stage.Add(std::make_unique<Segments::LocalizedTextSegment>(
            ToFloat(stage.StartTime() + kTicksBetweenLines * line), lines[line], stage.Anchor() + Vector2(0, -40)));
    }
    return kTicksBetweenLines * (lines.Count() - 1);
}

struct Part {
    std::string_view category;
    /// The side on which it is shown in a world.
    int side;
    /// What follows the names, if anything does.
    SceneBuilder scene;
};

// The order here is the order of the show.
constexpr Part kParts[] = {
    {"Creator", 1, GuideRunningFromZombie},
    {"ExecutiveProducer", -1, MerchantAndTravelingMerchantTryingToSellJunk},
    {"Designer", 1, DemolitionistAndArmsDealerArguingThenNurseComes},
    {"Programming", -1, TinkererAndMechanic},
    {"Graphics", 0, DryadSayingByeToTavernKeep},
    {"Music", -1, WizardPartyGirlDyeTraderAndPainterPartyWithBunnies},
    {"Sound", 1, ClothierChasingTruffle},
    {"Dialog", -1, AnglerAndPirateTalkAboutFish},
    {"QualityAssurance", 0, ZoologistAndPetsAnnoyGolfer},
    {"BusinessDevelopment", -1, SkeletonMerchantSearchesThroughBones},
    {"Marketing", 1, DryadTurningToTree},
    {"PublicRelations", -1, SteampunkerRepairingCyborg},
    {"Webmaster", 0, SantaAndTaxCollectorThrowingPresents},
    {"Playtesting", 0, WitchDoctorGoingToHisPeople},
    {"SpecialThanksto", 0, PrincessAndEveryoneThanksPlayer},
    {"EndingNotes", 0, nullptr},
};

} // namespace

int CreditsRollComposer::FillSegments(AnimationSegments& segments, bool inGame) {
    int time = inGame ? 630 : 180;
    for (const Part& part : kParts) {
        // Outside a world the side is ignored and the parts share one anchor.
        const Vector2 anchor = inGame ? Vector2(200 * part.side, -80) : Vector2(0, 80);
        time += TextRoll({segments, time, anchor}, part.category);
        // Without a scene both pauses are left out too. Otherwise, with a roll ending at 790, the
        // scene starts at 1000; if it lasts 600 ticks, the next part starts at 1810.
        if (part.scene) {
            time += kTicksBetweenParts;
            time += part.scene({segments, time, anchor}) + kTicksBetweenParts;
        }
    }
    return time + (inGame ? 10 : 460);
}

// Plays a single scene from time 0, without names or pauses.
int CreditsRollComposer::FillSegments_Test(AnimationSegments& segments) {
    return WizardPartyGirlDyeTraderAndPainterPartyWithBunnies({segments, 0, {0, -80}}) + 20;
}

} // namespace sod
