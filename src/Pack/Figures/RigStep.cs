namespace Yorunami.Pack;

/// <summary>
/// Packs the rig as one built-in asset: the skeleton that all figures share, with its movements (clips) and the units' habits.
/// </summary>
public sealed class RigStep : PackStep
{
    public const string Path = "Figures/rig";
    public const string LayoutFile = FigureSources.Rig + "/rig.json";

    private const string ClipsFile = FigureSources.Rig + "/clips.json", HabitsFile = FigureSources.Rig + "/habits.json";

    public override string[] RerunsOnChangesIn => FigureSources.Code;

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
        [new PackJob("rig", [LayoutFile, ClipsFile, HabitsFile], () => [Join(new FigureSources(content))])];

    private static PackedAsset Join(FigureSources sources)
    {
        var rig = sources.Json(LayoutFile);
        rig["clips"] = sources.Json(ClipsFile);
        rig["habits"] = sources.Json(HabitsFile);
        var bytes = ArtJson.Write(rig);

        // This throws if a clip is faulty, so that the build fails instead of the game.
        _ = new Rig(ArtJson.Read<RigLayout>(bytes));
        return new PackedAsset(Path + Rig.Extension, bytes);
    }
}
