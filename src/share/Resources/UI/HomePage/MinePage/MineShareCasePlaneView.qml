MineShareCaseList { type: 2 }
