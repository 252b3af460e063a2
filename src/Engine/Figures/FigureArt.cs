namespace Yorunami.Engine;

/// <summary>The drawings of a figure. They are painted as pixels once for each size in which the figure is shown.</summary>
public sealed class FigureArt(FigureSheet sheet) : Asset, IAssetKind<FigureArt>
{
    // The height on the screen for which heroes are painted in their ordinary size. It is a little more than the height that they
    // have in the front row of a stage.
    private const float OrdinaryHeight = 226;

    private const float OrdinaryRimWidth = 2.2f, RimGrowthExponent = 0.45f;

    private const int SmallestStep = -4, LargestStep = 4;

    private readonly Dictionary<(int Step, float PaintedScale), CutoutAtlas> atlases = [];

    private (Rig Rig, Dictionary<string, FigureClip> Clips)? ownClipsForLatestRig;

    private int figuresShowingThis;

    public static string Extension => ".figure";

    public FigureSheet Sheet => sheet;

    private float WorldUnitsPerCanvasUnit =>
        sheet.Creature is { } creature ? sheet.Height / creature.HeightOnCanvas : Puppet.HeroUnit;

    public static FigureArt Read(AssetSource source) => new(ArtJson.Read<FigureSheet>(source.Bytes));

    /// <summary>
    /// The size in which figures are painted when a hero has this height on the screen, from −4 to 4; 0 is the ordinary size.
    /// Each size is √2 times as large as the one before, and a painting may be shown a tenth larger than it is.
    /// </summary>
    internal static int StepFor(float heroHeight)
    {
        var step = (int)MathF.Ceiling(2 * MathF.Log2(MathF.Max(1, heroHeight) / (OrdinaryHeight * 1.1f)));

        // Of the small sizes, only every other one is painted. So the back row of a stage shares the paintings of the front row.
        if (step < 0 && step % 2 != 0) step++;
        return Math.Clamp(step, SmallestStep, LargestStep);
    }

    internal FigureClip? FindOwnClip(Rig rig, string name)
    {
        if (sheet.Hero?.Manner is not { } manner) return null;
        if (ownClipsForLatestRig?.Rig != rig) ownClipsForLatestRig = (rig, rig.ClipsFor(manner));
        return ownClipsForLatestRig.Value.Clips.GetValueOrDefault(Rig.ClipNameOf(name));
    }

    internal Puppet NewPuppet(Rig rig, Pose pose) =>
        sheet.Creature is { } creature
            ? new CreaturePuppet(creature, WorldUnitsPerCanvasUnit, pose)
            : new HeroPuppet(rig, sheet, pose);

    internal CutoutAtlas AtlasFor(int step, float windowScale)
    {
        var paintedScale = Raster.SteppedScale(windowScale);
        if (atlases.TryGetValue((step, paintedScale), out var atlas)) return atlas;
        var growth = MathF.Pow(2, step / 2f);

        // A hero is one world unit high. So the hero's height on the screen is also the size of a world unit there.
        var worldUnit = OrdinaryHeight * growth;
        var scale = worldUnit * WorldUnitsPerCanvasUnit * paintedScale;
        var rim = OrdinaryRimWidth * MathF.Pow(growth, RimGrowthExponent) * paintedScale;
        atlas = new CutoutAtlas(sheet.Pieces, sheet.Rims, scale, rim);
        atlases[(step, paintedScale)] = atlas;
        return atlas;
    }

    /// <summary>
    /// The largest finished painting up to a size. If there is none, one for an earlier size of the window, or null.
    /// </summary>
    internal CutoutAtlas? PaintedAtlasFor(int step, float windowScale)
    {
        for (var smaller = step; smaller >= SmallestStep; smaller--)
            if (atlases.GetValueOrDefault((smaller, Raster.SteppedScale(windowScale))) is { IsPainted: true } atlas) return atlas;
        foreach (var (size, atlas) in atlases)
            if (size.Step <= step && atlas.IsPainted) return atlas;
        return null;
    }

    internal void AddUser() => figuresShowingThis++;

    internal void RemoveUser()
    {
        if (--figuresShowingThis == 0) Unpaint();
    }

    protected override void OnReleased() => Unpaint();

    private void Unpaint()
    {
        foreach (var atlas in atlases.Values) atlas.Texture.Release();
        atlases.Clear();
    }
}
