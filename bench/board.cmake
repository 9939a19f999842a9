stone_bench(board DEPENDS board)
