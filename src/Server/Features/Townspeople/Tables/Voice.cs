namespace Yorunami.Server;

/// <summary>How a townsperson speaks.</summary>
internal enum Voice
{
    None,
    Polite,
    Casual,
}
