# The dramas of these tests are written as scripts.
target_sources(test_drama PRIVATE ${CMAKE_SOURCE_DIR}/tools/drama/StoryCompiler.cpp)
