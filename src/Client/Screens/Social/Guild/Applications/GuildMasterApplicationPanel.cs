namespace Yorunami.Client;

/// <summary>The applications that wait for the master, pinned to the wall.</summary>
public sealed class GuildMasterApplicationPanel : GuildPanel
{
    [Wired] public SceneObject grid = null!, nobody = null!;

    private GuildTabButton tabBtn = null!;

    public void SetData(GuildTabButton tab) => tabBtn = tab;

    public void SetTabBtnMsgCount()
    {
        tabBtn.ShowCount(Guilds.applyingGuildMemberList.Count);
        nobody.SetActive(Guilds.applyingGuildMemberList.Count == 0);
    }

    protected override void OnStarted()
    {
        nobody.SetActive(Guilds.mineGuildInfo is { disbandTime: not 0 });
        var request = Owner.Add<SearchApplyingMemberApi>();
        request.callBack = GetMemberCallBack;
        request.SearchApply(player.societyId);
    }

    private void GetMemberCallBack()
    {
        if (IsGone) return;
        SetTabBtnMsgCount();
        StartRoutine(GuildRows.Gradually(Guilds.applyingGuildMemberList.Index(), 5, each =>
        {
            var form = ResoucesManage.LoadPrefab<GuildMemberApply>(PrefabPaths.GUILD_MASTER_APPLYING_MEMBER_ITEM, grid)!;
            form.SetData(this, each.Item);
            form.sheet.Owner.Tilt(each.Index);

            // The photograph stays upright: its frame ends with the picture, where a tilt would show steps.
            form.person.face.Transform.Parent!.LocalAngles = -form.sheet.Transform.LocalAngles;
        }));
    }
}
