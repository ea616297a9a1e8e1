#include "app/startup/LaunchInitializer.h"

#include "app/startup/NumberOption.h"
#include "base/utils/UriEscapes.h"
#include "content/ids/Limits.h"
#include "content/localization/LanguageManager.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/services/Console.h"
#include "framework/services/LaunchParameters.h"
#include "framework/services/NetMode.h"
#include "game/net/ServerOptions.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"

namespace sod::LaunchInitializer {
namespace {

/// Every option that anything in the program looks for.
constexpr std::string_view kOptions[] = {"-announcementboxrange",
                                         "-autocreate",
                                         "-autoshutdown",
                                         "-banlist",
                                         "-cloudworld",
                                         "-config",
                                         "-disableannouncementbox",
                                         "-experimental",
                                         "-forcepriority",
                                         "-fulldump",
                                         "-host",
                                         "-j",
                                         "-join",
                                         "-lang",
                                         "-language",
                                         "-loadlib",
                                         "-logerrors",
                                         "-logfile",
                                         "-maxplayers",
                                         "-minidump",
                                         "-motd",
                                         "-noupnp",
                                         "-p",
                                         "-pass",
                                         "-password",
                                         "-players",
                                         "-port",
                                         "-secure",
                                         "-seed",
                                         "-verbose",
                                         "-world",
                                         "-worldname",
                                         "-worldrollbackstokeep"};

/// On the terminal alone: a badly quoted password can read as an option, and must not reach the log.
void ReportUnknownOptions() {
    for (const auto& [option, value] : Program::LaunchParameters) {
        if (std::ranges::find(kOptions, option) == std::end(kOptions)) {
            if (option.find("pass") != option.npos) {
                throw ArgumentException("A password is given as: -password PASSWORD");
            }
            // It may have stood for what keeps others out.
            if (Main::dedServ) {
                throw ArgumentException(fmt::format("There is no option {}. --help lists those there are.", option));
            }
            Console::Show(fmt::format("There is no option {}. It is ignored; --help lists those there are.\n", option));
        }
    }
}

/// A value that makes no sense leaves things as they are.
template <class Action>
void WithValue(std::initializer_list<const char*> keys, Action action) {
    try {
        if (const std::optional<std::string> value = TryParameter(keys)) {
            action(*value);
        }
    } catch (const FormatException& reason) {
        Console::Show(fmt::format("{}, which is ignored.\n", reason.what()));
    }
}

template <class... Limits>
std::optional<int> NumberParameter(std::initializer_list<const char*> keys, Limits... limits) {
    std::optional<int> number;
    const auto given = std::ranges::find_if(keys, [](const char* key) { return HasParameter({key}); });
    if (given != keys.end()) {
        WithValue({*given}, [&](const std::string& text) { number = NumberOption(*given, text, limits...); });
    }
    return number;
}

/// A password that begins with a dash reads as the next option; carrying on would leave the server open to all.
bool ApplyPassword() {
    const std::optional<std::string> password = TryParameter({"-pass", "-password"});
    if (!password) {
        return false;
    }
    if (password->empty()) {
        throw ArgumentException("The password option has no value. Write a leading - as %2D and a leading + as %2B.");
    }
    Netplay::ServerPassword = Utils::DecodeUri(*password);
    return true;
}

void LoadSharedParameters() {
    WithValue({"-loadlib"}, Main::loadLib);
    if (const std::optional<int> port = NumberParameter({"-p", "-port"}, 1, kHighestPort)) {
        Netplay::ListenPort = *port;
        Main::getPort = std::to_string(*port);
    }
}

void LoadServerParameters() {
    constexpr int kHighPriority = 1;
    if (const std::optional<int> priority = NumberParameter({"-forcepriority"}, 0, Main::kIdlePriority)) {
        Main::ForceProcessPriority(*priority);
    } else {
        Main::SetProcessPriority(kHighPriority);
    }
    if (const std::optional<int> players = NumberParameter({"-maxplayers", "-players"}, 1, Main::maxPlayers)) {
        Main::SetNetPlayers(*players);
    }
    ApplyPassword();
    if (const std::optional<int> language = NumberParameter({"-lang"})) {
        LanguageManager::Instance().SetLanguage(*language);
    }
    WithValue({"-language"}, [](std::string_view culture) { LanguageManager::Instance().SetLanguage(culture); });
    WithValue({"-worldname"}, Main::SetWorldName);
    WithValue({"-motd"}, Main::NewMOTD);
    WithValue({"-banlist"}, [](const std::string& path) { Netplay::BanFilePath = path; });
    if (HasParameter({"-autoshutdown"})) {
        Main::EnableAutoShutdown();
    }
    if (HasParameter({"-secure"})) {
        Netplay::SpamCheck = true;
    }
    WithValue({"-worldrollbackstokeep"}, Main::setServerWorldRollbacks);
    WithValue({"-autocreate"}, Main::autoCreate);
    if (HasParameter({"-noupnp"})) {
        Netplay::UseUPNP = false;
    }
    if (HasParameter({"-experimental"})) {
        Main::UseExperimentalFeatures = true;
    }
    if (const std::optional<std::string> path = TryParameter({"-world"})) {
        Main::SetWorld(*path, false);
    } else if (SocialAPI::Cloud) {
        WithValue({"-cloudworld"}, [](const std::string& cloudPath) { Main::SetWorld(cloudPath, true); });
    }
    WithValue({"-config"}, Main::LoadDedConfig);
    WithValue({"-seed"}, [](const std::string& seed) { Main::AutogenSeedName = seed; });
}

void LoadClientParameters() {
    WithValue({"-j", "-join"}, Main::AutoJoin);
    if (ApplyPassword()) {
        Main::AutoPass();
    }
    if (HasParameter({"-host"})) {
        Main::AutoHost();
    }
}

} // namespace

std::optional<std::string> TryParameter(std::initializer_list<const char*> keys) {
    for (const char* key : keys) {
        if (const auto found = Program::LaunchParameters.find(key); found != Program::LaunchParameters.end()) {
            return found->second;
        }
    }
    return std::nullopt;
}

bool HasParameter(std::initializer_list<const char*> keys) {
    return TryParameter(keys).has_value();
}

void LoadParameters() {
    ReportUnknownOptions();
    LoadSharedParameters();
    if (Main::dedServ) {
        LoadServerParameters();
    }
    LoadClientParameters();
}

} // namespace sod::LaunchInitializer
