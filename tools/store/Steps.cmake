# The store that a game server offers: cmake --build build/play --target saltmeadow_store, then game-server --content
# build/store.
add_custom_target(saltmeadow_store
    COMMAND ${target} build/store
    COMMAND ${CMAKE_COMMAND} -E copy_directory build/content/Images/Banner build/store/news
    DEPENDS ${target} saltmeadow_content WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Packing the downloadable content" VERBATIM)
