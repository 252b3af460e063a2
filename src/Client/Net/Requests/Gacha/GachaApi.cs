namespace Yorunami.Client;

/// <summary>Draws one unit.</summary>
public sealed class GachaApi() : DrawApi(ApiPaths.GACHA_REQUEST);
