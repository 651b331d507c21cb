like = Materials/Shaders/GPUSkinning
name = "Custom/GPUSkinning_alpha"
blend = Alpha
