stone_bench(stones DEPENDS app builtin standin)
