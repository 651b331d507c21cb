# How each kind of build compiles, and what makes it fast: the cache, the linker, precompiled headers.

set(flags -g1 -pthread -fPIC -fno-semantic-interposition -ffp-contract=off)
if(KIND STREQUAL release)
  # Files and messages come from others: a write past the end of a buffer on the stack has to end the program.
  list(APPEND flags -O2 -fstack-protector-strong)
  add_link_options(-Wl,-z,now)
elseif(KIND STREQUAL quick)
  list(APPEND flags -g) # a debugger shows values too
elseif(KIND STREQUAL sanitize)
  set(sanitizers -fsanitize=address,undefined,float-cast-overflow)
  list(APPEND flags ${sanitizers} -fno-sanitize-recover=all -fno-omit-frame-pointer -D_GLIBCXX_ASSERTIONS -DSANITIZED)
  add_link_options(${sanitizers})
else()
  message(FATAL_ERROR "there is no kind of build named ${KIND}")
endif()
add_compile_options(${flags} -Wall -Wextra -Wshadow)
if(CMAKE_CXX_COMPILER_ID STREQUAL Clang)
  # The standard library's own stable_sort uses what it has deprecated.
  set(warnings -Werror -Wno-missing-designated-field-initializers -Wno-deprecated-declarations
      -Wno-mismatched-tags -Wno-potentially-evaluated-expression)
  add_compile_options("$<$<COMPILE_LANGUAGE:CXX>:${warnings}>")
else()
  # GCC doesn't tell fields that were left out by name from forgotten ones.
  add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-Wno-missing-field-initializers>)
endif()

# Paths count from the work tree, so that all work trees share one cache. One with a space in its path has none: ccache 4.7
# would give the names of its headers to the others.
find_program(CCACHE ccache)
if(CCACHE AND NOT CMAKE_SOURCE_DIR MATCHES " ")
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
  # Otherwise debuggers and failed tests would name the files of the work tree that has filled the cache.
  add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}=. -ffile-prefix-map=${CMAKE_BINARY_DIR}=.)
  if(KIND STREQUAL sanitize AND CMAKE_CXX_COMPILER_ID STREQUAL Clang) # its reports don't follow the map
    string(REGEX MATCHALL "/" folders "${CMAKE_SOURCE_DIR}/")
    list(LENGTH folders count)
    add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-fsanitize-undefined-strip-path-components=${count}>)
  endif()
endif()
set(CMAKE_CXX_ARCHIVE_FINISH "") # ar itself writes the index, for which CMake would read all files again
include(CheckLinkerFlag)
check_linker_flag(CXX -fuse-ld=mold LINKS_WITH_MOLD) # it can't write into some folders that a virtual machine shares
if(LINKS_WITH_MOLD)
  add_link_options(-fuse-ld=mold)
endif()

# Made without a source file and outside the build: either path would tie the result, and with it the cache, to one work tree.
function(precompile name)
  set(file ${CMAKE_BINARY_DIR}/${name}.pch)
  list(TRANSFORM ARGN PREPEND --include= OUTPUT_VARIABLE headers)
  separate_arguments(given UNIX_COMMAND "${CMAKE_CXX_COMPILER_ARG1} ${CMAKE_CXX_FLAGS}") # the environment's CXX and CXXFLAGS
  add_custom_command(OUTPUT ${file} DEPFILE ${file}.d WORKING_DIRECTORY /
    COMMAND ${CMAKE_CXX_COMPILER} ${given} ${flags} ${${name}_flags} -std=c++20 ${headers}
            -fpch-instantiate-templates -Xclang -fno-pch-timestamp -MD -MF ${file}.d -x c++-header - -o ${file}
            < /dev/null
    COMMAND ${CMAKE_SOURCE_DIR}/tools/list-headers ${file}.d > ${file}.headers VERBATIM) # for tools/build
  add_custom_target(${name} DEPENDS ${file})
endfunction()

set(test_headers_flags -O0 -DGTEST_HAS_PTHREAD=1)
if(KIND STREQUAL sanitize)
  set(library_headers_flags -O1) # without it, whole matches take minutes
endif()
if(CMAKE_CXX_COMPILER_ID STREQUAL Clang)
  set(standard algorithm any array bit charconv chrono cmath concepts coroutine cstdint cstring deque filesystem
      functional limits map memory mutex optional set span stdexcept string string_view tuple typeindex
      unordered_map unordered_set utility variant vector)
  precompile(library_headers ${standard})
  precompile(test_headers ${standard} gtest/gtest.h)
endif()

# A target's role is library, test or bench.
function(compile_as role target)
  set(headers library_headers)
  if(role STREQUAL test)
    set(headers test_headers)
  endif()
  target_compile_options(${target} PRIVATE ${${headers}_flags})
  if(TARGET ${headers})
    add_dependencies(${target} ${headers})
    target_compile_options(${target} PRIVATE -include-pch ${CMAKE_BINARY_DIR}/${headers}.pch)
  endif()
endfunction()
