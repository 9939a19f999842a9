stone_bench(photos DEPENDS cloud account builtin)
