# Each script plays the whole client: tests/play/start.play becomes the test play.start.
file(GLOB runner CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/runner/*.cpp)
house_program(play_runner SOURCES ${runner})
file(GLOB scripts CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/*.play)
foreach(script ${scripts})
    get_filename_component(name ${script} NAME_WE)
    add_test(NAME play.${name} COMMAND play_runner ${script} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    set_tests_properties(play.${name} PROPERTIES TIMEOUT 600)
endforeach()
