stone_bench(startup DEPENDS app builtin standin)
