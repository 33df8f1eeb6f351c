# Refuses an include of a project header that lies in a folder later than FOLDER. ALLOWED lists those it may see.
cmake_policy(VERSION 3.25)
string(REPLACE "|" ";" allowed "${ALLOWED}")
list(TRANSFORM allowed REPLACE "^src/" "")
list(JOIN allowed "|" pattern)
execute_process(
    COMMAND grep -rnE --include=*.h --include=*.cpp "^ *# *include +\"" ${ROOT}/${FOLDER}
    COMMAND grep -vE "#include \"(${pattern})/"
    OUTPUT_VARIABLE wrong)
if(wrong)
    message(FATAL_ERROR "${FOLDER} may include only headers of itself and of earlier folders, by their full path:\n${wrong}")
endif()
file(WRITE ${STAMP} "")
