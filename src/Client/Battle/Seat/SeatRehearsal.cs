using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A match against nobody while a seat loads, so that the first real one doesn't wait for the compiler.</summary>
internal static class SeatRehearsal
{
    private const int Steps = 200, TeamSize = 3;
    private const double StepSeconds = 0.1;

    public static void Play(IBattleSeat seat)
    {
        seat.Join(new SeatOrder(TeamOf(playerId: 1), null, [TeamOf(playerId: 2)], Seed: 0));
        List<(PvpPushType, string)> pushes = [];
        for (var step = 0; step < Steps; step++)
        {
            pushes = [.. seat.Step(pushes, StepSeconds)
                .Where(word => word.Kind is SeatWordKind.Ready or SeatWordKind.Turn)
                .Select(word => (word.Kind == SeatWordKind.Ready ? PvpPushType.AllReady : PvpPushType.Turn, ""))];
        }

        seat.Leave();
    }

    private static string TeamOf(int playerId)
    {
        var forms = MasterDataManage.All<MUnit>().Where(unit => unit.skillC is not null).Take(TeamSize);
        var units = forms.Select((form, place) => (JsonNode)new JsonObject
        {
            ["playerId"] = playerId,
            ["unitId"] = playerId * TeamSize + place,
            ["mUnitId"] = form.id,
            ["lv"] = 1,
            ["exp"] = 0,
            ["pos"] = place + 1,
        });
        var team = new JsonObject { ["playerId"] = playerId, ["name"] = "", ["rank"] = 1, ["gender"] = 1 };
        team["unit_data"] = new JsonArray([.. units]);
        return team.ToJsonString();
    }
}
