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
endfunction()
