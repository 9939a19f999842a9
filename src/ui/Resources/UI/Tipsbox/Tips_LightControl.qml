import Stone

TipsFrame { icon: "lightbulb"; text: "“光影”已开启，拖动滑块调整明暗" }
