stone_bench(catalogue DEPENDS catalogue_stones)
