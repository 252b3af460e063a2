namespace Yorunami.Client;

public sealed partial class RaidEventManager
{
    private RaidEventMypage? raidEventMypage, raidEventMapWorld;

    public RaidEventView? raidEventView { get; private set; }

    public string RewardDeadlineText
    {
        get
        {
            var end = GlobalManager.GetTime(endTime);
            return LanguageManager.Get("raidBoss4", $"{end.Month:00}", $"{end.Day:00}", $"{end.Hour:00}");
        }
    }

    public static void TapBtn() => UiSound.Tap();

    public static void SetBossIcon(GameImage img, RaidEventData data) =>
        img.ResetSprite(UIIconFactory.BATTLE_UNIT_ICON_ATLAS, data.baseData?.mEnemy.imageResourceName);

    public static void SetBossIconStyle(ElementIcon image, int index) => image.Show((EElementalType)index);

    public static void SetBloodImg(GameImage bar) => bar.ResetSprite(UIIconFactory.RAID_EVENT, bar.Fill switch
    {
        >= 0.5f => "bossGauge_hp_raid",
        >= 0.2f => "bossGauge_hp_yellow_raid",
        _ => "bossGauge_hp_red_raid",
    });

    /// <summary>Lets a button call the guild for help against a boss.</summary>
    public static void SetHelpBtn(Button help, RaidEventData data)
    {
        GreyIfAsked();
        help.SetClickCall(() =>
        {
            TapBtn();
            GetInstance().SetHelp(data, help.Owner, GreyIfAsked);
        });

        // The panel with the button appears with one of two sounds, by which the player hears whether a call is still possible.
        if (data.isHelp) UiSound.Cancel();
        else TapBtn();

        void GreyIfAsked()
        {
            if (help != null) help.AllowIf(!data.isHelp, WhyNot);
        }

        string WhyNot()
        {
            var canBeFought = data.SurTime > 0 && GetInstance().IsStillThere(data);
            return LanguageManager.Get(canBeFought ? "raidHelpAskedBefore" : "raidBoss13");
        }
    }

    public void TryShowRaidEvent(GameView? parent) =>
        raidEventView = InstantiateController.Open<RaidEventView>(PrefabPaths.RAIDEVENTVIEW, view => view.SerParent(parent));

    // Called with the home screen when it appears.
    private void CheckRaidEventMypage(object?[] sent)
    {
        if (sent is [MyPage home, ..]) ShowBanner<RaidEventMypage>(ref raidEventMypage, home, home.StoryBtn.Owner.Parent!);
    }

    private void CheckRaidEventWorldMap(object?[] sent)
    {
        if (sent is [MapWorldQuestScript map, ..]) ShowBanner<RaidEventMapWorld>(ref raidEventMapWorld, map, map.Owner);
    }

    private void ShowBanner<TBanner>(ref RaidEventMypage? banner, GameView screen, SceneObject parent)
        where TBanner : RaidEventMypage, new()
    {
        // After the time in which bosses are found, only rewards that are about to lapse still need the banner.
        var hasUse = SurFindTime > 0 || (IsLastDay && UncollectedRewards > 0);
        if (SocietyId <= 0 || !hasUse)
        {
            banner?.End();
            return;
        }

        if (banner == null || banner.Owner.Parent != parent)
        {
            banner = ResoucesManage.LoadPrefab(PrefabPaths.RAID_MYPAGE_PANAL, parent)?.Add<TBanner>();
            banner?.Init(screen.Transform);
        }

        banner?.SetData(FeverSeconds, () => TryShowRaidEvent(screen));
        banner?.View();
    }

    private void ShowBanners()
    {
        CheckRaidEventMypage([GameView.TryGetView<MyPage>()]);
        CheckRaidEventWorldMap([GameView.TryGetView<MapWorldQuestScript>()]);
    }

    private void OnJoinGuild(object?[] _)
    {
        // The event's times may still be known from an earlier guild. Then the banners needn't wait for the server.
        ShowBanners();
        InitBaseData();
    }

    // While the client was logged out, it has missed the server's messages. So everything is asked for again.
    private void OnNewLogin(EngineEvent _)
    {
        knownGuild = 0;
        InitBaseData();
    }

    private void OnExitGuild(object?[] _)
    {
        // The next guild has bosses of its own.
        knownGuild = 0;
        Fightable.Clear();
        raidEventMypage?.End();
        raidEventMapWorld?.End();
        if (GameView.TryGetView<RaidEventView>() is { Owner.IsActive: true } view) view.Close();
    }
}
