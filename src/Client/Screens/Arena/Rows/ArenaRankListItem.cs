/*
 * Fills one row of the arena ranking with a player's face, name, points, place and units.
 * SetRankData clears the row, then applies the display type and writes each part from the given
 * data. A null row is logged and ends there, with data left null. The type is read only during
 * SetRankData, so it must be set before that call.
 */
namespace Yorunami.Client;

public sealed class ArenaRankListItem : Component
{
    private const int DateOnly = 0, ClassOnly = 2, Neither = 3;

    [Wired] public GameImage headIcon = null!, classIcon = null!;
    [Wired] public List<SceneObject> medals = [];

    [Wired] public Text nameTxt = null!, pointTxt = null!, timeTxt = null!, rankTxt = null!;
    [Wired] public List<UnitItem> itemList = [];
    [Wired] public SceneObject selfBg = null!, selfTxt = null!;

    /// <summary>
    /// What the row shows: the date, the player's class, neither or both. Any number without a constant here means both.
    /// </summary>
    public int type = ClassOnly;

    public ArenaRankPlayerData? data { get; private set; }

    public void SetRankData(ArenaRankPlayerData? row)
    {
        ClearAll();
        data = row;
        if (row is null)
        {
            Log.Warning("有个空的竞技场排名数据");
            return;
        }

        InitState();
        ShowHeadIcon(row);
        ShowClass(row);
        ShowRank(row.rank, isOwn: row.playerId == DataManage.Player.playerId);
        ShowRankGetTime(row);
        nameTxt.Value = row.name;
        pointTxt.Value = LanguageManager.Get("arenaPoints", row.point);
        ShowUnit(row);
    }

    public void ClearAll()
    {
        data = null;
        rankTxt.Value = "";
        foreach (var icon in itemList) icon.Clear();
    }

    private void InitState()
    {
        // Type 1, for example, is in neither pattern, so both the class and the date are shown.
        var showsClass = type is not (DateOnly or Neither);
        var showsDate = type is not (ClassOnly or Neither);
        classIcon.Owner.SetActive(showsClass);
        timeTxt.Owner.SetActive(showsDate);
    }

    private void ShowHeadIcon(ArenaRankPlayerData row) => UIIconFactory.GetUserIcon(row.snsIconUrl, headIcon, row.gender);

    private void ShowClass(ArenaRankPlayerData row) => UIIconFactory.GetArenaClassIcon(row.arenaClass, classIcon);

    private void ShowRankGetTime(ArenaRankPlayerData row) => timeTxt.Value = ArenaTexts.Date(GlobalManager.GetTime(row.getTime));

    private void ShowUnit(ArenaRankPlayerData row)
    {
        // Zip stops at the shorter list. Slots beyond the player's units stay as ClearAll left
        // them, so that has to run first.
        foreach (var (icon, unit) in itemList.Zip(row.unitList)) icon.SetUnitData(unit);
    }

    private void ShowRank(int place, bool isOwn)
    {
        // Places count from 1, the list from 0. With three medals, place 2 lights the second and
        // writes no number, while place 4 lights none and writes "4".
        foreach (var (index, medal) in medals.Index()) medal.SetActive(place == index + 1);
        rankTxt.Value = place > medals.Count ? $"{place}" : "";
        rankTxt.Color = isOwn ? Palette.Danger : Palette.Ink;
        selfBg.SetActive(isOwn);
        selfTxt.SetActive(isOwn);
    }
}
