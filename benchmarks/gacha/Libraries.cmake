add_dependencies(${target} saltmeadow_content)
