stone_bench(schemes DEPENDS app builtin standin)
