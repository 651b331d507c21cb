# How each kind of build compiles, and what makes it fast: the cache, the linker, precompiled headers.

add_compile_options(-Wall -Wextra -Wshadow -Werror -g1 -pthread -fPIC -fno-semantic-interposition)
if(KIND STREQUAL release)
  add_compile_options(-O2)
elseif(KIND STREQUAL quick)
  add_compile_options(-O0)
elseif(KIND STREQUAL sanitize)
  set(sanitizers -fsanitize=address,undefined,float-cast-overflow)
  add_compile_options(-O0 ${sanitizers} -fno-sanitize-recover=all -fno-omit-frame-pointer)
  add_compile_definitions(_GLIBCXX_ASSERTIONS)
  add_link_options(${sanitizers})
else()
  message(FATAL_ERROR "there is no kind of build named ${KIND}")
endif()

# Paths count from the work tree, so that all work trees share one cache.
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

# The sanitizer build goes without them, so that a missing include shows.
function(add_precompiled_headers)
  if(KIND STREQUAL sanitize)
    return()
  endif()
  set(standard algorithm any array bit charconv chrono cmath concepts coroutine cstdint cstring deque filesystem
      functional limits map memory mutex optional set span stdexcept string string_view tuple typeindex
      unordered_map unordered_set utility variant vector)
  list(TRANSFORM standard REPLACE "(.+)" "<\\1>")
  file(CONFIGURE OUTPUT empty.cpp CONTENT "")
  add_library(library_headers OBJECT ${CMAKE_BINARY_DIR}/empty.cpp)
  target_precompile_headers(library_headers PRIVATE ${standard})
  add_library(test_headers OBJECT ${CMAKE_BINARY_DIR}/empty.cpp)
  target_precompile_headers(test_headers PRIVATE ${standard} <gtest/gtest.h>)
  target_link_libraries(test_headers PRIVATE GTest::gtest)
  target_compile_options(test_headers PRIVATE -O0)
endfunction()

# A target is a library, a test or a bench.
function(compile_as role target)
  if(KIND STREQUAL sanitize)
    return()
  endif()
  if(role STREQUAL test)
    target_compile_options(${target} PRIVATE -O0)
    target_precompile_headers(${target} REUSE_FROM test_headers)
  else()
    target_precompile_headers(${target} REUSE_FROM library_headers)
  endif()
endfunction()
