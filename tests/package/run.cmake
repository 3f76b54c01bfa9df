function(run)
  execute_process(COMMAND ${ARGN} COMMAND_ERROR_IS_FATAL ANY OUTPUT_QUIET)
endfunction()

file(REMOVE_RECURSE ${BUILD}/package)
run(${CMAKE_COMMAND} --install ${BUILD} --prefix ${BUILD}/package/installed)
run(${CMAKE_COMMAND} -G Ninja -S ${SOURCE} -B ${BUILD}/package/build -D CMAKE_PREFIX_PATH=${BUILD}/package/installed
    -D CMAKE_CXX_FLAGS=-fsanitize=address,undefined)
run(${CMAKE_COMMAND} --build ${BUILD}/package/build)
run(${BUILD}/package/build/provincial)
