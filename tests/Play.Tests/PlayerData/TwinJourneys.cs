using Yorunami.Server;
using static Yorunami.Tour.GrowthStops;

namespace Yorunami.Play.Tests;

/// <summary>The account is played in a second window too, of a profile that has come in by its SNS login.</summary>
public sealed class TwinJourneys
{
    private const int Food = 100211;

    private static DataManage Store => DataManage.GetInstance();

    [Theory]
    [InlineData("unit-sell")]
    [InlineData("unit-train-precious")]
    [InlineData("unit-evolve-question")]
    [InlineData("unit-awaken-question")]
    public void AQuestionAboutAUnitThatHasGrownInTheOtherWindowDoesNothing(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop, plan => plan.Arranged(draft => draft.AddUnit(Food)).Arranged(draft => draft.AddUnit(Daruma)));
        using var twin = game.Server.OpenTwin(game.Account);
        var unit = (game.Find<GrowthScreen>()?.data ?? game.Find<UnitAttributeUI>()?.oldData)!;
        if (stop.Contains("awaken")) twin.Demand(ApiPaths.UNIT_AWAKE_REQUEST, new { awakeUnitId = unit.unitId, materialUnitId = Last(Daruma) });
        else twin.Demand(ApiPaths.UNIT_COMPOSE_REQUEST, new { baseUnitId = unit.unitId, materialUnits = $"{Last(Food)}" });
        var before = State();
        game.WaitUntil(() => Store.GetUserUnitData(unit.unitId)!.exp != unit.exp);

        game.Tap("MessageBox/enterBtn");
        game.Answer(ApiInfoCode.Changed);
        game.Wait(1);
        Assert.Equal(before, State());

        // The screen goes on with the unit as it is now.
        if (game.Find<GrowthScreen>() is { } screen)
        {
            Assert.Null(screen.data);
            game.Tap("PanelCont/CloseBtn");
            game.WaitUntil(() => screen.IsClosed);
        }
        else
        {
            game.Tap("sellBtn");
            game.Answer("shifouchushougaimoling");
            game.WaitUntil(() => Store.GetUserUnitData(unit.unitId) is null);
        }

        int Last(int masterId) => game.Server.Read(game.Account.PlayerId, player => player.Units.FindLast(each => each.MasterId == masterId)!.Id);
        (int, int) State() => game.Server.Read(game.Account.PlayerId, player => (player.Gold, player.Units.Count));
    });
}
