MyOrderList { state: 1 }
