namespace Yorunami.Client;

/// <summary>
/// The short card of a guild member, which opens when the guild's master taps the member's row. It fetches nothing from the
/// server.
/// </summary>
public sealed class MasterMemberItemDetail : GuildMemberCard
{
    /// <summary>The button that would make the member a deputy. It stays hidden, because guilds have no deputies.</summary>
    [Wired] public Button instateSubMasterBtn = null!;

    public override void SetData(GuildMasterMemberListPanel panel, GuildMemberInfo shown)
    {
        memberListPanel = panel;
        member = shown;
        Owner.SetActive(true);
        LoadData();
    }

    private void LoadData()
    {
        // Unlike the full card, this one has the buttons even while the guild is being disbanded. Then the server refuses what
        // the master chooses.
        ShowButtons(!member.Card.IsOwn);
        person.ShowMember(member);
    }
}
