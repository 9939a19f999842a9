MineShareCaseList { type: 1 }
