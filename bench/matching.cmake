stone_bench(matching DEPENDS app builtin standin)
