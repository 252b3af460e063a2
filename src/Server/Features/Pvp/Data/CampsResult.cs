namespace Yorunami.Server;

/// <summary>How a camps' week has ended for one who fought in it.</summary>
internal sealed record CampsResult(long Red, long White, Camp Camp, int Medals);
