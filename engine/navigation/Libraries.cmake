find_path(RECAST_HEADERS Recast.h PATH_SUFFIXES recastnavigation REQUIRED)
target_include_directories(${target} SYSTEM PUBLIC ${RECAST_HEADERS})
target_link_libraries(${target} PUBLIC Recast Detour DetourCrowd)
