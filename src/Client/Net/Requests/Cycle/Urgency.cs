namespace Yorunami.Client;

/// <summary>How urgent a request is, from the least to the most. It waits until all more urgent ones are sent.</summary>
internal enum Urgency
{
    Usual,

    EarlierFightResult,
    Login,
}
