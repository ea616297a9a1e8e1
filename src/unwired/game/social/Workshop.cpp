/*
 * Supplies the tags for worlds and resource packs, and keeps a bounded log of upload and download
 * problems. The reporting methods turn a key and its details into finished text, store it through
 * AddReport and only then raise an event, so a listener that reads GetReports finds the new entry
 * there. Which of the two events is raised depends on whether the problem is instant or delayed.
 */
#include "unwired/game/social/Workshop.h"

#include "content/localization/Language.h"

namespace sod {
namespace {

// The arrays have static storage, so the spans handed out below stay valid for the whole run.
constexpr WorkshopTagOption kWorldTags[] = {
    {"WorkshopTags.AdventureWorlds", "Adventure Worlds"}, {"WorkshopTags.GolfWorlds", "Golf Worlds"},
    {"WorkshopTags.AllItemsWorlds", "All Items Worlds"},  {"WorkshopTags.StarterWorlds", "Starter Worlds"},
    {"WorkshopTags.JourneyWorlds", "Journey Worlds"},     {"WorkshopTags.ClassicWorlds", "Classic Worlds"},
    {"WorkshopTags.ExpertWorlds", "Expert Worlds"},       {"WorkshopTags.MasterWorlds", "Master Worlds"},
    {"WorkshopTags.ChallengeWorlds", "Challenge Worlds"}, {"WorkshopTags.CorruptionWorlds", "Corruption Worlds"},
    {"WorkshopTags.CrimsonWorlds", "Crimson Worlds"},     {"WorkshopTags.SmallWorlds", "Small Worlds"},
    {"WorkshopTags.MediumWorlds", "Medium Worlds"},       {"WorkshopTags.LargeWorlds", "Large Worlds"},
    {"WorkshopTags.OtherWorlds", "Other Worlds"},
};

// The two strings of a tag are independent: the key ending in OtherResourcePacks goes with "Other
// Packs". Neither can be worked out from the other.
constexpr WorkshopTagOption kResourcePackTags[] = {
    {"WorkshopTags.FromSodhavenMods", "From Sodhaven Mods"},
    {"WorkshopTags.PopularCulture", "Popular Culture"},
    {"WorkshopTags.FunSilly", "Fun/Silly"},
    {"WorkshopTags.Music", "Music"},
    {"WorkshopTags.LanguageTranslations", "Language/Translations"},
    {"WorkshopTags.HighResolution", "High Resolution"},
    {"WorkshopTags.Overhaul", "Overhaul"},
    {"WorkshopTags.Tweaks", "Tweaks"},
    {"WorkshopTags.OtherResourcePacks", "Other Packs"},
};

} // namespace

std::span<const WorkshopTagOption> SupportedWorkshopTags::WorldTags() {
    return kWorldTags;
}

std::span<const WorkshopTagOption> SupportedWorkshopTags::ResourcePackTags() {
    return kResourcePackTags;
}

// Keeps the order of UsedTags, and any duplicates in it.
List<std::string> WorkshopItemPublishSettings::GetUsedTagsInternalNames() const {
    List<std::string> names;
    for (const WorkshopTagOption& tag : UsedTags) {
        // The view is copied into a string of its own, so the result doesn't depend on the tag's
        // storage.
        names.Add(std::string(tag.InternalNameForAPIs));
    }
    return names;
}

void WorkshopIssueReporter::AddReport(std::string text) {
    // With 1000 reports held, a new one makes 1001 and the one at index 0, the oldest, goes.
    // Positions in the list from GetReports then shift down by one.
    constexpr int _maxReports = 1000;
    _reports.Add({std::move(text), DateTime::Now()});
    if (_reports.Count() > _maxReports) {
        _reports.RemoveAt(0);
    }
}

void WorkshopIssueReporter::ReportInstantUploadProblem(std::string_view textKey) {
    // The key is resolved now and the text is stored, so a later change of language leaves this
    // report as it is.
    ReportInstantUploadProblemFromValue(Language::GetTextValue(textKey));
}

void WorkshopIssueReporter::ReportInstantUploadProblemFromValue(std::string text) {
    AddReport(std::move(text));
    OnNeedToOpenUI.Raise();
}

void WorkshopIssueReporter::ReportDelayedUploadProblem(std::string_view textKey) {
    AddReport(Language::GetTextValue(textKey));
    OnNeedToNotifyUI.Raise();
}

void WorkshopIssueReporter::ReportDelayedUploadProblemWithoutKnownReason(std::string_view textKey,
                                                                         const std::string& reasonValue) {
    // The reason fills the "Reason" placeholder of the localized text.
    AddReport(Language::GetTextValueWith(textKey, {{"Reason", reasonValue}}));
    OnNeedToNotifyUI.Raise();
}

void WorkshopIssueReporter::ReportDownloadProblem(std::string_view textKey, const std::string& path,
                                                  const std::exception& failure) {
    // The message from what() belongs to the exception, so it is copied before the exception can
    // go away.
    AddReport(Language::GetTextValueWith(textKey, {{"FilePath", path}, {"Reason", std::string(failure.what())}}));
    OnNeedToNotifyUI.Raise();
}

void WorkshopIssueReporter::ReportManifestCreationProblem(std::string_view textKey, const std::exception& failure) {
    // Shares the delayed path, with the exception's message as the reason, so it raises the notify
    // event too.
    ReportDelayedUploadProblemWithoutKnownReason(textKey, failure.what());
}

} // namespace sod
