/*
 * Stamps each problem report with the time at which it is added and keeps them in order;
 * GetReports hands out the list itself, so callers can change it.
 */
#pragma once

#include "base/core/DateTime.h"
#include "base/core/List.h"

namespace sod {

struct IssueReport {
    DateTime timeReported;
    std::string reportText;

    explicit IssueReport(std::string text) : timeReported(DateTime::Now()), reportText(std::move(text)) {}
};

/// Collects time-stamped problem reports.
class GeneralIssueReporter {
public:
    void AddReport(std::string text) { _reports.Emplace(std::move(text)); }
    /// Oldest first.
    List<IssueReport>& GetReports() { return _reports; }

private:
    List<IssueReport> _reports;
};

} // namespace sod
