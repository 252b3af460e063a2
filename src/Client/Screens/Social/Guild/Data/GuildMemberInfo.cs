namespace Yorunami.Client;

/// <summary>A member of a guild.</summary>
public sealed class GuildMemberInfo : GuildPerson
{
    public void DecodeByString(string value) => Read(new CompactText(value).Named(PlayerTexts.GuildMember));
}
