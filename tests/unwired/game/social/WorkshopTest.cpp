/*
 * Checks that the workshop tags have texts in the loaded language, and that the issue reporter
 * drops its oldest report once it holds a thousand.
 */
#include "unwired/game/social/Workshop.h"

#include "content/localization/Language.h"
#include "support/EnglishTexts.h"

namespace sod {
namespace {

TEST(Workshop, EveryTagHasAName) {
    LoadEnglish();
    for (const auto tags : {SupportedWorkshopTags::WorldTags(), SupportedWorkshopTags::ResourcePackTags()}) {
        for (const WorkshopTagOption& tag : tags) {
            EXPECT_TRUE(Language::Exists(tag.NameKey)) << tag.NameKey;
        }
    }
}

TEST(Workshop, KeepsTheLatestThousandReports) {
    WorkshopIssueReporter reporter;
    // Static, so that the listener can count without a capture; set to 0 below for a repeated run
    // in one process.
    static int opened;
    opened = 0;
    reporter.OnNeedToOpenUI.Add([] { opened++; });
    // Reports 0 to 1000 are one too many, so 0 goes and 1 comes first.
    for (int i = 0; i <= 1000; i++) {
        reporter.ReportInstantUploadProblemFromValue(std::to_string(i));
    }
    EXPECT_EQ(opened, 1001);
    EXPECT_EQ(reporter.GetReports().Count(), 1000);
    EXPECT_EQ(reporter.GetReports()[0].reportText, "1");
}

} // namespace
} // namespace sod
