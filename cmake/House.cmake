# How a folder becomes a library, and how its includes are kept from running upward.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)

set(HOUSE_FOLDERS "" CACHE INTERNAL "the folders so far, lowest first")
set(HOUSE_TARGETS "" CACHE INTERNAL "their libraries")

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
if(HOUSE_SANITIZE)
    set(engine_flags -O1)
    set(game_flags -O0)
endif()
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_RELWITHDEBINFO}")
get_directory_property(options COMPILE_OPTIONS)

function(house_headers name text)
    file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/${name}.h CONTENT "${text}")
    add_custom_command(OUTPUT ${name}.pch DEPFILE ${CMAKE_BINARY_DIR}/${name}.d
        COMMAND ${CMAKE_SOURCE_DIR}/cmake/headers.sh ${CMAKE_SOURCE_DIR} ${name} ${CMAKE_CXX_COMPILER}
                -I${CMAKE_SOURCE_DIR} ${flags} ${options} ${ARGN} -std=c++20 -Xclang -fno-pch-timestamp
        DEPENDS ${CMAKE_BINARY_DIR}/${name}.h ${CMAKE_SOURCE_DIR}/cmake/headers.sh
        COMMENT "Compiling the ${name} headers" VERBATIM)
    add_custom_target(house_${name} DEPENDS ${name}.pch)
endfunction()
string(JOIN "" common ${common})
string(JOIN "" game ${game})
house_headers(common "${common}" ${engine_flags})
house_headers(server "${common}#include <nlohmann/json.hpp>\n" ${engine_flags})
house_headers(game "${common}${game}" ${game_flags})

function(house_settings target)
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
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/src)
    target_compile_options(${target} PRIVATE "SHELL:-Xclang -fno-pch-timestamp -include-pch ${headers}.pch")
    add_dependencies(${target} house_${headers})
endfunction()

# house_folder(engine/core): the library engine_core from all sources below the folder. A folder may add what it needs
# of other libraries in its own Libraries.cmake, which sees its target as ${target}.
function(house_folder folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.cpp)
    file(GLOB_RECURSE headers CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.h)
    set(below ${HOUSE_FOLDERS})
    set(HOUSE_FOLDERS ${HOUSE_FOLDERS} ${folder} CACHE INTERNAL "")
    if(NOT sources AND NOT headers)
        return()
    endif()
    string(REPLACE / _ target ${folder})
    string(REPLACE src_ "" target ${target})
    if(target STREQUAL debug)
        set(target debug_menu)  # the word alone means something to CMake
    endif()

    set(stamp ${CMAKE_BINARY_DIR}/layers/${target}.stamp)
    string(REPLACE ";" "|" allowed "${below};${folder}")
    add_custom_command(OUTPUT ${stamp}
        COMMAND ${CMAKE_COMMAND} -DFOLDER=${folder} "-DALLOWED=${allowed}" -DROOT=${CMAKE_SOURCE_DIR} -DSTAMP=${stamp}
                -P ${CMAKE_SOURCE_DIR}/cmake/Layers.cmake
        DEPENDS ${sources} ${headers} ${CMAKE_SOURCE_DIR}/cmake/Layers.cmake
        COMMENT "Includes of ${folder}" VERBATIM)
    add_custom_target(${target}_layers DEPENDS ${stamp})

    if(sources)
        add_library(${target} STATIC ${sources})
        house_settings(${target})
        target_link_libraries(${target} PUBLIC ${HOUSE_TARGETS} Threads::Threads)
    else()
        add_library(${target} INTERFACE)
        target_link_libraries(${target} INTERFACE ${HOUSE_TARGETS})
    endif()
    add_dependencies(${target} ${target}_layers)
    if(EXISTS ${CMAKE_SOURCE_DIR}/${folder}/Libraries.cmake)
        include(${CMAKE_SOURCE_DIR}/${folder}/Libraries.cmake)
    endif()
    set(HOUSE_TARGETS ${target} ${HOUSE_TARGETS} CACHE INTERNAL "")
endfunction()

# house_program(name SOURCES ... LINK ...): an executable; it is linked with every folder unless LINK names some.
function(house_program name)
    cmake_parse_arguments(P "" "" "SOURCES;LINK" ${ARGN})
    add_executable(${name} ${P_SOURCES})
    house_settings(${name})
    if(NOT P_LINK)
        set(P_LINK ${HOUSE_TARGETS})
    endif()
    target_link_libraries(${name} PRIVATE ${P_LINK} Threads::Threads)
endfunction()
