// What a service that hosts players' worlds and packs needs from the game. No such service is part of this build.
#pragma once

#include "base/core/DateTime.h"
#include "base/core/GameEvent.h"

namespace sod {

/// A tag's display name, by its key, and what the service calls it.
struct WorkshopTagOption {
    std::string_view NameKey;
    std::string_view InternalNameForAPIs;
};

namespace SupportedWorkshopTags {

std::span<const WorkshopTagOption> WorldTags();
std::span<const WorkshopTagOption> ResourcePackTags();

} // namespace SupportedWorkshopTags

enum class WorkshopItemPublicSettingId { Private, FriendsOnly, Public };

struct WorkshopItemPublishSettings {
    List<WorkshopTagOption> UsedTags;
    WorkshopItemPublicSettingId Publicity = WorkshopItemPublicSettingId::Private;
    std::string PreviewImagePath;

    List<std::string> GetUsedTagsInternalNames() const;
};

/// What went wrong while something was uploaded or downloaded, the oldest first. Main thread only.
class WorkshopIssueReporter {
public:
    struct IssueReport {
        std::string reportText;
        DateTime timeReported;
    };

    // The player is waiting for these, so the list of reports opens.
    void ReportInstantUploadProblem(std::string_view textKey);
    void ReportInstantUploadProblemFromValue(std::string text);

    // These only announce that there is something to read.
    void ReportDelayedUploadProblem(std::string_view textKey);
    void ReportDelayedUploadProblemWithoutKnownReason(std::string_view textKey, const std::string& reasonValue);
    void ReportDownloadProblem(std::string_view textKey, const std::string& path, const std::exception& failure);
    void ReportManifestCreationProblem(std::string_view textKey, const std::exception& failure);

    const List<IssueReport>& GetReports() const { return _reports; }

    GameEvent<> OnNeedToOpenUI;
    GameEvent<> OnNeedToNotifyUI;

private:
    void AddReport(std::string text);

    List<IssueReport> _reports;
};

} // namespace sod
