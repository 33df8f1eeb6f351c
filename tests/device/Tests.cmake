pkg_check_modules(HTTP_SERVER REQUIRED IMPORTED_TARGET cpp-httplib)
find_package(OpenSSL REQUIRED)
target_link_libraries(test_device PRIVATE PkgConfig::HTTP_SERVER PkgConfig::SDL2 OpenSSL::SSL OpenSSL::Crypto)
