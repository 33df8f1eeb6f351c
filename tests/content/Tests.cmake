target_link_libraries(test_content PRIVATE standin PkgConfig::HTTPLIB)

# A client that does nothing but install the content; tests kill it.
house_program(content_client SOURCES ${CMAKE_CURRENT_LIST_DIR}/client/main.cpp LINK content)
add_dependencies(test_content content_client)
target_compile_definitions(test_content PRIVATE CONTENT_CLIENT="$<TARGET_FILE:content_client>")
