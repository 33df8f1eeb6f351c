# How a folder becomes a library, and how its includes are kept from running upward.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)

set(HOUSE_FOLDERS "" CACHE INTERNAL "the folders so far, lowest first")
set(HOUSE_TARGETS "" CACHE INTERNAL "their libraries")

# The headers that nearly every file includes are compiled once and shared.
file(WRITE ${CMAKE_BINARY_DIR}/common.cpp "")
add_library(house_common STATIC ${CMAKE_BINARY_DIR}/common.cpp)
target_precompile_headers(house_common PRIVATE <algorithm> <chrono> <cmath> <coroutine> <cstdint> <deque> <functional>
    <list> <map> <memory> <optional> <set> <span> <stdexcept> <string> <string_view> <unordered_map> <unordered_set>
    <utility> <variant> <vector>)
if(CMAKE_CXX_COMPILER_ID MATCHES Clang)
    target_compile_options(house_common PRIVATE -Xclang -fno-pch-timestamp)
endif()

# Lets ccache share objects between checkouts: it takes this text for the compiled headers, which hold absolute paths.
file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/house_common.dir/cmake_pch.hxx.pch.sum
    "${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_BUILD_TYPE} ${HOUSE_SANITIZE} ${HOUSE_FUZZ} 1")

function(house_settings target)
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/src)
    target_precompile_headers(${target} REUSE_FROM house_common)
    if(CMAKE_CXX_COMPILER_ID MATCHES Clang)
        target_compile_options(${target} PRIVATE -Xclang -fno-pch-timestamp)
    endif()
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
