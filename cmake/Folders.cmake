# How a folder becomes a library, and how its includes are kept from running upward.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)

set(SALTMEADOW_FOLDERS "" CACHE INTERNAL "the folders so far, lowest first")
set(SALTMEADOW_TARGETS "" CACHE INTERNAL "their libraries")

# The headers that nearly every file includes are compiled once and shared: common.pch for the engine, server.pch
# with its JSON library for the game server, game.pch with the engine's own core for all others.
# Their paths are relative, so that ccache can share objects between checkouts.
set(common algorithm chrono cmath coroutine cstdint deque functional list map memory optional set span stdexcept string
    string_view unordered_map unordered_set utility variant vector)
list(TRANSFORM common REPLACE "(.+)" "#include <\\1>\n")
set(game engine/core/Describe.h engine/core/Format.h engine/core/Loop.h engine/core/Math.h engine/core/Tween.h
    engine/scene/Node.h)
list(TRANSFORM game REPLACE "(.+)" "#include \"\\1\"\n")

# With the sanitizers the engine and the game server are optimized a little, so that tests are quick, and the rest not
# at all, so that it builds quickly.
set(engine_flags -O2)
set(game_flags -O2)
if(SALTMEADOW_SANITIZE)
    set(engine_flags -O1)
    set(game_flags -O0)
endif()
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_RELWITHDEBINFO}")
get_directory_property(options COMPILE_OPTIONS)

function(saltmeadow_headers name text)
    file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/${name}.h CONTENT "${text}")
    add_custom_command(OUTPUT ${name}.pch DEPFILE ${CMAKE_BINARY_DIR}/${name}.d
        COMMAND ${CMAKE_SOURCE_DIR}/cmake/headers.sh ${CMAKE_SOURCE_DIR} ${name} ${CMAKE_CXX_COMPILER}
                -I${CMAKE_SOURCE_DIR} ${flags} ${options} ${ARGN} -std=c++20 -fpch-instantiate-templates -Xclang -fno-pch-timestamp
        DEPENDS ${CMAKE_BINARY_DIR}/${name}.h ${CMAKE_SOURCE_DIR}/cmake/headers.sh
        COMMENT "Compiling the ${name} headers" VERBATIM)
    add_custom_target(saltmeadow_${name} DEPENDS ${name}.pch)
endfunction()
string(JOIN "" common ${common})
string(JOIN "" game ${game})
saltmeadow_headers(common "${common}" ${engine_flags})
saltmeadow_headers(server "${common}#include <nlohmann/json.hpp>\n" ${engine_flags})
saltmeadow_headers(game "${common}${game}" ${game_flags})

function(saltmeadow_settings target)
    set(headers game)
    if(target MATCHES "^engine_|^standin$")
        set(headers common)
        if(target STREQUAL standin)
            set(headers server)
        endif()
        target_compile_options(${target} PRIVATE ${engine_flags})
    else()
        target_compile_options(${target} PRIVATE ${game_flags})
    endif()
    set_target_properties(${target} PROPERTIES UNITY_BUILD ${SALTMEADOW_UNITY} UNITY_BUILD_BATCH_SIZE 16)
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/src)
    target_compile_options(${target} PRIVATE "SHELL:-Xclang -fno-pch-timestamp -include-pch ${headers}.pch")
    add_dependencies(${target} saltmeadow_${headers})
endfunction()

# saltmeadow_folder(engine/core): the library engine_core from all sources below the folder. A folder may add what it needs
# of other libraries in its own Libraries.cmake, which sees its target as ${target}.
function(saltmeadow_folder folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.cpp)
    file(GLOB_RECURSE headers CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.h)
    set(earlier ${SALTMEADOW_FOLDERS})
    set(SALTMEADOW_FOLDERS ${SALTMEADOW_FOLDERS} ${folder} CACHE INTERNAL "")
    if(NOT sources AND NOT headers)
        return()
    endif()
    string(REPLACE / _ target ${folder})
    string(REPLACE src_ "" target ${target})
    if(target STREQUAL debug)
        set(target debug_menu)  # the word alone means something to CMake
    endif()

    set(stamp ${CMAKE_BINARY_DIR}/layers/${target}.stamp)
    string(REPLACE ";" "|" allowed "${earlier};${folder}")
    add_custom_command(OUTPUT ${stamp}
        COMMAND ${CMAKE_COMMAND} -DFOLDER=${folder} "-DALLOWED=${allowed}" -DROOT=${CMAKE_SOURCE_DIR} -DSTAMP=${stamp}
                -P ${CMAKE_SOURCE_DIR}/cmake/Layers.cmake
        DEPENDS ${sources} ${headers} ${CMAKE_SOURCE_DIR}/cmake/Layers.cmake
        COMMENT "Includes of ${folder}" VERBATIM)
    add_custom_target(${target}_layers DEPENDS ${stamp})

    if(sources)
        add_library(${target} STATIC ${sources})
        saltmeadow_settings(${target})
        target_link_libraries(${target} PUBLIC ${SALTMEADOW_TARGETS} Threads::Threads)
    else()
        add_library(${target} INTERFACE)
        target_link_libraries(${target} INTERFACE ${SALTMEADOW_TARGETS})
    endif()
    add_dependencies(${target} ${target}_layers)
    if(EXISTS ${CMAKE_SOURCE_DIR}/${folder}/Libraries.cmake)
        include(${CMAKE_SOURCE_DIR}/${folder}/Libraries.cmake)
    endif()
    set(SALTMEADOW_TARGETS ${target} ${SALTMEADOW_TARGETS} CACHE INTERNAL "")
endfunction()

# saltmeadow_program(name SOURCES ... LINK ...): an executable; it is linked with every folder unless LINK names some.
function(saltmeadow_program name)
    cmake_parse_arguments(P "" "" "SOURCES;LINK" ${ARGN})
    add_executable(${name} ${P_SOURCES})
    saltmeadow_settings(${name})
    if(NOT P_LINK)
        set(P_LINK ${SALTMEADOW_TARGETS})
    endif()
    target_link_libraries(${name} PRIVATE ${P_LINK} Threads::Threads)
endfunction()
