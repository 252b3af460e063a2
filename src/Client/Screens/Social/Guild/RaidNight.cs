namespace Yorunami.Client;

/// <summary>Tonight's raid: who waits there, how long it lasts, and what the guild has done.</summary>
public sealed class RaidNight : GuildPanel
{
    private const int PointsOfLamp = 1000;

    [Wired] public FigureStand boss = null!;
    [Wired] public Text bossName = null!, timeLeft = null!, rank = null!, points = null!;

    /// <summary>The guild's penlights, and their colours in turn.</summary>
    [Wired] public List<Image> lamps = [];
    public List<Color> lit = [];

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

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

    // Until somebody has found one, nobody knows who it will be.
    private void ShowBoss()
    {
        var found = Raid.cache[RaidEventStatus.canFight].Find(each => each.SurTime > 0)?.baseData;
        var shown = found ?? MasterDataManage.All<MRaidBoss>().First();
        boss.Tint = Palette.Shadow;
        boss.Show(shown.mEnemy.structureData);
        bossName.Value = found?.name ?? LanguageManager.Get("guildRaidUnknown");
    }

    private void ShowStanding()
    {
        timeLeft.Value = RaidWords.TimeLeft(Raid.SurTime);
        (rank.Value, points.Value) = (RaidWords.Place(Raid.societyRanking), RaidWords.Points(Raid.guildPt));
        foreach (var (place, lamp) in lamps.Index())
            if (place < Raid.guildPt / PointsOfLamp) lamp.Color = lit[place % lit.Count];
    }
}
