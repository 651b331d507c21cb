like = Shaders/Custom/GPUSkinning
name = "Custom/GPUSkinning"
