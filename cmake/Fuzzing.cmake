# sodhaven-fuzz, in the asan preset only. That one build serves the tests and libFuzzer alike: just the code that reads
# files and tags counts its branches, and in any other program nobody looks at the counters.
if(NOT SOD_PRESET_FLAGS MATCHES "sanitize=address")
  return()
endif()

set(reader_sources ${game_sources})
set(readers game/saves/ game/map/ game/net/ app/settings/ game/chat/ interface/chat/ game/world/tileentities/ framework/platform/files/
  framework/platform/users/PersistentUserData interface/core/InterfaceProfile interface/input/touch/VirtualControl
  "interface/input/.*Mapping" engine/StoredSettings game/projectile/ai/ render/projectile/)
list(JOIN readers "|" readers)
list(FILTER reader_sources INCLUDE REGEX "^src/(${readers})")
set_property(SOURCE ${reader_sources} APPEND PROPERTY COMPILE_OPTIONS
  -fsanitize-coverage=inline-8bit-counters,pc-table,trace-cmp)

sod_program(sodhaven-fuzz tools/fuzz PCH test_pch)
sod_glob(target_sources tests/fuzz)
list(FILTER target_sources EXCLUDE REGEX "Test\\.cpp$")
target_sources(sodhaven-fuzz PRIVATE ${target_sources} tests/support/BootedGame.cpp tests/support/EnglishTexts.cpp)
target_include_directories(sodhaven-fuzz PRIVATE ${CMAKE_SOURCE_DIR}/tests)
target_link_libraries(sodhaven-fuzz PRIVATE ${GMOCK} ${GTEST})
target_link_options(sodhaven-fuzz PRIVATE -fsanitize=fuzzer)
