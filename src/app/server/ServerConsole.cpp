/*
 * Reads an operator's commands from standard input and carries them out. A detached thread cuts
 * the input into lines and queues them under a lock; Update takes the queue and runs the lines on
 * the thread that calls it, so game state is not touched from the reader. Run tries the two exit
 * words first, then the commands that are a whole line, then those that take the rest of the line
 * as an argument. The words come from the language's texts, by keys built from the names in the
 * tables.
 */
#include "app/server/ServerConsole.h"

#include <unistd.h>

#include <thread>

#include "base/utils/CaseFolding.h"
#include "base/utils/PlainText.h"
#include "base/utils/Strings.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/localization/Durations.h"
#include "content/localization/Language.h"
#include "framework/services/Console.h"
#include "framework/services/Release.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/Multiplayer.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldTime.h"
#include "game/state/WorldVisits.h"
#include "game/world/liquid/Liquid.h"

namespace sod {
namespace {

using Request = ServerConsole::Request;

template <class... Arguments>
void Say(std::string_view key, const Arguments&... arguments) {
    Console::ReplyLine(Language::GetTextValue(key, arguments...));
}

/// Only a terminal shows the password. What else takes the output may keep it, as a service's journal does.
void SayPassword(std::string_view key) {
    const std::string shown = isatty(STDOUT_FILENO) == 1 ? Netplay::ServerPassword : "***";
    Console::Show(Language::GetTextValue(key, shown) + "\n");
}

/// Only a person needs to see that a command can be typed; a script's output stays clean.
void ShowPrompt() {
    if (isatty(STDIN_FILENO) == 1 && isatty(STDOUT_FILENO) == 1) {
        Console::Show(": ");
    }
}

void ClearScreen() {
    if (isatty(STDOUT_FILENO) == 1) {
        // These codes erase the screen and put the cursor at the top left. In a file or a pipe
        // they would only be stray bytes.
        Console::Show("\033[2J\033[H");
    }
}

std::string ClockText() {
    constexpr double kDaysStart = 7.5;
    constexpr int kNoon = 12;
    // The time starts again from 0 at dusk, so the length of the day is added at night to count on
    // from dawn.
    const double ticks = Main::time + (Main::dayTime ? 0 : Main::dayLength);
    // There are 3600 ticks to an hour. At dawn, 0 ticks give 0 - 7.5 - 12 = -19.5, and adding 24
    // makes 4.5, which is 4:30. That is the lowest value there can be for a time from 0 up, so one
    // addition is enough.
    double hours = ticks / 86400 * 24 - kDaysStart - kNoon;
    if (hours < 0) {
        hours += 24;
    }
    return Lang::ClockTime(ToInt(hours), ToInt((hours - std::floor(hours)) * 60));
}

// A time means nothing without its half of the day: 0 is dawn with isDay and dusk without it. Both
// are therefore set before the world data is sent.
void SetClock(bool isDay, double time) {
    Main::dayTime = isDay;
    Main::time = time;
    Main::wasWorldVisited = true;
    NetMessage::SendData(MessageID::WorldData);
}

void ShowPlayers() {
    const int count = Netplay::CountPlayers();
    if (count == 0) {
        Say("CLI.NoPlayers");
    } else if (count == 1) {
        Say("CLI.OnePlayerConnected");
    } else {
        Say("CLI.PlayersConnected", count);
    }
}

// Runs the action for each active player whose visible name matches without regard to case. Names
// need not be unique, so a kick or a ban reaches every match. The reply that nobody has the name
// comes only after the last slot has been looked at.
void ForPlayersCalled(const std::string& name, void (*action)(int slot)) {
    // Nobody can type what does not show.
    const auto typeable = [](const std::string& text) { return Utils::FoldCase(Utils::VisibleText(text)); };
    bool isHere = false;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (Main::player[slot].active && typeable(Main::player[slot].name) == typeable(name)) {
            isHere = true;
            action(slot);
        }
    }
    if (!isHere) {
        Say("CLI.NobodyCalled", name);
    }
}

void SettleLiquids() {
    if (Liquid::panicMode) {
        Say("CLI.WaterIsAlreadySettling");
    } else {
        Liquid::StartPanic();
        Main::wasWorldVisited = true;
    }
}

// The bare command arrives here with an empty argument, because its entry in kWordCommands has no
// usage text. That is how an operator turns the password off.
void SetPassword(const std::string& password) {
    Netplay::ServerPassword = password;
    if (password.empty()) {
        Say("CLI.PasswordDisabled");
    } else {
        SayPassword("CLI.PasswordSet");
    }
}

void ShowMotd() {
    Main::motd.empty() ? Say("CLI.NoMOTD", Main::worldName) : Say("CLI.MOTD", Main::motd);
}

void ShowSeed() {
    const WorldFileData& entry = Deref(Main::ActiveWorldFileData);
    entry.HasValidSeed() ? Say("CLI.DisplaySeed", entry.GetFullSeedText()) : Say("CLI.NoValidSeed");
}

// The operator sees the words on the console too, in the same form as the players.
void Broadcast(const std::string& words) {
    constexpr Color kColor(255, 240, 20);
    Say("CLI.ServerMessage", words);
    ChatHelper::BroadcastChatMessage(NetworkText::FromKey("CLI.ServerMessage", words), kColor);
}

void Kick(int slot) {
    NetMessage::BootPlayer(slot, NetworkText::FromKey("CLI.KickMessage"));
}

void Ban(int slot) {
    // Out first, even if the list cannot be written.
    NetMessage::BootPlayer(slot, NetworkText::FromKey("CLI.BanMessage"));
    Netplay::AddBan(slot);
}

// Declared ahead because the table below refers to it.
void ShowHelp();

/// A command by the middle of its texts' keys: "CLI.Save_Command", "CLI.Save_Description" and so on.
struct PlainCommand {
    std::string_view name;
    void (*run)();
};

// RunPlainCommand takes the first entry that matches, so if two words were the same in some
// language the earlier one would win. The times are ticks since dawn or dusk: 27000 is 7.5 hours
// after 4:30, which ClockText shows as 12:00.
const PlainCommand kPlainCommands[] = {
    {"Help", ShowHelp},
    {"Settle", SettleLiquids},
    {"Dawn", [] { SetClock(true, 0); }},
    {"Dusk", [] { SetClock(false, 0); }},
    {"Noon", [] { SetClock(true, 27000); }},
    {"Midnight", [] { SetClock(false, 16200); }},
    {"FPS", [] { Main::dedServFPS = !Main::dedServFPS; }},
    {"Save", [] { WorldGen::saveAndPlay(); }},
    {"Time", [] { Say("CLI.Time", ClockText()); }},
    {"MaxPlayers", [] { Say("CLI.PlayerLimit", Main::maxNetPlayers); }},
    {"Port", [] { Say("CLI.Port", Netplay::ListenPort); }},
    {"Version", [] { Say("CLI.Server", Main::versionNumber); }},
    {"Clear", ClearScreen},
    {"Playing", ShowPlayers},
    {"MOTD", ShowMotd},
    {"Password", [] { Netplay::ServerPassword.empty() ? Say("CLI.NoPassword") : SayPassword("CLI.Password"); }},
    {"Seed", ShowSeed},
};

struct WordCommand {
    std::string_view name;
    void (*run)(const std::string& argument);
    /// Shown when the argument is missing; empty for a command that can do without.
    std::string_view usage = {};
};

// An entry without a usage text also runs when nothing follows the word, so a bare SetMOTD empties
// the message. The others answer with their usage instead, and their functions never see an empty
// argument.
const WordCommand kWordCommands[] = {
    {"SetMOTD", [](const std::string& text) { Main::motd = text; }},
    {"SetPassword", SetPassword},
    {"Say", Broadcast, "CLI.Say_Usage"},
    {"Kick", [](const std::string& name) { ForPlayersCalled(name, Kick); }, "CLI.Kick_Usage"},
    {"Ban", [](const std::string& name) { ForPlayersCalled(name, Ban); }, "CLI.Ban_Usage"},
};

// Help lists the commands in this order, not in that of the tables. A new command needs an entry
// here to be listed, as well as one in a table to work; FPS works without being listed.
constexpr std::string_view kHelpOrder[] = {"Help", "Playing",    "Clear",    "Exit",        "ExitNoSave", "Save",
                                           "Kick", "Ban",        "Password", "SetPassword", "Version",    "Time",
                                           "Port", "MaxPlayers", "Say",      "MOTD",        "SetMOTD",    "Dawn",
                                           "Noon", "Dusk",       "Midnight", "Settle",      "Seed"};

// Lowered to be compared with input that is lowered in the same way. The text is looked up on each
// call, so a change of language changes the accepted words as well.
std::string CommandWord(std::string_view name) {
    return Utils::ToLowerAscii(Language::GetTextValue(fmt::format("CLI.{}_Command", name)));
}

// An example text can show the argument next to the word; without one the bare word has to do.
std::string HelpColumn(std::string_view name) {
    const std::string example = fmt::format("CLI.{}_Example", name);
    return Language::Exists(example) ? Language::GetTextValue(example) : CommandWord(name);
}

void ShowHelp() {
    constexpr int kTab = 8;
    std::size_t widest = 0;
    for (const std::string_view name : kHelpOrder) {
        // The widest column must be known before the first line is printed, since the number of
        // tabs depends on it.
        widest = Max(widest, HelpColumn(name).size());
    }
    Say("CLI.AvailableCommands");
    Console::ReplyLine();
    for (const std::string_view name : kHelpOrder) {
        const std::string column = HelpColumn(name);
        // With a widest column of 18, a text of 5 gets 19 / 8 - 5 / 8 + 1 = 3 tabs and one of 18
        // gets 1, and both descriptions start at column 24. No column is wider than the widest, so
        // the unsigned subtraction cannot wrap and at least one tab is left.
        const std::size_t tabs = (widest + 1) / kTab - column.size() / kTab + 1;
        Console::ReplyLine(column + std::string(tabs, '\t') +
                           Language::GetTextValue(fmt::format("CLI.{}_Description", name)));
    }
}

// Expects a line that is already lowered. The whole line must be the word, so "save now" is not
// taken for "save".
bool RunPlainCommand(const std::string& line) {
    const auto command = std::ranges::find_if(
        kPlainCommands, [&line](const PlainCommand& candidate) { return CommandWord(candidate.name) == line; });
    if (command != std::end(kPlainCommands)) {
        command->run();
    }
    return command != std::end(kPlainCommands);
}

// Takes the line as it was typed, because names, passwords and messages must keep their capitals.
// Only the copy used for matching is lowered.
bool RunWordCommand(const std::string& line) {
    const std::string lowered = Utils::ToLowerAscii(line);
    for (const WordCommand& command : kWordCommands) {
        const std::string word = CommandWord(command.name);
        const bool isBare = lowered == word;
        // The space belongs to the match, or a longer word that begins with a command's word would
        // run that command.
        if (!isBare && !lowered.starts_with(word + " ")) {
            continue;
        }
        // Lowering ASCII letters keeps the length, so the word's size marks the same place in the
        // typed line: "Say Hello" gives "Hello". A bare word is handled apart, since substr would
        // throw for a position beyond its end.
        const std::string argument = isBare ? "" : line.substr(word.size() + 1);
        if (argument.empty() && !command.usage.empty()) {
            Say(command.usage);
        } else {
            command.run(argument);
        }
        return true;
    }
    return false;
}

} // namespace

namespace {

/// What has been typed, or nothing once no more can come.
std::string_view ReadInput(std::span<char> buffer) {
    while (true) {
        const ssize_t count = ::read(STDIN_FILENO, buffer.data(), buffer.size());
        // On a terminal a count of 0 means Ctrl+D. The newline in front of the answer finishes
        // whatever was half typed, so that help stands on a line of its own.
        if (count == 0 && isatty(STDIN_FILENO) == 1) {
            // Ctrl+D ends nothing here. Whoever presses it is shown what does.
            return "\nhelp\n";
        }
        // From a file or a pipe a count of 0 is the end, and the empty view tells the reading
        // thread to stop. The view points into the caller's buffer and holds only until the next
        // read.
        if (count >= 0) {
            return {buffer.data(), static_cast<std::size_t>(count)};
        }
        // Two failures pass and are followed by another read: this one after a pause, and an
        // interrupted call at once. Other failures count as the end of the input.
        if (errno == EIO) {
            // The program is in the background, and its terminal belongs to another until it is fetched back.
            std::this_thread::sleep_for(std::chrono::seconds(1));
        } else if (errno != EINTR) {
            return {};
        }
    }
}

} // namespace

/// Outlives the console, because its thread may be waiting for a line for ever.
struct ServerConsole::Input {
    // Guards both fields below, which the reading thread and the console share.
    std::mutex lock;
    std::deque<std::string> lines;
    // Set after the last line has been queued. Once it is true no line will be added, but some may
    // still wait for Update.
    bool ended = false;
};

// The thread gets its own share of the input and never touches the console itself, so the console
// can be destroyed while the thread is still waiting in a read.
ServerConsole::ServerConsole() : _input(std::make_shared<Input>()) {
    ShowPrompt();
    // Not through the standard streams: waiting in those would keep the program from ending.
    std::thread([input = _input] {
        std::string text;
        std::array<char, 1024> buffer{};
        for (std::string_view typed; !(typed = ReadInput(buffer)).empty();) {
            text.append(typed);
            // Taken only after the read has returned, so that Update never has to wait for
            // somebody to type.
            const std::scoped_lock lock(input->lock);
            // A read may end in the middle of a line. Of "say hi\nti" the first part is queued,
            // and "ti" stays in the text until a later read brings "me\n" and completes "time".
            for (std::size_t end = 0; (end = text.find('\n')) != std::string::npos; text.erase(0, end + 1)) {
                input->lines.push_back(text.substr(0, end));
            }
        }
        // The last line may have no end.
        const std::scoped_lock lock(input->lock);
        if (!text.empty()) {
            input->lines.push_back(text);
        }
        input->ended = true;
    }).detach();
}

ServerConsole::~ServerConsole() = default;

ServerConsole::Request ServerConsole::Update() {
    std::deque<std::string> lines;
    {
        const std::scoped_lock lock(_input->lock);
        // Swapping keeps the lock short: the commands run without it, and the thread can go on
        // queueing.
        lines.swap(_input->lines);
    }
    for (const std::string& line : lines) {
        // Lines that came in after an exit command are dropped with the local queue, and no
        // further prompt is shown.
        if (const Request request = Run(line); request != Request::None) {
            return request;
        }
        ShowPrompt();
    }
    return Request::None;
}

bool ServerConsole::IsOpen() const {
    const std::scoped_lock lock(_input->lock);
    return !_input->ended;
}

ServerConsole::Request ServerConsole::Run(const std::string& line) {
    const std::string lowered = Utils::ToLowerAscii(line);
    // The exit words are not in the tables because they do nothing here. They are handed back, and
    // the caller of Update decides how the server ends.
    if (lowered == CommandWord("Exit")) {
        return Request::Exit;
    }
    if (lowered == CommandWord("ExitNoSave")) {
        return Request::ExitWithoutSaving;
    }
    try {
        // An empty line is no command and no mistake, so it gets no answer. The plain commands get
        // the lowered line, the others the typed one.
        if (!line.empty() && !RunPlainCommand(lowered) && !RunWordCommand(line)) {
            Say("CLI.InvalidCommand");
        }
    } catch (const std::exception& failure) {
        // A command that throws must not take the server down, so the reason is logged and the
        // operator gets the answer for an invalid command.
        Log::Warning("{}", failure.what());
        Say("CLI.InvalidCommand");
    }
    return Request::None;
}

} // namespace sod
