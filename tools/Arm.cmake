# Clang for 32-bit ARM, where size_t has 32 bits and char no sign. It only compiles: the libraries' headers are this
# machine's, and there is nothing to link with.
set(CMAKE_SYSTEM_NAME Linux)
set(CMAKE_SYSTEM_PROCESSOR armv7)
set(CMAKE_CXX_COMPILER clang++-16)
set(CMAKE_CXX_COMPILER_TARGET armv7a-linux-gnueabihf)
set(CMAKE_TRY_COMPILE_TARGET_TYPE STATIC_LIBRARY)
execute_process(COMMAND g++ -print-multiarch OUTPUT_VARIABLE host OUTPUT_STRIP_TRAILING_WHITESPACE)
set(CMAKE_CXX_FLAGS_INIT "-DSDL_DISABLE_IMMINTRIN_H -idirafter /usr/include/${host}")
