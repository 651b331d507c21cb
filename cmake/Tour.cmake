# The real program walks content/Tour: as a whole, and under the sanitizers, where that takes long, each leg
# in a process of its own. The pictures stay in the build's folder.

function(add_tour name)
  add_test(NAME tour:${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
           COMMAND client --headless --tour ${CMAKE_BINARY_DIR}/tour/${name} ${ARGN})
  set_tests_properties(tour:${name} PROPERTIES COST 9)
endfunction()

if(KIND STREQUAL release)
  add_tour(Whole --language en)
elseif(KIND STREQUAL sanitize)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS content/Tour/Whole.txt)
  file(STRINGS content/Tour/Whole.txt legs REGEX "^[A-Z]")
  list(REMOVE_ITEM legs Login)
  foreach(leg IN LISTS legs)
    add_tour(${leg} --legs ${leg} --language zh)
  endforeach()
endif()
