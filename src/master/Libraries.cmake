pkg_check_modules(ICU REQUIRED IMPORTED_TARGET icu-i18n)
target_link_libraries(${target} PRIVATE PkgConfig::ICU)
