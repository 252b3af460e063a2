namespace Yorunami.Client;

/// <summary>A dark sheet that covers the stage of a story scene, so that a picture in front of it stands out.</summary>
public sealed class AdvExtraUIBlackIns : SortedNode
{
    private const int RaiseInFrontOfSheet = 2000, OrderInFrontOfAll = 5000;
    private const float FadeSeconds = 0.2f;

    private static readonly Color Dark = Color.Black.WithAlpha(0.6f);

    private static readonly PerHost<AdvExtraUIBlackIns?> Kept = new();

    private NovelGraphic? inFront, secondInFront;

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

    /// <summary>Moves a picture towards the front or, by a negative number, towards the back.</summary>
    public static void LayerHighLight(NovelGraphic picture, int delta) => picture.SortingOrder += delta;

    public void CreateBGSprite()
    {
        bgSPRenderer = Owner.GetOrAdd<Image>();
        bgSPRenderer.Color = Dark;
        bgSPRenderer.Touchable = false;
        bgSPRenderer.Enabled = false;
        Transform.Size = Canvas.Size;
    }

    /// <summary>Shows the sheet behind one or two pictures or, without a picture, in front of everything.</summary>
    public void ShowBGSpriteWithObj(NovelGraphic? picture, NovelGraphic? second = null)
    {
        bgSPRenderer.Enabled = true;
        Tween.Number(this, 0, 1, FadeSeconds, alpha => bgSPRenderer.RendererAlpha = alpha).Unscaled();
        if (picture == null)
        {
            SortingOrder = OrderInFrontOfAll;
            return;
        }

        inFront = picture;
        RaiseAboveSheet(picture);
        if (second != null)
        {
            secondInFront = second;
            RaiseAboveSheet(second);
        }

        SortingOrder = picture.SortingOrder - 1;
    }

    public void HideBGSprite()
    {
        PutBack(inFront);
        PutBack(secondInFront);
        bgSPRenderer.Enabled = false;
    }

    private static void PutBack(NovelGraphic? picture)
    {
        // The picture may have been put back already.
        if (picture != null && picture.SortingOrder >= RaiseInFrontOfSheet) LayerHighLight(picture, -RaiseInFrontOfSheet);
    }

    private void RaiseAboveSheet(NovelGraphic picture)
    {
        // Only what has the same parent is sorted together, and a layer is sorted by the order of its picture. So the sheet is
        // put beside the picture's layer.
        var layer = picture.Owner.Parent!;
        Owner.SetParent(layer.Parent);
        Owner.Layer = Owner.Parent!.Layer;

        LayerHighLight(picture, RaiseInFrontOfSheet);
    }
}
