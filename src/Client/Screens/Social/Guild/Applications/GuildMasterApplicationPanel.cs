namespace Yorunami.Client;

/// <summary>The tab on which the guild's master answers applications. They are sheets of paper, pinned to a wall.</summary>
public sealed class GuildMasterApplicationPanel : GuildPanel
{
    [Wired] public SceneObject grid = null!, nobody = null!;

    private static List<GuildApplyingInfo> Applicants => Guilds.applyingGuildMemberList;

    // The applications on the wall, and the places that stay empty after withdrawn ones.
    private RowList<(int Place, GuildApplyingInfo Applicant), GuildMemberApply> Wall =>
        field ??= new(grid, AddForm, entry => entry.Applicant.playerId, Fill);

    protected override void OnStarted()
    {
        // Nobody can apply to a disbanded guild, so the panel says at once that there are no applications. For other guilds it
        // waits for the server's answer.
        nobody.SetActive(Guilds.mineGuildInfo is { IsDisbanded: true });
        Listeners.Add(EngineEventType.MYPAGE_GUILD_NEW_EVENT, _ => RefreshForms());
        this.Ask<SearchApplyingMemberApi>(request => request.SearchApply(player.societyId));
    }

    private static GuildMemberApply AddForm(SceneObject place) =>
        ResoucesManage.LoadPrefab<GuildMemberApply>(PrefabPaths.GUILD_MASTER_APPLYING_MEMBER_ITEM, place)!;

    private static void Fill(GuildMemberApply form, (int Place, GuildApplyingInfo Applicant) entry) =>
        form.SetData(entry.Applicant, entry.Place, hasEnded: !IsWaiting(entry.Applicant));

    private static bool IsWaiting(GuildApplyingInfo applicant) =>
        Applicants.Exists(each => each.playerId == applicant.playerId);

    private void RefreshForms()
    {
        nobody.SetActive(Applicants.Count == 0);
        var entries = Wall.Entries.ToList();

        // An application that the player has answered is removed. But a withdrawn one keeps its place, which stays empty.
        // Otherwise the next application would move there, maybe just under the player's finger.
        foreach (var (_, gone) in entries.Where(entry => !IsWaiting(entry.Applicant)))
            Wall.RowOf(gone.playerId)?.TakeDown(whenAnswered: () => Remove(gone));

        var arrived = Applicants.FindAll(applicant => !entries.Exists(entry => entry.Applicant.playerId == applicant.playerId));
        foreach (var applicant in arrived)
        {
            var place = entries.Count == 0 ? 0 : entries[^1].Place + 1;
            entries.Add((place, applicant));
        }

        Wall.Show(entries);
    }

    private void Remove(GuildApplyingInfo answered) => Wall.Show(Wall.Entries.Where(entry => entry.Applicant != answered));
}
