/*
 * Works out, from the player, the clock and the events under way, how the parts of a head that
 * need special care are shown. Nothing is drawn here: the functions give flags, offsets and
 * frames, and the caller turns them into sprites. Both hat stacks take their height from
 * GetHatStacks and their bend from HatSway, while the television screen is first chosen by mood
 * and then turned into a frame. Nothing is kept between calls.
 */
#include "render/player/HeadgearRules.h"

#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/events/BirthdayParty.h"
#include "game/events/LanternNight.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/FrameState.h"
#include "render/player/LayerGeometry.h"

namespace sod::PlayerDrawLayers {

using namespace ArmorIDs;

bool ReplacesFace(int head) {
    return IsAnyOf(head, {Head::Werewolf, Head::SpaceCreatureMask, Head::FloretProtectorHelmet});
}

bool WearsFaceUnderHair(const Player& player) {
    // IsWorn has to come first, since it keeps an unworn face from being used as an index into the
    // set.
    return IsWorn(player.face, Face::Count) && Face::Sets::DrawInFaceUnderHairLayer[player.face];
}

bool WearsFaceOverHair(const Player& player) {
    return IsWorn(player.face, Face::Count) && !Face::Sets::DrawInFaceUnderHairLayer[player.face];
}

Vector2 FaceShiftOverSkull(const Player& player) {
    // The range test relies on the skull faces having consecutive ids from LavaSkull to
    // ObsidianSkullRose.
    const bool skull = player.faceHead >= Face::LavaSkull && player.faceHead <= Face::ObsidianSkullRose;
    return {skull && player.face == Face::Blindfold ? 2 * player.direction : 0, 0};
}

bool ShowsBeard(const Player& player) {
    return IsWorn(player.beard, Beard::Count) &&
           !(IsWorn(player.head, Head::Count) && Head::Sets::PreventBeardDraw[player.head]);
}

int GetHatStacks(const Player& player, int itemType) {
    int worn = 0;
    for (const int slot : {0, 10}) {
        // A negative stack counts as nothing. A stack of 5 in one slot gives 2, the same as one
        // hat in each slot.
        worn += player.armor[slot].type == itemType ? Max(player.armor[slot].stack, 0) : 0;
    }
    return Min(worn, 2);
}

float HatSway(const Player& player, int level) {
    constexpr float kStep = MathHelper::Pi / 60;
    // A full sway takes 120 pixels of walking, and each level is one pixel further along the wave,
    // so the stack bends instead of moving as one.
    return -std::sin(std::fmod(player.position.X * kStep, MathHelper::TwoPi) + level * kStep);
}

List<HatPiece> RabbitStack(const Player& player, float rise) {
    const Rectangle frame =
        Utils::Frame(TextureAssets::ArmorHead[Head::RabbitOrder], 1, 27, 0, player.rabbitOrderFrame.DisplayFrame);
    List<HatPiece> rabbits;
    for (int level = GetHatStacks(player, ItemID::RabbitOrder) - 1; level >= 0; level--) {
        // Level 0 stays at the origin. With two hats facing right, level 1 lies 14 * rise up and 2
        // back, give or take a fifteenth of a pixel of sway.
        const float across = level / 30.0f * HatSway(player, level) * 2 - 2 * level * player.direction;
        rabbits.Add({{across, rise * -14 * level}, frame});
    }
    return rabbits;
}

List<HatPiece> ZozaraStack(const Player& player, Vector2 scale) {
    constexpr int kBlinkingRow = 3;
    const int stacks = GetHatStacks(player, ItemID::ZozarasHat);
    const bool blinking = std::fmod(Main::GlobalTimeWrappedHourly + 180, 600.0f) < 60;
    const int last = 4 * stacks + 1;
    List<HatPiece> slices;
    for (int slice = 0; slice <= last; slice++) {
        // One cap, four rows for each hat and one base: two hats give rows 0, 1, 2, 3, 4, 1, 2, 3,
        // 4, 5. With no hat the cap and base remain.
        const int row = slice == 0 ? 0 : slice == last ? 5 : (slice - 1) % 4 + 1;
        if (row == kBlinkingRow && blinking) {
            continue;
        }
        const int level = last - slice;
        const Vector2 offset(level / 10.0f * HatSway(player, level) * 4 - 0.1f * level * player.direction,
                             -4 - 16 * stacks + 4 * slice + (slice == 0 ? 2 : 0));
        slices.Add({offset * scale, Utils::Frame(TextureAssets::ArmorHead[Head::ZozarasHat], 1, 6, 0, row)});
    }
    return slices;
}

TVScreen DrawPlayer_Head_GetTVScreen(const Player& player) {
    // The order is the priority: danger hides low life, and low life hides the blank screen of the
    // evil biomes and graveyards.
    if (NPC::AnyDanger()) {
        return TVScreen::Danger;
    }
    if (player.statLife <= player.statLifeMax2 / 4) {
        return TVScreen::Hurt;
    }
    if (player.ZoneCorrupt() || player.ZoneCrimson() || player.ZoneGraveyard()) {
        return TVScreen::Blank;
    }
    if (player.wet) {
        return TVScreen::Wet;
    }
    const bool festive = player.townNPCs >= 3 || BirthdayParty::PartyIsUp() || LanternNight::LanternsUp();
    return festive ? TVScreen::Happy : TVScreen::Calm;
}

std::optional<Rectangle> TVScreenFrame(const Player& player) {
    const TVScreen screen = DrawPlayer_Head_GetTVScreen(player);
    if (screen == TVScreen::Blank) {
        return std::nullopt;
    }
    const int blinkRow = player.eyeHelper.EyeFrameToShow < 1 ? 0 : 2;
    const int row = screen == TVScreen::Happy ? blinkRow : player.miscCounter % 20 / 5;
    // The enum's value is the column, so TVScreen must keep the order of the sheet. Rows other
    // than the happy ones change every 5 counts: a counter of 13 gives row 2.
    return Utils::Frame(TextureAssets::GlowMask[GlowMaskID::TVHeadMask], 6, 4, static_cast<int>(screen), row, -2, 0);
}

} // namespace sod::PlayerDrawLayers
