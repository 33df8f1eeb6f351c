pkg_check_modules(CRYPTO REQUIRED IMPORTED_TARGET libcrypto zlib)
target_link_libraries(${target} PUBLIC PkgConfig::CRYPTO)
