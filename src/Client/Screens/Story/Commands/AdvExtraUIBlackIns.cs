namespace Yorunami.Client;

/// <summary>The dark sheet that covers the stage right behind a picture.</summary>
public sealed class AdvExtraUIBlackIns : SortedNode
{
    private const int Raise = 2000, OverAll = 5000;
    private const float FadeSeconds = 0.2f;

    private static readonly Color Dark = Color.Black.WithAlpha(0.6f);

    private static readonly PerHost<AdvExtraUIBlackIns?> Kept = new();

    private NovelGraphic? oldAdo, oldAdo1;

    public static AdvExtraUIBlackIns Instance
    {
        get
        {
            ref var instance = ref Kept.Value;
            if (instance != null) return instance;
            instance = new SceneObject(nameof(bgSPRenderer)).Add<AdvExtraUIBlackIns>();
            instance.Owner.Keep();
            instance.CreateBGSprite();
            return instance;
        }
    }

    public Image bgSPRenderer { get; private set; } = null!;

    public static void LayerHighLight(NovelGraphic picture, int delta) => picture.SortingOrder += delta;

    public void CreateBGSprite()
    {
        bgSPRenderer = Owner.GetOrAdd<Image>();
        (bgSPRenderer.Color, bgSPRenderer.Touchable, bgSPRenderer.Enabled) = (Dark, false, false);
        Transform.Size = Canvas.Size;
    }

    public void ShowBGSpriteWithObj(NovelGraphic? picture, NovelGraphic? second = null)
    {
        bgSPRenderer.Enabled = true;
        Tween.Number(this, 0, 1, FadeSeconds, alpha => bgSPRenderer.RendererAlpha = alpha).Unscaled();
        if (picture == null)
        {
            SortingOrder = OverAll;
            return;
        }
        Lift(oldAdo = picture);
        if (second != null) Lift(oldAdo1 = second);
        SortingOrder = picture.SortingOrder - 1;
    }

    public void HideBGSprite()
    {
        Lower(oldAdo);
        Lower(oldAdo1);
        bgSPRenderer.Enabled = false;
    }

    // The pictures stay remembered; their order tells whether they have been lowered already.
    private static void Lower(NovelGraphic? picture)
    {
        if (picture != null && picture.SortingOrder >= Raise) LayerHighLight(picture, -Raise);
    }

    private void Lift(NovelGraphic picture)
    {
        Owner.SetParent(picture.Owner.Parent!.Parent);
        Owner.Layer = Owner.Parent!.Layer;
        LayerHighLight(picture, Raise);
    }
}
