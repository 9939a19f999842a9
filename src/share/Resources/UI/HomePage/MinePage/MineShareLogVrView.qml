MineShareLogList { type: 1; kind: "VR场景" }
