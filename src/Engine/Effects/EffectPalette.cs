namespace Yorunami.Engine;

/// <summary>
/// Three tones of a colour. Effects name them, so that the same effect can be shown in the colour of any element.
/// </summary>
public sealed record EffectPalette(Color Light, Color Main, Color Deep)
{
    internal static readonly EffectPalette White = new(Color.White, Color.White, Color.White);

    internal Color Resolve(string colour) =>
        colour switch { "light" => Light, "main" => Main, "deep" => Deep, _ => Color.Parse(colour) };
}
