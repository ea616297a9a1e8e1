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
         "banlist = bans.txt\r\njourneypermission_godmode = 1\r\nsecure=1");
    EXPECT_EQ(Netplay::ServerPassword, "open sesame");
    EXPECT_EQ(Netplay::ListenPort, 7778);
    EXPECT_EQ(Netplay::BanFilePath, "bans.txt");
    EXPECT_TRUE(Netplay::SpamCheck);
}

TEST_F(ServerConfiguration, StopsTheStartWithWhatMeansNothing) {
    for (const char* line : {"port=77777", "port=many", "MaxPlayers=300", "difficulty=Expert", "autocreate=4",
                             "secure=yes", "pasword=mellon", "mellon", "journeypermission_flying=1",
                             "journeypermission_godmode=no", "lang=99", "language=Deutsch"}) {
        try {
            Read(fmt::format("# A server\n{}\npassword=friend", line));
            ADD_FAILURE() << line;
        } catch (const ArgumentException& reason) {
            EXPECT_THAT(reason.what(), testing::HasSubstr("Line 2 of ")) << line;
            EXPECT_THAT(reason.what(), testing::Not(testing::HasSubstr("mellon")));
        }
    }
    EXPECT_THROW(Main::LoadDedConfig(_path + ".missing"), IOException);
}

} // namespace
} // namespace sod
