namespace Yorunami.Server.Tests;

/// <summary>One account in two windows at once.</summary>
public sealed class TwinTests : ServerTest
{
    private const int ThreeStars = 101111;

    [Fact]
    public void What_one_window_changes_reaches_the_other_at_once_and_only_once()
    {
        var (twin, unitId) = (Sora.Twin(), Give(ThreeStars));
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

    private int Give(int masterId)
    {
        Change(player => Server.Get<UnitBox>().AddUnit(player, masterId));
        return Read(player => player.Units[^1].Id);
    }
}
