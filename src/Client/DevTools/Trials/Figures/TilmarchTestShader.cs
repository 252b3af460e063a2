namespace Yorunami.Client;

/// <summary>Finds the figure with whose material one can try a shader.</summary>
public sealed class TilmarchTestShader : Component
{
    public Figure? skinnedMeshRenderer { get; private set; }

    protected override void OnStarted() => skinnedMeshRenderer = Owner.GetInTree<Figure>();
}
