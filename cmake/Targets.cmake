# Every .cpp file below a folder. Sources are never listed by hand.
function(sod_glob result folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/${folder}/*.cpp)
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# A precompiled header that ccache can share between checkouts, which target_precompile_headers cannot.
function(sod_precompile name header)
  set(pch ${CMAKE_BINARY_DIR}/${name}.pch)
  add_custom_command(OUTPUT ${pch} BYPRODUCTS ${pch}.sum DEPFILE ${pch}.d VERBATIM
    DEPENDS ${CMAKE_SOURCE_DIR}/cmake/mkpch.sh
    COMMENT "Precompiling ${header}"
    COMMAND bash ${CMAKE_SOURCE_DIR}/cmake/mkpch.sh ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/${header} ${pch}
            ${CMAKE_CXX_COMPILER} ${SOD_FLAGS} -Xclang -fno-pch-timestamp)
  add_custom_target(${name} DEPENDS ${pch})
endfunction()

function(sod_use_pch target name)
  set(pch ${CMAKE_BINARY_DIR}/${name}.pch)
  add_dependencies(${target} ${name})
  target_compile_options(${target} PRIVATE "SHELL:-Xclang -include-pch -Xclang \"${pch}\"")
  get_target_property(sources ${target} SOURCES)
  set_property(SOURCE ${sources} APPEND PROPERTY OBJECT_DEPENDS ${pch})
endfunction()

# A program made of one folder's sources and the whole game. Its own headers are included as "playtest/Script.h".
function(sod_program name folder)
  cmake_parse_arguments(PARSE_ARGV 2 arg "" "PCH" "")
  if(NOT arg_PCH)
    set(arg_PCH game_pch)
  endif()
  sod_glob(sources ${folder})
  add_executable(${name} ${sources})
  target_include_directories(${name} PRIVATE ${CMAKE_SOURCE_DIR}/tools)
  target_link_libraries(${name} PRIVATE sod_game)
  sod_use_pch(${name} ${arg_PCH})
  # Asking for a program alone must still leave it something to load.
  add_dependencies(${name} content)
endfunction()
