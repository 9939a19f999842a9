stone_bench(geometry DEPENDS geometry geos_c)
