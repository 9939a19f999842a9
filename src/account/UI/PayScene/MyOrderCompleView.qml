MyOrderList { kind: 1 }
