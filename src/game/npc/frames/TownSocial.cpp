// The pastimes of town residents, with the bubbles and the dust that go with them.
#include "content/ids/DustID.h"
#include "content/ids/EmoteID.h"
#include "content/ids/GoreID.h"
#include "framework/services/NetMode.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/views/Resident.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/frames/TownPoses.h"
#include "game/state/GameRandom.h"

namespace sod::Frames {
namespace {

constexpr double kMeetingTicks = 420;

/// Each beats the one before it, and the first beats the last.
constexpr Array<int, 3> kSigns{EmoteID::RPSScissors, EmoteID::RPSRock, EmoteID::RPSPaper};
// This one offset is added to any entry of kSigns, so the three winning emotes must have the same
// order and spacing as the plain ones.
constexpr int kToWinningSign = EmoteID::RPSWinRock - EmoteID::RPSRock;

enum class Outcome { LeaderWins, PartnerWins, Draw };

// Gives a mutable resident even from a const one, which lets Score count wins in the partner's
// tallies.
NPC& PartnerOf(const NPC& npc) {
    return NPCInSlot(ResidentView{npc}.partner());
}

void SayTo(const NPC& speaker, const NPC& listener, int ticks) {
    const WorldUIAnchor other(listener);
    EmoteBubble::NewBubbleNPC(WorldUIAnchor(speaker), ticks, &other);
}

void Puff(const NPC& npc) {
    // With direction 1 this point is 8 pixels left of the centre, and the smoke is sent left as
    // well, against the way the resident faces.
    const Vector2 mouth = npc.Center() - Vector2(8 * npc.direction, 0);
    for (int left = RandomBetween(3, 6); left > 0; --left) {
        Dust& smoke = Dust::NewDustDirect(mouth + Vector2(-5, 3), 3, 6, DustID::BrownSmoke, -npc.direction, 1);
        smoke.velocity *= 0.5f;
        smoke.scale = 0.8f;
    }
    if (OneIn(30)) {
        Gore& ring = Gore::NewGoreDirect(mouth, {}, GoreID::BrownPuff1 + Main::rand().Next(3));
        ring.velocity = Vector2(-Abs(ring.velocity.X) * npc.direction, Abs(ring.velocity.Y)) * 0.5f;
    }
}

void BurstOfConfetti(const NPC& npc) {
    for (int scrap = 0; scrap < 8; ++scrap) {
        Dust& dust = Dust::NewDustDirect(npc.Center() + Vector2(10 * npc.direction, -4), 0, 0,
                                         DustID::Confetti + Main::rand().Next(4), npc.velocity.X + npc.direction,
                                         npc.velocity.Y - 2.5f, 0, {}, 1.2f);
        dust.velocity = (dust.velocity + Vector2(1.5f * npc.direction, 0)) * 2;
        dust.position -= {4, 4};
        dust.scale = 0.7f + 0.3f * Main::rand().NextFloat();
    }
}

/// The wave that opens a conversation or a throw of confetti; over after 60 ticks.
bool Wave(TownSheet sheet) {
    // The result tells both callers whether the wave is still going on; they start their own part
    // once it is false. At a count of 30, for example, the arm is fully up.
    return sheet.ShowBand(sheet.counter(), {{10, TownSheet::kStanding},
                                            {16, sheet.armHalfRaised()},
                                            {46, sheet.armRaised()},
                                            {60, sheet.armHalfRaised()}});
}

// The leader puts up the bubbles of both sides, so that each comes up once. Each side still moves
// its mouth by its own counter, so the two scripts fit together only while both counters run in
// step.
void LeadConversation(TownSheet sheet) {
    const NPC& npc = sheet.npc;
    const double tick = sheet.counter();
    if (Wave(sheet)) {
        return;
    }

    sheet.Show(TownSheet::kStanding);
    // Each bubble lasts as long as the mouth moves: 216 + 70 = 286, and 320 + 100 = 420, the end
    // of the meeting.
    if (Main::LogicHost() && (tick == 216 || tick == 320)) {
        SayTo(npc, PartnerOf(npc), tick == 216 ? 70 : 100);
    } else if (tick >= 216 && tick < 286) {
        sheet.Speak(12);
    } else if (tick >= 320) {
        sheet.Speak(16);
    } else if (Main::LogicHost() && tick == 70 && PartnerOf(npc).CanTalk()) {
        SayTo(PartnerOf(npc), npc, 90);
    }
}

void AnswerConversation(TownSheet sheet) {
    const double tick = sheet.counter();
    // The partner's bubble comes up at 70 for 90 ticks and so ends at 160, as the mouth stops. The
    // logic host still shows the standing frame at 70, the tick in which the bubble is made.
    if (tick >= (Main::LogicHost() ? 71 : 70) && tick < 160) {
        sheet.Speak(16);
        return;
    }
    constexpr int kStanding = TownSheet::kStanding;
    sheet.ShowBand(tick, {{160, kStanding},
                          {166, sheet.armHalfRaised()},
                          {186, sheet.armRaised()},
                          {200, sheet.armHalfRaised()},
                          {320, kStanding},
                          {326, sheet.eyesShut()},
                          {kMeetingTicks, kStanding}});
}

/// The match is fixed beforehand: the leader holds the wins that each side is to get, the partner those it has had.
struct Score {
    NPC& leader;
    NPC& partner;

    float firstQuota() const { return ResidentView{leader}.firstTally(); }
    float secondQuota() const { return ResidentView{leader}.secondTally(); }
    float& partnerWins() const { return ResidentView{partner}.firstTally(); }
    float& leaderWins() const { return ResidentView{partner}.secondTally(); }
};

Outcome DrawOutcome(Score score, int throwsAfterThis) {
    for (int attempt = 0; attempt < 99; ++attempt) {
        const bool leaderWins = OneIn(2);
        if (leaderWins ? score.partnerWins() < score.secondQuota() : score.leaderWins() < score.firstQuota()) {
            return leaderWins ? Outcome::LeaderWins : Outcome::PartnerWins;
        }
        if (throwsAfterThis <= 3 - score.firstQuota() - score.secondQuota()) {
            break;
        }
    }
    return Outcome::Draw;
}

void ThrowSigns(Score score, int throwsAfterThis) {
    const Outcome outcome = DrawOutcome(score, throwsAfterThis);
    // Counted before the signs are shown, because the last bubble depends on a total that includes
    // this throw: a side that goes from 1 to 2 here gets the winning emote.
    if (outcome == Outcome::LeaderWins) {
        ++score.leaderWins();
    } else if (outcome == Outcome::PartnerWins) {
        ++score.partnerWins();
    }

    const int leaderSign = 2 - Main::rand().Next(3);
    // A step of 1 reaches the sign that beats the leader's, and a step of 2 the one that loses to
    // it. If the leader shows rock, 1, and wins, the partner gets (1 + 2) % 3 = 0, scissors.
    const int partnerSign = (leaderSign + (outcome == Outcome::LeaderWins    ? 2
                                           : outcome == Outcome::PartnerWins ? 1
                                                                             : 0)) %
                            3;
    const bool isLast = throwsAfterThis == 0;
    const auto show = [isLast](const NPC& npc, int sign, float wins) {
        EmoteBubble::NewBubble(kSigns[sign] + (isLast && wins >= 2 ? kToWinningSign : 0), WorldUIAnchor(npc),
                               isLast ? 75 : 45);
    };
    show(score.leader, leaderSign, score.leaderWins());
    show(score.partner, partnerSign, score.partnerWins());
}

} // namespace

void Blink(TownSheet sheet) {
    sheet.Count();
    const bool shut = sheet.frame() == sheet.eyesShut();
    // The frame itself is the state: shut eyes wait for a count of 5 and the standing frame for
    // 40. Any other frame goes to standing first, so this can follow any pose.
    if (shut ? sheet.counter() >= 5 : sheet.frame() != TownSheet::kStanding) {
        sheet.Hold(TownSheet::kStanding);
    } else if (!shut && sheet.counter() >= 40) {
        sheet.Hold(sheet.eyesShut());
    }
}

void Doze(TownSheet sheet) {
    sheet.Count();
    if (sheet.frame() == sheet.eyesShut()) {
        if (sheet.counter() == 50) {
            Puff(sheet.npc);
        }
        // From 100 on, each tick has one chance in 20 of waking it, which takes about 20 more
        // ticks on average.
        if (sheet.counter() >= 100 && OneIn(20)) {
            sheet.Hold(TownSheet::kStanding);
        }
    } else if (sheet.frame() != TownSheet::kStanding) {
        sheet.Hold(TownSheet::kStanding);
    } else if (sheet.counter() >= 20) {
        sheet.Hold(sheet.eyesShut());
        EmoteBubble::NewBubble(EmoteID::EmoteSleep, WorldUIAnchor(sheet.npc), 90);
    }
}

void ThrowConfetti(TownSheet sheet) {
    sheet.CountGesture();
    // Read after CountGesture but before a frame is chosen, so that the last test can see the arm
    // go from half to fully raised. That releases one burst for each throw, and none on the way
    // down.
    const int before = sheet.frame();
    if (sheet.counter() >= 300) {
        sheet.Hold(TownSheet::kStanding);
    } else if (!Wave(sheet)) {
        // After the wave the throw repeats every 48 ticks: a counter of 140 gives 80 mod 48 = 32,
        // with the arm raised.
        sheet.ShowBand(Mod(sheet.counter() - 60, 48.0), {{6, TownSheet::kStanding},
                                                         {12, sheet.armHalfRaised()},
                                                         {42, sheet.armRaised()},
                                                         {48, sheet.armHalfRaised()}});
    }
    if (before == sheet.armHalfRaised() && sheet.frame() == sheet.armRaised()) {
        BurstOfConfetti(sheet.npc);
    }
}

void ChatToPlayer(TownSheet sheet) {
    if (!sheet.CountGesture()) {
        return;
    }
    const double tick = sheet.counter();
    sheet.Show(TownSheet::kStanding);
    if (tick == 16 || tick == 160) {
        EmoteBubble::NewBubbleNPC(WorldUIAnchor(sheet.npc), tick == 16 ? 112 : 60);
    } else if (tick >= 220) {
        // This case has to come before the one for ticks past 160, which would also hold here and
        // keep the round from starting again.
        sheet.counter() = 0;
    } else if (tick > 160) {
        sheet.Speak(12);
    } else if (tick > 16 && tick < 128) {
        sheet.Speak(16);
    }
}

void Converse(TownSheet sheet, bool leads) {
    if (!sheet.CountGesture()) {
        return;
    }
    if (sheet.counter() >= kMeetingTicks) {
        sheet.Hold(TownSheet::kStanding);
    } else if (leads) {
        LeadConversation(sheet);
    } else {
        AnswerConversation(sheet);
    }
}

void PlayRockPaperScissors(TownSheet sheet, bool leads) {
    if (!sheet.CountGesture()) {
        return;
    }
    const int tick = ToInt(sheet.counter());
    if (tick >= kMeetingTicks) {
        // `tick` keeps its old value, so this call still ends on the standing frame below.
        sheet.counter() = 0;
    }
    if (tick < 10 || tick >= 226) {
        sheet.Show(TownSheet::kStanding);
        return;
    }

    // Three rounds of a second each: the fist is shaken, and then the sign is held up.
    const int round = Min((tick - 10) / 60, 2);
    // Min keeps the last round open past its second, so the third sign stays up longer: tick 200
    // is beat 200 - 10 - 120 = 70 of round 2.
    const int beat = tick - 10 - round * 60;
    if (beat == 30 && Main::LogicHost()) {
        sheet.Show(TownSheet::kStanding);
        // Only the leader's call draws, so each throw is decided once for both. It falls on ticks
        // 40, 100 and 160, with 2, 1 and 0 throws still to come.
        if (leads) {
            ThrowSigns({sheet.npc, PartnerOf(sheet.npc)}, 2 - round);
        }
        return;
    }
    // Until beat 30 the arm changes every 6 ticks, starting half raised. Then it stays up until
    // the next round, or until tick 220 in the last one.
    const bool lowered = beat < 30 ? beat / 6 % 2 == 0 : tick >= 220;
    sheet.Show(lowered ? sheet.armHalfRaised() : sheet.armRaised());
}

} // namespace sod::Frames
