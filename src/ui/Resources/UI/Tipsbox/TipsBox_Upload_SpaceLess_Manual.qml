TipsBox_One {
    title: "云空间不足"
    message: "这些产品没有备份。请在云空间中删除不用的产品，或联系客服扩容。"
}
