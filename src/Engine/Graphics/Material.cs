namespace Yorunami.Engine;

/// <summary>A way to draw other than texture times colour: one of the engine's shaders, by name, with named values.</summary>
public sealed class Material(string shader)
{
    internal Dictionary<string, Vector4> Values { get; } = [];

    public string Shader => shader;

    public float Get(string name, float otherwise = 0) => Values.TryGetValue(name, out var value) ? value.X : otherwise;

    public void Set(string name, float value) => Values[name] = new Vector4(value);

    public void Set(string name, Color value) => Values[name] = new Vector4(value.R, value.G, value.B, value.A);
}
