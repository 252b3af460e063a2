namespace Yorunami.Engine;

/// <summary>All visual effects by their names, with the palettes and sprites that they share.</summary>
public sealed class EffectBook(EffectBook.Pages pages) : Asset, IAssetKind<EffectBook>
{
    // How much larger than their drawings the sprites are painted in a window of the usual size. If an effect shows a sprite even
    // larger, the sprite is stretched.
    private const float Sharpness = 1.25f;

    // Fixed, so that an effect always looks the same.
    private const int LooksSeed = 3;

    private readonly Dictionary<(string Effect, string Palette), Particle[]> particles = [];
    private readonly Dictionary<float, CutoutAtlas> atlases = [];

    public static string Extension => ".effects";

    public IReadOnlyDictionary<string, EffectRecipe> Effects => pages.Effects;

    public static EffectBook Read(AssetSource source) => new(ArtJson.Read<Pages>(source.Bytes));

    /// <summary>Paints the sprites before they are needed, so that the first effect doesn't hold up a frame.</summary>
    public void Prepare()
    {
        // Without a window, effects are hardly ever drawn, so this isn't worth the time.
        if (HostWindow.IsOpen) Rehearsal.Add(AtlasFor(Host.Current.PixelScale).Texture);
    }

    internal CutoutAtlas AtlasFor(float windowScale)
    {
        var paintedScale = Raster.SteppedScale(windowScale);
        if (atlases.TryGetValue(paintedScale, out var atlas)) return atlas;

        atlas = new CutoutAtlas(pages.Sprites, rims: [], Sharpness * paintedScale, rimPixels: 0);
        atlases[paintedScale] = atlas;
        return atlas;
    }

    internal Particle[] ParticlesOf(string effect, string chosenPalette)
    {
        if (particles.TryGetValue((effect, chosenPalette), out var found)) return found;

        found = Effects.TryGetValue(effect, out var recipe) ? MakeParticles(recipe, chosenPalette) : [];
        particles[(effect, chosenPalette)] = found;
        return found;
    }

    protected override void OnReleased()
    {
        foreach (var atlas in atlases.Values) atlas.Texture.Release();
    }

    private Particle[] MakeParticles(EffectRecipe recipe, string chosenPalette)
    {
        // "own" stands for the colours of whoever plays the effect.
        var paletteName = recipe.Element is null or "own" ? chosenPalette : recipe.Element;
        var palette = recipe.Colours is [var light, var main, var deep]
            ? new EffectPalette(light, main, deep)
            : pages.Palettes.GetValueOrDefault(paletteName, EffectPalette.White);
        var looks = new Random(LooksSeed);
        return recipe.Emit
            .SelectMany(emitter => Enumerable.Range(0, emitter.Count).Select(i => new Particle(emitter, i, palette, looks)))
            .ToArray();
    }

    public sealed record Pages(
        Dictionary<string, EffectPalette> Palettes, Dictionary<string, EffectRecipe> Effects,
        Dictionary<string, VectorPicture> Sprites);
}
