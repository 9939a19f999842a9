import Stone

TipsFrame { icon: "touch_app"; text: "“旋转”已开启，请用手指在石材区域点击" }
