namespace Yorunami.Client;

/// <summary>
/// Puts parts of other figures on a figure. Each object that offers a part has the part's name. A "?" and any other text may
/// follow it.
/// </summary>
public sealed class RestructuringModel : Component
{
    private static readonly PerHost<Dictionary<string, string>> SkinnedBases = new(() => []);

    /// <summary>The object with the offered parts, and the one with the figure that gets them.</summary>
    public SceneObject source = null!, target = null!;

    /// <summary>
    /// The offered items, by the part that they replace and then by their names. Each part has only one, which is named after it.
    /// </summary>
    private readonly Dictionary<string, Dictionary<string, FigurePart>> data = [];

    /// <summary>The joints of the figure that gets the parts. Despite the name, they aren't only its hips.</summary>
    private List<SceneObject> hips = [];

    /// <summary>The name of the item that the figure gets for each part at the start.</summary>
    public static Dictionary<string, string> skinnedBaseNames => SkinnedBases.Value;

    /// <summary>The items that the figure wears, by part.</summary>
    public Dictionary<string, FigurePart> targetSmr { get; } = [];

    /// <summary>Puts an offered item on the figure in place of one of its parts.</summary>
    public void ChangePart(string part, string item)
    {
        var offered = data[part][item];
        var worn = targetSmr[part];
        worn.bones = [.. offered.bones.Select(bone => hips.Find(own => own.Name == bone.Name)).OfType<SceneObject>()];
        worn.art = offered.art;
        worn.pieces = offered.pieces;
        worn.material = offered.material;
        if (target.Get<Figure>() is not { Art: { } art } figure || worn.art == null) return;

        figure.Art = new FigureArt(art.Sheet.Wearing(worn.art.Sheet, worn.pieces));
        figure.Material = worn.material ?? figure.Material;
    }

    protected override void OnCreated()
    {
        // These are the names of the objects that offer the figure's first parts.
        foreach (var part in new[] { "Object003", "Object002", "Object004", "body", "Object001", "foot" })
            skinnedBaseNames.TryAdd(part, part);
    }

    protected override void OnStarted()
    {
        source.GetAllInTree<FigurePart>(includeInactive: true).ForEach(Offer);
        hips = [.. target.SelfAndDescendants().Where(thing => thing.IsActive)];
        foreach (var part in data.Keys)
        {
            if (skinnedBaseNames.TryGetValue(part, out var item)) ChangePart(part, item);
        }
    }

    private void Offer(FigurePart supplier)
    {
        var part = supplier.Owner.Name.Split('?')[0];
        if (data.TryAdd(part, new() { [part] = supplier })) targetSmr[part] = new SceneObject(part, target).Add<FigurePart>();
        else EngineLog.Warning($"{supplier.Owner} is left out: another object supplies {part}");
    }
}
