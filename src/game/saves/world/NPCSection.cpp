// The section of the town's residents and of the few other creatures that outlast a save.
#include "base/utils/BinaryForms.h"
#include "base/utils/PlainText.h"
#include "content/ids/NPCSets.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/WorldSize.h"

namespace sod::WorldFile {
namespace {

// The first version that has each of these.
constexpr int kOtherCreaturesVersion = 140;
// Files before this version give a creature's type as a name, later ones as a number.
constexpr int kNumberedTypesVersion = 190;
constexpr int kVariationVersion = 213;
constexpr int kSpawnUnlocksVersion = 251;
constexpr int kShimmeredVersion = 268;

constexpr int kHasVariation = 1;

// One resident as the file has it, kept apart from the NPC slots until the whole section has been
// read.
struct Resident {
    int netID = 0;
    std::string name;
    Vector2 position;
    bool homeless = false;
    Point home;
    // Empty when the file is too old or its flag is not set; MoveIn then keeps the index that the
    // NPC has after SetDefaults.
    std::optional<int> variation;
};

struct Creature {
    int netID = 0;
    Vector2 position;
};

struct Population {
    List<int> shimmeredTypes;
    List<Resident> residents;
    List<Creature> creatures;
};

int ReadNetID(BinaryReader& reader, int version) {
    const int netID =
        version >= kNumberedTypesVersion ? reader.ReadInt32() : NPCID::FromLegacyName(reader.ReadString());
    // Both bounds are themselves refused. Negative ids above NegativeIDCount are valid, so a test
    // for less than zero would be wrong here.
    if (netID <= NPCID::NegativeIDCount || netID >= NPCID::Count) {
        throw FileFormatException(fmt::format("The world file holds a creature of the unknown type {}.", netID));
    }
    return netID;
}

Resident ReadResident(BinaryReader& reader, int version) {
    Resident resident;
    resident.netID = ReadNetID(reader, version);
    resident.name = Utils::ReadName(reader);
    resident.position = Utils::ReadVector2(reader);
    resident.homeless = reader.ReadBoolean();
    resident.home.X = reader.ReadInt32();
    resident.home.Y = reader.ReadInt32();
    // The version is tested first because older files have no flag byte; reading one would shift
    // everything after it.
    if (version >= kVariationVersion && (reader.ReadByte() & kHasVariation) != 0) {
        resident.variation = reader.ReadInt32();
    }
    return resident;
}

Population ReadPopulation(BinaryReader& reader, int version) {
    Population population;
    if (version >= kShimmeredVersion) {
        for (int left = ReadCount(reader, 4, "number of shimmered residents"); left > 0; --left) {
            // LoadNPCs uses the type as an index, so the largest one allowed is one below the
            // number of types.
            population.shimmeredTypes.Add(CheckCount(reader.ReadInt32(), NPCID::Count - 1, "shimmered type"));
        }
    }
    // Neither list has a count: a true stands before each record and a false ends the list. The
    // check runs before each of these marks, the final one included, so both lists together fit
    // into Main::npc by the time they are returned. LoadNPCs relies on that.
    const auto hasNext = [&] {
        CheckCount(population.residents.Count() + population.creatures.Count(), Main::npc.size(),
                   "number of creatures");
        return reader.ReadBoolean();
    };
    while (hasNext()) {
        population.residents.Add(ReadResident(reader, version));
    }
    // Without the version test, a file older than the second list would lose a byte of whatever
    // follows.
    while (version >= kOtherCreaturesVersion && hasNext()) {
        const int netID = ReadNetID(reader, version);
        population.creatures.Add({netID, Utils::ReadVector2(reader)});
    }
    return population;
}

// SaveNPCs and SlotsAfterLoading must both use this test, or the predicted slots would differ from
// the loaded ones.
bool IsSavedResident(const NPC& npc) {
    return npc.active && npc.townNPC && npc.type != NPCID::TravellingMerchant;
}

// The fields go out in the order in which ReadResident takes them in; a change to one needs the
// same change, and a new version, in the other.
void WriteResident(BinaryWriter& writer, const NPC& npc) {
    writer.WriteInt32(npc.netID);
    writer.WriteString(npc.GivenName);
    Utils::WriteVector2(writer, npc.position);
    writer.WriteBoolean(npc.homeless);
    writer.WriteInt32(npc.homeTileX);
    writer.WriteInt32(npc.homeTileY);
    writer.WriteByte(kHasVariation);
    writer.WriteInt32(npc.townNpcVariationIndex);
}

void MoveIn(NPC& npc, const Resident& resident) {
    // This comes first, so that the saved values are laid over the type's defaults.
    npc.SetDefaults(resident.netID);
    npc.GivenName = resident.name;
    npc.position = resident.position;
    npc.homeless = resident.homeless;
    // -1 is no home.
    npc.homeTileX = Clamp(resident.home.X, -1, Main::maxTilesX - 1);
    // In a world 1200 tiles high, a home at 5000 becomes 1199 and one at -7 becomes -1.
    npc.homeTileY = Clamp(resident.home.Y, -1, Main::maxTilesY - 1);
    npc.townNpcVariationIndex = resident.variation.value_or(npc.townNpcVariationIndex);
}

void UnlockPresentResidents() {
    NPC::unlockedMerchantSpawn |= NPC::AnyNPCs(NPCID::Merchant);
    NPC::unlockedDemolitionistSpawn |= NPC::AnyNPCs(NPCID::Demolitionist);
    NPC::unlockedPartyGirlSpawn |= NPC::AnyNPCs(NPCID::PartyGirl);
    NPC::unlockedDyeTraderSpawn |= NPC::AnyNPCs(NPCID::DyeTrader);
    NPC::unlockedTruffleSpawn |= NPC::AnyNPCs(NPCID::Truffle);
    NPC::unlockedArmsDealerSpawn |= NPC::AnyNPCs(NPCID::ArmsDealer);
    NPC::unlockedNurseSpawn |= NPC::AnyNPCs(NPCID::Nurse);
    NPC::unlockedPrincessSpawn |= NPC::AnyNPCs(NPCID::Princess);
}

} // namespace

// Residents are written in slot order and loaded into slots from 0 up, so a resident's new slot is
// the number of saved ones before it. With saved residents in slots 2, 5 and 9, the input 5, 9
// gives 1, 2. A slot without a saved resident is left out, which can make the result shorter than
// the input.
List<int> SlotsAfterLoading(const List<int>& slots) {
    List<int> later;
    for (const int slot : slots) {
        if (IsSavedResident(Main::npc[slot])) {
            int before = 0;
            for (int other = 0; other < slot; ++other) {
                before += IsSavedResident(Main::npc[other]) ? 1 : 0;
            }
            later.Add(before);
        }
    }
    return later;
}

void SaveNPCs(BinaryWriter& writer) {
    // The reader takes exactly this many types, so the count has to match what the loop below
    // writes.
    writer.WriteInt32(ToInt(std::ranges::count(NPC::ShimmeredTownNPCs, true)));
    for (int type = 0; type < NPCID::Count; ++type) {
        if (NPC::ShimmeredTownNPCs[type]) {
            writer.WriteInt32(type);
        }
    }

    for (int slot = 0; slot < Main::npc.size(); ++slot) {
        if (const NPC& npc = Main::npc[slot]; IsSavedResident(npc)) {
            writer.WriteBoolean(true);
            WriteResident(writer, npc);
        }
    }
    writer.WriteBoolean(false);

    for (int slot = 0; slot < Main::npc.size(); ++slot) {
        if (const NPC& npc = Main::npc[slot]; npc.active && NPCID::Sets::SavesAndLoads[npc.type]) {
            writer.WriteBoolean(true);
            writer.WriteInt32(npc.netID);
            Utils::WriteVector2(writer, npc.position);
        }
    }
    writer.WriteBoolean(false);
}

void LoadNPCs(BinaryReader& reader) {
    // The whole section is read before anything is applied, so a damaged one throws while the
    // slots are still unchanged.
    const Population population = ReadPopulation(reader, _versionNumber);
    for (const int type : population.shimmeredTypes) {
        NPC::ShimmeredTownNPCs[type] = true;
    }
    // The count runs on through both loops: creatures take the slots after the last resident.
    int slot = 0;
    for (const Resident& resident : population.residents) {
        MoveIn(Main::npc[slot++], resident);
    }
    for (const Creature& creature : population.creatures) {
        NPC& npc = Main::npc[slot++];
        npc.SetDefaults(creature.netID);
        npc.position = creature.position;
    }
}

void CompleteResidents() {
    for (NPC& npc : ActiveNPCs()) {
        if (npc.townNPC && !npc.HasGivenName()) {
            npc.GivenName = NPC::getNewNPCName(npc.type);
        }
    }
    // Files in this range, 140 to 250, have their spawn unlocks derived from who is living in the
    // world.
    if (_versionNumber >= kOtherCreaturesVersion && _versionNumber < kSpawnUnlocksVersion) {
        UnlockPresentResidents();
    }
}

// Records vary in length, so they have to be read to find the section's end. The result is
// dropped, but an unknown type still throws.
void SkipNPCs(BinaryReader& reader, int version) {
    ReadPopulation(reader, version);
}

} // namespace sod::WorldFile
