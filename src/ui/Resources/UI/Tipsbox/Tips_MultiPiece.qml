import Stone

TipsFrame { icon: "touch_app"; text: "请选择要拼接的石材" }
