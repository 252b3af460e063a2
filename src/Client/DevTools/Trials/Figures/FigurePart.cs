namespace Yorunami.Client;

/// <summary>Some pieces of a jointed figure, which another can wear: all heroes share one skeleton.</summary>
public sealed class FigurePart : Component
{
    /// <summary>The figure that the pieces come from; unless set, the one on this object.</summary>
    public FigureArt? art;

    /// <summary>How the names of the pieces begin: "hair", "trunk", "arm", "leg", "foot", "wear".</summary>
    public string pieces = "";

    /// <summary>The objects that stand for the joints which carry the pieces.</summary>
    public List<SceneObject> bones = [];
    public Material? material;

    protected override void OnCreated() => art ??= Get<Figure>()?.Art;
}
