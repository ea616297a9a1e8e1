// A lump of stolen life on its way to the last boss.
#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Vanishing.h"

namespace sod {
namespace {

// The 90th tick feeds the boss instead of moving the blob, so the flight ends at 89/90 of the way.
constexpr float kTravelTicks = 90;
constexpr int kLifeCarried = 1000;
constexpr Vector2 kMouth{0, 216};

NPC* HeadOf(const NPC& blob) {
    // ai[0] holds the head's slot plus one, with either sign: 5 and -5 both mean slot 4, and 0
    // means no head. The type is checked as well, since another NPC may have taken the slot.
    const int slot = ToInt(Abs(blob.ai[0])) - 1;
    const bool isThere = slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active;
    return isThere && Main::npc[slot].type == NPCID::MoonLordHead ? &Main::npc[slot] : nullptr;
}

/// The end of the leech that drew it. Slots differ between machines, so it goes by the number that the host gave that.
Vector2 LeechOf(const NPC& blob) {
    const Projectile* found = nullptr;
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& leech = Main::projectile[slot];
        // The first match is taken in whatever state it is, and after that just an active one
        // replaces it. A leech that has ended thus still gives the place left in its slot.
        if (leech.type == ProjectileID::MoonLeech && leech.identity == ToInt(blob.ai[1]) &&
            (found == nullptr || leech.active)) {
            found = &leech;
        }
    }
    return found != nullptr ? found->Center() : blob.Center();
}

void Glow(const NPC& blob) {
    const auto emit = [&](int index, float speedY) -> Dust& {
        // Steps of 60 degrees from the top: six make a full ring, three cover one side.
        const Vector2 rim = Vector2(0, -blob.height / 2).RotatedBy(index * std::numbers::pi / 3);
        Dust& dust = Dust::NewDustDirect(blob.Center() - Vector2(4, 4) + rim, 0, 0, DustID::Vortex, 0, speedY);
        dust.noGravity = true;
        dust.customData = blob;
        return dust;
    };
    for (int index = 0; index < 6; ++index) {
        Dust& dust = emit(index, 0);
        dust.velocity = {0, -1};
        dust.scale = 0.7f;
    }
    for (int index = 0; index < 3; ++index) {
        emit(index, -2).scale = 1.5f;
    }
}

NPC* HandOf(const NPC& head, float side) {
    for (NPC& npc : ActiveNPCs()) {
        if (npc.type == NPCID::MoonLordHand && npc.ai[3] == head.ai[3] && npc.ai[2] == side) {
            return &npc;
        }
    }
    return nullptr;
}

/// The head takes what it lacks, then the core, then the hands.
void Feed(NPC& head) {
    int left = kLifeCarried;
    NPC* core = &Main::npc[ToInt(head.ai[3])];
    for (NPC* part : {&head, core, HandOf(head, 0), HandOf(head, 1)}) {
        // A part that is missing or full takes 0, and so does each part once nothing is left. If
        // the head lacks 300 and the core 900, they get 300 and 700, and the hands get nothing.
        const int taken = part != nullptr ? Min(part->lifeMax - part->life, left) : 0;
        if (taken > 0) {
            part->life += taken;
            part->netUpdate = true;
            left -= taken;
            NPC::HealEffect(Utils::CenteredRectangle(part->Center(), {50, 50}), taken);
        }
    }
}

} // namespace

void AI_082_MoonBossLeech(NPC& npc) {
    float& travelTicks = npc.ai[2];
    NPC* head = HeadOf(npc);
    if (head == nullptr) {
        Vanish(npc);
        return;
    }
    if (++travelTicks < kTravelTicks) {
        const Vector2 start = LeechOf(npc);
        npc.velocity = {};
        // Both ends are read anew each tick, so the path bends with the leech and the head.
        npc.SetCenter(Vector2::Lerp(start, head->Center() + kMouth, travelTicks / kTravelTicks));
        Glow(npc);
        return;
    }
    if (Main::LogicHost()) {
        Feed(*head);
    }
    Vanish(npc);
}

} // namespace sod
