stone_bench(patterns DEPENDS app builtin standin)
