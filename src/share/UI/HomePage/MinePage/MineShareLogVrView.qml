MineShareLogList { type: 1 }
