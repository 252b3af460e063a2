using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Plays a short match while the seats are being loaded. This lets the runtime compile the battle's code, for which the first
/// real match would have to wait.
/// </summary>
internal static class SeatRehearsal
{
    private const int Steps = 200, TeamSize = 3;
    private const double StepSeconds = 0.1;

    public static void Play(IBattleSeat seat)
    {
        seat.Join(new SeatBriefing(TeamOf(playerId: 1), Partner: null, [TeamOf(playerId: 2)], Seed: 0));
        List<(PvpPushType, string)> pushes = [];
        for (var step = 0; step < Steps; step++)
        {
            var words = seat.Step(pushes, StepSeconds);
            pushes = [];

            // In a real match, the server gives these answers.
            foreach (var word in words)
            {
                if (word.Kind == SeatWordKind.Ready) pushes.Add((PvpPushType.AllReady, ""));
                if (word.Kind == SeatWordKind.Turn) pushes.Add((PvpPushType.Turn, ""));
            }
        }

        seat.Leave();
    }

    private static string TeamOf(int playerId)
    {
        var forms = MasterDataManage.All<MUnit>().Where(unit => unit.specialType == UnitSpecialType.Ordinary).Take(TeamSize);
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
