# Writes OUTPUT, a source that holds the files art/texts/*.json, and writes it again whenever one of
# them changes.
function(generate_text_tables folder output)
  file(GLOB files CONFIGURE_DEPENDS "${folder}/*.json")
  set(TABLES "")
  foreach(file IN LISTS files)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS "${file}")
    get_filename_component(name "${file}" NAME_WE)
    file(READ "${file}" text)
    string(APPEND TABLES "      {\"${name}\", R\"~~~(${text})~~~\"},\n")
  endforeach()
  configure_file("${PROJECT_SOURCE_DIR}/src/locaisation/TextTable.cpp.in" "${output}" @ONLY)
endfunction()
