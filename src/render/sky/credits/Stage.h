// The words in which the scenes of the credits are told.
#pragma once

#include "render/animations/Actions.h"

namespace sod::Credits {

inline constexpr int kUsualEmote = 90;

/// A creature's part, told in order.
class Actor {
public:
    explicit Actor(Segments::NPCSegment& segment) : _segment(segment) {}

    Actor& Then(Actions::NPCs::Action action);
    Actor& With(Actions::NPCs::Action action);

    Actor& Appear();
    Actor& Look(int direction) { return Then(Actions::NPCs::LookAt(direction)); }
    /// In pixels a tick; negative to the left.
    Actor& Walk(float speed, int ticks) { return Then(Actions::NPCs::Move({speed, 0}, ticks)); }
    Actor& Wait(int ticks) { return Then(Actions::NPCs::Wait(ticks)); }
    Actor& Show(int item, int ticks) { return Then(Actions::NPCs::ShowItem(item, ticks)); }
    Actor& InPartyHat() { return Then(Actions::NPCs::PartyHard()); }
    /// Fades while it walks off.
    Actor& Leave(float speed, int ticks = 120, int fade = 2, int fadeTicks = 127);
    /// Fades where it stands.
    Actor& Vanish() { return Then(Actions::NPCs::Fade(2, 127)); }

private:
    Segments::NPCSegment& _segment;
};

/// A picture's part.
class Prop {
public:
    explicit Prop(Segments::SpriteSegment& segment) : _segment(segment) {}

    Prop& Then(Actions::Sprites::Action action);
    Prop& With(Actions::Sprites::Action action);

    Prop& Appear(int ticks = 51);
    Prop& Wait(int ticks) { return Then(Actions::Sprites::Wait(ticks)); }
    Prop& Loop(std::vector<int> rows, int timePerFrame, int ticks);
    Prop& Once(std::vector<int> rows, int timePerFrame);
    Prop& Vanish(int ticks = 127) { return Then(Actions::Sprites::Fade(0, ticks)); }
    Segments::SpriteSegment& Segment() const { return _segment; }

private:
    Segments::SpriteSegment& _segment;
};

/// The numbers from the first to the last.
std::vector<int> Rows(int first, int last);

/// Puts what a scene shows into a list. Times count from the scene's start and places from its anchor.
class Stage {
public:
    Stage(AnimationSegments& segments, int startTime, Vector2 anchor)
        : _segments(segments), _startTime(startTime), _anchor(anchor) {}

    /// The painted backdrop, its middle at `shift`. It is wholly there after a second.
    Prop Backdrop(int extra, float shift, int time = 0, float nudge = 0) const;
    Prop Object(int extra, int rows, int time, Vector2 place, bool mirrored = false) const;
    Prop Sprite(int time, Vector2 place, Segments::LooseSprite sprite) const;
    Actor Npc(int type, int time, Vector2 place) const;
    void Emote(int emote, int time, Vector2 place, bool mirrored, int ticks = kUsualEmote, Vector2 velocity = {}) const;
    void Add(std::unique_ptr<IAnimationSegment> segment) const { _segments.push_back(std::move(segment)); }

    int StartTime() const { return _startTime; }
    Vector2 Anchor() const { return _anchor; }

private:
    template <class Segment, class... Arguments>
    Segment& Make(Arguments&&... arguments) const {
        auto segment = std::make_unique<Segment>(std::forward<Arguments>(arguments)...);
        Segment& made = *segment;
        Add(std::move(segment));
        return made;
    }

    AnimationSegments& _segments;
    int _startTime;
    Vector2 _anchor;
};

/// Each adds one scene and returns how long it is.
using SceneBuilder = int (*)(const Stage& stage);

int GuideRunningFromZombie(const Stage& stage);
int MerchantAndTravelingMerchantTryingToSellJunk(const Stage& stage);
int DemolitionistAndArmsDealerArguingThenNurseComes(const Stage& stage);
int TinkererAndMechanic(const Stage& stage);
int DryadSayingByeToTavernKeep(const Stage& stage);
int WizardPartyGirlDyeTraderAndPainterPartyWithBunnies(const Stage& stage);
int ClothierChasingTruffle(const Stage& stage);
int AnglerAndPirateTalkAboutFish(const Stage& stage);
int ZoologistAndPetsAnnoyGolfer(const Stage& stage);
int SkeletonMerchantSearchesThroughBones(const Stage& stage);
int DryadTurningToTree(const Stage& stage);
int SteampunkerRepairingCyborg(const Stage& stage);
int SantaAndTaxCollectorThrowingPresents(const Stage& stage);
int WitchDoctorGoingToHisPeople(const Stage& stage);
int PrincessAndEveryoneThanksPlayer(const Stage& stage);

} // namespace sod::Credits
