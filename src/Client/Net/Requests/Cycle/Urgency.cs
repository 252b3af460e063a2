namespace Yorunami.Client;

/// <summary>How urgent a request is, from the least to the most. It waits until all more urgent ones are sent.</summary>
internal enum Urgency
{
    Usual,

    /// <summary>The result of an earlier fight.</summary>
    EarlierResult,
    Login,
}
