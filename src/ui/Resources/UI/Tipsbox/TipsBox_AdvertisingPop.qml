TipsBox_Two {
    cancel: "关闭"; confirm: "查看详情"
}
