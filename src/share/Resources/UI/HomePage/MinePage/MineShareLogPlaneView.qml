MineShareLogList { type: 2; kind: "普通场景" }
