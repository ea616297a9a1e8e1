#include "game/net/ServerOptions.h"
#include "engine/Files.h"
#include "framework/services/NetMode.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "support/TempUserData.h"

namespace sod {
namespace {

class ServerConfiguration : public testing::Test {
protected:
    void Read(const std::string& text) {
        engine::Files::ReplaceText(_path, text);
        Main::LoadDedConfig(_path);
    }

    const TempUserData _folder;
    const std::string _path = _folder.Path() + "/server.txt";
    const ScopedValue<bool> _server{Main::dedServ, true};
    const ScopedValue<bool> _secure{Netplay::SpamCheck, false};
    const ScopedValue<int> _port{Netplay::ListenPort, 7777};
    const ScopedValue<std::string> _password{Netplay::ServerPassword, ""};
    const ScopedValue<std::string> _bans{Netplay::BanFilePath, ""};
};

TEST_F(ServerConfiguration, IsReadAsWhateverEditorLeftIt) {
    Read("\xEF\xBB\xBFpassword=open%20sesame\r\n\r\n# port=1\r\n  // port=2\r\nPort=7778\r\nmotd=\r\n"
         "banlist=bans.txt\r\njourneypermission_godmode = 1\r\nsecure=1");
    EXPECT_EQ(Netplay::ServerPassword, "open sesame");
    EXPECT_EQ(Netplay::ListenPort, 7778);
    EXPECT_EQ(Netplay::BanFilePath, "bans.txt");
    EXPECT_TRUE(Netplay::SpamCheck);
}

TEST_F(ServerConfiguration, IgnoresWhatItCannotMakeOut) {
    const ScopedValue<int> players(Main::maxNetPlayers, 8);
    const ScopedValue<int> difficulty(Main::AutogenGameMode, 1);
    testing::internal::CaptureStdout();
    Read("port=77777\nport=many\nMaxPlayers=300\ndifficulty=Expert\nautocreate=4\nsecure=true\npasword=mellon\nmellon\n"
         "journeypermission_flying=1\nmaxplayers=12");
    EXPECT_EQ(testing::internal::GetCapturedStdout().find("mellon"), std::string::npos);
    EXPECT_EQ(Netplay::ListenPort, 7777);
    EXPECT_EQ(Main::AutogenGameMode, 1);
    EXPECT_FALSE(Netplay::SpamCheck);
    EXPECT_EQ(Main::maxNetPlayers, 12);
    EXPECT_NO_THROW(Main::LoadDedConfig(_path + ".missing"));
}

} // namespace
} // namespace sod
