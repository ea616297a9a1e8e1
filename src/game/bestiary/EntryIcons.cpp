/*
 * Poses one NPC for each icon and decides which of its frames is shown. Update is the way in: it
 * applies the pose from the table of draw modifiers, places the specimen in the box, makes changes
 * for particular creatures, and then picks the frame. The order matters, because placing needs the
 * pose's offset and texture, and the velocity needs the direction. Between updates the specimen
 * keeps its state, so an icon that is neither hovered nor a portrait holds its last frame.
 */
#include "game/bestiary/EntryIcons.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Strings.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/NPCBestiaryDrawModifiers.h"
#include "content/ids/NPCSets.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Wildlife.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

const NPCID::Sets::NPCBestiaryDrawModifiers* PoseOf(int netId) {
    const auto found = NPCID::Sets::NPCBestiaryDrawOffset.find(netId);
    return found != NPCID::Sets::NPCBestiaryDrawOffset.end() ? &found->second : nullptr;
}

} // namespace

UnlockableNPCEntryIcon::UnlockableNPCEntryIcon(int npcNetId, std::string overrideNameKey)
    : _npcNetId(npcNetId), _overrideNameKey(std::move(overrideNameKey)) {
    // Set before SetDefaults so that the defaults are made for a dummy, and again after it so that
    // the flag holds whatever SetDefaults did to it.
    _npcCache.IsABestiaryIconDummy = true;
    _npcCache.SetDefaults(npcNetId);
    _npcCache.IsABestiaryIconDummy = true;
}

std::string UnlockableNPCEntryIcon::GetHoverText(const BestiaryUICollectionInfo& info) const {
    if (!info.IsKnown()) {
        return "???";
    }
    return Utils::IsBlank(_overrideNameKey) ? Lang::GetNPCNameValue(_npcCache.netID)
                                            : Language::GetTextValue(_overrideNameKey);
}

void UnlockableNPCEntryIcon::Update(const EntryIconDrawSettings& settings) {
    NPC& npc = _npcCache;
    Main::LoadNPC(npc.type);
    const auto* pose = PoseOf(_npcNetId);
    // Cleared each time, as UpdatePosition adds it even when the creature has no pose.
    _positionOffsetCache = {};
    if (pose) {
        npc.rotation = pose->Rotation;
        npc.scale = settings.IsPortrait ? pose->PortraitScale.value_or(pose->Scale) : pose->Scale;
        _positionOffsetCache = pose->Position;
        if (settings.IsPortrait) {
            _positionOffsetCache = {pose->PortraitPositionXOverride.value_or(pose->Position.X),
                                    pose->PortraitPositionYOverride.value_or(pose->Position.Y)};
        }
        _customTexture = pose->CustomTexturePath;
    }
    UpdatePosition(settings);
    // A trail is drawn from old positions. Filling them with the present one keeps it from
    // stretching across the screen when the icon moves with the page.
    if (NPCID::Sets::TrailingMode[npc.type] != -1) {
        npc.oldPos.Fill(npc.position);
    }
    npc.direction = npc.spriteDirection = pose ? pose->Direction.value_or(-1) : -1;
    // The sprite follows the direction unless the pose says otherwise: with no Direction and a
    // SpriteDirection of 1, the direction is -1 and the sprite's is 1.
    npc.spriteDirection = pose ? pose->SpriteDirection.value_or(npc.spriteDirection) : npc.spriteDirection;
    npc.wet = pose && pose->IsWet;
    AdjustSpecialSpawnRulesForVisuals(settings);

    const float velocity = pose ? pose->Velocity : 0;
    if (!_firstUpdateDone) {
        SimulateFirstHover(velocity);
    }
    // A pose with a fixed frame never animates. FindFrame goes first because it may choose a frame
    // itself, which the next line overrides: frame 3 at a height of 40 gives Y = 120.
    if (pose && pose->Frame) {
        npc.FindFrame();
        npc.frame.Y = *pose->Frame * npc.frame.Height;
    } else if (settings.IsPortrait || settings.IsHovered) {
        npc.velocity.X = velocity * ToFloat(npc.direction);
        npc.FindFrame();
    }
}

// Runs once per icon, whether hovered or not. Without it an icon that was never hovered would not
// have had FindFrame choose its frame. The direction must be set by then.
void UnlockableNPCEntryIcon::SimulateFirstHover(float velocity) {
    _firstUpdateDone = true;
    _npcCache.SetFrameSize();
    _npcCache.velocity.X = velocity * ToFloat(_npcCache.direction);
    _npcCache.FindFrame();
}

/// What flies or swims hangs in the middle of the box, as ready-made pictures do, and the others stand on its floor.
void UnlockableNPCEntryIcon::UpdatePosition(const EntryIconDrawSettings& settings) {
    constexpr float kFloorHeight = 8;
    const Rectangle& box = settings.iconbox;
    // The halves are whole numbers: a box at X = 100 with a width of 73 has its center at 100 + 36
    // = 136.
    const Vector2 center(ToFloat(box.X) + ToFloat(box.Width / 2), ToFloat(box.Y) + ToFloat(box.Height / 2));
    if (_npcCache.noGravity || !_customTexture.empty()) {
        _npcCache.SetCenter(center + _positionOffsetCache);
    } else {
        _npcCache.SetBottom(Vector2(center.X, ToFloat(box.Y + box.Height) - kFloorHeight) + _positionOffsetCache);
    }
    // Whole pixels, rounded down, so that the picture is not drawn between two.
    _npcCache.position = {std::floor(_npcCache.position.X), std::floor(_npcCache.position.Y)};
}

void UnlockableNPCEntryIcon::AdjustSpecialSpawnRulesForVisuals(const EntryIconDrawSettings& settings) {
    constexpr float kStemLength = 1600;
    constexpr int kShimmerPeriod = 44;
    NPC& npc = _npcCache;
    // What grows from a wall is rooted far away along its stem.
    const auto rule = NPCID::Sets::SpecialSpawningRules.find(_npcNetId);
    // Uses the position and rotation set earlier in Update, and is worked out every time because
    // the icon may have moved. At rotation 0 the root lies 1600 to the right.
    if (rule != NPCID::Sets::SpecialSpawningRules.end() && rule->second == 0) {
        const Vector2 root = npc.position + Vector2(std::cos(npc.rotation), std::sin(npc.rotation)) * kStemLength;
        RootedPlantView{npc}.tileX() = root.X / ToFloat(kTileSize);
        RootedPlantView{npc}.tileY() = root.Y / ToFloat(kTileSize);
    }
    // The frames that the program draws, which go on while the game is paused.
    const int frame = XNAEmberRunner::_frame;
    // A second Update within the same frame stops here, so the wing counter below advances once
    // per frame at most.
    if (std::exchange(lastFrameVisualsUpdated, frame) == frame) {
        return;
    }

    using namespace NPCID;
    switch (_npcNetId) {
    case RainbowSlime:
        npc.AI_001_SetRainbowSlimeColor();
        break;
    case Poltergeist:
    case Sharkron:
    case ZombieMerman:
    case EyeballFlyingFish:
    case BloodSquid:
    case GoblinShark:
        npc.alpha = 0;
        break;
    case Butterfly:
        ButterflyView{npc}.variant() = 1;
        break;
    case HallowBoss:
        npc.SetOpacity(1);
        // Counts 0 to 43 and starts again: at 43 the next value would be 44, so it becomes 0.
        LightEmpressView{npc}.wingTicks() =
            LightEmpressView{npc}.wingTicks() + 1 >= kShimmerPeriod ? 0 : LightEmpressView{npc}.wingTicks() + 1;
        break;
    case TownBunny:
        npc.townNpcVariationIndex = 1;
        break;
    case TownSlimeBlue:
        npc.townNpcVariationIndex = 0;
        break;
    default:
        // The squirrels sit up.
        if (settings.IsPortrait && npc.frame.Y == 0 &&
            (IsAnyOf(_npcNetId, {Squirrel, SquirrelRed, SquirrelGold}) ||
             IsBetween(_npcNetId, GemSquirrelAmethyst, GemSquirrelAmber))) {
            npc.frame.Y = npc.frame.Height;
        }
    }
}

} // namespace sod
