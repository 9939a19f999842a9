import Stone

TipsFrame { icon: "error_outline"; text: "" }
