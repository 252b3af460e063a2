namespace Yorunami.Engine;

/// <summary>
/// A special way to draw an image: the name of one of the engine's shaders, with named values. Without a material, the texture is
/// multiplied with a colour.
/// </summary>
public sealed class Material(string shader)
{
    internal Dictionary<string, Vector4> Values { get; } = [];

    public string Shader => shader;

    public float Get(string name, float otherwise = 0) => Values.TryGetValue(name, out var value) ? value.X : otherwise;

    public Color GetColor(string name) =>
        Values.TryGetValue(name, out var value) ? new Color(value.X, value.Y, value.Z, value.W) : Color.White;

    public void Set(string name, float value) => Values[name] = new Vector4(value);

    public void Set(string name, Color value) => Values[name] = new Vector4(value.R, value.G, value.B, value.A);

    /// <param name="user">The component with which the tween ends.</param>
    public Tween TweenColor(Component user, string name, Color end, float seconds) =>
        Tween.To(user, () => GetColor(name), value => Set(name, value), end, seconds);
}
