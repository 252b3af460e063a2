namespace Yorunami.Engine;

/// <summary>Effects by name, with the palettes and sprites that they share.</summary>
public sealed class EffectBook(EffectBook.Pages pages) : Asset, IAssetKind<EffectBook>
{
    /// <summary>The large shapes are shown at twice their drawing's size.</summary>
    private const float Sharpness = 1.25f;

    private const int LooksSeed = 3;

    private readonly Dictionary<(string Effect, string Palette), Particle[]> particles = [];
    private readonly Dictionary<float, CutoutAtlas> atlases = [];

    public static string Extension => ".effects";

    public IReadOnlyDictionary<string, EffectRecipe> Effects => pages.Effects;

    public static EffectBook Read(AssetSource source) => new(ArtJson.Read<Pages>(source.Bytes));

    /// <summary>Paints the sprites now, so that the first effect costs no frame.</summary>
    public void Prepare()
    {
        if (Raster.ScaleAhead is { } scale) Rehearsal.Add(AtlasFor(scale).Texture);
    }

    internal CutoutAtlas AtlasFor(float windowScale)
    {
        var pixelScale = Raster.SteppedScale(windowScale);
        if (atlases.TryGetValue(pixelScale, out var atlas)) return atlas;
        return atlases[pixelScale] = new CutoutAtlas(pages.Sprites, [], Sharpness * pixelScale, rimPixels: 0);
    }

    internal Particle[] ParticlesOf(string effect, string ownPalette)
    {
        if (particles.TryGetValue((effect, ownPalette), out var found)) return found;
        return particles[(effect, ownPalette)] = Effects.TryGetValue(effect, out var recipe) ? Spread(recipe, ownPalette) : [];
    }

    protected override void OnReleased()
    {
        foreach (var atlas in atlases.Values) atlas.Texture.Release();
    }

    private Particle[] Spread(EffectRecipe recipe, string ownPalette)
    {
        var palette = recipe.Colours is [var light, var main, var deep]
            ? new EffectPalette(light, main, deep)
            : pages.Palettes.GetValueOrDefault(
                recipe.Element is null or "own" ? ownPalette : recipe.Element, EffectPalette.White);
        var looks = new Random(LooksSeed);
        return recipe.Emit
            .SelectMany(emitter => Enumerable.Range(0, emitter.Count).Select(i => new Particle(emitter, i, palette, looks)))
            .ToArray();
    }

    public sealed record Pages(
        Dictionary<string, EffectPalette> Palettes, Dictionary<string, EffectRecipe> Effects,
        Dictionary<string, VectorPicture> Sprites);
}
