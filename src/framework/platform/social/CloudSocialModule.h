#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace sod {

/// A platform's cloud store of files.
class CloudSocialModule {
public:
    virtual ~CloudSocialModule() = default;

    /// New saves go to the cloud.
    bool EnabledByDefault = false;

    /// The path of every file, for a store that can list them.
    virtual std::vector<std::string> GetFiles() { return {}; }
    virtual bool HasFile(const std::string& path) = 0;
    virtual std::vector<std::uint8_t> Read(const std::string& path) = 0;
    /// False when the file was not stored.
    virtual bool Write(const std::string& path, std::span<const std::uint8_t> data) = 0;
    virtual bool Delete(const std::string& path) = 0;
};

namespace SocialAPI {

/// Null on a platform without a cloud store.
inline std::shared_ptr<CloudSocialModule> Cloud;

} // namespace SocialAPI

} // namespace sod
