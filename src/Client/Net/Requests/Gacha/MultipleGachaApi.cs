namespace Yorunami.Client;

/// <summary>Draws several units at once.</summary>
public sealed class MultipleGachaApi() : DrawApi(ApiPaths.GACHA_REQUEST_Multiple);
