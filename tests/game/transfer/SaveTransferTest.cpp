/*
 * Checks which paths count as saves, sends a character and its maps through the sending and
 * receiving operations, and tries to store data that must be refused. Two in-memory queues take
 * the place of a connection: one holds the sender's messages, the other the receiver's answers.
 * The loop drains both until neither side has more to say, and the files received must then equal
 * those written to the save folder.
 */
#include "base/core/BinaryReader.h"
#include "engine/Files.h"
#include "framework/platform/files/SavePaths.h"
#include "game/transfer/SaveSynchronisationOperation.h"
#include "game/transfer/TransferFiles.h"
#include "support/RunningGame.h"

#include <filesystem>

namespace sod {
namespace {

using Bytes = std::vector<std::uint8_t>;
using Operation = SaveSynchronisationOperation;

TEST(SaveTransferTest, OnlyTheNamesOfSavesAreStored) {
    for (const char* path : {"/Players/Ann.plr", "/Players/Ann/1234.map", "/Worlds/Home.wld", "/OldSaves/Worlds/A.wld",
                             "/OldSaves/achievements.dat"}) {
        EXPECT_TRUE(TransferFiles::IsSavePath(path)) << path;
    }
    // These are refused for reasons such as a wrong folder or extension, an empty name, a parent
    // step, deep nesting, a backslash, a control character or a missing leading slash.
    for (const char* path : {"", "/config.json", "/Players/Ann.txt", "/Players/.plr", "/Players/../config.plr",
                             "/Players/../1.map", "/Players/a/b/1.map", "/Worlds/a\\b.wld", "/Worlds//etc/a.wld",
                             "/Players/\x01.plr", "Players/Ann.plr", "/Worlds/Home.wld.bak"}) {
        EXPECT_FALSE(TransferFiles::IsSavePath(path)) << path;
    }
}

TEST(SaveTransferTest, ACharacterTravelsWithItsMapsByteForByte) {
    const RunningGame game;
    // The sizes try the chunk boundaries: one byte over two chunks, exactly one chunk and exactly
    // five. Different fill bytes reveal data that lands in the wrong file.
    const std::map<std::string, Bytes> files{{"/Players/Ann.plr", Bytes(2 * Operation::kChunkSize + 1, 7)},
                                             {"/Players/Ann/1.map", Bytes(Operation::kChunkSize, 8)},
                                             {"/Players/Ann/2.map", Bytes(5 * Operation::kChunkSize, 9)}};
    for (const auto& [path, bytes] : files) {
        engine::Files::Replace(Main::SavePath() + path, bytes);
    }

    std::map<std::string, Bytes> received;
    std::deque<Bytes> toReceiver;
    std::deque<Bytes> toSender;
    SaveSynchronisationOperation_SendFile sender(
        [&](std::span<const std::uint8_t> message) { toReceiver.emplace_back(message.begin(), message.end()); },
        "/Players/Ann.plr");
    std::unique_ptr<Operation> receiver;
    // A message starts with its total length, low byte first, then its id, so the payload begins
    // at byte 3. A length of 300 is stored as 44, 1.
    const auto deliver = [](Operation& operation, const Bytes& message) {
        EXPECT_EQ(message.size(), message[0] + 256u * message[1]);
        BinaryReader payload(std::span(message).subspan(3));
        operation.ProcessMessage(static_cast<Operation::MessageId>(message[2]), payload);
    };
    sender.Begin();
    while (!toReceiver.empty()) {
        // Fails if the sender runs too far ahead of the receiver's answers.
        EXPECT_LE(toReceiver.size(), Operation::kWindow + 1u);
        const Bytes message = std::exchange(toReceiver.front(), {});
        toReceiver.pop_front();
        // A new receiver takes over for each file. The first message has to be BeginFileData,
        // since there is no receiver before it.
        if (message[2] == Operation::BeginFileData) {
            receiver = std::make_unique<SaveSynchronisationOperation_ReceiveFile>(
                [&](std::span<const std::uint8_t> answer) { toSender.emplace_back(answer.begin(), answer.end()); },
                [&](const std::string& path, std::span<const std::uint8_t> bytes) {
                    received[path] = Bytes(bytes.begin(), bytes.end());
                });
        }
        deliver(*receiver, message);
        for (; !toSender.empty(); toSender.pop_front()) {
            deliver(sender, toSender.front());
        }
    }
    EXPECT_TRUE(sender.IsComplete);
    EXPECT_EQ(received, files);
}

TEST(SaveTransferTest, WhatTheGameCannotLoadChangesNothing) {
    const RunningGame game;
    const Bytes own{1, 2, 3};
    for (const std::string path : {"/Players/Ann.plr", "/Worlds/Home.wld", "/Players/Ann/1.map"}) {
        engine::Files::Replace(Main::SavePath() + path, own);
        // The existing file must survive the exception, so the data has to be refused before it
        // replaces anything.
        EXPECT_ANY_THROW(TransferFiles::Store(path, Bytes(500, 9))) << path;
        EXPECT_EQ(engine::Files::Read(Main::SavePath() + path), own) << path;
    }
    EXPECT_ANY_THROW(TransferFiles::Store("/Players/../../escaped.plr", own));
    // From the Players folder two parent steps lead just outside the save folder, which is where a
    // stray file would appear.
    EXPECT_FALSE(std::filesystem::exists(Main::SavePath() + "/../escaped.plr"));
}

} // namespace
} // namespace sod
