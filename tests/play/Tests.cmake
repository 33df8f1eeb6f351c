# Each script plays the whole client: tests/play/title.play becomes the test play.title.
file(GLOB runner CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/runner/*.cpp)
house_program(play_runner SOURCES ${runner})
target_link_libraries(play_runner PRIVATE standin)
file(GLOB scripts CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/*.play)
foreach(script ${scripts})
    get_filename_component(name ${script} NAME_WE)
    add_test(NAME play.${name} COMMAND play_runner ${script} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    set_tests_properties(play.${name} PROPERTIES TIMEOUT 600)
    file(STRINGS ${script} long REGEX "^(random [0-9]....|live )")
    if(long)
        set_tests_properties(play.${name} PROPERTIES LABELS slow)
    endif()
    file(STRINGS ${script} longer REGEX "^(random|repeat|browse|watch) .* long ")
    if(longer)  # `./test --long` taps for an hour
        set_tests_properties(play.${name} PROPERTIES TIMEOUT 7200)
    endif()
endforeach()

# A script that goes wrong fails, and tells where and what was to be seen.
add_test(NAME play.wrong COMMAND play_runner tests/play/runner/wrong.play WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
set_tests_properties(play.wrong PROPERTIES
    PASS_REGULAR_EXPRESSION "wrong.play:5: Nothing is not there.*on the screen:.*to be tapped:.*NameField")
