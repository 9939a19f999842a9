import Stone

TipsFrame { icon: "check_circle"; text: "" }
