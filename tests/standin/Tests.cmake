target_link_libraries(test_standin PRIVATE PkgConfig::HTTPLIB)
