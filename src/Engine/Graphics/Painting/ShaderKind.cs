namespace Yorunami.Engine;

/// <summary>
/// Each is written twice, in <see cref="GlShader"/> and in <see cref="SoftShader"/>; a window test compares the two.
/// Keep draws nothing: it copies what is there, and Kept draws the copy.
/// </summary>
internal enum ShaderKind { Plain, Untextured, Figure, Shine, Silhouette, Keep, Kept }
