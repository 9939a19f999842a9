stone_bench(geometry DEPENDS geometry house geos_c)
