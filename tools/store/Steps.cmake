# The store that a game server offers: cmake --build build/play --target house_store, then game-server --content
# build/store.
add_custom_target(house_store
    COMMAND ${target} build/store
    COMMAND ${CMAKE_COMMAND} -E copy_directory build/content/Images/Banner build/store/news
    DEPENDS ${target} house_content WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Packing the downloadable content" VERBATIM)
