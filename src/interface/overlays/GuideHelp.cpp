// The guide's hints. They are numbered and come in turn; one that does not suit the moment is passed over.
#include "base/utils/Strings.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/texts/Dialogue.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/overlays/NPCDialogue.h"

namespace sod {
namespace {

constexpr int kLastHint = 1200;
constexpr int kHookSlot = 4;

constexpr std::array kOres{ItemID::IronOre, ItemID::CopperOre, ItemID::GoldOre,     ItemID::SilverOre,
                           ItemID::TinOre,  ItemID::LeadOre,   ItemID::TungstenOre, ItemID::PlatinumOre};
constexpr std::array kBars{ItemID::GoldBar, ItemID::CopperBar, ItemID::SilverBar,   ItemID::IronBar,
                           ItemID::TinBar,  ItemID::LeadBar,   ItemID::TungstenBar, ItemID::PlatinumBar};
constexpr std::array kEvilBait{ItemID::RottenChunk, ItemID::WormFood,   ItemID::Vertebrae,
                               ItemID::BloodySpine, ItemID::VilePowder, ItemID::ViciousPowder};
constexpr std::array kHooks{ItemID::GrapplingHook, ItemID::AmethystHook, ItemID::TopazHook,   ItemID::SapphireHook,
                            ItemID::EmeraldHook,   ItemID::RubyHook,     ItemID::DiamondHook, ItemID::WebSlinger,
                            ItemID::SkeletronHand, ItemID::SlimeHook,    ItemID::FishHook,    ItemID::IvyWhip,
                            ItemID::BatHook,       ItemID::CandyCaneHook};
constexpr std::array kBiomeKeys{ItemID::JungleKey,   ItemID::CorruptionKey, ItemID::CrimsonKey,
                                ItemID::HallowedKey, ItemID::FrozenKey,     ItemID::DungeonDesertKey};

/// What the rules below ask about the player, the town and the world.
class Situation {
public:
    bool Carries(std::span<const int> types) const {
        return std::ranges::any_of(CarriedItems(player), [types](const Item& item) {
            return item.type != ItemID::None && std::ranges::count(types, item.type) > 0;
        });
    }
    bool Carries(int type) const { return Carries(std::span(&type, 1)); }
    bool Lacks(int resident) const { return !NPC::AnyNPCs(resident); }
    int TownCount() const {
        int count = 0;
        for (int slot = 0; slot < Main::maxNPCs; slot++) {
            const NPC& npc = Main::npc[slot];
            count += npc.active && npc.townNPC && npc.type != NPCID::OldMan ? 1 : 0;
        }
        return count;
    }

    const Player& player = Main::LocalPlayer();
    const int life = player.statLifeMax;
    const int mana = player.statManaMax;
    const int defense = player.statDefense;
    const bool oreOrBar = Carries(kOres) || Carries(kBars);
    const bool lens = Carries(ItemID::Lens);
    const bool evilBait = Carries(kEvilBait);
    const bool onlyCopperTools = std::ranges::none_of(CarriedItems(player), [](const Item& item) {
        return (item.pick > 0 && item.type != ItemID::CopperPickaxe) ||
               (item.axe > 0 && item.type != ItemID::CopperAxe) || item.hammer > 0;
    });
    const bool crimson = WorldGen::crimson;
    const bool hardMode = Main::hardMode;
    const bool boss1 = NPC::downedBoss1;
    const bool boss2 = NPC::downedBoss2;
    const bool boss3 = NPC::downedBoss3;
    const bool allMachines = NPC::downedMechBoss1 && NPC::downedMechBoss2 && NPC::downedMechBoss3;
};

/// A text below 1000 is a numbered dialogue line; one from 1100 on has a key of its own.
struct Hint {
    int number;
    int text;
    bool (*Suits)(const Situation& now);
};

constexpr Hint kHints[] = {
    // The first day.
    {2, 178, [](const Situation& now) { return now.onlyCopperTools; }},
    {4, 180, [](const Situation& now) { return now.onlyCopperTools; }},
    {5, 181, [](const Situation& now) { return now.onlyCopperTools; }},
    {6, 182, [](const Situation& now) { return now.onlyCopperTools; }},
    {11, 183, [](const Situation& now) { return now.onlyCopperTools && !now.oreOrBar; }},
    {21, 184, [](const Situation& now) { return now.onlyCopperTools && now.Carries(kOres) && !now.Carries(kBars); }},
    {22, 185, [](const Situation& now) { return now.onlyCopperTools && now.Carries(kOres) && !now.Carries(kBars); }},
    {31, 186, [](const Situation& now) { return now.onlyCopperTools && now.Carries(kBars); }},
    {32, 187, [](const Situation& now) { return now.onlyCopperTools && now.Carries(kBars); }},
    {41, 188, [](const Situation& now) { return now.life <= 100; }},
    {42, 189, [](const Situation& now) { return now.mana <= 20; }},
    {43, 190, [](const Situation& now) { return now.mana <= 20 && !now.Carries(ItemID::FallenStar); }},

    // The town.
    {51, 191, [](const Situation& now) { return now.Lacks(NPCID::Merchant) && now.Lacks(NPCID::Nurse); }},
    {52, 192, [](const Situation& now) { return now.Lacks(NPCID::Merchant) && now.Lacks(NPCID::Nurse); }},
    {53, 193, [](const Situation& now) { return now.Lacks(NPCID::Merchant) && now.Lacks(NPCID::Nurse); }},
    {54, 194, [](const Situation& now) { return now.Lacks(NPCID::Merchant) && now.Lacks(NPCID::Nurse); }},
    {61, 195, [](const Situation& now) { return now.Lacks(NPCID::Merchant); }},
    {62, 196, [](const Situation& now) { return now.Lacks(NPCID::Nurse); }},
    {63, 197, [](const Situation& now) { return now.Lacks(NPCID::ArmsDealer); }},
    {64, 198, [](const Situation& now) { return now.Lacks(NPCID::Dryad); }},
    {65, 199, [](const Situation& now) { return now.Lacks(NPCID::Mechanic) && now.boss3; }},
    {66, 200, [](const Situation& now) { return now.Lacks(NPCID::Clothier) && now.boss3; }},
    {67, 201, [](const Situation& now) { return now.Lacks(NPCID::Demolitionist); }},
    {68, 202, [](const Situation& now) { return now.Lacks(NPCID::GoblinTinkerer) && now.boss2; }},
    {69, 203, [](const Situation& now) { return now.Lacks(NPCID::Wizard) && now.hardMode; }},
    {70, 1100, [](const Situation& now) { return now.Lacks(NPCID::WitchDoctor) && now.boss2; }},
    {71, 1101, [](const Situation& now) { return now.Lacks(NPCID::Steampunker) && now.hardMode; }},
    {72, 1102, [](const Situation& now) { return now.Lacks(NPCID::Cyborg) && now.allMachines; }},
    {73, 1103, [](const Situation& now) { return now.Lacks(NPCID::Stylist); }},
    {74, 1104, [](const Situation& now) { return now.Lacks(NPCID::Angler); }},
    {75, 1105, [](const Situation& now) { return now.Lacks(NPCID::TaxCollector) && now.hardMode; }},
    {76, 1106, [](const Situation& now) { return now.Lacks(NPCID::Pirate) && now.hardMode; }},
    {77, 1107, [](const Situation& now) { return now.Lacks(NPCID::DyeTrader); }},
    {78, 1108, [](const Situation& now) { return now.Lacks(NPCID::Truffle) && now.hardMode; }},
    {79, 1109, [](const Situation& now) { return now.Lacks(NPCID::Golfer); }},
    {80, 1110, [](const Situation& now) { return now.Lacks(NPCID::Painter) && now.TownCount() >= 5; }},
    {81, 1111, [](const Situation& now) { return now.Lacks(NPCID::PartyGirl) && now.TownCount() >= 11; }},
    {82, 1112, [](const Situation& now) { return now.Lacks(NPCID::SiegeBartender) && now.boss2; }},
    {83, 1113,
     [](const Situation& now) { return !now.Lacks(NPCID::Merchant) && now.Lacks(NPCID::TravellingMerchant); }},
    {84, 1114, [](const Situation& now) { return now.Lacks(NPCID::SkeletonMerchant) && !now.hardMode; }},
    {85, 1115, [](const Situation& now) { return now.Lacks(NPCID::BestiaryGirl) && !now.hardMode; }},

    // Strange finds.
    {100, 204, [](const Situation& now) { return now.lens && !now.crimson; }},
    {101, 205, [](const Situation& now) { return now.evilBait && !now.crimson; }},
    {101, 403, [](const Situation& now) { return now.evilBait && now.crimson; }},
    {102, 206, [](const Situation& now) { return (now.lens || now.evilBait) && !now.crimson; }},
    {102, 402, [](const Situation& now) { return (now.lens || now.evilBait) && now.crimson; }},
    {103, 1159, [](const Situation& now) { return now.lens && now.crimson; }},

    // Getting about, and what may come to the door.
    {201, 207,
     [](const Situation& now) {
         return !now.Carries(kHooks) && now.player.miscEquips[kHookSlot].IsAir() && !now.hardMode && !now.boss3 &&
                !now.boss2;
     }},
    {202, 1120, [](const Situation& now) { return !now.hardMode && now.life >= 140; }},
    {203, 1121, [](const Situation& now) { return now.hardMode && NPC::downedMechBossAny; }},
    {204, 1122,
     [](const Situation& now) { return !NPC::downedGoblins && now.life >= 200 && WorldGen::shadowOrbSmashed; }},
    {205, 1123, [](const Situation& now) { return now.hardMode && !NPC::downedPirates && now.life >= 200; }},
    {206, 1124, [](const Situation& now) { return now.hardMode && NPC::downedGolemBoss && !NPC::downedMartians; }},
    {207, 1125, [](const Situation& now) { return now.boss1 || now.boss2 || now.boss3; }},
    {208, 1130, [](const Situation& now) { return !now.hardMode; }},
    {209, 1131, [](const Situation& now) { return !now.hardMode; }},
    {210, 1132, [](const Situation& now) { return !now.hardMode; }},
    {211, 1133, [](const Situation& now) { return !now.hardMode; }},
    {212, 1134, [](const Situation& now) { return !now.hardMode; }},
    {213, 1135, [](const Situation& now) { return !now.hardMode; }},
    {214, 1136, [](const Situation& now) { return !now.hardMode && now.oreOrBar; }},
    {215, 1137, [](const Situation& now) { return now.player.anglerQuestsFinished == 0; }},
    {216, 1138, [](const Situation& now) { return !now.hardMode; }},

    // The bosses before the world hardens.
    {1000, 208, [](const Situation& now) { return !now.boss1 && !now.boss2; }},
    {1001, 209, [](const Situation& now) { return !now.boss1 && !now.boss2; }},
    {1002, 210, [](const Situation& now) { return !now.boss2 && !now.crimson; }},
    {1002, 331, [](const Situation& now) { return !now.boss2 && now.crimson; }},
    {1050, 211, [](const Situation& now) { return !now.boss1 && now.life < 200; }},
    {1051, 212, [](const Situation& now) { return !now.boss1 && now.defense <= 10; }},
    {1052, 213,
     [](const Situation& now) { return !now.boss1 && now.life >= 200 && now.defense >= 11 && !now.crimson; }},
    {1052, 404, [](const Situation& now) { return !now.boss1 && now.life >= 200 && now.defense >= 11 && now.crimson; }},
    {1053, 214, [](const Situation& now) { return now.boss1 && !now.boss2 && now.life < 300; }},
    {1054, 215, [](const Situation& now) { return now.boss1 && !now.boss2 && !now.crimson && now.life >= 300; }},
    {1055, 216, [](const Situation& now) { return now.boss1 && !now.boss2 && !now.crimson && now.life >= 300; }},
    {1056, 217, [](const Situation& now) { return now.boss1 && now.boss2 && !now.boss3; }},
    {1057, 218,
     [](const Situation& now) { return now.boss1 && now.boss2 && now.boss3 && !now.hardMode && now.life < 400; }},
    {1058, 219,
     [](const Situation& now) { return now.boss1 && now.boss2 && now.boss3 && !now.hardMode && now.life >= 400; }},
    {1059, 220,
     [](const Situation& now) { return now.boss1 && now.boss2 && now.boss3 && !now.hardMode && now.life >= 400; }},
    {1060, 221,
     [](const Situation& now) { return now.boss1 && now.boss2 && now.boss3 && !now.hardMode && now.life >= 400; }},

    // And after.
    {1061, 222, [](const Situation& now) { return now.hardMode && !NPC::downedPlantBoss && !now.crimson; }},
    {1061, 401, [](const Situation& now) { return now.hardMode && !NPC::downedPlantBoss && now.crimson; }},
    {1062, 223, [](const Situation& now) { return now.hardMode && !NPC::downedPlantBoss; }},
    {1140, 1140, [](const Situation& now) { return now.boss1 && !now.boss2 && now.crimson && now.life >= 300; }},
    {1141, 1141, [](const Situation& now) { return now.boss1 && !now.boss2 && now.crimson && now.life >= 300; }},
    {1142, 1142, [](const Situation& now) { return now.boss2 && !now.hardMode; }},
    {1143, 1143, [](const Situation& now) { return now.boss2 && !NPC::downedQueenBee && now.life >= 300; }},
    {1144, 1144, [](const Situation& now) { return now.Carries(ItemID::DesertFossil); }},
    {1145, 1145, [](const Situation& now) { return now.Carries(ItemID::Hellstone) && !now.hardMode; }},
    {1146, 1146,
     [](const Situation& now) {
         return now.hardMode && now.player.wingsLogic == 0 && !now.player.mount.Active() && !NPC::downedPlantBoss;
     }},
    {1147, 1147,
     [](const Situation& now) {
         return now.hardMode && WorldGen::SavedOreTiers::Adamantite == TileID::Adamantite && !NPC::downedMechBossAny;
     }},
    {1148, 1148,
     [](const Situation& now) {
         return now.hardMode && WorldGen::SavedOreTiers::Adamantite == TileID::Titanium && !NPC::downedMechBossAny;
     }},
    {1149, 1149, [](const Situation& now) { return now.hardMode && NPC::downedMechBossAny && now.life < 500; }},
    {1150, 1150, [](const Situation& now) { return now.hardMode && now.allMachines && !NPC::downedPlantBoss; }},
    {1151, 1151,
     [](const Situation& now) {
         return now.hardMode && NPC::downedPlantBoss && !NPC::downedGolemBoss && now.Carries(ItemID::TempleKey);
     }},
    {1152, 1152,
     [](const Situation& now) {
         return now.hardMode && NPC::downedPlantBoss && !NPC::downedGolemBoss && !now.Carries(ItemID::TempleKey);
     }},
    {1153, 1153, [](const Situation& now) { return now.hardMode && now.Carries(kBiomeKeys); }},
    {1154, 1154, [](const Situation& now) { return now.hardMode && !NPC::downedFishron; }},
    {1155, 1155,
     [](const Situation& now) {
         return now.hardMode && NPC::downedGolemBoss && !NPC::downedHalloweenTree && !NPC::downedHalloweenKing;
     }},
    {1156, 1156,
     [](const Situation& now) {
         return now.hardMode && NPC::downedGolemBoss && !NPC::downedChristmasIceQueen && !NPC::downedChristmasTree &&
                !NPC::downedChristmasSantank;
     }},
    {1157, 1157,
     [](const Situation& now) {
         return now.hardMode && NPC::downedGolemBoss && !now.Lacks(NPCID::CultistTablet) && !NPC::downedMoonlord;
     }},
    {1158, 1158, [](const Situation& now) { return now.hardMode && NPC::LunarApocalypseIsUp && !NPC::downedMoonlord; }},
    {1159, 1160, [](const Situation& now) { return now.boss1 && now.boss2 && !NPC::downedRuruzediv; }},
};

/// How to strike, and how to open the inventory, in words for what the player holds.
std::string ControlHint(const std::string& hint) {
    const bool onKeyboard = !ControllerActionManager::Instance->IsControllerActive() &&
                            GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
    const bool onTouch = !onKeyboard && !ControllerActionManager::AnyControllerConnected();
    const std::string text = Language::GetTextValue(hint + (onKeyboard ? "KM" : onTouch ? "Touch" : "Console"));
    constexpr std::string_view kMenuButton = "[ct:5,0]";
    return onTouch ? Utils::ReplaceAll(text, "[menu]", kMenuButton) : text;
}

std::optional<std::string> HintFor(int number, const Situation& now, const Lang::SubstitutionsObject& substitutions) {
    if (const std::string generic = fmt::format("GuideHelpText.Help_{}", number);
        Language::Exists(generic) && Language::GetText(generic).CanFormatWith(substitutions)) {
        return Language::GetTextValueWith(generic, substitutions);
    }
    if (now.onlyCopperTools && (number == 1 || number == 3)) {
        return ControlHint(number == 1 ? "Mobile.TooltipFire" : "Mobile.TooltipMenu");
    }
    const auto* hint = std::ranges::find_if(
        kHints, [&](const Hint& candidate) { return candidate.number == number && candidate.Suits(now); });
    if (hint == std::end(kHints)) {
        return std::nullopt;
    }
    return Language::GetTextValueWith(hint->text < 1000 ? fmt::format("LegacyDialog.{}", hint->text)
                                                        : fmt::format("GuideHelpTextSpecific.Help_{}", hint->text),
                                      substitutions);
}

} // namespace

void Main::HelpText() {
    const Situation now;
    const Lang::SubstitutionsObject substitutions = Lang::CreateDialogSubstitutionObject();
    // One round of all the hints, so that a moment which none of them suits cannot keep him thinking for ever.
    for (int tried = 0; tried <= kLastHint; tried++) {
        Main::helpText++;
        if (const auto hint = HintFor(Main::helpText, now, substitutions)) {
            Main::npcChatText() = *hint;
            return;
        }
        if (Main::helpText > kLastHint) {
            Main::helpText = 0;
        }
    }
}

} // namespace sod
