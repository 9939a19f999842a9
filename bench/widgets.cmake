stone_bench(widgets)
stone_resources(bench_widgets)
