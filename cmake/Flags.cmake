# One flag list for every object and for the precompiled headers. A preset adds its own in SOD_PRESET_FLAGS.
set(SOD_PRESET_FLAGS "-O1" CACHE STRING "Optimisation and sanitizer flags, for compiling and linking")
separate_arguments(preset_flags UNIX_COMMAND "${SOD_PRESET_FLAGS}")

set(SOD_FLAGS
  -std=c++20 -pthread -gline-tables-only ${preset_flags}
  # A seed must give the same world in every preset, so arithmetic is exactly what the source says.
  -fwrapv -ffp-contract=off -fno-strict-float-cast-overflow
  -Wall -Wextra -Wdouble-promotion -Wfloat-conversion -Wimplicit-fallthrough -Werror
  # Table rows name only the fields that differ from the defaults.
  -Wno-missing-designated-field-initializers
  # No absolute paths in the objects, so that checkouts share them through ccache.
  -ffile-compilation-dir=. -ffile-prefix-map=${CMAKE_SOURCE_DIR}=.
  -I${CMAKE_SOURCE_DIR}/src)
add_compile_options(${SOD_FLAGS})
add_link_options(-fuse-ld=lld -pthread ${preset_flags} -Wl,--thinlto-cache-dir=lto)

find_program(CCACHE ccache)
if(CCACHE)
  # It can't make a path with a space relative, so others would take that checkout's headers for their own.
  if(CMAKE_SOURCE_DIR MATCHES " ")
    set(keep_to_itself CCACHE_READONLY=1)
  endif()
  set(CMAKE_CXX_COMPILER_LAUNCHER env ${keep_to_itself} CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
      CCACHE_DEPEND=1 CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

# Thin archives list their objects instead of copying them.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcST <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qST <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")
