namespace Yorunami.Engine;

/// <summary>The three tones that an effect's emitters name instead of fixed colours.</summary>
public sealed record EffectPalette(Color Light, Color Main, Color Deep)
{
    internal static readonly EffectPalette White = new(Color.White, Color.White, Color.White);

    internal Color Resolve(string colour) =>
        colour switch { "light" => Light, "main" => Main, "deep" => Deep, _ => Color.Parse(colour) };
}
