stone_bench(ui DEPENDS ui)
stone_resources(bench_ui)
