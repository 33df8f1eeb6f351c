target_link_libraries(test_standin PRIVATE protocol PkgConfig::HTTPLIB)
