like = Shaders/AnimationInstancing/DiffuseInstancing
name = "AnimationInstancing/DiffuseInstancing"
