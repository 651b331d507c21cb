# The outside libraries that each floor uses, by the floor's folder; a floor above it inherits them. A
# program loads those that it calls. A new one also needs its package in tools/setup.
add_link_options(-Wl,--as-needed)
set(LIBRARIES_base Threads::Threads)
pkg_check_modules(FREETYPE REQUIRED IMPORTED_TARGET freetype2)
pkg_check_modules(FONTCONFIG REQUIRED IMPORTED_TARGET fontconfig)
pkg_check_modules(CAIRO REQUIRED IMPORTED_TARGET cairo)
pkg_check_modules(PICTURES REQUIRED IMPORTED_TARGET libpng libturbojpeg)
pkg_check_modules(WINDOW REQUIRED IMPORTED_TARGET sdl2>=2.24 glesv2)
find_package(CURL REQUIRED)
pkg_check_modules(SOUND REQUIRED IMPORTED_TARGET openal vorbisfile)
set(LIBRARIES_host CURL::libcurl PkgConfig::FREETYPE PkgConfig::FONTCONFIG PkgConfig::CAIRO PkgConfig::PICTURES PkgConfig::WINDOW
    PkgConfig::SOUND)
set(LIBRARIES_feed native_boundary ${CMAKE_DL_LIBS})
set(LIBRARIES_test_ClientDLL feed)
pkg_check_modules(XML_AND_ZIP REQUIRED IMPORTED_TARGET pugixml minizip)
set(LIBRARIES_core PkgConfig::XML_AND_ZIP)

# Protobuf's headers accept only the code of the compiler that came with them.
find_path(Protobuf_INCLUDE_DIR google/protobuf/service.h)
find_program(Protobuf_PROTOC_EXECUTABLE protoc PATHS ${Protobuf_INCLUDE_DIR}/../bin NO_DEFAULT_PATH)
find_package(Protobuf REQUIRED)

# The library's own generated code, which the benchmark of the tables measures itself against.
add_library(reference_tables STATIC EXCLUDE_FROM_ALL bench/tables/skill.proto)
protobuf_generate(TARGET reference_tables)
target_include_directories(reference_tables PUBLIC ${CMAKE_CURRENT_BINARY_DIR})
target_compile_options(reference_tables PRIVATE -w)
target_link_libraries(reference_tables PUBLIC protobuf::libprotobuf)
set(LIBRARIES_bench_tables reference_tables)

# The build of Lua that raises its errors as C++ exceptions, so that they end what they pass.
pkg_check_modules(LUA REQUIRED IMPORTED_TARGET lua5.4-c++)
set(LIBRARIES_script PkgConfig::LUA)

# The main function of every test program.
add_library(test_main STATIC tests/support/TestMain.cpp)
target_link_libraries(test_main PUBLIC GTest::gtest host)
compile_as(test test_main)

# Counts allocations, for the tests and benchmarks of what must not make any.
add_library(allocation_count STATIC tests/support/AllocationCount.cpp)
target_include_directories(allocation_count PUBLIC ${CMAKE_SOURCE_DIR})

# The match that the tests of the feed play is what its benchmark decodes.
add_library(played_match STATIC EXCLUDE_FROM_ALL tests/feed/PlayedMatch.cpp)
target_include_directories(played_match PUBLIC ${CMAKE_SOURCE_DIR})
target_link_libraries(played_match PUBLIC feed)
set(LIBRARIES_bench_feed played_match)

# Only FFmpeg's headers: its libraries are loaded when the first video is played.
pkg_check_modules(FFMPEG REQUIRED libavformat>=59.27 libavcodec libswscale libswresample)
set_source_files_properties(src/host/video/FFmpeg.cpp src/host/video/VideoDecoder.cpp
                            PROPERTIES INCLUDE_DIRECTORIES "${FFMPEG_INCLUDE_DIRS}")
