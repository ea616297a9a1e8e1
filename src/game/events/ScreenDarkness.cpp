/*
 * Keeps how far each local user's view is veiled and draws that as stretched single pixels.
 * ScreenDarkness looks for two kinds of boss near the player and eases toward the darkness they
 * ask for, drawn in black at the back and in the boss's tint at the front. ScreenObstruction
 * follows the player's covered head instead and leaves a hole around the player. The Update
 * functions change the veils and the Draw functions only read them, both for the user who is
 * current.
 */
#include "game/events/ScreenDarkness.h"

#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/platform/users/PerUser.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/ai/SeaBoss.h"
#include "game/state/View.h"

namespace sod {
namespace {

constexpr float kReach = 3000;
constexpr Rectangle kOnePixel{0, 0, 1, 1};
constexpr Color kDeepSea{0, 0, 120, 255};

// The default asks for no darkness at a slow rate, so an old veil fades out once no boss is near.
struct Darkness {
    float strength = 0;
    /// The share of the way there that it goes in a tick.
    float rate = 1 / 60.0f;
    std::optional<Color> tint{};
};

/// How much of the user's view is veiled.
struct Veils {
    float darkness = 0;
    Color frontColor{0, 0, 120};
    float obstruction = 0;
};

PerUser<Veils> veils;

/// The sea boss brings the deep with it once it fades from sight.
std::optional<Darkness> DarknessOfSeaBoss(const NPC& boss) {
    const auto state = static_cast<SeaBossState>(ToInt(SeaBossView{boss}.state()));
    const float ticks = SeaBossView{boss}.ticks();
    // The comparison relies on the order of the enum: VeiledHover and every state after it count
    // as veiled.
    if (state >= SeaBossState::VeiledHover || (state == SeaBossState::Fading && ticks > 120)) {
        // At 3 percent of the remaining way per tick, half of it is covered after about 23 ticks.
        return Darkness{0.95f, 0.03f, kDeepSea * 0.3f};
    }
    return std::nullopt;
}

Darkness DarknessOfWall(const NPC& wall, float distance) {
    const float wanted = WallMouthView{wall}.fading();
    // At a distance of 2500 the remap gives 0.5, so a fading of 0.8 makes 0.4. The rate of 1
    // applies it at once, and it reaches zero just where kReach ends the search.
    return {Utils::Remap(distance, 2000, kReach, 1, 0) * wanted, 1, Color::Black};
}

Darkness DarknessAround(Vector2 viewer) {
    Darkness darkness;
    for (const NPC& npc : ActiveNPCs()) {
        const float distance = npc.Distance(viewer);
        if (distance >= kReach) {
            continue;
        }
        if (npc.type == NPCID::DukeFishron) {
            // A sea boss that is still in sight leaves the result of earlier creatures alone.
            // Otherwise the last one found decides, as darkness is not added up.
            darkness = DarknessOfSeaBoss(npc).value_or(darkness);
        } else if (npc.type == NPCID::WallofFlesh) {
            darkness = DarknessOfWall(npc, distance);
        }
    }
    return darkness;
}

void Fill(SpriteBatch& batch, Rectangle area, Color color) {
    batch.Draw(TextureAssets::MagicPixel.Value(), area, kOnePixel, color);
}

void Veil(SpriteBatch& batch, Color color) {
    if (const float darkness = veils.Mine().darkness; darkness != 0) {
        Fill(batch, {-200, -200, Main::screenWidth() + 400, Main::screenHeight() + 400}, color * darkness);
    }
}

} // namespace

void ScreenDarkness::Update() {
    // Behind the menus a worker may be filling the world with creatures.
    const Darkness darkness = Main::gameMenu() ? Darkness{} : DarknessAround(Main::LocalPlayer().MountedCenter());
    Veils& mine = veils.Mine();
    // Without a tint the last colour stays, so a veil fades out in the colour it had.
    mine.frontColor = darkness.tint.value_or(mine.frontColor);
    mine.darkness = MathHelper::Lerp(mine.darkness, darkness.strength, darkness.rate);
}

void ScreenDarkness::DrawBack(SpriteBatch& spriteBatch) {
    Veil(spriteBatch, Color::Black);
}

void ScreenDarkness::DrawFront(SpriteBatch& spriteBatch) {
    Veil(spriteBatch, veils.Mine().frontColor);
}

void ScreenObstruction::Update() {
    const bool isCovered = Main::LocalPlayer().headcovered;
    float& obstruction = veils.Mine().obstruction;
    // Covers faster than it clears: from zero it goes to 0.285 and then about 0.485, whereas
    // uncovering removes a tenth per tick.
    obstruction = MathHelper::Lerp(obstruction, isCovered ? 0.95f : 0, isCovered ? 0.3f : 0.1f);
}

/// All but a small hole around the player.
void ScreenObstruction::Draw(SpriteBatch& spriteBatch) {
    const float obstruction = veils.Mine().obstruction;
    if (obstruction == 0) {
        return;
    }
    const Color color = Color::Black * obstruction;
    const Asset<Texture2D>& mask = TextureAssets::Extra[49];
    const Player& player = Main::LocalPlayer();
    const int size = Utils::Width(mask);
    Rectangle hole = player.getRect();
    // Grows the player's box to the size of the mask, plus 5 pixels above and below. With a mask
    // of 100 and a player of 20 by 42, the hole becomes 100 by 110.
    hole.Inflate((size - hole.Width) / 2, (size - hole.Height) / 2 + 5);
    hole.Offset(-ToInt(Main::screenPosition().X), ToInt(player.gfxOffY) - ToInt(Main::screenPosition().Y) - 10);

    const int width = Main::screenWidth();
    const int height = Main::screenHeight();
    const auto fill = [&](int left, int top, int right, int bottom) {
        Fill(spriteBatch, {left, top, right - left, bottom - top}, color);
    };
    // The four areas turn around the hole like a pinwheel, each taking one side and one corner.
    // They must not overlap, because the colour is translucent and would show darker where it is
    // laid twice.
    fill(0, 0, hole.Right(), hole.Y);
    fill(hole.Right(), 0, width, hole.Bottom());
    fill(hole.X, hole.Bottom(), width, height);
    fill(0, hole.Y, hole.X, height);
    // The mask shapes the edge inside the hole. Until it is loaded the hole stays fully clear.
    if (mask.IsLoaded()) {
        spriteBatch.Draw(mask.Value(), hole, std::nullopt, color);
    }
}

} // namespace sod
