namespace Yorunami.Client;

/// <summary>Dresses one figure in the parts of others. A part's object is named after it, up to a "?".</summary>
public sealed class RestructuringModel : Component
{
    private static readonly PerHost<Dictionary<string, string>> SkinnedBases = new(() => []);

    public SceneObject source = null!, target = null!;

    private readonly Dictionary<string, Dictionary<string, FigurePart>> data = [];
    private List<SceneObject> hips = [];

    /// <summary>The item that each part is given at the start.</summary>
    public static Dictionary<string, string> skinnedBaseNames => SkinnedBases.Value;

    /// <summary>What the target wears, by part.</summary>
    public Dictionary<string, FigurePart> targetSmr { get; } = [];

    public void ChangePart(string part, string item)
    {
        var (supplier, worn) = (data[part][item], targetSmr[part]);
        worn.bones = [.. supplier.bones.Select(bone => hips.Find(own => own.Name == bone.Name)).OfType<SceneObject>()];
        (worn.art, worn.pieces, worn.material) = (supplier.art, supplier.pieces, supplier.material);
        if (target.Get<Figure>() is not { Art: { } art } figure || worn.art == null) return;

        figure.Art = new FigureArt(art.Sheet.Wearing(worn.art.Sheet, worn.pieces));
        figure.Material = worn.material ?? figure.Material;
    }

    protected override void OnCreated()
    {
        foreach (var part in new[] { "Object003", "Object002", "Object004", "body", "Object001", "foot" })
            skinnedBaseNames.TryAdd(part, part);
    }

    protected override void OnStarted()
    {
        source.GetAllInTree<FigurePart>(includeInactive: true).ForEach(Offer);
        hips = [.. target.SelfAndDescendants().Where(thing => thing.IsActive)];
        foreach (var part in data.Keys)
            if (skinnedBaseNames.TryGetValue(part, out var item)) ChangePart(part, item);
    }

    private void Offer(FigurePart supplier)
    {
        var part = supplier.Owner.Name.Split('?')[0];
        if (data.TryAdd(part, new() { [part] = supplier })) targetSmr[part] = new SceneObject(part, target).Add<FigurePart>();
        else EngineLog.Warning($"{supplier.Owner} is left out: another object supplies {part}");
    }
}
