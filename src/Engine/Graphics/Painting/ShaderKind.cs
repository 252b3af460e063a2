namespace Yorunami.Engine;

/// <summary>
/// Each is written twice, in <see cref="GlShader"/> and in <see cref="SoftShader"/>; a window test compares the two.
/// </summary>
internal enum ShaderKind { Plain, Untextured, Figure, Shine, Silhouette }
