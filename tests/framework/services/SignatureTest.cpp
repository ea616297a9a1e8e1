#include "framework/services/Signature.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(SignatureTest, OnlyTheHolderOfTheSecretSignsForOneWhoAsks) {
    const Guid secret = Guid::NewGuid();
    const Guid challenge = Guid::NewGuid();
    const std::string text = "A meadow, as it was on Monday";
    const std::string signature = Signature::Sign(text, challenge, secret);
    const std::string signer = Signature::SignerOf(text, challenge, signature);
    ASSERT_FALSE(signer.empty());
    EXPECT_EQ(Signature::SignerOf("later", {}, Signature::Sign("later", {}, secret)), signer);
    EXPECT_NE(Signature::SignerOf(text, {}, Signature::Sign(text, {}, Guid::NewGuid())), signer);

    EXPECT_EQ(Signature::SignerOf(text, Guid::NewGuid(), signature), "") << "It is repeated to somebody else.";
    EXPECT_EQ(Signature::SignerOf("A meadow, as it was on Friday", challenge, signature), "");
    std::string forged = Signature::Sign(text, challenge, Guid::NewGuid());
    forged.replace(0, signer.size(), signer);
    for (const std::string& other : {forged, signature + "00", signature.substr(2), std::string(192, 'x'), signer}) {
        EXPECT_EQ(Signature::SignerOf(text, challenge, other), "") << other;
    }
}

} // namespace
} // namespace sod
