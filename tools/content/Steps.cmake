# Drawing takes most of the time, so it is optimized in every build, and does without the sanitizers.
file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/content/art/*.cpp)
add_library(content_art STATIC ${sources})
target_include_directories(content_art PRIVATE ${CMAKE_SOURCE_DIR})
target_compile_options(content_art PRIVATE -O2 -fno-sanitize=all "SHELL:-include common.h")
pkg_check_modules(FFMPEG REQUIRED IMPORTED_TARGET libavformat libavcodec libavutil libswscale)
target_link_libraries(content_art PRIVATE engine_core PkgConfig::FFMPEG)
target_link_libraries(${target} PRIVATE content_art)

# The made part of the content follows the tables, the drawings and the scores. All builds share one copy.
file(GLOB made_from CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/resources/MasterCsvs/*.csv
     ${CMAKE_SOURCE_DIR}/resources/Texts/*.csv
     ${CMAKE_CURRENT_SOURCE_DIR}/content/*/*.txt)
file(GLOB_RECURSE models CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/resources/furnitures/*.model)
set(stamp ${CMAKE_BINARY_DIR}/content.stamp)
add_custom_command(OUTPUT ${stamp}
    COMMAND ${CMAKE_COMMAND} -E env ASAN_OPTIONS=quarantine_size_mb=0 $<TARGET_FILE:${target}> build/content
    COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
    DEPENDS ${target} ${made_from} ${models} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Drawing and playing what the tables name" VERBATIM)
add_custom_target(saltmeadow_content ALL DEPENDS ${stamp})
