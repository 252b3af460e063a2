namespace Yorunami.Client;

/// <summary>Who is looking at the members.</summary>
public enum MemberListType
{
    Master,
    Member,
}
