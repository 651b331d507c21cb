# A map's data, also where walls and trees stand on it.
like = Shaders/Transparent
testsDepth = false
