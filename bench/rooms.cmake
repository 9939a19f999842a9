stone_bench(rooms DEPENDS app builtin standin)
