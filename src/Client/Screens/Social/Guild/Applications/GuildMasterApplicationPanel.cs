namespace Yorunami.Client;

/// <summary>The applications that wait for the master, pinned to the wall. It follows them as they come and go.</summary>
public sealed class GuildMasterApplicationPanel : GuildPanel
{
    [Wired] public SceneObject grid = null!, nobody = null!;

    private static List<GuildApplyingInfo> Applicants => Guilds.applyingGuildMemberList;

    // One that another has ended leaves its place empty: no other form may slip under the finger.
    private RowList<(int Place, GuildApplyingInfo Applicant), GuildMemberApply> Forms => field ??= new(
        grid, place => ResoucesManage.LoadPrefab<GuildMemberApply>(PrefabPaths.GUILD_MASTER_APPLYING_MEMBER_ITEM, place)!,
        form => form.Applicant.playerId, (row, form) => row.SetData(form.Applicant, form.Place, Waits(form.Applicant)));

    protected override void OnStarted()
    {
        nobody.SetActive(Guilds.mineGuildInfo is { disbandTime: not 0 });
        Listeners.Add(EngineEventType.MYPAGE_GUILD_NEW_EVENT, _ => FollowApplicants());
        this.Ask<SearchApplyingMemberApi>(request => request.SearchApply(player.societyId));
    }

    private static bool Waits(GuildApplyingInfo applicant) => Applicants.Exists(each => each.playerId == applicant.playerId);

    private void FollowApplicants()
    {
        nobody.SetActive(Applicants.Count == 0);
        var pinned = Forms.Entries.Select(form => form.Applicant).ToList();
        foreach (var gone in pinned.Where(applicant => !Waits(applicant)))
            Forms.RowOf(gone.playerId)?.TakeDown(whenAnswered: () => Remove(gone));

        var place = Forms.Entries.Select(form => form.Place + 1).LastOrDefault();
        var added = Applicants.Where(applicant => !pinned.Exists(each => each.playerId == applicant.playerId));
        Forms.Show([.. Forms.Entries, .. added.Select(applicant => (place++, applicant))]);
    }

    private void Remove(GuildApplyingInfo answered) => Forms.Show(Forms.Entries.Where(form => form.Applicant != answered));
}
