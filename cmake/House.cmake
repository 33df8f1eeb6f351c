# How a folder becomes a library, and how its includes are kept from running upward.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)

set(HOUSE_FOLDERS "" CACHE INTERNAL "the folders so far, lowest first")
set(HOUSE_TARGETS "" CACHE INTERNAL "their libraries")

# The headers that nearly every file includes are compiled once and shared. The path is relative, so that ccache can
# share objects between checkouts.
file(WRITE ${CMAKE_BINARY_DIR}/common.h.new "")
foreach(header algorithm chrono cmath coroutine cstdint deque functional list map memory optional set span stdexcept
               string string_view unordered_map unordered_set utility variant vector)
    file(APPEND ${CMAKE_BINARY_DIR}/common.h.new "#include <${header}>\n")
endforeach()
file(COPY_FILE ${CMAKE_BINARY_DIR}/common.h.new ${CMAKE_BINARY_DIR}/common.h ONLY_IF_DIFFERENT)
string(TOUPPER ${CMAKE_BUILD_TYPE} type)
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
get_directory_property(options COMPILE_OPTIONS)
add_custom_command(OUTPUT common.pch
    COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 ${flags} ${options} -Xclang -fno-pch-timestamp -x c++-header common.h
            -o common.pch
    DEPENDS common.h COMMENT "Compiling the common headers" VERBATIM)
add_custom_target(house_common DEPENDS common.pch)
file(WRITE ${CMAKE_BINARY_DIR}/common.pch.sum "${CMAKE_CXX_COMPILER_VERSION} ${flags} ${options} 1")

function(house_settings target)
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/src)
    target_compile_options(${target} PRIVATE "SHELL:-Xclang -fno-pch-timestamp -include-pch common.pch")
    add_dependencies(${target} house_common)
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
