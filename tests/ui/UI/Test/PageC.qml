import Stone

PageView {}
