namespace Yorunami.Client;

/// <summary>
/// A bar that compares the red and the white camp by their members or points, with a mark on the player's own side.
/// </summary>
public sealed class ArenaRWBar : Component
{
    [Wired] public Text rTxt = null!, wTxt = null!;
    [Wired] public Image rBar = null!;
    public Transform? vsIcon;
    public SceneObject? leftMeIcon, rightMeIcon;

    public Counter? rCountTxt, wCountTxt;

    /// <summary>The bar's width.</summary>
    public float size = 434;

    // The share of the red camp, from 0 to 1. It is null until the totals are known.
    private float? redShare;

    /// <summary>The totals of both camps together.</summary>
    public int maxMember { get; private set; }

    public void Refresh()
    {
        if (DataManage.GetInstance().redWhiteData is { } camps) SetMemberNum(camps.red, camps.white);
    }

    /// <summary>Shows the totals of the camps: their members or, after the end of a week, their points.</summary>
    public void SetMemberNum(int red, int white)
    {
        maxMember = red + white;
        redShare = maxMember == 0 ? 0.5f : (float)red / maxMember;
        ShowShare(redShare.Value);
        rCountTxt?.Show(red);
        wCountTxt?.Show(white);
        RefreshMeIcon();
    }

    public void RefreshMeIcon() => RefreshMeIcon(DataManage.Player.pvpRedWhite);

    public void RefreshMeIcon(int camp)
    {
        leftMeIcon?.SetActive(camp == (int)EColourBattleType.RED);
        rightMeIcon?.SetActive(camp == (int)EColourBattleType.WHITE);
    }

    /// <summary>Moves the border between the camps from the middle of the bar to its place.</summary>
    public Tween RunFromMiddle(float seconds)
    {
        ShowShare(0.5f);
        return Tween.Number(this, 0.5f, redShare ?? 0.5f, seconds, ShowShare).Eased(Ease.InOutSine);
    }

    protected override void OnStarted()
    {
        // The bar may already show the totals of a finished week, which have to stay.
        if (redShare is null) Refresh();
    }

    private void ShowShare(float share)
    {
        var percent = (int)MathF.Round(share * 100);
        rBar.Fill = share;
        rTxt.Value = $"{percent}%";
        wTxt.Value = $"{100 - percent}%";
        vsIcon?.LocalPosition = vsIcon.LocalPosition with { X = (share - 0.5f) * size };
    }
}
