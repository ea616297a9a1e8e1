/*
 * Stages a short siege around a dryad: a portal opens, an ogre and soldiers come out, and the ogre
 * knocks her into it, where she fades away. The constructor builds the whole timeline before any
 * creature exists, so its events look up their cast member when they run and do nothing if it is
 * gone. Append calls move the end of the timeline on, while Add calls place events relative to a
 * given frame, often overlapping earlier ones. OnBegin fixes the start point and OnEnd dismisses
 * the cast.
 */
#include "unwired/game/cinematics/SiegeFilm.h"

#include "content/ids/DustID.h"
#include "content/ids/EmoteID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/Dust.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Resident.h"
#include "game/entities/views/Wildlife.h"
#include "game/items/CombatText.h"
#include "game/state/Chance.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

using Cinematics::FindFloorAt;
using Cinematics::Protect;
using Cinematics::Summon;

/// Creatures are targets from this number on.
constexpr int kFirstNPCTarget = 300;

void Face(NPC& npc, int direction) {
    npc.direction = npc.spriteDirection = direction;
}

void Stand(NPC& dryad, const FrameEventData& data) {
    ResidentView{dryad}.SetActivity(TownActivity::Standing);
    // Written anew on each frame with what is left of the sequence, so the activity ends together
    // with it.
    ResidentView{dryad}.ticksLeft() = ToFloat(data.Remaining());
}

void LookLeft(NPC& npc, const FrameEventData&) {
    Face(npc, -1);
}

void LookRight(NPC& npc, const FrameEventData&) {
    Face(npc, 1);
}

void Interact(NPC& dryad, const FrameEventData& data) {
    ResidentView{dryad}.SetActivity(TownActivity::Reaching);
    // Set once, with the full duration; Stand instead rewrites the remaining time.
    if (data.IsFirstFrame()) {
        ResidentView{dryad}.ticksLeft() = ToFloat(data.Duration);
    }
    MechanicView{dryad}.wrenchIsOut() = 0;
}

void Walk(NPC& dryad, const FrameEventData&) {
    ResidentView{dryad}.SetActivity(TownActivity::Walking);
    // A short time that is renewed while the sequence runs, so walking lapses soon after it.
    ResidentView{dryad}.ticksLeft() = 2;
}

void Attack(NPC& dryad, const FrameEventData& data) {
    ResidentView{dryad}.SetActivity(TownActivity::Casting);
    ResidentView{dryad}.ticksLeft() = ToFloat(data.Remaining());
    dryad.dryadWard = false;
}

template <int emote>
void Show(NPC& dryad, const FrameEventData& data) {
    // The event runs on each frame of its sequence; without this check it would open a new bubble
    // every time.
    if (data.IsFirstFrame()) {
        EmoteBubble::NewBubble(emote, WorldUIAnchor(dryad), data.Duration);
    }
}

float Spread() {
    return Main::rand().NextFloat() * 4 - 2;
}

} // namespace

// Binds an action to the dryad. She is looked up on each frame because she does not exist yet when
// the timeline is built.
Film::FrameEvent SiegeFilm::Dryad(std::function<void(NPC&, const FrameEventData&)> act) const {
    return [this, act = std::move(act)](const FrameEventData& data) {
        if (NPC* dryad = _dryad.Get()) {
            act(*dryad, data);
        }
    };
}

Film::FrameEvent SiegeFilm::Ogre(std::function<void(NPC&)> act) const {
    return [this, act = std::move(act)](const FrameEventData&) {
        if (NPC* ogre = _ogre.Get()) {
            act(*ogre);
        }
    };
}

SiegeFilm::SiegeFilm() {
    const auto own = [this](void (SiegeFilm::*event)(Event)) -> FrameEvent {
        return [this, event](const FrameEventData& data) { (this->*event)(data); };
    };
    const auto soldier = [this](int type) -> FrameEvent {
        return [this, type](const FrameEventData&) { SpawnSoldier(type); };
    };
    const auto friendly = [this](bool isFriendly) -> FrameEvent {
        return [this, isFriendly](const FrameEventData&) { SetArmyFriendly(isFriendly); };
    };

    // The dryad must come first: the butterflies are placed around her, and without her there are
    // none.
    AppendKeyFrames({own(&SiegeFilm::CreateDryad), own(&SiegeFilm::CreateCritters)});
    AppendSequences(120, {Dryad(Stand), Dryad(LookRight)});
    AppendSequences(100, {Dryad(LookRight), Dryad(Interact)});
    // Falls 20 frames before the end of the sequence just appended and leaves the append point
    // where it is.
    AddKeyFrames(AppendPoint() - 20, {own(&SiegeFilm::CreatePortal)});
    AppendSequences(30, {Dryad(LookLeft), Dryad(Stand)});
    AppendSequences(40, {Dryad(Show<EmoteID::EmoteConfused>), Dryad(Stand), Dryad(LookLeft)});

    // Arrivals are counted from this frame, while the dryad's sequences of 30, 30 and 300 frames
    // run alongside. The ogre comes first because soldiers copy its side.
    const int invasion = AppendPoint();
    AddKeyFrames(invasion, {own(&SiegeFilm::CreateOgre)});
    AddKeyFrames(invasion + 60, {soldier(NPCID::SiegeJavelinstT1)});
    AddKeyFrames(invasion + 120, {soldier(NPCID::SiegeGoblinT1)});
    AddKeyFrames(invasion + 180, {soldier(NPCID::SiegeGoblinT1)});
    AddKeyFrames(invasion + 240, {soldier(NPCID::SiegeWitherBeastT2)});
    AppendSequences(30, {Dryad(Stand), Dryad(LookLeft)});
    AppendSequences(30, {Dryad(LookRight), Dryad(Walk)});
    AppendSequences(300, {Dryad(Attack), Dryad(LookLeft)});

    // The army stays friendly from here to the matching key frame after the blow.
    AppendKeyFrames({friendly(true)});
    AppendSequences(60, {Dryad(LookRight), Dryad(Stand), Dryad(Show<EmoteID::EmotionAlert>)});
    // Starts 30 frames before the alert sequence and covers its first half, holding the ogre in
    // place and facing left. The offsets here count back from the append point, so a change to the
    // 60 above shifts them too.
    AddSequences(AppendPoint() - 90, 60, {Ogre([](NPC& ogre) { Face(ogre, -1); }), Ogre([](NPC& ogre) {
                                              BesiegerView{ogre}.strike() = BesiegerView{ogre}.throwing() = 0;
                                              ogre.velocity = Vector2::Zero;
                                          })});
    AddKeyFrames(AppendPoint() - 12,
                 {Ogre([](NPC& ogre) { SoundEngine::PlaySound(SoundID::Siege_OgreAttack, ogre.Center()); })});
    // The knock starts 30 frames before the append point and strikes on its frame 20, which is 10
    // before that point and 2 after the ogre's sound. Its last 20 frames overlap the fade below.
    // These numbers must be changed together.
    AddSequences(AppendPoint() - 30, 50, {own(&SiegeFilm::DryadPortalKnock), Dryad(Stand)});
    AppendKeyFrames({friendly(false)});
    AppendSequences(40, {own(&SiegeFilm::DryadPortalFade), Dryad(Stand)});
    AppendSequences(180, {Dryad(Stand)});
    // Must stay last, since AppendPoint then spans the whole film. It clears floating combat text
    // on each frame.
    AddSequences(0, AppendPoint(), {[](const FrameEventData&) { CombatText::clearAll(); }});
}

void SiegeFilm::OnBegin() {
    Main::NewText("SiegeFilm: Begin");
    Main::dayTime = true;
    Main::time = 27000;
    // The scene is set where the mouse points in the world, 32 higher. The events read this, so it
    // is set before the film begins.
    _startPoint = Main::screenPosition() + Vector2(Main::mouseX(), Main::mouseY() - 32);
    Film::OnBegin();
}

void SiegeFilm::OnEnd() {
    for (const CastMember& member : {_dryad, _portal, _ogre}) {
        member.Dismiss();
    }
    for (const auto* group : {&_critters, &_army}) {
        for (const CastMember& member : *group) {
            member.Dismiss();
        }
    }
    Main::NewText("SiegeFilm: End");
    Film::OnEnd();
}

void SiegeFilm::CreateDryad(Event) {
    _dryad = Summon(NPCID::Dryad, FindFloorAt(_startPoint), 1);
    if (NPC* dryad = _dryad.Get()) {
        Protect(*dryad);
    }
}

void SiegeFilm::CreateCritters(Event) {
    for (int critter = 0; critter < 5; critter++) {
        const int type =
            Main::rand().NextFromList<int>({NPCID::Bunny, NPCID::Bunny, NPCID::Squirrel, NPCID::SquirrelRed});
        // Spreads the five animals 80 apart, from -100 to 220 around the start, each moved by up
        // to 25 either way, so they keep their order.
        const float shift = (critter / 5.0f - 0.25f) * 400 + Main::rand().NextFloat() * 50 - 25;
        _critters.push_back(Summon(type, FindFloorAt(_startPoint + Vector2(shift, 0)), 100));
        if (NPC* npc = _critters.back().Get()) {
            ResidentView{*npc}.SetActivity(TownActivity::Standing);
            ResidentView{*npc}.ticksLeft() = 600;
        }
    }
    const NPC* dryad = _dryad.Get();
    for (int butterfly = 0; dryad && butterfly < 10; butterfly++) {
        const int across = Main::rand().Next(-1000, 800);
        const int above = Main::rand().Next(-50, 300);
        // Y grows downwards, so the height is subtracted: from 50 below the dryad to almost 300
        // above.
        _critters.push_back(Summon(NPCID::Butterfly, dryad->position + Vector2(across, -above), 0));
        if (NPC* npc = _critters.back().Get()) {
            DrifterView{*npc}.wishX() = Spread();
            DrifterView{*npc}.wishY() = Spread();
            npc->velocity.X = Spread();
        }
    }
}

void SiegeFilm::CreatePortal(Event) {
    _portal = Summon(NPCID::SiegeLanePortal, FindFloorAt(_startPoint + Vector2(-240, 0)), 100);
    if (NPC* portal = _portal.Get()) {
        portal->immortal = true;
    }
}

void SiegeFilm::CreateOgre(Event) {
    // The portal is the way in for the ogre and the soldiers; without it none of them is summoned.
    if (const NPC* portal = _portal.Get()) {
        _ogre = Summon(NPCID::SiegeOgreT2, portal->Bottom(), 0);
    }
    if (NPC* ogre = _ogre.Get()) {
        Protect(*ogre);
    }
}

void SiegeFilm::SpawnSoldier(int type) {
    const NPC* portal = _portal.Get();
    if (!portal) {
        return;
    }
    _army.push_back(Summon(type, portal->Bottom(), 0));
    NPC* soldier = _army.back().Get();
    const NPC* ogre = _ogre.Get();
    if (soldier) {
        Protect(*soldier);
        // Takes the ogre's current side, so a newcomer agrees with the army even during the
        // friendly span. Without an ogre it is hostile.
        soldier->friendly = ogre && ogre->friendly;
    }
}

void SiegeFilm::SetArmyFriendly(bool friendly) {
    const auto set = [friendly](const CastMember& member) {
        if (NPC* npc = member.Get()) {
            npc->friendly = friendly;
        }
    };
    set(_ogre);
    std::ranges::for_each(_army, set);
}

/// The ogre's blow throws the dryad towards the portal.
void SiegeFilm::DryadPortalKnock(Event data) {
    constexpr int kBlow = 20;
    constexpr int kOgreTurns = 41;
    NPC* dryad = _dryad.Get();
    // Compares for equality so that the push and the sound come once; the spin below goes on from
    // this frame. Over the 30 frames left of 50 it adds 30 * 0.05 = 1.5 to the rotation.
    if (dryad && data.Frame() == kBlow) {
        dryad->velocity -= Vector2(8, 7);
        SoundEngine::PlaySound(SoundID::NPCHit, dryad->Center());
    }
    if (dryad && data.Frame() >= kBlow) {
        ResidentView{*dryad}.SetActivity(TownActivity::Walking);
        ResidentView{*dryad}.ticksLeft() = ToFloat(data.Remaining());
        dryad->rotation += 0.05f;
    }
    NPC* ogre = _ogre.Get();
    // From here the ogre turns away from the dryad and towards the local player.
    if (ogre && data.Frame() >= kOgreTurns) {
        ogre->target = Main::myPlayer();
        ogre->direction = 1;
    } else if (ogre) {
        ogre->direction = -1;
        BesiegerView{*ogre}.throwing() = 0;
        BesiegerView{*ogre}.strike() = Min(40, BesiegerView{*ogre}.strike());
        // Creatures and players share one range of target numbers, so creature 12 is target 312.
        // Without a dryad the target stays as it was.
        ogre->target = dryad ? dryad->whoAmI + kFirstNPCTarget : ogre->target;
    }
}

void SiegeFilm::DryadPortalFade(Event data) {
    constexpr int kDelay = 7;
    NPC* dryad = _dryad.Get();
    const NPC* portal = _portal.Get();
    if (!dryad || !portal) {
        return;
    }
    if (data.IsFirstFrame()) {
        SoundEngine::PlaySound(SoundID::Siege_VaduviduPortalDryadTouch, dryad->Center());
    }
    // Rises from 0 after a delay of 7 frames. With a duration of 40, frame 23 gives 16 / 33 = 0.48
    // and the last frame, 39, gives 32 / 33 = 0.97, so the scale stays just above 0. Tint,
    // transparency, spin, size and dust all follow this value.
    const float gone = Max(0, ToFloat(data.Frame() - kDelay) / ToFloat(data.Duration - kDelay));
    dryad->color = Color(Vector3::Lerp(Vector3::One, {0.5f, 0, 0.8f}, gone));
    dryad->alpha = ToInt(gone * 255);
    dryad->rotation += (gone * 4 + 1) * 0.05f;
    dryad->scale = 1 - gone;
    // Once she is left of the portal's right edge her speed is damped on each frame, more strongly
    // in height, so she settles there and does not fly past.
    if (dryad->position.X < portal->Right().X) {
        dryad->velocity *= Vector2(0.95f, 0.55f);
    }
    const float size = dryad->Size().Length();
    for (int dust = ToInt(gone * 6); dust > 0; dust--) {
        // Keeps about one try in five, so the dust stays sparse while the number of tries grows
        // with the fade.
        if (!OneIn(5)) {
            continue;
        }
        Dust& mote = Dust::NewDustDirect(dryad->position, dryad->width, dryad->height, DustID::Shadowflame,
                                         dryad->velocity.X, 0, 100);
        mote.scale = 0.55f;
        mote.fadeIn = 0.7f;
        // Adding her own velocity makes the dust drift along with her.
        mote.velocity = mote.velocity * (size * 0.5f / 20 * 0.1f) + dryad->velocity;
    }
}

} // namespace sod
