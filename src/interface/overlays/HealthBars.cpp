#include "interface/overlays/HealthBars.h"

#include "base/utils/AnyOf.h"
#include "content/assets/Asset.h"
#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/chat/ChatManager.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Bosses.h"
#include "game/events/SiegeEvent.h"
#include "game/state/DeviceSettings.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/light/Lighting.h"
#include "interface/overlays/LayerBodies.h"
#include "render/npc/DrawOffsets.h"

namespace sod {
namespace {

constexpr int kBarWidth = 36;

// Values of `Main::HealthBarDrawSettings`.
constexpr int kBarsOff = 0;
constexpr int kBarsAbove = 2;

/// The heads and tails of the worms that share one bar. Their bodies' types lie between the two.
constexpr std::pair<int, int> kWorms[] = {
    {NPCID::DevourerHead, NPCID::DevourerTail},
    {NPCID::GiantWormHead, NPCID::GiantWormTail},
    {NPCID::BoneSerpentHead, NPCID::BoneSerpentTail},
    {NPCID::WyvernHead, NPCID::WyvernTail},
    {NPCID::DiggerHead, NPCID::DiggerTail},
    {NPCID::SeekerHead, NPCID::SeekerTail},
    {NPCID::LeechHead, NPCID::LeechTail},
    {NPCID::SolarCrawltipedeHead, NPCID::SolarCrawltipedeTail},
    {NPCID::CultistDragonHead, NPCID::CultistDragonTail},
    {NPCID::DuneSplicerHead, NPCID::DuneSplicerTail},
    {NPCID::TombCrawlerHead, NPCID::TombCrawlerTail},
    {NPCID::BloodEelHead, NPCID::BloodEelTail},
};

float BarScale(int type) {
    const bool large =
        IsAnyOf(type, {NPCID::VazarUdivora,      NPCID::SkeletronHead,   NPCID::SkeletronHand,  NPCID::KingSlime,
                       NPCID::WyvernHead,        NPCID::WallofFlesh,     NPCID::WallofFleshEye, NPCID::Zazirurad,
                       NPCID::Doderevudi,        NPCID::ZirarozodUdore,  NPCID::PrimeCannon,    NPCID::PrimeSaw,
                       NPCID::PrimeVice,         NPCID::PrimeLaser,      NPCID::QueenBee,       NPCID::Golem,
                       NPCID::GolemHead,         NPCID::GolemFistLeft,   NPCID::GolemFistRight, NPCID::GolemHeadFree,
                       NPCID::Dezazudi,          NPCID::ZezavorEzavovi,  NPCID::DukeFishron,    NPCID::CultistBoss,
                       NPCID::CultistDragonHead, NPCID::DuneSplicerHead, NPCID::SiegeZedid,     NPCID::SiegeDarkMageT1,
                       NPCID::SiegeDarkMageT3,   NPCID::SiegeOgreT2,     NPCID::SiegeOgreT3,    NPCID::BloodEelHead});
    return large ? 1.5f : 1;
}

Vector2 HalfSize(const Entity& entity) {
    return Vector2(entity.width / 2, entity.height / 2);
}

float BrightnessAt(const Entity& entity, float gfxOffY) {
    const Vector2 center = entity.position + HalfSize(entity);
    return Lighting::Brightness(ToInt(center.X / kTileSize), ToInt((center.Y + gfxOffY) / kTileSize));
}

bool IsDestroyerSegment(const NPC& npc) {
    return npc.type >= NPCID::TheDestroyer && npc.type <= NPCID::TheDestroyerTail;
}

void DrawInterface_Healthbar_Worm(const NPC& head, int tailID, float scale) {
    Vector2 tail = head.position;
    for (int slot = head.whoAmI + 1; slot < Main::maxNPCs; slot++) {
        if (Main::npc[slot].active && Main::npc[slot].type == tailID) {
            tail = Main::npc[slot].position;
            break;
        }
    }
    const Vector2 middle = (head.position + tail) / 2 + HalfSize(head);
    Main::DrawHealthBar(middle.X, middle.Y, head.life, head.lifeMax, BrightnessAt(head, head.gfxOffY), scale);
}

/// Too long for a bar in its middle: the bar drifts to the nearest segment in sight.
void DrawDestroyerBar(const NPC& segment) {
    const Vector2 eye = Main::LocalPlayer().Center();
    float bestDistance = 999999;
    Vector2 nearest;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& other = Main::npc[slot];
        if (other.active && IsDestroyerSegment(other) && other.Distance(eye) < bestDistance &&
            Collision::CanHit(eye, 1, 1, other.Center(), 1, 1)) {
            bestDistance = other.Distance(eye);
            nearest = other.position;
        }
    }

    Vector2& bar = Main::destroyerHB;
    if (bestDistance >= Main::screenWidth()) {
        bar = {};
        return;
    }
    bar = bar.X < 100 && bar.Y < 100 ? nearest : (bar * 49 + nearest) / 50;
    const NPC& head =
        segment.type == NPCID::TheDestroyer || segment.realLife == -1 ? segment : Main::npc[segment.realLife];
    const Vector2 center = bar + HalfSize(segment);
    Main::DrawHealthBar(center.X, center.Y, head.life, head.lifeMax,
                        (BrightnessAt(segment, segment.gfxOffY) + 1) * 0.5f, 1.5f);
}

void DrawCreatureBar(const NPC& npc) {
    const bool cultistInRitual =
        (npc.type == NPCID::CultistBoss || npc.type == NPCID::CultistBossClone) && CultistView{npc}.state() == 5;
    if (cultistInRitual || (npc.type == NPCID::ZezavorEzavovi && Main::expertMode())) {
        return;
    }
    for (const auto& [head, tail] : kWorms) {
        if (npc.type == head) {
            DrawInterface_Healthbar_Worm(npc, tail, BarScale(head));
        }
        if (npc.type >= head && npc.type <= tail) {
            return;
        }
    }

    const float lift = Main::NPCAddHeight(npc);
    const float y = npc.position.Y + npc.gfxOffY +
                    (Main::HealthBarDrawSettings == kBarsAbove ? -24 - 0.5f * lift : npc.height + 10 + lift);
    Main::DrawHealthBar(npc.position.X + npc.width / 2, y, npc.life, npc.lifeMax, BrightnessAt(npc, npc.gfxOffY),
                        BarScale(npc.type));
}

/// A gamepad cannot point at a creature, so the nearest unhurt one is named.
int FindGamepadFocus() {
    const Vector2 eye = Main::LocalPlayer().Center();
    int focus = -1;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (npc.life == npc.lifeMax && !npc.dontTakeDamage && npc.nameOver > 0 &&
            (focus == -1 || npc.Distance(eye) < Main::npc[focus].Distance(eye))) {
            focus = slot;
        }
    }
    return focus;
}

void DrawNameLabel(int slot) {
    const NPC& npc = Main::npc[slot];
    int head = 0;
    Vector2 location;
    if (!NPC::GetNPCLocation(slot, true, true, head, location)) {
        return;
    }

    const SpriteFont* font = FontAssets::MouseText.Value();
    const std::string name = npc.GivenOrTypeName();
    const Vector2 position = Main::ReverseGravitySupport(
        location - Main::screenPosition() + Vector2(0, npc.height / 2 + 10), -20.0f - npc.height);
    const Vector2 origin(ChatManager::GetStringSize(font, name, Vector2::One).X * 0.5f, 0);
    ChatManager::DrawColorCodedStringShadow(*Main::spriteBatch, font, name, position,
                                            Color::Black * npc.nameOver * 0.5f, 0, origin, Vector2::One);
    ChatManager::DrawColorCodedString(*Main::spriteBatch, font, name, position, Color::White * npc.nameOver, 0, origin,
                                      Vector2::One);
}

void DrawWaveCountdown(const NPC& crystal) {
    if (crystal.dontTakeDamageFromHostiles || SiegeEvent::TimeLeftBetweenWaves < 1 || Main::hideUI()) {
        return;
    }

    const SpriteFont* font = FontAssets::MouseText.Value();
    const std::string seconds = std::to_string(SiegeEvent::TimeLeftBetweenWaves / 60);
    ChatManager::DrawColorCodedStringWithShadow(
        *Main::spriteBatch, font, seconds, XNAEmberRunner::AdjustWorldPositionForUI(crystal.Bottom() - Vector2(0, 100)),
        Color::White, 0, ChatManager::GetStringSize(font, seconds, Vector2::One) * 0.5f, Vector2::One);
}

} // namespace

void Main::DrawHealthBar(float X, float Y, int Health, int MaxHealth, float alpha, float scale, bool noFlip,
                         bool inUISpace) {
    if (Health < 1) {
        return;
    }

    Vector2 top(X, Y);
    if (!inUISpace) {
        top = XNAEmberRunner::AdjustWorldPositionForUI(top);
        scale *= WorldToInterfaceScale();
    }
    if (!noFlip) {
        top = Main::ReverseGravitySupport(top);
    }

    const float fraction = Min(ToFloat(Health) / MaxHealth, 1.0f);
    const int filled = Max(ToInt(fraction * kBarWidth), 3);
    const float safety = fraction - 0.1f;
    const auto channel = [&](float level) { return Clamp(ToInt(Min(level, 1.0f) * 255 * alpha * 0.95f), 0, 255); };
    const Color color(channel((1 - safety) * 2), channel(safety * 2), 0, channel(1));
    const auto strip = [&](const Asset<Texture2D>& bar, int sourceX, int width, int x) {
        Main::spriteBatch->Draw(bar.Value(), top + Vector2(x - kBarWidth / 2, 0) * scale,
                                Rectangle(sourceX, 0, width, Utils::Height(bar)), color, 0, {}, scale);
    };

    if (filled < kBarWidth - 2) {
        strip(TextureAssets::Hb2, 2, 2, filled);
        strip(TextureAssets::Hb2, filled + 2, kBarWidth - filled - 2, filled + 2);
        strip(TextureAssets::Hb1, 0, filled - 2, 0);
        strip(TextureAssets::Hb1, 32, 2, filled - 2);
        return;
    }
    if (filled < kBarWidth) {
        strip(TextureAssets::Hb2, filled, kBarWidth - filled, filled);
    }
    strip(TextureAssets::Hb1, 0, filled, 0);
}

void Main::DrawInterface_14_EntityHealthBars() {
    if (Main::HealthBarDrawSettings == kBarsOff) {
        return;
    }

    const int focus = PlayerInput::UsingGamepad() ? FindGamepadFocus() : -1;
    bool destroyerDone = false;
    for (int slot = Main::maxNPCs - 1; slot >= 0; slot--) {
        NPC& npc = Main::npc[slot];
        if (!npc.active || npc.type <= 0 || npc.shimmerTransparency != 0) {
            continue;
        }

        const ScopedValue smoothed(npc.position, npc.position + npc.netOffset);
        if (npc.life == npc.lifeMax || npc.dontTakeDamage) {
            if (slot == focus) {
                DrawNameLabel(slot);
            }
        } else if (!IsDestroyerSegment(npc)) {
            DrawCreatureBar(npc);
        } else if (!std::exchange(destroyerDone, true)) {
            DrawDestroyerBar(npc);
        }
        if (npc.type == NPCID::SiegeDerudadCrystal) {
            DrawWaveCountdown(npc);
        }
    }

    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& other = Main::player[slot];
        if (other.active && slot != Main::myPlayer() && !other.DeadOrGhost() && !other.invis &&
            other.statLife != other.statLifeMax2) {
            const float y = other.position.Y + other.gfxOffY +
                            (Main::HealthBarDrawSettings == kBarsAbove ? -20 : other.height + 10);
            DrawHealthBar(other.position.X + other.width / 2, y, other.statLife, other.statLifeMax2,
                          other.stealth * BrightnessAt(other, other.gfxOffY));
        }
    }
}

} // namespace sod
