namespace Yorunami.Client;

/// <summary>Whether the list of members is shown to the guild's master or to another member.</summary>
public enum MemberListType
{
    Master,
    Member,
}
