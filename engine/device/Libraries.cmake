pkg_check_modules(CURL REQUIRED IMPORTED_TARGET libcurl)
target_link_libraries(${target} PUBLIC PkgConfig::CURL)
pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2)
target_link_libraries(${target} PRIVATE PkgConfig::SDL2)
