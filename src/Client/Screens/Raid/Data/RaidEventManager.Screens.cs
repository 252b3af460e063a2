namespace Yorunami.Client;

// The ways into the event, and what all its screens draw alike.
public sealed partial class RaidEventManager
{
    private RaidEventMypage? raidEventMypage, raidEventMapWorld;

    public RaidEventView? raidEventView { get; private set; }

    /// <summary>Until when rewards can be collected.</summary>
    public string Deadline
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

    /// <summary>Colours a boss's bar by how full it is.</summary>
    public static void SetBloodImg(GameImage bar) => bar.ResetSprite(UIIconFactory.RAID_EVENT, bar.Fill switch
    {
        >= 0.5f => "bossGauge_hp_raid",
        >= 0.2f => "bossGauge_hp_yellow_raid",
        _ => "bossGauge_hp_red_raid",
    });

    /// <summary>The button calls for help once, and is grey from then on.</summary>
    public static void SetHelpBtn(Button help, RaidEventData data)
    {
        Grey();
        help.SetClickCall(() =>
        {
            TapBtn();
            GetInstance().SetHelp(data, help.Owner, Grey);
        });
        if (data.isHelp) UiSound.Cancel();
        else TapBtn();

        void Grey()
        {
            if (help != null) help.AllowIf(!data.isHelp, () => LanguageManager.Get(IsThere() ? "raidHelpAskedBefore" : "raidBoss13"));
        }

        bool IsThere() => data.SurTime > 0 && GetInstance().CanBeFought(data);
    }

    public void TryShowRaidEvent(GameView? parent) =>
        raidEventView = InstantiateController.Open<RaidEventView>(PrefabPaths.RAIDEVENTVIEW, view => view.SerParent(parent));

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
        if (SocietyId <= 0 || (SurFindTime <= 0 && !(IsLastDay && UncollectedRewards > 0)))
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
        ShowBanners();
        InitBaseData();
    }

    // What was pushed while the line was broken has not been heard.
    private void OnNewLogin(EngineEvent _)
    {
        initialised = 0;
        InitBaseData();
    }

    private void OnExitGuild(object?[] _)
    {
        // The next guild has bosses of its own.
        initialised = 0;
        Fightable.Clear();
        raidEventMypage?.End();
        raidEventMapWorld?.End();
        if (GameView.TryGetView<RaidEventView>() is { Owner.IsActive: true } view) view.Close();
    }
}
