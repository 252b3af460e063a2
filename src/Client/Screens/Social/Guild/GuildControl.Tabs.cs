/*
 * Builds the guild screen's row of tabs and chooses the room behind the panels. Init removes the
 * old tabs and the shown panel, copies the template for each entry of TabsOf, and selects the
 * first tab, which then calls ShowRoom and loads its panel into mainContainer. guildLevelType has
 * to be set before Init, because it decides which tabs are made.
 */
namespace Yorunami.Client;

public sealed partial class GuildControl
{
    // The place of the first tab, and the distance from one tab to the next.
    private const float GUILD_TABBUTTON_XADDED = -440, GUILD_TABBUTTON_YADDED = -5, GUILD_TABBUTTON_ADD_SPACE = 220;

    /// <summary>The tab in the template. All tabs of the screen are copies of this one.</summary>
    [Wired] public GuildTabButton guildTabButton = null!;

    [Wired] public SceneObject tabBtnContainer = null!, mainContainer = null!;
    [Wired] public Room room = null!;

    public Sprite? clubRoom, backstage, flyerWall;

    public List<GuildTabButton> guildTabBtnsList { get; } = [];

    /// <summary>
    /// Does nothing if the current row has no such tab, as with CREATE for a guild's member.
    /// </summary>
    public void GoTo(GuildMainTabType tabType) => guildTabBtnsList.Find(tab => tab.tabType == tabType)?.Selected();

    public void ShowRoom(GuildMainTabType tabType)
    {
        room.ChangeTo(tabType switch
        {
            GuildMainTabType.MEMBER_MEMBER or GuildMainTabType.MASTER_MEMBER or GuildMainTabType.APPLY => backstage,
            GuildMainTabType.MEMBER_SEARCH or GuildMainTabType.MASTER_SEARCH or GuildMainTabType.ACTIVITY => flyerWall,
            _ => clubRoom,
        });
    }

    private static (GuildMainTabType Type, string Label)[] TabsOf(GuildLevelType state) => state switch
    {
        GuildLevelType.EnterGuildMaster =>
        [
            (GuildMainTabType.GUILDINFO_ENTER, "ギルド情報"), (GuildMainTabType.MASTER_MEMBER, "メンバー"),
            (GuildMainTabType.APPLY, "申請管理"), (GuildMainTabType.MASTER_SEARCH, "ギルド検索"),
        ],
        GuildLevelType.EnterGuildMember =>
        [
            (GuildMainTabType.GUILDINFO_ENTER, "ギルド情報"), (GuildMainTabType.MEMBER_MEMBER, "メンバー"),
            (GuildMainTabType.MEMBER_SEARCH, "ギルド検索"),
        ],
        _ =>
        [
            (GuildMainTabType.GUILDINFO_NOTENTER, "ギルド情報"), (GuildMainTabType.MEMBER_SEARCH, "ギルド検索"),
            (GuildMainTabType.CREATE, "ギルド設立"),
        ],
    };

    private void Init()
    {
        // Init also runs when a server's answer arrives, and the player may have closed the screen
        // by then.
        if (IsClosed) return;
        ClearGuildTabBtnsList();
        foreach (var (type, label) in TabsOf(guildLevelType)) AddTab(type, label);

        // The raid's tab needs a guild. If the player has just lost theirs, the panel of the first tab notices it, and the screen
        // makes all tabs anew.
        var showsMembersTabs = guildLevelType != GuildLevelType.Normal;
        if (showsMembersTabs && playerData.societyId != 0)
            AddTab(GuildMainTabType.ACTIVITY, LanguageManager.Get("raidBoss10"));

        // Selecting a tab calls PlayChoiceSound. The player hasn't tapped anything here, so this
        // has to come before the selection.
        SilenceNextChoice();
        guildTabBtnsList[0].Selected();
    }

    private void AddTab(GuildMainTabType type, string label)
    {
        var tab = guildTabButton.CopyTo(tabBtnContainer);
        // The new tab isn't in the list yet, so Count is its index. The third tab finds 2: its
        // name becomes tabBtn03, and its x is -440 + 2 * 220 = 0.
        tab.Owner.Name = $"tabBtn{guildTabBtnsList.Count + 1:00}";
        var left = GUILD_TABBUTTON_XADDED + guildTabBtnsList.Count * GUILD_TABBUTTON_ADD_SPACE;
        tab.Transform.LocalPosition = new Vector3(left, GUILD_TABBUTTON_YADDED, 0);
        var badge = type == GuildMainTabType.APPLY ? Guilds.applyingGuildMemberList.Count : 0;
        tab.SetButtonData(this, type, label, badge);
        guildTabBtnsList.Add(tab);
    }

    private void ClearGuildTabBtnsList()
    {
        guildTabBtnsList.ForEach(tab => tab.Owner.DestroyNow());
        guildTabBtnsList.Clear();
        // The panel has to go at once, because GetApplyingGuildBack makes no panel while this
        // container has children.
        GameUtilTool.ClearChild(mainContainer, isImmediate: true);
    }
}
