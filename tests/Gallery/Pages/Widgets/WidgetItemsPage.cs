/*
 * Sets out item cells, unit icons, tooltips and a running notice on one canvas. Build prepares the
 * content, tables, login and shared containers, makes a team of units, and hands it to AddCells
 * and AddTooltips, which use it for the icons and for the combined skill. The notice is added last
 * and keeps itself running through its callback.
 */
namespace Yorunami.Gallery;

/// <summary>
/// Shows the widgets for things of the game: rewards, unit icons, every kind of tooltip, and the running notice.
/// </summary>
internal sealed class WidgetItemsPage : GalleryPage
{
    /// <summary>
    /// The first four are ids. Crystal and Gold are passed as types instead, with 0 as the id.
    /// </summary>
    private const int Postcard = 30001, Disc = 20001, Skill = 20016, UnionSkill = 10002, Crystal = 63, Gold = 64;

    public override float ShotTime => 3;

    public override void Build(SceneObject canvas)
    {
        ServedContent.Install("Game/CommonUI", "Game/UnitIcon", "Game/ItemIcon", "Game/DiskIcon", "Game/SkillIcon");
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        // The player owns 12, between the 8 and the 20 that AddCells asks for, so one cell shows
        // enough and the other too few.
        DataManage.GetInstance().propList = [new PropData { mItemId = Postcard, num = 12 }];
        SceneConstant.routineHost = canvas.Add<GameCoroutine>();
        SceneConstant.UIContainer = canvas;
        canvas.AddImage("bg/city-dusk", new Rect(0, 0, 1136, 640)).Color = Color.FromRgb(0x6A62A0);

        var team = BattleSetUp.Team(24, BattleSetUp.Minamo, BattleSetUp.Chirin + 1);
        AddCells(canvas, team);
        AddTooltips(canvas, team);
        var notice = canvas.AddCopy("Game/UIControls/UIPrefab/NoticeScroll", new Rect(0, 600, 1136, 40)).Get<NoticeScroll>()!;
        notice.text = "お知らせ:<color=#F5FF00FF>本日15時からメンテナンスを行います。</color>";
        // Each time the notice completes, this moves its text 1800 to the right for another run.
        // The line below shifts it by only 900, so the first run begins nearer.
        notice.completeCallBack = () => notice.count.LocalPosition += Vector3.UnitX * 1800;
        notice.count.LocalPosition += Vector3.UnitX * 900;
    }

    private static void AddCells(SceneObject canvas, List<UserUnitData> team)
    {
        (int Id, int Type, int Count)[] rewards =
        [
            (0, Crystal, 30), (0, Gold, 50000), (Postcard, MResourceType.Item, 2),
            (Disc, MResourceType.Disc, 1), (BattleSetUp.Hokuto, MResourceType.Unit, 1),
        ];
        // The column gives the place: cells are 96 wide and 104 apart, so the fifth ends at 528,
        // left of the items that start at 556.
        foreach (var (column, (id, type, count)) in rewards.Index())
        {
            var cell = canvas.AddCopy("Game/Mission/UIPrefab/ItemNormal", new Rect(16 + column * 104, 16, 96, 96));
            cell.Get<NormalItemControl>()!.SetItem(id, type, count);
        }
        // Both cells show the same item and differ only in the number needed.
        foreach (var (column, needed) in new[] { 8, 20 }.Index())
        {
            var item = canvas.AddCopy("Kit/PropItem", new Rect(556 + column * 92, 22, 84, 84)).Get<PropItem>()!;
            item.SetData(new PropData { mItemId = Postcard, needNum = needed }, isShowNeedNum: true);
        }
        // The loop runs one step past the team. There ElementAtOrDefault returns null, which shows
        // the icon without a unit. A team of two gives icons at 764, 884 and 1004.
        for (var i = 0; i <= team.Count; i++)
        {
            canvas.AddCopy("Kit/UnitIcon", new Rect(764 + i * 120, 8, 112, 112)).Get<UnitItem>()!
                .SetUnitData(team.ElementAtOrDefault(i));
        }
    }

    private static void AddTooltips(SceneObject canvas, List<UserUnitData> team)
    {
        var disc = new DiscData();
        disc.setDiscMID(Disc);
        disc.equipedUnitId = 1;
        // This row and the active skill below come from the master tables, so Build has to load
        // them before it calls this method.
        var breakdown = MasterDataManage.Require<MUnionSkillBreakdown>(UnionSkill);
        // Data is an object because each type of tooltip takes its own class: a skill's row, a
        // PropData, this union skill, a disc or a plain string. Type and data must be changed
        // together.
        var union = new UnionSkillData { skillData = breakdown, userUnitList = [.. team] };
        (TipsType Type, object Data, float X, float Y)[] samples =
        [
            (TipsType.Skill, MasterDataManage.Require<MActiveSkill>(Skill), 192, 254),
            (TipsType.Item, new PropData { mItemId = Postcard }, 192, 466),
            (TipsType.CombinedSkill, union, 570, 269),
            (TipsType.Disk, disc, 946, 269),
            (TipsType.Ordinary, "ロック中", 470, 466),
            (TipsType.Ordinary, "行動力は3分ごとに1回復します。ランクが上がると、上限まで回復します。", 780, 466),
        ];
        foreach (var (type, data, x, y) in samples)
        {
            // The rectangle has no size and gives only the position. All tooltips receive the same
            // skillCD, whatever their type.
            canvas.AddCopy("Game/Tips/UIPrefab/Tips", new Rect(x, y, 0, 0)).Get<Tips>()!
                .SetData(new TipsData { type = type, data = data, skillCD = 3.7f });
        }
    }
}
