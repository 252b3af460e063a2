namespace Yorunami.Client;

public sealed class GuildTabButton : Component
{
    private const int LargestCount = 99;

    [Wired] public Text buttonText = null!;
    [Wired] public NumberTips messages = null!;

    private GuildControl guildControl = null!;

    public MToggle buttonToggle { get; private set; } = null!;
    public GuildMainTabType tabType { get; private set; }

    private SceneObject parent => guildControl.mainContainer;

    public void SetButtonData(GuildControl screen, GuildMainTabType type, string text, int msgCount)
    {
        guildControl = screen;
        tabType = type;
        buttonText.Value = text;
        ShowCount(msgCount);
        ReplacePlainToggle();
    }

    public void ShowCount(int count) => messages.SetMsgNum(Math.Min(count, LargestCount));

    /// <summary>Chooses the tab. If it is chosen already, its panel is made anew.</summary>
    public void Selected()
    {
        if (buttonToggle.IsOn) ValueChange(true);
        else buttonToggle.IsOn = true;
    }

    // The template's toggle can't ignore clicks. MToggle does so once the screen has closed.
    private void ReplacePlainToggle()
    {
        var plain = Get<Toggle>()!;
        buttonToggle = Owner.Add<MToggle>();
        buttonToggle.OnMark = plain.OnMark;
        buttonToggle.Group = guildControl.tabBtnContainer.Get<ToggleGroup>();
        Get<ToggleLabel>()!.toggle = buttonToggle;
        plain.DestroyNow();
        buttonToggle.SetCheck(CheckCondition, Owner);
        buttonToggle.Changed.Add(ValueChange);
    }

    private bool CheckCondition(object _) => !guildControl.IsClosed;

    private void ValueChange(bool isOn)
    {
        if (!isOn) return;
        guildControl.PlayChoiceSound();
        GameUtilTool.ClearChild(parent, isImmediate: true);
        guildControl.ShowRoom(tabType);
        LoadPanel();
    }

    private void LoadPanel()
    {
        switch (tabType)
        {
            case GuildMainTabType.GUILDINFO_NOTENTER when DataManage.Player.societyId == 0:
                Load<GuildNotEnterInfoPanel>(PrefabPaths.GUILD_INFO_NOT_ENTER_PANEL_PATH)?.guildControl = guildControl;
                break;

            // If a guild has just taken the player in, the tabs are still those for players without a guild.
            case GuildMainTabType.GUILDINFO_ENTER or GuildMainTabType.GUILDINFO_NOTENTER:
                Load<GuildInfoPanel>(PrefabPaths.GUILD_INFO_ENTER_PANEL_PATH)
                    ?.SetData(guildControl, GuildManager.instance.mineGuildInfo);
                break;
            case GuildMainTabType.CREATE:
                this.Ask<GetApplyingGuildApi>(request => request.GetApplyingGuild()).Then(GetApplyingGuildBack);
                break;
            case GuildMainTabType.MEMBER_MEMBER or GuildMainTabType.MASTER_MEMBER:
                Load<GuildMasterMemberListPanel>(PrefabPaths.GUILD_MASTER_MEMBER_LIST_PANEL_PATH)
                    ?.SetData(tabType == GuildMainTabType.MASTER_MEMBER ? MemberListType.Master : MemberListType.Member);
                break;
            case GuildMainTabType.MEMBER_SEARCH or GuildMainTabType.MASTER_SEARCH:
                Load<GuildSearchPanel>(PrefabPaths.GUILD_SEARCH_PANEL_PATH);
                break;
            case GuildMainTabType.APPLY:
                Load<GuildMasterApplicationPanel>(PrefabPaths.GUILD_APPLY_PANEL_PATH);
                break;
            case GuildMainTabType.ACTIVITY:
                Load<GuildActivtyPanel>(PrefabPaths.GUILD_ACTIVITY);
                break;
        }
    }

    private void GetApplyingGuildBack(GetApplyingGuildApi answer)
    {
        // HasApplied is null if a guild has taken the player in meanwhile. Then the screen has just made other tabs.
        if (answer.HasApplied is null) return;

        // Before the answer came, the player may have chosen another tab. Or the player has chosen this tab twice, and the first
        // answer has already made the panel.
        if (guildControl.IsClosed || !buttonToggle.IsOn || !parent.Children.IsEmpty) return;

        if (answer.HasApplied.Value)
        {
            MessageBoxManage.Tell("gonghuishenqingzhong");
            guildControl.SilenceNextChoice();
            guildControl.GoTo(GuildMainTabType.GUILDINFO_NOTENTER);
        }
        else
        {
            Load<GuildCreatPanel>(PrefabPaths.GUILD_CREATE_PANEL_PATH)?.SetData(guildControl);
        }
    }

    private T? Load<T>(string path) where T : class => ResoucesManage.LoadPrefab<T>(path, parent);

    /// <summary>A toggle that ignores clicks while a condition isn't met.</summary>
    public sealed class MToggle : Toggle
    {
        private Func<object, bool>? check;
        private object checkObj = "";

        public void SetCheck(Func<object, bool> condition, object argument)
        {
            check = condition;
            checkObj = argument;
        }

        public override void OnClick(PointerEvent pointer)
        {
            if (check?.Invoke(checkObj) != false) base.OnClick(pointer);
        }
    }
}
