# The figures live in the demonstration's places, in the whole game.
target_link_libraries(test_townsfolk PRIVATE app)
add_dependencies(test_townsfolk house_content)
