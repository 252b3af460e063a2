using System.Globalization;

namespace Yorunami.Client;

/// <summary>The beginners' card and then the special one, each if it applies. The month's card follows.</summary>
public sealed class LoginBonusSpecailControl : BonusCardView
{
    public const int Days = 7;

    [Wired] public SceneObject imgTittleSp = null!, imgTittleNew = null!;

    private CampaignCard? beginner, special;

    public bool isNewPlayer => beginner is not null;

    private static IEnumerable<MLoginBonusSpecial> Running => MasterDataManage.All<MLoginBonusSpecial>().Where(record =>
        getTimeByString(record.effectiveStartDt) <= getNowTime() && getNowTime() <= getTimeByString(record.effectiveEndDt));

    public static bool isSpecailBonusOpened() => DataManage.Player.loginBonusSpecialCount < Days && Running.Any();

    /// <summary>Today as a number such as 20260401.</summary>
    public static int getNowTime() => Now.Year * 10000 + Now.Month * 100 + Now.Day;

    public static int getTimeByString(string str) =>
        int.Parse(str.Split(' ', StringSplitOptions.RemoveEmptyEntries)[0].Replace("-", ""), CultureInfo.InvariantCulture);

    public static int resetDayToEndDate(string EndDt) => DaysUntil(LoginBonusControl.DateOf(EndDt));

    public static CampaignCard BeginnersCard() => new(
        [.. MasterDataManage.All<MLoginBonusBegin>().Take(Days)
            .Select(day => DayOf(day, day.imageResourceName, day.reward_count))],
        DataManage.Player.loginBonusBeginCount);

    /// <summary>None while no special bonus is to be had.</summary>
    public static CampaignCard? SpecialCard() => isSpecailBonusOpened()
        ? new([.. Running.Take(Days).Select(day => DayOf(day, day.imageResourceName, day.reward_count))],
            DataManage.Player.loginBonusSpecialCount)
        : null;

    public static void OpenCards(CampaignCard? beginner, CampaignCard? special) =>
        InstantiateController.Open<LoginBonusSpecailControl>(
            PrefabPaths.LOGIN_BONUS_SPECAIL, view => (view.beginner, view.special, view.FadesIn) = (beginner, special, true));

    public static void sendGetLoginBonusSpecial() => LoginBonusControl.sendGetLoginBonusSpecial();

    public static void sendGetLoginBonusBegin() => LoginBonusControl.sendGetLoginBonusBegin();

    public void setIsNewPlayerBonus(bool newPlayer) => beginner = newPlayer ? beginner ?? BeginnersCard() : null;

    /// <summary>The days until the shown card ends.</summary>
    public int getResetDay() => isNewPlayer
        ? DaysUntil(GlobalManager.GetTime(DataManage.Player.tutorialEndTime)
            .AddDays(MasterDataManage.All<MLoginBonusBegin>().Count()))
        : Running.Select(record => resetDayToEndDate(record.effectiveEndDt)).FirstOrDefault();

    protected override void initItems()
    {
        Log.Warning("isNewPlayer:" + isNewPlayer);
        imgTittleNew.SetActive(isNewPlayer);
        imgTittleSp.SetActive(!isNewPlayer);
        var (days, stamps) = beginner ?? special!;
        AddDays<BonusItemSpecailControl>(
            PrefabPaths.LOGIN_BONUS_ITEM_SPECAIL, days.Count, stamps, (item, day) => item.setInfo(days[day - 1], day, stamps));
        if (!isNewPlayer) curItem?.showClearEffect();
    }

    protected override void onClose()
    {
        if (IsClosed) return;
        if (isNewPlayer && special is not null)
        {
            setIsNewPlayerBonus(false);
            UiSound.Swipe();
            Init();
            return;
        }

        Close();
        LoginBonusControl.OpenCard(fadesIn: false);
    }

    private static CampaignCard.Day DayOf(DataBase record, string picture, int amount) => new(record.name, picture, amount);

    private static int DaysUntil(DateTime end) => (int)Math.Round((end - Now).TotalDays);
}
