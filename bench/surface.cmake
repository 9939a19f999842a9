stone_bench(surface DEPENDS scene_core)
