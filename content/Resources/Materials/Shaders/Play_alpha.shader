like = Materials/Shaders/Play
name = "Custom/Play_alpha"
blend = Alpha
