/*
 * Draws through GACHA_REQUEST_Multiple, unless DrawApi chooses the path for free draws.
 */
namespace Yorunami.Client;

public sealed class MultipleGachaApi() : DrawApi(ApiPaths.GACHA_REQUEST_Multiple);
