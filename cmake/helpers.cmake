# A folder whose first file is yet to come builds from this.
file(WRITE ${CMAKE_BINARY_DIR}/empty.cpp "")

# sources(VAR DIR): every .cpp below DIR; new files are found by themselves.
function(sources variable dir)
  file(GLOB_RECURSE found CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${dir}/*.cpp)
  if(NOT found)
    set(found ${CMAKE_BINARY_DIR}/empty.cpp)
  endif()
  set(${variable} ${found} PARENT_SCOPE)
endfunction()

# schema_library(NAME DIR): the messages of DIR/*.proto, included as "protos/Name.pb.h". They skip the fields that they
# don't declare: left alone, the lite runtime keeps these and sends them out again, so sed takes away the store.
function(schema_library name dir)
  file(GLOB schemas CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${dir}/*.proto)
  set(out ${CMAKE_BINARY_DIR}/generated/protos)
  file(MAKE_DIRECTORY ${out})
  set(generated)
  foreach(schema ${schemas})
    get_filename_component(stem ${schema} NAME_WE)
    add_custom_command(OUTPUT ${out}/${stem}.pb.cc ${out}/${stem}.pb.h
      COMMAND protobuf::protoc --cpp_out=lite:${out} -I ${CMAKE_SOURCE_DIR}/${dir} ${schema}
      COMMAND sed -i "s/_internal_metadata_.mutable_unknown_fields<std::string>()/nullptr/" ${out}/${stem}.pb.cc
      DEPENDS ${schemas} COMMENT "Messages ${stem}" VERBATIM)
    list(APPEND generated ${out}/${stem}.pb.cc)
  endforeach()
  if(NOT generated)
    set(generated ${CMAKE_BINARY_DIR}/empty.cpp)
  endif()
  add_library(${name} SHARED ${generated})
  target_include_directories(${name} PUBLIC ${CMAKE_BINARY_DIR}/generated ${out})
  target_link_libraries(${name} PUBLIC protobuf::libprotobuf-lite)
  target_compile_options(${name} PRIVATE -w)
endfunction()

# java_classes(NAME DIR): compiles DIR/**/*.java to BUILD/java.
function(java_classes name dir)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${dir}/*.java)
  set(out ${CMAKE_BINARY_DIR}/java)
  if(NOT files)
    add_custom_target(${name})
    return()
  endif()
  add_custom_command(OUTPUT ${out}/.built
    COMMAND ${CMAKE_COMMAND} -E rm -rf ${out}
    COMMAND ${Java_JAVAC_EXECUTABLE} -encoding UTF-8 --release 11 -Xlint:all -d ${out} ${files}
    COMMAND ${CMAKE_COMMAND} -E touch ${out}/.built
    DEPENDS ${files} COMMENT "Java part")
  add_custom_target(${name} DEPENDS ${out}/.built)
endfunction()
