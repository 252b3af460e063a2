namespace Yorunami.Client;

/// <summary>The applications that wait for the master, pinned to the wall. It follows them as they come and go.</summary>
public sealed class GuildMasterApplicationPanel : GuildPanel
{
    [Wired] public SceneObject grid = null!, nobody = null!;

    private readonly Dictionary<int, GuildMemberApply> forms = [];

    private static List<GuildApplyingInfo> Applicants => Guilds.applyingGuildMemberList;

    protected override void OnStarted()
    {
        nobody.SetActive(Guilds.mineGuildInfo is { disbandTime: not 0 });
        Listeners.Add(EngineEventType.MYPAGE_GUILD_NEW_EVENT, _ => FollowApplicants());
        this.Ask<SearchApplyingMemberApi>(request => request.SearchApply(player.societyId));
    }

    private void FollowApplicants()
    {
        nobody.SetActive(Applicants.Count == 0);
        foreach (var gone in forms.Keys.Except(Applicants.Select(each => each.playerId)).ToList())
        {
            forms.Remove(gone, out var form);
            form!.TakeDown();
        }

        StartRoutine(GuildRows.Gradually(Applicants, 5, PinUp));
    }

    // Another change may have come before its turn.
    private void PinUp(GuildApplyingInfo applicant)
    {
        if (forms.ContainsKey(applicant.playerId) || !Applicants.Contains(applicant)) return;
        var form = ResoucesManage.LoadPrefab<GuildMemberApply>(PrefabPaths.GUILD_MASTER_APPLYING_MEMBER_ITEM, grid)!;
        form.SetData(applicant);
        form.sheet.Owner.Tilt(forms.Count);

        // The photograph stays upright: its frame ends with the picture, where a tilt would show steps.
        form.person.face!.Transform.Parent!.LocalAngles = -form.sheet.Transform.LocalAngles;
        forms.Add(applicant.playerId, form);
    }
}
