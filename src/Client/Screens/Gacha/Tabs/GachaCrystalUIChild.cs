using System.Globalization;

namespace Yorunami.Client;

/// <summary>One crystal gacha: its banner and, while it is the chosen one, its rates and its draw button.</summary>
public sealed class GachaCrystalUIChild : Component
{
    public const float Pitch = 156;

    private const float SmallScale = 0.88f, LastRow = 2, BlinkSeconds = 0.5f;

    [Wired] public DrawButton GachaBtn = null!;
    [Wired] public GachaBanner banner = null!;
    [Wired] public AlphaGroup card = null!;
    [Wired] public Image chosenRim = null!;
    [Wired] public Text descriptionTxt = null!, surTime = null!;
    [Wired] public Button tipBtn = null!;
    [Wired] public SceneObject details = null!;

    /// <summary>From five stars down.</summary>
    [Wired] public List<Text> rateTxts = [];

    private (float, float, float)? arranged;

    public MGacha? gachaData { get; private set; }

    private GachaCrystalUI Tab => Owner.GetInParents<GachaCrystalUI>()!;

    /// <summary>Empty for a gacha that shows no limit. Only the beginners' has a number of draws.</summary>
    public static string TimeLeftOf(MGacha gacha)
    {
        var (draws, end) = (GachaManager.GetInstance().surCount, gacha.finalEndTime);
        if (!gacha.IsLimited && (!gacha.isShowLimiteTime || SaleDates.IsEndless(end))) return "";
        var left = end - GlobalManager.GetInstance().NowDateTime;
        var (hours, minutes) = ((int)left.TotalHours, (int)left.TotalMinutes);
        if (gacha.IsLimited)
        {
            return left.TotalDays > 1 ? LanguageManager.Get("gachasur1", draws, $"{end.Month}/{end.Day}")
                : left.TotalHours > 1 ? LanguageManager.Get("gachasur2", draws, hours)
                : LanguageManager.Get("gachasur3", draws, minutes);
        }

        var start = DateTime.Parse(gacha.startTime, CultureInfo.InvariantCulture);
        return left.TotalDays > 1 ? $"{SaleDates.MonthOf(start)}/{start.Day}~{SaleDates.MonthOf(end)}/{end.Day}"
            : left.TotalHours > 1 ? LanguageManager.Get("gachaHoursLeft", hours)
            : LanguageManager.Get("gachaMinutesLeft", minutes);
    }

    public void InitData(MGacha? gacha)
    {
        gachaData = gacha;
        GachaBtn.Show(gacha);
        card.Owner.SetActive(gacha is not null);
        if (gacha is null)
        {
            Log.Warning("没有满足当前时段的红宝石Gacha数据");
            return;
        }
        surTime.Value = TimeLeftOf(gacha);
        surTime.Owner.Parent!.SetActive(surTime.Value != "");
        tipBtn.Owner.SetActive(gacha.webPageUrl != "");
        descriptionTxt.Value = gacha.description;
        foreach (var (index, rate) in rateTxts.Index()) rate.Value = gacha.RateOf(GachaProbabilityPanel.MostStars - index) + "%";
        RefreshBannerIcon(0);
    }

    public void RefreshBannerIcon(int index) => banner.Show(gachaData, index);

    public void SetChosen(bool isChosen)
    {
        GachaBtn.Owner.SetActive(isChosen && gachaData is not null);
        details.SetActive(isChosen && gachaData is not null);
    }

    /// <param name="row">Its place among the banners in view.</param>
    /// <param name="distance">From the choice, in banners.</param>
    /// <param name="scrolled">The way of the content, which the draw button doesn't follow.</param>
    public void Arrange(float row, float distance, float scrolled)
    {
        if (arranged == (row, distance, scrolled)) return;
        arranged = (row, distance, scrolled);
        var nearness = Math.Max(1 - Math.Abs(distance), 0);
        Transform.AnchoredPosition = new Vector2(0, -scrolled);
        card.Transform.AnchoredPosition = new Vector2(0, -row * Pitch);
        card.Transform.LocalScale = new Vector3(float.Lerp(SmallScale, 1, nearness));
        card.Tint = Color.Lerp(Palette.GlassMinor, Color.White, nearness);
        card.Alpha = Math.Clamp(1 + 2 * Math.Min(row, LastRow - row), 0, 1);
        card.Owner.SetActive(card.Alpha > 0 && gachaData is not null);
        chosenRim.Alpha = nearness;
    }

    public void OnGachaEvent() => Ask(multipleFlg: false);

    public void OnGachaMultipleEvent() => Ask(multipleFlg: true);

    public void OnTipEvent() => GachaUI.PressTipBtn();

    protected override void OnStarted() =>
        Tween.Number(this, 1, 0, BlinkSeconds, alpha => surTime.Alpha = alpha).Eased(Ease.InCirc).Looped(backAndForth: true);

    private void OnDrawBtn() => Ask(gachaData is { multipleFlg: true });

    private void OnCard() => Tab.Choose(this);

    private void Ask(bool multipleFlg)
    {
        var manager = GachaManager.GetInstance();
        Tab.TellChoice();
        if (gachaData is { IsLimited: true } && manager.surCount < 1)
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("ガチャ回数は足りません。"));
        else if (manager.gachaData != gachaData) GachaManager.TellClosed();
        else GachaBtn.Ask(multipleFlg);
        Tab.limite_shop_refresh();
    }
}
