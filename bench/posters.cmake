stone_bench(posters DEPENDS account share standin sample builtin)
