stone_bench(stone DEPENDS app builtin standin Qt6::Test)
