import Stone

TestPage {}
