stone_bench(search DEPENDS app builtin standin)
