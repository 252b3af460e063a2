/*
 * Draws through GACHA_REQUEST, unless DrawApi chooses the path for free draws.
 */
namespace Yorunami.Client;

public sealed class GachaApi() : DrawApi(ApiPaths.GACHA_REQUEST);
