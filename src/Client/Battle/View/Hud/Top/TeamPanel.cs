namespace Yorunami.Client;

/// <summary>Shows a side's <see cref="TeamBar"/> and a lamp for each of its units. The lamps of dead units are out.</summary>
public sealed class TeamPanel : Component
{
    private static readonly Color Out = Color.FromRgb(0x4A3F78);
    private static readonly Vector3 Mirrored = new(-1, 1, 1);

    public bool isFriend;

    /// <summary>The colour of a living unit's lamp.</summary>
    public Color alive;

    [Wired] public GameImage leader = null!, partner = null!;
    [Wired] public Text title = null!, standing = null!;
    [Wired] public Gauge hp = null!;
    [Wired] public Counter share = null!;
    [Wired] public List<Image> lamps = [];

    /// <summary>The parts with text or faces. On the right side the panel is mirrored, but these are not.</summary>
    [Wired] public List<Transform> upright = [];

    private IReadOnlyList<BattleHero> units = [];

    private TeamBar Bar => isFriend ? BattleUIManage.Running.FriendBar : BattleUIManage.Running.EnemyBar;

    protected override void OnStarted()
    {
        units = (isFriend ? BattleManage.Running.friendTroops : BattleManage.Running.enemyTroops).GetHeros();
        var firstUnits = units.Select(unit => unit.mUnitLogic.unitData).DistinctBy(data => data.playerId).ToList();
        ShowPlayer(leader, Bar.IconUrl, firstUnits.FirstOrDefault());
        ShowPlayer(partner, Bar.PartnerIconUrl, BattleUIManage.Running.pvpTypeIs2v2 ? firstUnits.ElementAtOrDefault(1) : null);
        if (isFriend) return;

        Transform.LocalScale = Mirrored;
        upright.ForEach(part => part.LocalScale = Mirrored);
    }

    protected override void OnLateFrame()
    {
        title.Value = Bar.Name;
        standing.Value = Bar.ArenaClass;
        hp.Show(Bar.Fill);
        share.Show((int)MathF.Ceiling(Bar.Fill * 100));
        for (var i = 0; i < lamps.Count; i++)
        {
            lamps[i].Enabled = i < units.Count;
            lamps[i].Color = i < units.Count && !units[i].HasFallen ? alive : Out;
        }
    }

    private static void ShowPlayer(GameImage image, string iconUrl, UserUnitData? firstUnit)
    {
        image.Owner.SetActive(firstUnit is not null);
        if (firstUnit is null) return;

        if (iconUrl == "") UIIconFactory.GetUnitIcon(firstUnit.mUnitId, image, isBattle: true);
        else UIIconFactory.GetUserIcon(iconUrl, image, sex: 0); // The sex only matters for a player without a picture.
    }
}
