MineShareLogList { type: 2 }
