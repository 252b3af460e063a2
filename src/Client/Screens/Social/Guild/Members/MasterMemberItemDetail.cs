namespace Yorunami.Client;

/// <summary>The card that a master opens from the list. It shows what the guild's record has, and asks nothing.</summary>
public sealed class MasterMemberItemDetail : GuildMemberCard
{
    /// <summary>Stays hidden: a guild has no deputies.</summary>
    [Wired] public Button instateSubMasterBtn = null!;

    public override void SetData(GuildMasterMemberListPanel panel, GuildMemberInfo shown)
    {
        (memberListPanel, member) = (panel, shown);
        Owner.SetActive(true);
        LoadData();
    }

    private void LoadData()
    {
        ShowButtons(!member.Card.IsPlayer);
        person.ShowMember(member);
    }
}
