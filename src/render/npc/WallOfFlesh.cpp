// The wall of flesh itself, the tongues by which it holds players, and the ropes of its hungry mouths.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/state/Drawing.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldInfo.h"
#include "game/world/light/FigureLight.h"
#include "render/npc/DrawNPCs.h"

namespace sod {
namespace {

// A link hangs down at rotation 0. This rough value of pi is part of how chains turn.
constexpr float kQuarterTurn = 1.57f;
constexpr int kFrames = 3;
constexpr int kTicksPerFrame = 6;
/// The wall takes its light from each row of tiles.
constexpr int kStrip = 16;
/// More links than any way across the screen needs.
constexpr int kMostLinks = 1000;

const NPC& Boss() {
    return Main::npc[Main::wofNPCIndex];
}

Color LightAt(Vector2 point) {
    return Lighting::GetFigureColor(ToInt(point.X / kTileSize), ToInt(point.Y / kTileSize));
}

/// The row at which the first segment is drawn, or nothing while the wall is far below the screen.
std::optional<int> FirstRow(int segment) {
    const int top = Main::wofDrawAreaTop;
    const int above = ToInt((top - Main::screenPosition().Y) / segment) + 1;
    if (above > 12) {
        return std::nullopt;
    }
    return above > 0 ? top - above * segment : top;
}

} // namespace

void Main::DrawWOFTongueToPlayer(int i) {
    const Asset<Texture2D>& link = TextureAssets::Chain12;
    const float length = static_cast<float>(Utils::Height(link));
    const Player& player = Main::player[i];
    Vector2 point = player.position + player.Size() * 0.5f;
    Vector2 way = Boss().Center() - point;
    const float rotation = way.ToRotation() - kQuarterTurn;
    for (int drawn = 0; way.Length() >= 40 && length > 0 && drawn < kMostLinks; ++drawn) {
        point += way.SafeNormalize(Vector2::Zero) * length;
        way = Boss().Center() - point;
        spriteBatch->Draw(link.Value(), point - screenPosition(), Utils::Frame(link), LightAt(point), rotation,
                          Utils::Size(link) * 0.5f, 1);
    }
}

void Main::DrawWOFRopeToTheHungry(int i) {
    constexpr int kLink = 28;
    const NPC& mouth = npc[i];
    // The links are cut like those of another chain.
    const Asset<Texture2D>& measure = TextureAssets::Chain4;
    const Vector2 anchor(Boss().Center().X,
                         wofDrawAreaTop + WallTetherView{mouth}.place() * (wofDrawAreaBottom - wofDrawAreaTop));
    const int end = ToInt(40 * mouth.scale);
    Vector2 point = Vector2(mouth.Center().X, mouth.Bottom().Y - mouth.scale * mouth.height * 0.5f) + mouth.netOffset;
    Vector2 way = anchor - point;
    const float rotation = way.ToRotation() - kQuarterTurn;
    bool isFlipped = mouth.frameCounter > 7;
    bool isLast = mouth.scale <= 0 || way == Vector2::Zero || !TextureAssets::Chain12.IsLoaded();
    for (int drawn = 0; !isLast && drawn < kMostLinks; ++drawn) {
        const float left = way.Length();
        isLast = left < end;
        const int height = isLast ? ToInt(left) - end + kLink : kLink;
        point += way.SafeNormalize(Vector2::Zero) * (kLink * mouth.scale);
        way = anchor - point;
        if (height > 0) {
            spriteBatch->Draw(TextureAssets::Chain12.Value(), point - screenPosition(),
                              Rectangle(0, 0, Utils::Width(measure), height), LightAt(point), rotation,
                              Utils::Size(measure) * 0.5f, mouth.scale,
                              isFlipped ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
        }
        isFlipped = !isFlipped;
    }
}

void Main::AnimateWOFBody() {
    wofDrawFrameIndex = (wofDrawFrameIndex + 1) % (kFrames * kTicksPerFrame);
}

void Main::DrawWOFBody() {
    const Asset<Texture2D>& wall = TextureAssets::Wof;
    const int width = Utils::Width(wall);
    const int segment = Utils::Height(wall) / kFrames;
    const std::optional<int> firstRow = segment > 0 ? FirstRow(segment) : std::nullopt;
    if (!firstRow) {
        return;
    }

    const int frame = wofDrawFrameIndex / kTicksPerFrame;
    const float x = Boss().position.X - (Boss().direction < 1 ? 0 : 80);
    const SpriteEffects effects = Boss().spriteDirection == 1 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    const float bottom = screenPosition().Y + screenHeight();
    for (int y = *firstRow; bottom > y; y += segment) {
        const float rows = Min(static_cast<float>(segment), bottom - y);
        for (int offset = 0; offset < rows; offset += kStrip) {
            const Color light = LightAt({x + width / 2, static_cast<float>(y + offset)});
            spriteBatch->Draw(wall.Value(), Vector2(x, y + offset) - screenPosition(),
                              Rectangle(0, frame * segment + offset, width, kStrip), light, 0, Vector2::Zero, 1,
                              effects);
        }
    }
}

void Main::DrawWoF() {
    if (wofNPCIndex < 0 || !Boss().active || Boss().life < 1) {
        return;
    }
    for (int slot = 0; slot < maxPlayers; ++slot) {
        if (player[slot].active && player[slot].tongued && !player[slot].dead) {
            DrawWOFTongueToPlayer(slot);
        }
    }
    for (const NPC& creature : ActiveNPCs()) {
        if (creature.aiStyle == NPCAIStyleID::Hungry) {
            DrawWOFRopeToTheHungry(creature.whoAmI);
        }
    }
    DrawWOFBody();
}

} // namespace sod
