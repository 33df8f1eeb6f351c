add_dependencies(${target} house_content)
