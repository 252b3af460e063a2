namespace Yorunami.Engine;

/// <summary>
/// The ways to colour a pixel. Each is written twice, in <see cref="GlShader"/> and in <see cref="SoftShader"/>, and a test
/// compares the two. CopyWindow draws nothing but copies what is there, and DrawCopy draws that copy.
/// </summary>
internal enum ShaderKind { Plain, Untextured, Figure, Shine, Silhouette, CopyWindow, DrawCopy }
