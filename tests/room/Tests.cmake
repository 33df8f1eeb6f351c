# The room is tested in its scene, which needs the whole game around it.
target_link_libraries(test_room PRIVATE app)
