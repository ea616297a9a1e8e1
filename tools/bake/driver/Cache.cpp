/*
 * Gives each family a batch folder named by a digest of its inputs, and bakes the families whose
 * folder does not exist yet. BakeFamilies first computes the folder names on the calling thread,
 * then lets a few workers take families by index. A worker bakes into a staging folder, renames it
 * into place, marks the batch as used and reads it back. The time of that mark decides which old
 * batches are dropped, so the marking and the dropping depend on each other. The calling thread
 * meanwhile runs snippets that the workers may wait for.
 */
#include "bake/driver/Cache.h"

#include "bake/kit/Disk.h"
#include "framework/threading/MainThreadExecution.h"

#include <atomic>
#include <chrono>
#include <filesystem>
#include <future>
#include <thread>

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <nettle/sha1.h>
#include <unistd.h>

namespace sod::bake {
namespace {

namespace fs = std::filesystem;
using namespace std::chrono_literals;

/// A family keeps this many batches, and beyond them any that another checkout may be installing right now.
constexpr std::size_t kBatchesKept = 8;
constexpr auto kGracePeriod = 10min;
constexpr unsigned kMostThreads = 4;

// A SHA-1 over a sequence of byte strings, in which the borders between the strings count too.
class Digest {
public:
    Digest() { sha1_init(&state_); }

    // The length goes in front of the bytes, so that different splits of the same text differ:
    // "ab" and "c" are hashed as "2:ab1:c", but "a" and "bc" as "1:a2:bc".
    void Add(std::string_view bytes) {
        const std::string length = std::to_string(bytes.size()) + ":";
        for (const std::string_view part : {std::string_view(length), bytes}) {
            sha1_update(&state_, part.size(), reinterpret_cast<const std::uint8_t*>(part.data()));
        }
    }

    std::string Finish() {
        std::array<std::uint8_t, SHA1_DIGEST_SIZE> bytes{};
        sha1_digest(&state_, bytes.size(), bytes.data());
        // Two digits a byte, with a leading zero where needed, so the 20 bytes give 40 characters.
        return fmt::format("{:02x}", fmt::join(bytes, ""));
    }

private:
    sha1_ctx state_{};
};

// An input below tools/bake/ is matched as a part of the object files' paths, and only their
// contents are hashed. For other inputs the file names are hashed as well, so a rename alone gives
// a new digest.
std::string DigestOfInput(const std::string& input, const Folders& folders) {
    Digest digest;
    if (input.starts_with("tools/bake/")) {
        for (const std::string& object : folders.objects) {
            if (object.find(input) != std::string::npos) {
                digest.Add(ReadFile(object));
            }
        }
        return digest.Finish();
    }
    for (const std::string& file : ListFiles(folders.root, input)) {
        digest.Add(file);
        digest.Add(ReadFile(folders.root + "/" + file));
    }
    return digest.Finish();
}

/// `known` remembers the digests of inputs, most of which several families share.
std::string BatchFolder(const Family& family, const Folders& folders, std::map<std::string, std::string>& known) {
    Digest digest;
    for (const std::string& input : family.inputs) {
        if (!known.contains(input)) {
            known[input] = DigestOfInput(input, folders);
        }
        digest.Add(known[input]);
    }
    return folders.cache + "/" + family.name + "/" + digest.Finish();
}

// Sorts the batches from the last used to the longest unused and looks only at those past the
// first eight. Of eleven batches, the last three are candidates, and one of them used three
// minutes ago still stays.
void DropOldBatches(const fs::path& familyFolder) {
    std::error_code droppedByAnother;
    std::vector<std::pair<fs::file_time_type, fs::path>> batches;
    for (const fs::directory_entry& entry : fs::directory_iterator(familyFolder)) {
        // Another process may remove a batch between the listing and this call. The error code
        // lets such an entry be skipped instead of ending the bake.
        if (const fs::file_time_type used = entry.last_write_time(droppedByAnother); !droppedByAnother) {
            batches.emplace_back(used, entry.path());
        }
    }
    std::ranges::sort(batches, std::greater{});
    for (std::size_t i = kBatchesKept; i < batches.size(); ++i) {
        if (fs::file_time_type::clock::now() - batches[i].first > kGracePeriod) {
            fs::remove_all(batches[i].second, droppedByAnother);
        }
    }
}

/// A fault of the art names its file and line. Any other comes from code, and is traced by the family.
void Bake(const Family& family, Tray& tray) {
    try {
        family.bake(tray);
    } catch (const BakeError&) {
        throw;
    } catch (const std::exception& fault) {
        throw BakeError(fmt::format("the family '{}' failed: {}", family.name, fault.what()));
    }
}

/// The batch appears whole or not at all, so that bakes running side by side can share the cache.
void BakeInto(const std::string& folder, const Family& family, const Folders& folders) {
    const auto start = std::chrono::steady_clock::now();
    Tray tray(family, folders.root);
    Bake(family, tray);
    // The process id keeps apart the staging folders of processes that bake the same batch. Within
    // a process each family is baked by one worker only.
    const std::string staging = fmt::format("{}.{}", folder, getpid());
    WriteBatch(tray, staging);
    std::error_code bakedByAnother;
    // Fails if another process has already put a filled folder there. That batch has the same
    // digest, so it is used and the staging folder is deleted. After a successful rename there is
    // nothing left to delete.
    fs::rename(staging, folder, bakedByAnother);
    fs::remove_all(staging);
    DropOldBatches(fs::path(folder).parent_path());
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
    fmt::print("-- Baked {} in {:.1f} s\n", family.name, taken.count());
}

} // namespace

std::vector<FamilyBatch> BakeFamilies(const Folders& folders) {
    std::vector<FamilyBatch> batches;
    std::map<std::string, std::string> inputDigests;
    for (const auto& [name, family] : Families()) {
        batches.push_back({&family, {.folder = BatchFolder(family, folders, inputDigests)}});
    }

    // Each index goes to one worker, and the vector does not grow any more, so the workers fill
    // their own elements without a lock.
    std::atomic<std::size_t> next = 0;
    const auto work = [&] {
        for (std::size_t i = next++; i < batches.size(); i = next++) {
            const std::string folder = batches[i].batch.folder;
            if (!fs::exists(folder)) {
                BakeInto(folder, *batches[i].family, folders);
            }
            // Counts as a use, and comes before the reading so that the grace period covers it. It
            // throws if the folder is still missing after a failed rename.
            fs::last_write_time(folder, fs::file_time_type::clock::now());
            batches[i].batch = ReadBatch(folder);
        }
    };
    std::vector<std::future<void>> workers;
    // hardware_concurrency may return 0 when the number is unknown, which still gives one worker;
    // 16 gives four.
    for (unsigned i = 0; i < std::clamp(std::thread::hardware_concurrency(), 1u, kMostThreads); ++i) {
        workers.push_back(std::async(std::launch::async, work));
    }
    // None may be left waiting for this thread when another's failure ends the bake.
    for (const std::future<void>& worker : workers) {
        while (worker.wait_for(1ms) != std::future_status::ready) {
            MainThreadExecution::ExecuteSnippetsOnly();
        }
    }
    // Passes on the first failure in the order of the workers, once all of them have ended.
    for (std::future<void>& worker : workers) {
        worker.get();
    }
    return batches;
}

} // namespace sod::bake
