// What single types of fighter do around the walk: change form, crawl, dash, glow and teleport.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/npc/ai/fighters/Fighters.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::Fighters {
namespace {

/// In the chaos elemental's boredom slot.
constexpr float kJustTeleported = -120;

// Does nothing except where LogicHost() holds, so callers need to state only their own condition.
void Transform(NPC& npc, int into, bool condition) {
    if (condition && Main::LogicHost()) {
        npc.Transform(into);
    }
}

void ChaosStream(const NPC& npc, Vector2 from, Vector2 to) {
    const Vector2 speed = WithLength(to - from, 2);
    for (int mote = 0; mote < 20; ++mote) {
        Dust& dust = Dust::NewDustDirect(from, npc.width, npc.height, DustID::Chaos, speed.X, speed.Y, 200, {}, 2);
        dust.noGravity = true;
        dust.velocity.X *= 2;
    }
}

// Plays the arrival after a teleport. One stream of dust runs each way between the present
// position and an earlier one, so both ends of the jump are marked.
void Arrive(Fighter& fighter) {
    NPC& npc = fighter.npc;
    npc.velocity = {};
    // Wipes out the kJustTeleported marker. If it stayed, ChangeForm would find it on the next
    // call and play the arrival again.
    fighter.boredom() = 0;
    SoundEngine::PlaySound(SoundID::Item8, npc.position);
    ChaosStream(npc, npc.position + npc.netOffset, npc.oldPos[2]);
    ChaosStream(npc, npc.oldPos[2], npc.position + npc.netOffset);
}

bool HasWallNearby(const NPC& npc) {
    const Point center = CenterTile(npc);
    for (int x = center.X - 1; x <= center.X + 1; ++x) {
        for (int y = center.Y - 1; y <= center.Y + 1; ++y) {
            if (Main::tile(x, y).wall() != WallID::None) {
                return true;
            }
        }
    }
    return false;
}

// Works in steps spread over several ticks: near a wall it leaps off the ground, once it falls it
// takes hold (`crawling` 1), and from then on it moves straight at a target it can see, with
// gravity off. Losing the wall, the sight or a living target takes it back to the first step.
Tick CrawlOnWalls(Fighter& fighter) {
    NPC& npc = fighter.npc;
    float& crawling = npc.ai[2];
    // Reads the state left by the last tick, so the tick on which it takes hold still has the
    // share of 0.45.
    SetKnockBackShare(npc, crawling == 1 ? 0 : 0.45f);
    if (HasWallNearby(npc)) {
        const bool targetLives = !npc.TargetPlayer().dead;
        if (crawling == 0 && IsOnGround(npc)) {
            npc.velocity.X *= 1.3f;
            fighter.Launch(-4.6f);
        } else if (npc.velocity.Y > 0 && targetLives) {
            // Vertical speed is positive downwards, so it takes hold only after the top of its
            // leap.
            crawling = 1;
        }

        if (crawling == 1 && targetLives && SeesTargetCenter(npc)) {
            // The farther the target, the faster the crawl: at 600 pixels the speed aimed for is
            // 600 / 300 + 4.5 = 6.5.
            Blend(npc, WithLength(ToTarget(npc), TargetDistance(npc) / 300 + 4.5f), 29);
            npc.noGravity = true;
            return Tick::Ends;
        }
    }
    npc.noGravity = false;
    crawling = 0;
    return Tick::GoesOn;
}

// Leaps at a target closer than 150 pixels, but only out of a run: on the ground, faster than 3
// and already moving towards it. A target straight overhead gives a product of 0 and is turned
// down too.
void DashAsFritz(Fighter& fighter) {
    NPC& npc = fighter.npc;
    const Vector2 offset = ToTarget(npc);
    if (!IsOnGround(npc) || offset.Length() >= 150 || Abs(npc.velocity.X) <= 3 || npc.velocity.X * offset.X <= 0) {
        return;
    }

    // The higher the target, the higher the leap.
    constexpr std::pair<float, float> kLiftByHeight[] = {{20, 0.5f}, {40, 1}, {80, 1.5f}, {100, 1.5f}};
    // The steps add up. A target 50 pixels higher passes 20 and 40, which gives 4.5 + 0.5 + 1 = 6;
    // one more than 100 higher passes all four and gives 9.
    float lift = 4.5f;
    for (const auto& [height, extra] : kLiftByHeight) {
        if (-offset.Y > height) {
            lift += extra;
        }
    }
    npc.velocity.X = Clamp(npc.velocity.X * 1.75f, -7, 7);
    fighter.Launch(-lift);
}

/// A gnome chases only what it sees, and stands still when nobody is near.
Tick WatchAsGnome(Fighter& fighter) {
    NPC& npc = fighter.npc;
    if (!npc.HasPlayerTarget()) {
        return Tick::GoesOn;
    }
    if (Main::remixWorld || SeesTarget(npc)) {
        // Up is negative, so a visible target 128 pixels or more above leaves the boredom as it
        // is, and a lower one clears it.
        if (ToTarget(npc).Y > -128) {
            fighter.boredom() = 0;
        }
        return Tick::GoesOn;
    }

    fighter.boredom() = fighter.BoredomLimit();
    npc.directionY = -1;
    // It stops only for an unseen target more than 500 away, and not while it should turn to
    // stone. Otherwise it goes on, with its boredom already at the limit.
    if (AI_003_Gnomes_ShouldTurnToStone(npc) || TargetDistance(npc) <= 500) {
        return Tick::GoesOn;
    }
    Brake(npc.velocity.X, 0.95f);
    return Tick::Ends;
}

// Keeps a roll turning or ends it, but never starts one. In the air the turn follows the
// horizontal speed, 0.2 radians a tick at a speed of 4; touching the ground clears the flag and
// straightens the sprite.
void RollAsFlinx(NPC& npc) {
    float& rolling = npc.localAI[0];
    if (IsOnGround(npc)) {
        npc.rotation = rolling = 0;
    } else if (rolling == 1) {
        npc.rotation += 0.05f * npc.velocity.X;
    }
}

void FlutterAsLadybug(Fighter& fighter) {
    NPC& npc = fighter.npc;
    if (IsOnGround(npc)) {
        if (npc.position.Y > npc.TargetPlayer().Center().Y + 50 && SeesTarget(npc)) {
            fighter.Launch(-7);
        }
        return;
    }

    npc.TargetClosest();
    npc.spriteDirection = npc.direction;
    const float targetX = npc.TargetPlayer().Center().X;
    // 0 while the target is within the width of the body; then it neither brakes nor pushes.
    const int side = targetX < npc.Left().X ? -1 : targetX > npc.Right().X ? 1 : 0;
    // Flying the wrong way is braked on top of the push: at -2 with the target to the right, -2 *
    // 0.95 + 0.1 gives -1.8.
    if (npc.velocity.X * side < 0) {
        npc.velocity.X *= 0.95f;
    }
    npc.velocity.X = Clamp(npc.velocity.X + 0.1f * side, -5, 5);
}

void ClimbOntoWall(NPC& npc, int wallForm) {
    Transform(npc, wallForm, IsOnGround(npc) && npc.NPCCanStickToWalls());
}

void GlowBelowHead(const NPC& npc, float drop, Vector3 light) {
    Lighting::AddLight(npc.Top() + Vector2(0, drop), light);
}

void BurnTorch(const NPC& npc, Vector2 flame, bool sparks) {
    Lighting::AddLight(flame, 1, 0.95f, 0.8f);
    if (sparks && OneIn(30)) {
        Dust::NewDustDirect(flame + npc.netOffset, 4, 4, DustID::Torch, 0, -1, 100).noGravity = true;
    }
}

} // namespace

void CarryTorch(const NPC& npc) {
    const bool facesLeft = npc.direction < 0;
    if (npc.type == NPCID::ArmedTorchZombie) {
        const bool swinging = npc.ai[2] != 0;
        if (!npc.wet) {
            BurnTorch(npc, {npc.Center().X + (facesLeft ? -36 : 28), npc.position.Y + 24}, !swinging);
        }
        return;
    }

    const Vector2 flame{npc.Center().X + (facesLeft ? -22 : 14), npc.position.Y + 6};
    const Point cell = flame.ToTileCoordinates();
    // Liquid in the flame's own cell or in the next one towards the body puts the torch out.
    // Facing left, the body is to the right, hence the 1.
    if (Main::tile(cell.X, cell.Y).liquid() == 0 && Main::tile(cell.X + (facesLeft ? 1 : -1), cell.Y).liquid() == 0) {
        BurnTorch(npc, flame, true);
    }
}

// The lihzahrd and the nutcracker change at 55 percent of life or less, so with 200 life at 110.
// The chaos elemental's arrival is played here and not in TeleportIfBored, because the jump itself
// is made only on the logic host.
void ChangeForm(Fighter& fighter) {
    NPC& npc = fighter.npc;
    const bool badlyHurt = npc.life <= npc.lifeMax * 0.55;
    if (npc.type == NPCID::Lihzahrd) {
        Transform(npc, NPCID::LihzahrdCrawler, badlyHurt);
    } else if (npc.type == NPCID::Nutcracker) {
        Transform(npc, NPCID::NutcrackerSpinning, badlyHurt);
    } else if (npc.type == NPCID::ChaosElemental && fighter.boredom() == kJustTeleported) {
        // The comparison above is exact, so the marker must reach this call unchanged.
        Arrive(fighter);
    }
}

// Only CrawlOnWalls and WatchAsGnome can end the tick; the other tricks act and let the fighter go
// on.
Tick RunTrickBeforeChase(Fighter& fighter) {
    NPC& npc = fighter.npc;
    switch (npc.type) {
    case NPCID::Nailhead:
        BurstNails(npc);
        break;
    case NPCID::Butcher:
        // Vertical speed up to one step of gravity counts as standing. Rising or falling faster,
        // the butcher takes no knockback.
        SetKnockBackShare(npc, Abs(npc.velocity.Y) <= NPC::gravity ? 0.25f : 0);
        break;
    case NPCID::Fritz:
        DashAsFritz(fighter);
        break;
    case NPCID::ThePossessed:
        return CrawlOnWalls(fighter);
    case NPCID::Gnome:
        return WatchAsGnome(fighter);
    default:
        break;
    }
    return Tick::GoesOn;
}

void RunTrickAfterSpeed(Fighter& fighter) {
    NPC& npc = fighter.npc;
    switch (npc.type) {
    case NPCID::SnowFlinx:
        RollAsFlinx(npc);
        break;
    case NPCID::MushiLadybug:
        FlutterAsLadybug(fighter);
        break;
    case NPCID::HellArmoredBones:
    case NPCID::HellArmoredBonesSpikeShield:
    case NPCID::HellArmoredBonesMace:
    case NPCID::HellArmoredBonesSword:
        Lighting::AddLight(npc.Center(), 0.2f, 0.1f, 0);
        break;
    case NPCID::SolarDrakomire:
        HideUnderRider(npc);
        break;
    case NPCID::VortexRifleman:
        RunVortexRifleman(fighter);
        break;
    case NPCID::VortexHornetQueen:
        RunVortexQueen(fighter);
        break;
    case NPCID::VortexHornet:
        RunVortexHornet(fighter);
        break;
    case NPCID::VortexLarva:
        npc.rotation = IsOnGround(npc) ? 0 : npc.rotation + 0.08f * npc.velocity.X;
        break;
    case NPCID::MartianWalker:
        GlowBelowHead(npc, 20, {0.3f, 0.3f, 0.7f});
        break;
    case NPCID::DesertGhoulCorruption:
        GlowBelowHead(npc, 15, {0.35f, 0.5f, 0.1f});
        break;
    case NPCID::DesertGhoulCrimson:
        GlowBelowHead(npc, 15, {0.4f, 0.4f, 0.2f});
        break;
    case NPCID::DesertGhoulHallow:
        GlowBelowHead(npc, 15, {0.24f, 0.12f, 0.4f});
        break;
    case NPCID::Vampire:
        Transform(npc, NPCID::VampireBat, TargetDistance(npc) > 300);
        break;
    case NPCID::BlackRecluse:
        SpitWeb(npc);
        ClimbOntoWall(npc, NPCID::BlackRecluseWall);
        break;
    case NPCID::JungleCreeper:
        SpitWeb(npc);
        ClimbOntoWall(npc, NPCID::JungleCreeperWall);
        break;
    case NPCID::JungleCreeperWall:
    case NPCID::BlackRecluseWall:
        SpitWeb(npc);
        break;
    case NPCID::WallCreeper:
        ClimbOntoWall(npc, NPCID::WallCreeperWall);
        break;
    case NPCID::BloodCrawler:
        ClimbOntoWall(npc, NPCID::BloodCrawlerWall);
        break;
    case NPCID::DesertScorpionWalk:
        ClimbOntoWall(npc, NPCID::DesertScorpionWall);
        break;
    case NPCID::IceGolem:
    case NPCID::Eyezor:
        FireBeam(npc);
        break;
    case NPCID::MartianEngineer:
        BuildTurrets(npc);
        break;
    case NPCID::GigaZapper:
        ThrustSpear(npc);
        break;
    default:
        break;
    }
}

// Jumps once boredom has reached its limit. If no spot is found, boredom stays where it is and the
// next call tries again.
void TeleportIfBored(Fighter& fighter) {
    NPC& npc = fighter.npc;
    if (!Main::LogicHost() || fighter.boredom() < fighter.BoredomLimit()) {
        return;
    }

    const Point target = CenterTile(npc.TargetPlayer());
    if (Vector2 floor; npc.AI_AttemptToFindTeleportSpot(floor, target.X, target.Y, 20, 9)) {
        npc.SetBottom(floor * kTileSize);
        // Tells ChangeForm to play the arrival and, being far below zero, also keeps a second jump
        // from following at once.
        fighter.boredom() = kJustTeleported;
        npc.netUpdate = true;
    }
}

} // namespace sod::Fighters
