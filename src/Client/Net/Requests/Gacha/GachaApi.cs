using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Draws one unit.</summary>
public sealed class GachaApi() : DrawApi(ApiPaths.GACHA_REQUEST)
{
    protected override void Announce(JsonNode drawn) =>
        EngineEventManager.Post(EngineEventType.GACHA_RESULT_SUCCESS_EVENT, UnitOf(drawn));
}
