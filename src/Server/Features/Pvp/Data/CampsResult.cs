namespace Yorunami.Server;

/// <summary>The points of both camps at the end of a week, with a player's own camp and the medals that they get.</summary>
internal sealed record CampsResult(
    [property: Time(TimeKind.NoTime)] long Red, [property: Time(TimeKind.NoTime)] long White, Camp Camp, int Medals);
