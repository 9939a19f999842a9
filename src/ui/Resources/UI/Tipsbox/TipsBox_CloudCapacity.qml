TipsBox_Two {
    title: "云空间扩容"
    message: "需要更大的云空间时，请联系客服办理。"
    confirm: "联系客服"
}
