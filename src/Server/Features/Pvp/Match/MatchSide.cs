namespace Yorunami.Server;

/// <summary>The two sides of a match, of one or two players each.</summary>
internal enum MatchSide
{
    First,
    Second,
}
