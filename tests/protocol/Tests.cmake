# Requests are tested against the game server itself.
target_link_libraries(test_protocol PRIVATE standin)
