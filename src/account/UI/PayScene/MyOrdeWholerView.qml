MyOrderList { kind: 0 }
