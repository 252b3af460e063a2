/*
 * Opens a second window on Sora's account with Twin and checks that both go on side by side and
 * stay in step. Changes reach a window either in the reply to its own request or as news, which
 * Collect gathers into News. The tests therefore empty both ways first where they count what one
 * change brings.
 */
namespace Yorunami.Server.Tests;

/// <summary>One account in two windows at once.</summary>
public sealed class TwinTests : ServerTest
{
    private const int ThreeStars = 101111, Food = 100111;

    [Fact]
    public void What_one_window_changes_reaches_the_other_at_once_and_only_once()
    {
        var (twin, unitId) = (Sora.Twin(), Give(ThreeStars));
        // The new unit is itself a change to be told. Taking the next replies and clearing the
        // news leaves the sale as the one thing the windows can hear of.
        NextReply(twin);
        NextReply();
        twin.News.Clear();
        Sora.News.Clear();
        var gold = Read(player => player.Gold);

        Sora.Demand(ApiPaths.UNIT_SELL_REQUEST, new { unitId });

        twin.Collect();
        Assert.Equal(gold + 1000, (int)twin.News["playerMsg"]!["gold"]!);
        Assert.DoesNotContain(twin.News["playerUnits"]!.AsArray(), unit => $"{unit}".StartsWith($"{unitId}^"));
        Assert.Null(NextReply(twin).Model["UPDATE_INFO"]?["playerUnits"]);
        Sora.Collect();
        // The selling window is not sent its own sale as news.
        Assert.Empty(Sora.News);
    }

    [Fact]
    public void A_second_window_that_opens_or_comes_back_does_not_tell_the_first_everything_again()
    {
        var twin = Sora.Twin();
        Sora.Collect();
        Assert.False(Sora.News.ContainsKey("playerUnits"));

        Assert.NotNull(twin.LogIn(twin.PlayerId, twin.AccountCode, isResumed: true).Update["playerUnits"]);
        Assert.Null(NextReply().Model["UPDATE_INFO"]?["playerUnits"]);
        Assert.False(Sora.News.ContainsKey("playerUnits"));
    }

    /// <summary>
    /// The unit really is a ThreeStars with no experience. The request says what the player saw:
    /// master id 101112 in place of 101111, or 9 experience in place of 0, no longer matches and is
    /// refused.
    /// </summary>
    [Theory]
    [InlineData(0, 0, ApiInfoCode.SUCCESS)]
    [InlineData(0, 9, ApiInfoCode.Changed)]
    [InlineData(1, 0, ApiInfoCode.Changed)]
    public void Whoever_decides_on_a_unit_gets_what_was_seen_or_nothing(int otherForm, int experience, string code)
    {
        int unitId = Give(ThreeStars), food = Give(Food);
        var seenUnits = $"{SeenUnit.Write(food, Food, 0)},{SeenUnit.Write(unitId, ThreeStars + otherForm, experience)}";
        var gold = Read(player => player.Gold);

        Assert.Equal(code, Sora.Ask(ApiPaths.UNIT_COMPOSE_REQUEST, new { baseUnitId = unitId, materialUnits = food, seenUnits }).Code);
        // For a refusal, the gold must be the same and the food still there; for a success, at
        // least one of the two must have changed.
        Assert.Equal(code != ApiInfoCode.SUCCESS, Read(player => player.Gold == gold && player.Units.Exists(unit => unit.Id == food)));
    }

    [Fact]
    public void A_unit_that_both_windows_lock_at_once_is_locked()
    {
        var (twin, unitId) = (Sora.Twin(), Give(ThreeStars));
        // Each request names the wanted state and does not toggle it, so the second leaves the
        // unit locked.
        foreach (var window in new[] { Sora, twin }) window.Demand(ApiPaths.UNIT_LOCKUNIT, new { unitId, isLocked = true });

        Assert.True(Read(player => player.Unit(unitId).IsLocked));
    }

    [Fact]
    public void Neither_window_puts_the_other_out_of_the_chat()
    {
        var playerId = Sora.PlayerId;
        List<BareClient> lines = [Sora.Beside(), Sora.Twin().Beside()];
        lines.ForEach(line => line.Demand(ApiPaths.CHAT_JOIN_ROOM, new { playerId }));
        // Takes away what joining has pushed, so that the message alone is counted. The sender's
        // own line gets it too.
        lines.ForEach(line => line.TakePushes());

        lines[1].Tell(ApiPaths.CHAT_SEND_MESSAGE, new { senderId = playerId, content = "こんばんは" });

        Assert.All(lines, line => Assert.Single(line.TakePushes()));
    }

    private int Give(int masterId)
    {
        Change(player => Server.Get<UnitBox>().AddUnit(player, masterId));
        return Read(player => player.Units[^1].Id);
    }
}
