# The whole game plays against the game server itself.
target_link_libraries(test_app PRIVATE standin)
