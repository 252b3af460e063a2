namespace Yorunami.Engine;

/// <summary>Draws those pieces of its object's effect that belong behind a figure.</summary>
internal sealed class ParticleBackdrop : Renderer
{
    public override Vector3 SortingPoint => Transform.Position + ParticleEffect.LayerGap;

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (Get<ParticleEffect>() is { IsRunning: true, IsOnCanvas: false } effect)
            effect.DrawLayer(painter, view, alpha, behind: true);
    }
}
