stone_bench(pictures)
