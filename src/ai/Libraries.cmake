# The fixed-point number's tables are made here and become part of the program.
set(tables ${CMAKE_BINARY_DIR}/fixed_point_tables.bin)
add_custom_command(OUTPUT ${tables} COMMAND python3 ${CMAKE_CURRENT_LIST_DIR}/fixedpoint/tables.py ${tables}
    DEPENDS ${CMAKE_CURRENT_LIST_DIR}/fixedpoint/tables.py COMMENT "The fixed-point tables" VERBATIM)
set_source_files_properties(${CMAKE_CURRENT_LIST_DIR}/fixedpoint/Angles.cpp PROPERTIES
    OBJECT_DEPENDS ${tables} SKIP_UNITY_BUILD_INCLUSION ON)
