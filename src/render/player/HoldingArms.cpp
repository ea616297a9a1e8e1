// How the arms take hold of the item in use. Where the item is was decided before.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/items/ContentSamples.h"
#include "render/player/DrawSetSteps.h"
#include "render/player/LayerGeometry.h"
#include "render/scene/ItemFrames.h"

namespace sod {
namespace {

constexpr int kAimingArmColumn = 9;

bool IsPowerTool(const Item& item) {
    return item.channel && (item.pick > 0 || item.axe > 0 || item.hammer > 0);
}

/// Whatever is aimed turns freely, which the poses with an arm up, ahead and down can't follow. What hangs on a chain
/// is swung from the hand of the pose.
bool HoldsAim(const Player& player, const Item& item) {
    const int pose = BodyPose(player);
    const bool isAtMouth = IsAnyOf(item.type, {ItemID::Blowgun, ItemID::Blowpipe, ItemID::MysticCoilSnake});
    const bool isOnChain = item.melee && item.channel && !IsPowerTool(item) && !ItemID::Sets::Yoyo[item.type];
    return player.itemAnimation > 0 && item.useStyle == ItemUseStyleID::Shoot && !isAtMouth && !isOnChain &&
           pose >= 2 && pose <= 4 && !player.compositeFrontArm.enabled && !player.compositeBackArm.enabled;
}

/// One hand closes on a shaft or below a barrel. The other takes the belly of a bow, or helps with what is long.
void AimArms(PlayerDrawSet& set, const Item& item) {
    // In pixels from the point that the arms turn about.
    constexpr float kBackHand = 16;
    constexpr float kShortest = 12;
    constexpr float kLongest = 30;
    const Player& player = *set.drawPlayer;
    Texture2D* texture = nullptr;
    Rectangle frame;
    Main::GetItemDrawFrame(item.type, texture, frame);
    const bool isBow = item.useAmmo == AmmoID::Arrow && frame.Height >= frame.Width;
    const bool isGun = IsPowerTool(item) || (!item.melee && !Item::staff[item.type] && frame.Width > frame.Height);
    const bool isSpear = item.melee && item.noUseGraphic && !item.channel;

    const float angle = AimAngle(player, item.type);
    set.frontArmAims = true;
    set.compFrontArmFrame = CreateCompositeFrameRect({kAimingArmColumn, isGun ? 1 : 0});
    set.compositeFrontArmRotation = angle;
    if (!isBow && !isGun && !isSpear) {
        return;
    }
    const Vector2 way = Utils::ToRotationVector2(angle) * player.Directions();
    const float lift = frame.Height > frame.Width ? Main::BowLift(way) : 0;
    // What the game swaps for a projectile has its middle at the body.
    const float nearEnd = isBow || !item.noUseGraphic ? Main::DrawPlayerItemPos(1, item.type).X : frame.Width * -0.4f;
    const float hold = isBow ? frame.Width / 2 + 3 + lift : isSpear ? 0 : frame.Width * 0.6f;
    set.backArmAims = true;
    set.holdsBow = isBow;
    if (isBow) {
        // At the string.
        set.frontArmShift = way * -4;
    }
    set.compBackArmFrame = CreateCompositeFrameRect({kAimingArmColumn, isGun ? 3 : 2});
    set.compositeBackArmRotation = angle;
    set.backHandReach = Clamp(nearEnd + hold, kShortest, kLongest) - kBackHand;
}

/// The poses of a swing have the hand where most handles are. It moves a little to where this one is.
Vector2 ReachForHandle(const PlayerDrawSet& set) {
    constexpr Array kHands{Vector2(10, 22), Vector2(28, 20), Vector2(28, 34)};
    constexpr float kMost = 4;
    const Player& player = *set.drawPlayer;
    const Item& item = *set.heldItem;
    const int pose = BodyPose(player);
    if (player.itemAnimation <= 0 || item.useStyle != ItemUseStyleID::Swing || item.noUseGraphic ||
        Item::claw[item.type] || player.gravDir != 1 || pose < 1 || pose > kHands.Length()) {
        return {};
    }
    const Vector2 middle = set.Position + Vector2(player.width / 2, player.height + 4 - kPoseHeight);
    const Vector2 hand = middle + (kHands[pose - 1] - Vector2(kPoseWidth / 2, 0)) * player.Directions();
    const Vector2 handle = (Vector2(2, -2) * player.Directions()).RotatedBy(ToDouble(player.itemRotation));
    const Vector2 way = set.ItemLocation + handle - hand;
    return {ToInt(Clamp(way.X, -kMost, kMost) / 2) * 2, ToInt(Clamp(way.Y, -kMost, kMost) / 2) * 2};
}

} // namespace

void HoldItemWithArms(PlayerDrawSet& set) {
    set.frontArmShift = ReachForHandle(set);
    // What is shown in the hand lacks most of its values.
    if (const Item& held = ContentSamples::ItemsByType[set.heldItem->type]; HoldsAim(*set.drawPlayer, held)) {
        AimArms(set, held);
    }
}

} // namespace sod
