# The outside libraries that each floor uses, by the floor's folder; a floor above it inherits them.
set(LIBRARIES_base Threads::Threads)
set(LIBRARIES_match_feed native_boundary ${CMAKE_DL_LIBS})
