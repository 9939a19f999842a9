import Stone

BaseView {}
