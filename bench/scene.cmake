stone_bench(scene)
