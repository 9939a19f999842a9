MyOrderList { state: 0 }
