namespace Yorunami.ServerRig;

/// <summary>What a device needs to log in as a prepared player.</summary>
public sealed record PreparedAccount(Prepared Kind, int PlayerId, string Code, int TutorialStep);
