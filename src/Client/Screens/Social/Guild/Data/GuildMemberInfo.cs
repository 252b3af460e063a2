/*
 * Turns a member's compact text into a record that Read stores.
 */
namespace Yorunami.Client;

public sealed class GuildMemberInfo : GuildPerson
{
    public void DecodeByString(string value) => Read(new CompactText(value).Named(PlayerTexts.GuildMember));
}
