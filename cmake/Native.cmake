# The match library. The client finds it by the name "ClientDLL" beside the program, and shares its
# header and nothing else with it: what it uses of src/ it has for itself.
add_library(native_boundary INTERFACE)
target_include_directories(native_boundary INTERFACE native/include)

function(add_native)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS native/*.cpp)
  add_library(ClientDLL SHARED ${sources})
  target_include_directories(ClientDLL PRIVATE ${CMAKE_SOURCE_DIR})
  target_link_libraries(ClientDLL PUBLIC native_boundary PRIVATE tables nettle)
  target_link_options(ClientDLL PRIVATE -Wl,--exclude-libs,ALL)
  set_target_properties(ClientDLL PROPERTIES
    LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}
    CXX_VISIBILITY_PRESET hidden
    VISIBILITY_INLINES_HIDDEN ON)
  add_dependencies(feed ClientDLL)
  target_compile_options(ClientDLL PRIVATE -O2) # in every kind of build, since tests play whole matches
  add_tests(native ClientDLL)
  add_least()
endfunction()

# What an author of a library begins with. The program's own test loads it in place of the sample.
function(add_least)
  add_library(least SHARED native/least/Least.c)
  target_link_libraries(least PRIVATE native_boundary m)
  target_compile_options(least PRIVATE -fno-sanitize=all) # the C compiler may be of another family
  target_link_options(least PRIVATE -fno-sanitize=all)
  set_target_properties(least PROPERTIES C_STANDARD 23 OUTPUT_NAME ClientDLL
                        LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/least)
  add_dependencies(test_app least)
  add_test(NAME least WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
           COMMAND test_app --gtest_brief=1 --gtest_filter=Least.*)
  set_tests_properties(least PROPERTIES ENVIRONMENT OWN_LIBRARY=$<TARGET_FILE:least>)
endfunction()
