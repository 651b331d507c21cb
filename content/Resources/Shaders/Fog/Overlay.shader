# The fog over the map, and over all that stands on it.
like = Shaders/Transparent
testsDepth = false
queue = 3500
