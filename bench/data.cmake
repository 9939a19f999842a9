pkg_check_modules(SQLCIPHER REQUIRED IMPORTED_TARGET sqlcipher)
stone_bench(data DEPENDS data PkgConfig::SQLCIPHER)
