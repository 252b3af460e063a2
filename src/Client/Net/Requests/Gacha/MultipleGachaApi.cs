namespace Yorunami.Client;

/// <summary>Draws a series.</summary>
public sealed class MultipleGachaApi() : DrawApi(ApiPaths.GACHA_REQUEST_Multiple);
