namespace Yorunami.Client;

/// <summary>
/// The title before a match of two against two. The cards of the four players fly in around the mark "VS", and stay until all
/// players are ready.
/// </summary>
public sealed class PVPStageTitle : Component
{
    private const float DimAlpha = 0.7f;

    [Wired] public AlphaGroup cont = null!, bgImg = null!, rotationImg = null!, vsImg = null!;

    /// <summary>The cards of the player, the partner and the two opponents, in this order.</summary>
    [Wired] public List<PVPPlayerInfoItem> cards = [];

    [Wired] public List<FigureStand> stands = [];
    public float leftStartPoint = -200, rightStartPoint = 200, upPoint = 100, downPoint = -100;

    /// <summary>How many seconds the title takes to appear or disappear.</summary>
    public float speed = 0.4f;

    /// <summary>The second card of each side starts this many seconds after the first card.</summary>
    public float playerShowDelay = 0.1f;
    public Vector3 rotationMaxScale = new(3);

    /// <summary>Whether the picture behind "VS" turns. At present nothing switches this on.</summary>
    public bool isRotation;

    private Action? CallBackFun;

    private float CardSeconds => speed - playerShowDelay;

    public void Show(PVPUserData p1, PVPUserData p2, PVPUserData p3, PVPUserData p4, Action? callBack)
    {
        CallBackFun = callBack;
        Owner.SetActive(true);
        foreach (var (index, player) in new[] { p1, p2, p3, p4 }.Index())
        {
            cards[index].SetData(player);
            stands[index].Show(player.leader?.structureData);
            cards[index].Transform.LocalPosition = new Vector3(OutsideXOf(index), index % 2 == 0 ? upPoint : downPoint, 0);
            cards[index].Get<AlphaGroup>()!.Alpha = 0;
            MoveCard(index, x: 0, alpha: 1);
        }

        ShowShrinking(rotationImg, speed);
        ShowShrinking(vsImg, CardSeconds);
        cont.Alpha = bgImg.Alpha = 1;
        bgImg.TweenAlpha(DimAlpha, speed).OnComplete(ShowEndEvent);
    }

    public void Hide()
    {
        isRotation = false;
        foreach (var mark in new[] { rotationImg, vsImg })
        {
            mark.Transform.TweenScale(rotationMaxScale, speed);
            mark.TweenAlpha(0, speed);
        }

        for (var index = 0; index < cards.Count; index++) MoveCard(index, OutsideXOf(index), alpha: 0);
        cont.TweenAlpha(0, speed).OnComplete(HideEndEvent);
    }

    protected override void OnFrame()
    {
        if (isRotation) rotationImg.Transform.LocalAngles += Vector3.UnitZ;
    }

    private float OutsideXOf(int index) => index < 2 ? leftStartPoint : rightStartPoint;

    private void MoveCard(int index, float x, float alpha)
    {
        var delay = index % 2 * playerShowDelay;
        cards[index].Transform.TweenLocalX(x, CardSeconds).Delayed(delay);
        cards[index].Get<AlphaGroup>()!.TweenAlpha(alpha, CardSeconds).Delayed(delay);
    }

    private void ShowShrinking(AlphaGroup mark, float shrinkSeconds)
    {
        mark.Transform.LocalScale = rotationMaxScale;
        mark.Alpha = 0;
        mark.Transform.TweenScale(1, shrinkSeconds).Eased(Ease.InBack);
        mark.TweenAlpha(1, speed);
    }

    private void ShowEndEvent() => CallBackFun?.Invoke();

    private void HideEndEvent() => Owner.SetActive(false);
}
