namespace Yorunami.Client;

/// <summary>
/// Some pieces of a figure, such as its hair, which another figure can wear. That works because all figures have equal joints.
/// </summary>
public sealed class FigurePart : Component
{
    /// <summary>The art of the figure to which the pieces belong. Unless it is set, that is the figure on this object.</summary>
    public FigureArt? art;

    /// <summary>The beginning of the pieces' names: "hair", "trunk", "arm", "leg", "foot" or "wear".</summary>
    public string pieces = "";

    /// <summary>The objects that stand for the joints which carry the pieces.</summary>
    public List<SceneObject> bones = [];
    public Material? material;

    protected override void OnCreated() => art ??= Get<Figure>()?.Art;
}
