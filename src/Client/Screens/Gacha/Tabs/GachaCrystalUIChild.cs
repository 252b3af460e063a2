using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// A gacha on the tab for crystals. It shows the gacha's banner and, while it is chosen, also the probabilities and the button
/// that draws.
/// </summary>
public sealed class GachaCrystalUIChild : Component
{
    public const float Pitch = 156;

    private const float SmallScale = 0.88f, BlinkSeconds = 0.5f;

    private const int LastVisibleRow = GachaCrystalUI.BannersInView - 1;

    [Wired] public DrawButton GachaBtn = null!;
    [Wired] public GachaBanner banner = null!;
    [Wired] public AlphaGroup card = null!;
    [Wired] public Image chosenRim = null!;
    [Wired] public Text descriptionTxt = null!, surTime = null!;
    [Wired] public Button tipBtn = null!;
    [Wired] public SceneObject details = null!;

    /// <summary>From five stars down.</summary>
    [Wired] public List<Text> rateTxts = [];

    private (float Row, float RowsFromChosen, float Scrolled)? lastArrangement;

    public MGacha? gachaData { get; private set; }

    private GachaCrystalUI Tab => Owner.GetInParents<GachaCrystalUI>()!;

    /// <summary>
    /// The text that says until when a gacha is open. It is empty if the gacha doesn't show that. For the beginners' gacha, the
    /// text also says how many draws are left.
    /// </summary>
    public static string TimeLeftOf(MGacha gacha)
    {
        if (gacha.IsForBeginners) return TimeLeftForBeginners(gacha);

        var end = gacha.finalEndTime;
        if (!gacha.isShowLimiteTime || SaleDates.IsEndless(end)) return "";

        var left = end - GlobalManager.GetInstance().NowDateTime;
        if (left.TotalDays > 1)
        {
            var start = DateTime.Parse(gacha.startTime, CultureInfo.InvariantCulture);
            return $"{SaleDates.MonthWithYearIfNeeded(start)}/{start.Day}~{SaleDates.MonthWithYearIfNeeded(end)}/{end.Day}";
        }

        return left.TotalHours > 1
            ? LanguageManager.Get("gachaHoursLeft", (int)left.TotalHours)
            : LanguageManager.Get("gachaMinutesLeft", (int)left.TotalMinutes);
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
        RefreshBannerIcon(index: 0);
    }

    public void RefreshBannerIcon(int index) => banner.Show(gachaData, index);

    public void SetChosen(bool isChosen)
    {
        GachaBtn.Owner.SetActive(isChosen && gachaData is not null);
        details.SetActive(isChosen && gachaData is not null);
    }

    /// <param name="row">The row in which the banner stands: 0 is the first visible row, and 0.5 is between two rows.</param>
    /// <param name="scrolled">
    /// How far the list is scrolled. This object is moved back by the same distance, so that its draw button stays in place.
    /// </param>
    public void Arrange(float row, float rowsFromChosen, float scrolled)
    {
        if (lastArrangement == (row, rowsFromChosen, scrolled)) return;
        lastArrangement = (row, rowsFromChosen, scrolled);
        var nearness = Math.Max(1 - Math.Abs(rowsFromChosen), 0);
        Transform.AnchoredPosition = new Vector2(0, -scrolled);
        card.Transform.AnchoredPosition = new Vector2(0, -row * Pitch);
        card.Transform.LocalScale = new Vector3(float.Lerp(SmallScale, 1, nearness));
        card.Tint = Color.Lerp(Palette.GlassMinor, Color.White, nearness);

        // When a banner leaves the visible rows, it fades within half a row.
        card.Alpha = Math.Clamp(1 + 2 * Math.Min(row, LastVisibleRow - row), 0, 1);
        card.Owner.SetActive(card.Alpha > 0 && gachaData is not null);
        chosenRim.Alpha = nearness;
    }

    public void OnGachaEvent() => Ask(multipleFlg: false);

    public void OnGachaMultipleEvent() => Ask(multipleFlg: true);

    public void OnTipEvent() => GachaUI.PressTipBtn();

    protected override void OnStarted() =>
        Tween.Number(this, 1, 0, BlinkSeconds, alpha => surTime.Alpha = alpha).Eased(Ease.InCirc).Looped(backAndForth: true);

    private static string TimeLeftForBeginners(MGacha gacha)
    {
        var draws = GachaManager.GetInstance().surCount;
        var end = gacha.finalEndTime;
        var left = end - GlobalManager.GetInstance().NowDateTime;

        // The beginners' gacha ends within a few days, so its date needs no year.
        if (left.TotalDays > 1) return LanguageManager.Get("gachasur1", draws, $"{end.Month}/{end.Day}");
        return left.TotalHours > 1
            ? LanguageManager.Get("gachasur2", draws, (int)left.TotalHours)
            : LanguageManager.Get("gachasur3", draws, (int)left.TotalMinutes);
    }

    private static void TellUsedUp() => MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("ガチャ回数は足りません。"));

    private void OnDrawBtn() => Ask(gachaData is { multipleFlg: true });

    private void OnCard() => Tab.Choose(this);

    private void Ask(bool multipleFlg)
    {
        // After TellChoice, the manager's gachaData is this gacha, unless this gacha has closed meanwhile.
        var manager = GachaManager.GetInstance();
        Tab.TellChoice();

        if (manager.IsUsedUp(gachaData)) TellUsedUp();
        else if (manager.gachaData != gachaData) GachaManager.TellClosed();
        else GachaBtn.Ask(multipleFlg);

        // If a gacha has closed, this removes its banner. While a draw is under way, this does nothing.
        Tab.limite_shop_refresh();
    }
}
