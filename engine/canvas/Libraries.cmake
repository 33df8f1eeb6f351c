pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2)
target_link_libraries(${target} PRIVATE PkgConfig::SDL2)
