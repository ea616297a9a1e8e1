// Where players start, and who is there to meet them.
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/events/BirthdayParty.h"
#include "game/state/Dice.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

Point SpawnCell() {
    return {Main::spawnTileX(), Main::spawnTileY()};
}

// Takes the home in tiles and creates the NPC in pixels, hence the factor. The home cell is stored
// although the NPC counts as homeless. The reference points into Main::npc, so callers can still
// set a name or variation.
NPC& Settle(int type, Point home, int direction) {
    NPC& npc = Main::npc[NPC::NewNPC(EntitySource_WorldGen(), home.X * kTileSize, home.Y * kTileSize, type)];
    npc.homeTileX = home.X;
    npc.homeTileY = home.Y;
    npc.direction = direction;
    npc.homeless = true;
    return npc;
}

Point BesideSpawn(int offset) {
    return GetAdjustedFloorPosition(Main::spawnTileX() + offset, Main::spawnTileY());
}

/// The party's guests always have the first name of their kind.
std::string FirstName(const std::string& group) {
    // A group without entries gives an empty name.
    const auto names = Language::FindAll(std::string_view(group));
    return names.empty() ? "" : names.First().Value();
}

void Invite(int type, Point home, int direction, const std::string& nameGroup) {
    NPC& npc = Settle(type, home, direction);
    npc.GivenName = FirstName(nameGroup);
    BirthdayParty::CelebratingNPCs.Add(npc.whoAmI);
}

void StageParty() {
    BirthdayParty::GenuineParty = true;
    BirthdayParty::PartyDaysOnCooldown = 5;
    Main::afterPartyOfDoom |= getGoodWorldGen;
    // The guests stand at offsets 0, 2, -2, 4 and, for the last one below, -4. Those right of the
    // spawn get direction -1 and those left of it 1, so the two sides mirror each other.
    Invite(remixWorldGen ? NPCID::TaxCollector : NPCID::Guide, SpawnCell(), 1, "GuideNames");
    Invite(NPCID::Steampunker, BesideSpawn(2), -1, "SteampunkerNames");
    Invite(NPCID::Princess, BesideSpawn(-2), 1, "PrincessNames");
    Invite(NPCID::PartyGirl, BesideSpawn(4), -1, "PartyGirlNames");
    NPC::savedTaxCollector |= remixWorldGen;
    NPC::unlockedPrincessSpawn = NPC::unlockedPartyGirlSpawn = true;
    // This last guest goes through Settle and not Invite, so it is not put among CelebratingNPCs.
    if (Main::remixWorld) {
        Settle(NPCID::TownSlimeRainbow, BesideSpawn(-4), 1).GivenName = FirstName("SlimeNames_Rainbow");
        NPC::unlockedSlimeRainbowSpawn = true;
    } else {
        Settle(NPCID::TownBunny, BesideSpawn(-4), 1).townNpcVariationIndex = 1;
        NPC::boughtBunny = true;
    }
}

// The order of the tests is the priority when several modes are on: with both drunkWorldGen and
// getGoodWorldGen set, the party girl comes and the demolitionist's flag is not touched.
int ChooseGreeter() {
    if (remixWorldGen) {
        NPC::savedTaxCollector = true;
        return NPCID::TaxCollector;
    }
    if (fedBigOwls) {
        NPC::unlockedMerchantSpawn = true;
        return NPCID::Merchant;
    }
    if (drunkWorldGen) {
        NPC::unlockedPartyGirlSpawn = true;
        return NPCID::PartyGirl;
    }
    if (getGoodWorldGen) {
        NPC::unlockedDemolitionistSpawn = true;
        return NPCID::Demolitionist;
    }
    return NPCID::Guide;
}

} // namespace

void SpawnPointPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    int centre = Main::maxTilesX / 2;
    if (Main::tenthAnniversaryWorld && !remixWorldGen) {
        centre =
            GenDice::OneIn(2) ? GenVars::beachBordersWidth + 15 : Main::maxTilesX - GenVars::beachBordersWidth - 15;
    }
    // A world without dry land keeps the last spot tried.
    for (int reach = 5; reach < Main::maxTilesX; reach++) {
        // The reach grows by one a try, so the first looks within 5 columns of the centre and the
        // hundredth within 104.
        const int x = centre + GenDice::Between(-reach, reach);
        const int y = Cells::Ground(x, 0, Main::maxTilesY);
        if (y >= Main::maxTilesY) {
            continue;
        }
        Main::spawnTileX() = x;
        Main::spawnTileY() = y;
        // Settles for ground at or above worldSurface with no liquid on top of it.
        if (y <= Main::worldSurface && Main::tile(x, y - 1).liquid() == 0) {
            break;
        }
    }
    if (!remixWorldGen) {
        return;
    }
    int y = Main::maxTilesY - 10;
    // Climbs out of the solid floor, after which one step back lands on its top. With rows 1150 to
    // 1190 solid in a world 1200 high, y stops at 1149 and the spawn becomes 1150.
    while (y > 0 && SolidTile(Main::spawnTileX(), y)) {
        y--;
    }
    Main::spawnTileY() = y + 1;
}

void GuidePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    // Both branches read the cell that SpawnPointPass stored, so this pass has to come after it.
    // The party replaces the lone greeter: ChooseGreeter is not called, which is why StageParty
    // sets the tax collector's flag itself.
    if (Main::tenthAnniversaryWorld) {
        StageParty();
    } else {
        Settle(ChooseGreeter(), SpawnCell(), 1);
    }
}

} // namespace sod::WorldGen
