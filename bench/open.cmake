stone_bench(open DEPENDS app builtin standin)
