namespace Yorunami.Client;

/// <summary>The card that a master opens from the list. It shows what the guild's record has, and asks nothing.</summary>
public sealed class MasterMemberItemDetail : GuildMemberCard
{
    public override void SetData(GuildMasterShowMemberItem tile, GuildMemberInfo shown)
    {
        (showMemberItem, member) = (tile, shown);
        Owner.SetActive(true);
        ShowButtons(!shown.IsPlayer);
        person.ShowMember(shown);
    }
}
