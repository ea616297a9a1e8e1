// Playing together with other processes on this machine.
#include <filesystem>
#include <fstream>
#include <unistd.h>

#include "content/ids/PlayerIDs.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativePowers.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/SignPool.h"
#include "game/net/HostedGame.h"
#include "game/saves/SaveLists.h"
#include "game/saves/SavesForPlay.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldInfo.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/WorldSections.h"
#include "playtest/Crowd.h"
#include "playtest/Fingerprint.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

void Host(Session&, const Command& command) {
    // The port has to be set before the world is opened to others. If opening fails, the status
    // text becomes the message of the script's failure.
    Netplay::ListenPort = command.Int(0);
    if (!Main::OpenToOthers()) {
        throw ScriptFailure(Main::statusText.Value());
    }
}

void SetHostPort(Session&, const Command& command) {
    Main::HostPort = command.Int(0);
}

// Leaves the new character both saved and active, so that callers need no further step to play
// with it.
void Create(std::string_view name, int difficulty) {
    const auto character = std::make_shared<Player>();
    character->name = name;
    character->difficulty = ToByte(difficulty);
    PlayerFileData::CreateAndSave(character)->SetAsActive();
}

void CreateCharacter(Session& session, const Command& command) {
    // The position of the word is used as the difficulty itself, so the order must follow the
    // values in PlayerDifficultyID.
    constexpr std::string_view kDifficulties[] = {"softcore", "mediumcore", "hardcore"};
    session.StepUntil([] { return !Main::showSplash; }, 3600, "the end of the splash screen");
    Create(command.Word(0), command.Choice(1, kDifficulties));
}

// Reads the list of characters anew and takes the first whose name matches exactly. If there is
// none, a softcore one is created, so a script can join under any name without preparing it.
void TakeCharacter(std::string_view name) {
    Main::LoadPlayers();
    for (const std::shared_ptr<PlayerFileData>& known : Main::PlayerList()) {
        if (known->Name == name) {
            return known->SetAsActive();
        }
    }
    Create(name, PlayerDifficultyID::SoftCore);
}

// The order matters: the character must be active before its saves are opened, and address, port
// and password must be in place before the client starts.
void StartJoining(Session& session, const Command& command) {
    session.StepUntil([] { return !Main::showSplash; }, 3600, "the end of the splash screen");
    TakeCharacter(command.Word(1));
    if (!OpenSavesForPlay(false)) {
        throw ScriptFailure("the character is open in another game");
    }
    Netplay::SetRemoteIP("127.0.0.1");
    Netplay::ListenPort = command.Int(0);
    // Without a third word the password is reset, so that one from an earlier join is not sent
    // again.
    Netplay::ServerPassword = command.Has(2) ? command.Word(2) : "";
    Main::autoPass = true;
    Netplay::StartTcpClient();
}

void Join(Session& session, const Command& command) {
    StartJoining(session, command);
    // The clock starts after StartJoining, so the splash screen and the choice of the character
    // are not part of the printed time.
    const auto start = std::chrono::steady_clock::now();
    // Both are needed: the connection has to be in its playing state and the menu has to be gone.
    // The wait ends after 1200 steps, 20 seconds at sixty a second.
    session.StepUntil([] { return Netplay::Connection.State == RemoteServer::kPlaying && !Main::gameMenu(); }, 1200,
                      "the server's world");
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    fmt::print("joined after {:.2f} s\n", time.count());
}

void Crowd(Session&, const Command& command) {
    constexpr std::string_view kManners[] = {"walking", "flooding", "deaf"};
    // The position of the word is cast to CrowdManners, so both lists must keep the same order.
    // Without the word it is 0, walking.
    const int manners = command.Has(3) ? command.Choice(3, kManners) : 0;
    SendCrowd(command.Int(0), command.Int(1), command.Int(2), static_cast<CrowdManners>(manners));
}

/// A guest knows only the sections that it has come to.
bool IsKnown(int sectionX, int sectionY) {
    // Takes the numbers of a section, not of a cell, so callers divide by the section's size
    // first. The host passes without asking the section manager.
    return Main::LogicHost() || Main::sectionManager()->SectionLoaded(sectionX, sectionY);
}

bool Stands(Point cell, const Main::PerTile<bool>& kind) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    // The type is looked up only for an active tile in a known section, since otherwise it says
    // nothing about what stands there.
    return IsKnown(cell.X / Main::sectionWidth, cell.Y / Main::sectionHeight) && tile.active() && kind[tile.type()];
}

std::string SectionOf(Point cell) {
    return fmt::format("{},{}", Netplay::GetSectionX(cell.X), Netplay::GetSectionY(cell.Y));
}

/// Which sections each guest is kept up to date with. The others it gets anew when it comes there.
void PrintHoldings() {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const RemoteClient& client = Netplay::Clients[slot];
        // The test of the client sits in the loop condition, so a free slot and the host's own are
        // left without visiting a section.
        for (int x = 0; client.Connected && !client.LocalHost && x < Main::maxTilesX; x += Main::sectionWidth) {
            for (int y = 0; y < Main::maxTilesY; y += Main::sectionHeight) {
                if (client.HasSectionOf(x, y)) {
                    fmt::print("holds {} {}\n", Main::player[slot].name, SectionOf({x, y}));
                }
            }
        }
    }
}

/// Each line names its section, or `-`. A chest's content is sent only to who opens it, so it counts for its place and
/// name. The record of a chest or a sign that no longer stands there lasts until the host saves, and nobody sees it.
void PrintShared(Session&, const Command&) {
    // Only a host can say what its guests hold. With these lines, a section that a guest is not
    // kept up to date with can be told from one that really differs.
    if (Main::NetHost()) {
        PrintHoldings();
    }
    for (int x = 0; x < Main::maxTilesX; x += Main::sectionWidth) {
        for (int y = 0; y < Main::maxTilesY; y += Main::sectionHeight) {
            // A guest leaves out the sections it has not received, so a missing line means unknown
            // and not different.
            if (IsKnown(x / Main::sectionWidth, y / Main::sectionHeight)) {
                fmt::print("shared {} cells {}\n", SectionOf({x, y}), FingerprintOfSection({x, y}));
            }
        }
    }
    for (int slot = 0; slot < Main::maxChests; slot++) {
        // A slot without a chest is null and is skipped before its place is read.
        if (const Chest* chest = Main::chest[slot].get(); chest && Stands({chest->x, chest->y}, Main::tileContainer)) {
            fmt::print("shared {} chest {},{} {}\n", SectionOf({chest->x, chest->y}), chest->x, chest->y, chest->name);
        }
    }
    for (int slot = 0; slot < Sign::maxSigns; slot++) {
        if (const Sign* sign = Main::sign[slot].get(); sign && Stands({sign->x, sign->y}, Main::tileSign)) {
            // The text may contain line breaks, which would tear the output apart, so its hash is
            // printed. Hashes can be compared only between processes that use the same standard
            // library.
            fmt::print("shared {} sign {},{} {}\n", SectionOf({sign->x, sign->y}), sign->x, sign->y,
                       std::hash<std::string>()(sign->text));
        }
    }
    for (const NPC& npc : ActiveNPCs()) {
        fmt::print("shared - npc {} {} {}\n", npc.whoAmI, npc.netID, npc.life);
    }
    for (const Item& item : Main::item) {
        // The last slot is for scratch.
        if (item.active && item.whoAmI < Main::maxItems) {
            fmt::print("shared - item {} {} {}\n", item.whoAmI, item.type, item.stack);
        }
    }
}

/// To find the cells in which two machines differ.
void PrintCells(Session&, const Command&) {
    for (int x = 0; x < Main::maxTilesX; x += Main::sectionWidth) {
        for (int y = 0; y < Main::maxTilesY; y += Main::sectionHeight) {
            if (IsKnown(x / Main::sectionWidth, y / Main::sectionHeight)) {
                PrintCellsOfSection({x, y});
            }
        }
    }
}

/// From now on nothing grows or flows on a host, because no two machines look at one moment. The guests are told how
/// much of what still flowed is where.
void StandStill(Session& session, const Command&) {
    CreativePowerManager::Instance().GetPower<CreativePowers::FreezeTime>().Enabled = true;
    Liquid::skipCount = std::numeric_limits<int>::min();
    const auto still = [](int x, int y) {
        // The mark says that the cell is queued. It has to go along with the queue entry, or the
        // cell would look queued while nothing is left to handle it.
        Main::tile(x, y).checkingLiquid(false);
        Liquid::NetSendLiquid(x, y);
    };
    // Empties the queue from its end: with three entries, 2, 1 and 0 are handled in turn, and the
    // count is lowered after each. The buffer of waiting cells follows in the same way.
    for (; Liquid::numLiquid > 0; Liquid::numLiquid--) {
        const Liquid& moving = Main::liquid[Liquid::numLiquid - 1];
        still(moving.x, moving.y);
    }
    for (; LiquidBuffer::numLiquidBuffer > 0; LiquidBuffer::numLiquidBuffer--) {
        const LiquidBuffer& waiting = Main::liquidBuffer[LiquidBuffer::numLiquidBuffer - 1];
        still(waiting.x, waiting.y);
    }
    // Of a flood they hear in parts.
    constexpr int kLongestNews = 300;
    for (int tick = 0; tick < kLongestNews; tick++) {
        // Flushing comes before the step each time, so that the step can carry the news. The 300
        // rounds last 5 seconds at sixty steps a second.
        LiquidCells::FlushNetChanges();
        session.Step();
    }
}

/// Leaves a sign of this process in the folder, and plays on until enough others have.
void Rendezvous(Session& session, const Command& command) {
    constexpr int kPatience = 60 * 60 * 10;
    const std::filesystem::path folder = command.Word(0);
    std::filesystem::create_directories(folder);
    // The name is the process number, so no two processes on this machine write the same file. The
    // stream closes at once, as an empty file is enough to be counted.
    std::ofstream(folder / std::to_string(getpid()));
    const auto haveCome = [&] {
        // The file of this process counts too, so a COUNT of 3 waits for two others. Files left
        // from an earlier run would also count, so each meeting needs an empty or new folder.
        return std::distance(std::filesystem::directory_iterator(folder), {}) >= command.Int(1);
    };
    session.StepUntil(haveCome, kPatience, "the others");
}

void SetAutosave(Session&, const Command& command) {
    // The script gives seconds and the game keeps milliseconds: 30 becomes 30000.
    Main::AutoSaveWorldTime = 1000 * command.Int(0);
}

constexpr Verb kVerbs[] = {
    {"autosave", "SECONDS", SetAutosave},   {"rendezvous", "FOLDER COUNT", Rendezvous},
    {"print-shared", "", PrintShared},      {"print-cells", "", PrintCells},
    {"stand-still", "", StandStill},        {"host", "PORT", Host},
    {"host-port", "PORT", SetHostPort},     {"create-character", "NAME DIFFICULTY", CreateCharacter},
    {"join", "PORT NAME [PASSWORD]", Join}, {"crowd", "PORT COUNT SECONDS [MANNERS]", Crowd},
};

} // namespace

std::span<const Verb> NetworkVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
