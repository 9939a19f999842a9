TipsBox_Two {
    title: "版本更新"
    cancel: "以后再说"; confirm: "立即更新"
}
