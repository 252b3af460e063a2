namespace Yorunami.Client;

/// <summary>
/// Puts parts of other figures on a figure. The name of an object that offers a part begins with the part's name, as in
/// "body?homura".
/// </summary>
public sealed class RestructuringModel : Component
{
    private static readonly PerHost<Dictionary<string, string>> SkinnedBases = new(() => []);

    /// <summary>The object with the offered parts, and the one with the figure that gets them.</summary>
    public SceneObject source = null!, target = null!;

    // The offered parts, by the name of the part that they replace, and then by their own name. Each part has only one offer,
    // under its own name.
    private readonly Dictionary<string, Dictionary<string, FigurePart>> data = [];

    // The active objects of the figure that gets the parts. Its joints are among them.
    private List<SceneObject> hips = [];

    /// <summary>For each part of the figure, the name of the offered part that replaces it at the start.</summary>
    public static Dictionary<string, string> skinnedBaseNames => SkinnedBases.Value;

    /// <summary>The parts that the figure wears, by name.</summary>
    public Dictionary<string, FigurePart> targetSmr { get; } = [];

    /// <summary>Replaces a part of the figure by an offered one.</summary>
    /// <param name="item">The name of the offered part.</param>
    public void ChangePart(string part, string item)
    {
        var offered = data[part][item];
        var worn = targetSmr[part];

        // The figure's own joints replace the offered part's joints by name. A joint that the figure lacks is left out.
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
        // The legs, the arms, what the figure wears, the trunk, the hair and the feet.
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
        var isFirst = data.TryAdd(part, new() { [part] = supplier });
        if (!isFirst)
        {
            EngineLog.Warning($"{supplier.Owner} is left out: another object supplies {part}");
            return;
        }

        // The figure gets an empty part, into which ChangePart copies the offered one.
        targetSmr[part] = new SceneObject(part, target).Add<FigurePart>();
    }
}
