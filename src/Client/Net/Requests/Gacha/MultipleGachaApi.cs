using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Draws a series.</summary>
public sealed class MultipleGachaApi() : DrawApi(ApiPaths.GACHA_REQUEST_Multiple)
{
    protected override void Announce(JsonNode drawn) =>
        EngineEventManager.Post(EngineEventType.GACHA_RESULT_SUCCESS_MULTI_EVENT, drawn.AsArray().Select(UnitOf).ToList());
}
