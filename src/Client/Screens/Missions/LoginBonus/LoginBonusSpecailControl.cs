using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// Shows the stamp card for beginners, and then the one for a special event. A card that the player doesn't have is left out.
/// The month's card follows.
/// </summary>
public sealed class LoginBonusSpecailControl : BonusCardView
{
    public const int Days = 7;

    [Wired] public SceneObject imgTittleSp = null!, imgTittleNew = null!;

    // The two stamp cards. A card is null if the player doesn't have it or has already closed it.
    private CampaignCard? beginner, special;

    /// <summary>Whether the card in sight is the one for beginners.</summary>
    public bool isNewPlayer => beginner is not null;

    // The table's rows of the special events that run now. Each row is a day on the event's stamp card.
    private static IEnumerable<MLoginBonusSpecial> Running => MasterDataManage.All<MLoginBonusSpecial>().Where(record =>
        getTimeByString(record.effectiveStartDt) <= getNowTime() && getNowTime() <= getTimeByString(record.effectiveEndDt));

    public static bool isSpecailBonusOpened() => DataManage.Player.loginBonusSpecialCount < Days && Running.Any();

    /// <summary>Today's date as a number such as 20260401.</summary>
    public static int getNowTime() => Now.Year * 10000 + Now.Month * 100 + Now.Day;

    /// <summary>The date of a text such as "2026-04-01 00:00:00" as a number such as 20260401.</summary>
    public static int getTimeByString(string str)
    {
        var date = str.Split(' ', StringSplitOptions.RemoveEmptyEntries)[0];
        return int.Parse(date.Replace("-", ""), CultureInfo.InvariantCulture);
    }

    public static int resetDayToEndDate(string EndDt) => DaysUntil(LoginBonusControl.DateOf(EndDt));

    public static CampaignCard BeginnersCard() => new(
        [.. MasterDataManage.All<MLoginBonusBegin>().Take(Days)
            .Select(day => DayOf(day, day.imageResourceName, day.reward_count))],
        DataManage.Player.loginBonusBeginCount);

    public static CampaignCard? SpecialCard()
    {
        if (!isSpecailBonusOpened()) return null;
        var days = Running.Take(Days).Select(day => DayOf(day, day.imageResourceName, day.reward_count));
        return new([.. days], DataManage.Player.loginBonusSpecialCount);
    }

    /// <summary>Shows the given cards, of which at least one must not be null.</summary>
    public static void OpenCards(CampaignCard? beginner, CampaignCard? special) =>
        InstantiateController.Open<LoginBonusSpecailControl>(PrefabPaths.LOGIN_BONUS_SPECAIL, view =>
        {
            view.beginner = beginner;
            view.special = special;
            view.FadesIn = true;
        });

    public static void sendGetLoginBonusSpecial() => LoginBonusControl.sendGetLoginBonusSpecial();

    public static void sendGetLoginBonusBegin() => LoginBonusControl.sendGetLoginBonusBegin();

    /// <summary>Chooses which card is shown next.</summary>
    /// <param name="newPlayer">True for the card for beginners, and false for the one for a special event.</param>
    public void setIsNewPlayerBonus(bool newPlayer)
    {
        if (newPlayer) beginner ??= BeginnersCard();
        else beginner = null;
    }

    /// <summary>The number of days until the card in sight ends.</summary>
    public int getResetDay()
    {
        if (!isNewPlayer) return Running.Select(record => resetDayToEndDate(record.effectiveEndDt)).FirstOrDefault();
        var start = GlobalManager.GetTime(DataManage.Player.tutorialEndTime);
        return DaysUntil(start.AddDays(MasterDataManage.All<MLoginBonusBegin>().Count()));
    }

    protected override void initItems()
    {
        Log.Warning("isNewPlayer:" + isNewPlayer);
        imgTittleNew.SetActive(isNewPlayer);
        imgTittleSp.SetActive(!isNewPlayer);
        var (days, stamps) = beginner ?? special!;
        AddDays<BonusItemSpecailControl>(
            PrefabPaths.LOGIN_BONUS_ITEM_SPECAIL, days.Count, stamps, (item, day) => item.setInfo(days[day - 1], day, stamps));

        // On the card for a special event, the stamp is heard as soon as the card opens. So its effect is started here as well,
        // while imgMask still covers the card.
        if (!isNewPlayer) curItem?.showClearEffect();
    }

    protected override void onClose()
    {
        if (IsClosed) return;
        if (isNewPlayer && special is not null)
        {
            setIsNewPlayerBonus(newPlayer: false);
            UiSound.Swipe();
            Init();
            return;
        }

        Close();
        LoginBonusControl.OpenMonthsCard(fadesIn: false);
    }

    private static CampaignCard.Day DayOf(DataBase record, string picture, int amount) => new(record.name, picture, amount);

    private static int DaysUntil(DateTime end) => (int)Math.Round((end - Now).TotalDays);
}
