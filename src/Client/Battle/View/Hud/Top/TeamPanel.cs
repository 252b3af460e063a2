namespace Yorunami.Client;

/// <summary>A side's <see cref="TeamBar"/>, with a lamp for each unit that still stands.</summary>
public sealed class TeamPanel : Component
{
    private static readonly Color Out = Color.FromRgb(0x4A3F78);
    private static readonly Vector3 Mirrored = new(-1, 1, 1);

    public bool isFriend;
    public Color alive;

    [Wired] public GameImage leader = null!, partner = null!;
    [Wired] public Text title = null!, standing = null!;
    [Wired] public Gauge hp = null!;
    [Wired] public Counter share = null!;
    [Wired] public List<Image> lamps = [];

    /// <summary>What must stay readable on the mirrored side.</summary>
    [Wired] public List<Transform> upright = [];

    private IReadOnlyList<BattleHero> units = [];

    private TeamBar Bar => isFriend ? BattleUIManage.Running.FriendBar : BattleUIManage.Running.EnemyBar;

    protected override void OnStarted()
    {
        units = (isFriend ? BattleManage.Running.friendTroops : BattleManage.Running.enemyTroops).GetHeros();
        var leaders = units.Select(unit => unit.mUnitLogic.unitData).DistinctBy(unit => unit.playerId).ToList();
        ShowPlayer(leader, Bar.IconUrl, leaders.FirstOrDefault());
        ShowPlayer(partner, Bar.PartnerIconUrl, BattleUIManage.Running.pvpTypeIs2v2 ? leaders.ElementAtOrDefault(1) : null);
        if (isFriend) return;
        Transform.LocalScale = Mirrored;
        upright.ForEach(part => part.LocalScale = Mirrored);
    }

    protected override void OnLateFrame()
    {
        (title.Value, standing.Value) = (Bar.Name, Bar.Standing);
        hp.Show(Bar.Fill);
        share.Show((int)MathF.Ceiling(Bar.Fill * 100));
        for (var i = 0; i < lamps.Count; i++)
        {
            lamps[i].Enabled = i < units.Count;
            lamps[i].Color = i < units.Count && !units[i].HasFallen ? alive : Out;
        }
    }

    // A player without a picture is known by their first unit.
    private static void ShowPlayer(GameImage image, string iconUrl, UserUnitData? firstUnit)
    {
        image.Owner.SetActive(firstUnit is not null);
        if (firstUnit is null) return;
        if (iconUrl == "") UIIconFactory.GetUnitIcon(firstUnit.mUnitId, image, isBattle: true);
        else UIIconFactory.GetUserIcon(iconUrl, image, sex: 0);
    }
}
