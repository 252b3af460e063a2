namespace Yorunami.Client;

/// <summary>Finds the figure on whose material a shader is to be tried.</summary>
public sealed class TilmarchTestShader : Component
{
    public Figure? skinnedMeshRenderer { get; private set; }

    protected override void OnStarted() => skinnedMeshRenderer = Owner.GetInTree<Figure>();
}
