/*
 * Checks that both profile printers reshape indented JSON alike: a list is drawn together on one
 * line, and an inner opening brace moves to its own.
 */
#include "unwired/game/controls/InputProfileFile.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(InputProfileFileTest, ListsTakeOneLineAndBracesTheirOwn) {
    for (const auto print : {PlayerInput::PrettyPrintProfiles, PlayerInput::PrettyPrintProfilesOld}) {
        std::string text =
            "{\r\n  \"Custom\": {\r\n    \"Jump\": [\r\n      \"Space\",\r\n      \"A\"\r\n    ]\r\n  }\r\n}";
        print(text);
        EXPECT_EQ(text, "{\r\n  \"Custom\": \r\n  {\r\n    \"Jump\": [\"Space\", \"A\"]\r\n  }\r\n}");
    }
}

} // namespace
} // namespace sod
