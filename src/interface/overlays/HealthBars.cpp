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
#include "framework/platform/users/PerUser.h"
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
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "interface/core/ElementAnchors.h"
#include "interface/itemslot/SlotRules.h"
#include "interface/overlays/LayerBodies.h"
#include "interface/overlays/MouseText.h"
#include "render/npc/DrawOffsets.h"
#include "render/scene/SceneState.h"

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

/// Night dims a bar no further than it can be read. Where no light falls, it betrays nobody.
float BrightnessAt(const Entity& entity, float gfxOffY) {
    constexpr float kReadable = 0.85f;
    constexpr float kSeen = 0.1f;
    const Vector2 center = entity.position + HalfSize(entity);
    const float brightness = Lighting::Brightness(ToInt(center.X / kTileSize), ToInt((center.Y + gfxOffY) / kTileSize));
    return Max(brightness, kReadable * Min(brightness / kSeen, 1.0f));
}

/// Burrowers are drawn behind the tiles.
bool IsBuried(const NPC& npc) {
    const Point first = (npc.position / kTileSize).ToPoint();
    const Point last = ((npc.BottomRight() - Vector2::One) / kTileSize).ToPoint();
    for (int x = first.X; x <= last.X; x++) {
        for (int y = first.Y; y <= last.Y; y++) {
            if (!WorldGen::SolidTile(x, y)) {
                return false;
            }
        }
    }
    return true;
}

/// Whether nothing shows of a creature, or of the worm that it leads.
bool IsOutOfSight(const NPC& npc) {
    if (!npc.behindTiles || !IsBuried(npc)) {
        return false;
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& part = Main::npc[slot];
        if (part.active && part.realLife == npc.whoAmI && !IsBuried(part)) {
            return false;
        }
    }
    return true;
}

/// A bar on the player would seem to be theirs. It hangs beside them, and on one side until it has left them.
class BarSides {
public:
    /// Where the middle of a creature's bar goes; one of another player has a slot beyond those.
    float MiddleOf(int slot, Vector2 top, float scale) {
        constexpr int kAcross = 28;
        constexpr int kAbove = 60;
        constexpr int kBelow = 16;
        const Player& player = Main::LocalPlayer();
        const float reach = kAcross + scale * kBarWidth / 2;
        const float gap = top.X - player.Center().X;
        int& side = _sides.Mine()[slot];
        if (Abs(gap) >= reach || top.Y < player.position.Y - kAbove || top.Y > player.Bottom().Y + kBelow) {
            side = 0;
            return top.X;
        }
        side = side != 0 ? side : gap < 0 ? -1 : 1;
        return player.Center().X + ToFloat(side) * reach;
    }

private:
    PerUser<Array<int, Main::maxNPCs + Main::maxPlayers>> _sides;
};

BarSides barSides;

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
    Main::DrawHealthBar(barSides.MiddleOf(head.whoAmI, middle, scale), middle.Y, head.life, head.lifeMax,
                        BrightnessAt(head, head.gfxOffY), scale);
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
    constexpr float kScale = 1.5f;
    const Vector2 center = bar + HalfSize(segment);
    Main::DrawHealthBar(barSides.MiddleOf(head.whoAmI, center, kScale), center.Y, head.life, head.lifeMax,
                        (BrightnessAt(segment, segment.gfxOffY) + 1) * 0.5f, kScale);
}

/// In a crowd, bars slide apart, so that each can be read. One that was not there before starts clear of the others.
class BarRows {
public:
    /// How far from its place a creature's bar is drawn, in the world's pixels.
    float ShiftOf(const NPC& npc, Vector2 top, float scale) {
        constexpr int kRows = 2;
        const Vector2 size = Vector2(kBarWidth, Utils::Height(TextureAssets::Hb1)) * scale;
        float wanted = 0;
        float pixelsPerTick = 1.5f;
        for (int i = 0; i < kRows; i++) {
            const float y = top.Y + wanted;
            const auto other = std::ranges::find_if(_taken, [&](const Bar& bar) {
                return Abs(bar.top.X - top.X) < (bar.size.X + size.X) / 2 && bar.top.Y < y + size.Y &&
                       y < bar.top.Y + bar.size.Y;
            });
            if (other == _taken.end()) {
                break;
            }
            // It keeps up with whoever rushes past.
            pixelsPerTick += Vector2::Distance(other->velocity, npc.velocity);
            const bool goesUp = Main::HealthBarDrawSettings == kBarsAbove;
            wanted = (goesUp ? other->top.Y - size.Y : other->top.Y + other->size.Y) - top.Y;
        }
        _taken.push_back({{top.X, top.Y + wanted}, size, npc.velocity});
        Shift& shift = _shifts.Mine()[npc.whoAmI];
        const bool wasShown = Main::GameUpdateCount - shift.shownAt <= static_cast<std::uint32_t>(Main::ticksInFrame);
        const float reach = pixelsPerTick * ToFloat(Main::ticksInFrame);
        shift.pixels = wasShown ? Clamp(wanted, shift.pixels - reach, shift.pixels + reach) : wanted;
        shift.shownAt = Main::GameUpdateCount;
        return shift.pixels;
    }
    void BeginFrame() { _taken.clear(); }

private:
    struct Bar {
        Vector2 top;
        Vector2 size;
        Vector2 velocity;
    };
    struct Shift {
        float pixels = 0;
        std::uint32_t shownAt = 0;
    };
    PerUser<Array<Shift, Main::maxNPCs>> _shifts;
    std::vector<Bar> _taken;
};

BarRows barRows;

void DrawCreatureBar(const NPC& npc) {
    const bool cultistInRitual =
        (npc.type == NPCID::CultistBoss || npc.type == NPCID::CultistBossClone) && CultistView{npc}.state() == 5;
    if (cultistInRitual || (npc.type == NPCID::ZezavorEzavovi && Main::expertMode()) || IsOutOfSight(npc)) {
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

    // Her skirts hang far below her.
    constexpr float kSkirts = 40;
    const float lift = Main::NPCAddHeight(npc) + (npc.type == NPCID::HallowBoss ? kSkirts : 0);
    const float y = npc.position.Y + npc.gfxOffY +
                    (Main::HealthBarDrawSettings == kBarsAbove ? -24 - 0.5f * lift : npc.height + 10 + lift);
    const float scale = BarScale(npc.type);
    const float middle = barSides.MiddleOf(npc.whoAmI, {npc.position.X + npc.width / 2, y}, scale);
    Main::DrawHealthBar(middle, y + barRows.ShiftOf(npc, {middle, y}, scale), npc.life, npc.lifeMax,
                        BrightnessAt(npc, npc.gfxOffY), scale);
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
    // It would cross out the name of whoever is pointed at, which tells their life in figures.
    const Vector2 size = Vector2(kBarWidth, Utils::Height(TextureAssets::Hb1)) * scale;
    if (!inUISpace && Main::namedInWorld.Intersects(TruncatedRectangle(top - Vector2(size.X / 2, 0), size))) {
        return;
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

    barRows.BeginFrame();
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
            const Vector2 top(other.position.X + other.width / 2, y);
            DrawHealthBar(barSides.MiddleOf(Main::maxNPCs + slot, top, 1), y, other.statLife, other.statLifeMax2,
                          other.stealth * BrightnessAt(other, other.gfxOffY));
        }
    }
}

} // namespace sod
