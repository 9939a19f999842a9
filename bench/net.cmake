pkg_check_modules(HTTPLIB REQUIRED IMPORTED_TARGET cpp-httplib)
stone_bench(net DEPENDS net standin PkgConfig::HTTPLIB Threads::Threads)
