namespace Yorunami.Engine;

/// <summary>The pictures of one figure, painted once for each size that it is shown at.</summary>
public sealed class FigureArt(FigureSheet sheet) : Asset, IAssetKind<FigureArt>
{
    /// <summary>
    /// The painting of step 0 serves a hero up to this height on the screen: the stage's front row with room to spare.
    /// </summary>
    private const float PlainHeight = 226;

    private const float PlainRim = 2.2f;
    private const int SmallestStep = -4, LargestStep = 4;

    private readonly Dictionary<(int Step, float PixelScale), CutoutAtlas> atlases = [];
    private (Rig Rig, Dictionary<string, FigureClip> Clips)? own;
    private int users;

    public static string Extension => ".figure";

    public FigureSheet Sheet => sheet;

    /// <summary>World units for one unit of the figure's canvas.</summary>
    private float Unit => sheet.Creature is { } creature ? sheet.Height / creature.Span : Puppet.HeroUnit;

    public static FigureArt Read(AssetSource source) => new(ArtJson.Read<FigureSheet>(source.Bytes));

    /// <summary>
    /// Sizes go up in steps of √2, and each may be shown a tenth larger than it was painted. Below the plain one every other
    /// step will do: so a stage's back row shares the paintings of the front row.
    /// </summary>
    internal static int StepFor(float heroHeight)
    {
        var step = (int)MathF.Ceiling(2 * MathF.Log2(MathF.Max(1, heroHeight) / (PlainHeight * 1.1f)));
        return Math.Clamp(step < 0 ? step / 2 * 2 : step, SmallestStep, LargestStep);
    }

    /// <summary>The figure's own version of a clip, if it has one.</summary>
    internal FigureClip? FindClip(Rig rig, string name)
    {
        if (sheet.Hero?.Manner is not { } manner) return null;
        if (own?.Rig != rig) own = (rig, rig.ClipsFor(manner));
        return own.Value.Clips.GetValueOrDefault(Rig.NameOf(name));
    }

    internal Puppet NewPuppet(Rig rig, Pose pose) =>
        sheet.Creature is { } creature ? new CreaturePuppet(creature, Unit, pose) : new HeroPuppet(rig, sheet, pose);

    internal CutoutAtlas AtlasFor(int step, float windowScale)
    {
        var pixelScale = Raster.SteppedScale(windowScale);
        if (atlases.TryGetValue((step, pixelScale), out var atlas)) return atlas;
        var growth = MathF.Pow(2, step / 2f);
        var scale = PlainHeight * growth * Unit * pixelScale;
        var rim = PlainRim * MathF.Pow(growth, 0.45f) * pixelScale;
        return atlases[(step, pixelScale)] = new CutoutAtlas(sheet.Pieces, sheet.Rims, scale, rim);
    }

    /// <summary>
    /// Has that size painted, and gives the largest painting up to it that is finished. Failing that, one for the window's size
    /// before will do.
    /// </summary>
    internal CutoutAtlas? PaintedAtlasFor(int step, float windowScale)
    {
        AtlasFor(step, windowScale);
        for (var smaller = step; smaller >= SmallestStep; smaller--)
            if (atlases.GetValueOrDefault((smaller, Raster.SteppedScale(windowScale))) is { IsPainted: true } atlas) return atlas;
        foreach (var (size, atlas) in atlases)
            if (size.Step <= step && atlas.IsPainted) return atlas;
        return null;
    }

    internal void AddUser() => users++;

    /// <summary>The pixels go with the last figure that shows them, however long the asset is kept.</summary>
    internal void RemoveUser()
    {
        if (--users == 0) Unpaint();
    }

    protected override void OnReleased() => Unpaint();

    private void Unpaint()
    {
        foreach (var atlas in atlases.Values) atlas.Texture.Release();
        atlases.Clear();
    }
}
