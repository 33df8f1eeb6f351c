target_link_libraries(test_device PRIVATE cpp-httplib)
