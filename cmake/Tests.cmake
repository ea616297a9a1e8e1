enable_testing()
include(GoogleTest)
find_library(GTEST gtest REQUIRED)
find_library(GMOCK gmock REQUIRED)
find_library(BENCHMARK benchmark REQUIRED)

# The game's state is global, so ctest gives every test a process of its own.
sod_program(sodhaven-tests tests PCH test_pch)
target_include_directories(sodhaven-tests PRIVATE ${CMAKE_SOURCE_DIR}/tests)
target_link_libraries(sodhaven-tests PRIVATE sod_bake_kit ${GMOCK} ${GTEST})
target_sources(sodhaven-tests PRIVATE tools/bake/fonts/DrawnLetters.cpp tools/bake/layout/LayoutImport.cpp
               tools/bake/music/Arranger.cpp tools/bake/music/Melody.cpp tools/bake/music/Mix.cpp tools/bake/music/Songbook.cpp)
gtest_discover_tests(sodhaven-tests DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60 NO_PRETTY_VALUES
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} PROPERTIES TIMEOUT 600)

file(GLOB scenarios CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/scenarios/*.play)
foreach(script IN LISTS scenarios)
  get_filename_component(name ${script} NAME_WE)
  add_test(NAME Scenario.${name} COMMAND sodhaven-playtest ${script} --out ${CMAKE_BINARY_DIR}/scenarios/${name})
  set_tests_properties(Scenario.${name} PROPERTIES TIMEOUT 900)
endforeach()

# The campaign's opening; scripts/soak plays the whole of it.
add_test(NAME Campaign.opening COMMAND ${CMAKE_SOURCE_DIR}/scripts/play-campaign $<TARGET_FILE:sodhaven-playtest>
  ${CMAKE_BINARY_DIR}/scenarios/campaign corrupt 2)
set_tests_properties(Campaign.opening PROPERTIES TIMEOUT 900)

add_test(NAME Repeatable.random-play COMMAND ${CMAKE_SOURCE_DIR}/scripts/play-twice $<TARGET_FILE:sodhaven-playtest>
  ${CMAKE_SOURCE_DIR}/tests/scenarios/random-play.play ${CMAKE_BINARY_DIR}/scenarios/random-play-twice)
set_tests_properties(Repeatable.random-play PROPERTIES TIMEOUT 900 PROCESSORS 2)

foreach(pair together:host:guest together-by-menu:menu-host:menu-guest)
  string(REPLACE ":" ";" pair ${pair})
  list(GET pair 0 name)
  list(GET pair 1 host)
  list(GET pair 2 guest)
  add_test(NAME Scenario.${name} COMMAND ${CMAKE_SOURCE_DIR}/scripts/play-together $<TARGET_FILE:sodhaven-playtest>
    ${CMAKE_BINARY_DIR}/scenarios/${name} ${CMAKE_SOURCE_DIR}/tests/scenarios/together/${host}.play
    ${CMAKE_SOURCE_DIR}/tests/scenarios/together/${guest}.play)
  set_tests_properties(Scenario.${name} PROPERTIES TIMEOUT 600 PROCESSORS 2)
endforeach()

add_test(NAME Scenario.together-on-server COMMAND ${CMAKE_SOURCE_DIR}/scripts/play-together
  $<TARGET_FILE:sodhaven-playtest> ${CMAKE_BINARY_DIR}/scenarios/together-on-server
  ${CMAKE_SOURCE_DIR}/tests/scenarios/together/builder.play ${CMAKE_SOURCE_DIR}/tests/scenarios/together/witness.play
  $<TARGET_FILE:sodhaven-server>)
set_tests_properties(Scenario.together-on-server PROPERTIES TIMEOUT 600 PROCESSORS 2)

add_test(NAME Scenario.exchange COMMAND ${CMAKE_SOURCE_DIR}/scripts/play-exchange $<TARGET_FILE:sodhaven-playtest>
  ${CMAKE_BINARY_DIR}/scenarios/exchange 1 1200)
set_tests_properties(Scenario.exchange PROPERTIES TIMEOUT 600 PROCESSORS 4)

add_test(NAME Scenario.host-killed COMMAND ${CMAKE_SOURCE_DIR}/scripts/play-host-killed $<TARGET_FILE:sodhaven-playtest>
  ${CMAKE_BINARY_DIR}/scenarios/host-killed)
set_tests_properties(Scenario.host-killed PROPERTIES TIMEOUT 600 PROCESSORS 3)

add_test(NAME Window.first-evening COMMAND ${CMAKE_SOURCE_DIR}/scripts/play-in-window $<TARGET_FILE:sodhaven>
  ${CMAKE_BINARY_DIR}/scenarios/window)
set_tests_properties(Window.first-evening PROPERTIES TIMEOUT 1800 SKIP_RETURN_CODE 77 PROCESSORS 2)

sod_program(sodhaven-bench bench)
target_include_directories(sodhaven-bench PRIVATE ${CMAKE_SOURCE_DIR}/bench ${CMAKE_SOURCE_DIR}/tests)
target_link_libraries(sodhaven-bench PRIVATE ${BENCHMARK})
