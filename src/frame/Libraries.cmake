pkg_check_modules(CRYPTO REQUIRED IMPORTED_TARGET libcrypto)
target_link_libraries(${target} PUBLIC PkgConfig::CRYPTO)
