pkg_check_modules(SDL2_IMAGE REQUIRED IMPORTED_TARGET SDL2_image)
target_link_libraries(${target} PRIVATE PkgConfig::SDL2_IMAGE)
add_dependencies(${target} saltmeadow_content)
