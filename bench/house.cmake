stone_bench(house DEPENDS app builtin standin)
