namespace Yorunami.Client;

/// <summary>The card that a master opens from a row. It shows only what is known already, and fetches nothing.</summary>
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
        // Unlike the full card, this one has the buttons even while the guild is being disbanded. The server refuses them then.
        ShowButtons(!member.Card.IsPlayer);
        person.ShowMember(member);
    }
}
