stone_bench(posters DEPENDS share standin sample builtin)
