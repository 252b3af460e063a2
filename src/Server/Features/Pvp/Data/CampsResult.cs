namespace Yorunami.Server;

/// <summary>How a camps' week has ended for one who fought in it.</summary>
internal sealed record CampsResult(
    [property: Time(TimeKind.None)] long Red, [property: Time(TimeKind.None)] long White, Camp Camp, int Medals);
