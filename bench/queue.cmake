pkg_check_modules(HTTPLIB REQUIRED IMPORTED_TARGET cpp-httplib)
pkg_check_modules(ZIP REQUIRED IMPORTED_TARGET libzip)
stone_bench(queue DEPENDS net PkgConfig::HTTPLIB PkgConfig::ZIP Threads::Threads)
