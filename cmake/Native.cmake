# The match library. The client finds it by the name "ClientDLL" beside the program, and shares its
# header and nothing else with it: what it uses of src/ it has for itself.
add_library(native_boundary INTERFACE)
target_include_directories(native_boundary INTERFACE native/include)

# HeaderNames.inc has a NAME(...) for each enumerator of the headers.
function(list_header_names)
  set(names "")
  foreach(header native/include/ClientDLL.h native/include/ShowData.h)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header})
    file(STRINGS ${header} lines REGEX "^    [A-Za-z0-9_]+ = ")
    foreach(line IN LISTS lines)
      string(REGEX REPLACE "^    ([A-Za-z0-9_]+) = .*" "NAME(\\1)\n" name "${line}")
      string(APPEND names "${name}")
    endforeach()
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/names/HeaderNames.inc CONTENT "${names}" @ONLY)
endfunction()

function(add_native)
  list_header_names()
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS native/*.cpp)
  add_library(ClientDLL SHARED ${sources})
  target_include_directories(ClientDLL PRIVATE ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}/names)
  target_link_libraries(ClientDLL PUBLIC native_boundary PRIVATE tables nettle)
  target_link_options(ClientDLL PRIVATE -Wl,--exclude-libs,ALL)
  set_target_properties(ClientDLL PROPERTIES
    LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}
    CXX_VISIBILITY_PRESET hidden
    VISIBILITY_INLINES_HIDDEN ON)
  add_dependencies(feed ClientDLL)
  target_compile_options(ClientDLL PRIVATE -O2) # in every kind of build, since tests play whole matches
  add_tests(native ClientDLL)
  add_own_library(least native/least/Least.c Least.*)
  add_own_library(extreme tests/app/Extreme.c Extreme.*)
endfunction()

# A library in C, as other authors write it. The program's own tests load it in place of the sample.
function(add_own_library name source tests)
  add_library(${name} SHARED ${source})
  target_link_libraries(${name} PRIVATE native_boundary m)
  target_compile_options(${name} PRIVATE -fno-sanitize=all) # the C compiler may be of another family
  target_link_options(${name} PRIVATE -fno-sanitize=all)
  set_target_properties(${name} PROPERTIES C_STANDARD 23 OUTPUT_NAME ClientDLL
                        LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/${name})
  add_dependencies(test_app ${name})
  add_test(NAME ${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
           COMMAND test_app --gtest_brief=1 --gtest_filter=${tests})
  set_tests_properties(${name} PROPERTIES ENVIRONMENT OWN_LIBRARY=$<TARGET_FILE:${name}>)
endfunction()
