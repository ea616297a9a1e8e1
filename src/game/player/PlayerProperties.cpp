// What is derived from a player's fields: where the body is, what state it is in, whom it talks to.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/shops/ShopHelper.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/Wind.h"

namespace sod {
namespace {

constexpr int kDemonHeartSlot = 8;
constexpr int kMasterModeSlot = 9;
constexpr int kVanityOffset = Player::SupportedSlotSets;

Vector2 MountedCenterOffset(const Player& player) {
    return {player.width / 2, Player::defaultHeight / 2 + player.HeightOffsetHitboxCenter()};
}

/// A locked slot stays on show while something is still in it, so that it can be taken out.
bool CanExtraSlotBeShown(const Player& player, int slot) {
    return player.IsItemSlotUnlockedAndUsable(slot) || player.armor[slot].type > ItemID::None ||
           player.armor[slot + kVanityOffset].type > ItemID::None || player.dye[slot].type > ItemID::None;
}

} // namespace

float Player::HeightOffsetVisual() const {
    if (mount.Active()) {
        return mount.PlayerOffset();
    }
    return portableStoolInfo.IsInUse ? portableStoolInfo.VisualYOffset : 0;
}

float Player::HeightOffsetHitboxCenter() const {
    if (mount.Active()) {
        return mount.PlayerOffsetHitbox();
    }
    return portableStoolInfo.IsInUse ? portableStoolInfo.HeightBoost - portableStoolInfo.VisualYOffset : 0;
}

float Player::MountXOffset() const {
    return mount.Active() ? mount.PlayerXOFfset() : 0;
}

int Player::HeightOffsetBoost() const {
    if (mount.Active()) {
        return mount.HeightBoost();
    }
    return portableStoolInfo.IsInUse ? portableStoolInfo.HeightBoost : 0;
}

int Player::HeightMapOffset() const {
    if (mount.Active()) {
        return mount.PlayerHeadOffset();
    }
    return portableStoolInfo.IsInUse ? portableStoolInfo.HeightBoost : 0;
}

Rectangle Player::HitboxForBestiaryNearbyCheck() const {
    Rectangle box = Hitbox();
    box.Inflate(300, 200);
    return box;
}

Vector2 Player::MountedCenter() const {
    return {position.X + width / 2, position.Y + defaultHeight / 2 + HeightOffsetHitboxCenter()};
}

void Player::SetMountedCenter(Vector2 center) {
    position = center - MountedCenterOffset(*this);
}

Vector2 Player::RotatedRelativePoint(Vector2 pos, bool reverseRotation, bool addGfxOffY) const {
    const Vector2 feet = Bottom() + Vector2(0, gfxOffY);
    float angle = reverseRotation ? -fullRotation : fullRotation;
    if (sleeping.isSleeping) {
        angle = 0;
    }
    // The body turns about a point a little above the feet, and higher on a mount.
    const Vector2 pivotHeight(0, mount.PlayerOffset() / 2 + 4);
    const Vector2 pivotShift = pivotHeight.RotatedBy(ToDouble(angle)) - pivotHeight;
    if (addGfxOffY) {
        pos.Y += gfxOffY;
    }
    pos = feet + (pos - feet).RotatedBy(ToDouble(angle)) + pivotShift;

    if (sleeping.isSleeping) {
        Vector2 bedOffset;
        sleeping.GetSleepingOffsetInfo(*this, bedOffset);
        pos += bedOffset;
    }
    if (sitting.isSitting) {
        Vector2 seatOffset;
        float seatAdjustment = 0;
        sitting.GetSittingOffsetInfo(*this, seatOffset, seatAdjustment);
        pos += seatOffset + Vector2(0, seatAdjustment);
    }
    return pos;
}

void Player::RotateRelativePoint(float& x, float& y) const {
    const Vector2 point = RotatedRelativePoint({x, y});
    x = point.X;
    y = point.Y;
}

uint8_t Player::FindClosest(Vector2 Position, int Width, int Height) {
    const Vector2 middle = Position + Vector2(Width / 2, Height / 2);
    int closest = -1;
    std::optional<float> bestDistance;
    for (int i = 0; i < Main::maxPlayers; ++i) {
        const Player& player = Main::player[i];
        if (!player.active) {
            continue;
        }
        if (closest == -1) {
            closest = i;
        }
        if (player.dead) {
            continue;
        }
        const Vector2 way = player.Center() - middle;
        const float distance = Abs(way.X) + Abs(way.Y);
        if (!bestDistance || distance < *bestDistance) {
            bestDistance = distance;
            closest = i;
        }
    }
    return ToByte(Max(closest, 0));
}

bool Player::Male() const {
    return PlayerVariantID::Sets::Male[skinVariant];
}

void Player::SetMale(bool value) {
    if (value != Male()) {
        skinVariant = PlayerVariantID::Sets::AltGenderReference[skinVariant];
    }
}

bool Player::IsStandingStillForSpecialEffects() const {
    return Abs(velocity.X) < 0.05f && Abs(velocity.Y) < 0.05f;
}

int Player::breathCDMax() const {
    const int ticks = HeldItem().type == ItemID::BreathingReed && itemAnimation == 0 ? 14 : 7;
    return accDivingHelm ? ticks * 6 : ticks;
}

bool Player::ShouldFloatInWater() const {
    return canFloatInWater && !controlDown && (!mount.Active() || mount.Type() == MountID::Flamingo);
}

bool Player::ShouldNotDraw() const {
    return invis && itemAnimation == 0 && !isDisplayDollOrInanimate && !isHatRackDoll;
}

bool Player::CanBeTalkedTo() const {
    return active && !dead && !ShouldNotDraw() && stealth == 1;
}

bool Player::MountFishronSpecial() const {
    if (statLife < statLifeMax2 / 2 || (wet && !lavaWet && !honeyWet) || dripping || MountFishronSpecialCounter > 0) {
        return true;
    }
    return Main::raining && WorldGen::InAPlaceWithWind(position, width, height);
}

bool Player::IsItemSlotUnlockedAndUsable(int slot) const {
    switch (slot) {
    case kDemonHeartSlot:
    case kDemonHeartSlot + kVanityOffset:
        return extraAccessory && (Main::expertMode() || Main::gameMenu());
    case kMasterModeSlot:
    case kMasterModeSlot + kVanityOffset:
        return Main::masterMode() || Main::gameMenu();
    default:
        return true;
    }
}

bool Player::CanDemonHeartAccessoryBeShown() const {
    return CanExtraSlotBeShown(*this, kDemonHeartSlot);
}

bool Player::CanMasterModeAccessoryBeShown() const {
    return CanExtraSlotBeShown(*this, kMasterModeSlot);
}

int Player::GetAmountOfExtraAccessorySlotsToShow() const {
    return ToInt(CanDemonHeartAccessoryBeShown()) + ToInt(CanMasterModeAccessoryBeShown());
}

void Player::SetTalkNPC(int npcIndex, bool /*fromNet*/) {
    talkNPC = npcIndex;
    if (npcIndex >= 0 && npcIndex < Main::maxNPCs) {
        NPC& npc = Main::npc[npcIndex];
        // Keeps an item from outside the hotbar in hand, so that the dryad can still see it.
        if (LocalUser != nullptr && npc.type == NPCID::Dryad && GUI::CanDryadPlayFarrowAnimation(*this, npc) &&
            selectedItem > 10) {
            DpadRadial.LoadNPCHeldItem(selectedItem);
        }
        if (Main::LogicHost()) {
            Main::BestiaryTracker.Chats.RegisterChatStartWith(npc);
        }
    }

    currentShoppingSettings =
        talkNPC == -1 ? ShoppingSettings::NotInShop() : Main::ShopHelper.GetShoppingSettings(*this, Main::npc[talkNPC]);
    constexpr float kHappiestPrice = 0.82f;
    if (currentShoppingSettings.PriceAdjustment <= ToDouble(kHappiestPrice)) {
        AchievementsHelper::HandleSpecialEvent(*this, AchievementHelperID::Special::TalkToNPCAtMaxHappiness);
    }
}

void Player::AccumulateGolfingScore(int score) {
    golferScoreAccumulated = ToInt(Min(int64_t{golferScoreAccumulated} + score, 1'000'000'000));
}

} // namespace sod
