#pragma once

#include <gtest/gtest.h>

#include <map>
#include <string>

namespace sod {

/// Loads English and fills Lang's tables, as start-up does. For tests that look at the words themselves.
void LoadEnglish();

/// Every key of the English tables, with the file that holds it. Does not touch the game's database.
const std::multimap<std::string, std::string>& EnglishKeys();

/// Fails any test in which the game asked for the words of a key that English lacks. A test that does so on purpose
/// ends with `LanguageManager::Instance().ClearMissingKeys()`.
class MissingTextListener : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override;
};

} // namespace sod
