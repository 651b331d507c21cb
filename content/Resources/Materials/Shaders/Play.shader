like = Shaders/Custom/Play
name = "Custom/Play"
