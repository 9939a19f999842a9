import Stone

TipsFrame { icon: "touch_app"; text: "“旋转”已开启，请点击要旋转的石材" }
