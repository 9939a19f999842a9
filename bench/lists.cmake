stone_bench(lists)
stone_resources(bench_lists)
