# Picks the newest clang that is installed, unless the caller has chosen one. Runs before project().
if(NOT CMAKE_CXX_COMPILER)
  find_program(CMAKE_CXX_COMPILER NAMES clang++-22 clang++-21 clang++-20 clang++-19 clang++ REQUIRED)
endif()
