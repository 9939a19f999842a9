import Stone

TipsFrame { icon: "touch_app"; text: "“移动”已开启，请用手指在石材区域拖动" }
