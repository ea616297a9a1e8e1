#include "game/transfer/SaveSynchronisationFinder.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/core/Clock.h"
#include "engine/net/Addresses.h"
#include "engine/net/Datagrams.h"
#include "game/transfer/SaveSynchronisationManager.h"

#include <mutex>

namespace sod {
namespace {

constexpr int kMagic = 1010;
constexpr TimeSpan kPause = TimeSpan::FromSeconds(1);

std::unique_ptr<engine::BroadcastSender> sender;
std::vector<std::uint8_t> packet;
TimeSpan nextAnnouncement{};

std::unique_ptr<engine::DatagramListener> listener;
std::mutex heardLock;
List<SaveSynchronisationFinder::SearchServerResult> heard;
TimeSpan nextListUpdate;

/// On the network thread.
void Hear(std::span<const std::uint8_t> datagram, const std::string& address) {
    constexpr int kMostDevices = 200;
    const std::optional<TransferAnnouncement> device = TransferAnnouncement::Read(datagram);
    if (!device || engine::IsOwnAddress(address)) {
        return;
    }
    const std::scoped_lock lock(heardLock);
    const auto known = std::ranges::find(heard, address, &SaveSynchronisationFinder::SearchServerResult::ServerAddress);
    if (known != heard.end()) {
        const std::string firstName = known->Device.HostName;
        known->Device = *device;
        known->Device.HostName = firstName;
        known->LastRecieved = Clock::Now();
    } else if (heard.Count() < kMostDevices) {
        heard.Add({address, *device, Clock::Now()});
    }
}

/// Without a network the rest still works.
template <class Action>
void TryNetwork(Action action) {
    try {
        action();
    } catch (const std::exception& failure) {
        Log::Warning("Devices for a transfer cannot be found: {}", failure.what());
    }
}

} // namespace

std::vector<std::uint8_t> TransferAnnouncement::Write() const {
    BinaryWriter writer;
    writer.WriteInt32(kMagic);
    writer.WriteString(HostName);
    writer.WriteInt32(Platform);
    writer.WriteInt32(PlayerFileCount);
    writer.WriteInt32(WorldFileCount);
    return writer.ToArray();
}

std::optional<TransferAnnouncement> TransferAnnouncement::Read(std::span<const std::uint8_t> packet) {
    try {
        BinaryReader reader(packet);
        if (reader.ReadInt32() != kMagic) {
            return std::nullopt;
        }
        TransferAnnouncement device;
        device.HostName = reader.ReadString();
        device.Platform = reader.ReadInt32();
        device.PlayerFileCount = reader.ReadInt32();
        device.WorldFileCount = reader.ReadInt32();
        return device;
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

void SaveSynchronisationFinder::Start(const TransferAnnouncement& self) {
    Stop();
    packet = self.Write();
    nextAnnouncement = {};
    TryNetwork([] { sender = std::make_unique<engine::BroadcastSender>(); });
    TryNetwork([] { listener = std::make_unique<engine::DatagramListener>(SaveSynchronisationManager::kPort, Hear); });
}

void SaveSynchronisationFinder::Stop() {
    sender.reset();
    listener.reset();
    const std::scoped_lock lock(heardLock);
    heard.Clear();
    Results.Clear();
}

void SaveSynchronisationFinder::Update() {
    if (sender && Clock::Now() >= nextAnnouncement) {
        nextAnnouncement = Clock::Now() + kPause;
        sender->Send(packet, SaveSynchronisationManager::kPort);
    }
}

void SaveSynchronisationFinder::UpdateResults() {
    constexpr TimeSpan kUpdatePause = TimeSpan::FromSeconds(0.5);
    constexpr double kSilence = 10;
    const TimeSpan now = Clock::Now();
    if (now < nextListUpdate) {
        return;
    }
    nextListUpdate = now + kUpdatePause;
    const std::scoped_lock lock(heardLock);
    heard.RemoveAll(
        [&](const SearchServerResult& device) { return (now - device.LastRecieved).TotalSeconds() > kSilence; });
    Results = heard;
}

} // namespace sod
