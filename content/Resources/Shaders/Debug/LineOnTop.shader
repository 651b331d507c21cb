like = Shaders/Debug/Line
queue = 4000
testsDepth = false
