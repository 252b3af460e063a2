namespace Yorunami.Client;

/// <summary>
/// The month's stamp card. It comes after the other cards of the login bonus. Its stamp needs no request: the player has got it
/// with the login.
/// </summary>
public sealed partial class LoginBonusControl : BonusCardView
{
    private const int Days = 24, Blinks = 7;
    private const float BlinkSeconds = 0.5f;

    [Wired] public Text heading = null!, textResetTime = null!;

    /// <summary>A note that blinks if the card is full.</summary>
    [Wired] public AlphaGroup textBg = null!;

    public static void OpenMonthsCard(bool fadesIn) =>
        InstantiateController.Open<LoginBonusControl>(PrefabPaths.LOGIN_BONUS, view => view.FadesIn = fadesIn);

    public override IViewAnimation? PlayMoveOutAnimation() => PlayMoveOutAnimation(Owner.Add<AlphaViewAnimation>());

    protected override void initItems()
    {
        heading.Value = LanguageManager.Get("bonusDailyCard", DayOf(Now).Month);
        textResetTime.Value = LanguageManager.Get("haishengtianchongzhi").Replace("@", $"{getResetDay()}");

        var records = MasterDataManage.All<MLoginBonusDaily>()
            .Where(record => record.index != 0 && isCurrentMonth(record.effectiveStartDt, record.effectiveEndDt))
            .OrderBy(record => record.index).Take(Days).ToList();

        // The login has already brought today's stamp, but loginBonusDailyCount doesn't include it.
        var stampsBeforeToday = DataManage.Player.loginBonusDailyCount;
        AddDays<BonusItemControl>(
            PrefabPaths.LOGIN_BONUS_ITEM_SMALL, records.Count, stampsBeforeToday,
            (item, day) => item.setInfo(records[day - 1], day, stampsBeforeToday));

        // Days with a login are still counted when the card is full. So the note is shown from the second day without a stamp on.
        ShowFullNote(stampsBeforeToday > Days);
    }

    protected override void onClose()
    {
        if (IsClosed) return;
        Close();
        GreetingSeenApi.Finish(Greeting.BonusCards);
        EngineEventManager.Post(EngineEventType.LOGIN_BONUS_COMPLETE_EVENT);
    }

    private void ShowFullNote(bool isShown)
    {
        textBg.Owner.SetActive(isShown);
        textBg.Alpha = 1;
        if (isShown)
            textBg.TweenAlpha(0, BlinkSeconds).Looped(Blinks, backAndForth: true).OnComplete(() => textBg.Owner.SetActive(false));
    }
}
