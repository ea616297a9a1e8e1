// The icons of the pages and the colours behind them.
#include "content/assets/ImageTable.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tiles/Tile.h"
#include "interface/layouts/PageIconsExtended_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/pages/GUIChest.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;
using Category = PageCategory;
using Colours = PageIconsExtended_Layout;

constexpr int kLastHeadIcon = 26;
constexpr int kPrincessHead = 45;
// Tile sheets lay styles side by side, so frameX divided by the width gives the style: 72 is chest
// style 2, and 108 is dresser style 2. The integer division sends every column of one piece to the
// same style, as 90 / 36 is also 2.
constexpr int kChestFrameWidth = 36;
constexpr int kDresserFrameWidth = 54;
constexpr int kDeadMansChestStyle = 4;

// The names are picture names, in the order of the PageCategory values, because GetCategoryTexture
// uses the category's number as the index. A page inserted in the enum needs its name at the same
// place here.
constexpr std::string_view kCategoryNames[] = {"Crafting",
                                               "CraftingGuide",
                                               "Inventory",
                                               "Chest",
                                               "Shop",
                                               "Housing",
                                               "Equipment",
                                               "PVP",
                                               "Map",
                                               "Reforge",
                                               "HairStylist",
                                               "Dresser",
                                               "GrandDesignSettings",
                                               "JourneyModeSettings",
                                               "Chat",
                                               "Duplicate",
                                               "DisplayDoll",
                                               "HatRack",
                                               "ResearchIcon",
                                               "None"};
// Items that ItemOfFurniture, ItemOfBank and SpecificIcon may ask for by id. LoadContent adds them
// to the chest and dresser tables, as an id that was never loaded finds no icon.
constexpr int kOtherFurniture[] = {
    ItemID::DeadMansChest,  ItemID::PiggyBank,   ItemID::LugboxPetItem, ItemID::Safe,       ItemID::VoidVault,
    ItemID::DefendersForge, ItemID::MoneyTrough, ItemID::Mannequin,     ItemID::Womannquin, ItemID::HatRack};

struct Icon {
    std::shared_ptr<Texture2D> plain;
    std::shared_ptr<Texture2D> selected;
    /// Whose own picture serves when there are no others.
    int item = ItemID::None;
};
using IconTable = std::unordered_map<int, Icon>;

Array<Icon, std::size(kCategoryNames)> categoryIcons;
// Keyed by head index, or by NPC type where the NPC has no default head, as FaceIcon looks them
// up. Both kinds of number share one table, so a type used as a key must not equal a loaded head
// index.
IconTable npcIcons;
IconTable npcShimmeredIcons;
IconTable itemIcons;

// Only the Selected picture is looked for, so the two must come as a pair: a plain picture alone
// counts as no icon.
Icon LoadIcon(ContentManager& content, std::string_view name) {
    const std::string path = fmt::format("Images/UI/PageIcons/{}", name);
    // Faces and furniture need not have icons of their own.
    if (!ImageTable::Find(path + "Selected")) {
        return {};
    }
    return {content.Load<Texture2D>(path), content.Load<Texture2D>(path + "Selected")};
}

void LoadNPCIcon(ContentManager& content, int key, const std::string& name) {
    npcIcons[key] = LoadIcon(content, name);
    npcShimmeredIcons[key] = LoadIcon(content, name + "Shimmered");
}

void LoadItemIcon(ContentManager& content, int id) {
    // The trap must not give itself away.
    const int shown = id == ItemID::DeadMansChest ? ItemID::GoldChest : id;
    // The key stays the real item, so lookups for the trap succeed, while its picture and its
    // fallback item are the gold chest's.
    itemIcons[id] = LoadIcon(content, fmt::format("Item_{}", shown));
    itemIcons[id].item = shown;
}

// An entry without artwork or a fallback item counts as missing, so callers can move on to a more
// general picture.
const Icon* Find(const IconTable& icons, int key) {
    const auto found = icons.find(key);
    return found != icons.end() && (found->second.plain || found->second.item > ItemID::None) ? &found->second
                                                                                              : nullptr;
}

const Icon* FaceIcon(const Player& player) {
    if (player.talkNPC == -1) {
        return nullptr;
    }
    const NPC& npc = Main::npc[player.talkNPC];
    const int head = NPC::TypeToDefaultHeadIndex(npc.type);
    // A shimmered NPC without shimmered artwork yields null here and so gets the page's general
    // icon, not its normal face.
    return Find(npc.IsShimmerVariant() ? npcShimmeredIcons : npcIcons, head != -1 ? head : npc.type);
}

int ItemOfFurniture(int x, int y) {
    // A style beyond the item table gives -1, the value for no known furniture, instead of reading
    // past its end.
    const auto entry = [](std::span<const int> items, int style) {
        return style >= 0 && style < std::ssize(items) ? items[style] : -1;
    };
    const auto tile = Main::tile(x, y);
    const int style = tile.frameX() / kChestFrameWidth;
    switch (tile.type()) {
    case TileID::Containers:
        return entry(Chest::chestItemSpawn, style);
    case TileID::Containers2:
        return style == kDeadMansChestStyle ? ItemID::DeadMansChest : entry(Chest::chestItemSpawn2, style);
    case TileID::Dressers:
        return entry(Chest::dresserItemSpawn, tile.frameX() / kDresserFrameWidth);
    case TileID::PiggyBank:
        return ItemID::PiggyBank;
    case TileID::Safes:
        return ItemID::Safe;
    default:
        return -1;
    }
}

// The piggy bank can be opened through a projectile, and the tracked type then chooses the
// picture. The safe needs no case, since ItemOfFurniture names it from its tile.
int ItemOfBank(const Player& player) {
    const int carrier = player.piggyBankProjTracker.ProjectileType;
    switch (player.chest) {
    case GUIChest::PiggyBank:
        return carrier == ProjectileID::LugboxPet         ? ItemID::LugboxPetItem
               : carrier == ProjectileID::FlyingPiggyBank ? ItemID::MoneyTrough
                                                          : ItemID::PiggyBank;
    case GUIChest::DefendersForge:
        return ItemID::DefendersForge;
    case GUIChest::VoidVault:
        return ItemID::VoidVault;
    default:
        return -1;
    }
}

const Icon* ContainerIcon(const Player& player, Category category) {
    // Editing shows an ordinary chest whatever is open. Otherwise the tile is tried first, and a
    // piece that is unknown or has no tile falls through to the bank's item; if that fails too,
    // the caller uses the page's own icon.
    const int furniture = Gui().GUIInterfaceEdit->Enabled ? ItemID::Chest
                          : category == Category::Dresser
                              ? ItemOfFurniture(Main::interactedDresserTopLeftX(), Main::interactedDresserTopLeftY())
                          : player.chest != -1 ? ItemOfFurniture(player.chestX, player.chestY)
                                               : -1;
    const Icon* icon = Find(itemIcons, furniture);
    return icon != nullptr ? icon : Find(itemIcons, ItemOfBank(player));
}

const Icon* SpecificIcon(Category category) {
    Player& player = Main::LocalPlayer();
    switch (category) {
    case Category::CraftingGuide:
    case Category::Shop:
    case Category::Reforge:
    case Category::HairStylist:
        return FaceIcon(player);
    case Category::Chest:
    case Category::Dresser:
        return ContainerIcon(player, category);
    case Category::DisplayDoll:
        // The cast gives null both for a missing entity and for one of another kind, so DollInUse
        // is asked only when a display doll is really anchored.
        return dynamic_cast<const TEDisplayDoll*>(player.tileEntityAnchor.GetTileEntity()) != nullptr
                   ? Find(itemIcons, GUIPageOptions::DollInUse())
                   : nullptr;
    case Category::HatRack:
        return Find(itemIcons, ItemID::HatRack);
    default:
        return nullptr;
    }
}

// Pointers to members let the colours be read from the current layout at each call. A page without
// a row, such as Dresser or HairStylist, returns nullopt, and PageDraw keeps the button's own
// colour.
constexpr std::tuple<Category, Color Colours::*, Color Colours::*> kBackingColours[] = {
    {Category::Crafting, &Colours::CraftingBackingColour, &Colours::CraftingSelectedBackingColour},
    {Category::CraftingGuide, &Colours::CraftingGuideBackingColour, &Colours::CraftingGuideSelectedBackingColour},
    {Category::Inventory, &Colours::InventoryBackingColour, &Colours::InventorySelectedBackingColour},
    {Category::Chest, &Colours::ChestBackingColour, &Colours::ChestSelectedBackingColour},
    {Category::Shop, &Colours::ShopBackingColour, &Colours::ShopSelectedBackingColour},
    {Category::Housing, &Colours::HousingBackingColour, &Colours::HousingSelectedBackingColour},
    {Category::Equipment, &Colours::EquipmentBackingColour, &Colours::EquipmentSelectedBackingColour},
    {Category::PVP, &Colours::PVPBackingColour, &Colours::PVPSelectedBackingColour},
    {Category::Reforge, &Colours::ReforgeBackingColour, &Colours::ReforgeSelectedBackingColour},
    {Category::Chat, &Colours::ChatBackingColour, &Colours::ChatSelectedBackingColour},
    {Category::Duplicate, &Colours::DuplicateBackingColour, &Colours::DuplicateSelectedBackingColour},
    {Category::DisplayDoll, &Colours::DisplayDollBackingColour, &Colours::DisplayDollSelectedBackingColour},
    {Category::HatRack, &Colours::HatRackBackingColour, &Colours::HatRackSelectedBackingColour},
    {Category::Research, &Colours::ResearchBackingColour, &Colours::ResearchSelectedBackingColour},
};

} // namespace

void GUIPageIcons::LoadContent(ContentManager& content) {
    for (int i = 0; const std::string_view name : kCategoryNames) {
        categoryIcons[i++] = LoadIcon(content, name);
    }

    for (int head = 1; head <= kLastHeadIcon; head++) {
        LoadNPCIcon(content, head, fmt::format("NPC_Head_{}", head));
    }
    LoadNPCIcon(content, kPrincessHead, fmt::format("NPC_Head_{}", kPrincessHead));
    LoadNPCIcon(content, NPCID::SkeletonMerchant, "NPC_Uncollected_Head_3");

    for (const std::span<const int> items : std::initializer_list<std::span<const int>>{
             Chest::dresserItemSpawn, Chest::chestItemSpawn, Chest::chestItemSpawn2, kOtherFurniture}) {
        for (const int id : items) {
            LoadItemIcon(content, id);
        }
    }

    const Icon menu = LoadIcon(content, "Menu");
    _menuClosed = menu.plain;
    _menuOpen = menu.selected;
}

// The most specific picture wins: the face or furniture in use, then the page's own icon. The
// result is a pointer the caller does not own; it is null when the page has no artwork.
Texture2D* GUIPageIcons::GetCategoryTexture(Category category, bool selected) {
    const Icon* specific = SpecificIcon(category);
    const Icon& icon = specific != nullptr ? *specific : categoryIcons[static_cast<int>(category)];
    // Furniture without page artwork is shown by its item texture, which has no highlighted form,
    // so selected is ignored. LoadItem comes first so that the texture is there when it is read.
    if (!icon.plain && icon.item > ItemID::None) {
        Main::LoadItem(icon.item);
        return TextureAssets::Item[icon.item].Value();
    }
    return (selected ? icon.selected : icon.plain).get();
}

std::optional<Color> GUIPageIcons::BackingColour(Category category, bool selected) {
    const Colours& colours = *Colours::Instance;
    // Banks are tested before the table, whose Chest row would otherwise match them and give the
    // colours of a world chest.
    if (category == Category::Chest && Main::LocalPlayer().chest < 0) {
        return selected ? colours.BankSelectedBackingColour : colours.BankBackingColour;
    }
    for (const auto& [page, normal, highlighted] : kBackingColours) {
        if (page == category) {
            return colours.*(selected ? highlighted : normal);
        }
    }
    return std::nullopt;
}

} // namespace sod
