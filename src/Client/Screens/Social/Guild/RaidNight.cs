namespace Yorunami.Client;

/// <summary>The poster of the raid event.</summary>
public sealed class RaidNight : GuildPanel
{
    private const int PointsPerLamp = 1000;

    [Wired] public FigureStand boss = null!;
    [Wired] public Text bossName = null!, timeLeft = null!, rank = null!, points = null!;
    [Wired] public List<Image> lamps = [];

    public List<Color> litColours = [];

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    private static MRaidBoss? FirstBossToFight =>
        Raid.cache[RaidEventStatus.canFight].Find(each => each.SurTime > 0)?.baseData;

    public void Enter()
    {
        UiSound.Tap();
        Raid.TryShowRaidEvent(GameView.TryGetView<GuildControl>());
    }

    protected override void OnStarted()
    {
        Listeners.Add(EngineEventType.RAID_NEW_STANDING, _ => Show());
        Show();
    }

    private void Show()
    {
        ShowBoss();
        ShowStanding();
    }

    private void ShowBoss()
    {
        // The poster shows only the shadow of a boss. Until the guild has found a boss, this is the shadow of the first boss in
        // the table, and the name is unknown.
        var found = FirstBossToFight;
        var shown = found ?? MasterDataManage.All<MRaidBoss>().First();
        boss.Tint = Palette.Shadow;
        boss.Show(shown.mEnemy.structureData);
        bossName.Value = found?.name ?? LanguageManager.Get("guildRaidUnknown");
    }

    private void ShowStanding()
    {
        timeLeft.Value = RaidWords.TimeLeft(Raid.SurTime);
        rank.Value = RaidWords.Place(Raid.societyRanking);
        points.Value = RaidWords.Points(Raid.guildPt);
        var litLamps = Raid.guildPt / PointsPerLamp;
        foreach (var (place, lamp) in lamps.Index())
        {
            // The other lamps keep the colour from the template, in which no lamp is lit.
            if (place < litLamps) lamp.Color = litColours[place % litColours.Count];
        }
    }
}
